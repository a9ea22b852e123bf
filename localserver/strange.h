#pragma once

#include "remote/recordregistry.h"

#include <QRandomGenerator>

#include <map>

namespace mj {
class GameMessagesDTO;
class GameSnapshotDTO;
}

namespace mj::server {

class Methods;
struct World;

/// A server of this service may do much that this one never does: answer in another order, hold messages
/// back, name its records in full, refuse or lose what it was asked for. Here it chooses among all that, by a
/// seed.
class Strange
{
public:
    explicit Strange(quint32 seed);

    /// Whether the call shall be done and its answer lack the record. Throws a Refusal instead now and then,
    /// but so rarely that games still end.
    bool loses(const QString& name);
    /// In place of Methods::call().
    QVariant call(const Methods& methods, World& world, const QString& name, const QVariantList& arguments);
    /// How much later than it could the answer leaves.
    int delayMs(const QString& name);
    const WireNames& names() const { return m_names; }

private:
    /// What befalls a call follows from the seed, its name and its number alone.
    QRandomGenerator& chanceOf(const QString& name);
    bool callsKongWrong(World& world, const QString& name, const QVariantList& arguments);
    void tell(GameMessagesDTO& news, const QVariantList& arguments);
    void describe(GameSnapshotDTO& snapshot);

    const quint32 m_seed;
    std::map<QString, QRandomGenerator> m_chances;
    WireNames m_names;
    /// Messages that his first snapshot covers are not told again. What came later he may have yet to hear: a
    /// late copy of his request gets a newer snapshot, which never reaches him.
    bool m_isForgetful;
    /// By session and table.
    QHash<QString, int> m_covered;
};

}
