#include "shell/upkeep/userdatabasemediator.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "lobby/entrance/iconmanager.h"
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

template <class P>
P& the()
{
    const auto proxy = Notifier::facade().getProxy<P>();
    if (!proxy) throw Failure(P::NAME.str() + " is not registered");
    return *proxy;
}

const OnlineGameModel& joinedGame()
{
    const auto game = the<GameProxy>()._joinedGame;
    if (!game) throw Failure("no table is joined");
    return *game;
}

}

UserDataBaseMediator::UserDataBaseMediator(const QString& name, QObject* application)
    : Mediator(name, application)
    , m_pingTimer(this, PING_TIMER, [this] { ping(); })
    , m_statisticsTimer(this, STAT_TIMER, [this] { sendStatistics(); })
{
    m_pingTimer.start();
    m_statisticsTimer.start();
    fetchGuildPictures();
    the<UserProxy>().getPropertiesOfElements();
}

QStringList UserDataBaseMediator::interests() const
{
    return {USER::PING_SUCCESS,
            USER::PING_FAILED,
            USER::USER_DATA_GET_SUCCESS,
            GAMES::ENTER_GAME,
            GAMES::ENTER_GAME_JOINED,
            GAMES::EXIT_GAME,
            GAME::JOIN_GAME_SUCCESS,
            GAME::WATCH_GAME_SUCCESS,
            GAME::JOIN_GAME_FAILED,
            GAME::PLAY_AGAIN_FAILED,
            TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS,
            TOURNAMENT::TOUR_TAKE_SEAT_SUCCESS,
            GUILD::GET_ICON16_SUCCESS,
            GUILD::GET_ICON100_SUCCESS,
            NotifConst::SYSTEM::LANGUAGE_CHANGED};
}

void UserDataBaseMediator::onNotification(Notification& notification)
{
    const QString& name = notification.name();
    if (name == USER::PING_SUCCESS) {
        onPingAnswered(notification.body().toString());
    } else if (name == USER::PING_FAILED) {
        ++m_pings.failed;
        m_pingTimer.start();
    } else if (name == USER::USER_DATA_GET_SUCCESS) {
        showTableAsChosen();
    } else if (name == GAMES::ENTER_GAME) {
        changeOnlineStatus(OnlinePlayerStatus::WAITING);
    } else if (name == GAMES::ENTER_GAME_JOINED) {
        const bool isPlayer = the<GameProxy>()._myStatusInGame == Enum::GameUserStatus::PLAYER;
        changeOnlineStatus(isPlayer ? OnlinePlayerStatus::PLAYING : OnlinePlayerStatus::WATCHING);
    } else if (name == GAMES::EXIT_GAME) {
        changeOnlineStatus(OnlinePlayerStatus::FREE);
    } else if (name == GAME::JOIN_GAME_SUCCESS || name == GAME::WATCH_GAME_SUCCESS) {
        onTableJoined();
    } else if (name == GAME::JOIN_GAME_FAILED || name == GAME::PLAY_AGAIN_FAILED) {
        Log::warn(category, "handleNotification(): {0}", {name});
        notify(GAMES::EXIT_GAME);
    } else if (name == TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS) {
        guarded(category, "handleNotification(TOUR_SETTINGS_RETRIEVE_SUCCESS)",
                [&] { onTournamentSettings(notification); });
    } else if (name == TOURNAMENT::TOUR_TAKE_SEAT_SUCCESS) {
        enterGame();
    } else if (name == GUILD::GET_ICON16_SUCCESS || name == GUILD::GET_ICON100_SUCCESS) {
        const auto picture = notification.body<QVariantMap>();
        const auto keep =
            name == GUILD::GET_ICON16_SUCCESS ? &IconManager::setIconBytes : &IconManager::setLogoBytes;
        keep(picture["id"].toInt(), picture["ba"].toByteArray());
    } else if (const auto game = facade().getProxy<GameProxy>()) {
        game->getHelpTips(Enum::Locale2Id::ofLocale(Res::locale()));
    }
}

void UserDataBaseMediator::onDropped()
{
    IconManager::getInstance().unlisten(this);
    m_pingTimer.stop();
    m_statisticsTimer.stop();
}

void UserDataBaseMediator::fetchGuildPictures()
{
    auto& icons = IconManager::getInstance();
    icons.listen<EventExt>(IconManager::Events::IMAGE_ABSENT, this, [](EventExt& event) {
        const int guild = event.data().toInt();
        if (!IconManager::getIcon(guild)->loadInProgress()) the<UserProxy>().GetIcon16X16(guild);
    });
    icons.listen<EventExt>(IconManager::Events::LOGO_ABSENT, this, [](EventExt& event) {
        const int guild = event.data().toInt();
        if (!IconManager::getLogo(guild)->loadInProgress()) the<UserProxy>().GetIcon100X100(guild);
    });
}

void UserDataBaseMediator::ping()
{
    // The answer starts it again, so that no two pings are under way.
    m_pingTimer.stop();
    m_pingSentAt = Scheduler::now();
    the<UserProxy>().ping();
}

void UserDataBaseMediator::onPingAnswered(const QString& clientVersion)
{
    if (!m_versionIsTold && clientVersion != Build::VERSION.str()) {
        m_versionIsTold = true;
        notify(NotifConst::COMMAND::UPDATE_CLIENT_VERSION);
    }
    const int roundTrip = int(Scheduler::now() - m_pingSentAt);
    m_pings.add(roundTrip);
    m_pingTimer.start();
    notify(USER::PING_VALUE, QVariantMap{{"pingValue", roundTrip},
                                         {"pingMin", m_pings.min},
                                         {"pingMax", m_pings.max},
                                         {"pingAvg", m_pings.average},
                                         {"pingCount", m_pings.count},
                                         {"pingFailedCount", m_pings.failed}});
}

void UserDataBaseMediator::sendStatistics()
{
    const PingStatistics period = std::exchange(m_pings, {});
    the<UserProxy>().StatConnectionSpeed("Ping", period.min, period.average, period.max,
                                         period.failedPercentage());
}

/// Other players' clients read the text: status, room, table and its name.
void UserDataBaseMediator::changeOnlineStatus(const QString& status)
{
    try {
        QString text = status + "###";
        if (status != OnlinePlayerStatus::FREE) {
            const OnlineGameModel& game = joinedGame();
            text = QString("%1#%2#%3#").arg(status).arg(game.roomID()).arg(game.gameID()) + game.name();
        }
        the<UserProxy>().UpdateOnlineStatus(text);
    } catch (const std::exception&) {
        notify(NotifConst::SYSTEM::TRACE, "ERROR changeOnlineStatus(): status=" + status);
    }
}

/// A tournament's table is entered when the tournament's settings are there.
void UserDataBaseMediator::onTableJoined()
{
    const OnlineGameModel& game = joinedGame();
    if (game.tourId() <= 0) return enterGame();
    m_waitingForTourIdSettings = game.tourId();
    the<TournamentProxy>().GetSettings(game.roomID(), game.tourId());
}

void UserDataBaseMediator::onTournamentSettings(const Notification& notification)
{
    const auto tournament = notification.body<std::shared_ptr<TournamentModel>>();
    if (!m_waitingForTourIdSettings || !tournament || tournament->TourId() != m_waitingForTourIdSettings)
        return;
    m_waitingForTourIdSettings = 0;
    the<TournamentProxy>().setJoinedTournament(tournament);
    enterGame();
}

void UserDataBaseMediator::showTableAsChosen()
{
    if (const auto player = the<UserProxy>().playerInfo(); player && player->settings())
        TableBackgroundsSet::instance().loadBg(player->settings()->GameBackground(),
                                               [self = QPointer(this)](const QImage& picture) {
                                                   if (self) self->onTableBgActionEvent(picture);
                                               });
    TexturePack::tableTheme = CoreSettings::pellisMode() ? 20 : int(CoreSettings::GAME.tableTexture);
}

}
