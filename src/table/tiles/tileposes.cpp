/*
 * Works out how a tile is turned and where it sits beside its anchor, for each kind of place.
 * build() describes every pose once, and pose() derives from it the angles for four sides, among
 * which TileRot::at() chooses. Sizes and pitches come from SeatSizes at the time of the call, so a
 * change there shows only in poses built afterwards.
 */
#include "table/tiles/tileposes.h"

#include "settings/vocabulary/enum.h"
#include "table/seats/seatsizes.h"

namespace mj {

const Rotation::Vector& TileRot::at(const QString& side) const
{
    if (Enum::Side::WEST == side) return w;
    if (Enum::Side::NORTH == side) return n;
    if (Enum::Side::EAST == side) return e;
    // South and any unknown text end here.
    return s;
}

/// Turns the tile, sets it beside its anchor and pitches both about the line of the row.
static TilePosRot pose(const Rotation& turn, const Rotation::Vector& offset, double pitch = 0)
{
    const Rotation lean = Rotation::aboutX(pitch);
    // Read from right to left: first the tile's own turn, then the lean, last the yaw toward the
    // side.
    const auto anglesAt = [&](double yaw) { return (Rotation::aboutY(yaw) * lean * turn).angles(); };
    // The offset gets the lean but no yaw. It is one for all sides, and whoever uses it has to
    // turn it to the side.
    return {lean * offset, {anglesAt(0), anglesAt(90), anglesAt(180), anglesAt(-90)}};
}

TilePoses TilePoses::build()
{
    using S = SeatSizes;
    const double TW = S::TW, TH = S::TH, TD = S::TD;
    const double TW2 = S::TW2, TH2 = S::TH2, TD2 = S::TD2;
    const double pitchC = S::pitchAngleC(), pitchM = S::pitchAngleM(), viewed = S::concealedAngle;

    const Rotation standing;
    const Rotation across = Rotation::aboutZ(90);
    const Rotation faceUp = Rotation::aboutX(90);
    // The half turn about z follows the pitch and brings the other broad side up.
    const Rotation faceDown = Rotation::aboutZ(180) * faceUp;
    const Rotation toLeft = Rotation::aboutY(-90) * faceUp;
    const Rotation toRight = Rotation::aboutY(90) * faceUp;
    // Claimed tiles keep to the far edge of the row on racks, else to the near one.
    const double turnedZ = S::alignTop() ? -TW2 : -TH + TW2;

    TilePoses poses;
    // Offsets lead from the anchor to the tile's centre. The top_placed tile lies across above a
    // standing one, so its height adds a whole TH; a selected tile is the regular one raised by
    // TW2.
    poses.conc_regular = {
        .regular = pose(standing, {TW2, TH2, -TD2}, pitchC),
        .opened = pose(faceUp, {TW2, TD2, -TH2}, pitchC),
        .top_placed = pose(across, {TH2, TH + TW2, -TD2}, pitchC),
        .selected = pose(standing, {TW2, TH2 + TW2, -TD2}, pitchC),
    };
    // The lean by the viewing angle applies to all but opened, which lies flat on the table.
    poses.conc_player = {
        .regular = pose(standing, {TW2, TH2 - TD2, -TW + TD2}, viewed),
        .opened = pose(faceUp, {TW2, TD2, -TH2}),
        .top_placed = pose(across, {TW2, TH + TW2 - TD2, -TW + TD2}, viewed),
        .selected = pose(standing, {TW2, TH2 + TW2 - TD2, -TW + TD2}, viewed),
    };
    // TD2 + TD puts a tile one layer up, on top of another. With -TW2 it reaches back over the
    // tile before the anchor.
    poses.meld = {
        .regular = pose(faceUp, {TW2, TD2, -TH2}, pitchM),
        .regular_top = pose(faceUp, {-TW2, TD2 + TD, -TH2}, pitchM),
        .regular_no_pitch = pose(faceUp, {TW2, TD2, -TH2}),
        .turned_left = pose(toLeft, {TH2, TD2, turnedZ}, pitchM),
        .turned_right = pose(toRight, {TH2, TD2, turnedZ}, pitchM),
        .turned_left_kong = pose(toLeft, {TW2 - S::TWH2, TD2 + TD, turnedZ}, pitchM),
        .turned_back = pose(faceDown, {TW2, TD2, -TH2}, pitchM),
        .turned_back_no_pitch = pose(faceDown, {TW2, TD2, -TH2}),
        .turned_back_kong = pose(faceDown, {-TW2, TD2 + TD, -TH2}, pitchM),
    };
    poses.flwr.regular = pose(faceUp, {S::FW2, S::FD2, -S::FH2});
    poses.flwr.upright = pose(standing, {S::FW2, S::FH2, -S::FD2});
    poses.flwr.inward = pose(Rotation::aboutY(180), {S::FW2, S::FH2, -S::FD2});
    poses.flwr.standing = pose(standing, {S::FW2, S::FH2, -S::FD2}, viewed);
    // Leaning carries the point at height FH above the anchor off in z. Taking that shift away
    // brings this point back over the line of the row and moves the foot instead.
    poses.flwr.standing.pos.z -= (Rotation::aboutX(viewed) * Rotation::Vector{0, S::FH, 0}).z;
    return poses;
}

}
