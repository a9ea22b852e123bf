#pragma once

#include "remote/records/dealsnapshotdto.h"
#include "remote/records/gamesnapshotdto.h"

namespace mj::server {

struct User;

/// What clients ask of a table that has started, deal after deal. What happens is told in the table's stream,
/// to the mover too. What cannot be done throws a Refusal.
class Deal
{
public:
    virtual ~Deal() = default;

    /// The same move may come twice, when its answer was lost.
    virtual void move(User& user, const QString& move, int tile, int turn) = 0;
    virtual void replaceFlowers(User& user, int count) = 0;
    virtual void passBy(User& user, int autoPassMode) = 0;
    /// What an item shows or does, such as {Wall: "11|12|"}.
    virtual QVariantMap apply(User& user, int item) = 0;
    /// Somebody takes a coffee break. While a deal is played it goes on, and nobody's time runs out.
    virtual void takeBreak(const User& user) = 0;

    /// What a snapshot has no room for follows it in the viewer's stream.
    virtual std::shared_ptr<GameSnapshotDTO> snapshot(const User& viewer) = 0;
    virtual std::shared_ptr<DealSnapshotDTO> result(int deal) const = 0;
    virtual RecordList<GameUserPointsDTO> totalPoints() const = 0;
};

}
