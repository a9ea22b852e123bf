/*
 * Turns OBJ text into indexed triangles, one Geometry for each named object. Points, texture
 * coordinates and normals collect in lists that run through the whole model, because face corners
 * count from its start, while vertices and the corner cache belong to the current object. Each
 * distinct corner becomes one vertex, which the triangles share by index.
 */
#include "table/tiles/geometry.h"

#include "base/failure.h"

#include <array>

namespace mj {

using Numbers = std::array<float, 3>;

static Numbers numbers(const QList<QByteArray>& words)
{
    // Missing or unreadable words stay 0: "vt 0.5 0.25" gives 0.5, 0.25, 0.
    Numbers result{};
    for (int i = 0; i < 3 && i + 1 < words.size(); ++i)
        result[i] = words[i + 1].toFloat();
    return result;
}

/// Counts from 1; what a corner leaves out is 0.
static Numbers pick(const QList<Numbers>& list, const QList<QByteArray>& corner, int part)
{
    const int index = corner.value(part).toInt();
    // With four points, 1 to 4 are valid and 0 means left out. Indexes that count back from the
    // end, as OBJ allows, are refused.
    if (index < 0 || index > list.size()) throw Failure("model: a face names a point that is not there");
    return index ? list[index - 1] : Numbers{};
}

QHash<QString, Geometry> Geometry::readObj(const QByteArray& model)
{
    QHash<QString, Geometry> objects;
    QList<Numbers> points, textures, normals;
    QHash<QByteArray, quint32> corners;
    Geometry* object = nullptr;

    for (const QByteArray& line : model.split('\n')) {
        const QList<QByteArray> words = line.simplified().split(' ');
        const QByteArray& kind = words.first();
        if (kind == "o") {
            // The pointer is fetched again with each insertion, as a growing QHash may move its
            // values.
            object = &objects[QString::fromUtf8(words.value(1))];
            // The cached indexes count within one object's vertices and would point into the wrong
            // list after a change of object.
            corners.clear();
        } else if (kind == "v") {
            points << numbers(words);
        } else if (kind == "vt") {
            textures << numbers(words);
        } else if (kind == "vn") {
            normals << numbers(words);
        } else if (kind == "f" && object) {
            QList<quint32> face;
            for (const QByteArray& corner : words.mid(1)) {
                if (!corners.contains(corner)) {
                    const QList<QByteArray> parts = corner.split('/');
                    const Numbers at = pick(points, parts, 0);
                    const Numbers texture = pick(textures, parts, 1);
                    const Numbers normal = pick(normals, parts, 2);
                    corners[corner] = quint32(object->vertices.size());
                    object->vertices << Vertex{at[0],     at[1],     at[2],      normal[0],
                                               normal[1], normal[2], texture[0], texture[1]};
                }
                face << corners[corner];
            }
            // A fan around the first corner: corners 0 1 2 3 give the triangles 0 1 2 and 0 2 3.
            // It needs convex faces; fewer than three corners give nothing.
            for (int i = 2; i < face.size(); ++i)
                object->indexes << face[0] << face[i - 1] << face[i];
        }
    }
    return objects;
}

}
