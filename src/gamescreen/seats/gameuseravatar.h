#pragma once

#include "avatars/picture/avatarpic.h"
#include "base/scheduler.h"
#include "play/controller/viewfields.h"

namespace mj {

/// The player of one screen side in the turn panel, and the wait for him when he has lost his connection.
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
    HOLDS(bool, isAwaited, setIsAwaited)
    /// The seconds for which he is still awaited.
    HOLDS(QString, lblString, setLblString)

public:
    explicit GameUserAvatar(View* parent = nullptr);

    AvatarPicture* avPic() const { return m_avPic; }
    void setUserData(int userId, const QString& name);
    /// Starts the wait, unless one runs.
    void setSeconds(int seconds);
    void stopTimer();
    Q_INVOKABLE void tapped();

Q_SIGNALS:
    void changed();

private:
    void tick();

    AvatarPic* m_avPic;
    int m_userId = 0;
    int m_secondsLeft = 0;
    Timer m_timer{this, 1000, [this] { tick(); }};
};

}
