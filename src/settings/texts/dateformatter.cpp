/*
 * Walks through the pattern in runs of one repeated sign and lets field() write each run by its
 * letter and length. At five past nine "JJ:NN" splits into JJ, the colon and NN and gives "09:05".
 * A span of seconds takes the same path, as a time on a fixed date.
 */
#include "settings/texts/dateformatter.h"

#include <QTimeZone>

#include <algorithm>

namespace mj {

static QString field(QChar letter, qsizetype width, const QDateTime& date, const QLocale& locale)
{
    const int hour = date.time().hour();
    // Pads but never cuts: at width 2, 5 gives "05"; at width 1, 12 stays "12".
    const auto number = [width](int value) { return QString::number(value).rightJustified(width, '0'); };
    const auto nameForm = width > 3 ? QLocale::LongFormat : QLocale::ShortFormat;
    switch (letter.unicode()) {
    case 'Y':
        // Just YY shortens the year: 2024 gives "24".
        return width == 2 ? number(date.date().year() % 100) : number(date.date().year());
    case 'M':
        return width > 2 ? locale.monthName(date.date().month(), nameForm) : number(date.date().month());
    case 'D':
        return number(date.date().day());
    case 'E':
        return locale.dayName(date.date().dayOfWeek(), nameForm);
    case 'A':
        return hour < 12 ? locale.amText() : locale.pmText();
    case 'J':
        return number(hour);
    case 'H':
        return number(hour == 0 ? 24 : hour);
    case 'K':
        return number(hour % 12);
    case 'L':
        return number(hour % 12 == 0 ? 12 : hour % 12);
    case 'N':
        return number(date.time().minute());
    case 'S':
        return number(date.time().second());
    default:
        // Copies the whole run, so "--" stays two signs.
        return QString(width, letter);
    }
}

QString DateFormatter::format(const QDateTime& date) const
{
    if (!date.isValid()) return {};
    QString text;
    for (qsizetype at = 0; at < formatString.size();) {
        const QChar letter = formatString[at];
        const auto end = std::find_if(formatString.cbegin() + at, formatString.cend(),
                                      [letter](QChar other) { return other != letter; });
        const qsizetype width = end - (formatString.cbegin() + at);
        text += field(letter, width, date, locale);
        at += width;
    }
    return text;
}

// A negative span counts as 0. 90000 seconds, a day and an hour, give "01:00" with "JJ:NN".
QString DateFormatter::format(int seconds) const
{
    // In UTC no hour is ever skipped.
    return format(QDateTime(QDate(2000, 1, 1), QTime(0, 0), QTimeZone::utc()).addSecs(std::max(0, seconds)));
}

}
