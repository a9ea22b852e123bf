/*
 * Runs a table of cases through SentMove, which decides whether a move was taken, was not taken,
 * has to go again or is still open. Each case begins one move of Ann's, lets its happenings act on
 * it in order (polls, failed answers, a repeat) and then compares the fate. The happenings are
 * built as functions beforehand, so that a case can list them as data.
 */
#include "play/queue/sentmove.h"

#include "remote/sendlvo.h"
#include "settings/vocabulary/movetypes.h"
#include "support/fixture.h"

namespace mj {

namespace {

using Fate = SentMove::Fate;

constexpr int Ann = 101, Bob = 102;
constexpr uint TooLate = 521, NoSuchTile = 518;

/// What happens to a move after it was sent.
using Happening = std::function<void(SentMove&)>;

struct Told {
    int type;
    int userId = 0;
    const char* text = "";
};

/// The answer of one poll.
Happening poll(const QList<Told>& messages = {})
{
    // Copies the messages, as the function runs after the list given to the call is gone.
    return [=](SentMove& sent) {
        ModelList<GameMessageModel> heard;
        for (const Told& message : messages) {
            const auto record = std::make_shared<GameMessageDTO>();
            record->Type = message.type;
            record->UserId = message.userId;
            record->Message = message.text;
            heard << std::make_shared<GameMessageModel>(record);
        }
        sent.hear(heard);
    };
}

// A refusal of 0 means that no answer came; otherwise it is the id of the server's error. attempt
// is 0 for the first sending and 1 for a repeat. isDoubted is what doubt must return: a refusal of
// the first sending is certain and gives false, one of a repeat isn't and gives true.
Happening failure(uint refusal, int attempt, bool isDoubted, bool isPollOut = false)
{
    return [=](SentMove& sent) {
        MoveAnswer answer{.requested = std::make_shared<SendLVO>(attempt)};
        if (refusal) {
            answer.error = std::make_shared<ErrorResultDTO>();
            answer.error->Id = refusal;
        }
        EXPECT_EQ(sent.doubt(answer, true, isPollOut), isDoubted);
    };
}

const Happening lost = failure(0, 0, true);
// The poll that was under way may have been asked before the move, so a second one without the
// move is needed before it goes again.
const Happening lostDuringPoll = failure(0, 0, true, true);
const Happening repeatRefused = failure(NoSuchTile, 1, true);
/// The doubt has ended with this, and the move went again.
const Happening sentAgain = [](SentMove& sent) {
    EXPECT_EQ(sent.fate(true), Fate::GoesAgain);
    // The old round is settled before the new one begins with the same move, which is read back
    // from sent itself.
    sent.settle(Fate::GoesAgain);
    sent.begin(sent.move(), sent.tile(), 0, sent.isClaim(), sent.isOfSecondHand());
};

}

TEST(SentMoveTest, IsTakenOrNotOrGoesAgain)
{
    using namespace MoveTypes::ID;
    namespace Move = MoveTypes::GAME;
    const auto throws = [](const char* tile) { return Told{FROM_CONCEALED_TO_SLOT, Ann, tile}; };
    enum Kind { Plain, Claim, SecondHand };
    // Given to fate as true or false. After a lost answer and a poll without the move, Awaited has
    // it go again, while Over means not taken, except for the ready move, which goes again even
    // then.
    enum Wait { Awaited, Over };
    const struct {
        int line;
        QString move;
        // A tile may come back under another number: 425 is put, 81 is thrown, and the move counts
        // as taken. For 25 a thrown 26 means that it wasn't.
        int tile;
        Kind kind;
        // The order counts. With three lost answers and an empty poll behind each, the fate is
        // GoesAgain twice and then NotTaken.
        QList<Happening> events;
        Wait wait;
        Fate fate;
        uint refusal = 0;
    } cases[] = {
        // The messages are there before the answer.
        {__LINE__, Move::PUT_TILE, 25, Plain, {poll()}, Awaited, Fate::Unknown},
        {__LINE__, Move::PUT_TILE, 25, Plain, {poll({throws("25")})}, Over, Fate::Taken},
        {__LINE__, Move::PUT_TILE, 425, Plain, {poll({throws("81")})}, Over, Fate::Taken},
        {__LINE__, Move::PUT_TILE, 25, Plain, {poll({throws("26")})}, Over, Fate::NotTaken, TooLate},
        {__LINE__, Move::PUT_TILE, 25, Plain, {poll({{END_DEAL}})}, Over, Fate::Taken},
        {__LINE__, Move::PUNG, 0, Claim, {poll({{MAKE_MOVE, Ann, "pung"}})}, Over, Fate::Taken},
        {__LINE__, Move::PUNG, 0, Claim, {poll({{MAKE_MOVE, Bob, "kong"}})}, Awaited, Fate::Unknown},
        {__LINE__, Move::PUNG, 0, Claim, {poll({{FROM_SLOT_TO_MELDED, Bob}})}, Over, Fate::NotTaken, TooLate},
        {__LINE__, Move::PASS, 0, Claim, {poll({{FROM_SLOT_TO_DISCARDS}})}, Over, Fate::Taken},
        {__LINE__, Move::DEAD_HAND, Bob, Plain, {poll({{DEADHAND_NO, Bob}})}, Awaited, Fate::Taken},
        {__LINE__, Move::PUT_TILE, 25, SecondHand, {poll({throws("25")})}, Over, Fate::Unknown},
        // A joker that is redeemed goes through the slot.
        {__LINE__,
         Move::DEFINE_JOKER,
         25,
         Plain,
         {poll({{REDEEM_JOKER_START, Ann}, throws("25"), {FROM_SLOT_TO_MELDED, Ann}, {REDEEM_JOKER_END}})},
         Awaited,
         Fate::Unknown},
        // Its answer was lost.
        {__LINE__, Move::PUT_TILE, 25, Plain, {lost}, Awaited, Fate::Unknown},
        {__LINE__, Move::PUT_TILE, 25, Plain, {lost, poll({throws("25")})}, Over, Fate::Taken},
        {__LINE__, Move::PUT_TILE, 25, Plain, {poll({throws("25")}), lost}, Over, Fate::Taken},
        {__LINE__, Move::PUT_TILE, 25, SecondHand, {lost, poll({throws("25")})}, Over, Fate::Taken},
        {__LINE__, Move::PUT_TILE, 25, Plain, {lost, poll()}, Awaited, Fate::GoesAgain},
        {__LINE__, Move::PUT_TILE, 25, Plain, {lost, poll()}, Over, Fate::NotTaken},
        {__LINE__, Move::READY, 91, Plain, {lost, poll()}, Over, Fate::GoesAgain},
        {__LINE__, Move::PUT_TILE, 25, Plain, {lostDuringPoll, poll()}, Awaited, Fate::Unknown},
        {__LINE__, Move::PUT_TILE, 25, Plain, {lostDuringPoll, poll(), poll()}, Awaited, Fate::GoesAgain},
        {__LINE__, Move::PUT_TILE, 25, Plain, {lostDuringPoll, poll({throws("25")})}, Over, Fate::Taken},
        {__LINE__,
         Move::PUT_TILE,
         25,
         Plain,
         {lost, poll(), sentAgain, lost, poll(), sentAgain, lost, poll()},
         Awaited,
         Fate::NotTaken},
        // It was refused when it was repeated: the first time it may have been heard.
        {__LINE__, Move::PUT_TILE, 25, Plain, {repeatRefused}, Awaited, Fate::Unknown},
        {__LINE__, Move::PUT_TILE, 25, Plain, {repeatRefused, poll()}, Awaited, Fate::NotTaken, NoSuchTile},
        {__LINE__, Move::PUT_TILE, 25, Plain, {repeatRefused, poll({throws("25")})}, Over, Fate::Taken},
        {__LINE__, Move::PUT_TILE, 25, Plain, {failure(NoSuchTile, 0, false)}, Awaited, Fate::Unknown},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.line);
        SentMove sent(Ann);
        sent.begin(one.move, one.tile, 0, one.kind == Claim, one.kind == SecondHand);
        for (const Happening& event : one.events)
            event(sent);
        EXPECT_EQ(sent.fate(one.wait == Awaited), one.fate);
        // Just a move that wasn't taken has its refusal compared. A null refusal counts as 0, as
        // after a lost answer, where no server has said why.
        if (one.fate == Fate::NotTaken) {
            EXPECT_EQ(sent.refusal() ? sent.refusal()->id() : 0, one.refusal);
        }
    }
}

}
