#pragma once

#include "base/eventdispatcher.h"
#include "table/furniture/meshdata.h"

namespace mj {

/// The rack for the tiles of a seat; it starts where the seat's hand starts.
class TilesSupport : public QObject, public TableObject
{
public:
    /// The racks start further out; from their next placement on.
    static inline bool isPellis = false;
    /// Each player has two hands, one behind the other.
    static bool doubleDackMode() { return s_doubleDackMode; }
    /// Places all racks anew.
    static void setDoubleDackMode(bool on);

    explicit TilesSupport(const QString& side = "e");

    const QString side;
    MeshData mesh() const;

private:
    static EventDispatcher& edispatcher();
    void place();

    static inline bool s_doubleDackMode = false;
};

}
