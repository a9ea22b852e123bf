/*
 * Moves the player between the lobby and the joined table. Entering clears away the previous
 * game's controllers, changes the screen, loads the textures, starts the controller for the game
 * type and adds the table view. If a step in the try block throws, the error is reported and
 * turnBack() runs on the next frame. Leaving drops the controllers and, unless only the game was
 * to go, ends the visit and opens the list that suits the table.
 */
#include "shell/games/entergamecommand.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "bus/applicationfacade.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/zalert.h"
#include "controls/screens/gamecontrollers.h"
#include "models/requests/changescreenlvo.h"
#include "models/requests/qelerrormessage.h"
#include "models/requests/tabrequests.h"
#include "session/game/gameproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/games/logcategory.h"
#include "shell/nav/navigationmediator.h"
#include "table/stage/tableview.h"
#include "table/tiles/texturepack.h"

namespace mj {

namespace {

namespace ERRORS = NotifConst::ERRORS;
namespace GAMES = NotifConst::COMMAND::GAMES;

// Null when there is no GameProxy as well as when no table is joined, so callers need one check.
std::shared_ptr<OnlineGameModel> joinedGame()
{
    const auto games = Notifier::facade().getProxy<GameProxy>();
    return games ? games->_joinedGame : nullptr;
}

void logGame(const QString& what, const OnlineGameModel& game)
{
    Log::info(category, "execute(): {0} game: id={1} type={2} name={3}",
              {what, game.gameID(), game.gameTypeId(), game.name()});
}

void changeScreen(const ChangeScreenLVO& request)
{
    Notifier::notify(MConst::NAVIGATION::CHANGE_SCREEN, request);
}

/// The joined table can't be played: the player returns to where he came from.
void turnBack()
{
    // With a table joined, ExitGameCommand ends the visit and picks the list; without one it would
    // return early and leave the player on the game screen, hence the direct way to the lobby.
    joinedGame() ? Notifier::notify(GAMES::EXIT_GAME, {}) : changeScreen({MEnum::Screen::LOBBY});
    // An empty atlas means that the textures are what failed, and that has its own text. Other
    // failures go out as an exception.
    if (TexturePack::fAtlas.isEmpty()) {
        ZAlert::show(Res::getValue("Lobby.Dialog.NoTiles.Text"));
        return;
    }
    Notifier::notify(ERRORS::EXCEPTION, QelErrorMessage("EnterGameCommand.turnBack",
                                                        QelErrorMessage::ErrorTypes::NO_CONTROLLER, {}));
}

ChangeScreenLVO listOf(const OnlineGameModel& game)
{
    using namespace MEnum::Screen;
    // A tournament wins over the rest. Then practice levels 1 to 5 count as School, even for a
    // money game; level 0 or 6 falls through to Cash or Fun.
    if (game.tourId()) return {TOURNAMENTS_LIST};
    const bool isPractice = game.practiceLevel() >= 1 && game.practiceLevel() <= 5;
    const int mode = isPractice       ? Enum::GameMode::School
                     : game.isMoney() ? Enum::GameMode::Cash
                                      : Enum::GameMode::Fun;
    return {GAMES_LIST, QVariantMap{{"mode", mode}}};
}

}

void EnterGameCommand::execute(Notification& notification)
{
    notify(NotifConst::COMMAND::NAVSYSTEM::CHANGE_TAB, {});
    Log::debug(category, "execute(): Exit game_only: start");
    // GAME_ONLY makes ExitGameCommand stop after dropping the controllers. A full exit would end
    // the visit to the very table that is about to be shown.
    notify(GAMES::EXIT_GAME, GAMES::GAME_ONLY);
    Log::debug(category, "execute(): Exit game_only: end");
    changeScreen({MEnum::Screen::GAME});
    try {
        TexturePack::initTextures();
        const auto game = joinedGame();
        if (!game) throw Failure("EnterGameCommand: no table is joined");
        logGame("ENTER", *game);
        // Throws for a game type that has no controller, which leads to the catch below before any
        // table view is added.
        GameControllers::start(game->gameTypeId(), notification.body(GAMES::ENTER_GAME));
        if (auto* application = MApplication::instance()) TableView::addTo(*application);
    } catch (const std::exception& e) {
        notify(ERRORS::ERROR,
               QelErrorMessage("EnterGameCommand.handleNotification", QelErrorMessage::ErrorTypes::TRY,
                               QString::fromUtf8(e.what()), QString(typeid(e).name())));
        // Others have still to hear that the game is entered; only then can it be left. The call is the
        // navigation's, so that a logout takes it away.
        if (const auto navigation = facade().getMediator<NavigationMediator>())
            Scheduler::nextFrame(navigation.get(), &turnBack);
    }
}

void ExitGameCommand::execute(Notification& notification)
{
    const QString wish = notification.body(GAMES::EXIT_GAME);
    notify(ERRORS::TRACE, "ExitGameCommand: EXIT GAME COMMAND...... " + StringUtil::text(wish));
    const auto game = joinedGame();
    // Without a joined table nothing happens at all: no controller is dropped and the screen
    // stays.
    if (!game) return;
    logGame("EXIT", *game);
    GameControllers::drop();
    // Entering a table needs only the old controllers gone; visit, account and screen are left
    // alone.
    if (wish == GAMES::GAME_ONLY) return;
    need<GameProxy>()->endVisit(wish == GAMES::KEEP_SEAT);
    notify(NotifConst::COMMAND::REFRESH_ACCOUNT);
    // The local shared pointer keeps the model alive, so its list can still be worked out after
    // the visit has ended.
    changeScreen(listOf(*game));
}

}
