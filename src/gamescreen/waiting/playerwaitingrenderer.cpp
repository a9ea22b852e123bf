/*
 * Presents one user of the waiting list straight from the shared model, whose changes it passes on
 * as its own, so the texts need no copies here.
 */
#include "gamescreen/waiting/playerwaitingrenderer.h"

#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"

namespace mj {

PlayerWaitingRenderer::PlayerWaitingRenderer(std::shared_ptr<GameUserInfoModel> user, View* parent)
    : View(parent)
    , m_user(std::move(user))
{
    connect(m_user.get(), &Observable::changed, this, &PlayerWaitingRenderer::changed);
}

AvatarPicture* PlayerWaitingRenderer::picture()
{
    // Loaded at the first read and kept, so rows that nobody looks at cost no picture.
    if (!m_picture) {
        m_picture = new AvatarPic(this);
        m_picture->loadAvatar(m_user->userId());
    }
    return m_picture;
}

QString PlayerWaitingRenderer::uStatus() const
{
    const QString status = Res::getValue("Enum.GameUserStatus." + QString::number(m_user->stateId()));
    // A seated player's wind may still be empty; then the status stands alone, without the dot.
    const bool isSeated = m_user->stateId() == Enum::GameUserStatus::PLAYER && !m_user->realside().isEmpty();
    return isSeated ? status + " · " + Res::getValue("Enum.Sides." + m_user->realside()) : status;
}

}
