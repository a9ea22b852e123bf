#include "play/queue/turn.h"

#include "settings/vocabulary/movetypes.h"

namespace mj {

bool Turn::isAside(const QString& move)
{
    using namespace MoveTypes::GAME;
    return move == DEFINE_JOKER || move == UNDEFINE_JOKER || move == REDEEM_JOKER || move == DEAD_HAND;
}

MoveNow& Turn::from(int message)
{
    if (!message) return m_now;
    if (m_coming.isEmpty() || m_coming.last().first != message) m_coming.append({message, ahead()});
    return m_coming.last().second;
}

void Turn::expect(const MoveNow& next)
{
    MoveNow& coming = from(next.peek);
    const int number = coming.number;
    coming = next;
    coming.number = number;
}

void Turn::count(int message, int number)
{
    if (std::exchange(from(message).number, number) != number) insist();
}

void Turn::offer(int userId, const QStringList& names)
{
    if (std::abs(userId) == m_me) {
        // The first one of a turn may come after a quick answer, and any after a quick discard.
        const bool isAnother = std::exchange(m_askedAt, m_reached) == m_reached;
        if (m_end.how == End::Late || (m_end.how == End::Said && isAnother)) m_end = {};
    }
    m_offers.offer(userId, names);
    m_offerIsKnown = true;
}

void Turn::reach(int message)
{
    while (!m_coming.isEmpty() && m_coming.first().first <= message) {
        MoveNow next = m_coming.takeFirst().second;
        m_reached = next.peek;
        // A number that is told between two turns is that of the next one.
        if (next.peek == m_now.peek && isOver()) next.number = m_now.number;
        const auto later = std::find_if(m_coming.begin(), m_coming.end(),
                                        [&](const auto& coming) { return coming.second.peek != next.peek; });
        const bool isBetweenTurns =
            next.type == MoveNow::DISABLE && later != m_coming.end() && later->second.type == MoveNow::PLAYER;
        // A claim that has ended meanwhile and the moment between two turns would only flicker.
        if (isBetweenTurns || (next.type == MoveNow::SLOT && !m_coming.isEmpty())) continue;
        if (next.peek != m_now.peek) {
            m_absent.clear();
            m_offerIsKnown = true;
        }
        m_now = next;
    }
}

void Turn::awaitReturn(int userId, int seconds)
{
    m_absent.removeIf([userId](const Absence& absence) { return absence.userId == userId; });
    // The local player has come back, or he wouldn't have got the message.
    if (userId == m_me || seconds <= 0) return;
    m_absent.append({userId, MoveTimeout(seconds)});
    // His own clock stands still until he is back.
    if (m_now.isTurnOf(userId)) m_now.time = {};
}

void Turn::send()
{
    ++m_sent;
    m_sentAt = m_now.peek;
}

void Turn::accept(const QString& move)
{
    using namespace MoveTypes::GAME;
    --m_sent;
    // The table plays on while a move of the second hand is out, so the turn may have ended.
    if (isAside(move) || m_sentAt != m_now.peek) return;
    if (move != READY && move != PASS) {
        m_end = {m_sentAt, move == PUT_TILE ? End::Done : End::Said};
    } else {
        // The player still has to discard.
        m_offers.clear();
        m_offerIsKnown = true;
    }
}

void Turn::refuse(const QString& move, bool wasTooLate)
{
    --m_sent;
    // The table plays on while a move is in doubt, so the turn may have ended.
    if (isAside(move) || m_sentAt != m_now.peek) return;
    if (wasTooLate) {
        m_end = {m_sentAt, End::Late};
    } else {
        m_end = {};
        // The tiles that were passed with a refused one may still be accepted, but they aren't the whole
        // pass.
        m_sentAt = -1;
    }
}

void Turn::skip()
{
    m_end = {m_now.peek, End::Done};
}

void Turn::callWrong()
{
    m_askedAt = m_reached;
    if (m_now.isTurnOf(m_me)) m_end = {};
}

void Turn::insist()
{
    if (m_end.how == End::Late && !isOver()) m_end = {};
}

QStringList Turn::offered() const
{
    if (!maySay()) return {};
    if (m_offerIsKnown) return m_offers.ofBothHands(m_me);
    return m_now.type == MoveNow::SLOT ? QStringList{MoveTypes::GAME::PASS} : QStringList();
}

QStringList Turn::tries() const
{
    using namespace MoveTypes::GAME;
    if (m_offerIsKnown || !maySay()) return {};
    if (m_now.type == MoveNow::SLOT) return {CHOW, PUNG, KONG, QIUNT, SEXTET, MAHJONG};
    return {KONG, MAHJONG_SELF, READY};
}

bool Turn::isMine() const
{
    if (!m_me || isSending() || hasMoved() || isOver()) return false;
    if (m_now.type == MoveNow::SLOT)
        return m_now.playerId != m_me && !(m_offerIsKnown && m_offers.ofBothHands(m_me).isEmpty());
    if (m_now.type == MoveNow::ALL) return true;
    return (m_now.type == MoveNow::PLAYER || m_now.type == MoveNow::FLOWERS) &&
           std::abs(m_now.playerId) == m_me;
}

}
