/*
 * Lays pictures out in a grid, filled row by row, for viewing many at once. contactSheet() takes
 * ready images and captions them; tileSheet() renders the faces itself, in two blocks of different
 * size, one below the other.
 */
#include "contactsheet.h"

#include "tileback.h"
#include "tileface.h"

namespace mj {

QImage contactSheet(const QList<std::pair<QString, QImage>>& pictures, QSize cell, int columns)
{
    const int caption = 14, gap = 8;
    const QSize step(cell.width() + gap, cell.height() + gap + caption);
    // Rounds up, so 10 pictures in 4 columns take 3 rows. `columns` must not be zero; an empty
    // list leaves a strip of felt.
    const int rows = (pictures.size() + columns - 1) / columns;
    QImage sheet(step.width() * columns + gap, step.height() * rows + gap, QImage::Format_RGB32);
    sheet.fill(felt);
    QPainter painter(&sheet);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    QFont font("Noto Sans");
    font.setPixelSize(10);
    painter.setFont(font);
    painter.setPen(ivory);
    for (int i = 0; i < pictures.size(); ++i) {
        const auto& [name, picture] = pictures[i];
        const QRect area(QPoint(gap + i % columns * step.width(), gap + i / columns * step.height()), cell);
        QSize size = picture.size();
        // Only larger pictures are scaled; smaller ones keep their size and are centred.
        if (size.width() > cell.width() || size.height() > cell.height())
            size.scale(cell, Qt::KeepAspectRatio);
        QRect target(QPoint(), size);
        target.moveCenter(area.center());
        painter.drawImage(target.topLeft(),
                          picture.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
        painter.drawText(QRect(area.left(), area.bottom() + 1, cell.width(), caption), Qt::AlignCenter, name);
    }
    return sheet;
}

QImage tileSheet(int style)
{
    const QList<TileFace> faces = TileFace::all(FaceStyle(style));
    const int columns = 9, gap = 8;
    const int rows = (faces.size() + columns - 1) / columns;
    // 168, 208 and 58 are the sizes in the loop below plus the gap, so they have to change
    // together with them.
    QImage sheet(columns * 168 + gap, rows * (208 + 58) + gap, QImage::Format_RGB32);
    sheet.fill(felt);
    QPainter painter(&sheet);
    int top = gap;
    for (const QSize size : {QSize(160, 200), QSize(40, 50)}) {
        for (int i = 0; i < faces.size(); ++i) {
            const QPoint at(gap + i % columns * (size.width() + gap),
                            top + i / columns * (size.height() + gap));
            painter.drawImage(at, tileBackground(size));
            painter.drawImage(at, faces[i].picture(size));
        }
        // Moves below the finished block, so that the small tiles start under the large ones.
        top += rows * (size.height() + gap);
    }
    return sheet;
}

}
