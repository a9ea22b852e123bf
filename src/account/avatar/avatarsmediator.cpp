/*
 * Hands a tapped picture to an upload that runs as a mediator of its own, and shows the saving
 * mark until it ends.
 */
#include "account/avatar/avatarsmediator.h"

#include "account/avatar/pictureuploadmediator.h"
#include "bus/applicationfacade.h"
#include "settings/vocabulary/mconst.h"

namespace mj {

AvatarsMediator::AvatarsMediator()
    : ScreenMediator(NAME)
{
    onAction(Avatars::BACK, [] { changeScreen(MEnum::Screen::LOBBY); });
    onAction(Avatars::AVATAR_CLICK, &AvatarsMediator::save);
}

void AvatarsMediator::save(const QVariant& tapped)
{
    screen()->setShowSaving(true);
    const auto upload = std::make_shared<PictureUploadMediator>(tapped.toMap().value("bd").value<QImage>());
    // Connected before the upload joins the bus, where its work starts, so that no end is missed.
    connect(upload.get(), &PictureUploadMediator::ended, this, [this](bool isSaved) {
        if (screen()) screen()->setShowSaving(false);
        if (isSaved) changeScreen(MEnum::Screen::LOBBY);
    });
    facade().addMediator(upload);
}

}
