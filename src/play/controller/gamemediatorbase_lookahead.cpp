#include "play/controller/gamemediatorbase.h"

#include "base/log.h"
#include "play/queue/messagetext.h"
#include "settings/vocabulary/movetypes.h"

namespace mj {

void GameMediatorBase::lookAhead(const GameMessageModel& message)
{
    try {
        preGameAction(message);
    } catch (const std::exception& e) {
        Log::warn(Category, "preGameAction(): {0}", {QString::fromUtf8(e.what())});
        throw Failure(QString("GameMediatorBase: preGameAction(%1) error.").arg(message.type()));
    }
}

void GameMediatorBase::preGameAction(const GameMessageModel& message)
{
    noteWhoMoves(message);
    if (joinedGame().isPractice()) return setTimer(MoveTimeout::PracticeSeconds, message.userId());
    if (const auto seconds = MoveTimeout::after(message.type(), stMoveTime, preDiscardsCount))
        setTimer(*seconds,
                 message.type() == MoveTypes::ID::START_DEAL ? moveNowPlayerId() : message.userId());
}

void GameMediatorBase::noteWhoMoves(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    const int peek = message.id();
    const int user = message.userId();
    const int number = MessageText::integer(message.message());
    switch (message.type()) {
    case NEW_DEAL:
        setLocalDealState(LOCAL_DEAL_PREPARE);
        preDiscardsCount = 0;
        for (const GameUserPtr& player : gameProxy().players())
            player->setTimeBank(-1);
        break;
    case START_DEAL:
        return preStartDeal(currentDealNumber(), user);
    case USER_ID_MOVE_NOW:
        return setMoveNow(peek, MoveNow::PLAYER, number);
    case FROM_WALL_TO_CONCEALED:
    case FROM_DEADWALL_TO_CONCEALED:
    case FROM_SLOT_TO_MELDED:
        return setMoveNow(peek, MoveNow::PLAYER, user);
    case FROM_CONCEALED_TO_SLOT:
        return setMoveNow(peek, MoveNow::SLOT, user, number);
    case FROM_SLOT_TO_CONCEALED:
        return setMoveNow(peek, MoveNow::PLAYER, user, number);
    case FROM_SLOT_TO_DISCARDS:
        ++preDiscardsCount;
        return setMoveNow(peek, MoveNow::DISABLE);
    case END_DEAL:
        return preEndDeal(message);
    case END_GAME:
        return preEndGame();
    case TIME_BANK: {
        const QStringList seconds = MessageText::fields(message.message());
        return setTimeBank(user, MessageText::integer(seconds.value(0)),
                           MessageText::integer(seconds.value(1)));
    }
    }
}

void GameMediatorBase::preStartDeal(int, int)
{
    m_results.openWallUsed = false;
}

void GameMediatorBase::preEndDeal(const GameMessageModel& message)
{
    setLocalDealState(LOCAL_DEAL_INACTIVE);
    setCoffeeBreakAvailable(true);
    setMoveNow(message.id(), MoveNow::DISABLE);
    displayMoveNow();
}

void GameMediatorBase::preEndGame()
{
    m_gameIsEnded = true;
    setCoffeeBreakAvailable(false);
    m_results.endGameTimerStamp = Scheduler::now();
}

void GameMediatorBase::setMoveNow(int peek, const QString& type, int playerId, int tileId)
{
    Log::debug(Category, "setMoveNow(): peek={0} type={1} playerId={2} tileId={3}",
               {peek, type, playerId, tileId});
    m_moveNow = {peek, type, playerId, tileId};
}

int GameMediatorBase::userIdPutSlot() const
{
    if (m_moveNow.type.isNull()) return -1;
    return m_moveNow.type == MoveNow::SLOT ? m_moveNow.playerId : 0;
}

void GameMediatorBase::setLocalDealState(const QString& state)
{
    if (std::exchange(m_localDealState, state) != state) displayMoveNow();
}

void GameMediatorBase::setCharlestoneIsActive(bool isActive)
{
    if (std::exchange(m_charlestoneIsActive, isActive) == isActive) return;
    setMoveNow(0, MoveNow::PLAYER, userIdMoveNow());
    setLocalDealState(isActive ? LOCAL_DEAL_PREPARE : LOCAL_DEAL_ACTIVE);
}

void GameMediatorBase::setTimer(int seconds, int playerId)
{
    Log::debug(Category, "setTimer():  seconds={0} playerId={1}", {seconds, playerId});
    m_timeout.start(seconds);
}

void GameMediatorBase::setTimeBank(int userId, int, int secondsLeft)
{
    gameProxy().getPlayerByID(userId)->setTimeBank(secondsLeft);
}

void GameMediatorBase::setStartGameTimer(int seconds)
{
    Log::debug(Category, "setStartGameTimer(): {0}", {seconds});
}

}
