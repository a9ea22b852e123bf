/*
 * Deals the tiles and leads each family of rules to the first turn. Classic hands have their
 * flowers replaced at once, and Official ones with flowers go seat by seat through a phase of
 * questions. American deals pass through the Charleston, and the rest start directly. All these
 * paths meet in beginTurns, which gives the turn to East and asks him for a move.
 */
#include "localserver/play/play.h"

#include "localserver/refusal.h"
#include "settings/vocabulary/enum.h"

namespace mj::server {

void Play::deal()
{
    const Variant& variant = m_board.variant;
    for (const Wall::Block& block : Wall::blocks(variant)) {
        TileList tiles;
        while (tiles.size() < block.size)
            tiles.append(m_board.wall.draw());
        m_board.hands[block.seat].tiles += tiles;
        m_tell.veiled(Msg::FROM_WALL_TO_CONCEALED, block.seat, tiles);
        m_tell.all(Msg::END_TAKE_BLOCK, block.seat);
    }
    // Done before the extra tile is drawn below, as draw replaces flowers for itself.
    for (int seat = East; variant.family == Family::Classic && seat < variant.seats; ++seat)
        replaceDealtFlowers(seat);
    if (variant.isJapanese()) m_tell.tiles(Msg::DORA_INDICATOR, Nobody, m_board.wall.indicators(1));
    if (!variant.isTerse()) countTurn();
    draw(false);

    if (variant.family == Family::Official && m_board.rules.flowers) {
        m_board.phase = Board::Phase::Flowers;
        m_board.state = Enum::DealState::REPLACE_FLOWERS;
        m_tell.all(Msg::REPLACE_FLOWERS, East, "start");
        askForFlowers(East);
    } else if (variant.isAmerican()) {
        m_tell.all(Msg::USER_ID_MOVE_NOW, East, m_tell.userAt(East));
        m_tell.all(Msg::START_DEAL, East);
        m_charleston.begin();
    } else {
        beginTurns();
    }
}

void Play::replaceDealtFlowers(int seat)
{
    Hand& hand = m_board.hands[seat];
    for (const Tile flower : hand.ofGroup(tile::FirstFlower)) {
        hand.tiles.removeOne(flower);
        hand.aside.append(flower);
        m_tell.all(Msg::FROM_CONCEALED_TO_MELDED, seat, flower);
        Tile t = m_board.wall.drawFromEnd();
        // Flowers from the wall's end go straight aside until another tile comes. Two dealt
        // flowers, with one more among the replacements, take three tiles from the end: one goes
        // aside and two into the hand.
        for (; isFlower(t); t = m_board.wall.drawFromEnd()) {
            hand.aside.append(t);
            m_tell.all(Msg::FROM_DEADWALL_TO_MELDED, seat, t);
        }
        hand.tiles.append(t);
        m_tell.veiled(Msg::FROM_DEADWALL_TO_CONCEALED, seat, {t});
        m_tell.all(Msg::END_TAKE_BLOCK, seat);
    }
}

void Play::askForFlowers(int firstSeat)
{
    // Stops at the first seat that holds a flower and waits for its move; replaceFlowers then
    // resumes from the next seat. Past the last seat the loop does not run, and play begins.
    for (int seat = firstSeat; seat < m_board.variant.seats; ++seat) {
        if (m_board.hands[seat].ofGroup(tile::FirstFlower).isEmpty()) continue;
        m_board.mover = seat;
        mover().isAwaited = true;
        ++m_board.question;
        return m_tell.all(Msg::REPLACE_FLOWERS_SIDE, seat, windLetter(seat));
    }
    for (const int seat : m_board.others(East))
        m_board.hands[seat].isLit = false;
    beginTurns();
}

void Play::replaceFlowers(int count)
{
    const int seat = m_board.mover;
    const TileList flowers = mover().ofGroup(tile::FirstFlower);
    // Zero is allowed: the player keeps his flowers and the next seat is asked.
    if (count < 0 || count > flowers.size()) throw Refusal(Refusal::NotNow, "There are not so many flowers.");
    m_tell.all(Msg::REPLACE_FLOWERS_COUNT, seat, count);
    m_tell.all(Msg::FLOWERS_COUNT, seat, count);
    bool isAnotherDrawn = false;
    for (const Tile flower : flowers.first(count)) {
        // Looked up anew each time, since every replacement shifts the places in the hand.
        layFlower(mover().find(flower));
        draw(true);
        isAnotherDrawn |= isFlower(mover().drawn());
    }
    // The seat stays awaited and may replace again. The new question number keeps timeOut from
    // answering this round as well.
    if (isAnotherDrawn) {
        ++m_board.question;
        return m_tell.all(Msg::REPLACE_FLOWERS_SIDE, seat, "repeat");
    }
    mover().isAwaited = false;
    askForFlowers(seat + 1);
}

void Play::layFlower(qsizetype index)
{
    mover().aside.append(mover().tiles[index]);
    m_tell.all(Msg::REPLACE_FLOWER, m_board.mover);
    m_tell.all(Msg::FROM_CONCEALED_TO_MELDED, m_board.mover, mover().takeAt(index));
}

void Play::beginTurns()
{
    const bool isAmerican = m_board.variant.isAmerican();
    // Replacing flowers may have left another seat as the mover.
    m_board.mover = East;
    m_board.state = Enum::DealState::PLAYING;
    if (m_board.variant.isTerse() || isAmerican) countTurn();
    // The start of the deal gives its time to whoever was named before it.
    m_tell.all(Msg::USER_ID_MOVE_NOW, East, m_tell.userAt(East));
    // Has to come before askMover, which ends the Flowers phase.
    if (m_board.phase == Board::Phase::Flowers) m_tell.all(Msg::REPLACE_FLOWERS, East, "end");
    // American deals were announced in deal, ahead of the Charleston.
    if (!isAmerican) m_tell.all(Msg::START_DEAL, East);
    askMover();
}

}
