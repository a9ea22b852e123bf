#pragma once

#include "models/tournament/tournamentlistmodel.h"
#include "session/baseproxy.h"
#include "session/calls.h"

namespace mj {

class GameProxy;
class UserProxy;

/// Every call about tournaments, and the few tournaments that several screens need. The answers leave as
/// notifications.
class TournamentProxy : public BaseProxy
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.model.proxy.TournamentProxy"};

    using TournamentPtr = std::shared_ptr<TournamentModel>;

    explicit TournamentProxy(const QString& name = NAME);
    void onDropped() override;

    /// Where the player sits or watches, and the official tournament that it belongs to.
    const TournamentPtr& joinedTournament() const { return m_joined; }
    void setJoinedTournament(const TournamentPtr& tournament) { m_joined = tournament; }
    const TournamentPtr& joinedOfficialTournament() const { return m_joinedOfficial; }
    void setJoinedOfficialTournament(const TournamentPtr& tournament) { m_joinedOfficial = tournament; }
    /// Empty until its settings have come.
    QString nameOf(int tourId) const { return m_names.value(tourId); }
    void askForName(int roomId, int tourId)
    {
        if (!m_names.contains(tourId)) GetSettings(roomId, tourId);
    }
    /// What the lobby shows.
    const TournamentPtr& openedTournament() const { return m_opened; }
    void setOpenedTournament(const TournamentPtr& tournament) { m_opened = tournament; }
    const TournamentPtr& infoTabTournament() const { return m_infoTab; }
    void setInfoTabTournament(const TournamentPtr& tournament) { m_infoTab = tournament; }
    /// The last list that came, whatever its category. None after the logout.
    const std::shared_ptr<TournamentListModel>& tournamentList() const { return m_list; }

    struct Round {
        int roomId = 0;
        int tourId = 0;
        int number = 0;
        bool operator==(const Round&) const = default;
    };
    /// Whose tables came last.
    const Round& answeredRound() const { return m_answeredRound; }

    // Lists
    /// The category is one of Enum::Tournament::Tab.
    void getPlaying(int categoryId, int requestAttempt = 0);
    void MyTournaments(int requestAttempt = 0);
    /// Those that are still on their way are out of date, and nothing more is heard of them.
    void dropAwaitedLists() { m_listsUntil = std::make_shared<int>(); }
    void GetOfficialTourRounds(int officialTourId);
    void GetOfficialRegisteredPlayers(int officialTourId, int requestAttempt = 0);

    // One tournament
    void getGames(int roomId, int tourId, int tourRound);
    void GetSettings(int roomId, int tourId);
    void GetOfficialSettings(int officialTourId);
    void TakeSeat(int roomId, int tourId, int gameId);
    /// Ends in TOUR_LEAVE_SUCCESS whatever the server says.
    void Leave(int roomId, int tourId, int gameId);
    void OfficialRegister(int officialTourId, int requestAttempt = 0);
    void OfficialUnregister(int officialTourId, int requestAttempt = 0);
    /// Either of the two is out.
    bool isRegistering(int officialTourId) const { return isOut(registrationFor(officialTourId)); }

    // Marathons
    void GetTourScoreResults(int tourMarathonType, int requestAttempt = 0);
    void GetMarathonScoreDetails(int tourMarathonType, int userId, int requestAttempt = 0);

private:
    const QString& sessionKey() const;
    void takeSeat(const SResult& answer);
    OnAnswer changesRegistration(bool isJoined, const Topic<SendLVOPtr>& topic);
    static QString registrationFor(int officialTourId)
    {
        return QString("registration %1").arg(officialTourId);
    }

    Round m_answeredRound;
    QHash<int, QString> m_names;
    TournamentPtr m_joined;
    TournamentPtr m_joinedOfficial;
    TournamentPtr m_opened;
    TournamentPtr m_infoTab;
    std::shared_ptr<TournamentListModel> m_list = std::make_shared<TournamentListModel>();
    std::shared_ptr<const void> m_listsUntil = std::make_shared<int>();
    /// The scores that were asked for last.
    std::shared_ptr<const void> m_marathon;
    mutable std::shared_ptr<UserProxy> m_userProxy;
    mutable std::shared_ptr<GameProxy> m_gameProxy;
};

}
