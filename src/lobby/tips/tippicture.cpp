/*
 * Loads a tip's picture from the web and offers it to QML as a data URL. Each change of state goes
 * through end(), whose new request number lets load() tell its own answer from a late one.
 */
#include "lobby/tips/tippicture.h"

#include "base/scheduler.h"
#include "remote/foreign/foreignpicture.h"
#include "remote/network.h"

#include <QNetworkRequest>

namespace mj {

void TipPicture::load(const QString& address)
{
    const QUrl url(address);
    source.clear();
    const bool isWeb = url.scheme() == "http" || url.scheme() == "https";
    // Has to come before the timer and the captured number below, as end() cancels the one and
    // raises the other.
    end(isWeb ? "loading" : "failed");
    if (!isWeb) return;

    // The timeout raises the number too, so an answer after it is dropped.
    Scheduler::after(this, LongestMs, [this] { end("failed"); });
    const auto arrived = [self = QPointer(this), request = m_request](const Network::Answer& answer) {
        if (self && self->m_request == request)
            self->show(answer.error.isNull() ? answer.body : QByteArray());
    };
    Network::send("GET", QNetworkRequest(url), {}, arrived, {}, {.mostBytes = ForeignPicture::Sheet.bytes});
}

bool TipPicture::show(const QByteArray& bytes)
{
    // An Image decodes what it gets as data beside the UI thread.
    const QByteArray picture = ForeignPicture::letIn(bytes, ForeignPicture::Sheet);
    source = picture.isEmpty() ? QUrl() : QUrl("data:;base64," + picture.toBase64());
    end(picture.isEmpty() ? "failed" : "full");
    return !picture.isEmpty();
}

void TipPicture::end(const QString& newState)
{
    ++m_request;
    Scheduler::cancelAll(this);
    state = newState;
    Q_EMIT changed();
}

}
