#pragma once

#include "remote/delivery.h"

#include <QList>
#include <QNetworkRequest>

#include <functional>
#include <memory>

class QNetworkAccessManager;

namespace mj {

/// The connections for one kind of request. Who finds too many under way waits here and not within Qt, so
/// that a request's time begins when it leaves.
class Lane
{
public:
    /// For one request at a time: of several in one manager nobody knows how long each has rested.
    using Connection = std::shared_ptr<QNetworkAccessManager>;

    /// Marks a request that left on a kept connection and may be broken off, as its sender repeats it.
    static constexpr auto MayBreak = QNetworkRequest::User;

    static Lane& of(Delivery::Lane kind);
    static Connection newConnection();
    /// One of the connections to a server has proven dead: the older ones may hang on the same network that
    /// is no more.
    static void distrust(const QUrl& server);

    /// Calls `leave` as soon as there is room. That request is to end in left().
    void enter(std::function<void()> leave);
    void left();
    void keep(const QUrl& server, const Connection& connection);
    /// Null when there is none.
    Connection kept(const QUrl& server);

private:
    struct Kept {
        QString server;
        Connection connection;
        double restsSince;
    };

    /// Ends the kept connections of all lanes that pass the test.
    static void drop(const std::function<bool(const Kept&)>& test);

    QList<Kept> m_kept;
    int m_underWay = 0;
    QList<std::function<void()>> m_waiting;
};

}
