/*
 * Tests what a chat keeps, how it treats its rooms, and when messages count as unread or read.
 * Time moves only through Scheduler::advance(): the unread count follows a second after the last
 * change, and read marks follow 1200 ms after setRead(). The chats belong to a manager shared by
 * the whole process, so the fixture disposes of it after each test.
 */
#include "base/scheduler.h"
#include "chat/chats/chatmanager.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

class Chats : public Fixture
{
protected:
    ~Chats() override { ChatManager::dispose(); }

    /// Messages posted at these minutes.
    static QList<ChatMessagePtr> posted(const QList<int>& minutes, int room = 0)
    {
        QList<ChatMessagePtr> messages;
        for (const int minute : minutes) {
            const auto record = std::make_shared<ChatMessageDTO>();
            // The minute is also the id, so posted({3}) gives message 3 of 12:03, and the expected
            // lists can be read as either.
            record->Id = minute;
            record->ChatId = room;
            record->PostTime = QDateTime(QDate(2024, 5, 1), QTime(12, 0)).addSecs(60 * minute);
            messages.append(std::make_shared<ChatMessageModel>(record));
        }
        return messages;
    }
    static QList<int> read(Chat& chat)
    {
        QList<int> ids;
        // Goes in the order of the chat's list, not by id.
        for (const auto& message : chat.messages()->all())
            if (message->read()) ids.append(message->id());
        return ids;
    }
};

}

TEST_F(Chats, BeginWhenSomebodyAsksForThem)
{
    QList<int> created;
    ChatManager::instance().listen<ChatEvent>(ChatEvent::CHAT_CREATED, nullptr, [&](ChatEvent& event) {
        // The chat must be registered already when its creation is announced.
        EXPECT_TRUE(ChatManager::hasChat(event.chat->id()));
        created.append(event.chat->id());
    });
    const auto chat = ChatManager::getChat(5);
    EXPECT_EQ(ChatManager::getChat(5), chat);
    // Asking whether a chat exists doesn't create it, which is why 7 is missing from the list of
    // created ones.
    EXPECT_FALSE(ChatManager::hasChat(7));
    EXPECT_EQ(created, QList{5});

    ChatManager::dispose();
    EXPECT_FALSE(ChatManager::hasChat(5));
}

TEST_F(Chats, KeepTheirLastMessages)
{
    QList<int> minutes(100);
    std::iota(minutes.begin(), minutes.end(), 1);
    const auto chat = ChatManager::getChat(5);
    int updates = 0;
    chat->listen(ChatEvent::CHAT_MESSAGES_UPDATED, nullptr, [&](Event&) { ++updates; });
    chat->addMessages(posted(minutes));
    EXPECT_EQ(chat->messages()->count(), 96);
    // Of 100 messages the last 96 stay, so 1 to 4 are gone. The whole batch causes a single
    // update.
    EXPECT_EQ(chat->messages()->all().first()->id(), 5);
    EXPECT_EQ(updates, 1);
}

TEST_F(Chats, KeepTheLobbysMessagesHoweverMuchIsSaidAtTheTables)
{
    const auto chat = ChatManager::getChat(Chat::Public);
    chat->addMessages(posted({1, 2}, 1));
    QList<int> minutes(100);
    std::iota(minutes.begin(), minutes.end(), 3);
    for (const int table : {500, 600, 700}) {
        chat->changeRoom(table);
        EXPECT_TRUE(chat->messages()->isEmpty());
        chat->addMessages(posted(minutes, table));
        // This line belongs to room 1 while a table is open, so the visible count stays at 96.
        chat->addMessages(posted({103}, 1));
        EXPECT_EQ(chat->messages()->count(), 96) << "what is said elsewhere waits there";
    }
    // Room 1 has its two first lines and message 103 three times, since equal ids aren't merged: 5
    // in all. The latest table still has its 96 lines, and the earliest has lost them.
    for (const auto& [room, lines] : {std::pair(1, 5), {700, 96}, {500, 0}}) {
        chat->changeRoom(room);
        EXPECT_EQ(chat->messages()->count(), lines) << "an evening has many tables, but one lobby";
    }
}

TEST_F(Chats, CountWhatIsUnreadAnewWhenLinesAreTakenAway)
{
    const auto chat = ChatManager::getChat(Chat::Public);
    QList<uint> grown;
    QObject::connect(chat.get(), &Chat::unreadGrew, [&](uint before) { grown.append(before); });
    const auto isEven = [](const IChatMsgModel& line) { return line.id() % 2 == 0; };
    chat->addMessages(posted({1, 2}, 1));
    Scheduler::advance(1000);
    EXPECT_EQ(chat->unreadMessagesCount(), 2u);
    chat->removeIf(isEven);
    Scheduler::advance(1000);
    EXPECT_EQ(chat->unreadMessagesCount(), 1u);
    // Message 4 comes and goes within the same second, so the delayed count never sees it and no
    // growth is announced.
    chat->addMessages(posted({4}, 1));
    chat->removeIf(isEven);
    Scheduler::advance(1000);
    EXPECT_EQ(chat->unreadMessagesCount(), 1u);
    EXPECT_EQ(grown, QList{0u}) << "nobody hears of a line that has gone";

    chat->addMessages(posted({6}, 1));
    chat->changeRoom(500);
    // Table 500 is open now, but message 6 lies in room 1 and has to be removed there too.
    chat->removeIf(isEven);
    chat->changeRoom(1);
    EXPECT_EQ(chat->unreadMessagesCount(), 1u) << "he was ignored at the table";
}

TEST_F(Chats, TellOfUnreadMessagesASecondAfterTheLastChange)
{
    const auto chat = ChatManager::getChat(5);
    // Another chat gets two unread messages before the listener is added; they must not show up in
    // the numbers below.
    ChatManager::getChat(6)->addMessages(posted({1, 2}));
    Scheduler::advance(1000);
    QList<uint> counts;
    ChatManager::instance().listen<ChatManagerEvent>(
        ChatManagerEvent::HAS_UNREAD_MESSAGES_UPDATED, nullptr,
        [&](ChatManagerEvent& event) { counts.append(event.data().toUInt()); });

    chat->addMessages(posted({1, 2}));
    Scheduler::advance(500);
    chat->addMessages(posted({3}));
    // Message 3 came at 500 ms and started the second anew, so the count is due at 1500 ms, one
    // millisecond after this.
    Scheduler::advance(999);
    EXPECT_EQ(chat->unreadMessagesCount(), 0u);
    Scheduler::advance(1);
    EXPECT_EQ(chat->unreadMessagesCount(), 3u);
    EXPECT_EQ(counts, QList{3u});

    const auto all = chat->messages()->all();
    // Marking the second message covers the first one as well, so both become read together.
    chat->setRead(all[1]);
    Scheduler::advance(1199);
    EXPECT_EQ(read(*chat), QList<int>());
    Scheduler::advance(1);
    EXPECT_EQ(read(*chat), (QList{1, 2}));
    EXPECT_EQ(chat->unreadMessagesCount(), 1u);

    chat->setRead(all[0]); // he has seen a later one
    chat->setRead(all[2]);
    Scheduler::advance(1200);
    EXPECT_EQ(read(*chat), (QList{1, 2, 3}));
    EXPECT_FALSE(chat->hasUnreadMessages());
    // The listener hears of 3 and of 0, but not of the 1 in between.
    EXPECT_EQ(counts, (QList{3u, 0u}));

    chat->addMessages(posted({3})); // at the moment of the last read one
    Scheduler::advance(1000);
    // The post time equals that of the last read message, so this one isn't new.
    EXPECT_FALSE(chat->hasUnreadMessages());
}

TEST_F(Chats, TellOfAMessageThatComesJustWhenTheOneBeforeIsRead)
{
    const auto chat = ChatManager::getChat(5);
    QList<uint> grown;
    QObject::connect(chat.get(), &Chat::unreadGrew, [&](uint before) { grown.append(before); });
    chat->addMessages(posted({1}));
    Scheduler::advance(1000);
    chat->setRead(chat->messages()->all().last());
    Scheduler::advance(500);
    chat->addMessages(posted({2}));
    Scheduler::advance(1000);
    // The read mark falls due at 1200 ms and the new message is counted at 1500 ms, so the number
    // grows from 0 a second time, not from 1.
    EXPECT_EQ(grown, (QList{0u, 0u}));

    chat->addMessages(posted({3, 4}));
    // Index 1 is message 2, so 3 and 4 remain unread and growth is announced once more. Reading on
    // to message 3 lowers the number, which isn't announced.
    chat->setRead(chat->messages()->all()[1]);
    Scheduler::advance(1000);
    EXPECT_EQ(grown, (QList{0u, 0u, 0u}));
    chat->setRead(chat->messages()->all()[2]);
    Scheduler::advance(1000);
    EXPECT_EQ(grown.size(), 3) << "he goes on reading";
}

TEST_F(Chats, GoByTheirOrderWhenTheClientsOwnLinesComeByAnotherClock)
{
    const auto chat = ChatManager::getChat(5);
    chat->addMessages(posted({9}));
    chat->setRead(chat->messages()->all().last());
    chat->addMessages(posted({7}));
    Scheduler::advance(1200);
    // Message 7 has an earlier time than the read message 9 but stands after it in the list, and
    // so it is unread.
    EXPECT_EQ(chat->unreadMessagesCount(), 1u);
    chat->setRead(chat->messages()->all().last());
    Scheduler::advance(1200);
    EXPECT_EQ(chat->unreadMessagesCount(), 0u);
    EXPECT_EQ(read(*chat), (QList{9, 7}));
}

TEST_F(Chats, CountAllMessagesWhenTheLastReadOneIsGone)
{
    const auto chat = ChatManager::getChat(5);
    chat->addMessages(posted({1}));
    chat->setRead(chat->messages()->all().first());
    QList<int> minutes(96);
    std::iota(minutes.begin(), minutes.end(), 2);
    // With these there would be 97 messages, so message 1, the last one read, drops out. With no
    // read message left to count from, all 96 are unread.
    chat->addMessages(posted(minutes));
    Scheduler::advance(1000);
    EXPECT_EQ(chat->unreadMessagesCount(), 96u);
}
