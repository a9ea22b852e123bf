/*
 * Carries the player's texts to the server and the news of the chat back, and pairs the two to
 * find out which texts got lost. say() and sayTo() queue in m_waiting, and sendNext() posts what
 * may go. A post stays in m_posts until it fails for certain, announce() finds its line, or its
 * polls are used up. join() settles which room is heard and from which message on. A poll runs
 * from requestChatMessages() through received() to announce(), and has to finish with endPoll(),
 * or no other can start.
 */
#include "session/chat/chatproxy.h"

#include "base/clock.h"
#include "base/log.h"
#include "base/scheduler.h"
#include "models/derived.h"
#include "models/requests/answers.h"
#include "remote/foreign/foreigntext.h"
#include "remote/records/chatmessagesdto.h"
#include "remote/services/chatservice.h"
#include "session/game/gameproxy.h"
#include "session/social/topplayersmanager.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace CHAT = NotifConst::MODEL::CHAT;
namespace ERRORS = NotifConst::ERRORS;
namespace GAM = NotifConst::GAM;

const QString Category = "ChatProxy";
constexpr int SystemUser = 1;
constexpr int LobbyRoom = 1;
/// A change of the room takes two seconds when all goes well, and a text much less.
constexpr double PatienceMs = 10000;

CallSite at(const char* operation, const char* answer, const char* fault)
{
    return CallSite::in({ChatProxy::NAME, operation}, answer, fault);
}

}

ChatProxy::ChatProxy(const QString& name)
    : BaseProxy(name)
{
}

UserProxy& ChatProxy::userProxy() const
{
    return found(m_userProxy);
}

void ChatProxy::setShownChatID(int chatId)
{
    // The new room is stored first, as callbacks in endWait() may ask for it. What was said to the
    // joined room or to a person still goes out; the rest comes back.
    if (std::exchange(m_shownChatID, chatId) != chatId) endWait();
}

void ChatProxy::onDropped()
{
    endWait();
}

void ChatProxy::say(const QString& text, const std::function<void()>& onFailed)
{
    // The room is fixed now, so that the text doesn't follow him into another one.
    sendInTurn({m_shownChatID, 0, text, onFailed, patience()});
}

void ChatProxy::sayTo(int userId, const QString& text, const std::function<void()>& onFailed)
{
    sendInTurn({0, userId, text, onFailed, patience()});
}

void ChatProxy::sendInTurn(const Said& said)
{
    m_waiting.append(said);
    sendNext();
}

double ChatProxy::patience()
{
    // The end and the timer belong together, as the queue may see no other event by then. A text
    // said at 5000 is looked at again at 15000.
    const double end = Scheduler::now() + PatienceMs;
    Scheduler::after(this, PatienceMs, [this] { sendNext(); });
    return end;
}

void ChatProxy::sendNext()
{
    const double now = Scheduler::now();
    // The queue is emptied first, because send() and onFailed() may add to it or lead back here.
    // What still has to wait is appended again.
    for (const Said& said : std::exchange(m_waiting, {})) {
        // An unanswered post holds up the next text to the same place. Of two texts for room 7 the
        // first goes out and joins m_posts, so the second already waits in this pass: until an
        // answer sets pollsLeft, a poll shows the line, or ten seconds are over.
        const bool isBehind = std::any_of(m_posts.begin(), m_posts.end(), [&](const auto& post) {
            return !post->isTold && !post->pollsLeft && now < post->holdsUntil &&
                   post->chatId == said.chatId && post->userId == said.userId;
        });
        // The limit in waitsUntil counts only while the room isn't joined. A text that is merely
        // behind stays, as that hold ends by itself.
        if (isHeard(said) && !isBehind)
            send(said);
        else if (isHeard(said) || now < said.waitsUntil)
            m_waiting.append(said);
        else
            said.onFailed();
    }
}

void ChatProxy::endWait()
{
    // Decides on each text at once, without regard to posts that are still unanswered.
    for (const Said& said : std::exchange(m_waiting, {}))
        isHeard(said) ? send(said) : said.onFailed();
}

bool ChatProxy::isHeard(const Said& said) const
{
    return said.userId || said.chatId == m_joinedChatID;
}

void ChatProxy::send(const Said& said)
{
    said.userId ? postPrivateMessage(said.userId, said.text, said.onFailed)
                : postMessage(said.text, said.onFailed);
}

void ChatProxy::join(int chatId)
{
    Log::info(Category, "SEND: join(): chatID={0}", {chatId});
    if (chatId <= 0) return;
    const int number = ++m_joins;
    const auto valid = [=, this](const SResult& answer) {
        // If join 2 is answered first, m_joined is 2 and the answer to join 1 is dropped. In the
        // usual order both count, one after the other.
        if (number < m_joined) return;
        m_joined = number;
        // Has to come before the next two assignments: received() needs the old room's mark for a
        // poll that left before the change.
        m_lastRoom = {m_joinedChatID, _lastPeekID};
        m_joinedChatID = chatId;
        _lastPeekID = answer.result().toInt();
        Log::info(Category, "onJoinResultHandler(): chatId={0}, lastPeek={1}", {chatId, _lastPeekID});
        notify(CHAT::JOIN_CHAT_SUCCESS, {.chatId = chatId});
        // What was said while the room was being joined can go now.
        sendNext();
    };
    guarded(Category, "join()", [&] {
        sendRepeatedly(this, {at("join", "onJoinChatResultHandler", "onJoinFaultHandler"), valid},
                       [=, this](const Responder& heard, int attempt) {
                           // What came of a later wish is heard with that.
                           if (number == m_joins)
                               ChatService(heard, std::make_shared<SendLVO>(attempt))
                                   .join(userProxy().sessionKey(), uint(chatId));
                       });
    });
}

void ChatProxy::requestChatMessages()
{
    Log::info(Category, "SEND: getChatMessages(): joinedChatID={0}, lastPeek={1}, inProgress={2}",
              {m_joinedChatID, _lastPeekID, cgamIsInProgress});
    if (cgamIsInProgress) return;
    cgamIsInProgress = true;
    notify(GAM::PAUSE);

    const auto failed = [this](const CallFailure& failure) {
        if (failure.kind == CallFailure::Caught)
            logCaught(Category, "onRequestChatMessagesResult()");
        else
            Log::warn(Category, "requestChatMessages(): {0} {1}", {failure.id, failure.message});
        // Without a room each one may be refused.
        if (failure.kind == CallFailure::Refused && failure.request->roomId) failure.report();
        endPoll();
        // A refusal, or an answer that couldn't be handled, still shows that the server is there.
        // Only faults can lead to the disconnection below.
        if (failure.kind != CallFailure::Fault) return m_silence.end();
        failure.report();
        if (m_silence.endsTheSession()) notify(ERRORS::DISCONNECT, failure.location);
    };
    const auto valid = [this](const SResult& answer) {
        // If this throws, endPoll() is skipped here and called by `failed`, which then runs with
        // Caught.
        onMessages(answer);
        endPoll();
    };
    m_silence.begin();
    const bool isSent = guarded(Category, "getChatMessages()", [&] {
        // A late answer only delivers its messages: endPoll() could clear the flag of a newer
        // poll.
        sendRepeatedly(
            this,
            {.site = at("requestChatMessages", "onRequestChatMessagesResult", "onRequestChatMessagesFault"),
             .valid = valid,
             .failed = failed,
             .late = [this](const SResult& answer) { onMessages(answer); }},
            [this](const Responder& heard, int attempt) {
                // The attempt before may have taken private messages with it that no other poll
                // brings. postPrivateMessage() compares this count.
                if (attempt) Notifier::need<GameProxy>()->seats.missNews();
                // He may change the room between two attempts.
                const auto request = std::make_shared<SendLVO>(attempt);
                // Comes back with the answer, so that onMessages() knows its room even if he has
                // joined another since.
                request->roomId = m_joinedChatID;
                ChatService(heard, request).cgm(userProxy().sessionKey(), uint(m_joinedChatID), _lastPeekID);
            });
    });
    // A poll that couldn't be sent would otherwise leave the flag set and block those after it.
    if (!isSent) endPoll();
}

void ChatProxy::endPoll()
{
    // Cleared first, so that a listener can start the next poll right away.
    cgamIsInProgress = false;
    notify(GAM::RESUME_CHAT);
}

void ChatProxy::onMessages(const SResult& answer)
{
    const auto news = required(answer.record<ChatMessagesDTO>());
    const auto publicChat = received(news->Public, answer.data->roomId);
    const auto privateChat = modelsOf<PrivateChatMessageModel>(news->Private);
    for (const auto& message : publicChat)
        if (message->userId() > SystemUser)
            message->playerRank = TopPlayersManager::instance().getPlayerRank(message->userId());
    Log::info(Category, "RET: onRequestChatMessagesResult(): LastPeek={0}, public={1}, private={2}",
              {_lastPeekID, publicChat.size(), privateChat.size()});
    announce(publicChat, privateChat);
}

ModelList<ChatMessageModel> ChatProxy::received(const RecordList<ChatMessageDTO>& messages, int chatId)
{
    m_silence.end();
    auto models = ModelList<ChatMessageModel>::empty();
    const bool isHere = chatId == m_joinedChatID;
    int elsewhere = 0;
    // Picks the mark to compare with and to move: that of the joined room, of the one before, or a
    // throwaway 0 for others.
    int& heard = isHere ? _lastPeekID : m_lastRoom.chatId == chatId ? m_lastRoom.peek : elsewhere;
    // The mark as it was at the start decides for the whole list: with 40, the records 39, 41 and
    // 42 give two models and a new mark of 42. It takes the last model's id, so the records have
    // to come in ascending order.
    const int before = heard;
    for (const auto& record : messages) {
        // The polls of game and chat may overlap, and bring the same.
        if (!record || record->Id <= before) continue;
        record->ChatId = chatId;
        models.append(std::make_shared<ChatMessageModel>(record));
    }
    if (!models.isEmpty()) heard = models.last()->id();
    return models;
}

void ChatProxy::announce(const ModelList<ChatMessageModel>& publicChat,
                         const ModelList<PrivateChatMessageModel>& privateChat)
{
    const auto me = userProxy().playerInfo();
    const int myId = me ? int(me->userID()) : 0;
    // Marks the first open post with these words in this place, and no other: two posts of "hi"
    // need two lines.
    const auto tell = [this](const QString& text, int chatId, int userId) {
        const auto post = std::find_if(m_posts.begin(), m_posts.end(), [&](const auto& one) {
            return !one->isTold && one->text == text && one->chatId == chatId && one->userId == userId;
        });
        if (post != m_posts.end()) (*post)->isTold = true;
        return post != m_posts.end();
    };
    // Own lines keep their text unchanged, as it has to equal that of the post.
    for (const auto& message : publicChat)
        if (message->userId() == myId)
            tell(message->message(), message->chatId(), 0);
        else
            message->setMessage(m_emoji.bounded(message->message()));
    for (const auto& message : privateChat)
        if (message->fromUserId() != myId) message->setMessage(m_emoji.bounded(message->message()));
    auto privateNews = privateChat;
    // Own words that match no open post but were shown by showOwnWords() are struck out, once for
    // each time they were shown. tell() is asked first, as an open post has the better claim to
    // the line.
    privateNews.removeIf([&](const auto& message) {
        return message->fromUserId() == myId && !tell(message->message(), 0, message->toUserId()) &&
               m_shownUnheard.removeOne({message->toUserId(), message->message()});
    });
    for (const auto& post : QList(m_posts)) {
        // An unanswered post has 0 polls left and stays. One with 2 goes to 1 at the first poll
        // without its line, and to 0 at the second, which ends it. One that was told ends at once.
        if (!post->pollsLeft || (!post->isTold && --post->pollsLeft)) continue;
        m_posts.removeOne(post);
        // Polls of another room couldn't have shown the line, so its absence proves nothing.
        const bool isOfThisRoom = !post->chatId || post->chatId == m_joinedChatID;
        if (!post->isTold && isOfThisRoom) post->onFailed();
    }
    if (!publicChat.isEmpty()) notify(CHAT::PUBLIC_MESSAGES_UPDATED, publicChat);
    if (!privateNews.isEmpty()) notify(CHAT::PRIVATE_MESSAGES_UPDATED, privateNews);
    // Lines found above may have freed the texts behind them.
    sendNext();
}

void ChatProxy::postMessage(const QString& text, const std::function<void()>& onFailed)
{
    Log::debug(Category, "postMessage(): joinedChatID={0}, {1}", {m_joinedChatID, text});
    if (m_joinedChatID <= 0) return onFailed();
    const auto post = m_posts.emplaceBack(
        std::make_shared<Post>(Post{foreignText(text.toUtf8()), onFailed, patience(), m_joinedChatID}));
    const auto valid = [=, this](const SResult&) {
        // The server has the text, so a missing line is no failure any more. The post stays only
        // to claim its line.
        post->onFailed = [] {};
        awaitLine(post);
        notify(CHAT::POST_MESSAGE_SUCCESS);
        sendNext();
    };
    const auto failed = [=, this](const CallFailure& failure) {
        fail(post, failure);
        notify(CHAT::POST_MESSAGE_FAILED);
        if (failure.kind == CallFailure::Fault) failure.report();
        sendNext();
    };
    reporting(NAME.str() + ".postMessage", [&] {
        ChatService(
            heardBy(this, {at("postMessage", "onPostMessageResultHandler", "onPostMessageFaultHandler"),
                           valid, failed}))
            .postMessage(userProxy().sessionKey(), uint(m_joinedChatID), text);
    });
}

void ChatProxy::postPrivateMessage(int userId, const QString& text, const std::function<void()>& onFailed)
{
    m_privateChatUserId = userId;
    Log::debug(Category, "SEND: postPrivateMessage(): privateChatUserId={0}", {userId});
    const auto tell = [this](const Topic<int>& topic) { notify(topic, m_privateChatUserId); };
    const auto missed = [] { return Notifier::need<GameProxy>()->seats.missedNews(); };
    // Counted before sending, so that each poll lost from then on makes missed() larger.
    const int before = missed();
    const auto post = m_posts.emplaceBack(
        std::make_shared<Post>(Post{foreignText(text.toUtf8()), onFailed, patience(), 0, userId}));
    // What comes from now on may be these.
    m_shownUnheard.removeAll({userId, post->text});
    const auto valid = [=, this](const SResult&) {
        // A poll that was lost was the only one to bring it.
        post->onFailed = [=, this, words = post->text] {
            // Without a lost poll nothing is shown. The words are a copy, because a lambda that
            // held the post would make it own itself through onFailed.
            if (missed() > before) showOwnWords(userId, words);
        };
        awaitLine(post);
        tell(CHAT::POST_MESSAGE_PRIVATE_SUCCESS);
        m_privateChatUserId = 0;
        sendNext();
    };
    const auto failed = [=, this](const CallFailure& failure) {
        fail(post, failure);
        tell(CHAT::POST_MESSAGE_PRIVATE_FAILED);
        failure.report();
        // Reset only after tell(), which reads the field when it is called.
        m_privateChatUserId = 0;
        sendNext();
    };
    ChatService(heardBy(this, {at("postPrivateMessage", "onPostMessagePrivateResultHandler",
                                  "onPostMessagePrivateFaultHandler"),
                               valid, failed}))
        .postPrivateMessage(userProxy().sessionKey(), uint(userId), text);
}

void ChatProxy::showOwnWords(int userId, const QString& text)
{
    const auto me = userProxy().playerInfo();
    if (!me) return;
    // Noted before it is shown, so that announce() strikes out the same words if a poll brings
    // them after all.
    m_shownUnheard.append({userId, text});
    const auto words = std::make_shared<PrivateChatMessageDTO>();
    words->FromUserId = int(me->userID());
    words->ToUserId = userId;
    words->Message = text;
    words->PostTime = Clock::dateTime();
    // Goes straight to the chats, as announce() would count as a poll and use up pollsLeft of
    // other posts.
    notify(CHAT::PRIVATE_MESSAGES_UPDATED, {std::make_shared<PrivateChatMessageModel>(words)});
}

// With pollsLeft above 0 the post no longer holds up what is said after it.
void ChatProxy::awaitLine(const std::shared_ptr<Post>& post)
{
    // The poll that is out may have left before the text arrived.
    post->pollsLeft = 2;
    if (post->isTold) m_posts.removeOne(post);
}

void ChatProxy::fail(const std::shared_ptr<Post>& post, const CallFailure& failure)
{
    // The server may have the text, so onFailed is put off until two polls have passed without the
    // line.
    if (failure.kind == CallFailure::Fault && failure.hasLeft) return awaitLine(post);
    m_posts.removeOne(post);
    // After Caught nothing comes back to the writer: the server took the text, and only the
    // handling of its answer failed.
    if (failure.kind == CallFailure::Refused || !failure.hasLeft) post->onFailed();
}

void ChatProxy::postVoiceMessage(const QString& text)
{
    // Neither 0, no room yet, nor 1, the lobby, will do: ids from 2 on are sent.
    if (m_joinedChatID <= LobbyRoom) return;
    reporting(NAME.str() + ".PostVoiceMessage", [&] {
        ChatService(heardBy(this, {at("postVoiceMessage", "onPostVoiceMessageResultHandler",
                                      "onPostVoiceMessageFaultHandler"),
                                   sends(CHAT::POST_VOICE_MESSAGE_SUCCESS),
                                   sendsFirst(CHAT::POST_VOICE_MESSAGE_FAILED)}))
            .postVoiceMessage(userProxy().sessionKey(), uint(m_joinedChatID), text);
    });
}

}
