#pragma once

#include "avatars/picture/avatarpic.h"
#include "play/controller/viewfields.h"

namespace mj {

/// The player of one screen side in the turn panel.
class GameUserAvatar : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    VIEW_WITH_FIELDS
    Q_PROPERTY(mj::AvatarPicture* avPic READ avPic CONSTANT)
    HOLDS(QString, uName, setUName, "-")
    /// His seat wind, in upper case.
    HOLDS(QString, uSide, setUSide)

public:
    explicit GameUserAvatar(View* parent = nullptr);

    AvatarPicture* avPic() const { return m_avPic; }
    void setUserData(int userId, const QString& name);
    Q_INVOKABLE void tapped();

Q_SIGNALS:
    void changed();

private:
    AvatarPic* m_avPic;
    int m_userId = 0;
};

}
