#pragma once

#include "remote/delivery.h"

#include <QByteArray>
#include <QNetworkRequest>

#include <functional>

class QSslConfiguration;

namespace mj {

/// The network as everything here uses it. Certificates are always verified: by the system's authorities, and
/// by the file that MAHJONG_CA names, for a server on one's own machine.
class Network
{
public:
    Network() = delete;

    struct Answer {
        QByteArray body;
        /// Null when all went well; a server that refuses may still send a body. Tells no address.
        QString error;
        /// QNetworkReply::NetworkError
        int errorNumber = 0;
        /// The connection would not have been safe.
        bool isSecurityError = false;
        /// 0 when there was no way to the server; more than 1 when Qt has repeated the request, as the
        /// connection had broken before the answer.
        int timesSent = 0;
        bool isLate = false;
        /// The request was reported as lost before, and its answer has come all the same.
        bool wasGivenUp = false;
        /// Of HTTP; 0 when nobody has answered.
        int status = 0;
        /// The error is the server's own: it has answered with a status that says so.
        bool hasErrorStatus() const { return status >= 400; }
    };
    using Done = std::function<void(const Answer&)>;
    using Progress = std::function<void(qint64 received, qint64 total)>;

    /// How long a request usually waits in silence.
    static constexpr double TimeoutMs = Delivery().silenceMs;

    /// Ends in one call of done, never before send() has returned; a delivery that is heard late may bring a
    /// second one after a first without an answer. Only a GET follows a redirect.
    static void send(const QByteArray& method, const QNetworkRequest& request, const QByteArray& body,
                     Done done, Progress progress = {}, const Delivery& delivery = {});
    /// The same for what holds keys or passwords: only over a secure connection, and to no other address.
    static void sendSecure(const QByteArray& method, const QNetworkRequest& request, const QByteArray& body,
                           Done done, const Delivery& delivery = {});
    /// Opens a connection as the game's requests do, for the next of them. The attempt ends with its object,
    /// which is deleted when it has failed or succeeded.
    static void reach(const QUrl& server, QObject* attempt, std::function<void()> reached);
    /// An address without its query, which may hold keys.
    static QString withoutQuery(const QString& address);

private:
    static QSslConfiguration tls();
};

}
