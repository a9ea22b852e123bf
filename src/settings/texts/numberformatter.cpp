/*
 * Splits the magnitude into a whole part and the kept fraction digits, then adds separators,
 * symbol and sign as text.
 */
#include "settings/texts/numberformatter.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace mj {

QString NumberFormatter::format(double number) const
{
    if (!std::isfinite(number)) return {};
    const double magnitude = std::abs(number);
    const double unit = std::pow(10, precision);
    double whole = std::floor(magnitude);
    const double fraction = (magnitude - whole) * unit;
    // 0.29 * 100 is 28.999999999999996 in binary: what lies that close below a digit is that digit.
    const double noise = std::max(1e-6, magnitude * unit * std::numeric_limits<double>::epsilon());
    const double nearest = std::round(fraction);
    double cut = std::abs(fraction - nearest) <= noise ? nearest : std::floor(fraction);
    // Snapping to the nearest digit can fill the unit: at precision 2, 1.9999999999 gives a cut of
    // 100, which becomes 2.00.
    if (cut >= unit) {
        whole += 1;
        cut = 0;
    }

    QString text = QString::number(whole, 'f', 0);
    // Goes from the right, so positions still to come stay valid: 1234567 becomes 1234,567 and
    // then 1,234,567.
    for (qsizetype at = text.size() - 3; at > 0; at -= 3)
        text.insert(at, thousandsSeparator);
    if (precision > 0) text += decimalSeparator + QString::number(cut, 'f', 0).rightJustified(precision, '0');
    if (symbolIsLast && !symbol.isEmpty())
        text += QChar::Nbsp + symbol;
    else
        text.prepend(symbol);
    // -0.001 at precision 2 is cut to zero and gets no minus.
    return (number < 0 && whole + cut > 0 ? "-" : "") + text;
}

}
