#pragma once

#include "remote/matchmove/mmoveservice.h"

namespace mj {

/// The MatchMove network, whose users some players are.
class MatchMove
{
public:
    MatchMove() = delete;

    /// Read at every call; what is null comes from the configuration.
    static inline QString apiKey;
    static inline QString apiUrl;
    static inline QString requestSigUrl;

    /// The first argument is always the network's id of the player who calls. The results are
    /// QList<MMUserInfoDTO>, MMUserInfoDTO for UserGetInfo, and from StreamPublish on the answer's text.
    static void GetGameFriends(int userId, const HTTPResponder& to)
    {
        service(to).FriendsGetGameFriends(userId);
    }
    static void GetFriends(int userId, const HTTPResponder& to) { service(to).FriendsGetFriends(userId); }
    static void UserGetInfo(int userId, const HTTPResponder& to) { service(to).UserGetInfo(userId); }
    static void StreamPublish(int userId, const QList<int>& targets, const StreamContentLVO& content,
                              const HTTPResponder& to)
    {
        service(to).StreamPublish(userId, targets, content);
    }
    static void NotificationSend(int userId, const QList<int>& targets, const QString& content,
                                 const HTTPResponder& to)
    {
        service(to).NotificationSend(userId, targets, content);
    }
    static void RequestSend(int userId, const QList<int>& targets, const RequestContentLVO& content,
                            const HTTPResponder& to)
    {
        service(to).RequestSend(userId, targets, content);
    }
    static void PaymentBalance(int userId, const HTTPResponder& to) { service(to).PaymentBalance(userId); }

private:
    static MMoveService service(const HTTPResponder& responder);
};

}
