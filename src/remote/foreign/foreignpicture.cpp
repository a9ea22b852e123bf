#include "remote/foreign/foreignpicture.h"

#include <QBuffer>
#include <QImageReader>
#include <QtEndian>

namespace mj::ForeignPicture {

namespace {

/// Each pass over a JPEG takes a dozen bytes and goes through the whole picture; cameras make ten.
constexpr int MostPasses = 64;

/// A PNG with nothing but its pixels: a comment or profile of 8 KB can unfold to 8 MB.
QByteArray pixelsOf(const QByteArray& png)
{
    static const QByteArrayList kept{"IHDR", "PLTE", "tRNS", "IDAT", "IEND"};
    constexpr qint64 signature = 8, frame = 12;
    QByteArray pixels = png.left(signature);
    for (qint64 at = signature, size = 0; at + frame <= png.size(); at += size) {
        size = frame + qFromBigEndian<quint32>(png.constData() + at);
        if (kept.contains(png.mid(at + 4, 4))) pixels += png.mid(at, size);
    }
    return pixels;
}

}

QByteArray letIn(const QByteArray& bytes, const Bounds& bounds)
{
    if (bytes.size() > bounds.bytes) return {};
    const bool isPng = bytes.startsWith("\x89PNG"), isJpeg = bytes.startsWith("\xff\xd8\xff"),
               isGif = bytes.startsWith("GIF8");
    if (!isPng && !isJpeg && !isGif) return {};
    if (isJpeg && bytes.count("\xff\xda") > MostPasses) return {};
    QBuffer picture;
    picture.setData(isPng ? pixelsOf(bytes) : bytes);
    QSize size = QImageReader(&picture).size();
    // A GIF's frame may be small on a huge sheet.
    if (isGif && bytes.size() >= 10)
        size = size.expandedTo({qFromLittleEndian<quint16>(bytes.constData() + 6),
                                qFromLittleEndian<quint16>(bytes.constData() + 8)});
    const bool fits = !size.isEmpty() && std::max(size.width(), size.height()) <= bounds.side;
    return fits ? picture.data() : QByteArray();
}

}
