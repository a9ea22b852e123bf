/*
 * Makes one request from the fields of an HTTPService and sorts its answer into a result or a
 * fault. load() hands the body to Network::send(), and hear() later calls the responder. Both
 * outcomes return requestData and say whether the request may already have taken effect.
 */
#include "remote/httpservice.h"

#include <QJsonDocument>
#include <QUrl>

namespace mj {

namespace {

// A map with a = "x y" and b = "1&2" becomes a=x%20y&b=1%262; without the encoding, the second
// value would split into two pairs.
QByteArray bodyOf(const QVariant& data)
{
    if (data.typeId() != QMetaType::QVariantMap) return data.toByteArray();
    QByteArrayList pairs;
    const QVariantMap form = data.toMap();
    for (auto value = form.begin(); value != form.end(); ++value)
        pairs += QUrl::toPercentEncoding(value.key()) + '=' + QUrl::toPercentEncoding(value->toString());
    return pairs.join('&');
}

/// A page that says "error" is no answer, unless the service itself explains there what went wrong.
bool isAnswer(const Network::Answer& answer)
{
    // An error status with a JSON object as its body goes to result(); one with an HTML page or a
    // JSON array goes to fault().
    return answer.error.isNull() ||
           (answer.hasErrorStatus() && QJsonDocument::fromJson(answer.body).isObject());
}

}

void HTTPService::load() const
{
    QNetworkRequest request{QUrl(url)};
    if (method != "GET")
        request.setHeader(QNetworkRequest::ContentTypeHeader,
                          contentType.isEmpty() ? "application/x-www-form-urlencoded" : contentType);
    // The callback holds a copy of the service, so the caller's own may be a local that is gone
    // before the answer comes.
    Network::send(method.toLatin1(), request, bodyOf(data),
                  [self = *this](const Network::Answer& answer) { self.hear(answer); }, {},
                  {.lane = Delivery::Own});
}

void HTTPService::hear(const Network::Answer& answer) const
{
    const QString category = "HTTPService";
    if (isAnswer(answer)) {
        if (!answer.error.isNull()) Log::debug(category, "ioErrorHandler(): {0}", {answer.error});
        // Never log the body: it can hold a session id.
        Log::debug(category, "completeHandler(): target={0}", {Network::withoutQuery(url)});
        return m_responder.result({QString::fromUtf8(answer.body), requestData, answer.timesSent > 1});
    }
    const QString fault = answer.isSecurityError
                              ? QString("(%1): securityError -- %2").arg(answer.errorNumber).arg(answer.error)
                              : "IOError: " + answer.error;
    Log::warn(category, "loadFailed(): message={0}", {fault});
    // Sent once and left without any status, the request may still have been carried out. One that
    // never left cannot have been.
    const bool isAnswerLost = answer.timesSent > 0 && !answer.hasErrorStatus();
    m_responder.fault({fault, requestData, isAnswerLost || answer.timesSent > 1});
}

}
