/*
 * Builds the shared number and date formatters from the patterns and signs of the current
 * language, and puts durations into words. Each accessor returns a reference to its own static
 * object, so a change made through it reaches all who use it. When another language is loaded,
 * update() has to be called; it refreshes the number formatters and two of the date formatters in
 * place.
 */
#include "settings/texts/formatterslib.h"

#include "settings/texts/res.h"

namespace mj {

// Leaves the symbol alone, since formatters without one pass through here too; update() sets the
// money symbol itself.
static void localise(NumberFormatter& formatter)
{
    formatter.thousandsSeparator = Res::getFormat("THOUSANDS_SEPARATOR");
    formatter.decimalSeparator = Res::getFormat("DECIMAL_SEPARATOR");
    // Any text other than "last" puts the symbol in front.
    formatter.symbolIsLast = Res::getFormat("CURRENCY_SYMBOL_PLACE") == "last";
}

static NumberFormatter localNumber(const QString& symbol, int precision)
{
    NumberFormatter formatter;
    formatter.symbol = symbol;
    formatter.precision = precision;
    localise(formatter);
    return formatter;
}

static int currencyPrecision()
{
    // A text that is no number gives 0, so amounts then have no fraction.
    return Res::getFormat("CURRENCY_PRECISION").toInt();
}
static DateFormatter localDate(const QString& key)
{
    // Fills formatString and locale by their order in DateFormatter, so those two members must not
    // change places.
    return {Res::getFormat(key), QLocale(Res::locale())};
}

NumberFormatter& FormattersLib::ratingFormatter()
{
    // localNumber() runs on the first call only; a later language reaches this object through
    // update().
    static NumberFormatter formatter = localNumber({}, 2);
    return formatter;
}

NumberFormatter& FormattersLib::moneyFormatter()
{
    static NumberFormatter formatter = localNumber(Res::getFormat("CURRENCY_SYMBOL"), currencyPrecision());
    return formatter;
}

NumberFormatter& FormattersLib::moneyFormatterNoSymbol()
{
    static NumberFormatter formatter = localNumber({}, currencyPrecision());
    return formatter;
}

NumberFormatter& FormattersLib::chipsFormatter()
{
    static NumberFormatter formatter = localNumber({}, 0);
    return formatter;
}

DateFormatter& FormattersLib::dateFormatter()
{
    static DateFormatter formatter = localDate("DATE_FORMAT");
    return formatter;
}

DateFormatter& FormattersLib::timeFormatter()
{
    static DateFormatter formatter = localDate("TIME_FORMAT");
    return formatter;
}

DateFormatter& FormattersLib::timeShortFormatter()
{
    static DateFormatter formatter = localDate("TIME_SHORT_FORMAT");
    return formatter;
}

DateFormatter& FormattersLib::timeShort24Formatter()
{
    static DateFormatter formatter = localDate("TIME_SHORT_FORMAT_24");
    return formatter;
}

DateFormatter& FormattersLib::timeStrFormatter()
{
    static DateFormatter formatter = localDate("TIME_SHORT_STR_FORMAT_24");
    return formatter;
}

DateFormatter& FormattersLib::traceDateFormatter()
{
    // A fixed pattern, the same in each language: 9:05:07 gives "09:05:07." with the closing dot.
    static DateFormatter formatter{"JJ:NN:SS."};
    return formatter;
}

DateFormatter& FormattersLib::playTimeFormatter()
{
    static DateFormatter formatter{"JJ:NN"};
    return formatter;
}

QString FormattersLib::duration(int seconds)
{
    // Zero and negative spans go on to the loop and come out as 0 minutes.
    if (seconds > 0 && seconds < 60) return moveTime(seconds);
    QStringList parts;
    int left = std::max(0, seconds);
    for (const auto& [name, length] : {std::pair("d", 86400), {"h", 3600}, {"min", 60}}) {
        // exchange() returns the old rest and stores the new one: 5400 at "h" gives a count of 1
        // and leaves 1800, which is 30 minutes.
        const int count = std::exchange(left, left % length) / length;
        // After a full day the minutes matter to nobody, nor does "0 h".
        if (!parts.isEmpty() && (count == 0 || parts.size() == 2)) break;
        // Minutes are added even when 0 if nothing came before, so parts is never empty and
        // constLast() is valid.
        if (count > 0 || length == 60)
            parts << StringUtil::replace2(Res::getValue(QString("UI.Basic.Time.") + name),
                                          {{"%%value%%", QString::number(count)}});
    }
    // Japanese and Chinese leave no gap before the unit, nor after it.
    const QString& unit = parts.constLast();
    const bool gaps = std::any_of(unit.begin(), unit.end(), [](QChar sign) { return sign.isSpace(); });
    return parts.join(gaps ? " " : "");
}

QString FormattersLib::moveTime(int seconds)
{
    return StringUtil::replace2(Res::getValue("UI.Basic.Time.sec"),
                                {{"%%secValue%%", QString::number(seconds)}});
}

DateFormatter& FormattersLib::dateFormatter2(const QString& formatKey)
{
    static DateFormatter formatter;
    return formatter = localDate(formatKey);
}

void FormattersLib::update()
{
    moneyFormatter().symbol = Res::getFormat("CURRENCY_SYMBOL");
    for (NumberFormatter* formatter :
         {&moneyFormatter(), &moneyFormatterNoSymbol(), &chipsFormatter(), &ratingFormatter()})
        localise(*formatter);
    // Assigned into the shared object, so references taken earlier show the new pattern too.
    dateFormatter() = localDate("DATE_FORMAT");
    timeShortFormatter() = localDate("TIME_SHORT_FORMAT");
}

}
