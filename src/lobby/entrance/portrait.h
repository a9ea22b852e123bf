#pragma once

#include "controls/badges/museravatar.h"

#include <QUrl>

namespace mj {

/// A drawn face that stands for the player: always the same one for the same player.
class Portrait : public mj::AvatarPicture
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl picture READ picture NOTIFY pictureChanged)
public:
    using AvatarPicture::AvatarPicture;

    const QUrl& picture() const { return m_picture; }
    void clearAvatar() override { show({}); }
    void startLoad(int userId) override;

Q_SIGNALS:
    void pictureChanged();

private:
    void show(const QUrl& picture);

    QUrl m_picture;
};

}
