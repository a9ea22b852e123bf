/*
 * Picks a drawn face from the player's gender and id and publishes its file URL.
 */
#include "controls/badges/portrait.h"

#include "settings/device/platform.h"
#include "settings/vocabulary/enum.h"

namespace mj {

void Portrait::startLoad(int userId)
{
    const bool isMale = m_genderOf && m_genderOf(userId) == Enum::Gender::Male;
    // Id 20 gives 20 % 6 = 2, hence av_female_2.png when no gender lookup was given.
    const QString face =
        QString("/assets/av_mobile/av_%1_%2.png").arg(isMale ? "male" : "female").arg(userId % 6);
    show(QUrl::fromLocalFile(Platform::instance().dataDir() + face));
}

void Portrait::show(const QUrl& picture)
{
    if (m_picture == picture) return;
    m_picture = picture;
    Q_EMIT pictureChanged();
}

}
