/*
 * Keeps the ids of all muted friends in one text joined by '|', so 7 and 12 are stored as "7|12";
 * each call reads and splits it anew.
 */
#include "settings/stores/fnotifications.h"

#include "settings/stores/localstore.h"

namespace mj::stores {

static const QString key = "friendsOff";

static LocalStore store()
{
    return LocalStore("qf.notifications");
}

QStringList FNotifications::nt()
{
    return store().value(key).toString().split('|', Qt::SkipEmptyParts);
}

bool FNotifications::isTurnedOff(uint userId)
{
    return nt().contains(QString::number(userId));
}

void FNotifications::setTurnedOff(uint userId, bool off)
{
    const QString id = QString::number(userId);
    QStringList ids = nt();
    // Already in the wanted state, so no id is appended twice and nothing is written.
    if (ids.contains(id) == off) return;
    if (off)
        ids.append(id);
    else
        ids.removeOne(id);
    store().setValue(key, ids.join('|'));
}

}
