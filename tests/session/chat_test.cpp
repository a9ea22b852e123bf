/*
 * Tests the chat proxy against a fake server: joining rooms, polling for messages, and posting to
 * the room or to one user. Posts are followed beyond their answer, because a lost answer doesn't
 * tell whether the text arrived; later polls, fed in through `announce`, settle that. Time moves
 * only by `step()`, which also delivers answers, so the order of server settings, calls and steps
 * matters. What the proxy tells the program is read from `heard`, in the order in which it was
 * told.
 */
#include "models/requests/answers.h"
#include "remote/records/userinfostoredto.h"
#include "session/atserver.h"
#include "session/social/topplayersmanager.h"

using namespace mj;

namespace CHAT = NotifConst::MODEL::CHAT;
namespace ERRORS = NotifConst::ERRORS;
namespace GAM = NotifConst::GAM;

namespace {

std::shared_ptr<ChatMessageDTO> message(int id, int userId)
{
    const auto message = std::make_shared<ChatMessageDTO>();
    message->Id = id;
    message->UserId = userId;
    return message;
}

class Chat : public AtServer
{
protected:
    // Only sends the request. The user is known after the next `step()`, which `inChat` brings
    // along in most tests.
    void signIn(int userId)
    {
        const auto me = std::make_shared<UserInfoStoreDTO>();
        me->UserId = userId;
        answer("User.GetInfo", FakeServer::result(RecordPtr(me)));
        user->getInfo("key");
    }
    /// What user 9 has said in the joined room, as a poll brings it.
    std::shared_ptr<ChatMessageModel> heardInRoom(const QString& text)
    {
        const auto said = message(11, 9);
        said->ChatId = chat->joinedChatID();
        said->Message = text;
        return std::make_shared<ChatMessageModel>(said);
    }

    // Notifications that are not in this list don't show up in the expected strings, so a new one
    // has to be added here before a test can see it.
    Heard heard{{GAM::PAUSE, GAM::RESUME_CHAT, CHAT::JOIN_CHAT_SUCCESS, CHAT::PUBLIC_MESSAGES_UPDATED,
                 CHAT::PRIVATE_MESSAGES_UPDATED, CHAT::POST_MESSAGE_SUCCESS, CHAT::POST_MESSAGE_FAILED,
                 CHAT::POST_VOICE_MESSAGE_SUCCESS, CHAT::POST_VOICE_MESSAGE_FAILED,
                 CHAT::POST_MESSAGE_PRIVATE_SUCCESS, CHAT::POST_MESSAGE_PRIVATE_FAILED, ERRORS::EXCEPTION,
                 ERRORS::ERROR, ERRORS::ERROR_ESTABLISHING_CONNECTION, ERRORS::DISCONNECT}};
};

}

TEST_F(Chat, JoinsARoomOnceTheServerSaysSo)
{
    // Room 0 stands for no room, and nothing is sent for it.
    chat->join(0);
    EXPECT_TRUE(server.calls().isEmpty());

    inChat(1, 900);
    EXPECT_EQ(heard.body(CHAT::JOIN_CHAT_SUCCESS).chatId, 1);
    inChat(500, 70);
    EXPECT_EQ(chat->joinedChatID(), 500);
    EXPECT_EQ(chat->_lastPeekID, 70);
    EXPECT_EQ(heard.take(), "JOIN_CHAT_SUCCESS JOIN_CHAT_SUCCESS");

    answer("Chat.Join", FakeServer::error(1500));
    chat->join(600);
    step();
    // Three losses use up the resends, so the join fails for good. Like the refusal before, it
    // must leave the room and its last message as they were.
    server.breakOff("Chat.Join", 3);
    chat->join(600);
    step();
    EXPECT_EQ(heard.take(), "Exception ErrorEstablishingConnection");
    EXPECT_EQ(chat->joinedChatID(), 500);
    EXPECT_EQ(chat->_lastPeekID, 70);
}

TEST_F(Chat, TwoJoinsInFlightKeepTheirRoomsApart)
{
    // Room 500 is admitted with 500 * 10 = 5000 as its last message, and the later join is
    // refused. The refusal must not touch what the first join has set.
    server.on("Chat.Join", [](const QVariantList& arguments) {
        const int room = arguments[1].toInt();
        return room == 600 ? FakeServer::error(1500) : FakeServer::result(QVariant(room * 10));
    });
    chat->join(500);
    chat->join(600);
    step();
    EXPECT_EQ(chat->joinedChatID(), 500);
    EXPECT_EQ(chat->_lastPeekID, 5000);
}

TEST_F(Chat, PollsTheRoomFromTheLastMessageOn)
{
    answer("Chat.Cgm", FakeServer::error(1500));
    // Delays the answer to the poll until after the join. The refusal then concerns a time without
    // a room, and no Exception is told.
    server.setLatency(100);
    chat->requestChatMessages();
    EXPECT_EQ(server.calls().value(0).arguments, QVariantList({"key", 0, 0}));
    server.setLatency(0);
    inChat(1, 70);
    step(100);
    EXPECT_EQ(heard.take(), "PAUSE JOIN_CHAT_SUCCESS RESUME_CHAT") << "he was admitted to no room yet";

    const auto best = std::make_shared<TopHundredPlayerDTO>();
    best->Id = 5;
    const auto third = std::make_shared<TopHundredPlayerModel>(best);
    third->setPlayerPosition(3);
    TopPlayersManager::instance().setTopList(10, {third});
    const auto news = std::make_shared<ChatMessagesDTO>();
    // Only user 5 is in the list of top players, so of these four messages just the third gets a
    // rank.
    news->Public = {message(71, 0), message(72, 1), message(73, 5), message(74, 6)};
    answer("Chat.Cgm", FakeServer::result(news));
    chat->requestChatMessages();
    // A second poll sends nothing while the first is under way: the count of 2 is the earlier poll
    // and this one.
    chat->requestChatMessages();
    EXPECT_EQ(server.count("Chat.Cgm"), 2);
    EXPECT_EQ(server.calls().last().arguments, QVariantList({"key", 1, 70}));
    step();
    QList<uint> ranks;
    for (const auto& message : heard.body(CHAT::PUBLIC_MESSAGES_UPDATED))
        ranks << message->playerRank;
    EXPECT_EQ(ranks, QList<uint>({0, 0, 3, 0}));
    EXPECT_EQ(heard.take(), "PAUSE PUBLIC_MESSAGES_UPDATED RESUME_CHAT");
    EXPECT_EQ(chat->_lastPeekID, 74);

    // What still comes from a room that he has left is shown, but the new room goes on from its own message.
    inChat(500, 12);
    // Message 75 comes from room 1 while the user is in 500. It is passed on, but if it moved the
    // mark from 12 to 75, the new room's messages up to 75 would be skipped.
    EXPECT_EQ(chat->received({message(75, 6)}, 1).size(), 1);
    EXPECT_EQ(chat->_lastPeekID, 12);
}

TEST_F(Chat, APollAlwaysEndsWithTheTimerResumed)
{
    inChat(1, 70);
    heard.take();
    const auto poll = [&] {
        chat->requestChatMessages();
        step();
        EXPECT_FALSE(chat->cgamIsInProgress);
        return heard.take();
    };
    answer("Chat.Cgm", FakeServer::result(std::make_shared<ChatMessagesDTO>()));
    // Two losses are made good by the third sending, within one pause and one resume.
    server.breakOff("Chat.Cgm", 2);
    EXPECT_EQ(poll(), "PAUSE RESUME_CHAT");
    EXPECT_EQ(server.count("Chat.Cgm"), 3);
    server.breakOff("Chat.Cgm", 3);
    EXPECT_EQ(poll(), "PAUSE RESUME_CHAT ErrorEstablishingConnection");
    server.keepSilent("Chat.Cgm", 3);
    chat->requestChatMessages();
    // Long enough for three sendings without any answer to time out. Silence ends in a Disconnect
    // on top of the complaint about the connection.
    step(42000);
    EXPECT_EQ(heard.take(), "PAUSE RESUME_CHAT ErrorEstablishingConnection Disconnect");
    answer("Chat.Cgm", FakeServer::error(1500));
    EXPECT_EQ(poll(), "PAUSE Exception RESUME_CHAT");
    // Has to be said beforehand, as the wrong type of answer causes an exception that is caught on
    // the way. The timer must be resumed even then.
    expectCaught("No mj::ChatMessagesDTO");
    answer("Chat.Cgm", FakeServer::result(QVariant("nonsense")));
    EXPECT_EQ(poll(), "PAUSE RESUME_CHAT");
}

TEST_F(Chat, ALostAnswerIsNoRefusal)
{
    signIn(9);
    inChat(500, 10);
    const auto says = [&](const QString& text) { chat->announce({heardInRoom(text)}, {}); };
    QStringList failed;
    const auto post = [&](const QString& text) {
        chat->postMessage(text, [&failed, text] { failed += text; });
    };
    // Each of the three posts loses its answer. A post is not sent again by itself, since it may
    // have arrived and would then appear twice.
    server.breakOff("Chat.PostMessage", 3);
    // The mark of a Hebrew keyboard doesn't come back.
    post("it arrived\u200f");
    post("it arrived before the answer was lost");
    post("it didn't");
    // Comes before the loss is known, which must count as proof just as well as a line that comes
    // later.
    says("it arrived before the answer was lost");
    step();
    // Returns without the trailing U+200F with which it was posted and must still be recognised.
    says("it arrived");
    EXPECT_EQ(failed, QStringList());
    // The second poll after the loss without the third text. Only now is that text reported as
    // unsent.
    says("and nothing more");
    EXPECT_EQ(failed, QStringList("it didn't"));

    answer("Chat.PostMessage", FakeServer::error(1500));
    // A refusal is certain, so the text is reported at once, without waiting for polls.
    post("refused");
    step();
    EXPECT_EQ(failed.last(), "refused");

    server.breakOff("Chat.PostMessage");
    post("goodbye");
    step();
    // The text went to room 500, and polls of room 1 can neither prove nor disprove it. It is
    // therefore not reported at all.
    inChat(1, 20);
    for (int poll = 0; poll < 3; ++poll)
        says("hello");
    EXPECT_EQ(failed.last(), "refused") << "this room can't tell whether the last one has heard it";

    chat->setShownChatID(1);
    // The first text hangs without an answer, and the second waits behind it. A different line in
    // a poll doesn't release it, but the first text's return does.
    server.keepSilent("Chat.PostMessage", 1);
    for (const char* text : {"first", "second"})
        chat->say(text, [] {});
    says("something else");
    EXPECT_EQ(server.calls().last().arguments.last().toString(), "first");
    says("first");
    EXPECT_EQ(server.calls().last().arguments.last().toString(), "second")
        << "it can't overtake what is there";
}

TEST_F(Chat, PrivateWordsThatNoPollBringsAreShownOnceTheyAreHeard)
{
    signIn(9);
    inChat(500, 10);
    const auto isHeard = [&] {
        // The callback would mean that the words were unsent, which must not happen here as the
        // server accepts them.
        chat->postPrivateMessage(6, "come and play", [] { ADD_FAILURE(); });
        step();
    };
    isHeard();
    for (int poll = 0; poll < 3; ++poll)
        chat->announce({}, {});
    EXPECT_FALSE(heard.has(CHAT::PRIVATE_MESSAGES_UPDATED)) << "it came back in other words";

    // This time a poll loses its answer, and the words may have been in it. After further polls
    // without them the proxy shows them itself, once.
    server.breakOff("Chat.Cgm");
    isHeard();
    chat->requestChatMessages();
    step(5000);
    for (int poll = 0; poll < 2; ++poll)
        chat->announce({}, {});
    const auto words = heard.body(CHAT::PRIVATE_MESSAGES_UPDATED);
    ASSERT_EQ(words.size(), 1);
    EXPECT_EQ(words[0]->message(), "come and play");
    EXPECT_EQ(words[0]->toUserId(), 6);

    const auto late = std::make_shared<PrivateChatMessageDTO>();
    late->FromUserId = 9;
    late->ToUserId = 6;
    late->Message = "come and play";
    heard.take();
    // The copy from the server is swallowed once, because the proxy has already shown these words.
    // The same words a second time are a new message.
    chat->announce({}, {std::make_shared<PrivateChatMessageModel>(late)});
    EXPECT_EQ(heard.take(), "") << "he reads them already";
    chat->announce({}, {std::make_shared<PrivateChatMessageModel>(late)});
    EXPECT_EQ(heard.take(), "PRIVATE_MESSAGES_UPDATED") << "he said it again elsewhere";
}

TEST_F(Chat, ALineThatComesBackProvesOnlyOneText)
{
    signIn(9);
    inChat(500, 10);
    QStringList unsent;
    const auto say = [&](const QString& place) {
        chat->postMessage("come and play", [&, place] { unsent += place; });
    };
    const auto tell = [&](int userId) {
        chat->postPrivateMessage(userId, "come and play", [&, userId] { unsent += QString::number(userId); });
    };
    // The same text is posted four times. The first two posts are answered, the next two lose
    // their answers.
    say("room");
    tell(6);
    step();
    server.breakOff("Chat.PostMessage");
    server.breakOff("Chat.PostPrivateMessage");
    say("room again");
    tell(7);
    step();
    const auto toSix = std::make_shared<PrivateChatMessageDTO>();
    toSix->FromUserId = 9;
    toSix->ToUserId = 6;
    toSix->Message = "come and play";
    // One line from the room and one to user 6 come back. They belong to the posts that were
    // answered, so they prove nothing for "room again" and user 7, which the next poll without
    // them reports as unsent.
    chat->announce({heardInRoom("come and play")}, {std::make_shared<PrivateChatMessageModel>(toSix)});
    EXPECT_EQ(unsent, QStringList());
    chat->announce({}, {});
    EXPECT_EQ(unsent, QStringList({"room again", "7"}));
}

// Each new one costs as much as all before it.
TEST_F(Chat, OthersBringOnlySoManyDifferentEmoji)
{
    signIn(9);
    // Lets the sign-in be answered, so that user 9 is known as the user himself further down.
    step();
    const auto heardFrom = [&](int userId, const QString& text) {
        const auto open = std::make_shared<ChatMessageDTO>();
        const auto secret = std::make_shared<PrivateChatMessageDTO>();
        // The same text goes through the public and the private path, and both must be changed
        // alike. The message objects themselves are altered, so they can be read back afterwards.
        open->UserId = secret->FromUserId = userId;
        open->Message = secret->Message = text;
        chat->announce({std::make_shared<ChatMessageModel>(open)},
                       {std::make_shared<PrivateChatMessageModel>(secret)});
        EXPECT_EQ(open->Message, secret->Message);
        return open->Message;
    };
    const QString usual = QStringLiteral(u"好 👍🏽 👨‍👩‍👧 🇫🇷");
    EXPECT_EQ(heardFrom(6, usual), usual);
    QString crowd;
    // 0x1f600 - 0x1f400 = 512 different emoji, each taking two QChars.
    for (char32_t emoji = 0x1f400; emoji < 0x1f600; ++emoji)
        crowd += QString::fromUcs4(&emoji, 1);
    const QString shown = heardFrom(6, crowd);
    // 300 QChars are the first 150 emoji, which must be shown. At least the last 250 become boxes,
    // so at most 512 - 250 = 262 get through.
    EXPECT_TRUE(shown.startsWith(crowd.first(300)));
    EXPECT_TRUE(shown.endsWith(QString(250, u'□')));
    // The limit holds across senders: user 7 may use emoji that were shown before, but a new one
    // becomes a box.
    EXPECT_EQ(heardFrom(7, usual + QStringLiteral(u"🚀")), usual + QStringLiteral(u"□"));
    // This character takes two QChars too, so the check can't go by surrogate pairs alone.
    EXPECT_EQ(heardFrom(7, QStringLiteral(u"搭𨋢")), QStringLiteral(u"搭𨋢")) << "no emoji";
    EXPECT_EQ(heardFrom(9, crowd), crowd) << "his own";
}

TEST_F(Chat, WhatIsSaidInOnePlaceKeepsItsOrder)
{
    inChat(500, 10);
    chat->setShownChatID(500);
    // Gives the texts posted since the last look and forgets the calls, so each expectation covers
    // only what was newly sent.
    const auto sent = [this] {
        QStringList texts;
        for (const auto& call : server.calls())
            if (call.name.startsWith("Chat.Post")) texts << call.arguments.last().toString();
        server.forgetCalls();
        return texts.join(' ');
    };
    const auto say = [this](const QString& text) { chat->say(text, [] {}); };
    const auto tell = [this](int userId, const QString& text) { chat->sayTo(userId, text, [] {}); };
    // With answers 3 s away the queues become visible: the room and each user have one of their
    // own, and the first text of each leaves at once.
    server.setLatency(3000);
    say("one");
    say("two");
    say("three");
    tell(7, "psst");
    tell(7, "hey");
    tell(8, "hello");
    EXPECT_EQ(sent(), "one psst hello");
    // A lost answer also ends the wait, so the text behind it goes out.
    server.breakOff("Chat.PostMessage");
    step(3000);
    EXPECT_EQ(sent(), "two hey");
    step(3000);
    EXPECT_EQ(sent(), "three");
    step(3000);

    server.keepSilent("Chat.PostMessage", 1);
    say("four");
    say("five");
    // After 9 s the silent text still holds the queue, after 10 s it is let go.
    step(9000);
    EXPECT_EQ(sent(), "four");
    step(1000);
    EXPECT_EQ(sent(), "five") << "a text that hangs doesn't hold the next ones up for long";
    step(3000);

    server.setLatency(6000);
    for (const char* text : {"six", "seven", "eight"})
        say(text);
    // "seven" leaves at 6 s, when "six" is answered, and is answered at 12 s, when "eight"
    // follows. If its 10 s were counted from when it was said, "eight" would already have left at
    // 10 s.
    step(11000);
    EXPECT_EQ(sent(), "six seven") << "each has its own time to arrive";
    step(1000);
    EXPECT_EQ(sent(), "eight");
    step(6000);

    say("nine");
    say("ten");
    // Changing the shown room sends what still waits for the old one, without the answer to
    // "nine". `onDropped` does the same for private texts below.
    chat->setShownChatID(1);
    EXPECT_EQ(sent(), "nine ten") << "he may leave at once";
    tell(7, "good");
    tell(7, "night");
    chat->onDropped();
    EXPECT_EQ(sent(), "good night");
}

TEST_F(Chat, ATextThatNeverLeftIsUnsentWhateverRoomFollows)
{
    inChat(500, 10);
    chat->setShownChatID(500);
    // Unlike a lost answer, a line that is cut keeps the text from reaching the server. It is then
    // certainly unsent, and a change of room must not swallow the report.
    server.cutTheLine();
    bool isUnsent = false;
    chat->say("Good game, everybody", [&] { isUnsent = true; });
    step(9000);
    server.cutTheLine(false);
    inChat(1, 20);
    EXPECT_TRUE(isUnsent);
    EXPECT_EQ(server.count("Chat.PostMessage"), 0);
}

TEST_F(Chat, PostsWhereItMay)
{
    const struct {
        const char* method;
        std::function<void(ChatProxy&)> post;
        // The lowest room number from which the post goes out. Private messages need no room,
        // public ones need any, and voice messages are not sent from room 1.
        int fromRoom;
        QVariantList arguments;
        // What is heard after success, refusal and loss, in this order. A refused public post
        // tells no Exception, unlike the other two.
        const char *valid, *refused, *fault;
    } cases[] = {
        {"Chat.PostMessage",
         [](auto& c) { c.postMessage("hi"); },
         1,
         {"key", 500, "hi"},
         "POST_MESSAGE_SUCCESS",
         "POST_MESSAGE_FAILED",
         "POST_MESSAGE_FAILED ErrorEstablishingConnection"},
        {"Chat.PostVoiceMessage",
         [](auto& c) { c.postVoiceMessage("7"); },
         2,
         {"key", 500, "7"},
         "POST_VOICE_MESSAGE_SUCCESS",
         "POST_VOICE_MESSAGE_FAILED Exception",
         "POST_VOICE_MESSAGE_FAILED ErrorEstablishingConnection"},
        {"Chat.PostPrivateMessage",
         [](auto& c) { c.postPrivateMessage(9, "hi"); },
         0,
         {"key", 9, "hi"},
         "POST_MESSAGE_PRIVATE_SUCCESS",
         "POST_MESSAGE_PRIVATE_FAILED Exception",
         "POST_MESSAGE_PRIVATE_FAILED ErrorEstablishingConnection"},
    };
    // Room 0 must come first, because it means that none has been joined yet.
    for (const int room : {0, 1, 500}) {
        if (room > 0) inChat(room, 0);
        for (const auto& c : cases) {
            server.forgetCalls();
            c.post(*chat);
            // The comparison yields 0 or 1, the number of calls expected. A voice message in room
            // 1 gives 1 >= 2, so none.
            EXPECT_EQ(server.count(c.method), room >= c.fromRoom) << c.method << " in " << room;
            step();
        }
    }
    heard.take();
    // The user is in room 500 now, from which all three posts go out. The success case has to run
    // before the refusal is set up, as that answer stays in place for the method.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.method);
        c.post(*chat);
        EXPECT_EQ(server.calls().last().arguments, c.arguments);
        step();
        EXPECT_EQ(heard.take(), c.valid);
        answer(c.method, FakeServer::error(1500));
        c.post(*chat);
        step();
        EXPECT_EQ(heard.take(), c.refused);
        server.breakOff(c.method);
        c.post(*chat);
        step();
        EXPECT_EQ(heard.take(), c.fault);
    }
}
