/*
 * Keeps the player's data as one map and raises userChanged at each call, even if nothing differs.
 */
#include "lobby/entrance/entranceview.h"

namespace mj {

void EntranceView::setUserData(int userId, const QString& name, const QString& facebookUid)
{
    m_user = {{"userId", userId}, {"name", name}, {"facebookUid", facebookUid}};
    Q_EMIT userChanged();
}

}
