#pragma once

#include <array>

namespace mj {

/// A turn in the table's frame. Two turns in a row are later * earlier.
class Rotation
{
public:
    struct Vector {
        double x = 0;
        double y = 0;
        double z = 0;
        bool operator==(const Vector&) const = default;
    };

    Rotation() = default;
    /// Degrees about a fixed axis.
    static Rotation aboutX(double degrees);
    static Rotation aboutY(double degrees);
    static Rotation aboutZ(double degrees);
    /// About X, then Y, then Z: the three angles of a tile's pose.
    static Rotation of(double rx, double ry, double rz) { return aboutZ(rz) * aboutY(ry) * aboutX(rx); }
    /// The rotation that takes the three axes to these vectors.
    static Rotation ofAxes(const Vector& x, const Vector& y, const Vector& z)
    {
        return Rotation({Row{x.x, y.x, z.x}, Row{x.y, y.y, z.y}, Row{x.z, y.z, z.z}});
    }

    /// The three angles of a pose; the last is 0 where there is a choice.
    Vector angles() const;
    Vector operator*(const Vector& v) const;
    Rotation operator*(const Rotation& earlier) const;
    Rotation inverse() const;

private:
    using Row = std::array<double, 3>;
    explicit Rotation(const std::array<Row, 3>& rows)
        : m(rows)
    {
    }

    std::array<Row, 3> m{Row{1, 0, 0}, Row{0, 1, 0}, Row{0, 0, 1}};
};

}
