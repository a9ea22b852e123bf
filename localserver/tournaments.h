#pragma once

#include "remote/records/tgamesinfostoredto.h"
#include "remote/records/tournamentdto.h"

#include <QList>
#include <QSet>

namespace mj::server {

class Lobby;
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
    std::shared_ptr<TGamesInfoStoreDTO> tables(int id, const User& user);

private:
    struct Entry {
        int tab;
        std::shared_ptr<TournamentDTO> record;
        QList<int> tables;
        QSet<int> joined;
    };
    std::shared_ptr<TournamentDTO> seenBy(const User& user, const Entry& entry) const;
    Entry& find(int TournamentDTO::*key, int id);

    Lobby& m_lobby;
    QList<Entry> m_entries;
};

}
