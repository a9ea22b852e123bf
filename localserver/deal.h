#pragma once

#include "remote/records/dealsnapshotdto.h"
#include "remote/records/gamesnapshotdto.h"

namespace mj::server {

struct User;

/// The play at a table that has started, deal after deal. It tells what happens through Table::tell(), to the
/// mover too. Nothing implements it yet: until then a started table refuses to be played.
class Deal
{
public:
    virtual ~Deal() = default;

    /// Throws a Refusal for a move that cannot be made. The same move may come twice, when its answer was
    /// lost.
    virtual void move(User& user, bool isClone, const QString& move, int tile, int turn) = 0;
    virtual void replaceFlowers(User& user, int count) = 0;
    virtual void passBy(User& user, int autoPassMode) = 0;
    virtual void leave(User& user) = 0;
    /// What an item shows or does, such as {Wall: "11|12|"}.
    virtual QVariantMap apply(User& user, int item) = 0;

    virtual std::shared_ptr<GameSnapshotDTO> snapshot() const = 0;
    virtual std::shared_ptr<DealSnapshotDTO> result(int deal) const = 0;
    virtual RecordList<GameUserPointsDTO> totalPoints() const = 0;
};

}
