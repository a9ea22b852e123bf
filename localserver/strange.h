#pragma once

#include "remote/recordregistry.h"

#include <QRandomGenerator>

namespace mj {
class GameMessagesDTO;
class GameSnapshotDTO;
}

namespace mj::server {

class Methods;
struct World;

/// A server of this service may do much that this one never does: answer in another order, hold messages back,
/// name its records in full, refuse or lose what it was asked for. Here it chooses among all that, by a seed.
class Strange
{
public:
    explicit Strange(quint32 seed);

    /// In place of Methods::call(). What spoils a call is rare, so that games still end.
    QVariant call(const Methods& methods, World& world, const QString& name, const QVariantList& arguments);
    /// How much later than it could the next answer leaves.
    int delayMs();
    const WireNames& names() const { return m_names; }

private:
    bool isOneIn(int count) { return m_chance.bounded(count) == 0; }
    bool callsKongWrong(World& world, const QString& name, const QVariantList& arguments);
    void tell(GameMessagesDTO& news, const QVariantList& arguments);
    void describe(GameSnapshotDTO& snapshot);

    QRandomGenerator m_chance;
    WireNames m_names;
    /// Messages that a snapshot covers are not told again.
    const bool m_isForgetful;
    /// By session and table.
    QHash<QString, int> m_covered;
};

}
