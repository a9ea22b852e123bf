/*
 * Runs the Charleston as a chain of states: enter announces a step and marks who has to act, move
 * takes one tile or answer, and goOn leads to the next step once nobody is awaited. Tiles wait in
 * two places on the way: chosen holds what a seat has named, passing what has left its hand. When
 * a pass is complete, exchange empties both, and blind tiles make its order matter.
 */
#include "localserver/play/charleston.h"

#include "localserver/refusal.h"
#include "settings/vocabulary/enum.h"

namespace mj::server {

namespace {

namespace Step = Enum::DealState;

/// In seats, in the order of play.
constexpr int ToRight = 1, Across = 2, ToLeft = 3;

struct CharlestonStep {
    int message;
    /// 0 for a question.
    int direction;
};

// The state serves as an index, so the nine steps must be consecutive numbers in the order of this
// table.
const CharlestonStep& stepOf(int state)
{
    static constexpr CharlestonStep steps[] = {
        {Msg::CHARLESTONE_1_RIGHT, ToRight},  {Msg::CHARLESTONE_1_OPPOSITE, Across},
        {Msg::CHARLESTONE_1_LEFT, ToLeft},    {Msg::CHARLESTONE_2_WAIT, 0},
        {Msg::CHARLESTONE_2_LEFT, ToLeft},    {Msg::CHARLESTONE_2_OPPOSITE, Across},
        {Msg::CHARLESTONE_2_RIGHT, ToRight},  {Msg::CHARLESTONE_3_WAIT, 0},
        {Msg::CHARLESTONE_3_OPPOSITE, Across}};
    return steps[state - Step::CHARLESTONE_1_RIGHT];
}

}

bool Charleston::isQuestion(int state)
{
    return stepOf(state).direction == 0;
}

bool Charleston::allowsBlindTiles(int state)
{
    return state == Step::CHARLESTONE_1_LEFT || state == Step::CHARLESTONE_2_RIGHT;
}

Move Charleston::answer(int count)
{
    return {"charlestone_" + QString::number(count)};
}

void Charleston::begin()
{
    m_board.phase = Board::Phase::Charleston;
    m_board.hands[East].isLit = false;
    m_tell.all(Msg::START_CHARLESTONES);
    enter(Step::CHARLESTONE_1_RIGHT);
}

void Charleston::enter(int state)
{
    m_board.state = state;
    ++m_board.question;
    // Answers are reset at a question alone, because the last pass still reads those given to the
    // second question.
    if (isQuestion(state)) m_answers = QList<int>(m_board.variant.seats, -1);
    // By its turn a move that is sent again is told from a move of the next step.
    m_tell.all(Msg::DEAL_TURN, East, ++m_board.turn);
    m_tell.all(stepOf(state).message);
    for (int seat = East; seat < m_board.variant.seats; ++seat)
        m_board.hands[seat].isAwaited = countFor(seat) > 0;
    // In the last pass perhaps nobody is awaited: if one partner in both pairs wants 0 tiles, the
    // step ends here at once.
    goOn();
}

int Charleston::countFor(int seat) const
{
    if (m_board.state != Step::CHARLESTONE_3_OPPOSITE) return PassSize;
    // Partners pass equally many: with answers 3 and 1, both pass one tile.
    return std::min(m_answers[seat], m_answers[m_board.after(seat, Across)]);
}

void Charleston::move(int seat, const Move& move)
{
    // An answer must meet a question and a tile must meet a pass. What does not fit is treated as
    // a late move of another step.
    if (!m_board.hands[seat].isAwaited || isQuestion(m_board.state) == (move.name == Say::PUT_TILE))
        throw Refusal(Refusal::TooLate, "This step of the Charleston is over.");
    if (isQuestion(m_board.state))
        takeAnswer(seat, move);
    else if (move.name == Say::PUT_TILE)
        takeTile(seat, move.tile);
    else
        throw Refusal(Refusal::NotNow, "Tiles are being passed.");
    goOn();
}

void Charleston::goOn()
{
    if (!m_board.awaited().isEmpty()) return;
    const int state = m_board.state;
    if (!isQuestion(state)) exchange();
    if (state == Step::CHARLESTONE_3_OPPOSITE) {
        m_isOver = true;
        m_tell.all(Msg::CHARLESTONES_END, East);
    } else {
        // A single no is enough to skip the three passes of the second round.
        const bool isDeclined = state == Step::WAIT_FOR_CHARLESTONE_2 && m_answers.contains(0);
        enter(isDeclined ? Step::WAIT_FOR_CHARLESTONE_3 : state + 1);
    }
}

void Charleston::takeAnswer(int seat, const Move& move)
{
    const bool isYesOrNo = m_board.state == Step::WAIT_FOR_CHARLESTONE_2;
    // Tries the valid answers downwards: 3 and 0 for yes or no, 3 to 0 for a number. A count below
    // 0 means that none matched.
    int count = PassSize;
    while (count >= 0 && answer(count).name != move.name)
        count -= isYesOrNo ? PassSize : 1;
    if (count < 0) throw Refusal(Refusal::NotNow, "This is no answer to the question.");

    m_answers[seat] = count;
    m_board.hands[seat].isAwaited = false;
    if (isYesOrNo) return m_tell.all(Msg::SAID, seat, count ? "charlestone 2 yes" : "charlestone 2 no");
    m_tell.all(Msg::SAID, seat, QString("%1 tiles to pass").arg(count));
    m_tell.all(Msg::CHARLESTONE_3_OPPOSITE_TILES, seat, count);
}

void Charleston::takeTile(int seat, Tile t)
{
    Hand& hand = m_board.hands[seat];
    if (isJoker(t)) throw Refusal(Refusal::JokerInPass, "Jokers cannot be passed.");
    // Tiles named before still lie in the hand, so they are taken off first: to pass two of a kind
    // he must hold two.
    if (t == tile::Blind ? !allowsBlindTiles(m_board.state) : !hand.without(hand.chosen).contains(t))
        throw Refusal(Refusal::BadTile, "This tile cannot be passed.");
    hand.chosen.append(t);
    if (hand.chosen.size() < countFor(seat)) return;

    hand.isAwaited = false;
    TileList real = hand.chosen;
    // Of two real tiles and a blind one, real keeps the two and chosen ends as a single Blind. Its
    // size then says how many incoming tiles go on unseen.
    hand.chosen = TileList(real.removeAll(Tile(tile::Blind)), tile::Blind);
    putForward(seat, real);
    if (!hand.chosen.isEmpty()) m_tell.all(Msg::BLIND_PASS, seat);
}

void Charleston::putForward(int seat, const TileList& tiles)
{
    if (tiles.isEmpty()) return;
    Hand& hand = m_board.hands[seat];
    hand.tiles = hand.without(tiles);
    hand.passing += tiles;
    m_tell.veiled(Msg::FROM_CONCEALED_TO_MELDED_CHARLESTONE, seat, tiles);
}

/// By now only the blind tiles of a pass are left among the chosen ones.
void Charleston::exchange()
{
    QList<Hand>& hands = m_board.hands;
    QList<TileList> blindTiles(hands.size());
    const int direction = stepOf(m_board.state).direction;
    // Going Across twice leads back to the same seat, so the round below would leave out the other
    // pair. Both pairs are therefore named here.
    if (direction == Across) {
        for (const int giver : {0, 2, 1, 3})
            hand(giver, m_board.after(giver, Across), blindTiles);
        return;
    }
    // The round begins with somebody who needs nothing of what he gets.
    const auto isWhole = [](const Hand& hand) { return hand.chosen.isEmpty(); };
    if (std::none_of(hands.begin(), hands.end(), isWhole)) {
        TileList spare = hands[East].tiles;
        spare.removeIf(isJoker);
        // Nobody could start the round, so East gives up as many of his last tiles that are not
        // jokers. With chosen emptied he counts as whole, and the search below finds him.
        putForward(East, spare.last(std::exchange(hands[East].chosen, {}).size()));
        m_tell.all(Msg::BLIND_PASS_REMOVE, East);
    }
    const int first = int(std::find_if(hands.begin(), hands.end(), isWhole) - hands.begin());
    for (int i = 0; i < hands.size(); ++i)
        hand(m_board.after(first, i * direction), m_board.after(first, (i + 1) * direction), blindTiles);
}

// Moves what the giver owes to the receiver, who first sets aside as many tiles as his blind pass
// needs and keeps the rest. What is set aside is given when he becomes the giver, so a seat with
// blind tiles must receive before it gives.
void Charleston::hand(int giver, int receiver, QList<TileList>& blindTiles)
{
    TileList tiles = std::exchange(m_board.hands[giver].passing, {});
    for (const Tile t : tiles)
        m_tell.veiled(Msg::FROM_MELDED_TO_USER_CHARLESTONE, giver, {t});
    for (const Tile t : blindTiles[giver]) {
        m_tell.all(Msg::FROM_MELDED_TO_USER_CHARLESTONE, giver, tile::Closed);
        tiles.append(t);
    }

    Hand& hand = m_board.hands[receiver];
    const qsizetype blind = std::exchange(hand.chosen, {}).size();
    for (qsizetype i = 0; i < blind; ++i) {
        // There are enough tiles to take, since the real and the blind ones of a giver add up to a
        // full pass.
        blindTiles[receiver].append(tiles.takeFirst());
        m_tell.all(Msg::TEST_TOMELDED, receiver, tile::Closed);
    }
    hand.tiles += tiles;
    if (!tiles.isEmpty()) m_tell.veiled(Msg::FROM_USER_TO_CONCEALED_CHARLESTONE, receiver, tiles);
    if (blind) m_tell.all(Msg::BLIND_PASS_REMOVE, receiver);
}

}
