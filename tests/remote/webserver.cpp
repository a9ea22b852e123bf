/*
 * Serves HTTP over TLS on a local port, with a certificate that the openssl tool makes on
 * construction. Incoming bytes lead to `read`, which waits for a complete request, records it and
 * writes what the handler returns.
 */
#include "remote/webserver.h"

#include <QFile>
#include <QProcess>
#include <QSet>
#include <QSslConfiguration>
#include <QSslKey>
#include <QSslSocket>

namespace mj {

WebServer::WebServer(Handler handler)
    : m_handler(std::move(handler))
{
    const QString key = m_folder.filePath("key"), certificate = m_folder.filePath("certificate");
    QProcess openssl;
    openssl.start("openssl",
                  {"req", "-x509", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:prime256v1", "-nodes",
                   "-days", "2", "-subj", "/CN=localhost", "-addext",
                   "subjectAltName=DNS:localhost,DNS:far.test", "-keyout", key, "-out", certificate});
    openssl.waitForFinished();
    QFile file(key);
    if (!file.open(QIODevice::ReadOnly)) qFatal("no key for the test server");
    QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
    tls.setPrivateKey(QSslKey(&file, QSsl::Ec));
    tls.setLocalCertificateChain(QSslCertificate::fromPath(certificate));
    setSslConfiguration(tls);
    connect(this, &QTcpServer::pendingConnectionAvailable, this, [this] {
        while (auto* socket = qobject_cast<QSslSocket*>(nextPendingConnection())) {
            ++connections;
            connect(socket, &QIODevice::readyRead, this, [this, socket] { read(socket); });
            // Bytes may have come before the signal was connected, and no further signal need
            // follow for them.
            read(socket);
        }
    });
    // The client keeps its connection to a port, and with it the trust in that port's earlier certificate.
    static QSet<quint16> usedPorts;
    // The system picks the port, and one that this process has used before is given back for
    // another.
    while (listen(QHostAddress::LocalHost) && usedPorts.contains(serverPort()))
        close();
    usedPorts << serverPort();
}

void WebServer::read(QSslSocket* socket)
{
    // Peeking leaves an incomplete request in the socket, to be seen whole next time. A head of 60
    // bytes with a length of 5 needs 60 + 4 + 5 = 69.
    const QByteArray seen = socket->peek(1 << 20);
    const qsizetype end = seen.indexOf("\r\n\r\n");
    if (end < 0) return;
    const QByteArray head = seen.left(end);
    const qsizetype length = head.toLower().indexOf("content-length: ");
    // 16 is the length of "content-length: ". Without that header the body counts as empty.
    const qsizetype size = length < 0 ? 0 : head.mid(length + 16).split('\r').first().toInt();
    if (seen.size() < end + 4 + size) return;
    socket->read(end + 4 + size);

    requests.append({head.left(head.indexOf("\r\n")), head, seen.mid(end + 4, size)});
    const QByteArray answer = m_handler(requests.last());
    if (answer == "hang up") return socket->abort();
    if (!answer.isNull()) socket->write(answer);
}

}
