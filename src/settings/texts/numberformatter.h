#pragma once

#include <QString>

namespace mj {

/// Writes numbers with a fixed count of fraction digits. Further digits are cut off, never rounded.
class NumberFormatter
{
public:
    QString symbol;
    QString thousandsSeparator = ",";
    QString decimalSeparator = ".";
    int precision = 0;
    /// "2,00 $" for "$2.00".
    bool symbolIsLast = false;

    /// Empty for what is no number.
    QString format(double number) const;
};

}
