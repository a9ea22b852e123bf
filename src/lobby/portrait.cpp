/*
 * Names a picture by the gender in the user's own record and the id's remainder by 6: for a man,
 * 14 gives "av_male_2".
 */
#include "lobby/portrait.h"

#include "bus/applicationfacade.h"
#include "session/userproxy.h"
#include "settings/enum.h"

namespace mj {

void Portrait::startLoad(int userId)
{
    const auto user = Notifier::facade().getProxy<UserProxy>();
    const auto profile = user && user->playerInfo() ? user->playerInfo()->profile() : nullptr;
    // Without a record or profile it is "female".
    const bool isMale = profile && profile->genderID() == Enum::Gender::Male;
    show(QString("av_%1_%2").arg(isMale ? "male" : "female").arg(userId % 6));
}

void Portrait::show(const QString& picture)
{
    if (m_picture == picture) return;
    m_picture = picture;
    Q_EMIT pictureChanged();
}

}
