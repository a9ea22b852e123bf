#pragma once

#include <QRandomGenerator>

#include <cmath>
#include <cstdint>
#include <initializer_list>
#include <limits>

namespace mj {

/// Truncates toward zero and wraps into 32 bits; NaN gives 0.
inline int toInt(double value)
{
    if (!std::isfinite(value)) return 0;
    const double cut = std::fmod(std::trunc(value), 4294967296.0);
    return int(uint32_t(int64_t(cut)));
}

class MathUtil
{
public:
    MathUtil() = delete;

    /// True for 0 too: callers ask it whether more than one bit of a mask is set.
    static bool isPowerOf2(int n) { return (uint32_t(n) & (uint32_t(n) - 1)) == 0; }
    static double min(double a, double b) { return a < b ? a : b; }
    static double max(double a, double b) { return a > b ? a : b; }
    static double abs(double x) { return std::abs(double(toInt(x))); }
    static int randomInt(int n) { return int(std::floor(chance().generateDouble() * n)); }
    /// The source of randomInt(), for the UI thread. Tests seed it, which Qt's own doesn't allow.
    static QRandomGenerator& chance()
    {
        static QRandomGenerator generator = QRandomGenerator::securelySeeded();
        return generator;
    }
    static double maxMulti(std::initializer_list<double> values)
    {
        return pick(values, [](double a, double b) { return a > b; });
    }
    static double minMulti(std::initializer_list<double> values)
    {
        return pick(values, [](double a, double b) { return a < b; });
    }
    static double floor(double x) { return toInt(x); }

private:
    template <class Better>
    static double pick(std::initializer_list<double> values, Better better)
    {
        if (values.size() == 0) return std::numeric_limits<double>::quiet_NaN();
        double best = *values.begin();
        for (double value : values)
            if (better(value, best)) best = value;
        return best;
    }
};

}
