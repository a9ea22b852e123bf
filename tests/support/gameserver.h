#pragma once

#include "base/scheduler.h"
#include "localserver/gameserver.h"
#include "remote/remotechannel.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"

#include <QTemporaryDir>
#include <QUrl>

namespace mj {

/// A game server of a test's own, in its process: on a free port, with nobody registered. The client's
/// network finds it as long as it lives:
///
///     TestServer server;
///     const QString session = server.signUp("Ann");
///     server.fault("Game.Gam", "drop", 2);
class TestServer
{
    QTemporaryDir m_folder;
    server::GameServer m_server;

public:
    TestServer()
        : m_server(m_folder.path(), "testSalt1")
    {
        // The client keeps its connection to a port, and with it the trust in an earlier certificate.
        static QList<int> usedPorts;
        do {
            m_server.listen();
        } while (usedPorts.contains(endpoint().port()));
        usedPorts << endpoint().port();
        qputenv("MAHJONG_CA", certificate().toUtf8());
        qputenv("MAHJONG_SIGNING_SALT", "testSalt1");
        CoreSettings::Config.amfEndpoint = CoreSettings::Config.amfEndpointSecure = endpoint().toString();
        CoreSettings::Config.Root = CoreSettings::Config.RootS = address();
        RemoteChannel::setTransport(nullptr);
    }
    ~TestServer()
    {
        RemoteChannel::setTransport(nullptr);
        qunsetenv("MAHJONG_CA");
        qunsetenv("MAHJONG_SIGNING_SALT");
    }

    /// Ends in "/".
    QString address() const { return QString("https://localhost:%1/").arg(m_server.port()); }
    QUrl endpoint() const { return address() + "Gateway.aspx"; }
    QString certificate() const { return m_folder.filePath("certificate.pem"); }

    /// Registers a player, signs him in and gives his session key.
    QString signUp(const QString& name, const QString& password = "secret")
    {
        return world().users.openSession(world().users.add(name, password, Enum::Gender::Female));
    }
    /// See server::Faults::order().
    void fault(const QString& call, const QString& kind, int times = 1, int value = 0)
    {
        m_server.faults().order(call, kind, times, value);
    }
    server::World& world() { return m_server.world(); }
};

}
