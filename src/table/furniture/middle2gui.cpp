/*
 * Builds the centre block as one mesh: a skin for the lid and its well, and above it a wind label
 * and an arrow for each seat. The two change methods only store state and drop the cached shape;
 * the next call of meshes() builds it anew and adds the dice. The constructor gives each of the
 * four seats a label, and later calls accept only sides that are keys there.
 */
#include "table/furniture/middle2gui.h"

#include "table/furniture/meshbuilder.h"
#include "table/space/repaint.h"
#include "table/tiles/texturepack.h"

namespace mj {

// TableANE::Opening is 80, so the block leaves 0.2 free on each side of its opening.
static constexpr double HalfSide = 79.8;
static constexpr double WellRadius = 31.6;
/// A shallow tray: the dice stand out of it, in the light.
static constexpr double WellDepth = 4;
static constexpr double CornerRadius = 2;
/// Marks lie this much above the block, so that they don't flicker.
static constexpr double MarkHeight = 0.2;

/// The turns from the south seat to the others.
static const std::pair<Name, double> Seats[] = {
    {Enum::Side::SOUTH, 0}, {Enum::Side::WEST, 90}, {Enum::Side::NORTH, 180}, {Enum::Side::EAST, -90}};

// The side must be one of Seats, as the result is dereferenced unchecked. Readers are: by default
// west, later a seat that changeSideIndicator() has checked.
static double turnOf(const QString& side)
{
    return std::find_if(std::begin(Seats), std::end(Seats),
                        [&](const auto& seat) { return seat.first == side; })
        ->second;
}

Middle2GUI::Middle2GUI()
{
    for (const auto& [side, turn] : Seats)
        m_winds[side] = {side};
}

void Middle2GUI::changed()
{
    // A change of the shape shows by its new pointer, so the old one is dropped and not edited.
    m_shape.reset();
    Repaint::request();
}

void Middle2GUI::changeMoveIndicator(const QString& side, bool on)
{
    // Switching off clears the arrow of whichever seat has it, not just that of the given side.
    m_litArrow = on && m_winds.contains(side) ? side : QString();
    changed();
}

void Middle2GUI::changeSideIndicator(const QString& seatSide, const QString& windSide, bool taken)
{
    // The check comes first because operator[] would add an entry for an unknown seat.
    if (!m_winds.contains(seatSide) || !m_winds.contains(windSide)) return;
    m_winds[seatSide] = {windSide, taken, seatSide};
    changed();
}

Shape Middle2GUI::build() const
{
    const TextureAtlas& pictures = TexturePack::middleTextureATF;
    MeshBuilder builder;
    // From the underside at -10 the skin slants out to the full width at -5, rises to the top at 0
    // and runs inwards to the rim of the well.
    builder.skin({MeshBuilder::outline(58.5, 58.5, 6, -10),
                  MeshBuilder::outline(HalfSide, HalfSide, CornerRadius, -5),
                  MeshBuilder::outline(HalfSide, HalfSide, CornerRadius, 0),
                  MeshBuilder::outline(WellRadius, WellRadius, WellRadius, 0)},
                 pictures.part("top"));
    // Starts on the circle where the top ended, so that no gap shows; the point at the end closes
    // the well's floor.
    builder.skin({MeshBuilder::outline(WellRadius, WellRadius, WellRadius, 0),
                  MeshBuilder::outline(WellRadius, WellRadius, WellRadius, -WellDepth),
                  MeshBuilder::outline(0, 0, 0, -WellDepth)},
                 pictures.part("well"));
    for (const auto& [side, turn] : Seats) {
        const Rotation toSeat = Rotation::aboutY(turn);
        const WindLabel label = m_winds.value(side);
        // All the room between the well and the arrow. Across its side a label has no room for its length.
        const double readerTurn = turnOf(label.reader);
        // The south label read from the west differs by 90 and gets a width of 26. Read from its
        // own seat or the opposite one, the remainder is 0 and it gets 56.
        const bool isAcross = std::fmod(readerTurn - turn, 180) != 0;
        builder.flat(toSeat * Point3D{0, MarkHeight, -45.3}, isAcross ? 26 : 56, 26, readerTurn,
                     pictures.part("wind_" + label.wind + (label.isLit ? "_lit" : "")));
        builder.flat(toSeat * Point3D{0, MarkHeight, -62}, 100, 6, turn,
                     pictures.part(m_litArrow == side ? "arrow_lit" : "arrow"));
    }
    return builder.take();
}

QList<MeshData> Middle2GUI::meshes() const
{
    if (!m_shape) m_shape = build();
    // The dice's centre lies half a die above the well's floor. The block's own position is
    // included, so the dice rise with it.
    return QList<MeshData>{MeshData::of(*this, m_shape)} +
           m_dice.meshes(position + Point3D{0, DiceZ::DICE_SIZE / 2 - WellDepth, 0});
}

}
