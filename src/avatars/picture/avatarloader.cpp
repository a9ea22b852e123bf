#include "avatars/picture/avatarloader.h"

#include "avatars/xml/foreignxml.h"
#include "base/log.h"
#include "remote/services/avatarservice.h"

#include <QBuffer>

namespace mj {

void AvatarLoader::startLoad(int userId)
{
    if (userId <= 0) return;
    m_userId = userId;
    clearAvatar();
    const auto lost = [](const SFault& fault) {
        Log::warn("AvatarLoader", "onGetUserAvatarFaultHandler(): fault={0}", {fault.faultString});
    };
    AvatarService({this, &AvatarLoader::onGetUserAvatarResultHandler, lost}).getUserAvatars(userId);
}

void AvatarLoader::clearAvatar()
{
    m_farm.stopBuild();
    if (!m_canvas.isNull()) show({});
}

void AvatarLoader::onGetUserAvatarResultHandler(const SResult& answer)
{
    const QVariantMap result = answer.result().toMap();
    if (!answer.isValid() || result.isEmpty())
        return Log::warn("AvatarLoader", "onGetUserAvatarResultHandler(): {0}", {answer.toString()});
    if (result["UserId"].toInt() != m_userId) return;
    const auto xml = ForeignXml::parse(result["Xml"].toString().toUtf8());
    if (!xml) Log::warn("AvatarLoader", "the avatar of user {0} can't be read", {m_userId});
    m_farm.BuildItIn(xml.value_or(QDomDocument()), m_userId, [this](const QImage& canvas) { show(canvas); });
}

void AvatarLoader::show(const QImage& canvas)
{
    m_canvas = canvas;
    m_picture.clear();
    // Uncompressed, since it never leaves the process.
    if (QBuffer bytes; !canvas.isNull() && canvas.save(&bytes, "PNG", 100))
        m_picture = QUrl("data:image/png;base64," + QString::fromLatin1(bytes.data().toBase64()));
    Q_EMIT pictureChanged();
}

void AvatarLoader::setScaleFactor(double factor)
{
    if (factor <= 0 || factor == m_scaleFactor) return;
    m_scaleFactor = factor;
    Q_EMIT scaleFactorChanged();
}

}
