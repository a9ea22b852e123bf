/*
 * Builds turns as 3x3 matrices from degrees, chains and inverts them, and reads the angles back.
 * What of() multiplies together as Z * Y * X, angles() takes apart.
 */
#include "table/space/rotation.h"

#include <cmath>
#include <numbers>

namespace mj {

static constexpr double degree = std::numbers::pi / 180;

/// Quarter turns come out exact.
static double cosine(double degrees)
{
    // Cosine is even, so the sign may go: -450 becomes 90 and gives exactly 0.
    const double turn = std::fmod(std::abs(degrees), 360);
    if (turn == 90 || turn == 270) return 0;
    return std::cos(turn * degree);
}
static double sine(double degrees)
{
    return cosine(degrees - 90);
}

Rotation Rotation::aboutX(double a)
{
    return Rotation({Row{1, 0, 0}, Row{0, cosine(a), -sine(a)}, Row{0, sine(a), cosine(a)}});
}
Rotation Rotation::aboutY(double a)
{
    return Rotation({Row{cosine(a), 0, sine(a)}, Row{0, 1, 0}, Row{-sine(a), 0, cosine(a)}});
}
Rotation Rotation::aboutZ(double a)
{
    return Rotation({Row{cosine(a), -sine(a), 0}, Row{sine(a), cosine(a), 0}, Row{0, 0, 1}});
}

Rotation::Vector Rotation::operator*(const Vector& v) const
{
    const auto along = [&](const Row& row) { return row[0] * v.x + row[1] * v.y + row[2] * v.z; };
    return {along(m[0]), along(m[1]), along(m[2])};
}

Rotation Rotation::operator*(const Rotation& earlier) const
{
    Rotation result;
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            // A new Rotation is the identity, so its ones must go before the sums.
            result.m[row][column] = 0;
            for (int i = 0; i < 3; ++i)
                result.m[row][column] += m[row][i] * earlier.m[i][column];
        }
    return result;
}

Rotation Rotation::inverse() const
{
    // The transpose is the inverse only while the rows are perpendicular unit vectors, which
    // ofAxes() does not check.
    return Rotation(
        {Row{m[0][0], m[1][0], m[2][0]}, Row{m[0][1], m[1][1], m[2][1]}, Row{m[0][2], m[1][2], m[2][2]}});
}

Rotation::Vector Rotation::angles() const
{
    // Half a turn is 180, never -180, whatever the rounding says.
    const auto angle = [](double sine, double cosine) {
        const double degrees = std::atan2(sine, cosine) / degree;
        return degrees < -180 + 1e-6 ? 180 : degrees;
    };
    const double flat = std::hypot(m[0][0], m[1][0]);
    const double ry = std::atan2(-m[2][0], flat) / degree;
    // With ry at 90 or -90, X and Z turn about the same line, so rx takes both: of(30, 90, 10)
    // comes back as 20, 90, 0.
    if (flat < 1e-9) return {angle(-m[1][2], m[1][1]), ry, 0};
    return {angle(m[2][1], m[2][2]), ry, angle(m[1][0], m[0][0])};
}

}
