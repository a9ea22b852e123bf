#pragma once

#include "avatars/picture/avatarloader.h"

namespace mj {

/// The picture of whoever has a seat or a result card: hidden while that is nobody.
class AvatarPic : public mj::AvatarLoader
{
    Q_OBJECT
    QML_ELEMENT
public:
    explicit AvatarPic(View* parent = nullptr)
        : AvatarLoader(parent)
    {
        setVisible(false);
    }

    void loadAvatar(int userId)
    {
        setVisible(userId > 0);
        startLoad(userId);
        setScaleFactor(scaleRatio);
    }

    /// Counts from the next load on.
    double scaleRatio = 1;
};

}
