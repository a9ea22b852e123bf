#include "play/queue/sentmove.h"

#include "play/queue/messagetext.h"
#include "session/game/gameproxy.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/tiles.h"
#include "table/tiles/tile.h"

namespace mj {

/// The kind of a tile in the slot. A joker that stands for another tile is a joker again there.
static int thrown(int fullId)
{
    const TileData tile(fullId);
    return tile.state() == GTile::STATES::DEFINED_JOKER ? Tiles::JOKER : tile.id();
}

bool SentMove::endsClaims(int messageType)
{
    using namespace MoveTypes::ID;
    return QList{FROM_SLOT_TO_DISCARDS, FROM_SLOT_TO_MELDED, FROM_SLOT_TO_CONCEALED, END_DEAL}.contains(
        messageType);
}

void SentMove::begin(const QString& move, int tile, int turn, bool isClaim, bool isOfSecondHand)
{
    m_move = move;
    m_tile = tile;
    m_turn = turn;
    m_isClaim = isClaim;
    m_isOfSecondHand = isOfSecondHand;
    m_isTold = false;
    m_claimEnd = 0;
    m_refusal = nullptr;
}

void SentMove::hear(const ModelList<GameMessageModel>& messages)
{
    using namespace MoveTypes::ID;
    if (m_pollsToCome > 0) --m_pollsToCome;
    bool isRedeeming = false;
    for (const auto& message : messages) {
        const int type = message->type();
        // A tile that is exchanged for a joker goes through the slot, but nobody throws it.
        if (isRedeeming) {
            isRedeeming = type != REDEEM_JOKER_END;
            continue;
        }
        isRedeeming = type == REDEEM_JOKER_START;
        m_isTold |= isToldBy(*message);
        if (!m_claimEnd && endsClaims(type)) m_claimEnd = type;
        const bool isThrownForHim = m_move == MoveTypes::GAME::PUT_TILE && type == FROM_CONCEALED_TO_SLOT &&
                                    message->userId() == m_me;
        if (isThrownForHim || (m_isClaim && endsClaims(type))) miss();
    }
}

void SentMove::miss()
{
    m_refusal = std::make_shared<ErrorResultDTO>();
    m_refusal->Id = GameProxy::MoveCameTooLate;
}

bool SentMove::isToldBy(const GameMessageModel& message) const
{
    using namespace MoveTypes;
    const int type = message.type();
    if (type == ID::NEW_DEAL || type == ID::END_DEAL) return true;
    if (m_move == GAME::PASS) return endsClaims(type) || type == ID::FROM_CONCEALED_TO_SLOT;
    // A verdict names the hand that was called dead.
    if (const QList<int> types = toldBy(m_move); !types.isEmpty())
        return types.contains(type) && (message.userId() == m_me || m_move == GAME::DEAD_HAND);
    if (std::abs(message.userId()) != m_me) return false;
    // A server whose patience has ended throws a tile of its own choice.
    if (type == ID::FROM_CONCEALED_TO_SLOT && m_move == GAME::PUT_TILE)
        return thrown(MessageText::integer(message.message())) == thrown(m_tile);
    if (type == ID::REPLACE_FLOWER) return m_move == GAME::REPLACE_FLOWER;
    // The tiles of a pass go round when all have put theirs.
    return QList{ID::FROM_CONCEALED_TO_SLOT, ID::MAKE_MOVE, ID::WRONG_MOVE,
                 ID::FROM_MELDED_TO_USER_CHARLESTONE}
        .contains(type);
}

bool SentMove::doubt(const MoveAnswer& failure, bool isToldSoon, bool isPollOut)
{
    m_repeats = m_resends + failure.requested->requestAttempt;
    if (!isToldSoon || (failure.error && !wasRepeated())) return false;
    m_refusal = failure.error;
    m_pollsToCome = isPollOut ? 2 : 1;
    return true;
}

SentMove::Fate SentMove::fate(bool isAwaited) const
{
    // The table doesn't wait for the answers to the second hand's moves.
    if (m_isOfSecondHand && !isDoubted()) return Fate::Unknown;
    if (m_isTold) return Fate::Taken;
    if (!isDoubted()) return m_refusal ? Fate::NotTaken : Fate::Unknown;
    if (m_pollsToCome > 0) return Fate::Unknown;
    // A server that took the move has told of it by now, except of a claim, which waits for the other
    // players.
    const bool wasNotTaken = isAwaited || !MoveTypes::toldBy(m_move).isEmpty();
    return m_refusal || !wasNotTaken || m_repeats >= Resends ? Fate::NotTaken : Fate::GoesAgain;
}

void SentMove::settle(Fate fate)
{
    m_resends = fate == Fate::GoesAgain ? m_resends + 1 : 0;
    m_pollsToCome = -1;
}

}
