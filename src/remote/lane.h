#pragma once

#include "remote/delivery.h"

#include <QList>

#include <functional>
#include <memory>

class QNetworkAccessManager;

namespace mj {

/// The connections for one kind of request. Who finds none free waits here and not within Qt, so that a
/// request's time begins when it leaves.
class Lane
{
public:
    using Connections = std::shared_ptr<QNetworkAccessManager>;

    static Lane& of(Delivery::Lane kind);

    /// Calls `leave` as soon as there is room. That request is to end in left().
    void enter(std::function<void()> leave);
    /// After a late answer new connections are opened: those that are kept may hang on a network that is no
    /// more.
    void left(const Connections& connections, bool isLate);
    Connections connections();
    static Connections newConnections();

private:
    Connections m_connections;
    int m_underWay = 0;
    QList<std::function<void()>> m_waiting;
};

}
