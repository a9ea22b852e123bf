/*
 * Holds one shared PlayerPicture at a time and passes its changes on. Loading and clearing both go
 * through show(), which moves the connection from the old picture to the new one.
 */
#include "avatars/picture/avatarloader.h"

#include "avatars/picture/playerpictures.h"

namespace mj {

void AvatarLoader::startLoad(int userId)
{
    if (userId > 0) show(PlayerPictures::of(userId));
}

void AvatarLoader::clearAvatar()
{
    show(nullptr);
}

void AvatarLoader::show(const std::shared_ptr<PlayerPicture>& picture)
{
    if (picture == m_shown) return;
    // Compared with the address after the swap, so that exchanging one blank picture for another
    // signals nothing.
    const QUrl before = this->picture();
    if (m_shown) m_shown->disconnect(this);
    m_shown = picture;
    if (m_shown) connect(m_shown.get(), &PlayerPicture::changed, this, &AvatarLoader::pictureChanged);
    if (this->picture() != before) Q_EMIT pictureChanged();
}

void AvatarLoader::setScaleFactor(double factor)
{
    if (factor <= 0 || factor == m_scaleFactor) return;
    m_scaleFactor = factor;
    Q_EMIT scaleFactorChanged();
}

}
