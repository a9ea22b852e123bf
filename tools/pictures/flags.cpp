/*
 * Lists the codes that can be shown and renders the image for one of them. The list holds capitals
 * while the file names are looked up in lower case, so flag() converts the code back.
 */
#include "flags.h"

#include "ink.h"

#include <QDir>
#include <QSvgRenderer>

namespace mj {

QStringList flagCodes(const QString& folder)
{
    QStringList codes{"AN", "TP"};
    for (const QString& file : QDir(folder).entryList({"??.svg"}, QDir::Files))
        if (file != "xx.svg") codes << file.left(2).toUpper();
    return codes;
}

QImage flag(const QString& folder, const QString& code, QSize size)
{
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    const QString file = folder + "/" + code.toLower() + ".svg";
    if (QFile::exists(file)) {
        QSvgRenderer(file).render(&painter);
        return image;
    }
    painter.fillRect(image.rect(), QColor(0x5c, 0x7c, 0x94));
    // A flag 40 high keeps 8.8 pixels clear on each side.
    const qreal edge = size.height() * 0.22;
    painter.fillPath(letters(code, QRectF(image.rect()).adjusted(edge, edge, -edge, -edge)), ivory);
    return image;
}

}
