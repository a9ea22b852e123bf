/*
 * Sends the shop's avatar calls to the server and turns their answers into notifications. Each
 * call hands AvatarService one handler for an answer and one for a failure. A success gives its
 * own notification and then ERASE_POPUP, while an error gives FLOURINE_ERROR with a code that
 * tells both the call and the reason. Slot lists pass through correctXML on their way out and
 * through sortXMLByAttribute on their way in.
 */
#include "avatars/shop/aasproxy.h"

#include "avatars/picture/playerpictures.h"
#include "avatars/shop/aasavatarservice.h"
#include "avatars/xml/foreignxml.h"
#include "models/requests/answers.h"
#include "models/requests/qelerrormessage.h"
#include "session/calls.h"
#include "settings/vocabulary/notifconst.h"

namespace mj::aas {

namespace {

auto lostAs(AASProxy::Code code)
{
    return [code](const SFault&) { Notifier::notify(FLOURINE_ERROR, code); };
}

}

void AASProxy::GetUserAvatars(int userId)
{
    const auto answered = [](const SResult& answer) {
        if (!answer.isValid()) return refused(SlotsRefused, "[GetUserAvatarsSuccess]", answer);
        const QVariantMap result = answer.result().toMap();
        // An empty result has to be caught here, because parse takes an empty text for a document
        // without a root. A result whose Xml is empty therefore still counts as a readable list
        // without slots.
        auto xml = result.isEmpty() ? std::nullopt : ForeignXml::parse(result["Xml"].toString().toUtf8());
        if (!xml) return notify(FLOURINE_ERROR, SlotsUnreadable);
        // The returned document can be dropped: without a copy the sort works on the tree that xml
        // shares.
        sortXMLByAttribute(*xml, "id");
        notify(NotifConst::GETTED_USER_XML, xml->toString(-1));
        notify(ERASE_POPUP, "UserDataProxy_GetUserInfo");
    };
    AvatarService({this, answered, lostAs(SlotsLost)}).rpcGetUserCharacters(sessionKey, userId);
}

void AASProxy::UploadUserAvatar(const QString& key, int avatarId, const QString& xml, const QString& xml2,
                                const QByteArray& image, bool flag)
{
    const auto answered = [](const SResult& answer) {
        if (!answer.isValid()) return refused(UploadRefused, "[onUploadUserAvatar]", answer);
        PlayerPictures::forget();
        notify(NotifConst::UPLOAD_IMAGE_SUCCESS, {"UserDataProxy_onUploadUserAvatar"});
        notify(ERASE_POPUP, "Preview_UploadImage");
    };
    // Only a Fault is reported; other kinds of failure end here without a notification.
    const auto failed = [](const CallFailure& failure) {
        if (failure.kind == CallFailure::Fault) notify(FLOURINE_ERROR, UploadLost);
    };
    // The slots are corrected once, when the lambda is made, so each run of it sends the same
    // text. It captures by value because the caller's references may be gone by then.
    sendRepeatedly(this, {.failed = failed, .arrived = answered},
                   [=, slots = correctXML(xml)](const Responder& heard, int) {
                       AvatarService(heard).rpcUploadUserAvatar(key, avatarId, slots, xml2, image, flag);
                   });
}

void AASProxy::ChangeDefaultUserAvatar(const QString& key, const QString& xml, const QString& xml2)
{
    const auto answered = [](const SResult& answer) {
        if (!answer.isValid()) return notify(FLOURINE_ERROR, ChangeRefused);
        // A valid answer without a result has a code of its own, 72 instead of 71.
        if (answer.result().isNull()) return notify(FLOURINE_ERROR, ChangeWithoutResult);
        PlayerPictures::forget();
        notify(CHANGED_AVATAR_SUCCESS);
        notify(ERASE_POPUP, "Preview_toDefault");
    };
    AvatarService({this, answered, lostAs(ChangeLost)}).rpcInsertUserAvatars(key, correctXML(xml), xml2);
}

// Needs an answer that carries an error, since id and Message are read through it. The code goes
// out first, then the details under a title such as "AASProxy[onUploadUserAvatar]".
void AASProxy::refused(Code code, const char* handler, const SResult& answer)
{
    const auto error = answer.error();
    notify(FLOURINE_ERROR, code);
    notify(NotifConst::ERRORS::EXCEPTION,
           QelErrorMessage(NAME.str() + handler, error->id(), error->Message, error->Message));
}

QString AASProxy::correctXML(const QString& xmlText)
{
    // Unreadable text becomes a null document, so the method returns an empty text for it.
    const QDomDocument xml = ForeignXml::parse(xmlText.toUtf8()).value_or(QDomDocument());
    for (QDomElement& slot : ForeignXml::children(xml.documentElement(), "avatar"))
        if (slot.firstChildElement("element").isNull())
            slot.setAttribute("subCategoryID", DEFAULT_AVATAR_CATEGORY);
    return xml.isNull() ? QString("") : xml.toString(-1);
}

QDomDocument AASProxy::sortXMLByAttribute(QDomDocument xml, const QString& attributeName, Qt::SortOrder order,
                                          bool copy)
{
    // Assigning a QDomDocument shares its tree; only cloneNode makes a separate one.
    if (copy) xml = xml.cloneNode().toDocument();
    QDomElement root = xml.documentElement();
    QList<QDomElement> children = ForeignXml::children(root);
    std::stable_sort(children.begin(), children.end(), [&](const QDomElement& a, const QDomElement& b) {
        // Values compare as texts, so "10" comes before "2". Equal ones keep their order in either
        // direction.
        const int comparison = a.attribute(attributeName).compare(b.attribute(attributeName));
        return order == Qt::AscendingOrder ? comparison < 0 : comparison > 0;
    });
    // appendChild moves a node that is already in the tree, so appending all in sorted order
    // rearranges them without duplicates.
    for (const QDomElement& child : children)
        root.appendChild(child);
    return xml;
}

}
