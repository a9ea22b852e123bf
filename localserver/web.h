#pragma once

#include <QByteArray>
#include <QString>

class QHttpServerRequest;
class QUrlQuery;

namespace mj::server {

class Faults;
struct World;

struct WebAnswer {
    QByteArray body;
    QByteArray type = "text/plain";
    int status = 200;
};

/// What clients ask for in plain HTTP: guests and new players, pictures, offers, the till. Tests order faults
/// and games (see Orders) here:
///
///     POST /control?call=Game.Gam&fault=drop&times=2
///     POST /control?pace=100&move=s pung
///     POST /control?talk=5     the residents say so many things in the lobby
class Web
{
public:
    Web(World& world, Faults& faults, const QString& signingSalt)
        : m_world(world)
        , m_faults(faults)
        , m_salt(signingSalt)
    {
    }
    WebAnswer answer(const QString& path, const QHttpServerRequest& request);

private:
    WebAnswer quickLogin(const QString& query);
    WebAnswer avatar(const QUrlQuery& query);
    WebAnswer control(const QUrlQuery& query);

    World& m_world;
    Faults& m_faults;
    QString m_salt;
};

}
