#include "remote/lane.h"

#include "base/scheduler.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkCookieJar>
#include <QNetworkReply>
#include <QPointer>

namespace mj {

namespace {

/// As many as Qt opens to a host.
constexpr int MostAtOnce = 6;
/// Some networks forget a connection that rests for 30 s, and tell nobody.
constexpr double LongestRestMs = 20000;

/// Each manager serves its connection in a thread of its own, which must end with the application.
QPointer<QObject> all;

}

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

void Lane::left()
{
    --m_underWay;
    if (!m_waiting.isEmpty()) enter(m_waiting.takeFirst());
}

void Lane::keep(const QUrl& server, const Connection& connection)
{
    m_kept.append({server.authority(), connection, Scheduler::now()});
    if (m_kept.size() > MostAtOnce) m_kept.removeFirst();
}

Lane::Connection Lane::kept(const QUrl& server)
{
    drop([](const Kept& one) { return Scheduler::now() - one.restsSince > LongestRestMs; });
    // The one that has rested longest: so the polls keep a second one fresh for the next move.
    const auto one = std::ranges::find(m_kept, server.authority(), &Kept::server);
    return one == m_kept.end() ? nullptr : m_kept.takeAt(one - m_kept.begin()).connection;
}

void Lane::distrust(const QUrl& server)
{
    drop([&](const Kept& one) { return one.server == server.authority(); });
    for (QNetworkReply* reply : all->findChildren<QNetworkReply*>()) {
        const bool isHeard = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).isValid();
        const bool mayBreak = reply->request().attribute(MayBreak).toBool();
        if (mayBreak && !isHeard && reply->url().authority() == server.authority()) reply->abort();
    }
}

void Lane::drop(const std::function<bool(const Kept&)>& test)
{
    for (int kind = 0; kind <= Delivery::Talk; ++kind)
        of(Delivery::Lane(kind)).m_kept.removeIf(test);
}

Lane::Connection Lane::newConnection()
{
    static QNetworkCookieJar* cookies = nullptr;
    if (!all) {
        all = new QObject;
        cookies = new QNetworkCookieJar(all);
        qAddPostRoutine([] { delete all; });
    }
    auto* manager = new QNetworkAccessManager(all);
    manager->setCookieJar(cookies);
    cookies->setParent(all);
    // Not at once: its last request may still be ending.
    return {manager, [unused = QPointer(manager)](QObject*) {
                if (unused) unused->deleteLater();
            }};
}

}
