/*
 * Sends requests through Qt and tells their senders how they went. send() prepares a request, lets
 * it wait in its lane if it has one, and starts it on a kept or a new connection; from then on
 * watch() counts its time, and read() turns the finished reply into an Answer. A sender who wants
 * late answers may hear done() twice: first that the request was given up, then the answer itself.
 * reach() opens a connection ahead of need and leaves it with the lane for play.
 */
#include "remote/network.h"

#include "base/failure.h"
#include "base/log.h"
#include "base/scheduler.h"
#include "remote/lane.h"
#include "remote/oncebody.h"
#include "settings/device/fileaddress.h"

#include <QCoreApplication>
#include <QMetaEnum>
#include <QNetworkAccessManager>
#include <QNetworkProxy>
#include <QNetworkReply>
#include <QSslConfiguration>

namespace mj {

namespace {

using AnswerPtr = std::shared_ptr<Network::Answer>;

/// Enough for a TLS handshake over a bad mobile network.
constexpr double ConnectMs = 15000;
/// For an answer whose request was given up.
constexpr double LateMs = 30000;
const QString TooLate = "no answer in time";

/// Never from errorString(): that quotes the address, with a password in its query.
QString errorOf(const QNetworkReply& reply)
{
    // Without an HTTP answer this is 0, and the error's number and name are told instead.
    const int status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    if (status >= 400)
        return QString("HTTP %1 ").arg(status) +
               reply.attribute(QNetworkRequest::HttpReasonPhraseAttribute).toString();
    return QString("network error %1 ").arg(int(reply.error())) +
           QMetaEnum::fromType<QNetworkReply::NetworkError>().valueToKey(reply.error());
}

QNetworkReply* start(QNetworkAccessManager& connections, const QByteArray& method,
                     const QNetworkRequest& request, const QByteArray& body, bool isRepeatable)
{
    // A GET leaves without its body, whatever was passed.
    if (method == "GET") return connections.get(request);
    if (isRepeatable || body.isEmpty()) return connections.sendCustomRequest(request, method, body);
    auto* once = new OnceBody(body);
    QNetworkReply* reply = connections.sendCustomRequest(request, method, once);
    // The device must last while the reply reads from it, and goes when the reply is deleted.
    once->setParent(reply);
    return reply;
}

/// Ends a request that takes too long or brings too much. Its time begins when it has left, and stands still
/// while the device sleeps: the answer may come as soon as it wakes.
void watch(QNetworkReply* reply, const AnswerPtr& answer, const Delivery& delivery,
           const Network::Progress& progress, const std::function<void()>& giveUp)
{
    constexpr double TickMs = 250;
    struct TimeLeft {
        // Until the request has left, both hold the time for connecting: 15000 ms, or 60 ticks of
        // 250 ms.
        double ms = ConnectMs, silentMs = ConnectMs;
    };
    const auto left = std::make_shared<TimeLeft>();
    Scheduler::every(reply, TickMs, [=] {
        left->ms -= TickMs;
        left->silentMs -= TickMs;
        if (reply->isFinished() || std::min(left->ms, left->silentMs) > 0) return;
        // Has to be worked out before isLate is set below. The first time that time runs out, a
        // request that has left may be given up and still listened to; the second time isLate is
        // already true and it is aborted.
        const bool isHeardOn = delivery.isHeardLate && answer->timesSent > 0 && !answer->isLate;
        answer->isLate = true;
        if (!isHeardOn) return reply->abort();
        *left = {LateMs, LateMs};
        giveUp();
    });
    const auto progressed = [=, silence = delivery.silenceMs] {
        // Before the request has left, progress must not replace the time for connecting with the
        // shorter or longer silence.
        if (answer->timesSent > 0) left->silentMs = silence;
    };
    QObject::connect(reply, &QNetworkReply::requestSent, reply, [=, deadline = delivery.deadlineMs] {
        // Qt may send a request more than once; only the first time starts the deadline, so a
        // repetition gains no time.
        if (++answer->timesSent == 1) left->ms = deadline;
        progressed();
    });
    QObject::connect(reply, &QNetworkReply::uploadProgress, reply, progressed);
    // Files of the device may be of any size.
    const qint64 most =
        fileOfAddress(reply->url()).isEmpty() ? delivery.mostBytes : std::numeric_limits<qint64>::max();
    QObject::connect(reply, &QNetworkReply::downloadProgress, reply, [=](qint64 received, qint64 total) {
        if (reply->isFinished()) return;
        progressed();
        // An announced size that is too large ends the request before the bytes have come. When
        // the size is unknown, total is -1 and what was received decides.
        if (std::max(received, total) > most) return reply->abort();
        if (progress) guarded("Network", "progress()", [&] { progress(received, total); });
    });
}

void read(QNetworkReply& reply, Network::Answer& answer)
{
    answer.errorNumber = reply.error();
    answer.status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    answer.isSecurityError = reply.error() == QNetworkReply::SslHandshakeFailedError ||
                             reply.error() == QNetworkReply::InsecureRedirectError;
    // Qt reports no error for a redirect that it was told not to follow, so 302 / 100 == 3 is made
    // one here. The body is left unread.
    if (answer.status / 100 == 3) {
        answer.error = "the server sends elsewhere";
        return;
    }
    // An aborted reply is closed and can't be read. An answer such as HTTP 404 keeps its body
    // beside the error.
    if (reply.isOpen()) answer.body = reply.readAll();
    // An answer that came late but whole has no error; send() tells it from a lost one by that.
    if (reply.error() != QNetworkReply::NoError) answer.error = answer.isLate ? TooLate : errorOf(reply);
}

}

QSslConfiguration Network::tls()
{
    static QString read;
    static QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
    const QString authority = qEnvironmentVariable("MAHJONG_CA");
    // The certificates are read again only when the variable has changed. They are added to the
    // default ones.
    if (authority != read) {
        tls = QSslConfiguration::defaultConfiguration();
        if (!tls.addCaCertificates(authority)) Log::warn("Network", "no certificate in {0}", {authority});
        // Remembered even after a failure, so the warning comes once for each change and not at
        // every request.
        read = authority;
    }
    return tls;
}

void Network::reach(const QUrl& server, QObject* attempt, std::function<void()> reached)
{
    constexpr int HttpsPort = 443;
    const Lane::Connection connection = Lane::newConnection();
    // Qt gives this a scheme of its own, for which no proxy would be found.
    connection->setProxy(QNetworkProxyFactory::proxyForQuery(QNetworkProxyQuery(server)).value(0));
    // Holds the connection, which would otherwise end with this function. If attempt is deleted
    // first, reached() is not called.
    const auto finish = [=, reached = std::move(reached)](QNetworkReply* reply) {
        reply->deleteLater();
        attempt->deleteLater();
        // A failed attempt is not told to anyone; attempt is merely deleted.
        if (reply->error() != QNetworkReply::NoError) return;
        // Kept before reached() is called, so that requests sent from there can find it.
        Lane::of(Delivery::Play).keep(server, connection);
        guarded("Network", "reached()", reached);
    };
    QObject::connect(connection.get(), &QNetworkAccessManager::finished, attempt, finish,
                     Qt::SingleShotConnection);
    connection->connectToHostEncrypted(server.host(), quint16(server.port(HttpsPort)), tls());
}

QString Network::withoutQuery(const QString& address)
{
    // "a/b?c=1#d" gives "a/b".
    return address.section('?', 0, 0).section('#', 0, 0);
}

void Network::send(const QByteArray& method, const QNetworkRequest& request, const QByteArray& body,
                   Done done, Progress progress, const Delivery& delivery)
{
    QNetworkRequest secured = request;
    secured.setSslConfiguration(tls());
    // With HTTP/2 Qt tries one address family only, and some networks swallow IPv6.
    secured.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    // A redirect would take the body along to whichever host it names.
    if (method != "GET")
        secured.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    const bool isOfDevice = !fileOfAddress(request.url()).isEmpty();
    // What the player sets off himself waits for nothing else.
    Lane* lane = isOfDevice || delivery.lane == Delivery::Own ? nullptr : &Lane::of(delivery.lane);
    // Talk waits in its lane like others, but neither takes a kept connection nor leaves one
    // behind.
    const bool isAlone = !lane || delivery.lane == Delivery::Talk;
    const auto leave = [=, done = std::move(done), progress = std::move(progress)] {
        // Looked up when the request leaves, not when it enters the lane: which connection is kept
        // may change while it waits.
        const Lane::Connection kept = isAlone ? nullptr : lane->kept(request.url());
        const Lane::Connection connection = kept ? kept : Lane::newConnection();
        QNetworkRequest leaving = secured;
        leaving.setAttribute(Lane::MayBreak, kept && delivery.lane == Delivery::Reads);
        QNetworkReply* reply = start(*connection, method, leaving, body, delivery.isRepeatable);
        const auto answer = std::make_shared<Answer>();
        const auto end = [=](const Answer& outcome) {
            // A late answer skips this, since its place in the lane was given back when the
            // request was given up.
            if (!isOfDevice && !outcome.wasGivenUp) {
                // Any HTTP status, even 500, shows that the connection works. Without one, or when
                // the answer is late, the address is distrusted.
                const bool isSound = outcome.status > 0 && !outcome.isLate;
                if (!isSound) Lane::distrust(request.url());
                if (isSound && !isAlone) lane->keep(request.url(), connection);
                // After keep(), so that whoever leaves next may find the connection, and before
                // done(), which may send again.
                if (lane) lane->left();
            }
            guarded("Network", "done()", [&] { done(outcome); });
        };
        watch(reply, answer, delivery, progress, [=] {
            // Copied before wasGivenUp is set: end() thus treats the loss as the first outcome and
            // gives back the place in the lane.
            Answer lost = *answer;
            lost.error = TooLate;
            answer->wasGivenUp = true;
            end(lost);
        });
        // Queued: a request that fails at once must not answer before its sender has even returned.
        const auto finish = [=] {
            // The callbacks on the reply hold its connection, so deleting the reply also lets go
            // of one that no lane keeps.
            reply->deleteLater();
            read(*reply, *answer);
            // After a request was given up only a whole answer is news; a failure would tell the
            // same loss twice.
            if (!answer->wasGivenUp || answer->error.isNull()) end(*answer);
        };
        QObject::connect(reply, &QNetworkReply::finished, reply, finish, Qt::QueuedConnection);
    };
    lane ? lane->enter(leave) : leave();
}

void Network::sendSecure(const QByteArray& method, const QNetworkRequest& request, const QByteArray& body,
                         Done done, const Delivery& delivery)
{
    if (request.url().scheme() != "https") {
        const Answer refusal{{}, "the address is not secure", QNetworkReply::ProtocolUnknownError, true};
        // Queued, so that here too done() isn't called before the sender has returned.
        QMetaObject::invokeMethod(QCoreApplication::instance(), [=] { done(refusal); }, Qt::QueuedConnection);
        return;
    }
    QNetworkRequest straight = request;
    // send() forbids redirects only for methods other than GET. Here a GET must not follow one
    // either, as it could lead away from the address that was checked.
    straight.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    send(method, straight, body, std::move(done), {}, delivery);
}

}
