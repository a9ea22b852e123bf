/*
 * Turns a word from a test into the number of a message type, by way of a table that is built on
 * the first call and kept for later ones.
 */
#pragma once

#include "base/failure.h"
#include "settings/vocabulary/movetypes.h"

#include <QHash>

namespace mj {

/// The type of a game's message, which the tests write as one of these words, as its name in MoveTypes::ID
/// or as a number.
inline int messageType(const QString& word)
{
    using namespace MoveTypes;
    static const QHash<QString, int> types = [] {
        QHash<QString, int> all{{"deal", ID::NEW_DEAL},
                                {"dice", ID::DEAL_THROWN_DICE},
                                {"sits", ID::USER_SIDE},
                                {"turn", ID::DEAL_TURN},
                                {"draws", ID::FROM_WALL_TO_CONCEALED},
                                {"throws", ID::FROM_CONCEALED_TO_SLOT},
                                {"may", ID::USER_CAN_MAKE_MOVE},
                                {"says", ID::MAKE_MOVE},
                                {"claims", ID::FROM_SLOT_TO_MELDED},
                                {"lays", ID::FROM_CONCEALED_TO_MELDED},
                                {"unclaimed", ID::FROM_SLOT_TO_DISCARDS},
                                {"awaited", ID::WAIT_RECONNECT},
                                // The Charleston.
                                {"offers", ID::CHARLESTONE_3_OPPOSITE_TILES},
                                {"chooses", ID::FROM_CONCEALED_TO_MELDED_CHARLESTONE},
                                {"gives", ID::FROM_MELDED_TO_USER_CHARLESTONE},
                                {"gets", ID::FROM_USER_TO_CONCEALED_CHARLESTONE}};
        // Adds the names that getLabelByID() has for the types 0 to 99. A name equal to one of the
        // words above would take its place, since insert() overwrites.
        for (int type = 0; type < 100; ++type)
            if (const QString name = getLabelByID(type); !name.isEmpty()) all.insert(name, type);
        return all;
    }();
    bool isNumber = false;
    const int number = word.toInt(&isNumber);
    // A number is taken as it is, without a look at the table, so "250" gives 250. Any other word
    // has to be in the table, in the same case; without this check value() would turn a misspelt
    // word into type 0.
    if (!isNumber && !types.contains(word)) throw Failure("No message is called " + word);
    return isNumber ? number : types.value(word);
}

}
