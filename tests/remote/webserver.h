#pragma once

#include <QSslServer>
#include <QTemporaryDir>

#include <functional>

namespace mj {

/// A web server on this machine, with a certificate that it makes itself.
class WebServer : public QSslServer
{
public:
    struct Request {
        /// "POST /path HTTP/1.1"
        QByteArray line;
        QByteArray headers;
        QByteArray body;
    };
    /// What goes back, headers and all. Null: nothing, ever.
    using Handler = std::function<QByteArray(const Request&)>;

    explicit WebServer(Handler handler);

    /// Lets the client trust this server from here on.
    void beTrusted() const { qputenv("MAHJONG_CA", m_folder.filePath("certificate").toUtf8()); }
    QString address(const QString& path = {}) const
    {
        return QString("https://localhost:%1/%2").arg(serverPort()).arg(path);
    }
    static QByteArray ok(const QByteArray& body, const QByteArray& status = "200 OK")
    {
        return "HTTP/1.1 " + status + "\r\nContent-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" +
               body;
    }

    int connections = 0;
    QList<Request> requests;

private:
    void read(QSslSocket* socket);

    QTemporaryDir m_folder;
    Handler m_handler;
};

}
