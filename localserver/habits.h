#pragma once

#include "localserver/rules/variant.h"
#include "localserver/tables/stream.h"

namespace mj {
class DealSnapshotDTO;
class GameSnapshotDTO;
class GameStateDTO;
}

namespace mj::server {

/// Something that other servers of this service may do and this one doesn't: games are the same, and are told
/// in another way.
struct Habit {
    const char* name;
    /// Those whose games it changes; none means all.
    QList<Family> families = {};

    /// Changes what has happened and nobody has heard yet, which may be several moves.
    void (*news)(QList<Stream::Entry>&) = nullptr;
    void (*snapshot)(GameSnapshotDTO&) = nullptr;
    void (*state)(GameStateDTO&) = nullptr;
    void (*result)(DealSnapshotDTO&) = nullptr;

    bool concerns(const Variant& variant) const
    {
        return families.isEmpty() || families.contains(variant.family);
    }

    static const QList<Habit>& all();
    /// Throws a Failure when there is none of this name.
    static const Habit& of(const QString& name);
};

}
