/*
 * Checks how the client changes from one chat room to another: farewell, waiting time, repeated
 * requests, and what becomes of drafts and unsent lines. The tests ask for a room with enter, move
 * the time on with step and read with posted what has gone to the server. As posted also forgets
 * what it has read, the order of the checks matters: a later one sees what has come since. Room 1
 * is the lobby, 500 and 600 are tables.
 */
#include "chat/signedin.h"
#include "settings/vocabulary/states.h"

using namespace mj;

namespace {

class Rooms : public SignedIn
{
protected:
    static void enter(int chatId, JoinChatRequest request = {})
    {
        // The request is a copy, so a test names just the other fields and the id is filled in
        // here.
        request.chatId = chatId;
        Notifier::notify(NotifConst::MEDIATOR::JOIN_CHAT, request);
    }
    Heard heard{{NotifConst::GAM::START}};
};

}

// Greeting and farewell carry id, name and whether he plays, here 42, Me and true from
// imAccountant. The count of participants comes with the request: 3 at the table, and 0 for the
// lobby, where none is given.
TEST_F(Rooms, AreLeftWithAWordAndJoinedAfterAWhile)
{
    enter(500, {.imAccountant = true, .numOfParticipants = 3});
    EXPECT_EQ(posted(), "join 500");
    EXPECT_EQ(reader->joinedCount(), 3);
    step();
    EXPECT_EQ(posted(), "500: joined#$#42|Me|true");

    enter(1);
    EXPECT_EQ(reader->joinedCount(), 0);
    EXPECT_EQ(posted(), "500: left#$#42|Me|true");
    // The next room is asked for 1500 ms after the farewell: nothing at 1499, the request one
    // millisecond later.
    step(1499);
    EXPECT_EQ(posted(), "");
    step(1);
    EXPECT_EQ(posted(), "join 1");
    // The lobby gets no greeting, unlike the table.
    step();
    EXPECT_EQ(posted(), "");
}

// The farewell has gone out before he turns back, so the table must be joined and greeted anew.
// Room 1 is never asked for. The greeting says true where the farewell said false, because the
// second request makes him a player.
TEST_F(Rooms, TakeBackWhoReturnsWhileHeIsLeaving)
{
    atTable(500, false, 0);
    enter(1);
    // 1000 of the 1500 ms are over, so the request for room 1 is still pending and can be
    // replaced.
    step(1000);
    enter(500, {.imAccountant = true, .numOfParticipants = 1});
    step(1500);
    step();
    EXPECT_EQ(posted(), "500: left#$#42|Me|false, join 500, 500: joined#$#42|Me|true");
    EXPECT_EQ(chat->joinedChatID(), 500);
}

// The answer for room 500 is still out when he chooses room 1. He was never inside, so there is
// neither greeting nor farewell, nor the wait of 1500 ms.
TEST_F(Rooms, TakeBackWhoTurnsAroundAtTheDoor)
{
    enter(500);
    enter(1);
    step();
    EXPECT_EQ(posted(), "join 500, join 1");
    EXPECT_EQ(chat->joinedChatID(), 1);
    // Asking for the room where he already is sends nothing.
    enter(1);
    EXPECT_EQ(posted(), "");
}

// Entering room 1 again sends nothing to the server, yet it starts the poll. Room 0 doesn't start
// it.
TEST_F(Rooms, StartTheChatPollWhenNoTableIsPolled)
{
    heard.take();
    enter(1);
    EXPECT_EQ(heard.take(), "START");
    EXPECT_EQ(posted(), "");
    enter(0);
    EXPECT_EQ(heard.take(), "");

    Notifier::notify(NotifConst::GAM::START, QString("GAM"));
    // Drops the START that the test itself has just sent, so that the check below sees those
    // caused by entering rooms.
    heard.take();
    enter(1);
    enter(500);
    step();
    EXPECT_EQ(heard.take(), "");
    EXPECT_TRUE(poll->isGamRunning());
}

// Four requests break off, so it takes five to get in: three up to the first check and two up to
// the second. After the fifth is answered, 30 seconds bring no further one.
TEST_F(Rooms, AreAskedForUntilTheyAreJoined)
{
    atTable(500, true, 0);
    server.breakOff("Chat.Join", 4);
    enter(1);
    heard.take();
    step(1500);
    step();
    EXPECT_EQ(posted(), "500: left#$#42|Me|true, join 1, join 1, join 1");
    EXPECT_EQ(heard.take(), "START") << "private messages come through the old room meanwhile";
    step(10000);
    step();
    EXPECT_EQ(posted(), "join 1, join 1");
    EXPECT_EQ(chat->joinedChatID(), 1);
    step(30000);
    EXPECT_EQ(posted(), "");
}

// The second argument of the call is the room: 500 is refused, others are admitted. Once room 1 is
// chosen, 500 is not asked for again, and no farewell goes to a room that was never joined.
TEST_F(Rooms, ThatWereRefusedAreGivenUpForTheNextOne)
{
    server.on("Chat.Join", [](const QVariantList& arguments) {
        return arguments[1] == 500 ? FakeServer::error(500) : FakeServer::result(QVariant(0));
    });
    enter(500);
    step();
    enter(1);
    step(30000);
    EXPECT_EQ(posted(), "join 500, join 1");
}

TEST_F(Rooms, ThatAdmitNobodyLeaveHimHisInvitations)
{
    // As after signing in.
    Notifier::notify(NotifConst::GAM::STOP);
    // A fresh proxy has joined no room yet, and with the answer set below none will admit him. The
    // polling call must go out all the same.
    Notifier::facade().addProxy(std::make_shared<ChatProxy>());
    answer("Chat.Join", FakeServer::error(500));
    enter(1);
    step(5000);
    EXPECT_GT(server.count("Chat.Cgm"), 0);
}

// The reference holds through all the moves: the field stays the same and its text is exchanged
// with the room. That happens at once in enter, before the server has answered.
TEST_F(Rooms, KeepWhatWasBegunInThem)
{
    FormField& draft = ChatManager::getChat(Chat::Public)->draft;
    draft.setText("Who plays with me?");
    enter(500);
    EXPECT_EQ(draft.text(), "") << "it is not for the table";
    draft.setText("Good luck!");
    enter(1);
    EXPECT_EQ(draft.text(), "Who plays with me?");
    enter(500);
    EXPECT_EQ(draft.text(), "Good luck!");
}

// With staysAtTable the client changes to room 1 while the table's lines and draft stay in view.
// The second enter(1), without that flag, changes only the view and therefore posts nothing.
TEST_F(Rooms, OfATableAreLeftWithItsGameButStayInSightUntilThePlayerGoes)
{
    says(5, "Eve", "Good evening");
    atTable(500, true, 0);
    says(6, "Ann", "Good luck");
    FormField& draft = ChatManager::getChat(Chat::Public)->draft;
    draft.setText("good g");
    heard.take();

    enter(1, {.staysAtTable = true});
    EXPECT_EQ(heard.take(), "START") << "the last words of the table are still heard";
    // The helper files a line under the room that is joined at that moment. This one still belongs
    // to the table, whereas "Another one?" below is said in room 1 and so shows up in the lobby
    // too.
    says(6, "Ann", "gg");
    says(6, "Ann", "left#$#6|Ann|true");
    EXPECT_EQ(shown(Chat::Public), "Good luck, gg") << "she sits before the results as he does";
    EXPECT_EQ(draft.text(), "good g");
    // Written between two rooms, it waits for the join and then goes to room 1.
    ChatManager::getChat(Chat::Public)->sendMessage("good game");
    step(1500);
    step();
    EXPECT_EQ(posted(), "500: left#$#42|Me|true, join 1, 1: good game");
    says(6, "Ann", "Another one?");
    // A note of the client's own stays with the table in view: it is missing in the lobby and
    // there again with room 500.
    ChatBaseMediator::note({8, "Bob"}, "New message from Bob");
    EXPECT_EQ(shown(Chat::Public), "Good luck, gg, Another one?, New message from Bob");

    enter(1);
    EXPECT_EQ(posted(), "");
    EXPECT_EQ(shown(Chat::Public), "Good evening, Another one?");
    EXPECT_EQ(draft.text(), "");
    enter(500);
    EXPECT_EQ(shown(Chat::Public), "Good luck, gg, New message from Bob");
    EXPECT_EQ(draft.text(), "good g");
}

// The same farewell line makes a notice before the game is completed and none afterwards.
TEST_F(Rooms, TellOfNobodyWhoLeavesWithTheEndOfTheGame)
{
    atTable(500, true, 0);
    says(6, "Ann", "left#$#6|Ann|true");
    EXPECT_EQ(shown(Chat::Public), "Ann left");
    joined(50);
    game->setCurrentGameState(States::Game::COMPLETED);
    says(7, "Bob", "left#$#7|Bob|true");
    EXPECT_EQ(shown(Chat::Public), "Ann left") << "the last deal is still being shown";
}

// On the way to room 600 its view is already open and empty. A note needs no answer from the
// server to appear there, and it doesn't follow him into the lobby.
TEST_F(Rooms, ShowTheClientsOwnLinesToWhoIsOnHisWay)
{
    atTable(500, true, 0);
    enter(600);
    says(5, "Ann", "left#$#5|Ann|true");
    EXPECT_EQ(shown(Chat::Public), "") << "she was not at this table";
    ChatBaseMediator::note({8, "Bob"}, "Bob has invited you");
    EXPECT_EQ(shown(Chat::Public), "Bob has invited you");
    enter(1);
    EXPECT_EQ(shown(Chat::Public), "");
}

// What he writes before a room is joined is held back and sent after the join, behind the greeting
// if there is one. If he goes elsewhere first or the join fails for too long, the text returns to
// the draft and a tip is shown.
TEST_F(Rooms, HearOnlyWhatIsSaidInThem)
{
    Heard told{{NotifConst::SYSTEM::SHOW_BUBBLE_TIP}};
    const auto chat = ChatManager::getChat(Chat::Public);
    // Empties the draft as well, so that the next returned text stands alone in it.
    const auto unsent = [&] {
        const std::string text = chat->draft.text().toStdString();
        chat->draft.setText("");
        return text;
    };

    enter(500);
    chat->sendMessage("Is the lobby listening?");
    EXPECT_EQ(posted(), "join 500");
    step();
    EXPECT_EQ(posted(), "500: joined#$#42|Me|false, 500: Is the lobby listening?");

    enter(1);
    chat->sendMessage("Hello, everybody");
    EXPECT_EQ(posted(), "500: left#$#42|Me|false");
    step(1500);
    step();
    EXPECT_EQ(posted(), "join 1, 1: Hello, everybody");

    // He leaves before the table's room is joined, or it can't be joined at all.
    enter(500);
    chat->sendMessage("To the table");
    enter(1);
    EXPECT_EQ(unsent(), "To the table");
    step();
    answer("Chat.Join", FakeServer::error(500));
    enter(600);
    chat->sendMessage("Anybody here?");
    // The one tip heard so far belongs to "To the table". The join of room 600 is given up after
    // 10 seconds, 9000 and 1000 ms, and that brings the second.
    step(9000);
    EXPECT_EQ(told.take(), "SHOW_BUBBLE_TIP");
    step(1000);
    EXPECT_EQ(unsent(), "Anybody here?");
    EXPECT_EQ(told.take(), "SHOW_BUBBLE_TIP");
    // Posted lines have a colon and a blank after the addressee, joins have not. So nothing was
    // said to anybody.
    EXPECT_EQ(posted().find(": "), std::string::npos);
}
