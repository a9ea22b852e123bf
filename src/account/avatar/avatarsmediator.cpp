#include "account/avatar/avatarsmediator.h"

#include "avatars/picture/avatarcanvas.h"
#include "avatars/shop/aasproxy.h"
#include "avatars/xml/foreignxml.h"
#include "bus/applicationfacade.h"
#include "controls/popups/bubbletip.h"
#include "session/user/userproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

#include <QBuffer>

namespace mj {

constexpr int JpegQuality = 75;

AvatarsMediator::AvatarsMediator()
    : ScreenMediator(NAME)
{
    onAction(Avatars::BACK, [] { changeScreen(MEnum::Screen::LOBBY); });
    onAction(Avatars::AVATAR_CLICK, [this](const QVariant& tapped) {
        m_picture = tapped.toMap().value("bd").value<QImage>();
        screen()->setShowSaving(true);
        shop().GetUserAvatars(int(required(need<UserProxy>()->playerInfo())->userID()));
    });
    on(NotifConst::GETTED_USER_XML, &AvatarsMediator::upload);
    on(NotifConst::UPLOAD_IMAGE_SUCCESS, [this] {
        if (screen()) screen()->setShowSaving(false);
        changeScreen(MEnum::Screen::LOBBY);
    });
    on(aas::FLOURINE_ERROR, &AvatarsMediator::failed);
}

aas::AASProxy& AvatarsMediator::shop()
{
    if (!facade().hasProxy(aas::AASProxy::NAME)) {
        const auto shop = std::make_shared<aas::AASProxy>();
        shop->sessionKey = need<UserProxy>()->sessionKey();
        facade().addProxy(shop);
    }
    return *need<aas::AASProxy>();
}

void AvatarsMediator::upload(const QString& slotList)
{
    aas::Remember& remember = shop().remember;
    remember.userXML(ForeignXml::parse(slotList.toUtf8()).value_or(QDomDocument()));
    QBuffer jpeg;
    const QImage portrait = m_picture.isNull() ? QImage() : AvatarCanvas::portrait(m_picture);
    if (!remember.setUserXMLToIMAGE_contain(0) || !portrait.save(&jpeg, "JPEG", JpegQuality))
        return notify(aas::FLOURINE_ERROR, aas::AASProxy::SlotsUnreadable);
    shop().UploadUserAvatar(need<UserProxy>()->sessionKey(), remember.TempDATA.toInt(),
                            remember.TempXML.toString(-1), "<body></body>", jpeg.data());
}

void AvatarsMediator::failed()
{
    if (!screen() || !screen()->showSaving()) return;
    screen()->setShowSaving(false);
    BubbleTip::show(Res::getValue("Lobby.Avatars.Failed"));
}

}
