/*
 * Shows a guild's logo as a PNG data URL, at once if the image is there and otherwise as soon as
 * its container reports it loaded.
 */
#include "controls/badges/guildicon.h"

#include <QBuffer>

namespace mj {

void GuildIcon::setLogoId(int guildId)
{
    if (std::exchange(m_logoId, guildId) != guildId) Q_EMIT logoIdChanged();
    // Without this, the late image of the guild before could replace the new one.
    if (m_awaited) m_awaited->unlisten(this);
    m_awaited = guildId > 0 ? IconManager::getIcon(guildId) : nullptr;
    show(m_awaited ? m_awaited->imageBitmapData : QImage());
    if (!m_awaited || m_awaited->hasImage()) return m_awaited.reset();
    m_awaited->listen(IconContainer::Events::IMAGE_LOADED, this, [this](Event&) {
        // Taken out of the member first, but held here until the picture has been shown.
        const auto icon = std::exchange(m_awaited, nullptr);
        icon->unlisten(this);
        show(icon->imageBitmapData);
    });
}

void GuildIcon::show(const QImage& picture)
{
    // Stays empty for a null picture, which clears the logo shown before.
    QUrl source;
    if (!picture.isNull()) {
        QBuffer png;
        picture.save(&png, "PNG");
        source = "data:image/png;base64," + QString::fromLatin1(png.data().toBase64());
    }
    if (m_source == source) return;
    m_source = source;
    Q_EMIT sourceChanged();
}

}
