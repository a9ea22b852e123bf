#include "table/seats/playerlayout.h"

#include "settings/config/coresettings.h"
#include "table/seats/meldedrow.h"
#include "table/wall/wallsizes.h"

namespace mj {

namespace STATES = GTile::STATES;

/// With two hands a player, one lies in front of the other.
static constexpr double HandsApart = 30;
/// Melds that lie in the middle lie this much nearer to it.
static constexpr double MeldsInCenter = 180;
static constexpr double OverScale = 1.2;
/// In thicknesses of a tile; they lean, so one would not do.
static constexpr double DragNearer = 1.25;
/// The slot tile leaves room for the ring of its timer.
static constexpr double SlotShift = 5;
/// Where the melded row ends.
static constexpr double MeldsEnd = Tile3D::BOARD_W / 2 - 50;
/// Between the concealed row and the melds.
static constexpr double MeldsGap = 8;
/// Enough for a sextet beside all the places of the hand that it was taken from.
static constexpr double SmallestMelds = 0.64;
/// Where the rim of the table begins.
static constexpr double RimEdge = 373;
/// So much of a standing flower does the own hand hide.
static constexpr double FlowersLift = 14;
/// The outer edge of the wall.
static constexpr double WallEdge = 261;

static double pitch()
{
    return Tile3D::WIDTH_SPACE * SeatSizes::SCALE();
}

double PlayerLayout::zPos() const
{
    const bool far = NORTH == seat() || EAST == seat();
    const double line = far ? -startZ : startZ;
    if (!doubleDackMode) return line;
    return line + (SOUTH == seat() || EAST == seat() ? HandsApart : -HandsApart);
}

int PlayerLayout::getTileIndexByX(double x) const
{
    const GameTile* drawn =
        tilePlacementIsTop()
            ? lastTile(m_concealed, [](const GameTile* tile) { return tile->isHighlighted(); })
            : nullptr;
    const int raised = drawn ? drawn->inHandIndex() : -1;
    const double firstEdge = startX + TW;
    if (x < firstEdge) return 0;
    for (int i = 1; i < concealedCount(); ++i)
        if (x < firstEdge + i * pitch()) return raised >= 0 && raised <= i ? i + 1 : i;
    return concealedCount() - 1;
}

void PlayerLayout::dragTile(GameTile* tile, double x)
{
    // Closes the gap that a claim has left.
    updateCTiles();
    const int index = getTileIndexByX(x);
    if (index != tile->inHandIndex()) changeCTileIndex2(tile, index);
    MntParams move = placed({0, TH2, startZ - DragNearer * TD}, conc().selected, SCALE());
    move.x = x;
    move.immediate = true;
    tile->tile3D.moveAndTransform(move);
}

void PlayerLayout::setTileOver(GameTile* tile)
{
    if (m_overTile && m_overTile != tile) m_overTile->setIsOver(false);
    m_overTile = tile;
    if (tile) tile->setIsOver(true);
}

MntParams PlayerLayout::placed(const Rotation::Vector& anchor, const TilePosRot& pose, double scale) const
{
    const Rotation::Vector& turn = pose.rot.at(side());
    return {.x = anchor.x + pose.pos.x,
            .y = anchor.y + pose.pos.y,
            .z = anchor.z + pose.pos.z,
            .rx = turn.x,
            .ry = turn.y,
            .rz = turn.z,
            .scale = scale};
}

MntParams PlayerLayout::throwMove(GameTile* tile) const
{
    if (!tile->prepareToThrowPos)
        tile->prepareToThrowPos =
            discards->getTilePositionByIndex(tile->side, discards->getNextTileIndex(tile->side));
    const TilePosition& place = *tile->prepareToThrowPos;
    const double aside = CoreSettings::GAME.effTileTimer ? 0 : SlotShift;
    return {.x = place.x + aside,
            .y = place.y,
            .z = place.z - aside,
            .rx = 90,
            .ry = place.yRotation,
            .rz = 0,
            .scale = place.scale};
}

static bool liesOpen(const GameTile* tile)
{
    return (tile->isShown() && tile->id() != GTile::CLOSED) || tile->isForceOpened();
}

MntParams PlayerLayout::concealedMove(GameTile* tile) const
{
    const int count = concealedCount();
    const int index = tile->inHandIndex();
    const bool onTop = tilePlacementIsTop() && count > 3;
    Rotation::Vector anchor{startX + pitch() * index, 0, startZ};
    const GameTile* drawn = onTop ? getHilightedTile() : nullptr;
    // The row closes the gap of the tile that lies on top.
    if (drawn && !drawn->isShown() && drawn->inHandIndex() < index) anchor.x -= pitch();

    if (liesOpen(tile)) return placed(anchor, conc().opened, SCALE());
    if (tile->prepareToThrow() && discards) return throwMove(tile);
    if (tile->choosedForCharlestone()) return placed(anchor, conc().selected, SCALE());
    if (onTop && tile->isHighlighted()) {
        if (index == count - 2) anchor.x -= TW;
        if (index == count - 1) anchor.x -= 2 * TW + TS;
        return placed(anchor, conc().top_placed, SCALE());
    }
    return placed(anchor, conc().regular, tile->isOver() ? SCALE() * OverScale : SCALE());
}

void PlayerLayout::updateConcealedTile(GameTile* tile)
{
    if (!tile->isDragging()) mnt(tile, concealedMove(tile));
    // The flowers make room for a hand that is laid open.
    if (wallIsOpen() || liesOpen(tile)) updateTilesFlowers();
}

double PlayerLayout::meldsStart() const
{
    // An American kong is given no tile for its fourth.
    const int withDrawnTile = std::max(concealedCount() / 3 * 3 + 2, 14 - meldedCount());
    // A claim leaves a gap in it.
    const int asItLies = m_concealed.isEmpty() ? 0 : m_concealed.last()->inHandIndex() + 1;
    return startX + std::max(withDrawnTile, asItLies) * pitch() + MeldsGap;
}

double PlayerLayout::meldedFit() const
{
    const double width = calculateMeldedWidth();
    if (meldedInCenter || width == 0) return 1;
    return std::clamp((MeldsEnd - meldsStart()) / width, SmallestMelds, 1.0);
}

bool PlayerLayout::showsCoveredKong(int index) const
{
    const GameTile* upper = m_melded[index];
    const GameTile* last = m_melded.value(index + 1);
    return SOUTH == seat() && upper->isKong && upper->id() != GTile::CLOSED && last &&
           last->state() == STATES::TURNED_BACK;
}

void PlayerLayout::updateTilesMelded()
{
    const double fit = meldedFit();
    const TilesTransform& meld = poses().meld;
    double x = meldedInCenter ? -meldedShiftedCount() * pitch() : MeldsEnd - calculateMeldedWidth();
    // In the far corner they would lie behind a neighbour's hand and the screen's signs.
    if (NORTH == seat() && !meldedInCenter && fit == 1) x = meldsStart();
    double towardCenter = 0;
    MntParams claimed;

    for (int i = 0; i < meldedCount(); ++i) {
        GameTile* tile = m_melded[i];
        tile->setInHandIndex(i);
        const bool back = tile->state() == STATES::TURNED_BACK && !showsCoveredKong(i);
        MntParams move;
        switch (tile->state()) {
        case STATES::MELDED_FROM_LEFT:
            move = placed({x, 0, startZ}, meld.turned_left, SCALE());
            break;
        case STATES::MELDED_FROM_RIGHT:
            move = placed({x, 0, startZ}, meld.turned_right, SCALE());
            break;
        case STATES::MELDED_FROM_CENTER:
            move = placed({x, 0, startZ}, tile->isKong ? meld.turned_left_kong : meld.turned_left, SCALE());
            break;
        case STATES::MELDED_SANMA:
            // Beside the claimed tile before it.
            move = claimed;
            move.z += TW + TS;
            break;
        default:
            if (meldedInCenter && !tile->isKong) towardCenter = MeldsInCenter;
            const TilePosRot& pose = tile->isKong ? (back ? meld.turned_back_kong : meld.regular_top)
                                     : meldedInCenter
                                         ? (back ? meld.turned_back_no_pitch : meld.regular_no_pitch)
                                         : (back ? meld.turned_back : meld.regular);
            move = placed({x, 0, startZ + towardCenter}, pose, SCALE());
        }
        claimed = move;
        x += MeldedRow::width(tile);
        if (fit < 1) {
            move.x = MeldsEnd + (move.x - MeldsEnd) * fit;
            move.y *= fit;
            move.z = startZ + (move.z - startZ) * fit;
            move.scale *= fit;
        }
        mnt(tile, move);
    }
}

bool PlayerLayout::handIsOpen() const
{
    return firstTile(m_concealed, liesOpen);
}

void PlayerLayout::updateTilesFlowers()
{
    TilePosRot pose = poses().flwr.regular;
    double z = startZflowers, y = 0;
    double fit = 1;
    if (wallIsOpen()) {
        // The opened wall takes their place. They stand before a closed hand and behind one that lies open,
        // the own ones always before it.
        pose = isViewed() ? poses().flwr.upright : poses().flwr.inward;
        z = -WallSizes::startV - 1.5 * WallSizes::TH;
        if (handIsOpen() && !isViewed()) {
            z = startZ - TH;
            fit = std::min(1.0, (z + RimEdge) / FD);
            pose.pos = {pose.pos.x * fit, pose.pos.y * fit, pose.pos.z * fit};
        }
    } else if (isViewed() && !handIsOpen()) {
        // The own hand would hide flat ones: they stand high, with their backs to the wall, and look over it.
        pose = poses().flwr.standing;
        z = -WallEdge;
        y = FlowersLift;
    }
    for (int i = 0; i < flowerCount(); ++i)
        mnt(m_flowers[i], placed({startXflowers + i * (FW + FS), y, z}, pose, SCALE_FLOWER * fit));
}

void PlayerLayout::mnt(GameTile* tile, MntParams move) const
{
    const auto turnTo = [&move](double x, double z) {
        move.x = x;
        move.z = z;
    };
    // A tile on its way to the discards has a place of the table already.
    const double nearer = tile->prepareToThrow() ? 0 : HandsApart;
    if (SOUTH == seat()) {
        if (doubleDackMode) move.z += nearer;
    } else if (WEST == seat()) {
        doubleDackMode ? turnTo(move.x, move.z - nearer) : turnTo(move.z, -move.x);
    } else if (NORTH == seat()) {
        turnTo(-move.x, -move.z - (doubleDackMode ? HandsApart : 0));
    } else {
        doubleDackMode ? turnTo(-move.x, -move.z + HandsApart) : turnTo(-move.z, move.x);
    }
    move.duration = SPD;
    move.overwrite = Overwrite::All;
    move.needYMult = std::exchange(tile->needYMult, false);
    TileMesh& mesh = tile->tile3D;
    // A row is laid out again for each of its tiles. One that flies keeps its way, or at least its arc.
    if (!move.needYMult && mesh.isHeadingFor(move)) return;
    const TilePosition& at = mesh.position();
    if (GTile::TYPES::MELDED == tile->type() && mesh.isOnArc() &&
        std::max(std::abs(at.x), std::abs(at.z)) < WallEdge)
        move.needYMult = true;
    mesh.moveAndTransform(move);
}

}
