/*
 * Changes how a game is told: the order and number of its news, or single fields of a snapshot,
 * state or result. The list in all() ties each name to at most one of these functions, and of()
 * finds an entry by its name. The functions for news edit the given list in place and see nothing
 * but that list, with no memory of earlier ones. Where they insert or remove while walking, they
 * correct the index or walk backwards, so that the positions still ahead stay right.
 */
#include "localserver/habits.h"

#include "base/failure.h"
#include "localserver/tables/table.h"
#include "remote/records/dealsnapshotdto.h"
#include "remote/records/gamesnapshotdto.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/states.h"

#include <algorithm>

namespace mj::server {

namespace {

namespace Msg = MoveTypes::ID;
using Entry = Stream::Entry;
using News = QList<Entry>;

bool isOneOf(std::initializer_list<int> types, const Entry& entry)
{
    return std::find(types.begin(), types.end(), entry.type) != types.end();
}

int typeAt(const News& news, qsizetype index)
{
    return index < 0 || index >= news.size() ? Msg::UNKNOWN_MESSAGE_TYPE : news[index].type;
}

Entry publicCopy(Entry entry, int type, const QString& text = {})
{
    // The user and the remaining fields stay those of the given entry. Both texts are replaced, so
    // the public copy carries over nothing that the original said.
    entry.type = type;
    entry.isPublic = true;
    entry.text = entry.ownText = text;
    return entry;
}

/// Whoever has drawn or claimed a tile last is to move.
void nameNobody(News& news)
{
    news.removeIf([](const Entry& entry) { return entry.type == Msg::USER_ID_MOVE_NOW; });
}

void startBeforeFlowers(News& news)
{
    for (qsizetype i = 0; i < news.size(); ++i) {
        if (news[i].type != Msg::REPLACE_FLOWERS) continue;
        if (news[i].text == "start") {
            news.insert(i, publicCopy(news[i], Msg::START_DEAL));
            // The insertion has pushed the flower entry to i + 1; without this step the loop would
            // meet the same "start" again and insert without end.
            ++i;
        } else if (news[i].text == "end") {
            // With the start told before the flowers, the one right after them goes, and so does a
            // notice of who moves right before this entry. There --i keeps i on the flower entry.
            if (typeAt(news, i + 1) == Msg::START_DEAL) news.removeAt(i + 1);
            if (typeAt(news, i - 1) == Msg::USER_ID_MOVE_NOW) news.removeAt(--i);
        }
    }
}

/// After the tile with which the turn begins, and after what is on offer.
void countTurnsLate(News& news)
{
    // Backwards, as a turn only moves to a place behind i, where the loop doesn't return.
    // DEAL_TURN, FROM_WALL_TO_CONCEALED, USER_CAN_MAKE_MOVE, MAKE_MOVE becomes draw, offer, turn,
    // move. The search also stops before the next DEAL_TURN, so turns keep their order.
    for (qsizetype i = news.size() - 1; i >= 0; --i) {
        if (news[i].type != Msg::DEAL_TURN) continue;
        qsizetype last = i;
        while (last + 1 < news.size() && news[last].type != Msg::USER_CAN_MAKE_MOVE &&
               !isOneOf({Msg::DEAL_TURN, Msg::FROM_CONCEALED_TO_SLOT, Msg::MAKE_MOVE, Msg::END_DEAL},
                        news[last + 1]))
            ++last;
        news.move(i, last);
    }
}

/// The dealer gets his last tile before the others get theirs, and is named when the deal has started.
void nameDealerLate(News& news)
{
    for (qsizetype i = 0; i + 1 < news.size(); ++i) {
        // After the swap START_DEAL is at i, just as when it was found there, so the rest of the
        // loop can take news[i].userId for the dealer.
        if (news[i].type == Msg::USER_ID_MOVE_NOW && news[i + 1].type == Msg::START_DEAL)
            news.swapItemsAt(i, i + 1);
        else if (news[i].type != Msg::START_DEAL)
            continue;
        // As nobody can know it by the last draw.
        if (typeAt(news, i + 1) != Msg::USER_ID_MOVE_NOW)
            news.insert(i + 1, publicCopy(news[i], Msg::USER_ID_MOVE_NOW, QString::number(news[i].userId)));
        const auto isOfDealer = [&](qsizetype k, int type) {
            return news[k].type == type && news[k].userId == news[i].userId;
        };
        // Walks back from the start to the dealer's last draw, and from there to the end of his
        // last block. A search that finds nothing ends at 0, and then nothing moves. With the
        // block's end at 3 and the draw at 9, the draw goes to 4.
        qsizetype drawn = i;
        while (drawn > 0 && !isOfDealer(drawn, Msg::FROM_WALL_TO_CONCEALED))
            --drawn;
        qsizetype dealt = drawn;
        while (dealt > 0 && !isOfDealer(dealt, Msg::END_TAKE_BLOCK))
            --dealt;
        // A tile from the wall's end stays behind the flower that it replaces.
        if (dealt > 0 && typeAt(news, drawn - 1) != Msg::FROM_WALL_TO_MELDED) news.move(drawn, dealt + 1);
    }
}

/// The time is told for the one who passed last, and the dealer is to move all the same.
void endCharlestonForAnother(News& news)
{
    for (qsizetype i = 1; i < news.size(); ++i) {
        if (news[i].type != Msg::CHARLESTONES_END) continue;
        if (news[i - 1].userId > 0) news[i].userId = news[i - 1].userId;
        // Up to the next offer of a move no notice of who moves stays. i advances only over
        // entries that are kept, as a removal brings the next one to i + 1.
        while (i + 1 < news.size() && news[i + 1].type != Msg::USER_CAN_MAKE_MOVE) {
            if (news[i + 1].type == Msg::USER_ID_MOVE_NOW)
                news.removeAt(i + 1);
            else
                ++i;
        }
    }
}

/// Before each step of the Charleston its turn names the dealer.
void nameDealerInCharleston(News& news)
{
    // The notice goes behind the step's entry and takes its user from the turn, so the list reads
    // turn, step, notice.
    for (qsizetype i = 1; i < news.size(); ++i)
        if (news[i - 1].type == Msg::DEAL_TURN &&
            isOneOf({Msg::CHARLESTONE_1_RIGHT, Msg::CHARLESTONE_1_OPPOSITE, Msg::CHARLESTONE_1_LEFT,
                     Msg::CHARLESTONE_2_LEFT, Msg::CHARLESTONE_2_OPPOSITE, Msg::CHARLESTONE_2_RIGHT,
                     Msg::CHARLESTONE_3_OPPOSITE},
                    news[i]))
            news.insert(i + 1,
                        publicCopy(news[i - 1], Msg::USER_ID_MOVE_NOW, QString::number(news[i - 1].userId)));
}

void throwPlainJokers(News& news)
{
    for (qsizetype i = news.size() - 1; i > 0; --i)
        if (news[i].type == Msg::FROM_CONCEALED_TO_SLOT && news[i - 1].type == Msg::UNDEFINE_JOKER)
            news.removeAt(--i);
}

void closeNoDeadHand(News& news)
{
    for (qsizetype i = 0; i < news.size(); ++i)
        while (isOneOf({Msg::DEADHAND_YES, Msg::DEADHAND_NO}, news[i]) && i + 1 < news.size() &&
               isOneOf({Msg::START_SHOW_TILE, Msg::SHOW_TILE, Msg::END_SHOW_TILE}, news[i + 1]))
            news.removeAt(i + 1);
}

void endGameAlone(News& news)
{
    // END_DEAL goes only when END_GAME follows at once; the end of an earlier deal stays.
    for (qsizetype i = news.size() - 1; i > 0; --i)
        if (news[i].type == Msg::END_GAME && news[i - 1].type == Msg::END_DEAL) news.removeAt(--i);
}

void tellStatusOfSeated(News& news)
{
    for (qsizetype i = news.size() - 1; i >= 0; --i)
        if (news[i].type == Msg::TAKE_SEAT)
            news.insert(i + 1, publicCopy(news[i], Msg::CHANGE_STATE_GAME_USER,
                                          QString::number(Enum::GameUserStatus::PLAYER)));
}

/// Those who come to a game that is over are told so by its state alone.
void repeatNoEnd(News& news)
{
    news.removeIf(
        [](const Entry& entry) { return !entry.isPublic && isOneOf({Msg::END_DEAL, Msg::END_GAME}, entry); });
}

/// Who sits where is known before the first deal.
void announceOnlyNewWinds(News& news)
{
    // Stays false until a NEW_DEAL is met here, so winds told earlier in the list are kept. A
    // NEW_DEAL with another number than 1 turns it off again.
    bool isFirstDeal = false;
    for (qsizetype i = 0; i < news.size(); ++i) {
        if (news[i].type == Msg::NEW_DEAL) isFirstDeal = news[i].text == "1";
        if (isFirstDeal && isOneOf({Msg::USER_SIDE, Msg::JM_DEALER_CHANGED}, news[i])) news.removeAt(i--);
    }
}

/// Any state but those of an end and of a beginning means that the deal is played.
void describeRareState(GameSnapshotDTO& snapshot)
{
    using namespace Enum::DealState;
    constexpr int states[] = {DEAD_HAND, FORCED_FINISH, DEAD_WALL, 99};
    // The size picks the state, so equal snapshots are told alike: 13 entries give 13 % 4 = 1,
    // FORCED_FINISH.
    if (snapshot.DealStateId == PLAYING) snapshot.DealStateId = states[snapshot.PlayersTile.size() % 4];
}

void describeNoSeats(GameStateDTO& state)
{
    if (state.Settings)
        state.Settings->EastId = state.Settings->SouthId = state.Settings->WestId = state.Settings->NorthId =
            0;
}

void describeNobodyInGame(GameStateDTO& state)
{
    // The mark is only ever taken away: from PLAYING on it stays as it was, before that it is
    // cleared for everybody.
    for (const auto& user : state.GameUsers)
        user->IsInGame &= state.StateId >= States::Game::PLAYING;
}

void describeNoPatterns(DealSnapshotDTO& result)
{
    // After a dead wall no row keeps its winner's mark; otherwise the mark stays as it was.
    for (const auto& row : result.PtsDescr) {
        row->Descr = "";
        row->IsWinner &= result.StateId != Enum::DealState::DEAD_WALL;
    }
}

}

const QList<Habit>& Habit::all()
{
    constexpr auto Official = Family::Official, American = Family::American;
    // Built at the first call and kept, so references from of() stay valid. An entry without a
    // function, such as wrong-moves, changes nothing through this list by itself.
    static const QList<Habit> habits{
        {.name = "unnamed", .news = nameNobody},
        {.name = "flowers-end", .families = {Official}, .news = startBeforeFlowers},
        {.name = "wrong-moves"},
        {.name = "late-turn", .news = countTurnsLate},
        {.name = "late-dealer",
         .families = {Family::Classic, Official, Family::Japanese},
         .news = nameDealerLate},
        {.name = "breaks"},
        {.name = "charleston-end", .families = {American}, .news = endCharlestonForAnother},
        {.name = "charleston-mover", .families = {American}, .news = nameDealerInCharleston},
        {.name = "plain-jokers", .families = {American}, .news = throwPlainJokers},
        {.name = "dead-hands", .families = {American}, .news = closeNoDeadHand},
        {.name = "rare-states", .snapshot = describeRareState},
        {.name = "end-game", .news = endGameAlone},
        {.name = "no-seats", .state = describeNoSeats},
        {.name = "seat-status", .news = tellStatusOfSeated},
        {.name = "late-return", .news = repeatNoEnd},
        {.name = "refused-poll"},
        {.name = "known-winds", .news = announceOnlyNewWinds},
        {.name = "bare-results", .result = describeNoPatterns},
        {.name = "not-in-game", .state = describeNobodyInGame},
    };
    return habits;
}

const Habit& Habit::of(const QString& name)
{
    const auto habit = std::find_if(all().begin(), all().end(),
                                    [&](const Habit& habit) { return name == QLatin1String(habit.name); });
    if (habit == all().end()) throw Failure("There is no habit " + name);
    return *habit;
}

}
