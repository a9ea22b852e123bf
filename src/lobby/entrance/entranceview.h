#pragma once

#include "controls/screens/viewext.h"

#include <QVariantMap>

namespace mj {

/// What the lobby and the home screen have in common: the player, and his wishes, each of which leaves as an
/// EventExt::CLICK with {action}.
class EntranceView : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    /// {userId, name, facebookUid}
    Q_PROPERTY(QVariantMap user READ user NOTIFY userChanged)
public:
    using ViewExt::ViewExt;

    const QVariantMap& user() const { return m_user; }
    void setUserData(int userId, const QString& name, const QString& facebookUid = {});

    Q_INVOKABLE void click(const QString& action);

Q_SIGNALS:
    void userChanged();

private:
    QVariantMap m_user;
};

}
