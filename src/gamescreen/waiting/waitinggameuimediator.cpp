/*
 * Stands between the waiting room's panel and the session. The constructor ties each action of the
 * panel to a call, most of them to the base class or the game proxy. createGui opens the panel,
 * listens to it and fills it, and removeGui undoes this. News of a tournament goes to the base
 * class first and then on to the panel.
 */
#include "gamescreen/waiting/waitinggameuimediator.h"

#include "models/requests/popuprequests.h"
#include "models/user/user.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"

namespace mj {

WaitingGameUIMediator::WaitingGameUIMediator(View* viewComponent, const QString& name)
    : WaitingGameTournamentBaseMediator(viewComponent, name)
{
    onAction(WaitingGame::START, [this] { startGame(); });
    // Until then isReading() is true, as the tips are still to come or open.
    onAction(RuleTips::READ, [this] { startPractice(); });
    onAction(WaitingGame::TAKE_PLACE, [this] { takePlace(); });
    onAction(WaitingGame::REQUEST, [this] { requestSeat(); });
    onAction(WaitingGame::DROP_PLAYER, [this](const QVariant& side) { ownerDrop(side.toString()); });
    onAction(WaitingGame::INVITE,
             [] { notify(NotifConst::COMMAND::SHOW_POPUP, {.med = PopupMediators::INVITE_FRIENDS}); });
    // Each wind has an action of its own, "seat_e" to "seat_n", so the wind is captured by value
    // and the action carries only the user's id.
    for (const QString side : {"e", "s", "w", "n"})
        onAction(WaitingGame::SEAT_AT + side, [=, this](const QVariant& id) { ownerSeat(id.toInt(), side); });
    onAction(WaitingGame::JOIN_BOT, [](const QVariant& bot) {
        const QString name = bot.toMap().value("name").toString();
        // A bot without a name is not asked to join.
        if (!name.isEmpty()) gameProxy().joinUser(joinedGame().roomID(), joinedGame().gameID(), name);
    });
    onAction(WaitingGame::JAS_JOIN, [this] {
        removeJoinAsSpectator();
        // He was asked because he is no spectator yet: without this his yes would lead nowhere.
        gameProxy().whereabouts.become(Enum::GameUserStatus::SPECTATOR);
        enterAsSpectator();
    });
    // Who declines to watch has no place at the table, so he leaves it.
    onAction(WaitingGame::JAS_CANCEL, [this] {
        removeJoinAsSpectator();
        leaveGame();
    });
}

void WaitingGameUIMediator::createGui()
{
    // A tournament's call to his seat may be open already, and stays above the waiting room.
    _gui->setKind(PopupKind::Underlies);
    // Opening comes before the game is set, because the room plans its rule tips only while it is
    // open.
    _gui->open(view<View>());
    hearActions(*_gui);
    // The room tells the owner by this id, so it is set before the table.
    _gui->setMyUserID(myUserID());
    displayGameInfo(gameProxy()._joinedGame);
    // Last, so that a derived mediator finds the room filled when it adds its own part.
    guiCreated();
}

void WaitingGameUIMediator::removeGui()
{
    notify(NotifConst::COMMAND::REMOVE_POPUP, {PopupMediators::INVITE_FRIENDS});
    // Listening ends before the room closes, so that nothing raised by the closing comes back
    // here.
    _gui->unlisten(this);
    _gui->close();
}

void WaitingGameUIMediator::requestInfoTour()
{
    WaitingGameTournamentBaseMediator::requestInfoTour();
    const auto joined = tourProxy().joinedTournament();
    const auto official = tourProxy().joinedOfficialTournament();
    // Who only watches may have played another one last.
    const bool isItsRound = joined && joined->RefOfficialTourId() > 0 && official &&
                            official->RefOfficialTourId() == joined->RefOfficialTourId();
    // If the joined tournament belongs to official one 7, the official model is shown only when
    // its id is 7 too; with 9 the joined one is shown.
    _gui->setTourModel(isItsRound ? official : joined);
}

void WaitingGameUIMediator::onTourGamesListRecieved(const std::shared_ptr<TGamesInfoStoreDTO>& info)
{
    WaitingGameTournamentBaseMediator::onTourGamesListRecieved(info);
    _gui->setTourGamesInfo(info);
}

void WaitingGameUIMediator::onTourSettingsRecieved()
{
    WaitingGameTournamentBaseMediator::onTourSettingsRecieved();
    // At a table without a tournament the settings don't concern the room.
    if (joinedGame().tourId() > 0) _gui->setTourModel(tourProxy().joinedTournament());
}

void WaitingGameUIMediator::enterGame()
{
    WaitingGameTournamentBaseMediator::enterGame();
    reporting(NAME.str() + ".saveRecentContacts", [this] { saveRecentContacts(); });
}

void WaitingGameUIMediator::saveRecentContacts()
{
    // A spectator has not played with these people, so he keeps none of them.
    if (!imPlayer()) return;
    // The loop runs over a list of its own, so a change of the players during a notification can't
    // disturb it.
    for (const GameUserPtr& player : QList(gameProxy().players()))
        if (player->userId() != myUserID())
            notify(NotifConst::MEDIATOR::SAVE_RECENT_CONTACT,
                   std::make_shared<User>(User{player->userId(), player->userName()}));
}

}
