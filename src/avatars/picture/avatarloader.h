#pragma once

#include "avatars/picture/playerpicture.h"
#include "controls/badges/museravatar.h"

namespace mj {

/// Shows the picture of a player, 70 by 90; blank until it has come.
class AvatarLoader : public mj::AvatarPicture
{
    Q_OBJECT
    QML_ELEMENT
    /// For an Image; empty while there is nothing to show.
    Q_PROPERTY(QUrl picture READ picture NOTIFY pictureChanged)
    Q_PROPERTY(double scaleFactor READ scaleFactor NOTIFY scaleFactorChanged)
public:
    using AvatarPicture::AvatarPicture;

    /// Ignores an id of 0 and below.
    void startLoad(int userId) override;
    void clearAvatar() override;

    QImage canvas() const { return m_shown ? m_shown->canvas() : QImage(); }
    QUrl picture() const { return m_shown ? m_shown->address() : QUrl(); }
    double scaleFactor() const { return m_scaleFactor; }
    /// Ignores 0 and below.
    void setScaleFactor(double factor);

Q_SIGNALS:
    void pictureChanged();
    void scaleFactorChanged();

private:
    void show(const std::shared_ptr<PlayerPicture>& picture);

    std::shared_ptr<PlayerPicture> m_shown;
    double m_scaleFactor = 1;
};

}
