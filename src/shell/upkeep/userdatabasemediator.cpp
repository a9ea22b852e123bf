/*
 * Keeps pings going, reports the player's whereabouts and leads him to the table he has joined.
 * Answers and failures collect in m_pings until a second timer sends them off. A joined table
 * passes through onTableJoined(): an ordinary one is entered at once, a tournament's only after
 * its settings have come or been refused, with m_waitingForTourIdSettings and m_waitingAt marking
 * what is awaited. Missing guild pictures are fetched through UserProxy and handed to IconManager.
 */
#include "shell/upkeep/userdatabasemediator.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/badges/iconmanager.h"
#include "controls/frame/ui.h"
#include "models/requests/answers.h"
#include "models/requests/gamerequests.h"
#include "session/game/gameproxy.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/pictures/tablebackgroundsset.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/onlineplayerstatus.h"
#include "settings/vocabulary/states.h"
#include "shell/build.h"
#include "table/tiles/texturepack.h"

namespace mj {

namespace {

namespace USER = NotifConst::MODEL::USER;
namespace GAME = NotifConst::MODEL::GAME;
namespace TOURNAMENT = NotifConst::MODEL::TOURNAMENT;
namespace GUILD = NotifConst::MODEL::GUILD;
namespace GAMES = NotifConst::COMMAND::GAMES;

const QString category = "net.kelstrom.game.mobile.view.mediator.UserDataMediator";

// Throws when no table is joined, so callers need no null check. The reference gives no ownership:
// it is good only while the model behind _joinedGame lives.
const OnlineGameModel& joinedGame()
{
    const auto game = Notifier::need<GameProxy>()->_joinedGame;
    if (!game) throw Failure("no table is joined");
    return *game;
}

}

UserDataBaseMediator::UserDataBaseMediator(const QString& name, QObject* application)
    : Mediator(name, application)
    , m_pingTimer(this, PING_TIMER, [this] { ping(); })
    , m_statisticsTimer(this, STAT_TIMER, [this] { sendStatistics(); })
{
    on(USER::USER_DATA_GET_SUCCESS, &UserDataBaseMediator::showTableAsChosen);
    on(NotifConst::SYSTEM::LANGUAGE_CHANGED, [] {
        // The language may change while no GameProxy is registered, so one is looked up but not
        // demanded.
        if (const auto game = facade().getProxy<GameProxy>())
            game->getHelpTips(Enum::Locale2Id::ofLocale(Res::locale()));
    });
    keepAlive();
    followTables();
    fetchGuildPictures();
    need<UserProxy>()->getPropertiesOfElements();
}

// IconManager, TableBackgroundsSet and Ui are shared and live on after this mediator, so its
// listeners, the picture under way and the waiting mark are taken back here.
void UserDataBaseMediator::onDropped()
{
    IconManager::getInstance().unlisten(this);
    TableBackgroundsSet::instance().cancel();
    m_pingTimer.stop();
    m_statisticsTimer.stop();
    Ui::instance().setTableAwaited(false);
}

void UserDataBaseMediator::keepAlive()
{
    on(USER::PING_SUCCESS, &UserDataBaseMediator::onPingAnswered);
    // ping() has stopped the timer, so without a restart here the first failure would end the
    // pings for good.
    on(USER::PING_FAILED, [this] {
        ++m_pings.failed;
        m_pingTimer.start();
    });
    m_pingTimer.start();
    m_statisticsTimer.start();
}

void UserDataBaseMediator::followTables()
{
    // The client may have ended at a table, and the other players would still see this one there.
    on(NotifConst::COMMAND::LOGGED, [this] { changeOnlineStatus(OnlinePlayerStatus::FREE); });
    on(GAMES::ENTER_GAME, [this] {
        // What the player does at a running game is known only when he is there. In a school game nobody can
        // join him.
        const auto game = need<GameProxy>();
        const bool isSchool = game->_joinedGame && game->_joinedGame->isPractice();
        // From PLAYING on nothing is sent here; ENTER_GAME_JOINED then decides between PLAYING and
        // WATCHING by whether the player has a seat.
        if (game->whereabouts.gameState() < States::Game::PLAYING && !isSchool)
            changeOnlineStatus(OnlinePlayerStatus::WAITING);
    });
    on(GAMES::ENTER_GAME_JOINED, [this] {
        const auto game = need<GameProxy>();
        game->rememberGame();
        const bool isPlayer = game->whereabouts.hasSeat();
        changeOnlineStatus(isPlayer ? OnlinePlayerStatus::PLAYING : OnlinePlayerStatus::WATCHING);
    });
    on(NotifConst::COMMAND::SHOW_END_GAME_POPUP, [] { need<GameProxy>()->rememberGame(); });
    on(GAMES::EXIT_GAME, [this] { changeOnlineStatus(OnlinePlayerStatus::FREE); });

    on(NotifConst::MODEL::WISHES_CHANGED, [] {
        const auto game = facade().getProxy<GameProxy>();
        Ui::instance().setTableAwaited(game && game->isJoining());
    });
    on(GAME::JOIN_GAME_SUCCESS, &UserDataBaseMediator::onTableJoined);
    on(GAME::WATCH_GAME_SUCCESS, &UserDataBaseMediator::onTableJoined);
    // A refused join leaves the player where he is.
    on(GAME::PLAY_AGAIN_FAILED, [] {
        Log::warn(category, "handleNotification(): {0}", {GAME::PLAY_AGAIN_FAILED.str()});
        notify(GAMES::EXIT_GAME, {});
    });
    on(TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS, [this](const auto& tournament) {
        guarded(category, "handleNotification(TOUR_SETTINGS_RETRIEVE_SUCCESS)",
                [&] { onTournamentSettings(tournament); });
    });
    on(TOURNAMENT::TOUR_SETTINGS_RETRIEVE_FAILED, [this](const std::optional<int>& refused) {
        // A refusal that names no tournament is taken to be for the awaited one. If none is
        // awaited, enterTournamentTable() ignores the call.
        if (!refused || *refused == m_waitingForTourIdSettings) enterTournamentTable(nullptr);
    });
    on(TOURNAMENT::TOUR_TAKE_SEAT_SUCCESS, &UserDataBaseMediator::enterGame);
}

void UserDataBaseMediator::fetchGuildPictures()
{
    on(GUILD::GET_ICON16_SUCCESS,
       [](const GuildPicture& icon) { IconManager::setIconBytes(icon.id, icon.ba); });
    on(GUILD::GET_ICON100_SUCCESS,
       [](const GuildPicture& logo) { IconManager::setLogoBytes(logo.id, logo.ba); });
    on(GUILD::GET_ICON16_FAILED, &IconManager::iconLost);
    on(GUILD::GET_ICON100_FAILED, &IconManager::logoLost);
    auto& icons = IconManager::getInstance();
    // A picture may be reported absent again while its request is under way; loadInProgress()
    // keeps a second request from going out.
    icons.listen<EventExt>(IconManager::Events::IMAGE_ABSENT, this, [](EventExt& event) {
        const int guild = event.data().toInt();
        if (!IconManager::getIcon(guild)->loadInProgress()) need<UserProxy>()->GetIcon16X16(guild);
    });
    icons.listen<EventExt>(IconManager::Events::LOGO_ABSENT, this, [](EventExt& event) {
        const int guild = event.data().toInt();
        if (!IconManager::getLogo(guild)->loadInProgress()) need<UserProxy>()->GetIcon100X100(guild);
    });
}

void UserDataBaseMediator::ping()
{
    // The answer starts it again, so that no two pings are under way.
    m_pingTimer.stop();
    // One field is enough for the time, because the next ping waits until this one is answered or
    // has failed.
    m_pingSentAt = Scheduler::now();
    need<UserProxy>()->ping();
}

void UserDataBaseMediator::onPingAnswered(const QString& clientVersion)
{
    if (!m_versionIsTold && clientVersion != Build::VERSION.str()) {
        // Set once and never cleared here, so the notification isn't repeated with each later
        // answer that carries the same version.
        m_versionIsTold = true;
        notify(NotifConst::COMMAND::UPDATE_CLIENT_VERSION);
    }
    // Restarted before the round trip is judged, so that even a discarded answer leads to the next
    // ping.
    m_pingTimer.start();
    // No answer is waited for so long: the device has slept meanwhile.
    constexpr int LongestMs = 60000;
    const int roundTrip = int(Scheduler::now() - m_pingSentAt);
    // A trip of 60000 ms still counts; one of 60001 ms enters neither the average nor the
    // failures.
    if (roundTrip > LongestMs) return;
    // Added before the message is made, so its min and max come from at least one real value and
    // not from the starting extremes.
    m_pings.add(roundTrip);
    notify(USER::PING_VALUE, {.pingValue = double(roundTrip),
                              .pingMin = double(m_pings.min),
                              .pingMax = double(m_pings.max),
                              .pingAvg = m_pings.average,
                              .pingCount = m_pings.count,
                              .pingFailedCount = m_pings.failed});
}

void UserDataBaseMediator::sendStatistics()
{
    // Emptied before the sending, so whatever is noted from here on belongs to the next period,
    // even if the call below fails.
    const PingStatistics period = std::exchange(m_pings, {});
    need<UserProxy>()->StatConnectionSpeed("Ping", period.min, period.average, period.max,
                                           period.failedPercentage());
}

/// Other players' clients read the text: status, room, table and its name.
void UserDataBaseMediator::changeOnlineStatus(const QString& status)
{
    try {
        // A free player has no table, so the three fields stay empty behind their separators.
        QString text = status + "###";
        if (status != OnlinePlayerStatus::FREE) {
            const OnlineGameModel& game = joinedGame();
            // With S for the status, room 3, table 57 and the name Evening give S#3#57#Evening.
            // The name is joined on after the last arg(), so a %1 in it isn't replaced, and as the
            // last field it can hold a # without shifting the others.
            text = QString("%1#%2#%3#").arg(status).arg(game.roomID()).arg(game.gameID()) + game.name();
        }
        need<UserProxy>()->UpdateOnlineStatus(text);
    } catch (const std::exception&) {
        // A status that can't be reported ends as a trace, so that entering or leaving a table
        // goes on.
        notify(NotifConst::SYSTEM::TRACE, "ERROR changeOnlineStatus(): status=" + status);
    }
}

/// A tournament's table is entered when the tournament's settings are there.
void UserDataBaseMediator::onTableJoined()
{
    const OnlineGameModel& game = joinedGame();
    // A number of zero or less means that the table belongs to no tournament, so there are no
    // settings to wait for.
    if (game.tourId() <= 0) return enterGame();
    // Both marks are set before the request, so that even an immediate answer finds them. The
    // visit shows later whether the player is still at this table.
    m_waitingForTourIdSettings = game.tourId();
    m_waitingAt = need<GameProxy>()->visit();
    need<TournamentProxy>()->GetSettings(game.roomID(), game.tourId());
}

void UserDataBaseMediator::onTournamentSettings(const std::shared_ptr<TournamentModel>& tournament)
{
    // Settings can arrive for another tournament: while 12 is awaited, those of 9 are passed over
    // and the wait goes on.
    if (tournament && tournament->TourId() == m_waitingForTourIdSettings) enterTournamentTable(tournament);
}

/// Without the tournament's settings the table can be seen all the same.
void UserDataBaseMediator::enterTournamentTable(const std::shared_ptr<TournamentModel>& tournament)
{
    // The player may sit elsewhere by now.
    if (!std::exchange(m_waitingForTourIdSettings, 0) || m_waitingAt.expired()) return;
    // The awaited number is cleared by now, so a second answer or a late refusal stops at the test
    // above. Null is passed on as well, so that an earlier tournament doesn't remain the joined
    // one.
    need<TournamentProxy>()->setJoinedTournament(tournament);
    enterGame();
}

void UserDataBaseMediator::showTableAsChosen()
{
    // Without a player or his settings no background is loaded, but the tile theme below is set
    // all the same.
    if (const auto player = need<UserProxy>()->playerInfo(); player && player->settings())
        TableBackgroundsSet::instance().loadBg(player->settings()->GameBackground(),
                                               [self = QPointer(this)](const QImage& picture) {
                                                   // The picture may arrive when the mediator is
                                                   // already destroyed; the QPointer is null then.
                                                   if (self) self->onTableBgActionEvent(picture);
                                               });
    // In pellis mode the theme is 20 whatever tableTexture holds.
    TexturePack::tableTheme = CoreSettings::pellisMode() ? 20 : int(CoreSettings::GAME.tableTexture);
}

}
