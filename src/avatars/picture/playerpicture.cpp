/*
 * Asks the server for a player's avatar XML, has m_farm build the picture, and keeps it both as an
 * image and as a data URL. m_freshUntil marks a request under way as well as a fresh picture; each
 * failure handled here sets it to 0, so the next load() asks again, and leaves the old picture in
 * place.
 */
#include "avatars/picture/playerpicture.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "remote/services/avatarservice.h"

#include <QBuffer>

namespace mj {

namespace {

/// Longer than a picture takes to come, shorter than an evening: players do change theirs.
constexpr double FreshMs = 10 * 60 * 1000;

}

void PlayerPicture::load()
{
    if (Scheduler::now() < m_freshUntil) return;
    // Set before the request goes out, so calls made while it is under way send no second one.
    m_freshUntil = Scheduler::now() + FreshMs;
    const auto lost = [this](const SFault& fault) {
        Log::warn("AvatarLoader", "onGetUserAvatarFaultHandler(): fault={0}", {fault.faultString});
        m_freshUntil = 0;
    };
    AvatarService({this, &PlayerPicture::onGetUserAvatarResultHandler, lost}).getUserAvatars(m_userId);
}

void PlayerPicture::onGetUserAvatarResultHandler(const SResult& answer)
{
    const QVariantMap result = answer.result().toMap();
    if (!answer.isValid() || result["UserId"].toInt() != m_userId) {
        m_freshUntil = 0;
        return Log::warn("AvatarLoader", "onGetUserAvatarResultHandler(): {0}", {answer.toString()});
    }
    m_farm.BuildItIn(result["Xml"].toString(), m_userId, [this](const QImage& canvas) { show(canvas); });
}

void PlayerPicture::show(const QImage& canvas)
{
    // A listener of changed() may let go of the last other reference; this one keeps the object
    // alive until the return. It requires that a shared_ptr owns the object.
    const auto alive = shared_from_this();
    QBuffer bytes;
    // Uncompressed, since it never leaves the process.
    if (canvas.isNull() || !canvas.save(&bytes, "PNG", 100)) {
        m_freshUntil = 0;
        return;
    }
    m_canvas = canvas;
    m_address = QUrl("data:image/png;base64," + QString::fromLatin1(bytes.data().toBase64()));
    Q_EMIT changed();
}

}
