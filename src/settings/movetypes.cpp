/*
 * Turns the numeric id of a move into the name that the log uses for it. A table built at compile
 * time pairs each listed id with its text, and getLabelByID() searches it from the front. Nearly
 * all rows come from a macro that takes the text from the constant's own identifier, so the two
 * cannot drift apart. The first row is written out by hand because its text differs from its
 * constant. Nothing here changes at run time, so a lookup depends on its argument alone.
 */
#include "settings/movetypes.h"

namespace mj::MoveTypes
{

namespace
{

// One row of the table. The table is constexpr, so both members must be of types that can be built
// at compile time; a QString could not take the place of Name here.
struct LogName {
    int id;
    Name name;
};

// Writes one row from one identifier: NAMED(SAID) becomes LogName{ID::SAID, u"SAID"}. The empty
// u"" in front joins with the text made by #type and turns the whole into a UTF-16 literal, as
// #type alone would be a narrow one. Renaming a constant in ID means renaming it here too, and
// that changes the text in the log; to keep an old text, write the row out as the first one is.
// The macro is undefined after the table, so that its short name does not reach other code.
#define NAMED(type)                                                                                          \
    LogName                                                                                                  \
    {                                                                                                        \
        ID::type, u"" #type                                                                                  \
    }

// The log has always called 71 by the name of 700, and 700 by none.
constexpr LogName logNames[] = {LogName{ID::REPLACE_FLOWERS_COUNT, u"FLOWERS_COUNT"},
                                NAMED(UNKNOWN_MESSAGE_TYPE),
                                NAMED(SAID),
                                NAMED(AUTO_SAID),
                                NAMED(MAKE_MOVE),
                                NAMED(WRONG_MOVE),
                                NAMED(FROM_MELDED_TO_USER_CHARLESTONE),
                                NAMED(FROM_CONCEALED_TO_MELDED_CHARLESTONE),
                                NAMED(FROM_USER_TO_CONCEALED_CHARLESTONE),
                                NAMED(FROM_CONCEALED_TO_MELDED),
                                NAMED(FROM_CONCEALED_TO_SLOT),
                                NAMED(FROM_SLOT_TO_CONCEALED),
                                NAMED(FROM_CONCEALED_TO_MELDED_HIDDEN),
                                NAMED(FROM_SLOT_TO_MELDED),
                                NAMED(FROM_SLOT_TO_DISCARDS),
                                NAMED(FROM_WALL_TO_MELDED),
                                NAMED(FROM_WALL_TO_CONCEALED),
                                NAMED(READY),
                                NAMED(DORA_INDICATOR),
                                NAMED(URA_DORA),
                                NAMED(NULL_ROUND),
                                NAMED(START_SHOW_TILE),
                                NAMED(SHOW_TILE),
                                NAMED(SHOW_TILE_MELDED),
                                NAMED(END_SHOW_TILE),
                                NAMED(END_GAME),
                                NAMED(CHANGE_SEATS),
                                NAMED(NEW_DEAL_WIND),
                                NAMED(NEW_DEAL),
                                NAMED(END_DEAL),
                                NAMED(START_GAME),
                                NAMED(START_DEAL),
                                NAMED(USER_ID_MOVE_NOW),
                                NAMED(LEAVE_GAME_USER),
                                NAMED(CHANGE_STATE_GAME_USER),
                                NAMED(PRACTICE_PLAYER_CAN_MAKE_MOVE),
                                NAMED(START_CHARLESTONES),
                                NAMED(CHARLESTONE_1_RIGHT),
                                NAMED(CHARLESTONE_2_LEFT),
                                NAMED(CHARLESTONE_3_WAIT),
                                NAMED(CHARLESTONE_3_OPPOSITE),
                                NAMED(CHARLESTONES_END),
                                NAMED(BLIND_PASS),
                                NAMED(BLIND_PASS_REMOVE),
                                NAMED(DEFINE_JOKER),
                                NAMED(UNDEFINE_JOKER),
                                NAMED(REDEEM_JOKER_START),
                                NAMED(REDEEM_JOKER_END),
                                NAMED(REDEEM_JOKER_EXCHANGE_MELDED_ON_SLOT),
                                NAMED(TAKE_SEAT),
                                NAMED(JOIN),
                                NAMED(NEW_RATING),
                                NAMED(REPLACE_FLOWERS),
                                NAMED(REPLACE_FLOWER),
                                NAMED(REPLACE_FLOWERS_SIDE),
                                NAMED(END_TAKE_BLOCK),
                                NAMED(WAIT_RECONNECT),
                                NAMED(SYSTEM_PRIVATE_MESSAGE),
                                NAMED(CHARLESTONE_2_WAIT),
                                NAMED(CHARLESTONE_1_OPPOSITE),
                                NAMED(CHARLESTONE_1_LEFT),
                                NAMED(CHARLESTONE_2_OPPOSITE),
                                NAMED(CHARLESTONE_2_RIGHT),
                                NAMED(CHARLESTONE_3_OPPOSITE_TILES),
                                NAMED(TEST_TOMELDED),
                                NAMED(SHOW_JM_COUNTER),
                                NAMED(GAME_STATE),
                                NAMED(USER_SIDE),
                                NAMED(DEAL_THROWN_DICE),
                                NAMED(DEAL_TURN),
                                NAMED(TIME_BANK),
                                NAMED(WON_USD),
                                NAMED(WON_CHIP),
                                NAMED(COFFEE_BREAK),
                                NAMED(WON_BONUS_CHIP),
                                NAMED(INC_RATING),
                                NAMED(LOCK_TILE),
                                NAMED(UNLOCK_TILE),
                                NAMED(JM_DEALER_CHANGED),
                                NAMED(CHANGE_USER_POINTS),
                                NAMED(USER_DECLARE_DRAW),
                                NAMED(JM_RENCHAN_CHANGED),
                                NAMED(FROM_DEADWALL_TO_CONCEALED),
                                NAMED(FROM_DEADWALL_TO_MELDED),
                                NAMED(DEADHAND_CALL),
                                NAMED(DEADHAND_NO),
                                NAMED(DEADHAND_YES),
                                NAMED(USER_CAN_MAKE_MOVE),
                                NAMED(SHOW_BETS_COUNTER),
                                NAMED(FROM_HAND_TO_HAND)};

#undef NAMED

}

// Gives the log's text for a move id. The result is not always the constant's own name:
// REPLACE_FLOWERS_COUNT comes back as "FLOWERS_COUNT". Do not use the text to find the constant
// again. A new move type gets a label only once it has a row in the table.
QString getLabelByID(int id)
{
    // The first match wins, so if two constants had the same value, the one listed earlier would
    // name both. The rows need no sorting by id, since the search goes through them one by one.
    for (const LogName& entry : logNames)
        if (entry.id == id) return entry.name;
    // An id without a row gives a null string, not the label of UNKNOWN_MESSAGE_TYPE, which is an
    // ordinary row with an id of its own. Callers can test the result with isEmpty().
    return {};
}

}
