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
    static void GetGameFriends(int userId, HTTPResponder responder);
    static void GetFriends(int userId, HTTPResponder responder);
    static void UserGetInfo(int userId, HTTPResponder responder);
    static void StreamPublish(int userId, const QList<int>& targets, const StreamContentLVO& content,
                              HTTPResponder responder);
    static void NotificationSend(int userId, const QList<int>& targets, const QString& content,
                                 HTTPResponder responder);
    static void RequestSend(int userId, const QList<int>& targets, const RequestContentLVO& content,
                            HTTPResponder responder);
    static void PaymentBalance(int userId, HTTPResponder responder);

private:
    static MMoveService service(HTTPResponder responder);
};

}
