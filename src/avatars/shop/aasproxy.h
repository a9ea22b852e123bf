#pragma once

#include "avatars/shop/aasremember.h"
#include "remote/sresult.h"
#include "session/baseproxy.h"

namespace mj::aas {

/// Carries one of the codes of AASProxy.
inline constexpr Topic<int> FLOURINE_ERROR{u"aas.FLOURINE_ERROR"};
/// Carries the name of the call that has succeeded.
inline constexpr Topic<QString> ERASE_POPUP{u"aas.ERASE_POPUP"};
inline constexpr Topic<> CHANGED_AVATAR_SUCCESS{u"aas.CHANGED_AVATAR_SUCCESS"};

/// Fetches the player's avatar slots and uploads a picture for one of them.
class AASProxy : public BaseProxy
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"AASProxy"};
    static constexpr int DEFAULT_AVATAR_CATEGORY = 26;

    enum Code {
        SlotsLost = 10,
        SlotsUnreadable = 11,
        SlotsRefused = 12,
        ChangeLost = 70,
        ChangeRefused = 71,
        ChangeWithoutResult = 72,
        UploadLost = 90,
        UploadRefused = 92
    };

    AASProxy()
        : BaseProxy(NAME)
    {
    }

    QString sessionKey;
    Remember remember;

    /// Ends in GETTED_USER_XML with the slots sorted by their ids, as texts.
    void GetUserAvatars(int userId);
    void UploadUserAvatar(const QString& sessionKey, int avatarId, const QString& xml, const QString& xml2,
                          const QByteArray& image, bool flag = false);
    void ChangeDefaultUserAvatar(const QString& sessionKey, const QString& xml, const QString& xml2);

    /// Slots without parts get the default category.
    static QString correctXML(const QString& xmlText);
    /// Orders the root's children by the attribute's text, in the given document unless a copy is asked for.
    static QDomDocument sortXMLByAttribute(QDomDocument xml, const QString& attributeName,
                                           Qt::SortOrder order = Qt::AscendingOrder, bool copy = false);

private:
    static void refused(Code code, const char* handler, const SResult& answer);
};

}
