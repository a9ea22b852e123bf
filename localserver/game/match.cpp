/*
 * Runs the game at one table, deal after deal. Moves go to the current Play; when it has an
 * outcome, afterMove() enters it in the score sheet and ends either the deal or the game.
 * nextDeal() carries the score over to a new board and replaces the Play. Chairs belong to players
 * for the whole game, while seats are counted from East within a deal, so code here goes through
 * seatOf() and chairAt(). Readiness, clocks and the coffee break are kept beside the play.
 */
#include "localserver/game/match.h"

#include "localserver/game/accounts.h"
#include "localserver/play/snapshot.h"
#include "localserver/refusal.h"
#include "localserver/tables/table.h"
#include "localserver/users.h"
#include "settings/vocabulary/states.h"

namespace mj::server {

static constexpr double CoffeeBreakMs = 180000;

static const Variant& variantOf(const OnlineGameDTO& game)
{
    const Variant* variant = Variant::of(game.GameTypeId);
    // Thrown while the members are initialised, so no match comes to be for an unknown game type.
    if (!variant) throw Refusal(Refusal::NotNow, "This game cannot be played here.");
    return *variant;
}

// An ordered seed makes the game repeatable. The chairs must be filled before setPlay(), which
// looks up the users by seat.
Match::Match(Table& table, House& house)
    : m_table(table)
    , m_house(house)
    , m_variant(variantOf(table.game()))
    , m_chance(house.orders.seed.value_or(QRandomGenerator::global()->generate()))
    , m_sheet(table.players())
{
    for (User* player : m_sheet.players())
        m_chairs.append({player, !player->isResident(), table.isHidden(*player)});
    setPlay(newBoard());
}

Board Match::newBoard()
{
    const OnlineGameDTO& game = m_table.game();
    const TableRules rules{game.Flowers, game.DeclarePoints, game.EnableAutoPass, game.ShowWinHandOnly,
                           game.PracticeLevel > 0};
    if (m_house.orders.walls.isEmpty()) return {m_variant, rules, m_chance};
    // Ordered walls belong to the house and are used up one per board, whichever match asks first.
    const Stacking stacking = m_house.orders.walls.takeFirst();
    return {m_variant, rules, m_chance, &stacking};
}

// The teller gets the user ids in seat order and is made anew with each play. The old play and its
// board are gone afterwards, so references to them must not be kept across this call.
void Match::setPlay(Board board)
{
    QList<int> userIds;
    for (int seat = East; seat < m_variant.seats; ++seat)
        userIds.append(chairAt(seat).user->id());
    m_play = std::make_unique<Play>(std::move(board), Teller(m_table.stream(), userIds));
}

// Needs a finished deal, as the outcome is read without a test.
void Match::nextDeal()
{
    // Kept by value, because setPlay() discards the board it comes from.
    const int roundWind = board().roundWind;
    Board next = newBoard();
    // Must come before setPlay(), while the old board and outcome still exist.
    m_sheet.carryOver(board(), *m_play->outcome(), next);
    setPlay(std::move(next));
    // Raising the number lets afterMove() book again, since it compares it with the deals played.
    tell().all(Msg::NEW_DEAL, Nobody, ++m_dealNumber);
    if (board().roundWind != roundWind) tell().all(Msg::CHANGE_SEATS);
    announceDeal();
}

void Match::announceDeal()
{
    forgetReadiness();
    // Clients turn their table at every fourth of these, also when three play.
    for (int i = 0; i < 4; ++i) {
        // With three seats the last one is told twice: 0, 1, 2, 2.
        const int seat = std::min(i, m_variant.seats - 1);
        tell().all(Msg::USER_SIDE, seat, windLetter(seat));
    }
    tell().all(Msg::NEW_DEAL_WIND, Nobody, windLetter(board().roundWind));
    if (m_variant.isJapanese()) {
        tell().all(Msg::SHOW_JM_COUNTER, Nobody, board().repeats);
        tell().all(Msg::SHOW_BETS_COUNTER, Nobody, board().bets);
        tell().all(Msg::JM_DEALER_CHANGED, Nobody, m_sheet.dealerChanges());
        tell().all(Msg::JM_RENCHAN_CHANGED, Nobody, m_sheet.streak());
    }
    for (int seat = East; seat < m_variant.seats; ++seat) {
        // The clock starts its new deal first, so that the bank told is the new one.
        chairAt(seat).clock.newDeal();
        tell().all(Msg::TIME_BANK, seat, chairAt(seat).clock.bankText());
    }
    tell().all(Msg::DEAL_THROWN_DICE, Nobody, board().dice);
}

// Throws for residents and for people who have left, so callers also use it as a check.
int Match::seatOf(const User& user) const
{
    if (!isPlayedBy(user)) throw Refusal(Refusal::NotNow, "This player has no seat here.");
    return tell().seatOf(user.id());
}

bool Match::isPlayedBy(const User& user) const
{
    return std::any_of(m_chairs.begin(), m_chairs.end(),
                       [&](const Chair& chair) { return chair.user == &user && chair.isPerson; });
}

void Match::move(User& user, const QString& move, int tile, int turn)
{
    const int seat = seatOf(user);
    Chair& chair = chairAt(seat);
    if (move == "new_deal") {
        // Asking for a new deal while one is still played changes nothing, and a readiness once
        // given stays.
        chair.isReady |= board().phase == Board::Phase::Over;
        return;
    }
    // If the move is refused this throws, and misses, readiness and clock stay as they were.
    make(seat, {move, tile}, turn);
    chair.misses = 0;
    // Whoever moves has seen the dice.
    if (board().phase != Board::Phase::Over && move != Play::ReplaceFlowers) chair.isReady = true;
    if (chair.clock.charge()) tell().all(Msg::TIME_BANK, seat, chair.clock.bankText());
}

void Match::replaceFlowers(User& user, int count)
{
    // The count travels in the place of the tile.
    move(user, Play::ReplaceFlowers, count, 0);
}

void Match::passBy(User& user, int autoPassMode)
{
    const int seat = seatOf(user);
    m_play->setAutoPass(seat, autoPassMode);
    // A client sets this at the start of each deal, which it reaches when it has shown the dice.
    if (board().phase != Board::Phase::Over) chairAt(seat).isReady = true;
}

void Match::make(int seat, const Move& move, int turn)
{
    m_play->move(seat, move, turn);
    afterMove();
}

void Match::afterMove()
{
    // Once a deal is entered, deals played equals its number, so a move repeated after the end
    // does not book it twice.
    if (!m_play->outcome() || m_sheet.dealsPlayed() == m_dealNumber) return;
    const Outcome& outcome = *m_play->outcome();
    const OnlineGameDTO& game = m_table.game();
    // Decided before the deal is entered, because enter() needs to know. A play time of 0 means no
    // limit.
    m_isOver =
        m_sheet.roundsAfter(outcome) >= game.RoundsCount || (game.PlayTimeSec > 0 && playSecondsLeft() == 0);
    const int leader = m_sheet.enter(board(), outcome, m_isOver);
    forgetReadiness();
    m_breakLeftMs = 0;
    if (!m_isOver) return tell().all(Msg::END_DEAL);
    // Bets still on the table at the end of the game are announced as points for the leader, at
    // RiichiBet apiece.
    if (board().bets)
        tell().all(Msg::CHANGE_USER_POINTS, m_sheet.windOf(leader), board().bets * Outcome::RiichiBet);
    endGame();
}

void Match::endGame()
{
    // Ratings and winnings enter the stream before the messages that end the game.
    Accounts::settle(m_table.game(), m_sheet, m_table.stream());
    // In one step, or a client shows the result of the deal under that of the game.
    m_table.setState(States::Game::COMPLETED);
    tell().all(Msg::END_DEAL);
    tell().all(Msg::END_GAME);
    if (m_house.gameEnded) m_house.gameEnded(m_table);
    // Saved last, so that changes made to users by gameEnded are kept too.
    m_house.users.save();
}

void Match::leave(const User& user)
{
    if (!isPlayedBy(user)) return;
    // Must be asked before isPerson is cleared, or seatOf() would refuse him. His chair and his
    // line in the sheet remain, so the others can play on and he is still settled with.
    const int seat = seatOf(user);
    chairAt(seat).isPerson = false;
    m_play->setAutoPass(seat, Enum::AutoMoveOption::DEFAULT);
}

void Match::drop()
{
    // A game that has ended or was dropped before is left alone, so fees are not taken twice.
    if (std::exchange(m_isOver, true)) return;
    // Goes by resident rather than isPerson, so those who left earlier forfeit as well.
    for (User* player : m_sheet.players())
        if (!player->isResident()) Accounts::forfeit(m_table.game(), *player);
    m_house.users.save();
}

QVariantMap Match::apply(User& user, int item)
{
    // Called only for its refusal.
    seatOf(user);
    const bool isBreak = item == Enum::GameItem::COFFEE_BREAK;
    // A break is possible once per match, not after its end and not in a tournament.
    const bool fits =
        isBreak ? !m_hadBreak && !m_isOver && !m_table.game().TourId : item == Enum::GameItem::OPEN_WALL;
    if (!fits || board().phase != Board::Phase::Over)
        throw Refusal(Refusal::NotNow, "This item cannot be used now.");
    // All refusals come before the item is taken, so a refused use costs nothing.
    if (user.items.value(item) < 1) throw Refusal(Refusal::NotNow, "There is none of this item left.");
    --user.items[item];
    m_house.users.save();

    if (isBreak) {
        takeBreak(user);
        return {};
    }
    const TileList& wall = board().wall.tiles();
    // Listed from the back of the wall, with a bar after the last tile too: 12, 11 becomes
    // "11|12|".
    return {{"Wall", wall.isEmpty() ? "" : textOf(TileList(wall.rbegin(), wall.rend()), '|') + '|'}};
}

void Match::takeBreak(const User& user)
{
    m_hadBreak = true;
    m_breakLeftMs = CoffeeBreakMs;
    tell().all(Msg::COFFEE_BREAK, tell().seatOf(user.id()));
}

std::shared_ptr<GameSnapshotDTO> Match::snapshot(const User& viewer)
{
    const auto snapshot = snapshotOf(board(), tell(), viewer.id());
    snapshot->RoomId = m_table.game().RoomId;
    snapshot->GameId = m_table.id();
    snapshot->CurrentDeal = m_dealNumber;
    // Read before the messages below are posted. Their ids are higher, so the viewer's next poll,
    // which starts from here, brings them.
    snapshot->LastPeek = m_table.stream().lastId();
    snapshot->PlayTimeSecLeft = playSecondsLeft();
    // Rounded up, so a break with 1500 ms left shows 2 and reaches 0 only when it is over.
    snapshot->CoffeeBreakSecLeft = int(std::ceil(m_breakLeftMs / 1000));
    snapshot->RenchanCounter = m_sheet.streak();
    snapshot->PlayedDeals = m_sheet.dealsPlayed();
    for (int seat = East; seat < m_variant.seats; ++seat) {
        const User& player = *chairAt(seat).user;
        const auto rating = player.info->Rating->getRating(m_variant.gameType);
        const auto entry = std::make_shared<UserSeatDTO>();
        entry->Id = player.id();
        entry->Name = player.name();
        entry->Gender = player.info->Profile->GenderId;
        entry->Belt = rating->Belt;
        entry->Rating = rating->Rating;
        entry->Side = windLetter(seat);
        snapshot->Players.append(entry);
        tell().to(viewer.id(), Msg::TIME_BANK, seat, chairAt(seat).clock.bankText());
    }
    // His poll begins after the end, which he would never hear of.
    if (m_isOver) {
        tell().to(viewer.id(), Msg::END_DEAL, Nobody, {});
        tell().to(viewer.id(), Msg::END_GAME, Nobody, {});
    }
    return snapshot;
}

std::shared_ptr<DealSnapshotDTO> Match::result(int deal) const
{
    const auto result = m_sheet.result(deal);
    // Tells whether the match has had its break, whichever deal is asked for.
    result->CoffeeBreak = m_hadBreak;
    return result;
}

int Match::playSecondsLeft() const
{
    // Part seconds played do not count: 600 less 61.5 seconds leaves 539. It is 0 without a limit
    // too, so callers must check PlayTimeSec to tell the two apart.
    return std::max(0, m_table.game().PlayTimeSec - int(m_playedMs / 1000));
}

}
