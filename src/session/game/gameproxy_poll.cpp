// The poll that drives the table: its new messages and those of the chat.

#include "base/log.h"
#include "models/derived.h"
#include "models/social/chatmessagemodel.h"
#include "models/social/privatechatmessagemodel.h"
#include "remote/records/gamemessagesdto.h"
#include "remote/services/gameservice.h"
#include "session/chat/chatproxy.h"
#include "session/game/gameproxy.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"

namespace mj {

namespace GAM = NotifConst::GAM;
namespace ERRORS = NotifConst::ERRORS;

/// What he reads when the table tells him nothing more.
static QString complaintAbout(const CallFailure& failure, const Whereabouts& whereabouts)
{
    // The first match wins. Somebody dismissed or leaving gets an empty complaint, and a watcher
    // the same one before and during the game. Only for the rest does it matter whether the game
    // runs and whether the poll itself failed.
    if (whereabouts.isDismissed() || whereabouts.place() == Whereabouts::Leaving) return {};
    if (whereabouts.place() == Whereabouts::Watching) return "Failed.Watch";
    const bool isRunning = whereabouts.gameState() >= States::Game::PLAYING;
    // Only who may poll no more has gone for the table.
    if (failure.call.operation == "gam") return isRunning ? "Game.Message.Gone" : "Game.Waiting.Gone";
    return isRunning ? "Error.10703" : "Failed.Table";
}

// Sends one poll with the last message numbers of table and chat. A second call while one is under
// way ends after its log entry, as does one without a table.
void GameProxy::gam(int roomId, int gameId, int requestAttempt)
{
    sending("gam", [&] {
        const int chatId = chatProxy().joinedChatID();
        const int chatPeek = chatProxy()._lastPeekID;
        Log::info(Category,
                  "gam(): SEND GAM(roomID={0}, gameID={1}, lastPeek={2}, joinedChatID = {3}, chatPeek={4}",
                  {roomId, gameId, m_messageID, chatId, chatPeek});
        if (gameId <= 0 || gamIsInProgress) return;
        gamIsInProgress = true;
        // Paired with the RESUME that onGam and onGamFailed send for a current visit, or with the
        // one below if the sending throws.
        notify(GAM::PAUSE);

        const auto request = std::make_shared<SendLVO>(requestAttempt);
        request->roomId = roomId;
        request->gameId = gameId;
        const Visit visit = this->visit();
        // chatId is kept from the time of asking, so the answer is matched to that chat even if he
        // has joined another since. A late answer comes with an empty visit, which onGam treats as
        // expired.
        const CallOutcome outcome{
            .site = {{NAME, "gam"},
                     NAME.str() + ".onGAMResultHandler",
                     NAME.str() + ".onGamResultHandler",
                     NAME.str() + ".onGamFaultHandler"},
            .valid = [=, this](const SResult& answer) { onGam(answer, chatId, visit); },
            .failed = [=, this](const CallFailure& failure) { onGamFailed(failure, visit); },
            .late = [=, this](const SResult& answer) { onGam(answer, chatId, {}); }};
        m_silence.begin();
        try {
            GameService(heardBy(this, outcome), request)
                .gam(key(), roomId, gameId, m_messageID, chatId, chatPeek);
        } catch (...) {
            // No handler will run after a throw. If the flag stayed set, later polls would stop at
            // the check above.
            gamIsInProgress = false;
            notify(GAM::RESUME);
            throw;
        }
    });
}

void GameProxy::onGam(const SResult& answer, int chatId, const Visit& visit)
{
    const bool isLate = visit.expired();
    // A late answer must not clear the flag or the silence, which may by now belong to the poll of
    // another table.
    if (!isLate) {
        gamIsInProgress = false;
        m_silence.end();
    }
    const auto news = required(answer.record<GameMessagesDTO>());
    const auto publicChat = chatProxy().received(news->PublicChat, chatId);
    const auto privateChat = modelsOf<PrivateChatMessageModel>(news->PrivateChat);
    // The server tells private messages once, at whichever table he is by now. The game's come again.
    if (isLate) return chatProxy().announce(publicChat, privateChat);

    auto messages = ModelList<GameMessageModel>::empty();
    QString log;
    for (const auto& record : news->Game) {
        if (!record) continue;
        const auto message = std::make_shared<GameMessageModel>(record);
        messages.append(message);
        // Takes the id of the last record, not the highest, and so relies on the server's order.
        // With 41, an empty record and 43, the next poll asks from 43.
        m_messageID = message->id();
        log += QString("\nMessage: id=%1\tuserId=%2\ttype=%3(%4)\tmessage=")
                   .arg(message->id())
                   .arg(message->userId())
                   .arg(MoveTypes::getLabelByID(message->type()))
                   .arg(message->type()) +
               message->message();
    }
    Log::info(
        Category, "onGamResultHandler(): game={0}, public={1}, private={2}, lastPeek={3}, chatPeek={4}{5}",
        {messages.size(), publicChat.size(), privateChat.size(), m_messageID, chatProxy()._lastPeekID, log});

    if (!messages.isEmpty()) m_snapshotPeek = 0;
    // Empty polls count too. With 2 left, the second poll from here sets the mark, using the
    // number already advanced by the loop above.
    if (m_pointsPolls > 0 && --m_pointsPolls == 0) m_pointsDoubtPeek = m_messageID;

    notify(NotifConst::COMMAND::GAMES::HISTORY_UPDATED, messages);
    chatProxy().announce(publicChat, privateChat);
    notify(GAM::RESUME);
}

void GameProxy::onGamFailed(const CallFailure& failure, const Visit& visit)
{
    // Comes before the check of the visit: news may have been lost with the answer even if he has
    // left the table.
    if (failure.kind == CallFailure::Fault) seats.missNews();
    if (visit.expired()) return;
    const SendLVO& asked = *failure.request;
    gamIsInProgress = false;
    if (failure.kind == CallFailure::Fault) {
        notify(GAM::RESUME);
        failure.report();
        // The repeat carries the next attempt number, 1 after 0. The silence isn't ended on this
        // path, so it grows over several faults until it ends the session.
        if (failure.mayResend())
            gam(asked.roomId, asked.gameId, asked.requestAttempt + 1);
        else if (m_silence.endsTheSession())
            notify(ERRORS::DISCONNECT, failure.location);
        return;
    }
    m_silence.end();
    // Not every server still has the messages before the snapshot.
    if (failure.kind == CallFailure::Refused && m_messageID < m_snapshotPeek) {
        // With m_messageID 10 and a snapshot at 25 the poll starts again from 25. Both are equal
        // then, so a second refusal falls through to giveUpTable instead of looping.
        m_messageID = m_snapshotPeek;
        return gam(asked.roomId, asked.gameId);
    }
    failure.kind == CallFailure::Refused ? giveUpTable(failure) : failure.report();
    notify(GAM::RESUME);
}

// Ends the stay at a table that can't be read any more, for the poll, the state and the snapshot
// alike.
void GameProxy::giveUpTable(const CallFailure& failure)
{
    CallFailure told = failure;
    // Chosen before GAM_FAILED goes out, since its listeners may change the whereabouts that the
    // wording depends on.
    told.call.complaint = complaintAbout(failure, whereabouts);
    // He reads it where this leads him.
    told.call.isOfVisit = false;
    notify(NotifConst::MODEL::GAME::GAM_FAILED, failure.request);
    told.report();
}

}
