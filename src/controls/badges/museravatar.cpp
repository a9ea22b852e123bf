/*
 * Passes a player's id to the picture loader, skipping records that name the player already set.
 */
#include "controls/badges/museravatar.h"

namespace mj {

MUserAvatar::MUserAvatar(AvatarPicture* avLoader, View* parent)
    : View(parent)
    , m_loader(avLoader)
{
    m_loader->setParent(this);
}

void MUserAvatar::setUserData(const QVariant& user)
{
    const QVariantMap record = user.toMap();
    if (record.isEmpty()) return;
    const int userId = record.value("userId").toInt();
    if (userId == m_userId) return;
    m_userId = userId;
    if (userId > 0) {
        // The former player's picture is cleared first, so that it doesn't stand for the new one
        // during the load.
        m_loader->clearAvatar();
        m_loader->startLoad(userId);
    }
    m_loader->setVisible(userId > 0);
}

}
