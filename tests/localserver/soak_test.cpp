/*
 * Plays whole deals among computers from numbered seeds, for each type of game in the list at the
 * end. Before every step, and once more after the last, the tiles are counted and each mirror
 * follows the stream of messages and is compared with the true state of play. The later seeds also
 * mix in random moves, timeouts and a careless player. One generator per deal makes the test's own
 * choices, so the seed named in a failure is the place to start looking. At the end the changes in
 * points must balance.
 */
#include "mirror.h"

#include "base/failure.h"
#include "localserver/play/computer.h"
#include "localserver/play/snapshot.h"
#include "localserver/refusal.h"
#include "settings/vocabulary/enum.h"

#include <QRandomGenerator>
#include <gtest/gtest.h>

using namespace mj;
using namespace mj::server;

namespace {

/// No deal takes a third of these.
constexpr int MostSteps = 3000;

TileList sortedPieces(TileList tiles)
{
    // The tiles are reduced to their pieces before sorting, so that two collections are equal
    // whenever they hold the same pieces, wherever these lie.
    std::transform(tiles.begin(), tiles.end(), tiles.begin(), pieceOf);
    std::sort(tiles.begin(), tiles.end());
    return tiles;
}

// Gathers the tiles from all places where one can be during a deal. A new place for tiles has to
// be added here, or check() reports a tile as lost.
TileList everyTile(const Board& board)
{
    TileList all = board.wall.tiles();
    // A slot of 0 is empty and must not be counted as a tile.
    if (board.slot) all.append(board.slot);
    for (const Board::Discard& discard : board.discards)
        all.append(discard.tile);
    for (const Hand& hand : board.hands) {
        all += hand.tiles + hand.aside + hand.passing;
        for (const Meld& meld : hand.melds)
            all += meld.laid;
    }
    return sortedPieces(all);
}

/// One deal among computers, followed by each player, by a spectator, and by one who comes late.
class SoakedDeal
{
public:
    SoakedDeal(const Variant& variant, int seed)
        : m_chance(quint32(seed))
        , m_play(Board(variant, {.flowers = seed % 4 != 0, .autoPass = seed % 5 != 0}, m_chance),
                 Teller(m_stream, QList<int>{1, 2, 3, 4}.first(variant.seats)))
        , m_tiles(sortedPieces(variant.tiles(board().rules.flowers)))
    {
        // The last number, equal to the count of seats, is the spectator. Four seats thus give
        // five mirrors, 0 to 4.
        for (int viewer = 0; viewer <= variant.seats; ++viewer)
            m_mirrors.emplace_back(viewer, variant);
    }

    /// With meddling, somebody tries any move before each of the computers'.
    Outcome play(bool withMeddling)
    {
        // The step lies between 0 and 59; in a deal that is over sooner, nobody comes late.
        const int lateStep = m_chance.bounded(60);
        m_play.deal();
        // The comma runs check() before each look at the outcome, so the state after the final
        // move is checked as well.
        for (int step = 0; check(), !m_play.outcome(); ++step) {
            const QList<int> awaited = board().awaited();
            if (awaited.isEmpty() || step > MostSteps) throw Failure("the deal is stuck");
            if (step == lateStep) comeLate(m_chance.bounded(board().variant.seats + 1));
            // An accepted move changes who is awaited, so the list above is stale and the step
            // ends here. After a refusal nothing has changed and the computer's move can follow.
            if (withMeddling && meddle()) continue;
            // If several players are awaited, any of them may answer first, so claims arrive in
            // varying order.
            const int seat = awaited[m_chance.bounded(int(awaited.size()))];
            const bool isCareless = withMeddling && seat == East;
            if (withMeddling && m_chance.bounded(30) == 0)
                m_play.timeOut(seat);
            else
                m_play.move(
                    seat,
                    Computer(m_play, seat, isCareless ? Computer::Style::Careless : Computer::Style::Keen)
                        .choose(),
                    board().turn);
        }
        return *m_play.outcome();
    }
    const Board& board() const { return m_play.board(); }

private:
    void check()
    {
        if (everyTile(board()) != m_tiles) throw Failure("a tile is lost or doubled");
        for (Mirror& mirror : m_mirrors) {
            mirror.follow(m_stream);
            mirror.check(m_play);
        }
    }
    void comeLate(int viewer)
    {
        const auto snapshot = snapshotOf(board(), m_play.teller(), viewer);
        // The restored mirror goes on from the last message sent so far, since the snapshot
        // already contains its effect.
        snapshot->LastPeek = m_stream.lastId();
        // Only the newcomer is to hear what follows his snapshot.
        std::erase_if(m_mirrors, [=](const Mirror& mirror) { return mirror.viewer() == viewer; });
        m_mirrors.emplace_back(viewer, board().variant).restore(*snapshot);
    }
    /// Whether the move was accepted. One that is refused must not be told of.
    bool meddle()
    {
        static const QStringList names{"put_tile",       "pass",          "chow1",
                                       "chow2",          "chow3",         "pung",
                                       "kong",           "kong1",         "kong_self",
                                       "quint",          "sextet",        "mahjong",
                                       "mahjong_self",   "ready",         "replace_flower",
                                       "replace_wind",   "define_joker",  "undefine_joker",
                                       "redeem_joker",   "charlestone_2", "user_declare_draw",
                                       "replace_flowers"};
        const int seat = m_chance.bounded(board().variant.seats);
        const Hand& hand = board().hands[seat];
        // One candidate lies in the player's hand, so that some moves are plausible. The other is
        // any number from -5 to 99, which covers tiles that he lacks and numbers that are no tile.
        const Tile tiles[] = {hand.asItLies(m_chance.bounded(int(hand.tiles.size()))),
                              m_chance.bounded(-5, 100)};
        const int before = m_stream.lastId();
        try {
            m_play.move(seat, {names[m_chance.bounded(int(names.size()))], tiles[m_chance.bounded(2)]});
            return true;
        } catch (const Refusal&) {
            if (m_stream.lastId() != before) throw Failure("a refused move was told");
            return false;
        }
    }

    QRandomGenerator m_chance;
    Stream m_stream{1};
    Play m_play;
    TileList m_tiles;
    std::list<Mirror> m_mirrors;
};

struct SoakedType {
    const char* name;
    int gameType;
};
class Soak : public testing::TestWithParam<SoakedType>
{
};

}

TEST_P(Soak, ComputersPlaySeededDeals)
{
    const Variant& variant = *Variant::of(GetParam().gameType);
    const bool isLong = qEnvironmentVariableIsSet("MAHJONG_SOAK");
    // The variable's value is the number of plain deals; half as many with meddling follow. The
    // usual 4 gives seeds 1 to 6, of which 5 and 6 are meddled with.
    const int deals = isLong ? qEnvironmentVariableIntValue("MAHJONG_SOAK") : 4;
    int wins = 0, discards = 0;
    for (int seed = 1; seed <= deals + deals / 2; ++seed) {
        const bool withMeddling = seed > deals;
        try {
            SoakedDeal deal(variant, seed);
            const Outcome outcome = deal.play(withMeddling);
            // A paid riichi bet is missing from the player's change, so it is subtracted here. If
            // one bet still lies on the table, the sum is bet + 0 - bet; if the winner took it,
            // the changes add up to one bet and the sum is 0 + bet - bet.
            int sum = deal.board().bets * Outcome::RiichiBet;
            for (int seat = East; seat < variant.seats; ++seat)
                sum += outcome.rows[seat].change -
                       (deal.board().hands[seat].riichi == Hand::Riichi::Paid ? Outcome::RiichiBet : 0);
            ASSERT_EQ(sum, 0) << "seed " << seed;
            // Deals with meddling are left out of both counts, so that the figures describe the
            // computers' own play.
            wins += !withMeddling && outcome.isWon();
            discards += withMeddling ? 0 : int(deal.board().discards.size());
        } catch (const std::exception& e) {
            FAIL() << "seed " << seed << ": " << e.what();
        }
    }
    // At least a third of the plain deals must be won: of 4 deals that means 2, since 3 * 1 is
    // less than 4.
    EXPECT_GE(3 * wins, deals);
    if (isLong)
        std::printf("soak: server %-3s %d deals, %.1f %% won, %d discards a deal\n", GetParam().name, deals,
                    100.0 * wins / deals, discards / deals);
}

using namespace Enum::GameType;
INSTANTIATE_TEST_SUITE_P(LocalServer, Soak,
                         testing::Values(SoakedType{"HK", HK}, SoakedType{"TW", TW}, SoakedType{"EC", EC},
                                         SoakedType{"WS", WS}, SoakedType{"CO", CO}, SoakedType{"AM", AM},
                                         SoakedType{"RCR", RCR}, SoakedType{"JM", JM}, SoakedType{"SM", SM}),
                         [](const auto& info) { return info.param.name; });
