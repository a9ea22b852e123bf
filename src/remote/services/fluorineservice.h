#pragma once

#include "remote/basicservice.h"

namespace mj {

/// The base of the game server's own services. Each is a table of its remote methods, called like functions:
///
///     GameService({this, &GameProxy::onJoin, &GameProxy::onJoinFault}, request).join(key, roomId, gameId);
///
/// A line of a table gives the arguments as they are sent, the name here, the method's name on the server,
/// its Manner unless it only reads and, behind it, what a good answer holds: [...] for a list, {...} for a
/// record without a type.
class FluorineService : public BasicService
{
public:
    template <class... Arguments>
    class Operation
    {
    public:
        Operation(const FluorineService* service, const char* method, int manner = Reads)
            : m_service(service)
            , m_method(method)
            , m_manner(manner)
        {
        }
        Operation(const Operation&) = delete;
        Operation& operator=(const Operation&) = delete;

        void operator()(const Arguments&... arguments) const
        {
            m_service->call(m_method, m_manner, arguments...);
        }

    private:
        const FluorineService* m_service;
        const char* m_method;
        int m_manner;
    };

protected:
    /// What the arguments of the tables mean. Key is the session key.
    using Key = QString;
    using Text = QString;
    using Date = QDateTime;
    using Bytes = QByteArray;
    using RoomId = int;
    using GameId = int;
    using TourId = int;
    using UserId = int;
    using GuildId = int;
    using GameTypeId = int;
    using PartnerId = int;
    using LanguageId = int;

    /// The beginning of nearly every source.
    static inline const QString GameServer = "Mahjong.GameServer.Web.FluorineService.";

    explicit FluorineService(QString source, Responder responder = {}, SendLVOPtr context = {})
        : BasicService("fluorine", std::move(source), std::move(responder), std::move(context))
    {
    }
};

}
