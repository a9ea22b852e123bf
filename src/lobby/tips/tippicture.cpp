#include "lobby/tips/tippicture.h"

#include "base/scheduler.h"
#include "remote/network.h"

#include <QBuffer>
#include <QImageReader>
#include <QNetworkRequest>

namespace mj {

void TipPicture::load(const QString& address)
{
    const QUrl url(address);
    source.clear();
    const bool isWeb = url.scheme() == "http" || url.scheme() == "https";
    end(isWeb ? "loading" : "failed");
    if (!isWeb) return;

    Scheduler::after(this, LongestMs, [this] { end("failed"); });
    const auto isAwaited = [self = QPointer(this), request = m_request] {
        return self && self->m_request == request;
    };
    Network::send(
        "GET", QNetworkRequest(url), {},
        [this, isAwaited](const Network::Answer& answer) {
            if (isAwaited()) show(answer.error.isNull() ? answer.body : QByteArray());
        },
        [this, isAwaited](qint64 received, qint64 total) {
            if (isAwaited() && std::max(received, total) > MostBytes) end("failed");
        });
}

bool TipPicture::show(const QByteArray& bytes)
{
    QBuffer buffer;
    buffer.setData(bytes);
    QImageReader reader(&buffer);
    const QByteArray format = reader.format();
    // A drawing can take any time to paint, whatever its size.
    const bool isPixels = QByteArrayList{"png", "jpeg", "gif"}.contains(format);
    const QSize size = isPixels && bytes.size() <= MostBytes ? reader.size() : QSize();
    const bool fits = !size.isEmpty() && std::max(size.width(), size.height()) <= MostPixelsASide;
    source =
        fits ? QUrl(QString::fromLatin1("data:image/" + format + ";base64," + bytes.toBase64())) : QUrl();
    end(fits ? "full" : "failed");
    return fits;
}

void TipPicture::end(const QString& newState)
{
    ++m_request;
    Scheduler::cancelAll(this);
    state = newState;
    Q_EMIT changed();
}

}
