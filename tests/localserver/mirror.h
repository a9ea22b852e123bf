#pragma once

#include "localserver/play/play.h"
#include "remote/records/gamesnapshotdto.h"

namespace mj::server {

/// The table of one viewer, built from nothing but what he is told, as strictly as a client builds it. A
/// message that moves a tile which is not there, or shows one that he may not see, throws a Failure.
class Mirror
{
public:
    Mirror(int viewer, const Variant& variant)
        : m_viewer(viewer)
        , m_variant(variant)
    {
    }

    void restore(const GameSnapshotDTO& snapshot);
    /// Plays what is new in the stream.
    void follow(const Stream& stream);
    /// Throws a Failure where his table differs from the true one.
    void check(const Play& play) const;

    int viewer() const { return m_viewer; }

private:
    struct Seat {
        TileList hand;
        TileList laid;
        TileList discards;
    };
    void play(int type, int user, const TileList& tiles);
    void take(int user, Tile name);
    void receive(int user, Tile t, bool isSecret);
    void rename(int user, Tile from, Tile to);
    void dim(int user);

    int m_viewer;
    const Variant& m_variant;
    QHash<int, Seat> m_seats;
    int m_inSlot = 0;
    int m_fromWall = 0;
    int m_lastId = 0;
    bool m_isRedeeming = false;
    /// A snapshot doesn't tell which tiles are locked.
    bool m_knowsLocks = true;
};

}
