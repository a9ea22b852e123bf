#pragma once

#include "avatars/picture/avatarpic.h"
#include "models/game/gameuserinfomodel.h"
#include "models/model.h"
#include "play/controller/viewfields.h"

namespace mj {

/// One user in the waiting room's list.
class PlayerWaitingRenderer : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    VIEW_WITH_FIELDS
    /// A tap opens the owner's menu.
    HOLDS(bool, hasMenu, setHasMenu)
    Q_PROPERTY(QString uName READ uName NOTIFY changed)
    Q_PROPERTY(QString uStatus READ uStatus NOTIFY changed)
    Q_PROPERTY(int belt READ belt NOTIFY changed)
    Q_PROPERTY(bool isMySelf READ isMySelf NOTIFY changed)
    Q_PROPERTY(mj::AvatarPicture* picture READ picture CONSTANT)
public:
    PlayerWaitingRenderer(std::shared_ptr<GameUserInfoModel> user, View* parent);

    const std::shared_ptr<GameUserInfoModel>& user() const { return m_user; }
    QString uName() const { return m_user->userName(); }
    /// With his wind once he is seated.
    QString uStatus() const;
    int belt() const { return m_user->belt(); }
    bool isMySelf() const { return m_user->isMySelf(); }
    /// Fetched once somebody looks at it.
    AvatarPicture* picture();

Q_SIGNALS:
    void changed();

private:
    const std::shared_ptr<GameUserInfoModel> m_user;
    AvatarPic* m_picture = nullptr;
};

}
