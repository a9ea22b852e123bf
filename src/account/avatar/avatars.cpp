#include "account/avatar/avatars.h"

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

void Avatars::selectTab(int gender)
{
    setState(gender == Enum::Gender::Female ? "female" : "male");
}

void Avatars::choose(int index)
{
    const QString id = "m" + QString::number(index);
    const QVariantMap entry{{"id", id}, {"fileName", QFileInfo(fileOf(index)).baseName()}};
    act(AVATAR_CLICK, QVariantMap{{"id", id}, {"data", entry}, {"bd", QImage(fileOf(index))}});
}

void Avatars::setShowSaving(bool isSaving)
{
    if (std::exchange(m_showSaving, isSaving) != isSaving) Q_EMIT showSavingChanged();
}

}
