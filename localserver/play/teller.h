#pragma once

#include "localserver/rules/tiles.h"
#include "localserver/tables/stream.h"
#include "settings/vocabulary/movetypes.h"

namespace mj::server {

namespace Msg = MoveTypes::ID;
namespace Say = MoveTypes::GAME;

/// Tells the table what happens in a deal, and each viewer no more than he may know.
class Teller
{
public:
    /// The players are given by wind.
    Teller(Stream& stream, QList<int> userIds)
        : m_stream(stream)
        , m_userIds(std::move(userIds))
    {
    }

    int userAt(int seat) const { return m_userIds.value(seat); }
    /// Nobody for a spectator.
    int seatOf(int userId) const { return int(m_userIds.indexOf(userId)); }

    void all(int type, int seat = Nobody, const QString& text = {}) const
    {
        m_stream.post(type, userAt(seat), text);
    }
    void all(int type, int seat, int number) const { all(type, seat, QString::number(number)); }
    void tiles(int type, int seat, const TileList& tiles) const { all(type, seat, textOf(tiles)); }
    /// The others see as many closed tiles.
    void veiled(int type, int seat, const TileList& tiles) const
    {
        m_stream.post(type, userAt(seat), textOf(tiles), textOf(TileList(tiles.size(), tile::Closed)));
    }
    void only(int type, int seat, const QString& text = {}) const { to(userAt(seat), type, seat, text); }
    void to(int viewer, int type, int seat, const QString& text) const
    {
        m_stream.postTo(viewer, type, userAt(seat), text);
    }

private:
    Stream& m_stream;
    QList<int> m_userIds;
};

}
