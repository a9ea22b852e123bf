/*
 * Holds the timers, ping statistics and waiting state of a session in private members, and leaves
 * two steps to subclasses through virtual hooks. UserDataMediator overrides both of them.
 */
#pragma once

#include "base/scheduler.h"
#include "bus/mediator.h"
#include "session/calls.h"
#include "shell/upkeep/pingstatistics.h"

// A forward declaration is enough for a reference; code that looks into the picture has to include
// the class itself.
class QImage;

namespace mj {

class TournamentModel;

/// Keeps the session alive, from the login screen to the logout, and ties the server's answers about tables
/// to the rest of the client.
class UserDataBaseMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr int PING_TIMER = 5000;
    static constexpr int STAT_TIMER = 300000;

    UserDataBaseMediator(const QString& name, QObject* application);

    void onDropped() override;

protected:
    // Does nothing here, so a subclass without an override enters no game; UserDataMediator
    // answers with an ENTER_GAME notification.
    virtual void enterGame() {}
    virtual void onTableBgActionEvent(const QImage& picture) { Q_UNUSED(picture) }

private:
    void keepAlive();
    void followTables();
    void fetchGuildPictures();
    void ping();
    void onPingAnswered(const QString& clientVersion);
    void sendStatistics();
    void changeOnlineStatus(const QString& status);
    void onTableJoined();
    void onTournamentSettings(const std::shared_ptr<TournamentModel>& tournament);
    void enterTournamentTable(const std::shared_ptr<TournamentModel>& tournament);
    void showTableAsChosen();

    Timer m_pingTimer;
    Timer m_statisticsTimer;
    double m_pingSentAt = 0;
    PingStatistics m_pings;
    int m_waitingForTourIdSettings = 0;
    Visit m_waitingAt;
    bool m_versionIsTold = false;
};

}
