#include "lobby/entrance/entranceview.h"

#include "settings/vocabulary/events.h"

namespace mj {

void EntranceView::setUserData(int userId, const QString& name, const QString& facebookUid)
{
    m_user = {{"userId", userId}, {"name", name}, {"facebookUid", facebookUid}};
    Q_EMIT userChanged();
}

void EntranceView::click(const QString& action)
{
    dispatch(EventExt(EventExt::CLICK, QVariantMap{{"action", action}}));
}

}
