#include "remote/networktransport.h"

#include "remote/network.h"

#include <QCoreApplication>

namespace mj {

void NetworkTransport::send(const QByteArray& request, Done done)
{
    if (m_endpoint.scheme() != "https") {
        QMetaObject::invokeMethod(
            QCoreApplication::instance(), [done] { done({}, "the server has no secure address"); },
            Qt::QueuedConnection);
        return;
    }
    QNetworkRequest post(m_endpoint);
    post.setHeader(QNetworkRequest::ContentTypeHeader, "application/x-amf");
    // Keys and passwords are for this address only.
    post.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    Network::send("POST", post, request,
                  [done](const Network::Answer& answer) { done(answer.body, answer.error); });
}

}
