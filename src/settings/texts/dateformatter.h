#pragma once

#include <QDateTime>
#include <QLocale>

namespace mj {

/// Writes dates by a pattern. Y year, M month, D day, E weekday, A am or pm, hours J 0-23, H 1-24, K 0-11,
/// L 1-12, N minutes, S seconds; a doubled letter has a leading zero, MMM and EEE are short names, MMMM and
/// EEEE full ones. Everything else is copied.
class DateFormatter
{
public:
    QString formatString;
    QLocale locale = QLocale::c();

    /// Empty for an invalid date.
    QString format(const QDateTime& date) const;
    /// A span in seconds as a time of day; whole days are left out.
    QString format(int seconds) const;
};

}
