#include "tileatlas.h"

#include "regionlist.h"
#include "tileback.h"
#include "tileface.h"

#include <QtConcurrent>

#include <cmath>

namespace mj {

static constexpr QSize atlasSize{4096, 2048};
static constexpr QSize faceSize{160, 200};
static constexpr int gap = 8; // keeps neighbours apart when the table shows a tile small
static constexpr int backWidth = 640;

// Japanese tiles are longer: their art keeps its shape with more ivory above and below.
static constexpr qreal japaneseLength = 540;

// Runs on the threads of the pool, several faces at once, so anything it reaches must not change
// shared state.
static QImage atlasFace(const TileFace& face)
{
    if (face.style != FaceStyle::Japanese) return face.picture(faceSize);
    QImage image(faceSize, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(faceSize.width() / TileFace::ground.width(), faceSize.height() / japaneseLength);
    // On a ground of 400 by 500 the scales are 0.4 across and 0.37 down, and this shift leaves 20
    // units free at either end.
    painter.translate(0, (japaneseLength - TileFace::ground.height()) / 2);
    face.paint(painter);
    return image;
}

TileAtlas::TileAtlas()
    : m_picture(atlasSize, QImage::Format_ARGB32_Premultiplied)
{
    QList<TileFace> faces;
    for (FaceStyle style : {FaceStyle::Classic, FaceStyle::Tournament, FaceStyle::BigNumbers,
                            FaceStyle::Japanese, FaceStyle::American})
        for (const TileFace& face : TileFace::all(style))
            if (face.kind != 81 || (style != FaceStyle::Tournament && style != FaceStyle::BigNumbers))
                faces << face;
    // The results keep the order of the input, so pictures[i] belongs to faces[i] below.
    const QList<QImage> pictures = QtConcurrent::blockingMapped<QList<QImage>>(faces, atlasFace);

    m_picture.fill(Qt::transparent);
    QPainter painter(&m_picture);
    QPoint at(gap / 2, gap / 2);
    auto place = [&](const QString& name, const QImage& image) {
        // The row step is the height of a face, yet a back is 330 high. That works because the
        // backs come last and share the final row: 196 faces at 24 a row leave it at x 676, and
        // five backs end at 3908 of 4096.
        if (at.x() + image.width() > atlasSize.width())
            at = QPoint(gap / 2, at.y() + faceSize.height() + gap);
        painter.drawImage(at, image);
        m_regions << Region{name, QRect(at, image.size())};
        at.rx() += image.width() + gap;
    };
    for (int i = 0; i < faces.size(); ++i)
        place(faces[i].name(), pictures[i]);
    place("NA", unknownFace(faceSize));
    for (int theme : TileBack::themes())
        place("tileBack_" + QString::number(theme), TileBack{theme}.picture(backWidth));
    painter.end();

    // Clear pixels carry the tile's colour, so that smoothing draws no dark rim around the ink.
    m_picture.convertTo(QImage::Format_ARGB32);
    const QRgb clear = ivory.rgb() & RGB_MASK;
    for (int y = 0; y < m_picture.height(); ++y) {
        auto* line = reinterpret_cast<QRgb*>(m_picture.scanLine(y));
        for (int x = 0; x < m_picture.width(); ++x)
            if (qAlpha(line[x]) == 0) line[x] = clear;
    }
}

QImage TileAtlas::normalMap() const
{
    const QImage ink = m_picture.scaled(atlasSize / 2, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                           .convertToFormat(QImage::Format_Alpha8);
    QImage normals(ink.size(), QImage::Format_RGB32);
    normals.fill(QColor(128, 128, 255));
    constexpr qreal depth = 0.9;
    for (const Region& region : m_regions) {
        if (region.name.startsWith("tileBack_")) continue;
        // Places and sizes are even numbers, so halving loses nothing: the first face becomes 80
        // by 100 at 2, 2.
        const QRect area(region.area.topLeft() / 2, region.area.size() / 2);
        for (int y = area.top() + 1; y < area.bottom(); ++y) {
            const uchar* above = ink.constScanLine(y - 1);
            const uchar* here = ink.constScanLine(y);
            const uchar* below = ink.constScanLine(y + 1);
            auto* line = reinterpret_cast<QRgb*>(normals.scanLine(y));
            // The outermost pixels are left flat, so the neighbours read here stay inside the
            // region.
            for (int x = area.left() + 1; x < area.right(); ++x) {
                // A Sobel slope of the ink's alpha. The weights add up to 4 on each side, and 4 *
                // 255 = 1020 brings the result to between -1 and 1.
                const qreal dx = (above[x + 1] + 2 * here[x + 1] + below[x + 1] - above[x - 1] -
                                  2 * here[x - 1] - below[x - 1]) /
                                 1020.0;
                const qreal dy = (below[x - 1] + 2 * below[x] + below[x + 1] - above[x - 1] - 2 * above[x] -
                                  above[x + 1]) /
                                 1020.0;
                // Ink counts as depth, so the surface tilts towards it; y is negated because rows
                // count downwards. A full step to the right gives nx 0.9 and the colour 213, 128,
                // 222, while flat ground gives 128, 128, 255.
                const qreal nx = dx * depth, ny = -dy * depth;
                const qreal length = std::sqrt(nx * nx + ny * ny + 1);
                line[x] = qRgb(qRound(127.5 + 127.5 * nx / length), qRound(127.5 + 127.5 * ny / length),
                               qRound(127.5 + 127.5 / length));
            }
        }
    }
    return normals;
}

QByteArray TileAtlas::regions() const
{
    RegionList list("TileAtlas.atf");
    for (const Region& region : m_regions)
        list.add(region.name, region.area);
    return list.text();
}

}
