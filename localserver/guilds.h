#pragma once

#include "remote/records/guilddto.h"

#include <QByteArray>

#include <array>

namespace mj::server {

/// The guilds of the server's own players.
struct Guild {
    int id;
    const char* name;
    unsigned colour;

    static const Guild* find(int id);
    std::shared_ptr<GuildDTO> reference() const;
    /// A PNG picture of size by size pixels.
    QByteArray icon(int size) const;
};

inline constexpr std::array guilds{Guild{1, "Nine Gates", 0xC0392B}, Guild{2, "Plum Garden", 0x8E44AD},
                                   Guild{3, "Late Risers", 0x2874A6}};

}
