#pragma once

#include "settings/texts/dateformatter.h"
#include "settings/texts/numberformatter.h"

namespace mj {

/// The formatters that all screens share. Each is built on its first use, in the language of that moment.
class FormattersLib
{
public:
    FormattersLib() = delete;

    static NumberFormatter& ratingFormatter();
    static NumberFormatter& moneyFormatter();
    static NumberFormatter& moneyFormatterNoSymbol();
    static NumberFormatter& chipsFormatter();
    static DateFormatter& dateFormatter();
    static DateFormatter& timeFormatter();
    static DateFormatter& timeShortFormatter();
    static DateFormatter& timeShort24Formatter();
    static DateFormatter& timeStrFormatter();
    static DateFormatter& traceDateFormatter();
    static DateFormatter& playTimeFormatter();
    /// How long something lasts, by its two largest units: "1 h 30 min".
    static QString duration(int seconds);
    /// The time for a move, which players compare: "90 sec".
    static QString moveTime(int seconds);
    /// One formatter for all keys: it has the pattern of the latest call, so use it at once.
    static DateFormatter& dateFormatter2(const QString& formatKey = "DATE_FORMAT");

    /// Takes over the separators, the currency and the date pattern of the language just loaded.
    static void update();
};

}
