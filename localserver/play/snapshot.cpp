/*
 * Builds the state of a deal for one viewer, as a client needs it to draw the table at any moment.
 * snapshotOf() finds the viewer's seat, has TileLister write every visible or veiled tile in a
 * fixed order, and then adds counters, winds and the player to move. A spectator has no seat, so
 * all that is veiled stays closed to him.
 */
#include "localserver/play/snapshot.h"

namespace mj::server {

namespace {

class TileLister
{
public:
    TileLister(const Board& board, const Teller& seats, int viewerSeat)
        : m_board(board)
        , m_seats(seats)
        , m_viewerSeat(viewerSeat)
    {
    }

    /// Flowers come before the hands: after one, a client takes the next tile of a hand from the wall's end.
    RecordList<TileDescrDTO> list()
    {
        for (int seat = East; seat < m_board.variant.seats; ++seat)
            add(seat, m_board.hands[seat].aside, "melded");
        for (int seat = East; seat < m_board.variant.seats; ++seat)
            addMelds(seat);
        if (m_board.variant.isTerse()) addDiscards();
        for (int seat = East; seat < m_board.variant.seats; ++seat)
            addHand(seat);
        if (!m_board.variant.isTerse()) addDiscards();
        add(East, m_board.indicators(), "doraIndicator");
        // The slot holds the mover's discard, so it is listed under his name and not yet among the
        // discards.
        if (m_board.slot) add(m_board.mover, {m_board.slot}, "discard_slot");
        return m_list;
    }

private:
    void add(int seat, const TileList& tiles, const char* state, int group = 0)
    {
        for (const Tile t : tiles) {
            const auto entry = std::make_shared<TileDescrDTO>();
            entry->UserId = m_seats.userAt(seat);
            entry->TileId = t;
            entry->State = state;
            entry->Group = group;
            m_list.append(entry);
        }
    }
    // Keeps the number of tiles even when it hides what they are.
    TileList veiled(int seat, const TileList& tiles) const
    {
        return seat == m_viewerSeat ? tiles : TileList(tiles.size(), tile::Closed);
    }
    void addMelds(int seat)
    {
        const Hand& hand = m_board.hands[seat];
        // Groups count from 1 within each seat, and the tiles being passed take the number after
        // the last meld: with two melds they are group 3.
        int group = 0;
        for (const Meld& meld : hand.melds)
            add(seat, meld.isConcealed && m_board.variant.hidesKongs ? veiled(seat, meld.laid) : meld.laid,
                "melded", ++group);
        add(seat, veiled(seat, hand.passing), "melded", ++group);
        if (hand.riichi != Hand::Riichi::No) add(seat, {tile::RiichiStick}, "melded");
    }
    void addHand(int seat)
    {
        const Hand& hand = m_board.hands[seat];
        TileList tiles = veiled(seat, hand.tiles);
        // A dead hand looks wrong to the others, while its owner still sees his tiles. A lit tile
        // has its old mark subtracted as the new one is added, since marks don't add up; in terse
        // variants the others see it lit too, though closed.
        if (seat != m_viewerSeat && hand.isDead)
            tiles.fill(kindOf(tile::Closed) + tile::Wrong);
        else if (hand.isLit && (seat == m_viewerSeat || m_board.variant.isTerse()))
            tiles.last() += tile::Lit - markOf(tiles.last());
        add(seat, tiles, "concealed");
    }
    void addDiscards()
    {
        for (const Board::Discard& discard : m_board.discards)
            add(discard.seat, {discard.tile}, "discards");
    }

    const Board& m_board;
    const Teller& m_seats;
    int m_viewerSeat;
    RecordList<TileDescrDTO> m_list = RecordList<TileDescrDTO>::empty();
};

}

std::shared_ptr<GameSnapshotDTO> snapshotOf(const Board& board, const Teller& seats, int viewer)
{
    using Phase = Board::Phase;
    const int own = seats.seatOf(viewer);
    const auto snapshot = std::make_shared<GameSnapshotDTO>();
    snapshot->PlayersTile = TileLister(board, seats, own).list();
    snapshot->DealDice = board.dice;
    snapshot->DealStateId = board.state;
    snapshot->RoundWind = windLetter(board.roundWind);
    snapshot->RcrCounterValue = board.repeats;
    // Clients count a bet from its declaration.
    const bool isDeclaring = board.hands[board.mover].riichi == Hand::Riichi::Declared;
    snapshot->BetsTotalCount = board.bets + (isDeclaring && board.phase != Phase::Over);

    int side = board.mover;
    // In the Charleston all players choose at once, so each is told that the move is his own; a
    // spectator gets the mover.
    if (board.phase == Phase::Charleston && own != Nobody) side = own;
    const bool isIdle = board.phase == Phase::Intro || board.phase == Phase::Over;
    snapshot->SideMoveNow = windLetter(side);
    // 0 means that no single user is awaited, as in a claim window.
    snapshot->UserIdMoveNow = isIdle || board.phase == Phase::Window ? 0 : seats.userAt(side);
    return snapshot;
}

}
