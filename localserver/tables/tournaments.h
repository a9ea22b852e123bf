#pragma once

#include "remote/records/tgamesinfostoredto.h"
#include "remote/records/tournamentdto.h"

#include <QList>
#include <QMap>
#include <QSet>

namespace mj::server {

class Chats;
class Lobby;
class Table;
struct User;

/// The tournaments: small ones that begin as soon as all seats are taken, marathons, and official ones, each
/// of whose rounds is a tournament of its own. The winner of a table goes on to the next round, where the
/// server's own players join him as the winners of the other tables. When only they are left, they play on.
///
/// tournaments.cpp has the lists, tournaments_rounds.cpp a player's way through one.
class Tournaments : public QObject
{
public:
    Tournaments(Lobby& lobby, Chats& chats);

    /// Those of a tab of the list, Enum::Tournament::Tab.
    RecordList<TournamentDTO> ofTab(int tab, const User& user) const;
    /// Throw a Refusal when there is none.
    std::shared_ptr<TournamentDTO> tournament(int id, const User& user);
    std::shared_ptr<TournamentDTO> official(int id, const User& user);
    RecordList<TournamentDTO> rounds(int officialId, const User& user) const;
    /// Round 0 is the current one.
    std::shared_ptr<TGamesInfoStoreDTO> tables(int id, int round, const User& user);

    /// Registers the user or takes him off the list, with the fee. Nobody has to wait long for the start.
    void join(int officialId, User& user, bool isJoined);
    /// Begins the official tournaments for which somebody has registered.
    void beginRegistered();
    /// A small tournament is entered in this way, too.
    Table& takeSeat(int id, int gameId, User& user);
    void leave(int gameId, User& user);

private:
    struct Entry {
        /// -1 for the later rounds of an official one.
        int tab;
        std::shared_ptr<TournamentDTO> record;
        /// By round.
        QMap<int, QList<int>> tables;
        /// Who has paid.
        QSet<int> joined;
    };
    std::shared_ptr<TournamentDTO> seenBy(const User& user, const Entry& entry) const;
    /// An official tournament is told by its first round, and how far all of them are.
    std::shared_ptr<TournamentDTO> asWhole(const User& user, const Entry& entry) const;
    Entry& find(int TournamentDTO::* key, int id);
    /// In the current round, and waiting.
    Table& addTable(Entry& entry);

    void enrol(Entry& entry, User& user, bool isJoined);
    void begin(Entry& entry);
    void call(Entry& entry, User& user, double afterMs);
    void tell(const User& user, const QString& message, double afterMs);
    /// Not all who play or wait in it are the server's own players.
    bool hasPeople(const Entry& entry) const;
    void advance(const Table& table);
    void finish(Entry& entry, const Table& table, const User& winner);

    Lobby& m_lobby;
    Chats& m_chats;
    QList<Entry> m_entries;
    quint64 m_start = 0;
};

}
