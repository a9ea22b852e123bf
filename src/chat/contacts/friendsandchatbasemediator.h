#pragma once

#include "bus/mediator.h"
#include "chat/contacts/contactgroups.h"
#include "chat/contacts/friendsandchatsettings.h"
#include "models/user/user.h"
#include "settings/vocabulary/popups.h"

#include <QMap>

namespace mj {

class ActionEvent;
class FriendsAndChatUI;
class OnlinePlayersManagerEvent;

/// Keeps the player's contacts, tells him of their comings, goings and messages, and does what he chooses in
/// their menus. Where the panel stands is its subclass's affair.
class FriendsAndChatBaseMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::FRIENDS_AND_CHAT;

    bool isShownUI() const { return bool(m_gui); }
    /// Null while it is hidden.
    FriendsAndChatUI* gui() const { return m_gui.get(); }
    const ContactGroups& contacts() const { return *m_contacts; }
    const FriendsAndChatSettings& settings() const { return m_settings; }

    void showUI() { createGUI(); }
    void hideUI() { removeGUI(); }
    void switchUIVisibility() { isShownUI() ? removeGUI() : createGUI(); }

    void onAdded() override;
    void onDropped() override;

protected:
    FriendsAndChatBaseMediator(QObject* view, const QString& name);

    virtual void createGUI() = 0;
    virtual void removeGUI() = 0;
    /// To be called when m_gui is made and placed.
    void guiCreated();

    std::shared_ptr<FriendsAndChatUI> m_gui;

private:
    void tellOfFriend(const OnlinePlayersManagerEvent& event) const;
    void tellOfWords(const Chat& chat, uint before);
    void showUnreadCounts();
    void activate(const ContactPtr& row);
    void openPrivateChat(const User& user);
    void onPanelAction(const ActionEvent& event);
    void onChatUserAction(const ChatUserAction& wish);
    /// An action out of a chat comes without a row.
    void playerAction(const QString& action, const User& user, const ContactPtr& row);

    /// Shared with the panel, whose skin reads the lists a moment longer than it is shown.
    const std::shared_ptr<ContactGroups> m_contacts = std::make_shared<ContactGroups>();
    ContactPtr m_active;
    /// Who has come and gone before the first list of a login is no news.
    bool m_knowsWhoIsOnline = false;
    /// Toasts of a crowd of strangers that writes at once, and when it began.
    int m_crowdToasts = 0;
    double m_crowdSince = 0;
    /// Who has written privately while the player waits for a game and the table's room isn't joined yet.
    QMap<int, User> m_wroteToWaiting;
    FriendsAndChatSettings m_settings;
};

}
