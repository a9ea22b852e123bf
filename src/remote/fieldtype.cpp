/*
 * Turns loosely typed wire values into numbers, flags, texts and dates, and compares two of them.
 * The conversions report no failure: what can't be read as a number becomes NaN, and a null
 * becomes 0, false or a null text. toWhole() leaves all but an int to toReal(), so both read texts
 * and dates alike.
 */
#include "remote/fieldtype.h"

#include "base/mathutil.h"
#include "base/stringutil.h"

namespace mj::wire {

int toWhole(const QVariant& wire)
{
    return wire.typeId() == QMetaType::Int ? wire.toInt() : mj::toInt(toReal(wire));
}

double toReal(const QVariant& wire)
{
    switch (wire.typeId()) {
    case QMetaType::Bool:
    case QMetaType::Int:
    case QMetaType::Double:
        return wire.toDouble();
    case QMetaType::QString: {
        bool isNumber = false;
        const QString text = wire.toString().trimmed();
        const double value = text.toDouble(&isNumber);
        // " 12 " gives 12 and blank text gives 0, but "abc" gives NaN.
        return isNumber ? value : text.isEmpty() ? 0 : std::numeric_limits<double>::quiet_NaN();
    }
    case QMetaType::QDateTime:
        return double(wire.toDateTime().toMSecsSinceEpoch());
    default:
        return wire.isValid() ? std::numeric_limits<double>::quiet_NaN() : 0;
    }
}

bool toFlag(const QVariant& wire)
{
    switch (wire.typeId()) {
    case QMetaType::Bool:
        return wire.toBool();
    case QMetaType::Int:
    case QMetaType::Double:
        return toReal(wire) != 0 && !std::isnan(toReal(wire));
    case QMetaType::QString:
        // Only empty text is false, so "0" and "false" count as true.
        return !wire.toString().isEmpty();
    default:
        return wire.isValid();
    }
}

QString toText(const QVariant& wire)
{
    // A null text, not an empty one: Convert<QString>::to() turns it back into a null.
    if (!wire.isValid()) return {};
    return wire.typeId() == QMetaType::QString ? wire.toString() : StringUtil::text(wire);
}

// The range test is negated so that NaN, which fails every comparison, also ends as an invalid
// value and never reaches the cast.
QVariant dateOf(double msSince1970)
{
    // A hundred million days to both sides.
    if (!(std::abs(msSince1970) <= 8.64e15)) return {};
    return QDateTime::fromMSecsSinceEpoch(qint64(msSince1970));
}

bool same(const QVariant& a, const QVariant& b)
{
    // An int 1 and a double 1.0 therefore differ.
    if (a.metaType() != b.metaType()) return false;
    if (!a.isValid()) return true;
    if (a.metaType() == QMetaType::fromType<RecordPtr>())
        return Record::equal(a.value<RecordPtr>(), b.value<RecordPtr>());
    switch (a.typeId()) {
    case QMetaType::QString:
        return sameText(a.toString(), b.toString());
    case QMetaType::Double:
        return a.toDouble() == b.toDouble() || (std::isnan(a.toDouble()) && std::isnan(b.toDouble()));
    case QMetaType::QVariantList: {
        const QVariantList x = a.toList(), y = b.toList();
        return std::equal(x.begin(), x.end(), y.begin(), y.end(), same);
    }
    case QMetaType::QVariantMap: {
        const QVariantMap x = a.toMap(), y = b.toMap();
        // The iterators of a map yield values only, so the keys need their own comparison.
        return x.keys() == y.keys() && std::equal(x.begin(), x.end(), y.begin(), y.end(), same);
    }
    default:
        return a == b;
    }
}

}
