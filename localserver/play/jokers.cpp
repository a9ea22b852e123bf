/*
 * Lets a seat label its jokers, clear a label, and swap a joker in a laid meld for the real tile.
 * The label is part of the tile's number, Defined plus the kind, so a change rewrites the entry in
 * the hand and is then told to the clients. standIn builds on undefine, and redeem relies on the
 * list that Offers makes.
 */
#include "localserver/play/jokers.h"

#include "localserver/play/offers.h"
#include "localserver/refusal.h"

namespace mj::server {

void Jokers::define(int seat, int kind)
{
    Hand& hand = m_board.hands[seat];
    const qsizetype index = hand.find(tile::Joker);
    if (index < 0 || isJoker(kind) || !m_board.variant.tiles(true).contains(kind))
        throw Refusal(Refusal::BadTile, "There is no joker to stand for this tile.");
    // A client may take any of its jokers for the one meant, so none may differ by being lit.
    if (hand.drawn() == tile::Joker) {
        hand.isLit = false;
        m_tell.all(Msg::END_TAKE_BLOCK, seat);
    }
    hand.tiles[index] = tile::Defined + kind;
    m_tell.veiled(Msg::DEFINE_JOKER, seat, {hand.tiles[index]});
}

qsizetype Jokers::undefine(int seat, Tile joker)
{
    Hand& hand = m_board.hands[seat];
    const qsizetype index = hand.find(joker);
    if (index < 0 || markOf(joker) != tile::Defined)
        throw Refusal(Refusal::BadTile, "There is no such joker.");
    hand.tiles[index] = tile::Joker;
    m_tell.veiled(Msg::UNDEFINE_JOKER, seat, {joker});
    return index;
}

TileList Jokers::standIn(int seat, TileList tiles, int kind)
{
    Hand& hand = m_board.hands[seat];
    TileList defined;
    for (Tile& t : tiles) {
        if (!isJoker(t) || t == tile::Defined + kind) continue;
        // A joker with another label is cleared first, and undefine hands back its place. As the
        // new label is written at once, find cannot give the same plain joker again for the next
        // tile.
        const qsizetype index = t == tile::Joker ? hand.find(t) : undefine(seat, t);
        defined.append(t = hand.tiles[index] = tile::Defined + kind);
    }
    if (!defined.isEmpty()) m_tell.veiled(Msg::DEFINE_JOKER, seat, defined);
    return tiles;
}

void Jokers::redeem(int seat, Tile joker)
{
    const QList<Offers::Redemption> all = Offers::redemptions(m_board, seat);
    const auto found =
        std::find_if(all.begin(), all.end(), [=](const auto& one) { return one.joker == joker; });
    if (found == all.end()) throw Refusal(Refusal::BadTile, "This joker cannot be redeemed.");

    Hand& hand = m_board.hands[seat];
    // Red tiles stand last in a group, so a plain one is given up if he has one.
    const Tile real = hand.ofGroup(groupOf(joker)).first();
    TileList& laid = m_board.hands[found->owner].melds[found->meld].laid;
    laid[laid.indexOf(joker)] = real;
    m_tell.all(Msg::REDEEM_JOKER_START, seat, kindOf(joker));
    m_tell.all(Msg::FROM_CONCEALED_TO_SLOT, seat, hand.takeAt(hand.find(real)));
    // The real tile finds its place by the joker, which therefore leaves after it.
    m_tell.all(Msg::FROM_SLOT_TO_MELDED, found->owner, real);
    m_tell.all(Msg::REDEEM_JOKER_EXCHANGE_MELDED_ON_SLOT, found->owner, joker);
    m_tell.veiled(Msg::FROM_SLOT_TO_CONCEALED, seat, {tile::Joker});
    m_tell.all(Msg::REDEEM_JOKER_END, seat);
    hand.tiles.append(tile::Joker);
    // Offers wants hasDrawn for a win on the own turn. The joker thus counts like a drawn tile,
    // even if the turn began with a claim.
    hand.hasDrawn = true;
}

}
