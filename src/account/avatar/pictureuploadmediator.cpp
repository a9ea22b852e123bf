/*
 * Makes a picture the player's avatar in a chain of calls: onAdded() asks for his slots, the
 * answer starts upload(), and the outcome of that leads to end(). Failures here and in the proxy
 * share one notification, so they all end in the same tip.
 */
#include "account/avatar/pictureuploadmediator.h"

#include "avatars/picture/avatarcanvas.h"
#include "avatars/shop/aasproxy.h"
#include "avatars/xml/foreignxml.h"
#include "bus/applicationfacade.h"
#include "controls/popups/bubbletip.h"
#include "session/user/userproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"

#include <QBuffer>

namespace mj {

constexpr int JpegQuality = 75;

PictureUploadMediator::PictureUploadMediator(QImage picture)
    : Mediator(NAME)
    , m_picture(std::move(picture))
{
    on(NotifConst::GETTED_USER_XML, &PictureUploadMediator::upload);
    on(NotifConst::UPLOAD_IMAGE_SUCCESS, [this] { end(true); });
    on(aas::FLOURINE_ERROR, [this] {
        end(false);
        BubbleTip::show(Res::getValue("Lobby.Avatars.Failed"));
    });
}

void PictureUploadMediator::onAdded()
{
    // A new proxy drops the old one with its open calls: an earlier picture's answer would end this upload.
    const auto shop = std::make_shared<aas::AASProxy>();
    shop->sessionKey = need<UserProxy>()->sessionKey();
    facade().addProxy(shop);
    shop->GetUserAvatars(int(required(need<UserProxy>()->playerInfo())->userID()));
}

void PictureUploadMediator::upload(const QString& slotList)
{
    const auto shop = need<aas::AASProxy>();
    aas::Remember& remember = shop->remember;
    // An unreadable list becomes an empty document and is left to the slot check below.
    remember.userXML(ForeignXml::parse(slotList.toUtf8()).value_or(QDomDocument()));
    QBuffer jpeg;
    const QImage portrait = m_picture.isNull() ? QImage() : AvatarCanvas::portrait(m_picture);
    // The slot is prepared before TempDATA and TempXML are read. A null picture fails here too, as
    // a null image cannot be saved.
    if (!remember.setUserXMLToIMAGE_contain(0) || !portrait.save(&jpeg, "JPEG", JpegQuality))
        return notify(aas::FLOURINE_ERROR, aas::AASProxy::SlotsUnreadable);
    shop->UploadUserAvatar(need<UserProxy>()->sessionKey(), remember.TempDATA.toInt(),
                           remember.TempXML.toString(-1), "<body></body>", jpeg.data());
}

void PictureUploadMediator::end(bool isSaved)
{
    // Leaves the bus before telling, so that a listener finds the name free for another upload.
    facade().dropMediator(NAME);
    Q_EMIT ended(isSaved);
}

}
