/*
 * Runs the turns of a deal as a state machine driven by the players' moves. A move is sorted by
 * phase first, and in the Turn phase the mover's goes on to moveOnTurn. A discard, a promoted kong
 * or a wanted north goes through the slot and opens a window for the others, whose answers lead
 * back to passTurn, replace or a meld. Such a round ends in askMover, which sets the phase, raises
 * the question number and lists the new offers, unless the deal is over.
 */
#include "localserver/play/play.h"

#include "localserver/play/offers.h"
#include "localserver/refusal.h"

namespace mj::server {

Play::Play(Board board, Teller tell)
    : m_board(std::move(board))
    , m_tell(std::move(tell))
{
}

void Play::move(int seat, const Move& move, int turn)
{
    using Phase = Board::Phase;
    const Phase phase = m_board.phase;
    if (phase == Phase::Over) throw Refusal(Refusal::TooLate, "The deal is over.");
    if (phase == Phase::Intro || m_board.hands[seat].isDead)
        throw Refusal(Refusal::NotNow, "This hand is not in play.");

    // These three are taken out of turn and whatever turn number came with them, so they must be
    // handled before the check below.
    if (m_board.variant.isAmerican() && phase != Phase::Charleston) {
        if (move.name == Say::DEFINE_JOKER) return m_jokers.define(seat, move.tile);
        if (move.name == Say::UNDEFINE_JOKER) return void(m_jokers.undefine(seat, move.tile));
        if (move.name == Say::DEAD_HAND) return callDead(seat, m_tell.seatOf(move.tile));
    }
    // A client that sends the number it last saw cannot have a late move applied to a newer turn.
    if (turn != 0 && turn != m_board.turn) throw Refusal(Refusal::TooLate, "This turn is over.");

    if (phase == Phase::Charleston) {
        m_charleston.move(seat, move);
        if (m_charleston.isOver()) beginTurns();
    } else if (phase == Phase::Flowers) {
        if (seat != m_board.mover || move.name != ReplaceFlowers)
            throw Refusal(Refusal::NotNow, "Flowers are being replaced.");
        replaceFlowers(move.tile);
    } else if (phase == Phase::Turn && seat == m_board.mover) {
        moveOnTurn(move);
    } else if (move.name == Say::PUT_TILE) {
        throw Refusal(Refusal::BadTile, "It is not this player's turn.");
    } else if (m_board.hands[seat].isAwaited) {
        answer(seat, move);
    } else {
        throw Refusal(Refusal::TooLate, "Nothing is asked of this player.");
    }
}

// Discards, replacements and joker redemptions are checked by rules of their own; the other moves
// must be among the stored offers. Whatever offer is left at the end is taken as the declared
// draw.
void Play::moveOnTurn(const Move& move)
{
    const int seat = m_board.mover;
    if (move.name == Say::PUT_TILE) return discard(move.tile);
    if (move.name == (m_board.variant.setsNorthsAside() ? Say::REPLACE_WIND : Say::REPLACE_FLOWER)) {
        const qsizetype index = mover().find(move.tile);
        if (!Offers::maySetAside(m_board, seat, index))
            throw Refusal(Refusal::BadTile, "This tile cannot be replaced.");
        if (!m_board.variant.setsNorthsAside()) return setAside(index);
        // Others see the north in the slot only if one of them can win on it.
        m_board.slot = tile::NorthWind;
        // The slot is filled only for the question, while the tile is still in the hand. It has to
        // be empty again before setAside, because a full slot elsewhere means a tile from another
        // player.
        m_board.slotUse = Board::SlotUse::North;
        const QList<int> others = m_board.others(seat);
        const bool isWanted = std::any_of(others.begin(), others.end(), [this](int other) {
            return !Offers::onSlot(m_board, other).isEmpty();
        });
        m_board.slot = 0;
        if (!isWanted) return setAside(index);
        putInSlot(index, Board::SlotUse::North);
        return openWindow();
    }
    if (move.name == Say::REDEEM_JOKER) {
        m_jokers.redeem(seat, move.tile);
        return askMover();
    }
    if (!mover().offers.contains(move.name)) throw Refusal(Refusal::NotNow, "This move is not on offer.");
    if (move.name == Say::KONG_SELF) return makeKong(move.tile);
    if (move.name == Say::MAHJONG_SELF) return declareWin({seat});
    if (move.name == Say::READY) return declareRiichi();

    m_tell.all(Msg::MAKE_MOVE, seat, Say::USER_DECLARE_DRAW);
    m_tell.all(Msg::USER_DECLARE_DRAW, seat);
    Outcome outcome = Outcome::ofAbandon(m_board, {9109, 0, "Nine terminals and honours"});
    outcome.rows[seat].isOpen = true;
    abandon(outcome);
}

void Play::countTurn()
{
    m_tell.all(Msg::DEAL_TURN, m_board.mover, ++m_board.turn);
}

// The wall is checked before the mover changes, so the deal ends with the last discarder still the
// mover. The loop skips dead hands and relies on one being alive.
void Play::passTurn()
{
    if (m_board.wall.left() == 0) return abandon(Outcome::ofEmptyWall(m_board));
    do
        m_board.mover = m_board.after(m_board.mover);
    while (mover().isDead);
    m_board.isAfterKong = false;
    countTurn();
    draw(false);
    askMover();
}

void Play::draw(bool isReplacement)
{
    const int seat = m_board.mover;
    Tile t = isReplacement ? m_board.wall.drawFromEnd() : m_board.wall.draw();
    // The dead wall has more tiles than there are flowers.
    while (m_board.variant.family == Family::Classic && isFlower(t)) {
        mover().aside.append(t);
        m_tell.all(Msg::FROM_WALL_TO_MELDED, seat, t);
        t = m_board.wall.drawFromEnd();
    }
    // The drawn tile goes last, and other code counts on it: declareRiichi leaves out the last
    // tile, and idleMove looks for a discard from the end.
    mover().tiles.append(t);
    mover().isLit = mover().hasDrawn = true;
    // After a kong or a flower clients turn to the wall's end by themselves, except in the game for three.
    const bool saysEnd = isReplacement && m_board.variant.setsNorthsAside();
    m_tell.veiled(saysEnd ? Msg::FROM_DEADWALL_TO_CONCEALED : Msg::FROM_WALL_TO_CONCEALED, seat,
                  {t + tile::Lit});
    // Draws during the deal or the replacing of flowers come in other phases; for those beginTurns
    // names the mover.
    const bool isInPlay = m_board.phase == Board::Phase::Turn || m_board.phase == Board::Phase::Window;
    if (m_board.variant.family == Family::Official && isInPlay)
        m_tell.all(Msg::USER_ID_MOVE_NOW, seat, m_tell.userAt(seat));
}

void Play::replace()
{
    // Other variants count the turn in makeKong, promote or meld, before the kong is announced.
    if (m_board.variant.isTerse()) countTurn();
    draw(true);
    askMover();
}

void Play::askMover()
{
    // Set before ask, which looks at the phase to decide whether to add the discard to the names.
    m_board.phase = Board::Phase::Turn;
    ++m_board.question;
    ask(m_board.mover, Offers::onOwnTurn(m_board, m_board.mover));
    if (m_board.rules.isPractice) m_tell.only(Msg::PRACTICE_PLAYER_CAN_MAKE_MOVE, m_board.mover);
}

void Play::ask(int seat, const QStringList& offers)
{
    m_board.hands[seat].isAwaited = true;
    // The full offers stay here for checking the answer, while the client may get shorter names:
    // several kinds of chow are sent as a single one.
    m_board.hands[seat].offers = offers;
    QStringList names = offers;
    if (!m_board.variant.isTerse()) {
        for (QString& name : names)
            if (name.startsWith(Say::CHOW.str())) name = Say::CHOW;
        names.removeDuplicates();
    } else if (m_board.phase == Board::Phase::Turn) {
        names.prepend(Say::PUT_TILE);
    }
    m_tell.only(Msg::USER_CAN_MAKE_MOVE, seat, names.isEmpty() ? "" : names.join('|'));
}

void Play::discard(Tile name)
{
    const int seat = m_board.mover;
    Hand& hand = mover();
    // After riichi a plain name can only mean the drawn tile.
    const bool isBound = hand.riichi == Hand::Riichi::Paid;
    // With the mark of light the search finds the drawn tile and not an equal one among the locked
    // tiles.
    const qsizetype index = hand.find(isBound && name == hand.drawn() ? name + tile::Lit : name);
    if (!Offers::mayDiscard(m_board, seat, index))
        throw Refusal(Refusal::BadTile, "This tile cannot be discarded.");

    if (markOf(name) == tile::Defined) m_jokers.undefine(seat, name);
    // Lifts the lock that declareRiichi laid on the tiles unfit for the discard. Once the bet is
    // paid, the lock stays for the rest of the deal.
    if (!isBound) unlock(seat);
    putInSlot(index, Board::SlotUse::Discard);
    hand.thrown.append(kindOf(m_board.slot));
    hand.isOneShot = false;
    // A missed win is forgotten with the next discard, but after a paid riichi it stays.
    hand.hasMissedWin &= isBound;
    // The tile has left the hand by now, so this locks exactly what remains. It happens once, on
    // the discard that follows the declaration.
    if (hand.riichi != Hand::Riichi::No && hand.locked.isEmpty()) lock(seat, hand.tiles);
    openWindow();
}

void Play::makeKong(int kind)
{
    const int seat = m_board.mover;
    if (!Offers::kongKinds(m_board, seat).contains(kind))
        throw Refusal(Refusal::BadTile, "There is no such kong.");
    Hand& hand = mover();
    TileList tiles = hand.ofGroup(kind);
    // A single tile joins a pung already laid. It goes through the slot so that others can answer,
    // and promote finishes the kong if nobody wins on it.
    if (tiles.size() == 1) {
        putInSlot(hand.find(tiles.first()), Board::SlotUse::Kong);
        m_tell.all(Msg::SAID, seat, "promoted kong");
        return openWindow();
    }

    unlock(seat);
    hand.tiles = hand.without(tiles);
    hand.isLit = false;
    // A red five is to be seen.
    tiles.swapItemsAt(1, 3);
    for (const int place : m_board.variant.hidesKongs ? QList<int>{0, 1, 2, 3} : QList<int>{0, 3})
        tiles[place] += tile::FaceDown;
    hand.melds.append({tiles, true});
    if (!m_board.variant.isTerse()) countTurn();
    m_tell.all(Msg::MAKE_MOVE, seat, Say::KONG_SELF_CONCEALED);
    if (m_board.variant.hidesKongs)
        m_tell.veiled(Msg::FROM_CONCEALED_TO_MELDED_HIDDEN, seat, tiles);
    else
        m_tell.tiles(Msg::FROM_CONCEALED_TO_MELDED_HIDDEN, seat, tiles);
    finishKong();
}

void Play::finishKong()
{
    ++m_board.kongs;
    // Stays set through the replacement draw, so that a win on that tile can be told apart;
    // passTurn and setAside clear it.
    m_board.isAfterKong = true;
    for (Hand& hand : m_board.hands)
        hand.isOneShot = false;
    if (m_board.variant.isJapanese()) m_tell.all(Msg::DORA_INDICATOR, Nobody, m_board.indicators().last());
    replace();
}

void Play::setAside(qsizetype index)
{
    if (m_board.variant.setsNorthsAside()) {
        m_tell.all(Msg::MAKE_MOVE, m_board.mover, Say::REPLACE_WIND);
        m_tell.all(Msg::FROM_CONCEALED_TO_MELDED, m_board.mover, mover().takeAt(index));
        mover().aside.append(tile::NorthWind);
    } else {
        layFlower(index);
    }
    m_board.isAfterKong = false;
    replace();
}

// Only declares: the player is asked again and still has to discard. The bet is paid in
// closeWindow, once nobody has won on that discard.
void Play::declareRiichi()
{
    const int seat = m_board.mover;
    Hand& hand = mover();
    const TileList allowed = Offers::riichiDiscards(m_board, seat);
    hand.riichi = Hand::Riichi::Declared;
    hand.owesSidewaysTile = true;
    m_tell.all(Msg::READY, seat, tile::RiichiStick);
    // The drawn tile is left out: it cannot carry the marks of light and lock at once.
    TileList kept = hand.tiles.first(hand.tiles.size() - 1);
    // What remains are the tiles whose discard would not leave the hand waiting, and these get
    // locked.
    kept.removeIf([&](Tile t) { return allowed.contains(t); });
    lock(seat, kept);
    askMover();
}

void Play::lock(int seat, const TileList& tiles)
{
    m_board.hands[seat].locked = tiles;
    if (!tiles.isEmpty()) m_tell.only(Msg::LOCK_TILE, seat, textOf(tiles));
}

void Play::unlock(int seat)
{
    // The list is emptied at once, so a second call sends nothing.
    TileList tiles = std::exchange(m_board.hands[seat].locked, {});
    // With the mark, or a client would take the thousand of a red five for it.
    for (Tile& t : tiles)
        t += tile::Locked;
    if (!tiles.isEmpty()) m_tell.only(Msg::UNLOCK_TILE, seat, textOf(tiles));
}

Move Play::idleMove(int seat) const
{
    const Hand& hand = m_board.hands[seat];
    if (m_board.phase == Board::Phase::Window) return {Say::PASS};
    if (m_board.phase == Board::Phase::Flowers)
        return {ReplaceFlowers, int(hand.ofGroup(tile::FirstFlower).size())};
    if (m_board.phase == Board::Phase::Charleston) {
        if (Charleston::isQuestion(m_board.state)) return Charleston::answer(0);
        // Leaves out tiles already chosen for passing, so that repeated calls pick a new one each
        // time. Jokers are left out too, and at least one other tile has to remain.
        TileList spare = hand.without(hand.chosen);
        spare.removeIf(isJoker);
        return {Say::PUT_TILE, spare.last()};
    }
    // Goes from the drawn tile towards the front, past jokers and forbidden discards. The first
    // tile is the last resort and is returned unchecked.
    for (qsizetype index = hand.tiles.size() - 1; index > 0; --index)
        if (!isJoker(hand.tiles[index]) && Offers::mayDiscard(m_board, seat, index))
            return {Say::PUT_TILE, hand.asItLies(index)};
    return {Say::PUT_TILE, hand.asItLies(0)};
}

void Play::timeOut(int seat)
{
    const Move first = idleMove(seat);
    const int question = m_board.question;
    // One move may not settle the question, as when several tiles have to be chosen one by one.
    // The question number stops the loop when the same seat is already being asked something new.
    while (m_board.hands[seat].isAwaited && m_board.question == question)
        move(seat, idleMove(seat));
    // Last, as the movement of a tile takes a client's hint away.
    if (first.name == Say::PUT_TILE || first.name == Say::PASS) m_tell.all(Msg::AUTO_SAID, seat, first.name);
}

}
