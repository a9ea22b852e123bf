#pragma once

#include <QString>

#include <algorithm>
#include <cmath>

namespace mj::ColorMath {

/// NaN for a text that isn't hexadecimal; white space counts as 0.
inline double hex2dec(const QString& text)
{
    double value = 0;
    for (const QChar c : text.toLower()) {
        const qsizetype digit = c.isSpace() ? 0 : QStringView(u"0123456789abcdef").indexOf(c);
        if (digit < 0) return NAN;
        value = 16 * value + double(digit);
    }
    return value;
}

/// One channel of a colour as two digits.
inline QString d2h(int value)
{
    return QString::number(std::clamp(value, 0, 255), 16).rightJustified(2, '0').toUpper();
}

}
