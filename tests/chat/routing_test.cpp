/*
 * Follows chat lines in both directions between the player and the server. Outgoing ones start at
 * sendMessage or a notification and are read back with posted. Incoming ones are handed in as
 * models by says and tells, without a server call, and are looked up with shown. Private lines
 * also decide who stands among the recent contacts, together with the lists of friends and ignored
 * players.
 */
#include "chat/signedin.h"
#include "session/social/friendsmanager.h"
#include "session/social/ignoremanager.h"
#include "session/social/onlineplayersmanager.h"
#include "session/social/recentcontactsmanager.h"

using namespace mj;

namespace {

using Routing = SignedIn;

}

// Public lines go to the joined room, here 500, private ones to the user, and the empty one isn't
// sent.
TEST_F(Routing, SendsWhatThePlayerWrites)
{
    atTable(500, true, 0);
    ChatManager::getChat(Chat::Public)->sendMessage("Hello");
    ChatManager::getChat(7)->sendMessage("Psst");
    ChatManager::getChat(7)->sendMessage("");
    Notifier::notify(NotifConst::MEDIATOR::CHAT_PUBLIC_POST, QString("From the table"));
    step();
    EXPECT_EQ(posted(), "500: Hello, @7: Psst, 500: From the table");
    // Nor does he speak for his client.
    for (const int chat : {int(Chat::Public), 7})
        ChatManager::getChat(chat)->sendMessage("left#$#$#42|Me|true");
    // Control messages are told by their marker #$#. A typed marker gets a blank before its last
    // sign, so that readers take the line for plain text.
    Notifier::notify(NotifConst::MEDIATOR::CHAT_PUBLIC_POST, QString("left#$#42"));
    step();
    EXPECT_EQ(posted(), "500: left#$ #$ #42|Me|true, @7: left#$ #$ #42|Me|true, 500: left#$ #42");
    // Marks that nobody sees are gone where it is read.
    ChatManager::getChat(7)->sendMessage(QStringLiteral(u"left#$\u200e#42"));
    // An invisible U+200E stood between $ and #. A blank takes its place, or the marker would be
    // whole again for a reader who strips such marks.
    EXPECT_EQ(posted(), "@7: left#$ #42");
    // His own lines are shown when the poll brings them back, and no answer has come here.
    EXPECT_EQ(shown(7), "");
}

TEST_F(Routing, FilesPublicMessagesOfEverybody)
{
    says(6, "Bob", "I joined as a guest and am on no list");
    says(Me, "Me", "Hello Bob");
    Notifier::notify(NotifConst::MODEL::CHAT::PUBLIC_MESSAGE_ADD_TEXT, QString("A notice"));
    EXPECT_EQ(shown(Chat::Public), "I joined as a guest and am on no list, Hello Bob, A notice");
    const auto& lines = ChatManager::getChat(Chat::Public)->messages()->all();
    EXPECT_FALSE(lines[0]->read());
    EXPECT_TRUE(lines[1]->read()) << "his own words are no news";
}

// The line to 7 and the one from 7 meet in one chat, so there is none under his own id. User 1 is
// the system and gets no chat either.
TEST_F(Routing, FilesPrivateMessagesUnderTheOtherParty)
{
    RecentContactsManager::add(std::make_shared<User>(User{7, "user7"}));
    tells(Me, 7, "Hello");
    tells(7, Me, "Hello you");
    tells(77, Me, "Do you know me?");
    tells(77, Me, "I know you.");
    tells(1, Me, "From the system");
    EXPECT_EQ(shown(7), "Hello, Hello you");
    EXPECT_EQ(shown(77), "Do you know me?, I know you.");
    EXPECT_FALSE(ChatManager::hasChat(Me));
    EXPECT_FALSE(ChatManager::hasChat(1));

    QList<int> contacts;
    for (const auto& contact : RecentContactsManager::contacts())
        contacts.append(contact->id);
    // 7 was added by hand above and 77 by writing. He wrote twice but is listed once.
    EXPECT_EQ(contacts, (QList{7, 77}));
}

TEST_F(Routing, KeepsWhoWritesAmongTheContactsThoughTheOldListHasLostHim)
{
    // Lets 7 write anew each time, as it is an arriving line that puts its sender on the list.
    const auto isRecent = [] {
        tells(7, Me, "Hello");
        return RecentContactsManager::hasUser(7);
    };
    const auto ann = std::make_shared<FriendDTO>();
    ann->Id = 7;
    FriendsManager::instance().setFriendsList({std::make_shared<FriendModel>(ann)});
    ChatManager::getChat(7);
    EXPECT_FALSE(isRecent()) << "she is among the friends";
    FriendsManager::instance().setFriendsList(ModelList<FriendModel>::empty());
    EXPECT_TRUE(isRecent()) << "no friend any more, by another device";

    const auto ignored = std::make_shared<IgnoredDTO>();
    ignored->Id = 7;
    IgnoreManager::setIgnored({std::make_shared<IgnoredModel>(ignored)});
    // He was among the contacts a moment ago. Being ignored takes him out, and writing doesn't
    // bring him back.
    EXPECT_FALSE(isRecent());
    IgnoreManager::setIgnored(ModelList<IgnoredModel>::empty());
    EXPECT_TRUE(isRecent());
}

// The three joined lines stand at the very front, where the cut to MAX_MESSAGES_COUNT removes them
// from view. They must be counted before that: 0 spectators plus 3.
TEST_F(Routing, ShowsOnlyTheLastLinesOfALongAnswer)
{
    atTable(500, true, 0);
    auto messages = ModelList<ChatMessageModel>::empty();
    for (int i = 0; i < 1600; ++i) {
        const auto record = std::make_shared<ChatMessageDTO>();
        record->ChatId = 500;
        record->UserId = i < 3 ? 100 + i : Me;
        record->Message = i < 3 ? QString("joined#$#%1|Ann|false").arg(100 + i) : QString::number(i);
        messages.append(std::make_shared<ChatMessageModel>(record));
    }
    int changes = 0;
    const auto chat = ChatManager::getChat(Chat::Public);
    QObject::connect(chat->messages(), &QAbstractItemModel::rowsInserted, chat.get(), [&] { ++changes; });
    Notifier::notify(NotifConst::MODEL::CHAT::PUBLIC_MESSAGES_UPDATED, messages);
    EXPECT_EQ(chat->messages()->count(), Chat::MAX_MESSAGES_COUNT);
    EXPECT_EQ(chat->messages()->all().last()->message(), "1599");
    // One insertion for the whole answer, so that a view lays itself out once and not 1600 times.
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(reader->joinedCount(), 3) << "every control message counts";
}

// The chats go with the mediators, so the next player to sign in doesn't find them.
TEST_F(Routing, ForgetsTheChatsAtLogout)
{
    tells(7, Me, "Hello");
    Notifier::facade().dropAllMediators();
    EXPECT_FALSE(ChatManager::hasChat(7));
}
