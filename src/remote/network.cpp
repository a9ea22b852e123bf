#include "remote/network.h"

#include "base/failure.h"
#include "base/log.h"
#include "base/scheduler.h"
#include "remote/oncebody.h"
#include "settings/device/fileaddress.h"

#include <QCoreApplication>
#include <QMetaEnum>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QSslConfiguration>

namespace mj {

namespace {

/// Never from errorString(): that quotes the address, with a password in its query.
QString errorOf(const QNetworkReply& reply)
{
    const int status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    if (status >= 400)
        return QString("HTTP %1 ").arg(status) +
               reply.attribute(QNetworkRequest::HttpReasonPhraseAttribute).toString();
    return QString("network error %1 ").arg(int(reply.error())) +
           QMetaEnum::fromType<QNetworkReply::NetworkError>().valueToKey(reply.error());
}

}

QNetworkAccessManager& Network::manager()
{
    // It keeps its connections, and serves them in a thread of its own that must end with the application.
    static QNetworkAccessManager* manager = nullptr;
    if (!manager) {
        manager = new QNetworkAccessManager;
        qAddPostRoutine([] { delete std::exchange(manager, nullptr); });
    }
    return *manager;
}

QSslConfiguration Network::tls()
{
    static QString read;
    static QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
    const QString authority = qEnvironmentVariable("MAHJONG_CA");
    if (authority != read) {
        tls = QSslConfiguration::defaultConfiguration();
        if (!tls.addCaCertificates(authority)) Log::warn("Network", "no certificate in {0}", {authority});
        read = authority;
    }
    return tls;
}

QString Network::withoutQuery(const QString& address)
{
    return address.section('?', 0, 0).section('#', 0, 0);
}

void Network::send(const QByteArray& method, const QNetworkRequest& request, const QByteArray& body,
                   Done done, Progress progress, const Delivery& delivery)
{
    QNetworkRequest secured = request;
    secured.setSslConfiguration(tls());
    // A redirect would take the body along to whichever host it names.
    if (method != "GET")
        secured.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    QNetworkReply* reply = nullptr;
    if (method == "GET") {
        reply = manager().get(secured);
    } else if (delivery.isRepeatable || body.isEmpty()) {
        reply = manager().sendCustomRequest(secured, method, body);
    } else {
        auto* once = new OnceBody(body);
        reply = manager().sendCustomRequest(secured, method, once);
        once->setParent(reply);
    }

    const auto waitOn = [reply, silence = delivery.silenceMs, end = Scheduler::now() + delivery.deadlineMs] {
        Scheduler::cancelAll(reply);
        Scheduler::after(reply, qBound(0.0, end - Scheduler::now(), silence), [reply] {
            reply->setProperty("late", true);
            reply->abort();
        });
    };
    waitOn();
    QObject::connect(reply, &QNetworkReply::uploadProgress, reply, waitOn);
    QObject::connect(reply, &QNetworkReply::downloadProgress, reply, [=](qint64 received, qint64 total) {
        if (reply->isFinished()) return;
        waitOn();
        if (received > MaxAnswer && fileOfAddress(reply->url()).isEmpty()) return reply->abort();
        if (progress) guarded("Network", "progress()", [&] { progress(received, total); });
    });
    // Queued: a request that fails at once must not answer before its sender has even returned.
    const auto finish = [reply, done = std::move(done)] {
        reply->deleteLater();
        Answer answer;
        if (reply->isOpen()) answer.body = reply->readAll();
        answer.errorNumber = reply->error();
        if (reply->property("late").toBool())
            answer.error = "no answer in time";
        else if (reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt() / 100 == 3)
            answer = {{}, "the server sends elsewhere"};
        else if (reply->error() != QNetworkReply::NoError)
            answer.error = errorOf(*reply);
        answer.isSecurityError = reply->error() == QNetworkReply::SslHandshakeFailedError ||
                                 reply->error() == QNetworkReply::InsecureRedirectError;
        guarded("Network", "done()", [&] { done(answer); });
    };
    QObject::connect(reply, &QNetworkReply::finished, reply, finish, Qt::QueuedConnection);
}

void Network::sendSecure(const QByteArray& method, const QNetworkRequest& request, const QByteArray& body,
                         Done done, const Delivery& delivery)
{
    if (request.url().scheme() != "https") {
        const Answer refusal{{}, "the address is not secure", QNetworkReply::ProtocolUnknownError, true};
        QMetaObject::invokeMethod(
            QCoreApplication::instance(), [=] { done(refusal); }, Qt::QueuedConnection);
        return;
    }
    QNetworkRequest straight = request;
    straight.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    send(method, straight, body, std::move(done), {}, delivery);
}

}
