/*
 * Adds the Charleston, the redeeming of jokers and dead hands to what VariantMediator does.
 * preGameAction() settles from a message whose move it is, and dispatch() carries the message out;
 * setDealState() enters a Charleston step from a state instead. Changes of the move go through
 * setMoveNow(), which ignores them while a redeem has it frozen. calledHand carries the outcome of
 * a dead hand call to the next showing of tiles, which clears it.
 */
#include "variants/american/gamemediator_am.h"

#include "play/queue/messagetext.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "variants/american/americantiles.h"

namespace mj {

void GameMediator_AM::createGameHelperTileSet()
{
    GameHelperSet::parseArray(AmericanTiles::helperSet());
}

// The look-ahead

void GameMediator_AM::preGameAction(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    const int type = message.type();
    if (type == START_CHARLESTONES) preStartCharlestones();
    // Frozen before the base class sees the start and released before it sees the end, so the end
    // message can change the move again. A new deal releases it too, should no end have come.
    if (type == REDEEM_JOKER_START) m_moveNowIsFrozen = true;
    if (type == REDEEM_JOKER_END || type == NEW_DEAL) m_moveNowIsFrozen = false;
    // All are to choose, whoever has the first turn.
    if (type == USER_ID_MOVE_NOW && moveNowType() == MoveNow::ALL) return;
    if (CharlestoneStep::ofMessage(type)) setMoveNow(message.id(), MoveNow::ALL, moveNowPlayerId());
    if (type == CHARLESTONES_END) setMoveNow(message.id(), MoveNow::PLAYER, dealer());
    // The dealer's move is set before this call, but the disabling at START_DEAL comes after it,
    // to overrule whatever the base class has set.
    VariantMediator::preGameAction(message);
    // The first turn comes after the Charleston.
    if (type == START_DEAL) setMoveNow(message.id(), MoveNow::DISABLE, moveNowPlayerId());
}

void GameMediator_AM::setMoveNow(int peek, const QString& type, int playerId, int tileId)
{
    if (!m_moveNowIsFrozen) VariantMediator::setMoveNow(peek, type, playerId, tileId);
}

// Three is the upper limit. charlestone3_OppositeTiles() can only lower the number, so it has to
// be reset before the offers arrive.
void GameMediator_AM::preStartCharlestones()
{
    setCharlestoneIsActive(true);
    numOfTilesForCharlestone3 = 3;
}

// The messages

void GameMediator_AM::dispatch(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    VariantMediator::dispatch(message);
    if (const auto* step = CharlestoneStep::ofMessage(message.type())) return charlestoneStep(*step);

    const int user = message.userId();
    const QString text = message.message();
    const int number = MessageText::integer(text);
    // clang-format off
    switch (message.type()) {
    case START_CHARLESTONES: return startCharlestones();
    case CHARLESTONE_3_OPPOSITE_TILES: return charlestone3_OppositeTiles(user, number);
    case CHARLESTONES_END: return endCharlestones();
    case FROM_CONCEALED_TO_MELDED_CHARLESTONE: return fromConcealedToMeldedCharlestone(sideOf(user), MessageText::tileIds(text));
    case FROM_MELDED_TO_USER_CHARLESTONE: return fromMeldedToUserCharlestone(sideOf(user), number);
    case FROM_USER_TO_CONCEALED_CHARLESTONE: return fromUserToConcealedCharlestone(user, MessageText::tileIds(text));
    case TEST_TOMELDED: return testToMelded(sideOf(user), number);
    case DEFINE_JOKER: return changeJokers(message, &GameMediator_AM::defineJoker);
    case UNDEFINE_JOKER: return changeJokers(message, &GameMediator_AM::undefineJoker);
    case REDEEM_JOKER_EXCHANGE_MELDED_ON_SLOT: return exchangeMeldedOnSlot(sideOf(user), number);
    // Play has gone on, so an earlier call must not mark a hand that is shown later.
    case DEAL_TURN:
    case MAKE_MOVE:
        calledHand = 0;
        return;
    case DEADHAND_YES: return deadHand(true, user, text);
    case DEADHAND_NO: return deadHand(false, user, text);
    case REDEEM_JOKER_START:
        redeemInProgress = true;
        redeemDefinedJokerFullID_Clicked = DefinedJoker + number;
        return;
    case REDEEM_JOKER_END:
        redeemInProgress = false;
        return;
    }
    // clang-format on
}

void GameMediator_AM::actionStartDeal(const GameMessageModel& message)
{
    VariantMediator::actionStartDeal(message);
    // Only the end of the Charleston makes the deal active.
    setLocalDealState(LOCAL_DEAL_PREPARE);
}

void GameMediator_AM::setDealState(int state)
{
    VariantMediator::setDealState(state);
    // Does for a state what the step's message does in preGameAction() and dispatch() together.
    // Other states leave the Charleston as it is.
    const auto* step = CharlestoneStep::ofState(state);
    if (!step) return;
    setCharlestoneIsActive(true);
    setMoveNow(0, MoveNow::ALL, userIdMoveNow());
    charlestoneStep(*step);
}

// Only a wrong mahjong kills the hand, and for the own player it also makes the deal inactive.
// Other wrong moves go straight to GameMediatorBase, past VariantMediator.
void GameMediator_AM::actionWrongMove(int userId, const QString& move)
{
    // Its other wrong moves are told by no hint.
    if (move != MoveTypes::WRONG_MOVE::MAHJONG && move != MoveTypes::WRONG_MOVE::MAHJONG_SELF)
        return GameMediatorBase::actionWrongMove(userId, move);
    if (userId == myUserID) setLocalDealState(LOCAL_DEAL_INACTIVE);
    handIsDead(sideOf(userId));
}

// The Charleston

void GameMediator_AM::startCharlestones()
{
    removeHilight(gameProxy().getPlayerByRealside(Enum::Side::EAST)->userId());
}

// The smaller offer of the own and the opposite player counts, in whichever order they come: 2 and
// 1 give 1. Offers from the other seats are just traced.
void GameMediator_AM::charlestone3_OppositeTiles(int playerId, int count)
{
    if (playerId == myUserID || sideOf(playerId) == Enum::Side::NORTH)
        numOfTilesForCharlestone3 = std::min(numOfTilesForCharlestone3, count);
    notify(NotifConst::ERRORS::TRACE, QString("charlestone3_OppositeTiles: %1").arg(count));
}

void GameMediator_AM::endCharlestones()
{
    setCharlestoneIsActive(false);
    currentCharlestone = -1;
    if (const auto nearest = gameProxy().getPlayerBySide(Enum::Side::SOUTH)) removeHilight(nearest->userId());
}

// Jokers and dead hands

void GameMediator_AM::changeJokers(const GameMessageModel& message, void (GameMediator_AM::*change)(int, int))
{
    for (const int fullId : MessageText::tileIds(message.message())) {
        const bool isHidden = fullId == 101 || fullId == 201;
        if (!isHidden) (this->*change)(message.userId(), fullId);
    }
}

// An upheld call marks its target; a rejected one marks the player whose id is the first field of
// the text.
void GameMediator_AM::deadHand(bool upheld, int targetId, const QString& text)
{
    calledHand = upheld ? targetId : MessageText::integer(MessageText::fields(text).value(0));
}

// The marked player's hand is shown as equally many closed red tiles and then declared dead. The
// mark is cleared whichever side was shown, so it lasts for one showing at most.
void GameMediator_AM::showTileArr(const QString& side, const QList<int>& tileIds)
{
    const auto shown = gameProxy().getPlayerBySide(side);
    const bool isDead = shown && shown->userId() == calledHand;
    VariantMediator::showTileArr(side, isDead ? QList<int>(tileIds.size(), ClosedAndRed) : tileIds);
    if (isDead) handIsDead(side);
    calledHand = 0;
}

void GameMediator_AM::actionEndShowTile()
{
    calledHand = 0;
}

}
