/*
 * Keeps the numbers by which menus, tabs and pages are told apart, one namespace for each family.
 * The compiler sees plain ints and can't notice a number used with the wrong family: 102 is
 * PLAYER_INFO_ID in InfoTab, JACKPOT in MainMenu and LOG_OUT in StatusBarMenu.
 */
#pragma once

/// Ids of menu items, tabs and pages. Families overlap: an id means something only within its own.
namespace mj::MenuConst {

namespace InfoTab {
inline constexpr int INFORMATION_ID = 100;
inline constexpr int TABLE_INFO_ID = 101;
inline constexpr int PLAYER_INFO_ID = 102;
inline constexpr int GAME_HELPER = 105;
inline constexpr int JOIN_A_GAME_INFO = 106;
inline constexpr int ABOUT_JACKPOT = 107;
inline constexpr int TOURNAMENTS_INFO_ID = 108;
inline constexpr int ABOUT_CHAT = 109;
inline constexpr int ABOUT_TOURNAMENTS = 110;
inline constexpr int FAQ = 113;
inline constexpr int SMART_HELP = 114;
}

namespace MainMenu {
inline constexpr int HOME = 100;
inline constexpr int ONLINE_PLAYERS = 101;
inline constexpr int JACKPOT = 102;
inline constexpr int GAMES = 103;
inline constexpr int TOURNAMENTS = 104;
inline constexpr int COMMUNITY = 105;
inline constexpr int NEW_GAME = 106;
inline constexpr int GUILDS = 107;
inline constexpr int ARCHIVE_SEARCH = 121;
}

namespace MyAccount {
inline constexpr int GENERAL_INFO = 301;
inline constexpr int PERSONAL_DETAILES = 302;
inline constexpr int AVATAR = 303;
inline constexpr int PASSWORD = 304;
inline constexpr int GENERAL_SETTINGS = 306;
inline constexpr int GAME_SETTINGS = 307;
inline constexpr int TRANSACTIONS = 308;
inline constexpr int GRAPHIC_SETTINGS = 309;
inline constexpr int NOTIFICATIONS_SETTINGS = 312;
}

namespace Cashier {
inline constexpr int GENERAL_INFO = 401;
inline constexpr int STATEMENT = 402;
inline constexpr int DEPOSIT = 403;
inline constexpr int WITHDRAW = 404;
inline constexpr int SUBSCRIPTION = 405;
inline constexpr int BUY_COINS = 406;
// The lines of this family don't stand in the order of their numbers. 401 to 410 are all taken, so
// the next free number after them is 411.
inline constexpr int BUY_CHIPS = 410;
inline constexpr int BUY_GAME_ITEMS = 409;
inline constexpr int PROMOTION_ACCOUNT = 407;
inline constexpr int CONVERTATION = 408;
}

namespace SystemMenu {
inline constexpr int CREATE_NEW_GAME = 251;
inline constexpr int GAMES_LIST = 252;
inline constexpr int GAMES_LIST_SCHOOL = 271;
inline constexpr int GAMES_LIST_FUN = 272;
inline constexpr int GAMES_LIST_MYGAMES = 273;
inline constexpr int GAMES_LIST_CASH = 274;
inline constexpr int MY_ACCOUNT = 253;
inline constexpr int CASHIER = 254;
inline constexpr int MY_STATISTICS = 255;
inline constexpr int MY_ITEMS = 256;
// The numbers of this family are scattered, from 6 to 301, so look through the whole list before
// adding one. Pages that MyAccount has too carry other numbers here: PASSWORD is 9 here and 304
// there, TRANSACTIONS 7 and 308. An id has to be translated on its way from one family to the
// other.
inline constexpr int ARCH_SEARCH = 51;
inline constexpr int MY_INFO = 6;
inline constexpr int TRANSACTIONS = 7;
inline constexpr int GENERAL_SETTINGS = 8;
inline constexpr int GAME_SETTINGS = 13;
inline constexpr int GRAPHICS_SETTINGS = 14;
inline constexpr int NOTIFICATION_SETTINGS = 15;
inline constexpr int PASSWORD = 9;
inline constexpr int COPY_DEBUG = 10;
inline constexpr int HELP_HK_RULES = 301;
inline constexpr int HELP_ABOUT = 11;
inline constexpr int QF = 12;
inline constexpr int CONFIG = 30;
}

namespace StatusBarMenu {
inline constexpr int BUG_REPORT = 101;
inline constexpr int LOG_OUT = 102;
inline constexpr int ENABLE_SOUND = 103;
// In MainMenu the same 104 is TOURNAMENTS.
inline constexpr int SETTINGS = 104;
}
}
