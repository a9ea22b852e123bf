/*
 * Rebuilds one viewer's table from the message stream and compares it with the server's board.
 * restore() starts from a snapshot, follow() feeds new messages to play(), and play() moves tiles
 * between hands, melds, discards and the slot by way of take(), receive() and rename(). The hands
 * of others are kept as closed tiles, so for them only the number counts. check() belongs after
 * follow() has caught up with the stream, since it compares with the board as it is now.
 */
#include "mirror.h"

#include "base/failure.h"
#include "settings/vocabulary/enum.h"

namespace mj::server {

namespace {

void require(bool isSo, const QString& what)
{
    if (!isSo) throw Failure(what);
}

/// Qt's own comparison of two empty lists hands a null pointer to memcmp().
bool isSame(const TileList& a, const TileList& b)
{
    // With both ends given, lists of different length are unequal. The order counts, which the
    // discards rely on.
    return std::equal(a.begin(), a.end(), b.begin(), b.end());
}

// Both lists are taken by value and sorted here, so the order in which tiles were received or
// renamed doesn't matter.
void requireSame(TileList seen, TileList real, const char* what)
{
    std::sort(seen.begin(), seen.end());
    std::sort(real.begin(), real.end());
    if (!isSame(seen, real))
        throw Failure(QString("%1 is %2 and should be %3").arg(what, textOf(seen), textOf(real)));
}

TileList closed(const TileList& tiles)
{
    return TileList(tiles.size(), tile::Closed);
}

// Kinds are compared rather than whole values, so a mark on a closed tile doesn't make it an open
// one.
bool isClosed(Tile t)
{
    return kindOf(t) == kindOf(tile::Closed);
}

}

// Adds to the rows and counters without clearing them, so it expects a Mirror that has played
// nothing yet.
void Mirror::restore(const GameSnapshotDTO& snapshot)
{
    m_lastId = snapshot.LastPeek;
    m_knowsLocks = false;
    for (const auto& entry : snapshot.PlayersTile) {
        // Indicators and riichi sticks are not counted as taken from the wall. Counting them would
        // upset the sum of tiles in check().
        if (entry->State == "doraIndicator" || entry->TileId == tile::RiichiStick) continue;
        ++m_fromWall;
        Seat& seat = m_seats[entry->UserId];
        if (entry->State == "concealed") receive(entry->UserId, entry->TileId, true);
        if (entry->State == "melded") seat.laid.append(entry->TileId);
        if (entry->State == "discards") seat.discards.append(entry->TileId);
        m_inSlot += entry->State == "discard_slot";
    }
}

void Mirror::follow(const Stream& stream)
{
    for (const auto& message : stream.after(m_lastId, m_viewer)) {
        // Noted before the message is played, so a message that fails is not played again by the
        // next call.
        m_lastId = message->Id;
        TileList tiles;
        // "11^12" gives 11 and 12. A text that is no number gives 0, and an empty message still
        // gives one 0, so the loop in play() runs at least once even for messages without tiles.
        for (const QString& number : message->Message.split('^'))
            tiles.append(number.toInt());
        try {
            play(message->Type, message->UserId, tiles);
            // When one player has finished with his flowers, the tiles of all the others lose
            // their light, while his own keep it.
            if (message->Type == Msg::REPLACE_FLOWERS && message->Message == "end")
                for (const int user : m_seats.keys())
                    if (user != message->UserId) dim(user);
        } catch (const Failure& failure) {
            // Thrown anew with the message and the viewer in front, as the inner text tells
            // neither.
            throw Failure(QString("%1:%2 %3 for %4: %5")
                              .arg(message->UserId)
                              .arg(message->Type)
                              .arg(message->Message)
                              .arg(m_viewer)
                              .arg(failure.message()));
        }
    }
}

void Mirror::receive(int user, Tile t, bool isSecret)
{
    // A secret tile must be open to its owner and closed to the rest. A closed one for the viewer
    // gives true against false and throws, as does an open one for somebody else. Tiles that all
    // may see skip the test.
    require(!isSecret || isClosed(t) == (user != m_viewer), "the wrong viewer sees the tile");
    m_seats[user].hand.append(user == m_viewer ? t : tile::Closed);
}

void Mirror::take(int user, Tile name)
{
    // The viewer's tile must match with its marks, so a lit tile isn't found under its plain name.
    // For others, any closed tile will do.
    require(m_seats[user].hand.removeOne(user == m_viewer ? name : tile::Closed), "not in the hand");
}

void Mirror::rename(int user, Tile from, Tile to)
{
    // Only the viewer's tiles have names here, so a new name for somebody else's means that he has
    // been told too much.
    require(user == m_viewer, "the wrong viewer sees the tile");
    take(user, from);
    receive(user, to, false);
}

void Mirror::dim(int user)
{
    for (Tile& t : m_seats[user].hand)
        if (markOf(t) == tile::Lit) t -= tile::Lit;
}

void Mirror::play(int type, int user, const TileList& tiles)
{
    if (type == Msg::NEW_DEAL) {
        m_seats.clear();
        m_inSlot = m_fromWall = 0;
        // From a new deal on every lock is told, so the marks can be followed again after a
        // snapshot.
        m_knowsLocks = true;
    }
    if (type == Msg::USER_CAN_MAKE_MOVE) require(user == m_viewer, "somebody else's offers");
    if (type == Msg::REDEEM_JOKER_START || type == Msg::REDEEM_JOKER_END)
        m_isRedeeming = type == Msg::REDEEM_JOKER_START;
    if (type == Msg::START_CHARLESTONES) dim(m_viewer);

    for (Tile t : tiles) {
        // The entry is made here if need be. take() and receive() then find it for the same user
        // and insert nothing, which keeps this reference valid.
        Seat& seat = m_seats[user];
        // After a snapshot the hand holds its locked tiles under plain names, so the mark is taken
        // off before the tile is looked for.
        if (!m_knowsLocks && markOf(t) == tile::Locked) t -= tile::Locked;
        switch (type) {
        case Msg::FROM_WALL_TO_CONCEALED:
        case Msg::FROM_DEADWALL_TO_CONCEALED:
            ++m_fromWall;
            receive(user, t, true);
            break;
        case Msg::FROM_WALL_TO_MELDED:
        case Msg::FROM_DEADWALL_TO_MELDED:
            ++m_fromWall;
            seat.laid.append(t);
            break;
        case Msg::FROM_CONCEALED_TO_SLOT:
            // The message names the tile as it lies, lit if just drawn. Dimming first would change
            // that name and take() wouldn't find it.
            take(user, t);
            dim(user);
            ++m_inSlot;
            break;
        case Msg::FROM_CONCEALED_TO_MELDED:
            take(user, t);
            dim(user);
            seat.laid.append(markOf(t) == tile::Lit ? pieceOf(t) : t);
            break;
        case Msg::FROM_CONCEALED_TO_MELDED_HIDDEN:
            // Here the order is the other way round: the message may carry marks of the meld, so
            // the plain piece is looked for, and a lit tile must be dimmed to match it.
            dim(user);
            take(user, pieceOf(t));
            seat.laid.append(t);
            break;
        case Msg::FROM_CONCEALED_TO_MELDED_CHARLESTONE:
            take(user, t);
            seat.laid.append(t);
            break;
        case Msg::FROM_MELDED_TO_USER_CHARLESTONE:
        case Msg::REDEEM_JOKER_EXCHANGE_MELDED_ON_SLOT:
            require(seat.laid.removeOne(t), "not among the melds");
            ++m_inSlot;
            break;
        case Msg::FROM_USER_TO_CONCEALED_CHARLESTONE:
        case Msg::FROM_SLOT_TO_CONCEALED:
            // Tested before it is lowered: with one tile in the slot, 1 passes and 0 is left.
            require(m_inSlot-- > 0, "the slot is empty");
            // Passed tiles and those of a joker's redemption are secret. A claimed discard has
            // been seen by all, so its open name is no fault for any viewer.
            receive(user, t, type == Msg::FROM_USER_TO_CONCEALED_CHARLESTONE || m_isRedeeming);
            break;
        case Msg::FROM_SLOT_TO_MELDED:
        case Msg::TEST_TOMELDED:
        case Msg::FROM_SLOT_TO_DISCARDS:
            require(m_inSlot-- > 0, "the slot is empty");
            (type == Msg::FROM_SLOT_TO_DISCARDS ? seat.discards : seat.laid).append(t);
            break;
        case Msg::END_TAKE_BLOCK:
            dim(user);
            break;
        case Msg::DEFINE_JOKER:
            // Those who aren't to know get a closed tile, and nothing changes on their table.
            if (!isClosed(t)) rename(user, tile::Joker, t);
            break;
        case Msg::UNDEFINE_JOKER:
            if (!isClosed(t)) rename(user, t, tile::Joker);
            break;
        case Msg::LOCK_TILE:
            if (m_knowsLocks) rename(user, t, t + tile::Locked);
            break;
        case Msg::UNLOCK_TILE:
            if (m_knowsLocks) rename(user, t, t - tile::Locked);
            break;
        default:
            break;
        }
    }
}

void Mirror::check(const Play& play) const
{
    const Board& board = play.board();
    // Between messages the slot holds one tile or none, which is all that the board can tell.
    require(m_inSlot == (board.slot != 0), "the slot differs");
    // No tile may be lost or doubled: those that left the wall and those still in it make up the
    // whole set, with or without flowers.
    require(m_fromWall + board.wall.tiles().size() == m_variant.tiles(board.rules.flowers).size(),
            "the wall differs");
    for (int wind = East; wind < m_variant.seats; ++wind) {
        const int user = play.teller().userAt(wind);
        const Hand& hand = board.hands[wind];
        // A user of whom nothing has been told gets empty rows, and no entry is added to the const
        // table.
        const Seat seat = m_seats.value(user);
        const bool isOwn = user == m_viewer;

        TileList held, laid = hand.aside + (isOwn ? hand.passing : closed(hand.passing)),
                       locked = m_knowsLocks ? hand.locked : TileList();
        // Each lock is used up by the tile it marks: with 21 twice in the hand and one 21 locked,
        // the first gets the mark and the second stays plain.
        for (qsizetype i = 0; i < hand.tiles.size(); ++i)
            held.append(hand.asItLies(i) + (locked.removeOne(hand.asItLies(i)) ? tile::Locked : 0));
        // A concealed kong is expected closed just where the variant hides it and the viewer isn't
        // its owner.
        for (const Meld& meld : hand.melds)
            laid += meld.isConcealed && m_variant.hidesKongs && !isOwn ? closed(meld.laid) : meld.laid;
        requireSame(seat.hand, isOwn ? held : closed(held), "a hand");
        requireSame(seat.laid, laid, "a row of melds");
        require(isSame(seat.discards, board.discardsOf(wind)), "the discards differ");
    }
}

}
