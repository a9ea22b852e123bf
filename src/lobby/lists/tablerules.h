#pragma once

#include "base/stringutil.h"
#include "models/game/onlinegamemodel.h"
#include "settings/texts/res.h"

namespace mj {

inline QString moveTimeText(int seconds)
{
    return StringUtil::replace2(Res::getValue("UI.Basic.Time.sec"),
                                {{"%%secValue%%", QString::number(seconds)}});
}

/// "Hong Kong · 2 rounds · 10 sec"
inline QString rulesLine(const OnlineGameModel& table)
{
    return QStringList{Res::getValue("Enum.GameTypes." + QString::number(table.gameTypeId())),
                       Res::getValue("Enum.Rounds." + QString::number(table.roundsCount())),
                       moveTimeText(table.timeLimit())}
        .join(" · ");
}

}
