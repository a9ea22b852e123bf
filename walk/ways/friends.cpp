/*
 * Takes one chat partner through the lists of the friends panel: from the recent contacts to the
 * friends, on to the ignored, and out again. The id read from the last public message names his
 * rows and menus in all of them, so the steps build on each other and can't be reordered. On the
 * way, messages that arrive while another chat is open raise the unread marks.
 */
#include "chat/chats/chatmanager.h"
#include "controls/frame/ui.h"
#include "controls/popups/bubbletip.h"
#include "models/social/chatmessagemodel.h"
#include "session/chat/chatproxy.h"
#include "session/social/onlineplayersmanager.h"
#include "settings/texts/res.h"
#include "support/until.h"
#include "walk.h"

using namespace mj;

namespace {

constexpr int LinesOfTalk = 9;

/// Opens the private chat with the author of the last public message, and gives his id.
QString turnToLastSpeaker(Walk& walk)
{
    // The list must not be empty, as last() has no check of its own; the caller has seen unread1
    // by then.
    const auto& messages = ChatManager::getChat(Chat::Public)->messages()->all();
    const int id = std::static_pointer_cast<ChatMessageModel>(messages.last())->userId();
    // Rows count from 0: with nine messages the last author is btnAuthor8.
    walk.click(QString("btnAuthor%1").arg(messages.size() - 1));
    walk.expect("menuItem1");
    walk.picture("author-menu", 100);
    walk.click("menuItem0");
    return QString::number(id);
}

// Works for menu items that take the contact out of the list on show, since it ends by waiting for
// his row to go. The "=" makes the walk look for the shown text instead of an item's name.
void choose(Walk& walk, const QString& id, const char* picture, const char* textKey)
{
    const QString item = "=" + Res::getValue(textKey);
    walk.click("menu" + id);
    walk.expect(item);
    walk.picture(picture, 100);
    walk.click(item);
    walk.expectGone("contact" + id);
}

void amongFriends(Walk& walk)
{
    walk.enterAsGuest();
    walk.control("lobby=still");
    walk.click("friendsAndChats");
    walk.expect("friendsList");
    walk.picture("nobody-yet");

    const auto canListen = [] {
        return Notifier::need<ChatProxy>()->joinedChatID() > 0 &&
               !OnlinePlayersManager::instance().playersList().isEmpty();
    };
    // Talk is asked for only when the room is joined and the list of players has come.
    if (!until(canListen)) walk.fail("the lobby's room is not joined");
    walk.control(QString("talk=%1").arg(LinesOfTalk));
    walk.expect("unread1");
    walk.click("publicChat");
    walk.expectGone("unread1");
    walk.picture("public-chat", 100);

    const QString id = turnToLastSpeaker(walk);
    walk.expect("recentsList");
    walk.fill("messageInput", "<b>Hello</b> <img src=\"http://h/a.png\">");
    walk.click("btnSend");
    walk.expect("=Hello! Nice to hear from you.");
    walk.picture("recent-contacts", 300);
    choose(walk, id, "recent-menu", "Lobby.InfoTabs.Friends.Add");

    walk.click("friendsHeader");
    walk.click("contact" + id);
    walk.fill("messageInput", "Shall we play?");
    // Acts as if a keyboard covered the lower half of the picture; INFINITY below moves its edge
    // off the screen again.
    Ui::instance().setKeyboardTop(walk.driver().picture().height() * 0.5);
    walk.picture("above-the-keyboard", 400);
    Ui::instance().setKeyboardTop(INFINITY);
    walk.click("btnSend");
    // Leaves the private chat right after sending, so that the answer counts as unread.
    walk.click("publicChat");
    walk.expect("friendsHeaderUnread");
    walk.picture("friends-unread", 300);
    walk.click("closeButton");
    walk.expect("waitingCount");
    walk.picture("lobby-unread", 300);
    for (const char* notice : {"<b>Maximiliane</b> is online", "New message from <b>Maximiliane</b>"})
        BubbleTip::show(notice);
    walk.picture("lobby-notices", 600);
    walk.click("friendsAndChats");
    walk.click("friendsHeader");
    walk.click("contact" + id);
    walk.expectGone("friendsHeaderUnread");
    walk.click("menu" + id);
    walk.expect("menuItem0");
    // Only who sits at a table has one to show.
    if (const QString item = "=" + Res::getValue("Lobby.InfoTabs.TableInfo.Caption");
        walk.driver().find(item)) {
        walk.click(item);
        walk.expect("questionText");
        walk.picture("friends-table");
        walk.click("btnCancel");
        walk.expectGone("questionText");
    } else {
        walk.driver().key(Qt::Key_Back);
        walk.expectGone("menuItem0");
    }
    choose(walk, id, "friend-menu", "Lobby.InfoTabs.Friends.AddIgnore");

    walk.click("ignoredHeader");
    walk.expect("contact" + id);
    walk.picture("ignored", 100);
    choose(walk, id, "ignored-menu", "Lobby.InfoTabs.Ignore.Remove");
    walk.click("closeButton");
    walk.expectGone("publicChat");
}

const Way way("friends", amongFriends);

}
