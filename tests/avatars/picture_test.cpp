#include "avatars/picture/avatarpic.h"

#include "avatars/parts/f_zip.h"
#include "avatars/parts/partdecoder.h"
#include "avatars/picture/avatarcanvas.h"
#include "avatars/picture/playerpictures.h"
#include "localserver/avatarparts.h"
#include "remote/webserver.h"
#include "remote/ziparchive.h"
#include "session/user/remember.h"
#include "settings/config/coresettings.h"
#include "support/fakeserver.h"
#include "support/fixture.h"

#include <QBuffer>
#include <QPainter>

using namespace mj;

namespace {

constexpr QRgb Red = 0xffff0000, Green = 0xff00ff00, Blue = 0xff0000ff, Black = 0xff000000,
               White = 0xffffffff;

QByteArray svg(const QByteArray& content)
{
    return "<svg xmlns='http://www.w3.org/2000/svg' viewBox='-50 -50 100 100'>" + content + "</svg>";
}

/// A white square around the origin, as a piece.
QByteArray square(int half, const QByteArray& more = {})
{
    // The content goes in last, so a percent sign followed by a digit in it is not taken for a
    // placeholder.
    return QString("<g><rect x='-%1' y='-%1' width='%2' height='%2' fill='#fff'/>%3</g>")
        .arg(half)
        .arg(2 * half)
        .arg(more)
        .toUtf8();
}

// Decodes one drawing and places it at (180, 225), which AvatarCanvas::ofParts puts at the middle
// of the canvas, point (35, 45), unless it is told that the avatar is old.
AvatarPart part(const QByteArray& content, int group, const QList<quint32>& colours)
{
    AvatarPart part = PartDecoder::decode(svg(content)).value();
    part.pos = {180, 225};
    part.scale = {1, 1};
    part.group = group;
    part.colorObject = colours;
    return part;
}

QRgb at(const QImage& canvas, int x, int y)
{
    // Points are counted on a grid of 70 by 90, whatever the real size of the canvas. The middle
    // of a cell is taken, away from blurred edges: x = 35 on a canvas 140 wide is (2 * 35 + 1) *
    // 140 / 140 = 71.
    return canvas.pixel((2 * x + 1) * canvas.width() / 140, (2 * y + 1) * canvas.height() / 180);
}

TEST(AvatarCanvas, StacksPlacesAndTintsTheParts)
{
    AvatarPart ground =
        part("<g><rect x='-50' y='-50' width='100' height='100' fill='#fff'/></g>", 0, {Green});
    ground.bounds = {0, 0, 50, 50};
    ground.scale = {0.5, 0.5};
    const QByteArray wideBack = "<rect id='back' x='-50' y='-50' width='100' height='100' fill='#fff'/>";
    // The parts are listed from the highest group down to the ground, the reverse of how they are
    // stacked, so the result is right only if they are sorted by group.
    const QList parts{part(square(15, wideBack) + square(6), 5, {Red}), part(square(35), 1, {Blue}), ground};
    const QImage canvas = AvatarCanvas::ofParts(parts, false);
    // The part of group 5 has two pieces but one colour. The larger square takes the red, and the
    // small one on top of it is left with none.
    EXPECT_EQ(at(canvas, 35, 45), Black) << "a piece without a colour";
    EXPECT_EQ(at(canvas, 35, 47), Red);
    EXPECT_EQ(at(canvas, 35, 50), Blue) << "the back of a higher part lies beneath this one";
    // This point lies outside both squares of the part and outside the blue one, so the red is
    // that of the wide back, tinted like the piece it belongs to.
    EXPECT_EQ(at(canvas, 35, 53), Red);
    EXPECT_EQ(at(canvas, 0, 0), Green);
    EXPECT_EQ(at(canvas, 69, 89), Green);

    AvatarPart lost = part(square(10), 1, {Blue});
    // A position that is no number, or far beyond any canvas, must not disturb the part drawn
    // beside it.
    lost.pos = {NAN, 1e300};
    const QImage old = AvatarCanvas::ofParts({part(square(10), 1, {Red}), lost}, true);
    // With true, the same position (180, 225) comes out near the lower right corner, and the
    // middle shows the white ground.
    EXPECT_EQ(at(old, 66, 89), Red);
    EXPECT_EQ(at(old, 35, 45), White);
}

TEST(AvatarCanvas, ShowsTheMiddleOfAThinPictureWithoutEnlargingTheRest)
{
    // Enlarged to a width of 70, this picture would have 280 million rows, so the middle has to be
    // cut out before it is scaled. The blue pixel has 2000000 red ones above it and as many below,
    // and must fill the canvas from corner to corner.
    QImage thread(1, 4000001, QImage::Format_RGB32);
    thread.fill(Red);
    thread.setPixel(0, 2000000, Blue);
    const QImage canvas = AvatarCanvas::ofPicture(thread);
    EXPECT_EQ(canvas.size(), AvatarCanvas::Size * AvatarCanvas::Density);
    EXPECT_EQ(at(canvas, 0, 0), Blue);
    EXPECT_EQ(at(canvas, 69, 89), Blue);
}

TEST(PartDecoder, KeepsNothingThatRefersToAnotherFile)
{
    const auto decoded = PartDecoder::decode(svg("<image href='/etc/a.png'/><g><use href='b.svg#c'/><image "
                                                 "href='http://h/a.png'/></g><script>x</script>"));
    // Neither the outer image nor the script counts as a piece, so the group is the one child
    // left, and it has lost its references. A drawing without any piece is refused.
    ASSERT_EQ(decoded.value().childs.size(), 1);
    EXPECT_FALSE(decoded->childs[0].drawing.contains("href"));
    EXPECT_FALSE(PartDecoder::decode("<svg/>"));
}

/// The pictures of users, from a server whose uploaded picture is blue and whose stand-in is red.
class UsersPicture : public Fixture
{
protected:
    UsersPicture()
    {
        web.beTrusted();
        CoreSettings::setConfig(
            QString("<config><channels><channel id='amf' endpoint='x'/><channel id='amf-secure' "
                    "endpoint='x'/></channels>"
                    "<pid>1</pid><urls><AvUploadImg>%1</AvUploadImg><AvNoImage>%2</AvNoImage>"
                    "<AvPathToZip>%3</AvPathToZip></urls></config>")
                .arg(web.address("own"), web.address("none"), web.address("parts"))
                .toUtf8());
        // The handler reads xml when a call arrives, so a test can change the description between
        // two loads. The answer carries the user id that was asked for.
        server.on("Ivaduv.GetUserCharacters", [this](const QVariantList& arguments) {
            return FakeServer::result(QVariantMap{{"UserId", arguments[0]}, {"Xml", xml}});
        });
    }
    // The list is shared by the whole program, and a test below fills it. Left as it is, it would
    // reach into the tests that follow.
    ~UsersPicture() override { Remember::ElementsProprietes.clear(); }

    static QByteArray png(QRgb colour, int side = 90)
    {
        QImage image(side, side, QImage::Format_RGB32);
        image.fill(colour);
        QBuffer bytes;
        image.save(&bytes, "PNG");
        return bytes.data();
    }
    /// The colour in the middle of user 7's picture.
    QRgb shownFor(const QString& description)
    {
        // The kept pictures are dropped first, or user 7 would be shown from memory without a
        // fetch. The requests are cleared so that fetched() tells of this load alone.
        xml = description;
        PlayerPictures::forget();
        web.requests.clear();
        picture.loadAvatar(7);
        // The wait has a meaning only if loadAvatar empties the canvas until the new picture is
        // there, as an old canvas would end it at once.
        EXPECT_TRUE(until([&] { return !picture.canvas().isNull(); }, {.speed = 4}))
            << qPrintable(description);
        // Zero is fully transparent and so differs from each of the colours the tests expect.
        return picture.canvas().isNull() ? 0 : at(picture.canvas(), 35, 45);
    }
    std::string fetched() const
    {
        QByteArrayList addresses;
        // A request line reads "GET /own?id=2 HTTP/1.1", and its second word is the address.
        for (const auto& request : web.requests)
            addresses << request.line.split(' ').value(1);
        return addresses.join(' ').toStdString();
    }
    // Describes an avatar whose parts sit in the middle and are green, as 65280 is 0x00ff00. The
    // ids go into the XML as they are, so a caller has to escape them himself.
    static QString madeOf(const QStringList& ids)
    {
        QString elements;
        for (const QString& id : ids)
            elements +=
                "<element url='" + id +
                "' posX='180' posY='225' scaleX='1' scaleY='1'><colorObject>65280</colorObject></element>";
        return "<body><avatar>" + elements + "</avatar></body>";
    }

    QByteArray own = png(Blue);
    QByteArray archive = ZipArchive::pack({{"57", svg(square(20))}});
    // The answer is chosen at the time of the request, so a test may replace own or archive before
    // it loads. An address with neither /own nor /none gets the archive.
    WebServer web{[this](const WebServer::Request& request) {
        return WebServer::ok(request.line.contains("/own")    ? own
                             : request.line.contains("/none") ? png(Red)
                                                              : archive);
    }};
    FakeServer server;
    QString xml;
    // Declared last and therefore destroyed first, while the servers it asks are still there.
    AvatarPic picture;
};

TEST_F(UsersPicture, IsThatOfHisDefaultAvatar)
{
    // The uploaded picture wins over the parts of the same avatar, and the one marked as default
    // over the one that comes first.
    EXPECT_EQ(shownFor("<body><avatar id='1'/><avatar id='2' defaults='True' jpgimage='true'><element "
                       "url='57'/></avatar></body>"),
              Blue);
    EXPECT_EQ(fetched(), "/own?id=2&userID=7");
    EXPECT_EQ(shownFor("<body><avatar jpgimage='true' defaults='true'/><avatar/></body>"), Red);
    EXPECT_EQ(fetched(), "/none?userID=7");
    EXPECT_EQ(shownFor(madeOf({"57"})), Green);
    EXPECT_EQ(fetched(), "/parts?ids=57");
    picture.loadAvatar(-5);
    EXPECT_FALSE(picture.isVisible());
}

TEST_F(UsersPicture, IsShownWholeWhenItIsLarge)
{
    // Four quarters in four colours show whether the picture is scaled down as a whole: if only a
    // part of it were cut out, some corner would have a wrong colour.
    QImage four(256, 256, QImage::Format_RGB32);
    // The painter is a temporary that ends with its statement, so the image is free again before
    // it is saved.
    for (const auto& [corner, colour] :
         {std::pair(QPoint(0, 0), Red), {QPoint(1, 0), Green}, {QPoint(0, 1), Blue}, {QPoint(1, 1), Black}})
        QPainter(&four).fillRect(QRect(128 * corner, QSize(128, 128)), QColor::fromRgb(colour));
    QBuffer bytes;
    four.save(&bytes, "PNG");
    own = bytes.data();
    shownFor("<body><avatar jpgimage='true'/></body>");
    const QImage canvas = picture.canvas();
    EXPECT_EQ((QList{at(canvas, 0, 0), at(canvas, 69, 0), at(canvas, 0, 89), at(canvas, 69, 89)}),
              (QList{Red, Green, Blue, Black}));
}

TEST_F(UsersPicture, IsDrawnWithWhatCameAfterThreeFetches)
{
    // The second id is "1&x=#" once the XML is read. Its special characters must be
    // percent-encoded, or they would split the query. The archive never contains it, so the same
    // request goes out three times, and then the part that did come is drawn.
    EXPECT_EQ(shownFor(madeOf({"57", "1&amp;x=#"})), Green);
    EXPECT_EQ(fetched(), "/parts?ids=57,1%26x%3D%23 /parts?ids=57,1%26x%3D%23 /parts?ids=57,1%26x%3D%23");
}

TEST_F(UsersPicture, IsTheStandInForWhateverIsDamaged)
{
    EXPECT_EQ(shownFor("<body><avatar"), Red);
    QList<ZipArchive::Entry> tooMany;
    // MostParts entries fill the archive up to its limit, and the good part 57 added after them is
    // the one too many. Counting from 100 keeps the ids clear of 57.
    for (int id = 100; tooMany.size() < F_zip::MostParts; ++id)
        tooMany << ZipArchive::Entry{QString::number(id), svg(square(20))};
    tooMany << ZipArchive::Entry{"57", svg(square(20))};
    // The list is built before the loop starts, so archive.left() still cuts the good archive
    // although the loop replaces it. The last entry is a valid drawing followed by 20 MiB of
    // blanks, which is refused for its size.
    for (const QByteArray& damaged :
         {QByteArray("no archive"), archive.left(archive.size() - 9), ZipArchive::pack({{"57", "<svg"}}),
          ZipArchive::pack({{"x/57.svg", svg(square(20))}}), ZipArchive::pack(tooMany),
          ZipArchive::pack({{"57", svg(square(20)) + QByteArray(20 << 20, ' ')}})}) {
        archive = damaged;
        EXPECT_EQ(shownFor(madeOf({"57"})), Red);
    }
    // A drawing in SVG does not pass as an uploaded picture, and neither does a PNG with sides of
    // 2100.
    for (const QByteArray& damaged : {QByteArray("no picture"), svg(square(50)), png(Blue, 2100)}) {
        own = damaged;
        EXPECT_EQ(shownFor("<body><avatar jpgimage='true'/></body>"), Red);
    }
}

TEST_F(UsersPicture, IsThatOfTheUserAskedForLast)
{
    // The load for user 3 is begun but gets no time to run before user 7 is asked for. No request
    // for user 3 may appear afterwards, nor his picture.
    picture.startLoad(3);
    shownFor("");
    EXPECT_EQ(fetched(), "/none?userID=7");
}

TEST_F(UsersPicture, IsAskedForOnceByAllWhoShowIt)
{
    // The first call is lost on the way. That must not leave user 7 marked as being fetched for
    // good, or the three pictures below would wait forever.
    server.breakOff("Ivaduv.GetUserCharacters");
    picture.loadAvatar(7);
    step();
    AvatarPic plate, card;
    for (AvatarPic* shown : {&picture, &plate, &card})
        shown->loadAvatar(7);
    const auto hasCome = [&] { return !card.canvas().isNull(); };
    ASSERT_TRUE(until(hasCome, {.speed = 4}));
    EXPECT_EQ(picture.picture(), card.picture());
    EXPECT_EQ(plate.picture(), card.picture());

    plate.loadAvatar(8);
    // User 8 is not known yet, so the picture of user 7 has to go at once instead of standing
    // there for the wrong user.
    EXPECT_TRUE(plate.picture().isEmpty());
    plate.loadAvatar(7);
    EXPECT_EQ(plate.picture(), card.picture()) << "at once";
    EXPECT_EQ(server.count("Ivaduv.GetUserCharacters"), 3) << "the lost one, his and that of user 8";
    EXPECT_EQ(web.requests.size(), 1);
}

TEST_F(UsersPicture, LooksAlikeInAllThreeFormats)
{
    using namespace server::AvatarParts;
    // The groups of the parts are filled in from the server's own table, since this test draws
    // real parts by their ids.
    for (const QVariant& element : elementTable())
        Remember::ElementsProprietes.append(
            {element.toMap()["Id"].toInt(), element.toMap()["Group"].toInt()});
    // The member is named through this to tell it from the function of the same name. Before a
    // double colon, server is looked up as a namespace, so the member called server is no
    // obstacle.
    this->archive = server::AvatarParts::archive({"61", "118", "106", "160", "136"});
    QList<QRgb> first;
    for (const Format format : {Format::Present, Format::OldSingle, Format::OldMulti}) {
        shownFor(description(format, 1));
        const QImage canvas = picture.canvas();
        const QList<QRgb> spots{at(canvas, 2, 2), at(canvas, 35, 25), at(canvas, 35, 50), at(canvas, 35, 85)};
        EXPECT_EQ(QSet(spots.begin(), spots.end()).size(), 4) << "ground, hair, face and shirt";
        if (first.isEmpty()) first = spots;
        EXPECT_EQ(spots, first);
    }
}

}
