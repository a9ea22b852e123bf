#pragma once

#include "remote/httpservice.h"

#include <optional>

namespace mj {

/// A user of the MatchMove network.
struct MMUserInfoDTO {
    int id = 0;
    QString displayname = {};
    /// The address of the user's picture.
    QString imgurl = {};
    int gender = 0;
};

struct MediaLVO {
    QString type = {};
    QString src = {};
    QString href = {};
};

struct StreamContentLVO {
    QString name = {};
    QString href = {};
    QString message = {};
    QString description = {};
    bool invite = false;
    std::optional<MediaLVO> media = {};
};

struct RequestContentLVO {
    QString title = {};
    QString href = {};
    QString description = {};
};

/// One call to the MatchMove network. The game's own server signs it first: this client holds no secret.
class MMoveService
{
public:
    MMoveService(QString apiUrl, QString apiKey, QString requestSigUrl, HTTPResponder responder = {})
        : m_apiUrl(std::move(apiUrl))
        , m_apiKey(std::move(apiKey))
        , m_requestSigUrl(std::move(requestSigUrl))
        , m_responder(std::move(responder))
    {
    }

    /// The first argument is always the network's id of the player who calls.
    void FriendsGetGameFriends(int userId) const;
    void FriendsGetFriends(int userId, int page = 1, int count = 20) const;
    void UserGetInfo(int userId) const;
    void StreamPublish(int userId, const QList<int>& targets, const StreamContentLVO& content) const;
    void NotificationSend(int userId, const QList<int>& targets, const QString& content) const;
    void RequestSend(int userId, const QList<int>& targets, const RequestContentLVO& content) const;
    void PaymentBalance(int userId) const;

private:
    /// Makes the result out of the decoded answer.
    using Shape = QVariant (*)(const QJsonValue& answer);
    /// Without a shape the result is the answer's text.
    void call(const QString& method, int userId, QVariantMap form = {}, Shape shape = nullptr) const;

    QString m_apiUrl;
    QString m_apiKey;
    QString m_requestSigUrl;
    HTTPResponder m_responder;
};

}
