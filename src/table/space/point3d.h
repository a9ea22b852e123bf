#pragma once

#include "table/space/rotation.h"

#include <cmath>

namespace mj {

/// A point or a way in the table's frame.
using Point3D = Rotation::Vector;

inline Point3D operator+(const Point3D& a, const Point3D& b)
{
    return {a.x + b.x, a.y + b.y, a.z + b.z};
}
inline Point3D operator-(const Point3D& a, const Point3D& b)
{
    return {a.x - b.x, a.y - b.y, a.z - b.z};
}
inline Point3D operator*(const Point3D& a, double factor)
{
    return {a.x * factor, a.y * factor, a.z * factor};
}
inline double dot(const Point3D& a, const Point3D& b)
{
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
/// In the left-handed frame: up x forward is right.
inline Point3D cross(const Point3D& a, const Point3D& b)
{
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline Point3D normalized(const Point3D& a)
{
    const double length = std::sqrt(dot(a, a));
    return length > 0 ? a * (1 / length) : a;
}

}
