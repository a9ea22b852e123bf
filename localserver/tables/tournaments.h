#pragma once

#include "remote/records/tgamesinfostoredto.h"
#include "remote/records/tournamentdto.h"

#include <QList>
#include <QMap>
#include <QSet>

namespace mj::server {

class Lobby;
class Table;
struct User;

/// The tournaments: small ones that begin when they are full, marathons, and official ones, each of whose
/// rounds is a tournament of its own.
class Tournaments
{
public:
    explicit Tournaments(Lobby& lobby);

    /// Those of a tab of the list, Enum::Tournament::Tab.
    RecordList<TournamentDTO> ofTab(int tab, const User& user) const;
    /// Throw a Refusal when there is none.
    std::shared_ptr<TournamentDTO> tournament(int id, const User& user);
    std::shared_ptr<TournamentDTO> official(int id, const User& user);
    RecordList<TournamentDTO> rounds(int officialId, const User& user) const;

    void join(int officialId, const User& user, bool isJoined);
    /// Round 0 is the current one.
    std::shared_ptr<TGamesInfoStoreDTO> tables(int id, int round, const User& user);

private:
    struct Entry {
        int tab;
        std::shared_ptr<TournamentDTO> record;
        /// By round.
        QMap<int, QList<int>> tables;
        QSet<int> joined;
    };
    std::shared_ptr<TournamentDTO> seenBy(const User& user, const Entry& entry) const;
    Entry& find(int TournamentDTO::*key, int id);
    /// In the current round.
    Table& addTable(Entry& entry, int state);
    void advance(const Table& table);

    Lobby& m_lobby;
    QList<Entry> m_entries;
};

}
