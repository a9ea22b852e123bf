#include "shell/games/playcommands.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/frame/mapplication.h"
#include "models/requests/changescreenlvo.h"
#include "models/requests/qelerrormessage.h"
#include "remote/services/gamelistservice.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "shell/games/gamecontrollers.h"
#include "shell/games/logcategory.h"
#include "shell/games/tablechoice.h"
#include "shell/popups/popupregistry.h"

namespace mj {

namespace {

namespace ERRORS = NotifConst::ERRORS;
namespace GAMES = NotifConst::COMMAND::GAMES;
using TablePtr = std::shared_ptr<OnlineGameModel>;

const QString gameToReturn = "gameToReturn";

QString sessionKey()
{
    const auto user = Notifier::facade().getProxy<UserProxy>();
    if (!user) throw Failure("there is no user proxy");
    return user->sessionKey();
}

/// Calls the list of tables for a command. Whatever goes wrong, it ends with giveUp.
template <class C>
Responder answers(C* command, void (C::*onTables)(const SResult&),
                  const std::function<void(const QString&)>& giveUp)
{
    return {command,
            [=](const SResult& answer) {
                if (const auto error = answer.error()) return giveUp(error->toString());
                if (!guarded(category, "onGetGamesResultHandler()", [&] { (command->*onTables)(answer); }))
                    giveUp("the answer could not be read");
            },
            [=](const SFault& fault) { giveUp(fault.faultString); }};
}

/// Tells the player that no game will follow.
void reportNoTable(const QString& location, const QString& why)
{
    Notifier::notify(ERRORS::EXCEPTION, QVariant::fromValue(QelErrorMessage(
                                            location, QelErrorMessage::ErrorTypes::NO_TABLE, why)));
}

}

void PlayAGameCommand::execute(Notification& notification)
{
    if (!notification.body().canConvert<PlayGameVO>()) {
        Log::warn(category, "execute(): there is no play data. Exit.");
        return abandon();
    }
    const auto wish = notification.body<PlayGameVO>();
    if (wish.gameMode == Enum::GameMode::School) {
        notify(GAMES::PLAY_AGAIN, notification.body());
        return complete();
    }
    const auto failed = [this](const QString& why) { giveUp(why); };
    GameListService(answers(this, &PlayAGameCommand::onTables, failed))
        .getGames(sessionKey(), wish.gameMode, wish.gameTypeId, 0, false);
}

void PlayAGameCommand::onTables(const SResult& answer)
{
    const auto wish = notification()->body<PlayGameVO>();
    auto tables = modelsOf<OnlineGameModel>(answer);
    tables.removeIf([](const TablePtr& table) { return !table->isJoin(); });
    if (const TablePtr table = chooseTable(wish, tables))
        joinTable(*table);
    else if (!wish.playAgain.name.isEmpty())
        notify(GAMES::PLAY_AGAIN, notification()->body());
    else
        return giveUp("there is no empty or waiting table");
    complete();
}

void PlayAGameCommand::giveUp(const QString& why)
{
    Log::warn(category, "PlayAGameCommand: {0}", {why});
    reportNoTable("PlayAGameCommand", why);
    abandon();
}

void GetGameInProgressASCommand::execute(Notification&)
{
    const auto failed = [this](const QString& why) { giveUp(why); };
    GameListService(answers(this, &GetGameInProgressASCommand::onMyTables, failed)).getMyGames(sessionKey());
}

void GetGameInProgressASCommand::onMyTables(const SResult& answer)
{
    QVariantMap body = notification()->body<QVariantMap>();
    body[gameToReturn] = QVariant::fromValue(gameInProgress(modelsOf<OnlineGameModel>(answer)));
    notification()->setBody(body);
    complete();
}

void GetGameInProgressASCommand::giveUp(const QString& why)
{
    Log::warn(category, "GetGameInProgressASCommand: {0}", {why});
    // A check in the background may fail silently; a player who asked to play is waiting and is told.
    if (notification()->name() == GAMES::RETURN_OR_PLAY_A_GAME)
        reportNoTable("GetGameInProgressASCommand", why);
    abandon();
}

void AskEnterGameInProgressASCommand::execute(Notification& notification)
{
    const QVariant game = notification.body<QVariantMap>()[gameToReturn];
    if (game.value<TablePtr>())
        PopupRegistry::open(PopupMediators::RETURN_TO_GAME, MApplication::instance(), game);
    complete();
}

void JoinReturnOrPlayAGameASCommand::execute(Notification& notification)
{
    const QVariantMap body = notification.body<QVariantMap>();
    if (const auto game = body[gameToReturn].value<TablePtr>()) {
        joinTable(*game);
    } else if (body.contains(gameToReturn)) {
        PlayGameVO wish;
        wish.gameTypeId = body["gameTypeId"].toInt();
        notify(GAMES::PLAY_A_GAME, QVariant::fromValue(wish));
    }
    complete();
}

void PlayAgainCommand::execute(Notification& notification)
{
    notify(ERRORS::TRACE, "PlayAgainCommand");
    GameControllers::drop();
    notify(MConst::NAVIGATION::CHANGE_SCREEN, QVariant::fromValue(ChangeScreenLVO{MEnum::Screen::LOBBY}));

    const QVariant& body = notification.body();
    PlayAgainData finished;
    if (body.canConvert<PlayGameVO>()) {
        finished = body.value<PlayGameVO>().playAgain;
    } else if (const QVariantMap request = body.toMap(); request.contains("playAgain")) {
        const QVariantMap table = request["playAgain"].toMap();
        finished.gameId = table["gameId"].toInt();
        finished.roomId = table["roomId"].toInt();
    } else {
        return Log::warn(category, "execute(): no body or playAgain object: {0}", {StringUtil::text(body)});
    }
    if (const auto games = facade().getProxy<GameProxy>()) games->playAgain(finished.roomId, finished.gameId);
}

}
