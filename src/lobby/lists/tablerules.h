/*
 * Turns a table's rules and its entry fee into short lines for the player. Both functions take
 * plain values, keep no state and read their words from Res at each call, so the result is in the
 * language that is set at that moment.
 */
#pragma once

#include "models/game/onlinegamemodel.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"

namespace mj {

/// "Hong Kong · 2 rounds · 10 sec"
inline QString rulesLine(const OnlineGameModel& table)
{
    // The ids become part of the text keys: game type 3 is looked up as "Enum.GameTypes.3".
    return QStringList{Res::getValue("Enum.GameTypes." + QString::number(table.gameTypeId())),
                       Res::getValue("Enum.Rounds." + QString::number(table.roundsCount())),
                       FormattersLib::moveTime(table.timeLimit())}
        .join(" · ");
}

/// "Entry fee (coins): 50": the currency's name stands where no language has to bend it. Empty without a fee.
inline QString feeText(double fee, int currencyId)
{
    using namespace Enum::CurrencyTypes;
    // The empty result lets a caller drop the whole line.
    if (fee <= 0) return {};
    const QString label = Res::getValue("UI.Words.EntryFee");
    if (currencyId == Usd) return Res::labelled(label, FormattersLib::moneyFormatter().format(fee));
    // Whatever is neither Usd nor GoldenCoin gets the second name.
    const QString currency =
        Res::getValue(currencyId == GoldenCoin ? "UI.Headers.VerariZered" : "UI.Headers.VodazeZorid");
    const QString inCurrency =
        Res::getStringP("UI.Basic.InBrackets", {{"%%value%%", label}, {"%%more%%", currency.toLower()}});
    return Res::labelled(inCurrency, FormattersLib::chipsFormatter().format(fee));
}

}
