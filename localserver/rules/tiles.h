#pragma once

#include <QList>
#include <QStringList>

namespace mj::server {

/// A tile as messages name it. The last two digits are its kind: 11 to 39 the suits, 41 to 43 dragons, 51 to
/// 54 winds, 61 to 74 flowers. The hundreds say how it lies, and a red five has a thousand more.
using Tile = int;
using TileList = QList<Tile>;

namespace tile {

constexpr Tile Closed = 101, Joker = 81, Blind = 90, RiichiStick = 91;
constexpr Tile WhiteDragon = 43, EastWind = 51, NorthWind = 54, FirstFlower = 61;
constexpr int Red = 1000;

constexpr int FaceDown = 100, Lit = 200, Wrong = 300, Defined = 400, FromLeft = 500, FromAcross = 600,
              FromRight = 700, Locked = 800, Added = 900;
/// A discard with the mark of a claim from the left lies sideways.
constexpr int Sideways = FromLeft;

}

constexpr int kindOf(Tile t)
{
    return t % 100;
}
constexpr int markOf(Tile t)
{
    return t % 1000 - t % 100;
}
constexpr int suitOf(Tile t)
{
    return kindOf(t) / 10;
}
constexpr int numberOf(Tile t)
{
    return t % 10;
}
constexpr bool isSuited(Tile t)
{
    return kindOf(t) < 40;
}
constexpr bool isDragon(Tile t)
{
    return suitOf(t) == 4;
}
constexpr bool isFlower(Tile t)
{
    return suitOf(t) == 6 || suitOf(t) == 7;
}
constexpr bool isSimple(Tile t)
{
    return isSuited(t) && numberOf(t) > 1 && numberOf(t) < 9;
}
constexpr bool isJoker(Tile t)
{
    return kindOf(t) == tile::Joker || markOf(t) == tile::Defined;
}
/// The piece itself, however it lies and whatever it stands for.
constexpr Tile pieceOf(Tile t)
{
    return isJoker(t) ? tile::Joker : t - markOf(t);
}
/// Tiles of one group count as equal: all flowers do.
constexpr int groupOf(Tile t)
{
    return isFlower(t) ? tile::FirstFlower : kindOf(t);
}

inline QString textOf(const TileList& tiles, QChar separator = '^')
{
    QStringList texts;
    for (const Tile t : tiles)
        texts.append(QString::number(t));
    return texts.join(separator);
}

/// Seats are counted by their winds, from 0 for east.
constexpr int East = 0, Nobody = -1;
inline QString windLetter(int seat)
{
    return QChar("eswn"[seat]);
}

}
