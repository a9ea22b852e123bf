/*
 * Looks up the server's few fixed guilds by id and describes them to clients, as a record with id
 * and name or as a painted badge.
 */
#include "localserver/guilds.h"

#include <QBuffer>
#include <QImage>
#include <QPainter>

#include <algorithm>

namespace mj::server {

const Guild* Guild::find(int id)
{
    const auto guild =
        std::find_if(guilds.begin(), guilds.end(), [=](const Guild& guild) { return guild.id == id; });
    // Points into the constant array, so nobody has to free it; null for an unknown id.
    return guild == guilds.end() ? nullptr : guild;
}

std::shared_ptr<GuildDTO> Guild::reference() const
{
    const auto guild = std::make_shared<GuildDTO>();
    guild->Id = id;
    guild->Name = name;
    return guild;
}

QByteArray Guild::icon(int size) const
{
    QImage image(size, size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(size / 16.0, size / 16.0);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor::fromRgb(colour));
    painter.drawEllipse(QPointF(8, 8), 7.5, 7.5);
    painter.setBrush(QColor(0xF5, 0xEE, 0xDC));
    // As many dots as the id says, 4 apart and centred on 8: guild 3 gets them at 4, 8 and 12.
    for (int i = 0; i < id; ++i)
        painter.drawEllipse(QPointF(8 + 4 * i - 2 * (id - 1), 8), 1.6, 1.6);
    painter.end();

    QByteArray bytes;
    QBuffer buffer(&bytes);
    image.save(&buffer, "PNG");
    return bytes;
}

}
