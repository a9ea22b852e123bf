/*
 * Puts people, presence, messages and server answers into a running application and checks what
 * the contacts mediator, the panel, toasts and the public chat make of them. The fixture registers
 * one mediator; its helpers hand whole lists to the managers, and tests read the outcome from
 * rows, unread counts, toast texts or items in a window. Managers, settings and the facade are
 * reached through static accessors, so a test that flips a setting has to flip it back. Much of
 * the outcome arrives late, so an act is usually followed by step, until or waitFor before the
 * check.
 */
#include "avatars/registration.h"
#include "chat/contacts/friendsandchatmediator.h"
#include "chat/contacts/playeractions.h"
#include "chat/invitations/invitefriendsmediator.h"
#include "chat/panel/friendsandchatui.h"
#include "chat/registration.h"
#include "chat/signedin.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "models/requests/changescreenlvo.h"
#include "models/requests/popuprequests.h"
#include "models/requests/qelerrormessage.h"
#include "remote/webserver.h"
#include "session/social/friendsmanager.h"
#include "session/social/ignoremanager.h"
#include "session/social/managersmediator.h"
#include "session/social/onlineplayersmanager.h"
#include "session/social/recentcontactsmanager.h"
#include "session/social/topplayersmanager.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/mconst.h"
#include "support/listener.h"
#include "support/testwindow.h"

#include <QBuffer>

#include <ctime>

using namespace mj;

namespace {

// A bare view that says it is a table. After pushing it, tests wait for MApplication::isAtTable,
// because what they check next depends on the application having noticed the view.
struct Table : ViewExt {
    bool isTable() const override { return true; }
};

// Each list helper replaces the manager's whole list, so a test removes a friend or takes a player
// offline by leaving him out of the next call. Reading has effects too: toasts() closes what it
// reads and panel() opens the panel.
class Contacts : public SignedIn
{
protected:
    // Giving just an id and a name leaves the state at "F###", which the status test expects to
    // read as plain "Online". In a state such as "P#1#345#East" the text after the last # is the
    // place shown in the row.
    struct Person {
        int id;
        QString name;
        QString state = "F###";
    };

    Contacts() { Notifier::facade().addMediator(mediator); }

    // Records and models are built afresh on each call, even for people who were there before. A
    // row that outlives a call must therefore have been matched by id, not by model.
    static void friendsAre(const QList<Person>& people)
    {
        auto list = ModelList<FriendModel>::empty();
        for (const Person& person : people) {
            const auto record = std::make_shared<FriendDTO>();
            record->Id = person.id;
            record->Name = person.name;
            record->Status = person.state;
            list.append(std::make_shared<FriendModel>(record));
        }
        FriendsManager::instance().setFriendsList(list);
    }
    // The player himself is added to each list, so onlineAre({}) means that nobody else is online.
    // The list is taken by value, so this extra entry never reaches a list that the caller goes on
    // using.
    static void onlineAre(QList<Person> people)
    {
        people.append({Me, "Me"});
        auto list = RecordList<OnlineUserDTO>::empty();
        for (const Person& person : people) {
            const auto record = std::make_shared<OnlineUserDTO>();
            record->UserId = person.id;
            record->UserName = person.name;
            record->State = person.state;
            list.append(record);
        }
        OnlinePlayersManager::instance().setPlayersList(list);
    }
    static void ignoredAre(const QList<int>& ids)
    {
        auto list = ModelList<IgnoredModel>::empty();
        for (const int id : ids) {
            const auto record = std::make_shared<IgnoredDTO>();
            record->Id = id;
            list.append(std::make_shared<IgnoredModel>(record));
        }
        IgnoreManager::setIgnored(list);
    }
    // Loops over a copy, because closing a toast may change the list of shown ones. Texts are
    // prepended, which puts the oldest first, as in "New message from Bob | New message from Ann"
    // when Bob wrote before Ann. The step lets the closed toasts go, so a second call tells only
    // of what came since.
    static std::string toasts()
    {
        QStringList texts;
        for (BubbleTip* toast : QList(BubbleTip::shown())) {
            texts.prepend(toast->property("message").toString());
            toast->dispatch(Event(BubbleTip::CLOSE_BUBLE));
        }
        step(1000);
        return texts.join(" | ").toStdString();
    }
    // Shows the panel on each call, so even a line that merely reads a count through it opens the
    // panel. Whether it is open has to be asked of the mediator, and before the next call to this.
    FriendsAndChatUI& panel()
    {
        mediator->showUI();
        return *mediator->gui();
    }
    // Takes the popup opened last for the menu. The cast to a reference throws if another kind of
    // popup is on top, so a test cannot go on with the wrong one.
    FloatingMenu& menuOf(int userId)
    {
        panel().menuClicked(userId, 0, 0);
        return dynamic_cast<FloatingMenu&>(*application.popupLayer()->all().last());
    }
    // Picks by the item's action and not by its label. An action that the menu doesn't offer
    // chooses nothing, and the test then fails at its later checks.
    static void choose(FloatingMenu& menu, const QString& action)
    {
        for (int i = 0; i < menu.items().size(); ++i)
            if (menu.items()[i].data == action) menu.choose(i);
        step(50);
    }
    // Follows Qt's rule for the two button arguments: the first is the button that changed, the
    // second those still held afterwards. A press is left and left, a move none and left, a
    // release left and none. A release that still named a held button would look like a finger
    // that stays down.
    static void finger(const TestWindow& window, QEvent::Type type, QPointF at)
    {
        const auto changed = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
        const auto held = type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton;
        QMouseEvent event(type, at, at, at, changed, held, Qt::NoModifier);
        QCoreApplication::sendEvent(&window.view(), &event);
    }
    // Gives scene coordinates, which is what finger() and clickAt() are handed, so positions of
    // items in different parents can be compared directly.
    static QPointF middleOf(const QQuickItem* item)
    {
        return item->mapToScene(item->boundingRect().center());
    }
    ContactPtr friendRow(int id) const { return mediator->contacts().fcFriends.find(id); }

    // Declared before the mediator, so it is constructed first and destroyed last. The
    // constructor's body registers the mediator when both exist.
    MApplication application;
    const std::shared_ptr<FriendsAndChatMediator> mediator = std::make_shared<FriendsAndChatMediator>();
};

}

// One notification carries a message from each of the ids 1000 to 2499. All 1500 must become rows
// and unread messages, but only four may raise a toast.
TEST_F(Contacts, StrangersDontHoldTheClientUpHoweverManyWrite)
{
    ModelList<PrivateChatMessageModel> messages;
    for (int id = 1000; id < 2500; ++id)
        messages << told(id, Me, "Hi");
    int toasts = 0;
    // Serves as the connection's context. It is destroyed before the counter that the lambda
    // refers to, which cuts the connection; the application outlives this body and could otherwise
    // still insert popups and write to a dead variable.
    const QObject counting;
    QObject::connect(application.popupLayer()->popups(), &QAbstractItemModel::rowsInserted, &counting,
                     [&] { ++toasts; });
    // The time of this process, however busy the machine is. Looking each up one by one takes half a minute.
    const std::clock_t began = std::clock();
    Notifier::notify(NotifConst::MODEL::CHAT::PRIVATE_MESSAGES_UPDATED, messages);
    step(1000);
    EXPECT_EQ(mediator->contacts().fcRecents.rowCount(), 1500);
    EXPECT_EQ(chat->unreadCount(), 1500);
    EXPECT_EQ(toasts, 4) << "each takes its time to be drawn";
    // With an integer clock_t the division drops the fraction, so 14.9 seconds count as 14 and
    // pass, while 15.0 fail.
    EXPECT_LT((std::clock() - began) / CLOCKS_PER_SEC, 15);
}

TEST_F(Contacts, FriendsAreSortedAndKeepTheirRows)
{
    friendsAre({{7, "bob"}, {8, "Cy"}, {9, "Zoe", "P###"}, {10, "Al"}});
    // Held across the second call, which leaves out Cy, adds Dee and brings a new model for bob.
    // The row must be the same object afterwards, or his muting would be lost with each update of
    // the list.
    const ContactPtr bob = friendRow(7);
    bob->notificationsEnabled = false;
    friendsAre({{11, "Dee"}, {7, "bob"}, {9, "Zoe", "P###"}, {10, "Al"}});

    QStringList names;
    for (const ContactPtr& row : mediator->contacts().fcFriends.all())
        names << row->name();
    // Zoe comes first because of her state, in spite of her name. The others are ordered without
    // regard to case: by character code "Dee" would come before "bob".
    EXPECT_EQ(names.join(' ').toStdString(), "Zoe Al bob Dee");
    EXPECT_EQ(friendRow(7), bob);
    EXPECT_FALSE(bob->notificationsEnabled);
}

TEST_F(Contacts, RowsAndMenusFollowTheStatus)
{
    friendsAre({{7, "ann"}});
    // Each expected text is the avatar's letter, the colour of the name, the status and the number
    // of menu entries. The three states with a place have four entries; being free or offline
    // leaves three. A null state stands for a friend who is missing from the online list.
    const std::pair<const char*, const char*> cases[] = {{"F###", "A #00cc00 Online 3"},
                                                         {"W#1#345#East", "A #ff9933 East 4"},
                                                         {"P#1#345#East", "A #ff3300 East 4"},
                                                         {"S#1#345#East", "A #888888 Online 4"},
                                                         {nullptr, "A #888888 Offline 3"}};
    for (const auto& [state, expected] : cases) {
        onlineAre(state ? QList<Person>{{7, "ann", state}} : QList<Person>());
        const ContactRow row = ContactRow::of(friendRow(7).get(), ContactGroup::FRIENDS);
        const auto items = ContactRow::menuOf(*friendRow(7), ContactGroup::FRIENDS);
        const QStringList seen{row.nameLetter, row.nameColor.name(), row.statusString,
                               QString::number(items.size())};
        EXPECT_EQ(seen.join(' ').toStdString(), expected);
    }
}

TEST_F(Contacts, ToastsTellOfFriendsUnlessMuted)
{
    onlineAre({});
    friendsAre({{7, "Ann"}});
    // The friend's record says "Ann" but the online list gives a name with markup. The toast uses
    // the latter and must escape it, so that a name cannot format the text. Player 8 is no friend
    // and is passed over.
    onlineAre({{7, "<b>x</b>"}, {8, "Stranger"}});
    EXPECT_EQ(toasts(), "&lt;b&gt;x&lt;/b&gt; is online.");
    onlineAre({{7, "Ann", "S#1#2#East"}});
    EXPECT_EQ(toasts(), "");
    onlineAre({{7, "Ann", "P#1#2#<img>"}});
    EXPECT_NE(toasts().find("is playing at “&lt;img&gt;”"), std::string::npos);
    // Two changes follow each other with no reading in between. The toast about the waiting table
    // must have given way to the later one, so one text is expected and not two.
    onlineAre({{7, "Ann", "W#1#2#East"}});
    onlineAre({{7, "Ann", "F###"}});
    EXPECT_EQ(toasts(), "Ann is free to play.") << "the newest alone";

    const auto ann = std::make_shared<GameUserInfoModel>();
    ann->setUserId(7);
    game->addUser(ann);
    onlineAre({{7, "Ann", "F###"}});
    onlineAre({{7, "Ann", "P#1#2#East"}});
    EXPECT_EQ(toasts(), "") << "she sits at his table";
    // Empties the table again. If Ann stayed seated, the silence checked next could come from her
    // seat and would prove nothing about the setting.
    game->users = {};

    CoreSettings::Notifications.friendGameStatus = false;
    onlineAre({{7, "Ann", "W#1#2#East"}});
    EXPECT_EQ(toasts(), "");
    CoreSettings::Notifications.friendGameStatus = true;

    CoreSettings::Notifications.friendOnlineStatus = false;
    onlineAre({});
    onlineAre({{7, "Ann"}});
    EXPECT_EQ(toasts(), "");
    // Switched back on before she leaves, so the next toast shows both that going offline is told
    // of and that the setting takes effect at once.
    CoreSettings::Notifications.friendOnlineStatus = true;
    onlineAre({});
    EXPECT_EQ(toasts(), "Ann has gone offline.");

    choose(menuOf(7), PlayerActions::NOTIFICATIONS_ON);
    friendsAre({});
    friendsAre({{7, "Ann"}});
    onlineAre({});
    EXPECT_EQ(toasts(), "") << "a new row remembers the muting";
}

TEST_F(Contacts, BelongToThePlayerWhoIsSignedIn)
{
    PartnerSettings::getInstance().gameTypesMax = std::make_shared<GameTypesBasicCollection>("10");
    const auto ann = std::make_shared<FriendDTO>();
    ann->Id = 7;
    answer("FriendList.GetAll", FakeServer::result(QList{ann}));
    // Changes only what the server will answer. Nothing is pushed to the client, which has to ask
    // for the list itself; that is why the test later steps up to thirty times until player 7
    // turns up.
    const auto comesOnline = [this](int userId) {
        const auto player = std::make_shared<OnlineUserDTO>();
        player->UserId = userId;
        player->DefRatingId = 10;
        answer("OnlineUser.GetAll", FakeServer::result(QList{player}));
    };
    comesOnline(Me);
    std::shared_ptr<FriendsAndChatMediator> contacts;
    // The order matters. Old mediators and chats go first, so nothing of the former player is
    // carried over in them; then the user's info is answered and gets a step to arrive; the new
    // mediators come last, so that they start out with the new player's id in place.
    const auto signIn = [&](int userId) {
        for (const Name name : {FriendsAndChatMediator::NAME, ManagersMediator::NAME})
            Notifier::facade().dropMediator(name);
        ChatManager::dispose();
        const auto info = std::make_shared<UserInfoStoreDTO>();
        info->UserId = userId;
        info->Profile = std::make_shared<UserProfileDTO>();
        info->Profile->UserId = userId;
        answer("User.GetInfo", FakeServer::result(info));
        user->getInfo("key");
        step();
        contacts = std::make_shared<FriendsAndChatMediator>();
        Notifier::facade().addMediator(contacts);
        Notifier::facade().addMediator(std::make_shared<ManagersMediator>());
    };
    signIn(Me);
    step(1000);
    tells(8, Me, "Hello");
    toasts();

    comesOnline(7);
    signIn(Me);
    tells(8, Me, "Are you there?");
    step(1000);
    // signIn disposed of the chats, so the earlier "Hello" no longer counts and only the message
    // sent since is unread.
    EXPECT_EQ(contacts->contacts().unreadCount(contacts->contacts().fcRecents), 1u);
    EXPECT_TRUE(contacts->contacts().fcFriends.find(7));
    for (int second = 0; second < 30 && !OnlinePlayersManager::hasUser(7); ++second)
        step(1000);
    EXPECT_TRUE(OnlinePlayersManager::hasUser(7));
    EXPECT_EQ(toasts(), "") << "Ann was online anyway";

    signIn(Me + 1);
    // Checked before any step, when the new player's lists cannot have arrived: neither contact
    // may be left over from the other player. After a step 7 is back, since the server gives the
    // same friend list to both, while 8 was a recent contact of the first player alone.
    EXPECT_FALSE(contacts->contacts().find(7) || contacts->contacts().find(8));
    step();
    EXPECT_TRUE(contacts->contacts().fcFriends.find(7)) << "his friend too";
    EXPECT_FALSE(contacts->contacts().find(8));
}

TEST_F(Contacts, UnreadMessagesAreCountedAndFollowAContactToHisNewGroup)
{
    tells(7, Me, "one");
    tells(7, Me, "two");
    step(1000);
    // Two messages from a stranger give one toast, but both are counted as unread.
    EXPECT_EQ(toasts(), "New message from user7");
    EXPECT_EQ(panel().unreadMsgCountRecent(), 2u);

    // Leaves the recents first and becomes a friend afterwards, so for a moment he is in neither
    // list. His two unread messages must survive that and turn up under friends.
    RecentContactsManager::remove(7);
    friendsAre({{7, "user7"}});
    EXPECT_EQ(panel().unreadMsgCountRecent(), 0u);
    EXPECT_EQ(panel().unreadMsgCountFriends(), 2u);

    panel().contactClicked(7);
    // Rows count from zero, so this is the second message. Seeing it marks the one before it as
    // well, which takes the count from two to zero.
    panel().chatUI()->seen(1);
    step(1000);
    EXPECT_EQ(panel().unreadMsgCountFriends(), 0u);
    EXPECT_EQ(toasts(), "");
}

TEST_F(Contacts, IgnoredPlayersAreReadInTheirOwnChatsAndAnnouncedNowhere)
{
    // Listens for the voice chat tip. The coded public line from player 7 below would be a reason
    // for one, but he is ignored, so nothing may be heard.
    Heard heard{{NotifConst::MEDIATOR::SHOW_VOICE_CHAT_TIP}};
    ignoredAre({7});
    says(7, "user7", "Hey, everybody");
    says(7, "user7", "voChat#$#7|17");
    says(8, "user8", "Hello");
    tells(7, Me, "Hey, you");
    tells(9, Me, "And you");
    step(1000);
    EXPECT_EQ(shown(Chat::Public), "Hello");
    EXPECT_EQ(shown(7), "Hey, you");
    EXPECT_EQ(toasts(), "New message from user9");
    EXPECT_EQ(heard.take(), "");
    EXPECT_FALSE(mediator->contacts().fcRecents.find(7));
    EXPECT_EQ(panel().unreadMsgCountIgnore(), 0u);

    says(9, "user9", "Hello, everybody");
    // Player 9 is ignored only after he has written both in private and in public. This must work
    // backwards: his public line disappears, he leaves the recents, and his unread private message
    // doesn't turn up in the count of the ignored.
    ignoredAre({7, 9});
    step(1000);
    EXPECT_EQ(shown(Chat::Public), "Hello") << "what he has said in public goes with him";
    EXPECT_EQ(panel().unreadMsgCountIgnore(), 0u) << "what he said before is no news either";
    EXPECT_FALSE(mediator->contacts().fcRecents.find(9));
}

TEST_F(Contacts, OnesOwnWordsAreNoNews)
{
    tells(7, Me, "Hello");
    tells(Me, 7, "Hello yourself");
    // Writing first to someone who never answered must not count either. The one unread message is
    // the "Hello" from player 7.
    tells(Me, 8, "Are you there?");
    step(1000);
    EXPECT_EQ(toasts(), "New message from user7");
    EXPECT_EQ(panel().unreadMsgCountRecent(), 1u);
}

TEST_F(Contacts, ADraftStaysWithItsChat)
{
    friendsAre({{7, "Ann"}, {8, "Bob"}});
    // Asks the panel anew on each use, which also shows it again after hideUI. The text has to
    // come back from the chat then, not from a field that merely stayed open.
    const auto input = [this]() -> FormField& { return panel().chatUI()->messageInput(); };
    panel().contactClicked(7);
    input().setText("Only between us");
    panel().publicClicked();
    EXPECT_EQ(input().text(), "");
    input().setText("Hello");
    panel().contactClicked(7);
    EXPECT_EQ(input().text(), "Only between us");
    mediator->hideUI();
    panel().publicClicked();
    EXPECT_EQ(input().text(), "Hello");
}

TEST_F(Contacts, TheLobbyAndThePanelCountTheSameUnreadMessages)
{
    friendsAre({{7, "Ann"}});
    RecentContactsManager::add(std::make_shared<User>(User{7, "Ann"}));
    // Gives the lobby's total, then the panel's friends and recents, which must add up to it: 2 =
    // 1 + 1, then 3 = 1 + 2. Ann is in both groups but is counted under friends alone; once she is
    // no friend her message moves over, giving 3 = 0 + 3. The line to everybody is in none of the
    // numbers.
    const auto counts = [this] {
        return QList{chat->unreadCount(), int(panel().unreadMsgCountFriends()),
                     int(panel().unreadMsgCountRecent())};
    };
    tells(7, Me, "one");
    tells(8, Me, "two");
    says(9, "Cid", "to everybody");
    step(1000);
    EXPECT_EQ(counts(), (QList{2, 1, 1}));
    tells(8, Me, "three");
    step(1000);
    EXPECT_EQ(counts(), (QList{3, 1, 2}));
    friendsAre({});
    EXPECT_EQ(counts(), (QList{3, 0, 3}));
}

TEST_F(Contacts, AToastLeadsToItsMessage)
{
    tells(7, Me, "Hello");
    step(1000);
    ASSERT_EQ(BubbleTip::shown().size(), 1);
    BubbleTip::shown().first()->tapped();
    // Asked of the mediator before panel() is used, as panel() would open the panel itself and
    // hide a tap that did nothing.
    ASSERT_TRUE(mediator->isShownUI());
    EXPECT_EQ(panel().activeId(), 7);
}

TEST_F(Contacts, AtATableALineLeadsToAPrivateMessageWhenItsToastHasGone)
{
    tells(7, Me, "In the lobby");
    step(1000);
    EXPECT_EQ(shown(Chat::Public), "");
    atTable(500, true, 0);
    tells(8, Me, "At the table");
    step(1000);
    EXPECT_EQ(shown(Chat::Public), "New message from user8");
    // Closes the toast, so that the line in the public chat is the only way left to the message.
    toasts();
    ChatUI table;
    table.setChat(ChatManager::getChat(Chat::Public));
    // Row 0 is the line about user8. Its author must be the one who wrote, not the system, or the
    // menu would lead to nobody; the menu is then the popup opened last.
    table.authorClicked(0, 0, 0);
    choose(dynamic_cast<FloatingMenu&>(*application.popupLayer()->all().last()),
           PlayerActions::PRIVATE_MESSAGE);
    ASSERT_TRUE(mediator->isShownUI());
    EXPECT_EQ(panel().activeId(), 8);
}

TEST_F(Contacts, WordsThatCameInTheWaitingRoomAreToldOfAgainAtTheTable)
{
    friendsAre({{7, "Ann"}, {8, "Bob"}});
    tells(8, Me, "In the lobby");
    step(1000);
    // The table view is up but the game has not begun. What comes from here on is told again once
    // it does, unlike Bob's message from before.
    application.navigator()->pushView(viewFactory<Table>());
    ASSERT_TRUE(until([] { return MApplication::isAtTable(); }));
    for (int i = 0; i < 2; ++i) {
        tells(7, Me, "Are you there?");
        step(1000);
    }
    EXPECT_EQ(toasts(), "New message from Bob | New message from Ann");
    atTable(500, true, 0);
    EXPECT_EQ(shown(Chat::Public), "New message from Ann");
    // Leaves and sits down at another table. Ann's two messages are still unread, but they were
    // told of once and must not be repeated in the new table's chat.
    atTable(1, false, 0);
    atTable(501, true, 0);
    EXPECT_EQ(shown(Chat::Public), "") << "that was told at the table before";
}

TEST_F(Contacts, AFriendIsToldOfEachTimeThatHeWrites)
{
    friendsAre({{7, "Ann"}});
    tells(7, Me, "Hello");
    tells(8, Me, "Hello");
    step(1000);
    EXPECT_EQ(toasts(), "New message from Ann | New message from user8");
    atTable(500, true, 0);
    for (int i = 0; i < 2; ++i) {
        tells(7, Me, "We need a fourth");
        tells(8, Me, "Buy my chips");
        step(1000);
        EXPECT_EQ(toasts(), "New message from Ann");
    }
    // Ann was told of in each round and user8 in the first alone, hence three lines for four
    // messages. As toasts, user8 had his only one in the lobby, so at the table each round shows
    // just Ann's.
    EXPECT_EQ(shown(Chat::Public), "New message from Ann, New message from user8, New message from Ann");
}

TEST_F(Contacts, PrivateWordsLeaveTheTablesTalkInSight)
{
    friendsAre({{7, "Ann"}, {8, "Bob"}});
    tells(7, Me, "Hello");
    step(1000);
    atTable(500, true, 0);
    says(9, "Cid", "I have your umbrella");
    // Four messages from the same friend come 2500 apart, yet just one line about them may join
    // the table's talk.
    for (int i = 0; i < 4; ++i) {
        tells(7, Me, "Are you there?");
        step(2500);
    }
    EXPECT_EQ(shown(Chat::Public), "I have your umbrella, New message from Ann");

    ModelList<PrivateChatMessageModel> crowd;
    for (int id = 1000; id < 1120; ++id)
        crowd << told(id, Me, "Buy my chips");
    // The << also leaves Bob's message in the crowd, so the second notification below carries all
    // 121 messages again. Bob is put last, behind 120 strangers, where a limit that simply took
    // the first few would miss him.
    Notifier::notify(NotifConst::MODEL::CHAT::PRIVATE_MESSAGES_UPDATED, crowd << told(8, Me, "A game?"));
    step(1000);
    // The two lines that were there, four for the strangers, and one for Bob, who as a friend is
    // not held to that limit. The second round may add at most four more.
    EXPECT_EQ(ChatManager::getChat(Chat::Public)->messages()->count(), 2 + 4 + 1);
    EXPECT_TRUE(shown(Chat::Public).ends_with("New message from Bob")) << "a friend is heard in any crowd";
    Notifier::notify(NotifConst::MODEL::CHAT::PRIVATE_MESSAGES_UPDATED, crowd);
    step(1000);
    EXPECT_LE(ChatManager::getChat(Chat::Public)->messages()->count(), 2 + 4 + 1 + 4);
}

TEST_F(Contacts, WhatNobodyReadAtATableWaitsNowhereElse)
{
    atTable(500, true, 0);
    const auto publicChat = ChatManager::getChat(Chat::Public);
    ChatBaseMediator::note({8, "Bob"}, "Good luck");
    step(1000);
    EXPECT_TRUE(publicChat->hasUnreadMessages());
    // Checked at once and again after a step, because a mark that is set again by something
    // delayed would show only the second time.
    atTable(1, false, 0);
    EXPECT_FALSE(publicChat->hasUnreadMessages());
    step(1000);
    EXPECT_FALSE(publicChat->hasUnreadMessages());
}

TEST_F(Contacts, ThePublicChatIsMarkedWhileSomethingInItIsUnread)
{
    registerChat();
    TestWindow window(application);
    panel();
    says(7, "Ann", "Hello");
    step(1000);
    EXPECT_TRUE(window.waitFor("unread1"));
    ignoredAre({7});
    step(1000);
    EXPECT_TRUE(until([&] { return !window.find("unread1"); })) << "her line has gone";
}

TEST_F(Contacts, APrivateChatOpensThePanelOnItsContact)
{
    // Neither an id of 0 nor an empty name makes a contact, so both requests are to be dropped
    // without opening anything.
    Notifier::notify(NotifConst::VIEW::OPEN_PRIVATE_CHAT, {0, "Ann"});
    Notifier::notify(NotifConst::VIEW::OPEN_PRIVATE_CHAT, {7, ""});
    EXPECT_FALSE(mediator->isShownUI());
    Notifier::notify(NotifConst::VIEW::OPEN_PRIVATE_CHAT, {7, "Ann"});
    ASSERT_TRUE(mediator->isShownUI());
    EXPECT_EQ(panel().selectedGroup(), "recents");
    EXPECT_EQ(panel().chatUI()->chat(), ChatManager::getChat(7));
    bool isOpenedAnew = false;
    QObject::connect(panel().chatUI(), &ChatUI::chatChanged, [&] { isOpenedAnew = true; });
    Notifier::notify(NotifConst::VIEW::OPEN_PRIVATE_CHAT, {7, "Ann"});
    EXPECT_TRUE(isOpenedAnew) << "he may have scrolled up to older words";
    EXPECT_EQ(panel().chatUI()->chat(), ChatManager::getChat(7));

    panel().closeButtonClicked();
    EXPECT_FALSE(mediator->isShownUI());
    // Must come before panel() is used again, since that puts the panel back into the layer. The
    // last check relies on just that: the panel is reopened and has no chat selected.
    EXPECT_TRUE(application.popupLayer()->all().isEmpty());
    EXPECT_FALSE(panel().chatUI()->hasChat());
}

TEST_F(Contacts, AMenuActsOnTheContactThatItWasOpenedFor)
{
    Heard heard({NotifConst::MEDIATOR::SAVE_RECENT_CONTACT});
    friendsAre({{7, "Ann"}, {8, "Bob"}});
    FloatingMenu& menu = menuOf(7);
    // While Ann's menu is open she leaves the list and Abe arrives. The menu must have kept the
    // contact itself: looking her up now by position or among the friends would hit another or
    // nobody.
    friendsAre({{9, "Abe"}, {8, "Bob"}});
    choose(menu, PlayerActions::REMOVE_FRIEND);

    QList<int> removed;
    for (const auto& call : server.calls())
        if (call.name == "FriendList.RemoveFriend") removed << call.arguments.value(1).toInt();
    EXPECT_EQ(removed, QList<int>{7});
    EXPECT_EQ(heard.body(NotifConst::MEDIATOR::SAVE_RECENT_CONTACT)->name, "Ann");
}

TEST_F(Contacts, WhoLeavesHisGroupIsSaidToBeInAnother)
{
    for (const auto& [action, place] : {std::pair(PlayerActions::ADD_FRIEND, "Friends"),
                                        std::pair(PlayerActions::ADD_IGNORE, "Ignored players")}) {
        // Has to be done in each pass, as the action of the pass before has moved Ann out of the
        // recents. The menu must be opened from that group for the move to be one.
        RecentContactsManager::add(std::make_shared<User>(User{7, "Ann"}));
        panel().setSelectedGroup(ContactGroup::RECENTS);
        choose(menuOf(7), action);
        step();
        EXPECT_EQ(toasts(), std::string("This player is now under “") + place + "”.");
    }
}

TEST_F(Contacts, ATextThatCouldNotBePostedComesBackToItsOwnChat)
{
    Heard heard({NotifConst::SYSTEM::SHOW_BUBBLE_TIP});
    friendsAre({{7, "Ann"}});
    answer("Chat.PostMessage", FakeServer::error(5));
    answer("Chat.PostPrivateMessage", FakeServer::error(5));
    const auto input = [this]() -> FormField& { return panel().chatUI()->messageInput(); };

    panel().contactClicked(7);
    input().setText("a secret");
    // Not answered until the step below, so the failure arrives when the public chat is already in
    // view. The text must go back to the chat it was sent from and not to the field on the screen.
    panel().chatUI()->send();
    panel().publicClicked();
    for (const char* text : {"hello", "all"}) {
        input().setText(text);
        panel().chatUI()->send();
    }
    step();
    // Both public texts failed, and they come back joined by a space in the order of sending, so
    // the second doesn't replace the first. Each of the three posts gives its own tip.
    EXPECT_EQ(input().text(), "hello all");
    EXPECT_EQ(heard.all().size(), 3);

    panel().contactClicked(7);
    EXPECT_EQ(input().text(), "a secret");
}

TEST_F(Contacts, ThePanelIsWorkedByTouch)
{
    registerChat();
    TestWindow window(application);
    const QString markup = "<b>x</b><img src=\"http://h/a.png\">";
    friendsAre({{7, markup}, {8, "Bob"}, {9, "Cy"}, {10, "Dee"}});
    panel();
    ASSERT_TRUE(window.waitFor("contact7"));
    EXPECT_FALSE(window.find('=' + Res::getValue("Chat.Empty.Friends")));
    EXPECT_FALSE(window.find("messageInput")->isEnabled());
    // A contact's name is text from another player. As plain text its tags are drawn as they stand
    // and the picture in it is not loaded.
    EXPECT_EQ(window.find('=' + markup)->property("textFormat").toInt(), Qt::PlainText);

    ASSERT_TRUE(window.click("menu8"));
    ASSERT_TRUE(window.click("=Turn off notifications"));
    EXPECT_TRUE(until([&] { return !friendRow(8)->notificationsEnabled; }));
    // The menu button lies within the row, so its tap must not also select Bob and open his chat.
    EXPECT_EQ(panel().activeId(), 0);

    ASSERT_TRUE(window.click("contact7"));
    ASSERT_TRUE(window.click("messageInput"));
    // Stands in for a screen keyboard whose upper edge is at 300. The lower edge of the field has
    // to move up to that height or above; INFINITY puts the keyboard away again.
    Ui::instance().setKeyboardTop(300);
    const QQuickItem* input = window.find("messageInput");
    EXPECT_TRUE(until([&] { return input->mapToScene({0, input->height()}).y() <= 300; }));
    Ui::instance().setKeyboardTop(INFINITY);
    window.type("Hi");
    window.key(Qt::Key_Return);
    EXPECT_EQ(posted(), "@7: Hi");

    ASSERT_TRUE(window.click("closeButton"));
    EXPECT_TRUE(until([&] { return !window.find("publicChat"); }));
    EXPECT_FALSE(mediator->isShownUI());
}

TEST_F(Contacts, AGroupsHeaderLeadsToWhoHasWritten)
{
    registerChat();
    TestWindow window(application);
    for (int id = 100; id < 140; ++id)
        RecentContactsManager::add(std::make_shared<User>(User{id, QString("user%1").arg(id)}));
    panel();
    // True when the whole row lies between the list's upper and lower edge. A row that isn't found
    // gives -1, which fails the first comparison, so its height is not read through a null
    // pointer.
    const auto isInView = [&window](const QString& contact) {
        const QQuickItem* list = window.find("recentsList");
        const QQuickItem* row = window.find(contact);
        const double y = row ? row->mapToItem(list, {0, 0}).y() : -1;
        return y >= 0 && y + row->height() <= list->height();
    };

    // With nothing unread the header leads to the first row. After the message from 130 the list
    // stays where it is, and only the second click goes to him.
    ASSERT_TRUE(window.click("recentsHeader"));
    EXPECT_TRUE(until([&] { return isInView("contact100"); }));
    // What comes later moves nothing under his finger.
    tells(130, Me, "Another game?");
    step(1000);
    EXPECT_TRUE(isInView("contact100"));
    ASSERT_TRUE(window.click("recentsHeader"));
    EXPECT_TRUE(until([&] { return isInView("contact130"); }));
}

TEST_F(Contacts, ATapIsNotForWhoHasJustComeUnderTheFinger)
{
    registerChat();
    TestWindow window(application);
    friendsAre({{7, "Bob"}, {8, "Cy"}});
    panel();
    const QQuickItem* bob = window.waitFor("contact7");
    ASSERT_TRUE(bob);
    window.wait(500);
    const QPointF at = middleOf(bob);
    // The new state moves Cy above Bob, so his row takes the very place the finger was aiming at.
    // A click at once must select nobody; after the row has rested there for 500 the same click
    // selects him.
    friendsAre({{7, "Bob"}, {8, "Cy", "P###"}});
    ASSERT_TRUE(until([&] { return middleOf(window.find("contact8")) == at; }));
    window.clickAt(at);
    EXPECT_EQ(panel().activeId(), 0);
    window.wait(500);
    window.clickAt(at);
    EXPECT_EQ(panel().activeId(), 8);
}

TEST_F(Contacts, GearAndLaurelsLeadSomewhereButNotAwayFromATable)
{
    registerChat();
    TestWindow window(application);
    const Heard heard({MConst::NAVIGATION::CHANGE_SCREEN});
    friendsAre({{7, "Ann"}});
    friendRow(7)->setPlayerRank(1);
    panel();
    ASSERT_TRUE(window.click("btnNotificationSettings"));
    EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, MEnum::Screen::SETTINGS.str());
    EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).data, "notifications");
    const auto ann = std::make_shared<TopHundredPlayerDTO>();
    ann->Id = 7;
    TopPlayersManager::instance().setTopList(
        Enum::GameType::RCR, {std::make_shared<TopHundredPlayerModel>(ann, Enum::GameType::RCR)});
    ASSERT_TRUE(window.click("rank7"));
    EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, MEnum::Screen::COMMUNITY.str());
    EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).data,
              QVariant(QVariantMap{{"gameTypeId", uint(Enum::GameType::RCR)}, {"playerId", 7}}));

    // Remembers how many screen changes were asked for so far. At a table the laurels can still be
    // clicked but must add none, while the gear isn't there at all.
    const auto asked = heard.all().size();
    application.navigator()->pushView(viewFactory<Table>());
    ASSERT_TRUE(until([] { return MApplication::isAtTable(); }));
    panel();
    ASSERT_TRUE(window.click("rank7"));
    EXPECT_FALSE(window.find("btnNotificationSettings"));
    EXPECT_EQ(heard.all().size(), asked);
}

TEST_F(Contacts, ThePanelLeavesTheTableToAMoveAndComesBackWithWhatWasBeingWritten)
{
    // Hides the outer Table and adds a turn that the test switches. The flag is a plain field that
    // tells nobody of its change, so each switch needs a call to MApplication::screenChanged.
    struct Table : ViewExt {
        bool isTable() const override { return true; }
        bool awaitsMove() const override { return isHisTurn; }
        bool isHisTurn = false;
    };
    Table* table = nullptr;
    registerChat();
    TestWindow window(application);
    friendsAre({{7, "Ann"}});
    application.navigator()->pushView([&] { return table = new Table; });
    ASSERT_TRUE(until([] { return MApplication::isAtTable(); }));
    panel().contactClicked(7);
    ASSERT_TRUE(window.click("messageInput"));
    window.type("It is his");
    // The panel must be gone while it is his turn and back when it isn't, so absence equals the
    // flag in both passes. The typing below then goes on from "It is his", which shows that the
    // text was kept.
    for (const bool turn : {true, false}) {
        table->isHisTurn = turn;
        MApplication::screenChanged();
        window.picture();
        EXPECT_EQ(!window.find("messageInput"), turn);
    }
    window.click("messageInput");
    window.type(" turn");
    EXPECT_EQ(panel().chatUI()->messageInput().text(), "It is his turn");
    table->isHisTurn = true;
    MApplication::screenChanged();
    window.type("m");
    EXPECT_EQ(panel().chatUI()->messageInput().text(), "It is his turn") << "the keys are the table's";

    Notifier::notify(NotifConst::VIEW::OPEN_PRIVATE_CHAT, User{7, "Ann"});
    EXPECT_TRUE(window.waitFor("messageInput")) << "he has asked for it";
    // Opening the chat on request holds for the current turn alone. The turn has to end and begin
    // again before the panel gives way once more.
    for (const bool turn : {false, true}) {
        table->isHisTurn = turn;
        MApplication::screenChanged();
        window.picture();
    }
    EXPECT_FALSE(window.find("messageInput")) << "it is another move";
}

TEST_F(Contacts, ThePanelLeavesTheResultsInSightUnlessHeIsWriting)
{
    friendsAre({{7, "Ann"}});
    // The text is the same in both passes, so the focus alone decides: with it the panel stays
    // over the results, without it the panel closes. An unsent draft is not enough.
    for (const bool hasFocus : {true, false}) {
        panel().contactClicked(7);
        panel().chatUI()->focusChanged(hasFocus);
        panel().chatUI()->messageInput().setText("good g");
        Notifier::notify(NotifConst::COMMAND::SHOW_END_GAME_POPUP, {});
        EXPECT_EQ(mediator->isShownUI(), hasFocus);
    }

    registerChat();
    TestWindow window(application);
    panel().contactClicked(7);
    panel().chatUI()->messageInput().setText("");
    ASSERT_TRUE(window.click("messageInput"));
    window.type("good game");
    window.key(Qt::Key_Return);
    ASSERT_EQ(panel().chatUI()->messageInput().text(), "");
    // Text that is still being composed is not yet part of the field's text, which stays empty.
    // "goo" must nevertheless count as writing. The empty one has to come second, because it lets
    // the panel close.
    for (const QString first : {"goo", ""}) {
        QInputMethodEvent composing(first, {});
        QCoreApplication::sendEvent(window.view().activeFocusItem(), &composing);
        Notifier::notify(NotifConst::COMMAND::SHOW_END_GAME_POPUP, {});
        EXPECT_EQ(mediator->isShownUI(), !first.isEmpty());
    }
}

TEST_F(Contacts, WhoWantsToWritePrivatelyHasTheKeys)
{
    registerChat();
    TestWindow window(application);
    friendsAre({{7, "Ann"}, {8, "Bob"}});
    // Nothing is clicked before typing. The second pass asks for another chat while the panel is
    // already open, so the keys must follow to the new chat, and the draft shows which chat
    // received them.
    for (const int id : {7, 8}) {
        Notifier::notify(NotifConst::VIEW::OPEN_PRIVATE_CHAT, User{id, "Ann"});
        window.type("hello");
        EXPECT_EQ(ChatManager::getChat(id)->draft.text(), "hello");
    }
}

TEST_F(Contacts, BesideAGameThePanelKeepsToTheRoomThatItLeaves)
{
    registerChat();
    TestWindow window(application);
    friendsAre({{7, "Ann"}});
    Table* table = nullptr;
    application.navigator()->pushView([&] { return table = new Table; });
    ASSERT_TRUE(until([] { return MApplication::isAtTable(); }));
    panel().contactClicked(7);
    EXPECT_TRUE(window.waitFor("publicChat"));
    // Spans 210 to 1030 across and 0 to 520 down. The list of contacts has to give way, and each
    // of the parts named below must lie wholly inside.
    const QRectF room(210, 0, 820, 520);
    table->setProperty("panelPlace", room);
    window.wait(50);
    EXPECT_FALSE(window.find("publicChat")) << "there is room for the conversation alone";
    for (const char* part : {"panelTitle", "messageInput", "btnSend", "closeButton"}) {
        const QQuickItem* item = window.waitFor(part);
        ASSERT_TRUE(item) << part;
        EXPECT_TRUE(room.contains(item->mapRectToScene(item->boundingRect()))) << part;
    }
    ASSERT_TRUE(window.click("closeButton"));
    EXPECT_TRUE(until([&] { return !window.find("messageInput"); }));
}

TEST_F(Contacts, ARestingFingerShowsTheBadge)
{
    registerChat();
    registerAvatars();
    QImage portrait(70, 90, QImage::Format_RGB32);
    portrait.fill(Qt::blue);
    QBuffer png;
    portrait.save(&png, "PNG");
    WebServer web([&](const WebServer::Request&) { return WebServer::ok(png.data()); });
    web.beTrusted();
    CoreSettings::setConfig(
        QString("<config><channels><channel id='amf' endpoint='x'/></channels><pid>1</pid>"
                "<urls><AvNoImage>%1</AvNoImage></urls></config>")
            .arg(web.address("none"))
            .toUtf8());
    server.on("Ivaduv.GetUserCharacters", [](const QVariantList& arguments) {
        return FakeServer::result(QVariantMap{{"UserId", arguments[0]}, {"Xml", ""}});
    });
    TestWindow window(application);
    // Built by hand because friendsAre leaves the rating unset, and the badge is to show one belt
    // for the single rating given here.
    const auto record = std::make_shared<FriendDTO>();
    record->Id = 7;
    record->Name = "Ann";
    record->Rating = std::make_shared<UserRatingDTO>();
    record->Rating->Ratings << std::make_shared<TypeRatingDTO>();
    record->Rating->Ratings[0]->Type = 10;
    record->Rating->Ratings[0]->Belt = 30;
    FriendsManager::instance().setFriendsList({std::make_shared<FriendModel>(record)});
    onlineAre({{7, "Ann", "P#1#345#East"}});
    panel();
    const QQuickItem* row = window.waitFor("contact7");
    ASSERT_TRUE(row);

    // Pressed and not released until the end, since the badge stays only as long as the finger
    // does.
    finger(window, QEvent::MouseButtonPress, middleOf(row));
    ASSERT_TRUE(window.waitFor("=In-Game: East"));
    EXPECT_EQ(panel().gpp()->belts().size(), 1);
    const QQuickItem* picture = window.waitFor("avatarPicture");
    ASSERT_TRUE(picture);
    // The portrait is blue all over, so a blue pixel in the middle shows that the picture was
    // fetched and drawn. The request line checked next shows that it was asked for with this
    // friend's id.
    EXPECT_EQ(window.picture().pixelColor(middleOf(picture).toPoint()), Qt::blue);
    EXPECT_TRUE(web.requests.last().line.contains("/none?userID=7"));
    window.savePicture("friend-badge.png");
    finger(window, QEvent::MouseButtonRelease, middleOf(row));
    EXPECT_TRUE(until([&] { return !window.find("frName"); }));
}

TEST_F(Contacts, EveryLookOfTheMenuGivesItsChoice)
{
    TestWindow window(application);
    const QList<FMItem> items{{1, "One", {}, "1"}, {2, "Two", {}, "2"}, {3, "Three", {}, "3", {}, false}};
    const struct {
        const char* style;
        /// In radii from the middle of a round menu.
        QPointF at;
    } cases[] = {{"", {}}, {"fmLinearIcon", {}}, {"fmRadial", {0.6, 0.3}}, {"fmRadial9", {0, -0.75}}};
    for (const auto& [style, at] : cases) {
        std::optional<int> choice;
        // Gets a null item when there was no choice and notes that as 0, which fails the check
        // against 2. The optional stays empty until the call, so waiting for it tells "not yet"
        // from "nothing chosen".
        const auto note = [&](const FMItem* item, FloatingMenu&) { choice = item ? item->data.toInt() : 0; };
        // At the right edge, inside which it has to stay.
        FloatingMenu::create(items, note, window.view().width(), 100, style);
        const QQuickItem* item = window.waitFor(at.isNull() ? "menuItem1" : "menuRing");
        ASSERT_TRUE(item) << style;
        const QRectF place = item->mapRectToScene(item->boundingRect());
        EXPECT_LE(place.right(), window.view().width()) << style;
        if (const QQuickItem* above = window.find("menuItem0")) {
            EXPECT_LE(above->mapRectToScene(above->boundingRect()).bottom(), place.top()) << style;
        }
        window.savePicture(QString("menu-%1.png").arg(style));
        const QPointF middle = item->mapToScene(item->boundingRect().center());
        if (style == QString("fmRadial")) window.clickAt(middle + QPointF(-0.3, 0.15) * item->width());
        // A radius is half the ring's width: for a ring 200 wide {0.6, 0.3} lands 60 to the right
        // and 30 below the middle. In the linear looks the offset is zero, and the click goes to
        // the middle of the second item.
        window.clickAt(middle + at * item->width() / 2);
        ASSERT_TRUE(until([&] { return choice.has_value(); })) << style;
        EXPECT_EQ(choice, 2) << style;
    }
}

TEST_F(Contacts, TheChosenContactMayJoinAGroupThatHasRowsAlready)
{
    registerChat();
    TestWindow window(application);
    QList<Person> friends{{7, "Ann"}};
    friendsAre(friends);
    // Runs for the ids 8 to 13, so the group that is joined has from one row up to six. Each
    // stranger is first a chosen recent contact and then turns into a friend, and his row must
    // appear in the new group.
    for (int id = 8; id < 14; ++id) {
        Notifier::notify(NotifConst::VIEW::OPEN_PRIVATE_CHAT, User{id, "Zoe"});
        ASSERT_TRUE(window.waitFor(QString("contact%1").arg(id)));
        friends.append({id, "Zoe"});
        friendsAre(friends);
        ASSERT_TRUE(window.click("friendsHeader"));
        EXPECT_TRUE(window.waitFor(QString("contact%1").arg(id)));
    }
}

TEST_F(Contacts, TheMessageSoundComesWithEveryChangeOfWhatIsUnread)
{
    const Listener speaker;
    friendsAre({{7, "Ann"}});
    tells(7, Me, "Hello");
    step(1000);
    ASSERT_EQ(speaker.files.size(), 1) << "the toast has no sound of its own";
    EXPECT_TRUE(speaker.files[0].endsWith("chat_newMessage"));
    // Opening the panel sounds once although no message has come, and so does marking the message
    // as read. The exact counts also catch a change that sounds twice.
    panel();
    EXPECT_EQ(speaker.files.size(), 2);
    ChatManager::getChat(7)->setRead(ChatManager::getChat(7)->messages()->all().last());
    step(1000);
    EXPECT_EQ(speaker.files.size(), 3);
}

TEST_F(Contacts, TooltipsShowWhileAFingerRests)
{
    registerChat();
    TestWindow window(application);
    friendsAre({{7, "Ann"}});
    friendRow(7)->setPlayerRank(1);
    tells(7, Me, "Hello");
    panel().contactClicked(7);
    const std::pair<QString, QString> cases[] = {{"rank7", "The top player"},
                                                 {"msgBox", panel().chatUI()->row(0).tooltip}};
    for (const auto& [name, tip] : cases) {
        const QQuickItem* item = window.waitFor(name);
        ASSERT_TRUE(item) << qPrintable(name);
        finger(window, QEvent::MouseButtonPress, middleOf(item));
        const QQuickItem* shown = window.waitFor("toolTipText");
        ASSERT_TRUE(shown) << qPrintable(name);
        EXPECT_EQ(shown->property("text").toString(), tip);
        EXPECT_EQ(shown->property("textFormat").toInt(), Qt::PlainText);
        window.savePicture("tooltip-" + name + ".png");
        // Moves off to the corner before lifting. A release on the item itself could pass for a
        // tap and set off what a tap on it does.
        finger(window, QEvent::MouseMove, {});
        finger(window, QEvent::MouseButtonRelease, {});
        ASSERT_TRUE(until([&] { return !window.find("toolTipText"); })) << qPrintable(name);
    }
}

TEST_F(Contacts, ThePanelIsPulledAsideAndClosesBesideAToast)
{
    registerChat();
    TestWindow window(application);
    panel();
    const QQuickItem* title = window.waitFor("panelTitle");
    ASSERT_TRUE(title);
    // The panel must follow the finger exactly, 50 to the left and 200 down, also when the way is
    // covered in two moves. On release it springs back to where it was.
    const QPointF home = middleOf(title), aside = home + QPointF(-50, 200);
    finger(window, QEvent::MouseButtonPress, home);
    finger(window, QEvent::MouseMove, home + QPointF(0, 100));
    finger(window, QEvent::MouseMove, aside);
    EXPECT_EQ(middleOf(title), aside);
    finger(window, QEvent::MouseButtonRelease, aside);
    EXPECT_TRUE(until([&] { return middleOf(title) == home; }));

    // Starts the toast from the upper right, with a text long enough to spread. The close button
    // must still get its click.
    BubbleTip::setStartPosition(window.view().width(), 0);
    BubbleTip::show("Bartholomew the Magnificent is waiting at the table of the four winds", 0);
    ASSERT_TRUE(window.waitFor("toastText"));
    window.savePicture("contacts-toast.png");
    ASSERT_TRUE(window.click("closeButton"));
    EXPECT_FALSE(mediator->isShownUI());
}

TEST_F(Contacts, AFailureWhileBeingDroppedIsReported)
{
    // Lets the real removal finish before it throws, so the panel is truly gone and just the
    // failure is left to deal with. dropMediator must turn it into an error notification instead
    // of letting it reach the caller.
    struct Stuck : FriendsAndChatMediator {
        using FriendsAndChatMediator::FriendsAndChatMediator;
        void removeGUI() override
        {
            FriendsAndChatMediator::removeGUI();
            throw Failure("stuck");
        }
    };
    const auto stuck = std::make_shared<Stuck>(nullptr, "Stuck");
    Notifier::facade().addMediator(stuck);
    stuck->showUI();
    const Heard heard({NotifConst::ERRORS::ERROR});
    Notifier::facade().dropMediator("Stuck");
    const QelErrorMessage error = heard.body(NotifConst::ERRORS::ERROR);
    // NAME is inherited from FriendsAndChatMediator, so the location gives that name and not
    // "Stuck", under which the mediator was added.
    EXPECT_EQ(error.location(), Stuck::NAME.str() + "[destroy]");
    EXPECT_EQ(error.id(), 10701);
}

TEST_F(Contacts, AnInvitationLeavesTheOtherFriendsUnderTheFinger)
{
    registerChat();
    const TestWindow window(application);
    QList<Person> people;
    for (int id = 11; id <= 30; ++id)
        people.append({id, QString("user%1").arg(id)});
    friendsAre(people);
    onlineAre(people);
    joined(50);
    game->whereabouts.join(game->_joinedGame);
    Notifier::facade().addMediator(std::make_shared<InviteFriendsMediator>(&application));
    auto* dialog = qobject_cast<InviteFriends*>(application.openPopups().value(0));
    ASSERT_TRUE(dialog && window.waitFor("invite11"));
    window.find("onlineFriends")->setProperty("contentY", 500);
    const QQuickItem* next = window.waitFor("invite18");
    ASSERT_TRUE(next);
    // Remembered before 17 is invited. The second click goes to this point and not to the item, so
    // it reaches 18 only if inviting 17 has not shifted the rows; the arrival of user31 must not
    // move them either.
    const QPointF place = middleOf(next);
    ASSERT_TRUE(window.click("invite17"));
    window.clickAt(place);
    people.append({31, "user31"});
    friendsAre(people);
    onlineAre(people);
    window.wait(300);
    ASSERT_TRUE(window.find("invite18"));
    EXPECT_EQ(middleOf(window.find("invite18")), place);
    QStringList asked;
    for (const QVariant& one : dialog->friends())
        if (one.toMap()["isAsked"].toBool()) asked << one.toMap()["name"].toString();
    EXPECT_EQ(asked.join(' ').toStdString(), "user17 user18");
}

TEST_F(Contacts, TellTheInviterWhoHasComeToHisTable)
{
    friendsAre({{7, "Bob"}});
    onlineAre({{7, "Bob"}});
    joined(50);
    game->whereabouts.join(game->_joinedGame);
    Notifier::facade().addMediator(std::make_shared<InviteFriendsMediator>(&application));
    auto* list = qobject_cast<InviteFriends*>(application.openPopups().value(0));
    ASSERT_TRUE(list);
    // Reads the list anew on each call. The map is a copy, so one kept from earlier would not show
    // later changes.
    const auto bob = [=] { return list->friends().value(0).toMap(); };
    list->act(InviteFriends::INVITE, 7);
    EXPECT_TRUE(bob()["isAsked"].toBool());

    const auto seated = std::make_shared<GameUserInfoDTO>();
    seated->UserId = 7;
    seated->StateId = Enum::GameUserStatus::PLAYER;
    game->addUser(std::make_shared<GameUserInfoModel>(seated));
    EXPECT_EQ(bob()["status"], "Seated");
    // The acceptance arrives when he is already seated, so it must not be shown, neither now nor
    // after he has left.
    tells(7, Me, "sysAcc#$#");
    EXPECT_EQ(bob()["answer"], "");
    EXPECT_TRUE(bob()["isHere"].toBool()) << "nobody is asked to where he is";
    game->removeUser(7);
    EXPECT_EQ(bob()["answer"], "") << "he has come, and left again";

    list->act(InviteFriends::INVITE, 7);
    tells(7, Me, "sysAcc#$#");
    // He was invited afresh after leaving, so this time the same acceptance counts. It names him
    // "user7", while the friend list has "Bob", so the name isn't taken from there. Coming to the
    // table clears the answer again.
    EXPECT_EQ(bob()["answer"], "user7 is coming to your table.");
    game->addUser(std::make_shared<GameUserInfoModel>(seated));
    game->removeUser(7);
    EXPECT_EQ(bob()["answer"], "");
}
