/*
 * Lists the ids that a joker may stand for and closes with the chosen one.
 */
#include "gamescreen/dialogs/definejokerpopup.h"

namespace mj {

QList<int> DefineJokerPopup::cells() const
{
    if (!tileStyle()) return {};
    // Both ends belong to a run: {11, 19} gives nine ids, {0, 0} a single 0.
    static constexpr std::pair<int, int> runs[] = {{11, 19}, {21, 29}, {31, 39}, {51, 54},
                                                   {0, 0},   {41, 43}, {61, 64}};
    QList<int> ids;
    for (const auto& [first, last] : runs)
        for (int id = first; id <= last; ++id)
            ids << id;
    return ids;
}

void DefineJokerPopup::choose(int tileId)
{
    // The gap is a cell too, and touching it must not answer.
    if (tileId > 0) close(true, tileId);
}

}
