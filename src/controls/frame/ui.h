#pragma once

#include <QHash>
#include <QObject>
#include <QUrl>
#include <QtQmlIntegration/qqmlintegration.h>

#include <limits>

class QJSEngine;
class QQmlEngine;

namespace mj {

/// The texts of the current language, for skins: Ui.texts.value("Lobby.MainMenu.Quit").
class UiTexts : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
public:
    using QObject::QObject;
    Q_INVOKABLE QString value(const QString& key) const;
    /// The text of the key, a colon and the value, as the current language writes it.
    Q_INVOKABLE QString labelled(const QString& key, const QString& value) const;
};

/// What every skin may ask for, known to QML as `Ui`.
class Ui : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(double dp READ dp NOTIFY metricsChanged)
    Q_PROPERTY(bool isTablet READ isTablet NOTIFY metricsChanged)
    Q_PROPERTY(bool isRoomy READ isRoomy NOTIFY metricsChanged)
    Q_PROPERTY(double sideInset READ sideInset NOTIFY metricsChanged)
    Q_PROPERTY(double screenRatio READ screenRatio NOTIFY metricsChanged)
    Q_PROPERTY(double applicationDPI READ applicationDPI NOTIFY metricsChanged)
    Q_PROPERTY(QString fontFamily READ fontFamily NOTIFY textsChanged)
    Q_PROPERTY(double gridHeaderFontSize READ gridHeaderFontSize NOTIFY metricsChanged)
    Q_PROPERTY(QString iconFamily READ iconFamily CONSTANT)
    Q_PROPERTY(double keyboardTop READ keyboardTop NOTIFY keyboardTopChanged)
    Q_PROPERTY(bool tableAwaited READ tableAwaited NOTIFY tableAwaitedChanged)
    Q_PROPERTY(bool lineLost READ lineLost NOTIFY lineLostChanged)
    Q_PROPERTY(bool buttonTurns MEMBER m_buttonTurns NOTIFY buttonTurnsChanged)
    // Reading a text through this property makes a binding follow the language.
    Q_PROPERTY(mj::UiTexts* texts READ texts NOTIFY textsChanged)
public:
    static Ui& instance();
    /// Every engine gets the one instance.
    static Ui* create(QQmlEngine*, QJSEngine*) { return &instance(); }
    /// Makes the skins of this room known.
    static void registerTypes();

    /// The layout of all skins follows.
    void setWindowSize(const QSize& size);

    double dp() const;
    bool isTablet() const;
    /// Has a tablet's height. A long phone is a tablet by its diagonal, but no higher than a small one.
    bool isRoomy() const;
    /// What stands at the left or right edge keeps this distance from it.
    double sideInset() const;
    double screenRatio() const;
    double applicationDPI() const;
    double gridHeaderFontSize() const;
    QString fontFamily() const;
    /// Where the on-screen keyboard begins in the window; infinite while there is none.
    double keyboardTop() const { return m_keyboardTop; }
    void setKeyboardTop(double y);
    /// The player has asked for a table, and the server's answer is still to come: the button that he tapped
    /// turns, or else a mark in the middle of the screen.
    bool tableAwaited() const { return m_tableAwaited; }
    void setTableAwaited(bool awaited);
    /// There is no way to the server: a notice says so, over everything.
    bool lineLost() const { return m_lineLost; }
    void setLineLost(bool lost);
    /// The font of the glyphs in Chars; it is read when the first one is shown.
    QString iconFamily() const;
    UiTexts* texts() { return &m_texts; }

    /// A design size grown with the screen's diagonal.
    Q_INVOKABLE int sspx(double size) const;
    /// Of a named text style, such as "textScrL".
    Q_INVOKABLE double fontSize(const QString& styleName) const;
    /// The file of a picture by its catalogue name, in the density of this screen; empty when there is none.
    Q_INVOKABLE QUrl picture(const QString& name) const;
    /// The same as large as there is one, for a place that shows it larger than it was drawn for.
    Q_INVOKABLE QUrl largePicture(const QString& name) const;

Q_SIGNALS:
    void metricsChanged();
    void textsChanged();
    void keyboardTopChanged();
    void tableAwaitedChanged();
    void lineLostChanged();
    void buttonTurnsChanged();

private:
    Ui();
    UiTexts m_texts;
    bool m_tableAwaited = false;
    bool m_lineLost = false;
    bool m_buttonTurns = false;
    double m_keyboardTop = std::numeric_limits<double>::infinity();
    mutable QHash<QString, QUrl> m_pictures;
};

}
