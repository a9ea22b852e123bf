/*
 * Builds a die as a cube of six pictured sides and animates two of them to given values. rollDices
 * sets start angles and lets tweens run them to the end pose, while a further turn, m_spin,
 * carries the pair round the middle. meshes reads the angles as they stand, so it gives the right
 * pose at any moment of a roll.
 */
#include "table/furniture/dicez.h"

#include "base/tween.h"
#include "table/furniture/meshbuilder.h"
#include "table/space/repaint.h"

#include <QRandomGenerator>

namespace mj {

static Shape cube()
{
    // The values of the sides, by the turn that brings the upper one there.
    static constexpr struct {
        int value;
        double rx, rz;
    } sides[] = {{1, 0, -90}, {2, 180, 0}, {3, 90, 0}, {4, -90, 0}, {5, 0, 0}, {6, 0, 90}};
    constexpr double half = DiceZ::DICE_SIZE / 2;
    MeshBuilder builder;
    for (const auto& [value, rx, rz] : sides) {
        const Rotation turn = Rotation::of(rx, 0, rz);
        // The picture holds three columns by two rows, counted from 0: the 5 is in column 1 of row
        // 1, at (1/3, 1/2).
        const int column = (value - 1) % 3, row = (value - 1) / 3;
        const QRectF picture(column / 3.0, row / 2.0, 1 / 3.0, 1 / 2.0);
        builder.quad({turn * Point3D{-half, half, half}, turn * Point3D{half, half, half},
                      turn * Point3D{half, half, -half}, turn * Point3D{-half, half, -half}},
                     {picture.topLeft(), picture.topRight(), picture.bottomRight(), picture.bottomLeft()});
    }
    return builder.take();
}

void DiceZ::rollDices(int a, int b)
{
    setDie(m_dice[0], a);
    setDie(m_dice[1], b);
    m_spin = 0;
    // They end side by side, so that none hides the other from the player.
    QRandomGenerator& random = *QRandomGenerator::global();
    // This is 900 or 1080 degrees less up to 20, so nearly a whole number of half turns, which
    // leaves the dice almost on a line from left to right.
    const double spin = 720 + 180 * random.bounded(1, 3) - random.bounded(20.0);
    Tween::to({this, &m_spin}, 1.5, {{&m_spin, spin}},
              {.ease = QEasingCurve::OutQuint, .onUpdate = [] { Repaint::request(); }});
}

void DiceZ::stop()
{
    Tween::killAll(&m_spin);
    for (const Die& die : m_dice)
        Tween::killAll(&die);
}

void DiceZ::setDie(Die& die, int value)
{
    const double turn = QRandomGenerator::global()->bounded(45);
    const struct {
        double fromX, fromZ, toX, toY;
    } rolls[] = {{45, 90, turn, DICE_ROT},
                 {180, 0, DICE_ROT + 180, turn},
                 {-90, 0, DICE_ROT - 90, turn},
                 {90, 0, DICE_ROT + 90, turn},
                 {0, 0, DICE_ROT, turn},
                 {0, -90, turn, DICE_ROT},
                 {die.degrees.x, die.degrees.z, 0, 0}};
    const auto& roll = rolls[value >= 1 && value <= 6 ? value - 1 : 6];
    // The start undoes the turn of the wanted side in cube(), and the tween adds whole turns: the
    // 2 sits at 180, so X runs from 180 to 1620 and ends with the 2 on top.
    die.degrees.x = roll.fromX;
    die.degrees.z = roll.fromZ;
    Tween::to({this, &die}, 2, {{&die.degrees.x, roll.toX}, {&die.degrees.y, roll.toY}},
              {.ease = QEasingCurve::OutQuint, .onUpdate = [] { Repaint::request(); }});
}

QList<MeshData> DiceZ::meshes(const Point3D& place) const
{
    // Built once and shared, so the geometry stays equal from one call to the next and
    // FurniturePiece does not set it again.
    static const Shape shape = cube();
    const Rotation spin = Rotation::aboutY(m_spin);
    QList<MeshData> meshes;
    for (const auto& [position, degrees] : m_dice)
        meshes << MeshData{.geometry = shape,
                           .picture = MeshData::Picture::Dice,
                           .position = place + spin * position,
                           .degrees = (spin * Rotation::of(degrees.x, degrees.y, degrees.z)).angles()};
    return meshes;
}

}
