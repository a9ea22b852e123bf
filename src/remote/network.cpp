#include "remote/network.h"

#include "base/failure.h"
#include "base/log.h"
#include "base/scheduler.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QRegularExpression>
#include <QSslConfiguration>

namespace mj {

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

QString Network::withoutQueries(const QString& text)
{
    static const QRegularExpression query("(\\w+://[^\\s?#]*)[?#]\\S*");
    return QString(text).replace(query, "\\1");
}

void Network::send(const QByteArray& method, const QNetworkRequest& request, const QByteArray& body,
                   Done done, Progress progress)
{
    QNetworkRequest secured = request;
    secured.setSslConfiguration(tls());
    QNetworkReply* reply =
        method == "GET" ? manager().get(secured) : manager().sendCustomRequest(secured, method, body);

    const auto waitOn = [reply] {
        Scheduler::cancelAll(reply);
        Scheduler::after(reply, TimeoutMs, [reply] {
            reply->setProperty("late", true);
            reply->abort();
        });
    };
    waitOn();
    QObject::connect(reply, &QNetworkReply::uploadProgress, reply, waitOn);
    QObject::connect(reply, &QNetworkReply::downloadProgress, reply, [=](qint64 received, qint64 total) {
        if (reply->isFinished()) return;
        waitOn();
        if (received > MaxAnswer && !reply->url().isLocalFile()) return reply->abort();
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
        else if (reply->error() != QNetworkReply::NoError)
            answer.error = withoutQueries(reply->errorString());
        else if (reply->attribute(QNetworkRequest::RedirectionTargetAttribute).isValid())
            answer.error = "the server sends elsewhere";
        answer.isSecurityError = reply->error() == QNetworkReply::SslHandshakeFailedError ||
                                 reply->error() == QNetworkReply::InsecureRedirectError;
        guarded("Network", "done()", [&] { done(answer); });
    };
    QObject::connect(reply, &QNetworkReply::finished, reply, finish, Qt::QueuedConnection);
}

void Network::sendSecure(const QByteArray& method, const QNetworkRequest& request, const QByteArray& body,
                         Done done)
{
    if (request.url().scheme() != "https") {
        const Answer refusal{{}, "the address is not secure", QNetworkReply::ProtocolUnknownError, true};
        QMetaObject::invokeMethod(
            QCoreApplication::instance(), [=] { done(refusal); }, Qt::QueuedConnection);
        return;
    }
    QNetworkRequest straight = request;
    straight.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    send(method, straight, body, std::move(done));
}

}
