#pragma once

#include "localserver/habits.h"
#include "remote/recordregistry.h"

#include <QRandomGenerator>
#include <QSet>

#include <map>

namespace mj {
class GameMessagesDTO;
class GameSnapshotDTO;
}

namespace mj::server {

class Methods;
class Table;
struct World;

/// A server of this service may do much that this one never does: answer in another order, hold messages
/// back, name its records in full, refuse or lose what it was asked for. Here it chooses among all that, by a
/// seed.
class Strange
{
public:
    explicit Strange(quint32 seed);
    /// Has these habits and does nothing else. Throws a Failure for a name that is none.
    explicit Strange(const QStringList& habits);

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
    bool has(const char* habit) const { return m_habits.contains(&Habit::of(habit)); }
    bool callsWrong(World& world, const QString& name, const QVariantList& arguments);
    void interrupt(Table& table);
    void retell(World& world, const QString& name, const QVariantList& arguments) const;
    void tell(GameMessagesDTO& news, const QVariantList& arguments);
    void describe(GameSnapshotDTO& snapshot);

    const quint32 m_seed;
    /// Else it has habits only.
    const bool m_isMoody;
    QList<const Habit*> m_habits;
    std::map<QString, QRandomGenerator> m_chances;
    WireNames m_names;
    /// Messages that his first snapshot covers are not told again. What came later he may have yet to hear: a
    /// late copy of his request gets a newer snapshot, which never reaches him.
    bool m_isForgetful;
    /// By session and table.
    QHash<QString, int> m_covered;
    /// Those who have had a snapshot and no poll yet.
    QSet<QString> m_arrived;
    /// The question to which his last answer was called wrong.
    QHash<QString, int> m_calledWrong;
    /// The deal of a table that has had its break.
    QHash<int, int> m_breaks;
};

}
