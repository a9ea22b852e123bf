#include "remote/httpservice.h"

#include "remote/network.h"

#include <QUrl>

namespace mj {

namespace {

QByteArray bodyOf(const QVariant& data)
{
    if (data.typeId() != QMetaType::QVariantMap) return data.toByteArray();
    QByteArrayList pairs;
    const QVariantMap form = data.toMap();
    for (auto value = form.begin(); value != form.end(); ++value)
        pairs += QUrl::toPercentEncoding(value.key()) + '=' + QUrl::toPercentEncoding(value->toString());
    return pairs.join('&');
}

}

void HTTPService::load() const
{
    const QString category = "HTTPService";
    QNetworkRequest request{QUrl(url)};
    if (method != "GET")
        request.setHeader(QNetworkRequest::ContentTypeHeader,
                          contentType.isEmpty() ? "application/x-www-form-urlencoded" : contentType);

    Network::send(method.toLatin1(), request, bodyOf(data),
                  [=, *this](const Network::Answer& answer) {
                      if (answer.error.isNull() || (!answer.isSecurityError && !answer.body.isEmpty())) {
                          if (!answer.error.isNull())
                              Log::debug(category, "ioErrorHandler(): {0}", {answer.error});
                          // Never log the body: it can hold a session id.
                          Log::debug(category, "completeHandler(): target={0}", {Network::withoutQuery(url)});
                          m_responder.result({QString::fromUtf8(answer.body), requestData});
                          return;
                      }
                      const QString fault =
                          answer.isSecurityError
                              ? QString("(%1): securityError -- %2").arg(answer.errorNumber).arg(answer.error)
                              : "IOError: " + answer.error;
                      Log::warn(category, "loadFailed(): message={0}", {fault});
                      m_responder.fault({fault, requestData});
                  },
                  {}, {.lane = Delivery::Own});
}

}
