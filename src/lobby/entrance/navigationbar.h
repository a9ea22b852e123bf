#pragma once

#include "controls/frame/view.h"

#include <QVariantList>

namespace mj {

/// The way from any screen of the lobby to the others. It shows in the state "lobby" only: not before the
/// login, and not at a table. A phone has no room for it, and an edition without a lobby no use.
class NavigationBar : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList menu READ menu CONSTANT)
    Q_PROPERTY(bool isShown READ isShown NOTIFY placeChanged)
    Q_PROPERTY(QString current READ current NOTIFY placeChanged)
public:
    /// With the data of the menu's entry.
    VIEW_ACTION(SWITCH_SCREEN, "switchScreen")

    explicit NavigationBar(View* parent = nullptr);

    /// The edition's screens in their order: {label, data}, the label as the key of its text.
    const QVariantList& menu() const { return m_menu; }
    /// "default", "lobby" or "game".
    void changeGuiState(const QString& state);
    bool isShown() const;
    /// Where the player is: the data of an entry, or the name of a screen that has none.
    const QString& current() const { return m_current; }
    void setCurrent(const QString& place);

    /// An entry of the menu was chosen.
    Q_INVOKABLE void pass_click(const QVariantMap& entry);

Q_SIGNALS:
    void placeChanged();

private:
    const bool m_hasLobby;
    QString m_current;
    QVariantList m_menu;
};

}
