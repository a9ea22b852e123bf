/*
 * Fits the Japanese table to a set without the kinds 22 to 28, in which a North can be set aside.
 * A tapped North is remembered in flowerTileFullId while the menu is open, and onGuiActionClick()
 * sends the chosen move with it. When tiles then reach the melded area, the overrides at the end
 * tell the base class which of them go aside.
 */
#include "variants/japanese/qelgamemediator_sm.h"

#include "play/controller/gamehelperset.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/tiles.h"
#include "table/tiles/gametile.h"
#include "variants/rules/setasidemenu.h"

namespace mj {

namespace {

constexpr int OneOfCharacters = 21;
constexpr int NineOfCharacters = 29;

bool isNorth(int fullId)
{
    return fullId % 100 == Tiles::WIND_NORTH;
}

}

int QelGameMediator_SM::doraOf(int indicator) const
{
    // With 22 to 28 gone, 21 is followed by 29. The way back from 29 to 21 is the usual wrap in
    // the base class.
    return indicator == OneOfCharacters ? NineOfCharacters : QelGameMediator_RCR::doraOf(indicator);
}

void QelGameMediator_SM::createGameHelperTileSet()
{
    QList<GameHelperSet::Tile> tiles = GameHelperSet::commonSet(false);
    // Both ends of the suit, 21 and 29, stay in the helper.
    tiles.removeIf([](const auto& tile) { return tile.id > OneOfCharacters && tile.id < NineOfCharacters; });
    for (GameHelperSet::Tile& tile : tiles) {
        if (tile.id == NineOfCharacters) tile.pos = 51;
        if (tile.id >= Tiles::DRAGON_GREEN && tile.id <= Tiles::DRAGON_WHITE) ++tile.pos;
    }
    GameHelperSet::parseArray(tiles);
}

void QelGameMediator_SM::tileClick(GameTile* tile)
{
    // Other tiles, and a North about which there is no choice now, get the usual click.
    if (!tile || !isNorth(tile->id()) || !mayChooseAbout(*tile)) return QelGameMediator_RCR::tileClick(tile);
    flowerTileFullId = tile->fullId();
    gui().displayActMenu(SetAsideMenu::items("wind"));
}

void QelGameMediator_SM::onGuiActionClick(ActionEvent& event)
{
    QelGameMediator_RCR::onGuiActionClick(event);
    const QString move = SetAsideMenu::chosenMove(event, MoveTypes::GAME::REPLACE_WIND);
    if (!move.isEmpty()) callMakeMove(move, flowerTileFullId);
}

void QelGameMediator_SM::clearForNewGame()
{
    gui().removeActMenu();
    QelGameMediator_RCR::clearForNewGame();
}

void QelGameMediator_SM::fromConcealedToMelded(const QString& side, int tileId, bool plainMode, bool)
{
    // isNorth() looks only at the last two digits, so an id above 2000 still counts as North.
    const bool isMarkedAside = isNorth(tileId) && tileId > 2000;
    if (isMarkedAside) nextConcealedFromEnd = true;
    // An unmarked North goes aside only if the current move is REPLACE_WIND; otherwise it is
    // melded like other tiles.
    const bool goesAside =
        isMarkedAside || (isNorth(tileId) && currentMakeMove == MoveTypes::GAME::REPLACE_WIND);
    QelGameMediator_RCR::fromConcealedToMelded(side, tileId, plainMode, goesAside);
    if (const auto player = gameProxy().getPlayerBySide(side); player && isNorth(tileId))
        removeHilight(player->userId());
}

void QelGameMediator_SM::fromWallToMelded(const QString& side, int tileId, int group, bool plainMode, bool)
{
    // Group 0 sets a North aside; one with a group number belongs to a meld. The caller's own last
    // argument is ignored.
    QelGameMediator_RCR::fromWallToMelded(side, tileId, group, plainMode, isNorth(tileId) && group == 0);
}

void QelGameMediator_SM::fromDeadWallToMelded(int userId, int tileId, int group, bool, bool)
{
    // The caller's plain mode is ignored too, and true is passed in its place.
    QelGameMediator_RCR::fromDeadWallToMelded(userId, tileId, group, true, isNorth(tileId) && group == 0);
}

}
