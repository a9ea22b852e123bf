#include "tilemodel.h"

#include "tileback.h"

#include <QTextStream>
#include <QVector2D>
#include <QVector3D>

#include <array>
#include <cmath>

namespace mj {

namespace {

constexpr float bevel = 1.1f;

class ObjWriter
{
public:
    void object(const QString& name) { m_out << "o " << name << "\n"; }

    // A grid of vertices, rows from bottom to top, seen from its front.
    struct Vertex {
        QVector3D position, normal;
        QVector2D texture; // u to the right, v upwards, both over the whole region
    };
    void grid(const QList<Vertex>& vertices, int columns)
    {
        write(vertices);
        for (int row = 0; row + 1 < vertices.size() / columns; ++row)
            for (int column = 0; column + 1 < columns; ++column) {
                const int a = m_first + row * columns + column;
                face({a, a + 1, a + columns + 1, a + columns});
            }
        m_first += vertices.size();
    }
    // Counter-clockwise, seen from its front.
    void triangle(const QList<Vertex>& vertices)
    {
        write(vertices);
        face({m_first, m_first + 1, m_first + 2});
        m_first += 3;
    }
    QByteArray text()
    {
        m_out.flush();
        return m_text;
    }

private:
    void write(const QList<Vertex>& vertices)
    {
        for (const Vertex& v : vertices) {
            m_out << "v " << v.position.x() << " " << v.position.y() << " " << v.position.z() << "\n";
            m_out << "vt " << v.texture.x() << " " << v.texture.y() << "\n";
            m_out << "vn " << v.normal.x() << " " << v.normal.y() << " " << v.normal.z() << "\n";
        }
    }
    void face(const QList<int>& corners)
    {
        m_out << "f";
        for (int corner : corners)
            m_out << " " << corner << "/" << corner << "/" << corner;
        m_out << "\n";
    }

    QByteArray m_text;
    QTextStream m_out{&m_text};
    int m_first = 1;
};

// Where a point of the body lies on the skin that TileBack draws.
QVector2D skinPoint(const QVector3D& at, const QVector3D& half, const QVector3D& facing)
{
    auto along = [](float value, float extent) { return (value + extent) / (2 * extent); };
    QRectF panel = TileBack::side;
    float u = along(-at.z(), half.z());
    float v = facing.x() != 0 ? along(at.y(), half.y()) : along(at.x(), half.x());
    if (facing.z() != 0) {
        panel = facing.z() > 0 ? TileBack::front : TileBack::back;
        u = along(facing.z() * at.x(), half.x());
        v = along(at.y(), half.y());
    }
    panel.adjust(0.4, 0.4, -0.4, -0.4);
    return QVector2D((panel.left() + u * panel.width()) / TileBack::ground.width(),
                     1 - (panel.bottom() - v * panel.height()) / TileBack::ground.height());
}

// A box with bevelled edges. The normals of the flat sides lean over the bevels, so that they look round; few
// triangles matter more than a round outline that nobody sees.
void writeBody(ObjWriter& obj, const QString& name, const QVector3D& half)
{
    obj.object(name);
    const QVector3D core = half - QVector3D(bevel, bevel, bevel);
    // The corner of a side, in the picture of another one that it shares a bevel with.
    const auto corner = [&](const QVector3D& normal, const QVector3D& towards, const QVector3D& shown) {
        const QVector3D at = towards * core + normal * bevel;
        return ObjWriter::Vertex{at, normal, skinPoint(at, half, shown)};
    };
    const auto axis = [](int i, float way) {
        QVector3D v;
        v[i] = way;
        return v;
    };
    for (int i = 0; i < 3; ++i) {
        const int j = (i + 1) % 3, k = (i + 2) % 3;
        for (float way : {-1.0f, 1.0f}) {
            const QVector3D normal = axis(i, way), right = axis(j, way), up = axis(k, 1);
            const auto at = [&](float x, float y) {
                return corner(normal, normal + right * x + up * y, normal);
            };
            obj.grid({at(-1, -1), at(1, -1), at(-1, 1), at(1, 1)}, 2);

            // The bevels between the sides of this axis and the next one show the picture of the narrow side.
            for (float other : {-1.0f, 1.0f}) {
                const QVector3D beside = axis(j, other);
                const QVector3D shown = i == 2 ? beside : normal;
                const auto edge = [&](const QVector3D& side, float y) {
                    return corner(side, normal + beside + up * y, shown);
                };
                const QVector3D left = way * other > 0 ? normal : beside;
                const QVector3D next = way * other > 0 ? beside : normal;
                obj.grid({edge(left, -1), edge(next, -1), edge(left, 1), edge(next, 1)}, 2);
                if (i != 0) continue;
                for (float top : {-1.0f, 1.0f}) {
                    const QVector3D towards = normal + beside + axis(k, top);
                    const bool turned = way * other * top < 0;
                    obj.triangle({corner(normal, towards, normal),
                                  corner(turned ? axis(k, top) : beside, towards, normal),
                                  corner(turned ? beside : axis(k, top), towards, normal)});
                }
            }
        }
    }
}

// A thin plate just above the body's front that bends down with the bevel; the face picture covers it.
void writeFace(ObjWriter& obj, const QString& name, const QVector3D& half)
{
    obj.object(name);
    const float width = half.x() - 0.34f, length = half.y() - 0.35f, rim = 0.66f;
    const float top = half.z() + 0.10f, low = half.z() - 0.51f;
    const float xs[] = {-width, -width + rim, width - rim, width};
    const float ys[] = {-length, -length + rim, length - rim, length};
    QList<ObjWriter::Vertex> vertices;
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 4; ++column) {
            const bool edge = row % 3 == 0 || column % 3 == 0;
            const QVector3D lean(column == 0   ? -0.6f
                                 : column == 3 ? 0.6f
                                               : 0,
                                 row == 0   ? -0.6f
                                 : row == 3 ? 0.6f
                                            : 0,
                                 1);
            vertices << ObjWriter::Vertex{
                QVector3D(xs[column], ys[row], edge ? low : top), lean.normalized(),
                QVector2D((xs[column] + width) / (2 * width), (ys[row] + length) / (2 * length))};
        }
    obj.grid(vertices, 4);
}

}

QByteArray tileModel()
{
    const QVector3D classic(11, 13.75f, 5.5f), japanese(11, 14.75f, 8.35f);
    ObjWriter obj;
    writeFace(obj, "HK-Face_HK-Face-Mesh", classic);
    writeBody(obj, "HK-Body_HK-Body-Mesh", classic);
    writeFace(obj, "JM-Face_JM-Face-Mesh", japanese);
    writeBody(obj, "JM-Body_JM-Body-Mesh", japanese);
    return obj.text();
}

}
