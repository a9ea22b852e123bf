#include "tilemodel.h"

#include "tileback.h"

#include <QTextStream>
#include <QVector2D>
#include <QVector3D>

#include <array>
#include <cmath>

namespace mj {

namespace {

constexpr float bevel = 1.5f;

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
        for (const Vertex& v : vertices) {
            m_out << "v " << v.position.x() << " " << v.position.y() << " " << v.position.z() << "\n";
            m_out << "vt " << v.texture.x() << " " << v.texture.y() << "\n";
            m_out << "vn " << v.normal.x() << " " << v.normal.y() << " " << v.normal.z() << "\n";
        }
        for (int row = 0; row + 1 < vertices.size() / columns; ++row)
            for (int column = 0; column + 1 < columns; ++column) {
                const int a = m_first + row * columns + column;
                m_out << "f";
                for (int corner : {a, a + 1, a + columns + 1, a + columns})
                    m_out << " " << corner << "/" << corner << "/" << corner;
                m_out << "\n";
            }
        m_first += vertices.size();
    }
    QByteArray text()
    {
        m_out.flush();
        return m_text;
    }

private:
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

// A box with rounded edges: six patches that meet in the middle of the bevels.
void writeBody(ObjWriter& obj, const QString& name, const QVector3D& half)
{
    obj.object(name);
    constexpr int steps = 1;
    struct Line {
        float lean, end; // how far the normal leans, and which end of the edge the line belongs to
    };
    QList<Line> lines;
    for (int i = 0; i <= steps; ++i)
        lines << Line{-std::tan(float(M_PI_4) * (steps - i) / steps), -1};
    for (int i = 0; i <= steps; ++i)
        lines << Line{std::tan(float(M_PI_4) * i / steps), 1};

    const QVector3D core = half - QVector3D(bevel, bevel, bevel);
    const std::array<std::array<QVector3D, 2>, 6> patches{{{{{1, 0, 0}, {0, 1, 0}}},
                                                           {{{-1, 0, 0}, {0, 1, 0}}},
                                                           {{{0, 0, -1}, {0, 1, 0}}},
                                                           {{{0, 0, 1}, {0, 1, 0}}},
                                                           {{{1, 0, 0}, {0, 0, -1}}},
                                                           {{{1, 0, 0}, {0, 0, 1}}}}};
    for (const auto& [right, up] : patches) {
        const QVector3D facing = QVector3D::crossProduct(right, up);
        QList<ObjWriter::Vertex> vertices;
        for (const Line& row : lines)
            for (const Line& column : lines) {
                const QVector3D normal = (facing + right * column.lean + up * row.lean).normalized();
                const QVector3D corner = (facing + right * column.end + up * row.end) * core;
                const QVector3D at = corner + normal * bevel;
                vertices << ObjWriter::Vertex{at, normal, skinPoint(at, half, facing)};
            }
        obj.grid(vertices, lines.size());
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
