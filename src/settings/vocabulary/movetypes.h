/*
 * Holds the numbers and texts in which client and server speak of a game. What happens at the
 * table comes in as messages with a number from ID, for which LABEL keeps a text for the log; a
 * move goes out as a text from GAME. toldBy links the two directions: for a move it lists the
 * message types by which its arrival can be seen, so that a move isn't sent twice. COLOR and
 * WRONG_MOVE add how a move is painted and how a refused declaration is called. Numbers and texts
 * are part of the protocol, so a change here needs the same change on the server.
 */
#pragma once

#include "base/name.h"

/// The vocabulary of the table protocol.
namespace mj::MoveTypes {

/// Types of the game messages that a poll returns.
namespace ID {
// Lies below the other types, which begin at 0, so it can't be mistaken for SAID. A variable that
// starts as 0 would already mean a real message.
inline constexpr int UNKNOWN_MESSAGE_TYPE = -1;
inline constexpr int SAID = 0;
inline constexpr int AUTO_SAID = 1;
inline constexpr int MAKE_MOVE = 2;
inline constexpr int WRONG_MOVE = 3;
// Three types for tiles on the move during the charlestone. They are apart from types such as
// FROM_CONCEALED_TO_MELDED (7), so a switch that handles the ordinary moves of tiles doesn't catch
// these.
inline constexpr int FROM_MELDED_TO_USER_CHARLESTONE = 4;
inline constexpr int FROM_CONCEALED_TO_MELDED_CHARLESTONE = 5;
inline constexpr int FROM_USER_TO_CONCEALED_CHARLESTONE = 6;
inline constexpr int FROM_CONCEALED_TO_MELDED = 7;
inline constexpr int FROM_CONCEALED_TO_SLOT = 8;
inline constexpr int FROM_SLOT_TO_CONCEALED = 9;
inline constexpr int FROM_CONCEALED_TO_MELDED_HIDDEN = 10;
inline constexpr int FROM_SLOT_TO_MELDED = 11;
inline constexpr int FROM_SLOT_TO_DISCARDS = 12;
inline constexpr int FROM_WALL_TO_MELDED = 13;
inline constexpr int FROM_WALL_TO_CONCEALED = 14;
inline constexpr int READY = 15;
inline constexpr int DORA_INDICATOR = 16;
inline constexpr int URA_DORA = 17;
inline constexpr int NULL_ROUND = 18;
inline constexpr int START_SHOW_TILE = 19;
inline constexpr int SHOW_TILE = 20;
inline constexpr int SHOW_TILE_MELDED = 21;
inline constexpr int END_SHOW_TILE = 22;
inline constexpr int END_GAME = 23;
inline constexpr int CHANGE_SEATS = 24;
inline constexpr int NEW_DEAL_WIND = 25;
inline constexpr int NEW_DEAL = 26;
inline constexpr int END_DEAL = 27;
inline constexpr int START_GAME = 28;
inline constexpr int START_DEAL = 29;
inline constexpr int USER_ID_MOVE_NOW = 30;
inline constexpr int LEAVE_GAME_USER = 31;
inline constexpr int CHANGE_STATE_GAME_USER = 32;
// Not the same as USER_CAN_MAKE_MOVE (90). The labels differ as well: can_make_move here,
// user_can_make_move there.
inline constexpr int PRACTICE_PLAYER_CAN_MAKE_MOVE = 33;
inline constexpr int START_CHARLESTONES = 34;
inline constexpr int CHARLESTONE_1_RIGHT = 35;
inline constexpr int CHARLESTONE_2_LEFT = 36;
inline constexpr int CHARLESTONE_3_WAIT = 37;
inline constexpr int CHARLESTONE_3_OPPOSITE = 38;
inline constexpr int CHARLESTONES_END = 39;
inline constexpr int BLIND_PASS = 40;
inline constexpr int BLIND_PASS_REMOVE = 41;
inline constexpr int DEFINE_JOKER = 42;
inline constexpr int UNDEFINE_JOKER = 43;
inline constexpr int REDEEM_JOKER_START = 44;
inline constexpr int REDEEM_JOKER_END = 45;
inline constexpr int REDEEM_JOKER_EXCHANGE_MELDED_ON_SLOT = 46;
inline constexpr int TAKE_SEAT = 47;
inline constexpr int JOIN = 48;
inline constexpr int NEW_RATING = 49;
inline constexpr int REPLACE_FLOWERS = 50;
inline constexpr int REPLACE_FLOWER = 51;
inline constexpr int REPLACE_FLOWERS_SIDE = 52;
// The numbers have gaps: 53, 62, 85, 89 and 91 have no constant, and after 93 comes 700. Don't use
// one as an index into a table of names, and don't take a number between two known ones for a
// known type.
inline constexpr int END_TAKE_BLOCK = 54;
inline constexpr int WAIT_RECONNECT = 55;
inline constexpr int SYSTEM_PRIVATE_MESSAGE = 56;
// The passes of the charlestone go on here, away from those at 34 to 39. A test for a range from
// START_CHARLESTONES to CHARLESTONES_END would miss these five and CHARLESTONE_3_OPPOSITE_TILES
// (63), so name the types one by one.
inline constexpr int CHARLESTONE_2_WAIT = 57;
inline constexpr int CHARLESTONE_1_OPPOSITE = 58;
inline constexpr int CHARLESTONE_1_LEFT = 59;
inline constexpr int CHARLESTONE_2_OPPOSITE = 60;
inline constexpr int CHARLESTONE_2_RIGHT = 61;
inline constexpr int CHARLESTONE_3_OPPOSITE_TILES = 63;
inline constexpr int TEST_TOMELDED = 64;
inline constexpr int SHOW_JM_COUNTER = 65;
inline constexpr int GAME_STATE = 66;
inline constexpr int USER_SIDE = 67;
inline constexpr int DEAL_THROWN_DICE = 68;
inline constexpr int DEAL_TURN = 69;
inline constexpr int TIME_BANK = 70;
// One of the three types without a label. The text replace_flowers_count belongs to FLOWERS_COUNT
// (700), not to this 71, so a log line with that text doesn't speak of this type.
inline constexpr int REPLACE_FLOWERS_COUNT = 71;
inline constexpr int WON_USD = 72;
inline constexpr int WON_CHIP = 73;
inline constexpr int COFFEE_BREAK = 74;
inline constexpr int WON_BONUS_CHIP = 75;
inline constexpr int INC_RATING = 76;
inline constexpr int LOCK_TILE = 77;
inline constexpr int UNLOCK_TILE = 78;
inline constexpr int JM_DEALER_CHANGED = 79;
inline constexpr int CHANGE_USER_POINTS = 80;
inline constexpr int USER_DECLARE_DRAW = 81;
inline constexpr int JM_RENCHAN_CHANGED = 82;
inline constexpr int FROM_DEADWALL_TO_CONCEALED = 83;
inline constexpr int FROM_DEADWALL_TO_MELDED = 84;
// The call and its two answers, 86 to 88. The player's own move has another text, GAME::DEAD_HAND.
inline constexpr int DEADHAND_CALL = 86;
inline constexpr int DEADHAND_NO = 87;
inline constexpr int DEADHAND_YES = 88;
inline constexpr int USER_CAN_MAKE_MOVE = 90;
inline constexpr int SHOW_BETS_COUNTER = 92;
inline constexpr int FROM_HAND_TO_HAND = 93;
// Far above the rest of the types. An array sized by the highest number would have 701 places for
// fewer than a hundred types.
inline constexpr int FLOWERS_COUNT = 700;
}

/// Readable names of the message types; three have none.
namespace LABEL {
// The constants bear the same names as those of ID, but nothing in the language binds the two
// lists together: a new type needs a line in each, and getLabelByID has to know the pair. A type
// without a label gives a null QString, which is also empty, so a log line should print the number
// beside it.
inline constexpr Name UNKNOWN_MESSAGE_TYPE{u"unknown message type"};
inline constexpr Name SAID{u"said"};
inline constexpr Name AUTO_SAID{u"auto_said"};
inline constexpr Name MAKE_MOVE{u"make_move"};
inline constexpr Name WRONG_MOVE{u"wrong_move"};
inline constexpr Name FROM_MELDED_TO_USER_CHARLESTONE{u"from_melded_to_user_ch"};
inline constexpr Name FROM_CONCEALED_TO_MELDED_CHARLESTONE{u"from_concealed_to_melded_ch"};
inline constexpr Name FROM_USER_TO_CONCEALED_CHARLESTONE{u"from_user_to_concealed_ch"};
inline constexpr Name FROM_CONCEALED_TO_MELDED{u"from_concealed_to_melded"};
inline constexpr Name FROM_CONCEALED_TO_SLOT{u"from_concealed_to_slot"};
inline constexpr Name FROM_SLOT_TO_CONCEALED{u"from_slot_to_concealed"};
inline constexpr Name FROM_CONCEALED_TO_MELDED_HIDDEN{u"from_concealed_to_melded_h"};
inline constexpr Name FROM_SLOT_TO_MELDED{u"from_slot_to_melded"};
inline constexpr Name FROM_SLOT_TO_DISCARDS{u"from_slot_to_discards"};
inline constexpr Name FROM_WALL_TO_MELDED{u"from_wall_to_melded"};
inline constexpr Name FROM_WALL_TO_CONCEALED{u"from_wall_to_concealed"};
// Some labels are the same text as a move in GAME: ready, define_joker, undefine_joker,
// replace_flower and user_declare_draw. The text alone therefore doesn't show whether a log line
// speaks of a message or of a move.
inline constexpr Name READY{u"ready"};
inline constexpr Name DORA_INDICATOR{u"doraIndicator"};
inline constexpr Name URA_DORA{u"ura_dora"};
inline constexpr Name NULL_ROUND{u"nullRound"};
inline constexpr Name START_SHOW_TILE{u"startShowTile"};
inline constexpr Name SHOW_TILE{u"show_tile"};
inline constexpr Name SHOW_TILE_MELDED{u"show_tile_melded"};
inline constexpr Name END_SHOW_TILE{u"endShowTile"};
inline constexpr Name END_GAME{u"end_game"};
inline constexpr Name CHANGE_SEATS{u"change_seats"};
inline constexpr Name NEW_DEAL_WIND{u"new_deal_wind"};
inline constexpr Name NEW_DEAL{u"new_deal"};
inline constexpr Name END_DEAL{u"end_deal"};
inline constexpr Name START_GAME{u"start_game"};
inline constexpr Name START_DEAL{u"start_deal"};
inline constexpr Name USER_ID_MOVE_NOW{u"userIdMoveNow"};
// Several labels are shorter than their constants or worded otherwise, such as leave here,
// exchange_start for REDEEM_JOKER_START and win_usd for WON_USD. Look up the text in this list
// when you search a log, and don't build it from the constant's name.
inline constexpr Name LEAVE_GAME_USER{u"leave"};
inline constexpr Name CHANGE_STATE_GAME_USER{u"changeState"};
inline constexpr Name PRACTICE_PLAYER_CAN_MAKE_MOVE{u"can_make_move"};
inline constexpr Name START_CHARLESTONES{u"startCharlestones"};
inline constexpr Name CHARLESTONE_1_RIGHT{u"charlestone1Right"};
inline constexpr Name CHARLESTONE_2_LEFT{u"charlestone2Left"};
// The labels of the two waits put the number last, waitForCharlestone3 and waitForCharlestone2, so
// a search for charlestone3 in exact case doesn't find this one.
inline constexpr Name CHARLESTONE_3_WAIT{u"waitForCharlestone3"};
inline constexpr Name CHARLESTONE_3_OPPOSITE{u"charlestone3Opposite"};
inline constexpr Name CHARLESTONES_END{u"endCharlestones"};
inline constexpr Name BLIND_PASS{u"blind_pass"};
inline constexpr Name BLIND_PASS_REMOVE{u"remove_blind_pass"};
inline constexpr Name DEFINE_JOKER{u"define_joker"};
inline constexpr Name UNDEFINE_JOKER{u"undefine_joker"};
inline constexpr Name REDEEM_JOKER_START{u"exchange_start"};
inline constexpr Name REDEEM_JOKER_END{u"exchange_end"};
inline constexpr Name REDEEM_JOKER_EXCHANGE_MELDED_ON_SLOT{u"exchange_melded_on_slot"};
inline constexpr Name TAKE_SEAT{u"takeSeat"};
inline constexpr Name JOIN{u"join"};
inline constexpr Name NEW_RATING{u"new_rating"};
inline constexpr Name REPLACE_FLOWERS{u"replace_flowers"};
inline constexpr Name REPLACE_FLOWER{u"replace_flower"};
inline constexpr Name REPLACE_FLOWERS_SIDE{u"replace_flowers_side"};
inline constexpr Name END_TAKE_BLOCK{u"end_take_block"};
inline constexpr Name WAIT_RECONNECT{u"wait_reconnect"};
inline constexpr Name SYSTEM_PRIVATE_MESSAGE{u"prvtSysMsg"};
inline constexpr Name CHARLESTONE_2_WAIT{u"waitForCharlestone2"};
inline constexpr Name CHARLESTONE_1_OPPOSITE{u"charlestone1Opposite"};
inline constexpr Name CHARLESTONE_1_LEFT{u"charlestone1Left"};
inline constexpr Name CHARLESTONE_2_OPPOSITE{u"charlestone2Opposite"};
inline constexpr Name CHARLESTONE_2_RIGHT{u"charlestone2Right"};
inline constexpr Name CHARLESTONE_3_OPPOSITE_TILES{u"charlestone3Opposite_tiles"};
inline constexpr Name TEST_TOMELDED{u"test_toMelded"};
inline constexpr Name SHOW_JM_COUNTER{u"showJMCounter"};
inline constexpr Name GAME_STATE{u"game_state"};
inline constexpr Name USER_SIDE{u"user_side"};
inline constexpr Name DEAL_THROWN_DICE{u"deal_dice"};
inline constexpr Name DEAL_TURN{u"deal_turn"};
inline constexpr Name TIME_BANK{u"time_bank"};
inline constexpr Name WON_USD{u"win_usd"};
inline constexpr Name WON_CHIP{u"won_chip"};
inline constexpr Name WON_BONUS_CHIP{u"won_bonus_chip"};
inline constexpr Name INC_RATING{u"inc_rating"};
inline constexpr Name LOCK_TILE{u"lock_tile"};
inline constexpr Name UNLOCK_TILE{u"unlock_tile"};
inline constexpr Name JM_DEALER_CHANGED{u"JM_DealerChanged"};
inline constexpr Name CHANGE_USER_POINTS{u"change_user_points"};
inline constexpr Name USER_DECLARE_DRAW{u"user_declare_draw"};
inline constexpr Name JM_RENCHAN_CHANGED{u"JMRenchanChanged"};
inline constexpr Name FROM_DEADWALL_TO_CONCEALED{u"from_deadwall_to_concealed"};
inline constexpr Name FROM_DEADWALL_TO_MELDED{u"from_deadwall_to_melded"};
inline constexpr Name DEADHAND_CALL{u"call_dead_hand"};
inline constexpr Name DEADHAND_NO{u"dead_hand_no"};
inline constexpr Name DEADHAND_YES{u"dead_hand_yes"};
inline constexpr Name USER_CAN_MAKE_MOVE{u"user_can_make_move"};
inline constexpr Name SHOW_BETS_COUNTER{u"show_bets_counter"};
inline constexpr Name FLOWERS_COUNT{u"replace_flowers_count"};
}

/// Moves as the player sends them and the server repeats them.
namespace GAME {
// These texts go over the line as they stand, in exact case. Renaming a constant changes nothing
// for the server; changing its text makes it another move.
inline constexpr Name PUT_TILE{u"put_tile"};
inline constexpr Name PASS{u"pass"};
inline constexpr Name CHOW{u"chow"};
// A chow has four texts: the plain one and three with a number. Code that asks whether a move is a
// chow must compare with all four, as chow2 isn't equal to chow.
inline constexpr Name CHOW_1{u"chow1"};
inline constexpr Name CHOW_2{u"chow2"};
inline constexpr Name CHOW_3{u"chow3"};
inline constexpr Name PUNG{u"pung"};
inline constexpr Name KONG{u"kong"};
inline constexpr Name KONG_1{u"kong1"};
// The kongs have five texts. The last two begin with this one, so a test for the beginning
// kong_self takes in kong_self_concealed and kong_self_prom as well, while a test for equality
// takes in neither.
inline constexpr Name KONG_SELF{u"kong_self"};
inline constexpr Name KONG_SELF_CONCEALED{u"kong_self_concealed"};
inline constexpr Name KONG_SELF_PROMOTED{u"kong_self_prom"};
// The text is quint. COLOR uses the same constant name, while WRONG_MOVE has QUINT.
inline constexpr Name QIUNT{u"quint"};
inline constexpr Name SEXTET{u"sextet"};
inline constexpr Name MAHJONG{u"mahjong"};
inline constexpr Name MAHJONG_SELF{u"mahjong_self"};
inline constexpr Name DEFINE_JOKER{u"define_joker"};
inline constexpr Name UNDEFINE_JOKER{u"undefine_joker"};
// The messages that belong to the exchange have labels that begin with exchange_, so this text
// doesn't appear among the labels.
inline constexpr Name REDEEM_JOKER{u"redeem_joker"};
inline constexpr Name READY{u"ready"};
inline constexpr Name REPLACE_FLOWER{u"replace_flower"};
inline constexpr Name REPLACE_WIND{u"replace_wind"};
inline constexpr Name USER_DECLARE_DRAW{u"user_declare_draw"};
inline constexpr Name DEAD_HAND{u"dead_hand"};
inline constexpr Name SEND_TILE{u"send_tile"};
}

/// Colours (0xRRGGBB) of a move's button and of its declaration on the table.
namespace COLOR {
// There is one colour for a kind of move and not for each text of GAME: the numbered chows and the
// variants of the kong have no entry of their own. Whoever looks up a colour has to bring the
// variant back to its kind first.
inline constexpr unsigned PASS = 0xE8E8E8;
// Two hex digits for each part: AA, FF and 31 give red 170, green 255 and blue 49. There is no
// byte for opacity; read as 0xAARRGGBB the value would have alpha 0 and be fully transparent.
inline constexpr unsigned CHOW = 0xAAFF31;
inline constexpr unsigned PUNG = 0x0468FF;
inline constexpr unsigned KONG = 0xD053FF;
inline constexpr unsigned QIUNT = 0xFF53FF;
inline constexpr unsigned SEXTET = 0xDEFC08;
inline constexpr unsigned MAHJONG = 0xFF1818;
// The same value as QIUNT, as USER_DECLARE_DRAW has that of SEXTET. A colour therefore doesn't
// lead back to one move.
inline constexpr unsigned READY = 0xFF53FF;
inline constexpr unsigned USER_DECLARE_DRAW = 0xDEFC08;
}

/// Declarations that the server refused as wrong.
namespace WRONG_MOVE {
// For most of these the text is wrong_ and the text of the move in GAME, so a refused chow2 is
// wrong_chow2.
inline constexpr Name CHOW{u"wrong_chow"};
inline constexpr Name CHOW1{u"wrong_chow1"};
inline constexpr Name CHOW2{u"wrong_chow2"};
inline constexpr Name CHOW3{u"wrong_chow3"};
inline constexpr Name PUNG{u"wrong_pung"};
// The one text for kongs; wrong_kong_self and its like don't exist here.
inline constexpr Name KONG{u"wrong_kong"};
inline constexpr Name QUINT{u"wrong_quint"};
inline constexpr Name SEXTET{u"wrong_sextet"};
inline constexpr Name MAHJONG{u"wrong_mahjong"};
inline constexpr Name MAHJONG_SELF{u"wrong_mahjong_self"};
// This and wrong_tsumo have no move of the same name in GAME, so cutting off wrong_ doesn't always
// give a text of that list.
inline constexpr Name RON{u"wrong_ron"};
inline constexpr Name TSUMO{u"wrong_tsumo"};
}

/// The types of the messages that tell of a move after which the turn goes on; none for any other move. Sent
/// a second time with the turn's number, such a move could be taken a second time.
QList<int> toldBy(const QString& move);

/// The name of a message type for log lines, null for a code without one.
QString getLabelByID(int id);

}
