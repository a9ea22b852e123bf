/*
 * Offers the bundled pictures of one gender and puts the service's own in their place as they
 * arrive. The state names the gender, and a change of it starts askService(), which goes on after
 * each answer until the state's six have been asked for. choose() sends on the service's picture
 * if it has come, otherwise the bundled one.
 */
#include "account/avatar/avatars.h"

#include "avatars/parts/fetch.h"
#include "remote/foreign/foreignpicture.h"
#include "settings/config/coresettings.h"
#include "settings/device/fileaddress.h"
#include "settings/device/platform.h"
#include "settings/vocabulary/enum.h"

#include <QFileInfo>
#include <QImage>

namespace mj {

constexpr int PicturesOfAGender = 6;

Avatars::Avatars(View* parent)
    : ViewExt(parent)
{
    // Connected before the first setState(), so that this change can already start the fetching.
    connect(this, &View::stateChanged, this, &Avatars::askService);
    setState("male");
}

QString Avatars::fileOf(int index) const
{
    return QString("%1/assets/av_mobile/av_%2_%3.png")
        .arg(Platform::instance().dataDir(), state())
        .arg(index);
}

QStringList Avatars::pictures() const
{
    QStringList addresses;
    for (int i = 0; i < PicturesOfAGender; ++i)
        addresses << addressOfFile(fileOf(i)).toString();
    return addresses;
}

void Avatars::askService()
{
    const QStringList all = pictures();
    const auto next =
        std::ranges::find_if(all, [this](const QString& ours) { return !m_served.contains(ours); });
    // One after another, as the players' pictures come on the same connections.
    if (next == all.end() || std::exchange(m_isAsking, true)) return;
    // The key marks the picture as asked for. Its empty value stays after a failure, so that a bad
    // picture is not fetched in an endless round.
    m_served[*next] = QString();
    const QString address = CoreSettings::assetsPath() + "av_mobile/" + QUrl(*next).fileName();
    fetch(this, address, ForeignPicture::Photo.bytes, [this, ours = *next](const Network::Answer& answer) {
        const QByteArray picture = ForeignPicture::letIn(answer.body, ForeignPicture::Photo);
        if (answer.error.isNull() && !picture.isEmpty()) {
            m_served[ours] = QString("data:;base64," + picture.toBase64());
            Q_EMIT servedChanged();
        }
        // Cleared first, or askService() would return at once. It reads the state anew, so after a
        // change of tab the other gender comes next.
        m_isAsking = false;
        askService();
    });
}

void Avatars::selectTab(int gender)
{
    setState(gender == Enum::Gender::Female ? "female" : "male");
}

void Avatars::choose(int index)
{
    const QString id = "m" + QString::number(index);
    const QVariantMap entry{{"id", id}, {"fileName", QFileInfo(fileOf(index)).baseName()}};
    const QString served = m_served.value(pictures().value(index)).toString();
    // What follows the comma in "data:;base64,..." is the picture. If nothing has come, the image
    // is null and the bundled file is loaded.
    QImage picture = QImage::fromData(QByteArray::fromBase64(served.section(',', 1).toLatin1()));
    if (picture.isNull()) picture.load(fileOf(index));
    act(AVATAR_CLICK, QVariantMap{{"id", id}, {"data", entry}, {"bd", picture}});
}

void Avatars::setShowSaving(bool isSaving)
{
    if (std::exchange(m_showSaving, isSaving) != isSaving) Q_EMIT showSavingChanged();
}

}
