#include "remote/matchmove/matchmove.h"

#include "settings/coresettings.h"

namespace mj {

MMoveService MatchMove::service(HTTPResponder responder)
{
    const auto configured = [](const QString& key) { return CoreSettings::Config.getConfigParam(key); };
    return {apiUrl.isNull() ? CoreSettings::getUrl444(configured("social.matchmove.apiURL"), true) : apiUrl,
            apiKey.isNull() ? configured("social.matchmove.apiKey") : apiKey,
            requestSigUrl.isNull() ? CoreSettings::MatchmoveRequestSigURL() : requestSigUrl,
            std::move(responder)};
}

void MatchMove::GetGameFriends(int userId, HTTPResponder responder)
{
    service(std::move(responder)).FriendsGetGameFriends(userId);
}

void MatchMove::GetFriends(int userId, HTTPResponder responder)
{
    service(std::move(responder)).FriendsGetFriends(userId);
}

void MatchMove::UserGetInfo(int userId, HTTPResponder responder)
{
    service(std::move(responder)).UserGetInfo(userId);
}

void MatchMove::StreamPublish(int userId, const QList<int>& targets, const StreamContentLVO& content,
                              HTTPResponder responder)
{
    service(std::move(responder)).StreamPublish(userId, targets, content);
}

void MatchMove::NotificationSend(int userId, const QList<int>& targets, const QString& content,
                                 HTTPResponder responder)
{
    service(std::move(responder)).NotificationSend(userId, targets, content);
}

void MatchMove::RequestSend(int userId, const QList<int>& targets, const RequestContentLVO& content,
                            HTTPResponder responder)
{
    service(std::move(responder)).RequestSend(userId, targets, content);
}

void MatchMove::PaymentBalance(int userId, HTTPResponder responder)
{
    service(std::move(responder)).PaymentBalance(userId);
}

}
