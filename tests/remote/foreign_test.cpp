/*
 * Feeds ForeignPicture::letIn a table of pictures under bounds of 16 KB and 100 pixels a side. The
 * helpers make files that are small but costly or misleading, by editing the bytes of ordinary
 * ones. In each case the result must be non-empty and decodable just when the picture may come in.
 */
#include "remote/foreign/foreignpicture.h"

#include <QBuffer>
#include <QImageWriter>
#include <QtEndian>

#include <gtest/gtest.h>

using namespace mj;

namespace {

QByteArray picture(const char* format, int side)
{
    QImage image(side, side, QImage::Format_RGB32);
    image.fill(Qt::red);
    QBuffer bytes;
    bytes.open(QIODevice::WriteOnly);
    QImageWriter writer(&bytes, format);
    writer.setProgressiveScanWrite(true);
    EXPECT_TRUE(writer.write(image));
    return bytes.data();
}

/// Its last pass is repeated.
QByteArray jpegOf(int morePasses)
{
    const QByteArray jpeg = picture("jpeg", 64);
    // The bytes ff da begin a scan and the last two bytes end the file, so the copies go in before
    // that end. With no more passes the file stays as it was written.
    const qsizetype last = jpeg.lastIndexOf("\xff\xda"), end = jpeg.size() - 2;
    return jpeg.left(end) + jpeg.mid(last, end - last).repeated(morePasses) + jpeg.mid(end);
}

/// Its comment is 7 MB long when unpacked. Without a checksum that holds, as none is looked at.
QByteArray talkativePng()
{
    const QByteArray comment = QByteArray("zTXtk\0\0", 7) + qCompress(QByteArray(7 << 20, 'a'), 9).mid(4);
    QByteArray size(4, 0);
    qToBigEndian(quint32(comment.size() - 4), size.data());
    // A chunk may stand at byte 33, after 8 bytes of signature and 25 of header. Its size leaves
    // out the four letters of its name.
    return picture("png", 64).insert(33, size + comment + "sum.");
}

/// One dot, which Qt can't write in this format.
QByteArray gif(int sheet)
{
    QByteArray bytes = QByteArray::fromHex("47494638396101000100800000ffffff00000021f90401000000002c000000"
                                           "00010001000002024401003b");
    // The width of the sheet stands in bytes 6 and 7, low byte first. The dot keeps its own size
    // of one by one.
    qToLittleEndian(quint16(sheet), bytes.data() + 6);
    return bytes;
}

}

TEST(ForeignPicture, IsLetInWhenItIsSmallAndQuickToDecode)
{
    const ForeignPicture::Bounds bounds{16 << 10, 100};
    struct {
        const char* name;
        QByteArray bytes;
        bool comesIn;
    } cases[]{
        {"png", picture("png", 100), true},
        {"jpeg", jpegOf(0), true},
        {"gif", gif(1), true},
        {"a png with a long comment", talkativePng(), true},
        {"a wide png", picture("png", 101), false},
        {"a long file", picture("png", 8) + QByteArray(bounds.bytes, 0), false},
        {"a jpeg of many passes", jpegOf(100), false},
        {"a dot on a large sheet", gif(900), false},
        {"half a head", picture("png", 8).left(20), false},
        {"a drawing", "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'/>", false},
        {"another format", picture("bmp", 8), false},
        {"nothing", "", false},
    };
    for (const auto& [name, bytes, comesIn] : cases) {
        const QByteArray inside = ForeignPicture::letIn(bytes, bounds);
        EXPECT_EQ(!inside.isEmpty(), comesIn) << name;
        EXPECT_EQ(!QImage::fromData(inside).isNull(), comesIn) << name;
        // A comment is dropped even from a picture that comes in; for a refused one this holds
        // trivially.
        EXPECT_FALSE(inside.contains("zTXt")) << name;
    }
}
