/*
 * Gives players their avatar lists and pictures. Residents get a list computed from their number,
 * while an upload stores a picture file and marks its slot in the user's list. When a picture is
 * asked for, the uploaded file wins over a stock image, and a silhouette stands in when there is
 * no user. Files are found again by user id and slot alone.
 */
#include "localserver/avatars.h"

#include "localserver/avatarparts.h"
#include "localserver/refusal.h"
#include "localserver/users.h"
#include "settings/device/platform.h"
#include "settings/vocabulary/enum.h"

#include <QBuffer>
#include <QDir>
#include <QDomDocument>
#include <QFile>
#include <QImage>
#include <QPainter>

namespace mj::server {

// Scales until both sides are covered, then cuts out the middle: 200 by 200 becomes 90 by 90 and
// loses 10 columns on either side.
static QByteArray portrait(QImage image)
{
    constexpr QSize size(70, 90);
    image = image.scaled(size, Qt::KeepAspectRatioByExpanding, Qt::SmoothTransformation);
    image =
        image.copy(QRect({(image.width() - size.width()) / 2, (image.height() - size.height()) / 2}, size));
    QByteArray bytes;
    QBuffer buffer(&bytes);
    image.save(&buffer, "PNG");
    return bytes;
}

static QImage silhouette()
{
    // Twice the size of a portrait, so that scaling down smooths the edges.
    QImage image(140, 180, QImage::Format_RGB32);
    image.fill(0x1d6350);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(0xcfd9cf));
    painter.drawEllipse(QPoint(70, 74), 31, 34);
    painter.drawEllipse(QPoint(70, 174), 58, 58);
    // The painter must let go of the image before it is returned.
    painter.end();
    return image;
}

QString Avatars::ofResident(int number)
{
    using AvatarParts::Format;
    // Comes first, so number 34 has none although 34 % 8 is 2.
    if (number % 23 == 11) return "";
    if (number % 8 == 2)
        return AvatarParts::description(
            std::array{Format::Present, Format::OldSingle, Format::OldMulti}[number / 8 % 3], number / 8);
    return R"(<body><avatar id="0" defaults="True" subCategoryID="26" jpgimage="true"/></body>)";
}

QString Avatars::fileOf(const User& user, int slot) const
{
    return QString("%1/%2-%3.png").arg(m_folder).arg(user.id()).arg(slot);
}

void Avatars::upload(User& user, int slot, const QString& avatars, const QByteArray& picture)
{
    QDomDocument list;
    // Both are checked before anything is written, so a refused upload leaves the old file and
    // list as they were.
    if (QImage::fromData(picture).isNull() || !list.setContent(avatars))
        throw Refusal(Refusal::Unknown, "This is no picture.");
    QDir().mkpath(m_folder);
    QFile file(fileOf(user, slot));
    if (!file.open(QIODevice::WriteOnly)) throw Failure("cannot write " + file.fileName());
    file.write(picture);

    for (QDomElement avatar = list.documentElement().firstChildElement("avatar"); !avatar.isNull();
         avatar = avatar.nextSiblingElement("avatar"))
        avatar.setAttribute("defaults", avatar.attribute("id").toInt() == slot ? "True" : "False");
    user.avatar = list.toString(-1);
}

QByteArray Avatars::picture(const User* user, int slot) const
{
    if (!user) return portrait(silhouette());
    // An uploaded picture is returned byte for byte, without being cut to portrait size.
    if (QFile own(fileOf(*user, slot)); own.open(QIODevice::ReadOnly)) return own.readAll();
    const QString data = Platform::instance().dataDir();
    const char* kind = user->info->Profile->GenderId == Enum::Gender::Female ? "female" : "male";
    // The remainder of the id chooses among six images, so a user keeps the same one.
    return portrait(QImage(QString("%1/assets/av_mobile/av_%2_%3.png").arg(data, kind).arg(user->id() % 6)));
}

}
