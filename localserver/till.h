#pragma once

#include <QJsonObject>

class QUrlQuery;

namespace mj::server {

struct User;
struct World;

/// Stands in for the service's payment pages: it sells chips, coins and memberships, and takes no money.
class Till
{
public:
    explicit Till(World& world)
        : m_world(world)
    {
    }

    /// Until his first purchase a player gets more for less, and a year's membership is on sale for those who
    /// have none.
    static QJsonObject offers(const User& user);

    /// The page that asks whether to buy what the query names ("code" and "amount", or "memType"). Its button
    /// posts the same query; then the purchase is made, and the player's client is told to fetch the account.
    QByteArray page(const QUrlQuery& query, bool isConfirmed);

private:
    World& m_world;
};

}
