#pragma once

#include "avatars/picture/avatarloader.h"
#include "base/log.h"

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

    /// What is known of him from social networks goes into the log, and changes nothing in the picture.
    void loadAvatar(int userId, const QString& fbUid = {}, const QString& mmUid = {}, bool socialView = false)
    {
        Log::debug("AvatarPic", "loadAvatar(): userId={0} fbUid={1} mmUid={2} socialView={3}",
                   {userId, fbUid, mmUid, socialView});
        setVisible(userId > 0);
        startLoad(userId);
        setScaleFactor(scaleRatio);
    }

    /// Counts from the next load on.
    double scaleRatio = 1;
};

}
