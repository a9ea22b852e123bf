#pragma once

#include <QHash>
#include <QObject>
#include <QUrl>

namespace mj {

/// The texts of the current language, for skins: Ui.texts.value("Lobby.MainMenu.Quit").
class UiTexts : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;
    Q_INVOKABLE QString value(const QString& key) const;
};

/// What every skin may ask for, known to QML as `Ui`.
class Ui : public QObject
{
    Q_OBJECT
    Q_PROPERTY(double dp READ dp NOTIFY metricsChanged)
    Q_PROPERTY(bool isTablet READ isTablet NOTIFY metricsChanged)
    Q_PROPERTY(QString fontFamily READ fontFamily CONSTANT)
    // Reading a text through this property makes a binding follow the language.
    Q_PROPERTY(QObject* texts READ texts NOTIFY textsChanged)
public:
    static Ui& instance();
    /// Makes `Ui` known to QML, with the skins of this room.
    static void registerTypes();

    double dp() const;
    bool isTablet() const;
    QString fontFamily() const;
    QObject* texts() { return &m_texts; }

    /// The file of a picture by its catalogue name, in the density of this screen; empty when there is none.
    Q_INVOKABLE QUrl picture(const QString& name) const;

Q_SIGNALS:
    void metricsChanged();
    void textsChanged();

private:
    Ui();
    UiTexts m_texts;
    mutable QHash<QString, QUrl> m_pictures;
};

}
