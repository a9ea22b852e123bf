#include "remote/lane.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkCookieJar>
#include <QPointer>

namespace mj {

/// As many as Qt opens to a host.
static constexpr int MostAtOnce = 6;

Lane& Lane::of(Delivery::Lane kind)
{
    static Lane lanes[Delivery::Talk + 1];
    return lanes[kind];
}

void Lane::enter(std::function<void()> leave)
{
    if (m_underWay >= MostAtOnce) return m_waiting.append(std::move(leave));
    ++m_underWay;
    leave();
}

void Lane::left(const Connections& connections, bool isLate)
{
    if (isLate && connections == m_connections) m_connections = nullptr;
    --m_underWay;
    if (!m_waiting.isEmpty()) enter(m_waiting.takeFirst());
}

Lane::Connections Lane::connections()
{
    if (!m_connections) m_connections = newConnections();
    return m_connections;
}

Lane::Connections Lane::newConnections()
{
    // Each manager serves its connections in a thread of its own, which must end with the application.
    static QObject* all = nullptr;
    static QNetworkCookieJar* cookies = nullptr;
    if (!all) {
        all = new QObject;
        cookies = new QNetworkCookieJar(all);
        qAddPostRoutine([] { delete std::exchange(all, nullptr); });
    }
    auto* manager = new QNetworkAccessManager(all);
    manager->setCookieJar(cookies);
    cookies->setParent(all);
    // Its last request may be just ending.
    return {manager, [unused = QPointer(manager)](QObject*) {
                if (unused) unused->deleteLater();
            }};
}

}
