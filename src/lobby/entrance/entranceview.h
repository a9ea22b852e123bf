#pragma once

#include "controls/screens/viewext.h"

#include <QVariantMap>

namespace mj {

/// What the lobby and the home screen have in common: the player, and his wishes, which are clicks.
class EntranceView : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    /// {userId, name, facebookUid}
    Q_PROPERTY(QVariantMap user READ user NOTIFY userChanged)
public:
    VIEW_ACTION(GAMES_SCHOOL, "GamesSchool")
    VIEW_ACTION(GAMES_FUN, "GamesFun")
    VIEW_ACTION(GAMES_MY, "GamesMy")
    VIEW_ACTION(TOURNAMENTS, "Tournaments")
    VIEW_ACTION(COMMUNITY, "communityClicked")
    VIEW_ACTION(CASHIER, "cashier")
    VIEW_ACTION(SETTINGS, "Settings")
    VIEW_ACTION(VIEW_TIPS, "viewTips")
    VIEW_ACTION(LOG_OFF, "LogOff")
    VIEW_ACTION(QUIT, "X")

    using ViewExt::ViewExt;

    const QVariantMap& user() const { return m_user; }
    void setUserData(int userId, const QString& name, const QString& facebookUid = {});

Q_SIGNALS:
    void userChanged();

private:
    QVariantMap m_user;
};

}
