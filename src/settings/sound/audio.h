/*
 * Lists sound names as constants, grouped by where they are used. Every name starts with
 * NAMESPACE, which soundFile() cuts off before it turns the remaining dots into folders, so a name
 * is also the path of a recording. Spoken sounds are built at run time instead, through Voices. A
 * name without a file still compiles and shows up only as a warning when it is played.
 */
#pragma once

#include "settings/sound/voicesconst.h"

/// The names of all sounds.
namespace mj::Audio {

namespace Sounds {
// With this prefix removed, "assets.sounds.game.Win" becomes sounds/game/Win.wav in the data
// folder.
inline constexpr Name NAMESPACE{u"assets.sounds."};

namespace Main {
using Sounds::NAMESPACE;
inline constexpr Name MENU_CLICK{u"assets.sounds.general.MenuClick"};
inline constexpr Name BALOON{u"assets.sounds.general.Baloon"};
// The group does not decide the folder: this one lies in game, its neighbours in general.
inline constexpr Name WIN{u"assets.sounds.game.Win"};
inline constexpr Name COINS{u"assets.sounds.general.Coins"};
inline constexpr Name INVITE{u"assets.sounds.general.Invite"};
inline constexpr Name CLICK{u"assets.sounds.general.ClickK"};
inline constexpr Name SLIDE_OPEN{u"assets.sounds.general.SlideOpen"};
inline constexpr Name SLIDE_CLOSE{u"assets.sounds.general.SlideClose"};
}

namespace Game {
using Sounds::NAMESPACE;
inline constexpr Name TILE{u"assets.sounds.game.Tile"};
inline constexpr Name TILE_SLOT{u"assets.sounds.game.TileSlot"};
inline constexpr Name TILE_SLOT_DOUBLE{u"assets.sounds.game.TileSlotDouble"};
inline constexpr Name TILE_CLICK{u"assets.sounds.game.TileClick2"};
inline constexpr Name PASS{u"assets.sounds.game.Pass"};
inline constexpr Name WALL_SLOTS{u"assets.sounds.game.WallSlots"};
inline constexpr Name DICES{u"assets.sounds.game.Dices"};
inline constexpr Name RIICHI{u"assets.sounds.game.Riichi"};
inline constexpr Name DORA{u"assets.sounds.game.Dora"};
inline constexpr Name WRONG_MJ{u"assets.sounds.game.WrongMahjong"};
inline constexpr Name START_GAME{u"assets.sounds.game.StartGame"};
inline constexpr Name LIGHTING{u"assets.sounds.game.Lighting"};
inline constexpr Name TABLE_TURNING{u"assets.sounds.game.TableTurning"};
inline constexpr Name WINNER{u"assets.sounds.game.Winner"};
inline constexpr Name CHIP_DROP{u"assets.sounds.game.ChipDrop"};
inline constexpr Name CHIPS_DROP{u"assets.sounds.game.ChipsDrop"};
inline constexpr Name COIN_DROP{u"assets.sounds.game.CoinDrop"};
inline constexpr Name COINS_DROP{u"assets.sounds.game.CoinsDrop"};
inline constexpr Name SECONDS_TIMER{u"assets.sounds.game.Beep_Timer"};
inline constexpr Name SECONDS_TB{u"assets.sounds.game.Beep_TB"};
// Case and underscores must match the file where the file system tells case apart.
inline constexpr Name DRAGON_FLIGHT{u"assets.sounds.game.dragon_flight"};
}

namespace Chat {
using Sounds::NAMESPACE;
inline constexpr Name NEW_MESSAGE{u"assets.sounds.general.chat_newMessage"};
}
}

// An object, so that callers can write Audio::Voices.Tiles.
inline constexpr VoicesConst Voices;

}
