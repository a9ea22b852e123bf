/*
 * Holds the numbers and words that the rest of the program compares, stores and builds text keys
 * from, grouped into namespaces so that equal member names can coexist. The values are plain int,
 * double or Name constants, so the compiler does not stop a number of one group from being used as
 * another. The two functions declared here link language ids with locale codes. Several groups
 * reuse the same numbers with other meanings, so a value has to travel together with the knowledge
 * of its group.
 */
#pragma once

#include "base/name.h"

/// Codes shared with the game server, and the small fixed sets of the client itself.
namespace mj::Enum {

namespace Language {
// These ids are repeated in Locale2Id and in the member names of LangCode, so a change here has to
// be made there too.
inline constexpr int ENGLISH = 10;
inline constexpr int CHINESE_TRAD = 20;
inline constexpr int CHINESE_SIMPLE = 30;
inline constexpr int SPANISH = 40;
inline constexpr int FRENCH = 50;
inline constexpr int RUSSIAN = 70;
inline constexpr int JAPANESE = 80;
// This id and the next have no locale code: LangCode::ofLanguage returns a null text for 90 and
// 100.
inline constexpr int ROMAN = 90;
inline constexpr int KOREAN = 100;
}

namespace Gender {
inline constexpr int Male = 10;
inline constexpr int Female = 20;
// Not among the genders that EnumLabels offers in its list.
inline constexpr int Undefined = 30;
}

namespace Membership {
inline constexpr int Free = 10;
// The yearly form lies 5 above the monthly one: 20 and 25 here, 30 and 35 for VIP.
inline constexpr int PremiumMonthly = 20;
inline constexpr int PremiumYearly = 25;
inline constexpr int VipMonthly = 30;
inline constexpr int VipYearly = 35;
}

/// The kind of client that the login names.
namespace LoginAppType {
inline constexpr int WWW = 1;
inline constexpr int DESKTOP_OLD = 2;
inline constexpr int DESKTOP_ZUL = 60;
// Phones are 32 and 33, tablets 42 and 43: the tablet of a system is its phone plus 10. The
// numbers do not follow the order of the list.
inline constexpr int MOBILE_ANDROID_PHONE = 32;
inline constexpr int MOBILE_ANDROID_TABLET = 42;
inline constexpr int MOBILE_IOS_PHONE = 33;
inline constexpr int MOBILE_IOS_TABLET = 43;
inline constexpr int MOBILE_ON_DESTOP = 65;
}

/// Entries of the account's statement.
namespace TransactionType {
// The numbers run from 0 to 20 without a gap, unlike those of MoonpipsTransactionType, which go up
// in tens.
inline constexpr int All = 0;
inline constexpr int Deposit = 1;
inline constexpr int Withdrawal = 2;
inline constexpr int EntryFee = 3;
inline constexpr int Winning = 4;
inline constexpr int PurchaseCoin = 5;
inline constexpr int ConvertCoinChip = 6;
inline constexpr int RewardPointBonus = 7;
inline constexpr int FreeOfficialTournament = 8;
inline constexpr int OfficialTournamentFee = 9;
inline constexpr int OfficialTournamentWinning = 10;
inline constexpr int Bonus = 11;
inline constexpr int Cortesy = 12;
inline constexpr int Withhold = 13;
inline constexpr int WithholdRelease = 14;
inline constexpr int SubtractRealMoney = 15;
inline constexpr int SubtractBonusMoney = 16;
inline constexpr int ReferFriendTransactions = 17;
inline constexpr int PromotionalTransactions = 18;
inline constexpr int AvatarPurchase = 19;
inline constexpr int VodazeZoridPurchase = 20;
}

namespace MoonpipsTransactionType {
inline constexpr int All = 0;
// 10 and 20 also occur in TransactionType with other meanings: 10 is OfficialTournamentWinning
// there. An entry's number cannot be read without knowing which statement it is from.
inline constexpr int PipsForNewUser = 10;
inline constexpr int PipsFortUserWithLowAmount = 20;
inline constexpr int SystemRakeForPlayingGame = 30;
inline constexpr int PipsWonInGame = 40;
inline constexpr int PipsLostInGame = 50;
}

namespace WithdrawType {
inline constexpr Name PayPal{u"PayPal"};
inline constexpr Name Check{u"Check"};
inline constexpr Name CreditCard{u"CreditCard"};
}

namespace GameMode {
// QString::toInt also returns 0 for a text that is no number, so its result alone does not tell a
// failed conversion from this mode.
inline constexpr int School = 0;
inline constexpr int Fun = 1;
inline constexpr int Cash = 2;
inline constexpr int MyGames = 3;
}

namespace GameItem {
// Counting starts at 1, so a zero matches no item.
inline constexpr int COFFEE_BREAK = 1;
inline constexpr int TIME_BANK = 2;
inline constexpr int VOICE_CHAT = 3;
inline constexpr int OPEN_WALL = 4;
}

/// The rule variants.
namespace GameType {
// These numbers are also the ends of text keys, such as "Enum.GameTypes.10", and Res::getValue
// reads the number back out of the key. A changed value therefore needs changed keys in the text
// bundles.
inline constexpr int HK = 10;
inline constexpr int CO = 20;
inline constexpr int AM = 30;
// The one number that is no multiple of ten; code that divides by ten would merge it with AM.
inline constexpr int AS = 31;
inline constexpr int RCR = 40;
inline constexpr int EC = 50;
inline constexpr int WS = 60;
inline constexpr int TW = 70;
inline constexpr int JM = 80;
inline constexpr int SM = 90;
}

namespace MarathonType {
// A numbering of its own, apart from GameType: RCR is 20 here but 40 there, although AM is 30 in
// both.
inline constexpr int NOT_MARATHON = 0;
inline constexpr int RU = 10;
inline constexpr int RCR = 20;
inline constexpr int AM = 30;
inline constexpr int WASHIZU = 40;
}

/// What the poll asks for: game messages at a table, chat elsewhere.
namespace GAMtypes {
inline constexpr Name GAM{u"GAM"};
inline constexpr Name CGAM{u"CGAM"};
}

/// What a user is at a table.
namespace GameUserStatus {
// Zero is a real status here, so it cannot double as a sign that no status is known.
inline constexpr int SPECTATOR = 0;
inline constexpr int REQUESTER = 1;
inline constexpr int PLAYER = 2;
inline constexpr int PARTICIPANT = 3;
}

/// The same as the word in a join message.
namespace GameUserStatusLabel {
// The member names match those of GameUserStatus one for one; a new status needs an entry in both
// groups.
inline constexpr Name SPECTATOR{u"spectator"};
inline constexpr Name REQUESTER{u"requester"};
inline constexpr Name PLAYER{u"player"};
inline constexpr Name PARTICIPANT{u"participant"};
}

namespace Side {
inline constexpr Name EAST{u"e"};
inline constexpr Name SOUTH{u"s"};
inline constexpr Name WEST{u"w"};
inline constexpr Name NORTH{u"n"};
}

/// Why a user left, the text of a leave message.
namespace LeaveType {
inline constexpr Name EMPTY{u""};
inline constexpr Name OWNER{u"owner"};
inline constexpr Name AUTO{u"auto"};
}

/// Whether an edition plays for money.
namespace CashSettings {
// Three separate values, not bits to combine: ONLY_CASH | ONLY_FUN gives 30, which is ONLY_FUN
// again and not CASH_AND_FUN.
inline constexpr int CASH_AND_FUN = 10;
inline constexpr int ONLY_CASH = 20;
inline constexpr int ONLY_FUN = 30;
}

namespace DealState {
// The numbers rise through the preparation of a deal: flowers at 10, the passes and the waits
// between them from 11 to 19, then PLAYING at 20. A comparison with PLAYING thus separates
// preparation from what follows, and a new state must keep to that order.
inline constexpr int REPLACE_FLOWERS = 10;
inline constexpr int CHARLESTONE_1_RIGHT = 11;
inline constexpr int CHARLESTONE_1_OPPOSITE = 12;
inline constexpr int CHARLESTONE_1_LEFT = 13;
inline constexpr int WAIT_FOR_CHARLESTONE_2 = 14;
// The second round runs left, opposite, right, the reverse of the first, so the direction cannot
// be derived from a fixed offset to the round's first state.
inline constexpr int CHARLESTONE_2_LEFT = 15;
inline constexpr int CHARLESTONE_2_OPPOSITE = 16;
inline constexpr int CHARLESTONE_2_RIGHT = 17;
inline constexpr int WAIT_FOR_CHARLESTONE_3 = 18;
inline constexpr int CHARLESTONE_3_OPPOSITE = 19;
inline constexpr int PLAYING = 20;
inline constexpr int DEAD_HAND = 21;
inline constexpr int FORCED_FINISH = 25;
inline constexpr int DEAD_WALL = 30;
// Here and for MAHJONG the _SELF form is 10 higher: 40 and 50, 60 and 70.
inline constexpr int WRONG_MAHJONG = 40;
inline constexpr int WRONG_MAHJONG_SELF = 50;
inline constexpr int MAHJONG = 60;
inline constexpr int MAHJONG_SELF = 70;
}

namespace Currency {
// Zero is a currency here, while CurrencyTypes uses it for none. USD is 1 here and 4 there, so a
// value has to be mapped by member and not copied between the two.
inline constexpr int GOLDEN_COINS = 0;
inline constexpr int USD = 1;
inline constexpr int DRAGON_CHIPS = 2;
inline constexpr int REWARD_POINTS = 3;
}

/// What one golden coin is worth.
namespace ExchangeRate {
// 250 coins are worth 2.50 dollars and 2500 chips. 0.01 has no exact binary form, so amounts
// computed with it should be rounded before they are compared.
inline constexpr double COIN_TO_USD = 0.01;
inline constexpr int COIN_TO_CHIP = 10;
}

/// The locale of a language, named by the id of the language.
namespace LangCode {
// The number in a member's name is the Language id, so Code10 goes with ENGLISH. The pairing that
// ofLanguage uses is the table in enum.cpp, not these names.
inline constexpr Name Code10{u"en_US"};
inline constexpr Name Code20{u"zh_TW"};
inline constexpr Name Code30{u"zh_CN"};
inline constexpr Name Code40{u"es_ES"};
inline constexpr Name Code50{u"fr_FR"};
inline constexpr Name Code70{u"ru_RU"};
inline constexpr Name Code80{u"ja_JP"};

/// Null for a language without a locale.
QString ofLanguage(int languageId);
}

/// The language of a locale.
namespace Locale2Id {
// The same numbers as in Language. Since 0 is none of them, ofLocale can return it for an unknown
// code.
inline constexpr int en_US = 10;
inline constexpr int zh_TW = 20;
inline constexpr int zh_CN = 30;
inline constexpr int es_ES = 40;
inline constexpr int fr_FR = 50;
inline constexpr int ru_RU = 70;
inline constexpr int ja_JP = 80;

/// 0 for an unknown locale.
int ofLocale(const QString& locale);
}

namespace EntryFeeLevel {
// Matches Crown from 1 to 4, but 5 is named PLATINUM here and DIAMAND there.
inline constexpr int COPPER = 1;
inline constexpr int BRONZE = 2;
inline constexpr int SILVER = 3;
inline constexpr int GOLD = 4;
inline constexpr int PLATINUM = 5;
}

namespace GoldenTile {
inline constexpr int GOLDEN_TILE1 = 1;
inline constexpr int GOLDEN_TILE2 = 2;
inline constexpr int GOLDEN_TILE3 = 3;
inline constexpr int GOLDEN_TILE4 = 4;
inline constexpr int GOLDEN_TILE5 = 5;
inline constexpr int GOLDEN_TILE6 = 6;
inline constexpr int GOLDEN_TILE7 = 7;
// The numbers leave gaps from here on: a loop from 101 to 107 would meet values without a member.
inline constexpr int GOLDEN_TILE101 = 101;
inline constexpr int GOLDEN_TILE103 = 103;
inline constexpr int GOLDEN_TILE107 = 107;
}

/// Names of the notices that the server hides in private system messages.
namespace ServerNotif {
// This text is also the beginning of EMAIL_BONUS and CHIP_BONUS_FRIENDS. A test by prefix would
// take those for this notice, so compare the whole text or try the longer ones first.
inline constexpr Name RELOAD_CHIPS{u"CHIP.BONUS"};
inline constexpr Name EMAIL_BONUS{u"CHIP.BONUS.EmailVerificationBonus"};
inline constexpr Name RELOAD_ACCOUNT{u"REL.ACCOUNT"};
inline constexpr Name WIN_JACKPOT{u"WIN.JACKPOT"};
inline constexpr Name CROWN_UPG{u"CROWN.UPG"};
inline constexpr Name GAME_WIN{u"GAME.WIN"};
inline constexpr Name GAME_DRAW{u"GAME.DRAW"};
inline constexpr Name GUILD_WIN{u"GUILD.WIN"};
inline constexpr Name TOP_100{u"TOP.100"};
inline constexpr Name NEW_MEMBER_PROMO{u"NEW.MEMBER.PROMO"};
inline constexpr Name OFFER_FULLVERSION{u"OFFER.FULLVERSION"};
inline constexpr Name CHIP_BONUS_FRIENDS{u"CHIP.BONUS.FRIENDS"};
inline constexpr Name EMAIL_UNVERIFIED{u"EMAIL.UNVERIFIED"};
// Also the beginning of the next text, which adds ".OK"; the same care with prefixes applies.
inline constexpr Name OFFER_INVITETOSTART{u"OFFER.INVITETOSTART"};
inline constexpr Name OFFER_INVITETOSTART_OK{u"OFFER.INVITETOSTART.OK"};
inline constexpr Name REFRESH_GAMETAB{u"REFRESH.GAMETAB"};
// Member name and text differ here, so the text cannot be derived from the name.
inline constexpr Name GAME_AUTOSEAT{u"GAME.REQUESTAUTOSEAT"};
}

namespace Tournament {
namespace Tab {
// The tabs run from 0 to 4 without a gap, so a tab's number is also its position in EnumLabels'
// tournamentTabs.
inline constexpr int SitnGo = 0;
inline constexpr int Scheduled = 1;
inline constexpr int InPlay = 2;
inline constexpr int Completed = 3;
inline constexpr int MyTournaments = 4;
}

namespace Mode {
// Zero is a mode here, not a missing one.
inline constexpr int Official = 0;
inline constexpr int Simple = 10;
}

namespace Type {
inline constexpr int ONE_ADVANCE = 10;
inline constexpr int TWO_ADVANCE = 20;
}

namespace State {
// 25 and 45 sit between the tens, so sorting by number still gives the order of this list. PLAYING
// is 30 here but 20 in DealState.
inline constexpr int EMPTY = 10;
inline constexpr int PREPARING = 20;
inline constexpr int READY_TO_START = 25;
inline constexpr int PLAYING = 30;
inline constexpr int PAUSED = 40;
inline constexpr int STOPPED = 45;
inline constexpr int COMPLETED = 50;
inline constexpr int STORED = 60;
}
}

namespace HelpTip {
// Texts made of digits, not numbers: comparing one with an int needs a conversion first. 302 is
// not used.
inline constexpr Name GUILD_TIMERS{u"300"};
inline constexpr Name REWARD_POINTS_SYSTEM{u"301"};
inline constexpr Name SETTINGS_TILE_STYLE{u"303"};
inline constexpr Name MY_PROMOTIONS{u"304"};
inline constexpr Name RATING_RANK_BELT{u"305"};
inline constexpr Name GAME_STYLE{u"306"};
inline constexpr Name NUMBER_OF_ROUNDS{u"307"};
inline constexpr Name MIN_POINTS{u"308"};
}

/// What a marked place in a shown text opens.
namespace SysClickType {
// Each text in this group begins with "systemOpen", so that beginning does not tell one target
// from another.
inline constexpr Name USD_CLICK{u"systemOpenDepositPage"};
inline constexpr Name DC_CLICK{u"systemOpenBuyVodazeZorid"};
inline constexpr Name GC_CLICK{u"systemOpenBuyVerariZeredPage"};
inline constexpr Name SUBSCR_CLICK{u"systemOpenBuySubscriptionPage"};
inline constexpr Name SUBSCR_OR_MNG_CLICK{u"systemOpenManageSubscriptionPage"};
inline constexpr Name HELP_TIP_SHOW{u"systemOpenHelpTip"};
inline constexpr Name AAS_SHOW{u"systemOpenAAS"};
}

/// The editions of the product.
namespace Partner {
// The numbers follow neither the order of the list nor a range, so test for members and not for
// bounds.
inline constexpr int QUENFALL = 1;
inline constexpr int HALCYRA = 30;
inline constexpr int OSTERLY = 24;
inline constexpr int BRAMWELD = 65;
inline constexpr int KORVALE = 68;
inline constexpr int QFCOM = 71;
inline constexpr int MIRADEN = 69;
inline constexpr int SELUNE = 74;
inline constexpr int VARNOK = 75;
inline constexpr int PELLIS = 76;
}

/// A second numbering of the editions, which launch parameters may use.
namespace LocalPartner {
// Just 1 means the same edition in both groups. 68 occurs in both for different editions, so a
// launch parameter must be translated before it is compared with Partner. Three editions have no
// number here.
inline constexpr int QUENFALL = 1;
inline constexpr int HALCYRA = 45;
inline constexpr int BRAMWELD = 61;
inline constexpr int KORVALE = 62;
inline constexpr int MIRADEN = 66;
inline constexpr int QFCOM = 67;
inline constexpr int PELLIS = 68;
}

namespace Crown {
inline constexpr int COPPER = 1;
inline constexpr int BRONZE = 2;
inline constexpr int SILVER = 3;
inline constexpr int GOLD = 4;
inline constexpr int DIAMAND = 5;
}

/// The faces of the tiles.
namespace TileStyle {
// Lists offer AMERICAN before JAPANESE, so the order on screen is not that of the numbers.
inline constexpr int CLASSIC = 10;
inline constexpr int TOURNAMENT = 20;
inline constexpr int BIG_NUMBERS = 30;
inline constexpr int JAPANESE = 40;
inline constexpr int AMERICAN = 50;
}

/// The backs of the tiles.
namespace TileTheme {
// Zero is a real theme, and it is also what a value-initialized int holds.
inline constexpr int WOOD = 0;
inline constexpr int BAMBOO = 10;
inline constexpr int DARKWOOD = 20;
inline constexpr int MARBLE = 30;
inline constexpr int PELLIS = 40;
}

namespace ArchiveMenu {
inline constexpr int PLAY = 10;
inline constexpr int STOP = 11;
inline constexpr int PAUSE = 12;
// For deals and for moves the step back is the step forward plus 1: 30 and 31, 40 and 41.
inline constexpr int NEXT_DEAL = 30;
inline constexpr int PREV_DEAL = 31;
inline constexpr int NEXT_MOVE = 40;
inline constexpr int PREV_MOVE = 41;
inline constexpr int SPEED = 80;
inline constexpr int MODE = 82;
inline constexpr int REPLAY = 90;
inline constexpr int SETTINGS = 92;
}

namespace ArchiveErrors {
// The tens digit tells the two requests apart: 11 to 13 concern the settings, 21 and 22 a deal.
inline constexpr int GameSettings_Failed = 11;
inline constexpr int GameSettings_Error = 12;
inline constexpr int GameSettings_Exception = 13;
inline constexpr int GameDeal_Failed = 21;
inline constexpr int GameDeal_Error = 22;
}

/// The currencies of the server's records. Currency numbers them differently.
namespace CurrencyTypes {
// Translate to Currency by member: 2 is DRAGON_CHIPS there and 3 is REWARD_POINTS.
inline constexpr int NoCurrency = 0;
inline constexpr int ReradeVuze = 2;
inline constexpr int GoldenCoin = 3;
inline constexpr int Usd = 4;
}

namespace BeltTypes {
// Ten evenly spaced steps: value / 10 - 1 gives a position from 0 to 9, so Brown, 70, is at 6.
inline constexpr int White = 10;
inline constexpr int WhiteOneGreenStripe = 20;
inline constexpr int WhiteTwoGreenStripes = 30;
inline constexpr int Green = 40;
inline constexpr int GreenOneBrownStripe = 50;
inline constexpr int GreenTwoBrownStripes = 60;
inline constexpr int Brown = 70;
inline constexpr int BrownOneBlackStripe = 80;
inline constexpr int BrownTwoBlackStripes = 90;
inline constexpr int Black = 100;
}

/// What is passed on automatically; sent one at a time, never combined.
namespace AutoMoveOption {
// Has no bit set, so a test with & can never find it; compare with == instead.
inline constexpr int DEFAULT = 0;
inline constexpr int IGNORE_CHOW = 1;
inline constexpr int IGNORE_PUNG = 2;
inline constexpr int IGNORE_KONG = 4;
inline constexpr int IGNORE_QUINT = 8;
inline constexpr int IGNORE_SEXTET = 16;
// Still a single bit, 1 << 9, as CONCEALED_HAND is 1 << 12; the numbers between are unassigned.
inline constexpr int IGNORE_JOKER = 512;
inline constexpr int CONCEALED_HAND = 4096;
}

/// Kinds of a post to a social platform.
namespace SocialShareTypes {
inline constexpr Name TOP100{u"Top100"};
inline constexpr Name SIMPLE{u"Simple"};
// ServerNotif has members of this name and the next, but with other texts: "GUILD.WIN" there,
// "GuildWin" here.
inline constexpr Name GUILD_WIN{u"GuildWin"};
inline constexpr Name GAME_WIN{u"GameWin"};
}
}
