#pragma once

#include "controls/frame/view.h"

#include <QVariant>

namespace mj {

/// The base of the views that draw a player's picture; higher rooms implement it.
class AvatarPicture : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
public:
    using View::View;
    virtual void clearAvatar() = 0;
    virtual void startLoad(int userId) = 0;
};

/// The picture of one player; it is loaded anew only when the player changes.
class MUserAvatar : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(mj::AvatarPicture* avLoader READ loader CONSTANT)
public:
    /// Takes ownership of the loader.
    explicit MUserAvatar(AvatarPicture* avLoader, View* parent = nullptr);

    /// A record with the player's `userId`; none changes nothing, an id of 0 hides the picture.
    void setUserData(const QVariant& user);

private:
    AvatarPicture* loader() const { return m_loader; }

    AvatarPicture* m_loader;
    int m_userId = 0;
};

}
