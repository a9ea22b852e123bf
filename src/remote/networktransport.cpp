#include "remote/networktransport.h"

#include "remote/network.h"

namespace mj {

void NetworkTransport::send(const QByteArray& request, const Delivery& delivery, Done done)
{
    QNetworkRequest post(m_endpoint);
    post.setHeader(QNetworkRequest::ContentTypeHeader, "application/x-amf");
    Network::sendSecure(
        "POST", post, request, [done](const Network::Answer& answer) { done(answer.body, answer.error); },
        delivery);
}

}
