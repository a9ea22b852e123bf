#pragma once

#include "bus/mediator.h"
#include "session/social/guildsmanagerevent.h"

namespace mj {

class SResult;
class UserProxy;
struct User;

/// Fetches the social lists when their schedules ask for them, keeps them consistent when the player changes
/// one, and tells the player when guilds change places. The schedules run for as long as it is registered.
class ManagersMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.mediators.ManagersMediator"};
    static constexpr double FriendsPeriodMs = 3 * 60 * 1000;
    static constexpr double IgnoredPeriodMs = 10 * 60 * 1000;

    ManagersMediator();

    void onAdded() override;
    void onDropped() override;

    /// Asks for the players who are online.
    void getAll();

private:
    UserProxy& userProxy();
    bool isAtTable() const;
    void followRankings();
    void followContacts();
    void takeOnlinePlayers(const SResult& answer);
    void saveRecentContact(const std::shared_ptr<User>& contact);
    void onGuildMoved(const GuildEvent& event);
    void tellOfGuilds();

    std::shared_ptr<UserProxy> m_userProxy;
    /// The edition's.
    QList<uint> m_gameTypes;
    /// How long the last list of those online has taken.
    double m_listMs = 0;
    /// What the ranking that is coming in has to tell; one toast at most.
    QString m_guildNews;
};

}
