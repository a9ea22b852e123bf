/*
 * Builds scenes on the table and hands the name of each to a callback that takes the picture. A
 * scene makes a new ScriptedDeal, plays it up to a named step and then calls the table directly to
 * add what the deal lacks. The scenes share the one table instance, and waiting is done by
 * advancing the Scheduler, so nothing here depends on real time.
 */
#include "tabledetails.h"

#include "base/scheduler.h"
#include "gamescreen/registration.h"
#include "gamescreen/seats/playerbar.h"
#include "table/demo/scripteddeal.h"

using namespace mj;

namespace {

using Picture = std::function<void(const QString&)>;

const QString Own = Player::SOUTH;
// The positions serve as seat numbers: flowers() and openWall() index into this list, and
// fourKongs() decides by position which melds lie flat.
const QStringList Sides{Player::SOUTH, Player::EAST, Player::NORTH, Player::WEST};

SpaceMobileFlex& table()
{
    return SpaceMobileFlex::getInstance();
}

// Plays the steps up to and including the named one and lets the time of each pass, the last one's
// too. The names are compared by content. A name that no step bears plays the whole deal.
void playUntil(const ScriptedDeal& deal, QByteArrayView last)
{
    for (const ScriptedDeal::Step& step : deal.steps()) {
        step.play();
        Scheduler::advance(step.seconds * 1000);
        if (last == step.name) return;
    }
}

void dice(const Picture& picture)
{
    const ScriptedDeal deal({});
    playUntil(deal, "wall");
    table().rollDices(4, 6);
    // This scene waits for its own moment, because showTableDetails() gives it the callback
    // without the added two seconds.
    Scheduler::advance(2200);
    picture("dice");
}

void flowers(const Picture& picture)
{
    const ScriptedDeal deal({});
    playUntil(deal, "promoted-kong");
    table().wallCreateDeadWall(14);
    for (int flower : {61, 63, 64, 72})
        table().from_wall_to_melded(Own, flower, -1, false, true);
    // East gets 62, north 71 and 73, west 74. With the four laid for the own seat above, each of
    // the eight flowers lies on the table once.
    for (const auto& [seat, flower] : {std::pair{1, 62}, {2, 71}, {2, 73}, {3, 74}})
        table().from_wall_to_melded(Sides[seat], flower, -1, false, true);

    const char* names[] = {"Margaret", "Kenji Watanabe", "Li Na", "A player with a very long name"};
    const char* countries[] = {"GB", "JP", "CN", "US"};
    // The bars are made as children of this local view, so the picture has to be taken before the
    // function returns.
    ITableView screen;
    for (int seat = 0; seat < 4; ++seat) {
        PlayerBar& bar = *new PlayerBar(&screen);
        bar.setName(names[seat]);
        bar.setCountry(countries[seat]);
        bar.setSide(Sides[seat]);
        // The four seats get 250, 130, 10 and -110 points, so the plates also show a short and a
        // negative number.
        bar.setPoints(250 - 120 * seat);
        table().displayPlayerInfo(Sides[seat], &bar);
    }
    picture("flowers-dead-wall-plates");
}

void openWall(const Picture& picture)
{
    const ScriptedDeal deal({});
    playUntil(deal, "wall");
    // What is left lies before the own hand.
    table().wallSetStartPoint(34);
    // The kinds run from 11 to 19 and begin again, so the eleven tiles end with a second 11 and
    // 12. The loop that shows the hand below repeats the same sequence.
    for (int i = 0; i < 11; ++i)
        table().from_wall_to_concealed(Own, 11 + i % 9);
    // A full id carries the state in its hundreds and the kind in the two digits below.
    for (int i = 0; i < 4; ++i)
        table().from_wall_to_melded(Own, GTile::STATES::TURNED_BACK * 100 + 42, 1);
    for (const QString& side : Sides)
        for (int flower : {61, 63, 64, 72})
            table().from_wall_to_melded(side, flower, -1, false, true);
    // Sixty discards go round the four sides, fifteen to each.
    for (int i = 0; i < 60; ++i)
        table().from_wall_to_discards(Sides[i % 4], 21 + i % 9);
    QList<int> wall;
    for (int i = 0; i < 46; ++i)
        wall << 31 + i % 9;
    table().wallOpen(wall);
    for (int i = 0; i < 11; ++i)
        table().showTileConcealed(Own, 11 + i % 9);
    picture("flowers-open-wall");
}

void markedTiles(const Picture& picture)
{
    const ScriptedDeal deal({});
    playUntil(deal, "discards");
    for (int flower : {61, 62, 63, 64, 71, 72, 73, 74})
        table().from_wall_to_melded(Own, flower, -1, false, true);
    table().lockTile(Own, 13);
    // The tile keeps its kind and only gains a state: the 18 in the hand becomes the joker that
    // stands for 18.
    table().changeConcealedTileId(Own, 18, GTile::STATES::DEFINED_JOKER * 100 + 18);
    table().changeConcealedTileId(Own, 26, GTile::STATES::WRONG_MAHJONG * 100 + 26);
    table().from_wall_to_concealed(Own, GameTile::addHilight(36));
    picture("locked-joker-false-drawn");
}

void japanese(const Picture& picture)
{
    const ScriptedDeal deal({.tileStyle = Enum::TileStyle::JAPANESE, .tileTheme = Enum::TileTheme::BAMBOO});
    playUntil(deal, "discards");
    table().wallCreateDeadWall(14);
    table().wallGetTileLinkByIndex(table().wallGetStartPoint() + 5)->changeId(24, GTile::SUBTYPE::WALL_DORA);
    for (int five : {25, 35})
        table().changeConcealedTileId(Own, five, GTile::STATES::RED_FIVE * 100 + five);
    for (const QString& side : Sides)
        table().ready(side);
    picture("dora-red-fives-riichi");
}

void fourKongs(const Picture& picture)
{
    const ScriptedDeal deal({.tileStyle = Enum::TileStyle::JAPANESE});
    playUntil(deal, "wall");
    // Each row is one kong as full ids: 516 is kind 16 with state 5. The marked tile sits at a
    // different place in the rows, and the last row has two of them.
    const QList<int> kongs[] = {{516, 16, 16, 16}, {29, 29, 629, 29}, {42, 42, 42, 742}, {151, 51, 51, 151}};
    for (const QString& side : Sides) {
        // Those across and on the left are stacked, the others lie flat.
        const bool flat = Sides.indexOf(side) < 2;
        for (int group = 0; group < 4; ++group)
            for (int fullId : kongs[group])
                table().from_wall_to_melded(side, fullId, group, flat);
        // Four kongs leave a pair in the hand. Only the own side shows its kind; the others get
        // closed tiles, and the second tile is highlighted on every side.
        table().from_wall_to_concealed(side, side == Own ? 33 : GTile::CLOSED);
        table().from_wall_to_concealed(side, GameTile::addHilight(side == Own ? 33 : GTile::CLOSED));
    }
    picture("four-kongs");
}

}

void showTableDetails(const Picture& picture)
{
    registerGameScreen();
    dice(picture);
    // dice() gets the bare callback, since the wrapper below would let two more seconds pass after
    // its own 2200 ms. The other scenes need the wrapper so that their moves have time to finish
    // before the picture.
    for (const auto scene : {flowers, openWall, markedTiles, japanese, fourKongs})
        scene([&](const QString& name) {
            Scheduler::advance(2000);
            picture(name);
        });
}
