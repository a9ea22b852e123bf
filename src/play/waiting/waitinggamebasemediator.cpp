/*
 * Takes a joined table from its first state to the start of the game. The answer to requestInfo()
 * seats the users and then either enters a running game or lets the waiting go on;
 * handleHistoryUpdated() plays the news in order up to a start. What the player is at the table is
 * kept in gameProxy().whereabouts, from which the buttons are worked out anew after changes.
 * Messages behind the start stay in movesArray and go along with enterGame(), so they must not be
 * played here.
 */
#include "play/waiting/waitinggamebasemediator.h"

#include "base/log.h"
#include "controls/popups/zalert.h"
#include "models/game/gamemessagemodel.h"
#include "models/game/gamestatemodel.h"
#include "models/requests/gamerequests.h"
#include "models/requests/infotablvo.h"
#include "models/requests/playgamevo.h"
#include "play/queue/messagetext.h"
#include "session/user/userproxy.h"
#include "settings/device/deviceinfo.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/menuconst.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"

namespace mj {

namespace {

namespace Status = Enum::GameUserStatus;

// A label that is neither of the two known ones makes a spectator, the status without a claim to a
// seat.
int statusOf(const QString& label)
{
    if (label == Enum::GameUserStatusLabel::REQUESTER) return Status::REQUESTER;
    return label == Enum::GameUserStatusLabel::PARTICIPANT ? Status::PARTICIPANT : Status::SPECTATOR;
}

/// The wind of somebody's seat; empty for who has none.
QString sideAt(const OnlineGameModel& table, int userId)
{
    const QHash<int, QString> seats{
        {table.eastID(), "e"}, {table.southID(), "s"}, {table.westID(), "w"}, {table.northID(), "n"}};
    return seats.value(userId);
}

// Throws instead of returning null, so the steps that use it change the user without a check of
// their own.
GameUserPtr userOf(const GameProxy& game, const GameMessageModel& message)
{
    GameUserPtr user = game.getUserByID(message.userId());
    if (!user) throw Failure(QString("the user %1 is not at the table").arg(message.userId()));
    return user;
}

}

WaitingGameBaseMediator::WaitingGameBaseMediator(QObject* viewComponent, const QString& name)
    : ViewMediator(name, viewComponent)
{
    using namespace NotifConst;
    on(MEDIATOR::GAME_IS_SELECTED, &WaitingGameBaseMediator::sendGameData);
    on(MODEL::GAME::GET_GAME_STATE_SUCCESS, [this](const std::shared_ptr<GameStateModel>& state) {
        reporting(NAME.str() + "::NotifConst.MODEL.GAME.GET_GAME_STATE_SUCCESS",
                  [&] { handleGameStateSuccess(*required(state)); });
    });
    on(COMMAND::GAMES::HISTORY_UPDATED, &WaitingGameBaseMediator::handleHistoryUpdated);
    // startGame() has hidden the button before its call; after a failure iCanStart() decides
    // whether it comes back.
    on(MODEL::CALL_FAILED, {GameProxy::NAME, "start"}, &WaitingGameBaseMediator::updateStartButton);
    // This needs the whole list and not just updateButtons(), which can hide the button for taking
    // a place but does not show it again.
    on(MODEL::CALL_FAILED, {GameProxy::NAME, "takeSeat"}, &WaitingGameBaseMediator::displayUsers);
    on(MODEL::GAME::JOINED_USERS_LIST_UPD, &WaitingGameBaseMediator::displayUsers);
    on(MODEL::WISHES_CHANGED, &WaitingGameBaseMediator::updateButtons);
    on(MODEL::GAME::REQUEST_SEAT_SUCCESS, &WaitingGameBaseMediator::updateButtons);
    on(MODEL::GAME::SEAT_HAS_BEEN_TAKEN_SUCCESS, [this] { updateButtons(); });
    on(MODEL::GAME::RET_GET_GAME_SETTINGS, [this](const std::shared_ptr<OnlineGameModel>& table) {
        // An answer about a table he has left meanwhile must not change the owner of the present
        // one.
        if (!table || table->gameID() != joinedGame().gameID()) return;
        // Of two answers the older one may come last.
        const auto isHere = [](int owner) { return bool(gameProxy().getUserByID(owner)); };
        // If 7 is the known owner and present, an answer that names the absent 5 is dropped. If
        // neither is present, the answer is taken.
        if (!isHere(table->ownerID()) && isHere(joinedGame().ownerID())) return;
        joinedGame().dto()->OwnerId = table->ownerID();
        joinedGame().dto()->OwnerName = table->ownerName();
        displayUsers();
    });
}

UserProxy& WaitingGameBaseMediator::userProxy()
{
    return *need<UserProxy>();
}

OnlineGameModel& WaitingGameBaseMediator::joinedGame()
{
    return *required(gameProxy()._joinedGame);
}

int WaitingGameBaseMediator::myUserID()
{
    return int(required(userProxy().playerInfo())->userID());
}

bool WaitingGameBaseMediator::imPlayer()
{
    return gameProxy().whereabouts.hasSeat();
}

void WaitingGameBaseMediator::onAdded()
{
    notify(NotifConst::COMMAND::NAVSYSTEM::CHANGE_INFO_TAB,
           std::make_shared<InfoTabLVO>(InfoTabLVO{MenuConst::InfoTab::TABLE_INFO_ID, {}, {}}));
    createGui();
    gameProxy().clearForNewGame();
    sendGameData();
}

void WaitingGameBaseMediator::destroy()
{
    notify(NotifConst::ERRORS::TRACE, "JoinGameMediatorBase. destroy()....");
    removeJoinAsSpectator();
    removeGui();
}

void WaitingGameBaseMediator::sendGameData()
{
    notify(NotifConst::MEDIATOR::SEND_GAME_DATA, gameProxy()._joinedGame, "QelGameMediator");
}

// What the player asks of the server

void WaitingGameBaseMediator::requestInfo()
{
    // The exchange reads the flag and clears it in one step: the first request goes out with 2,
    // later ones with 3.
    const int requestType = std::exchange(isFirstRequest, false) ? 2 : 3;
    gameProxy().getGameState(joinedGame().roomID(), joinedGame().gameID(), true, requestType);
}

void WaitingGameBaseMediator::takePlace()
{
    // Hidden before the call, so that a second press cannot send the request again while the first
    // is out.
    displayTakePlaceButton(false);
    gameProxy().takeSeat(joinedGame().roomID(), joinedGame().gameID());
}

void WaitingGameBaseMediator::requestSeat()
{
    gameProxy().requestSeat(joinedGame().roomID(), joinedGame().gameID());
}

void WaitingGameBaseMediator::startGame()
{
    displayStartButton(false);
    gameProxy().start(joinedGame().roomID(), joinedGame().gameID());
}

// The conditions are checked here, so it may be called whenever one of them could have changed;
// without a seat or enough players nothing happens.
void WaitingGameBaseMediator::startPractice()
{
    if (joinedGame().isPractice() && iCanStart() && !isReading()) startGame();
}

void WaitingGameBaseMediator::leaveGame()
{
    gameProxy().leave(joinedGame().roomID(), joinedGame().gameID());
}

void WaitingGameBaseMediator::ownerDrop(const QString& side)
{
    gameProxy().ownerDrop(joinedGame().roomID(), joinedGame().gameID(), side);
}

void WaitingGameBaseMediator::ownerSeat(int userId, const QString& side)
{
    gameProxy().ownerSeat(joinedGame().roomID(), joinedGame().gameID(), userId, side);
}

bool WaitingGameBaseMediator::iCanStart() const
{
    const auto table = gameProxy()._joinedGame;
    if (!table || table->tourId() || !imPlayer()) return false;
    // While a start or his own leaving is under way, a further start is not offered.
    if (gameProxy().whereabouts.isStarting() || gameProxy().isOut("leave")) return false;
    // The owner of a table that is not for money may start with the fewest players its type
    // allows, others need all places taken. With a fewest of 2 and 4 places, three seated players
    // let the owner start but not a guest.
    const bool isMine = table->ownerID() == myUserID() && !table->isMoney();
    return gameProxy().playersCount() >= (isMine ? table->type().fewest : table->type().places);
}

bool WaitingGameBaseMediator::iCanRequest() const
{
    const auto table = gameProxy()._joinedGame;
    const int status = gameProxy().whereabouts.status();
    // Asking makes sense where the host gives out the seats, so the owner himself is excluded, as
    // is anyone whose request is still out.
    if (!table || !table->hostSeat() || table->ownerID() == myUserID() || gameProxy().isOut("requestSeat"))
        return false;
    // The owner whom he has asked may have gone.
    if (status == Status::REQUESTER) return !gameProxy().getUserByID(table->ownerID());
    return status == Status::SPECTATOR || status == Status::PARTICIPANT;
}

// How the table stands

void WaitingGameBaseMediator::handleGameStateSuccess(const GameStateModel& state)
{
    GameProxy& game = gameProxy();
    const auto settings = state.settings();
    // The answer may belong to a table joined earlier; its seats and state must not be laid over
    // this one.
    if (state.gameId() != joinedGame().gameID())
        return Log::warn(name(), "handleGameStateSuccess(): skipped the state of game {0}", {state.gameId()});
    if (!settings) return leadOut("Failed.Table");
    // A message id that is already set stays, since the state's own peak could differ from how far
    // the messages have been followed.
    if (!game.messageID()) game.setMessageID(state.lastPeak());
    StateDescriptionId = settings->StateDescriptionId();
    SecondsBeforeFirstMove = settings->SecondsBeforeFirstMove();
    displayGameInfo(game._joinedGame);
    // His status comes before seating and drawing, because the buttons and checkEnterGame() read
    // it from whereabouts.
    if (const auto me = game.getUserByID(myUserID())) game.whereabouts.become(me->stateId());
    seatPlayers(*settings);

    // A running table of this type with fewer than three players left in the game, say two, is not
    // entered; he is sent to look for another of the same type. The return keeps the rest of this
    // method from entering the deserted one.
    const bool isDeserted = state.stateId() >= States::Game::PLAYING && state.ingamePlayersCount() < 3;
    if (settings->gameTypeId() == Enum::GameType::AS && isDeserted) {
        PlayGameVO elsewhere;
        elsewhere.gameTypeId = Enum::GameType::AS;
        return notify(NotifConst::COMMAND::GAMES::PLAY_A_GAME, elsewhere);
    }
    displayUsers();
    // A running game is entered at once. Otherwise the waiting begins, and a practice table may
    // start right here if he is seated and not reading.
    if (game.currentGameState() >= States::Game::PLAYING) return checkEnterGame();
    notify(NotifConst::GAM::START, Enum::GAMtypes::GAM);
    startPractice();
}

/// Others may have sat down since the join was answered, so the state's own word comes first. But not every
/// server says everything there.
void WaitingGameBaseMediator::seatPlayers(const OnlineGameModel& settings)
{
    GameProxy& game = gameProxy();
    const bool isRunning = game.currentGameState() >= States::Game::PLAYING;
    // The loop runs over a copy of the list, so that changes made to the game while seating cannot
    // disturb it.
    for (const GameUserPtr& user : QList(game.users)) {
        // Nobody leaves a game that hasn't begun, and who asks is there.
        if (!isRunning || user->userId() == myUserID()) user->setIsInGame(true);
        if (user->stateId() != Status::PLAYER) continue;
        // The sources stand in order of trust and the first that is not empty wins. If the
        // settings say "e" and the user's own record "s", he sits at "e" before the start and at
        // "s" once the game runs.
        QStringList sides{sideAt(settings, user->userId()), user->sideServer(),
                          sideAt(joinedGame(), user->userId())};
        // The seats of the settings are those of the first deal.
        if (isRunning) sides.swapItemsAt(0, 1);
        // Drops the sources that know nothing, so that value(0) is the first real wind, or an
        // empty string when none has one.
        sides.removeAll({});
        user->setLocation(sides.value(0));
        user->setRealside(sides.value(0));
        user->setIsMySelf(user->userId() == myUserID());
        game.addPlayer(user);
    }
}

void WaitingGameBaseMediator::displayUsers()
{
    // During a batch the users change many times; the batch draws them once when it is through.
    if (isReadingNews) return;
    displayGameUsers(gameProxy().users);
    updateButtons();
}

void WaitingGameBaseMediator::updateButtons()
{
    // The start and request buttons are set both ways here, the one for taking a place is merely
    // switched off; showing it is left to the list of users.
    updateStartButton();
    displayRequestButton(iCanRequest());
    // The list of users hears of his seat later, and offers it until then.
    if (gameProxy().isOut("takeSeat") || imPlayer()) displayTakePlaceButton(false);
}

// The messages before the start

void WaitingGameBaseMediator::handleHistoryUpdated(const ModelList<GameMessageModel>& messages)
{
    // The game is on, and its snapshot will tell him.
    if (isAskedToWatch) return;
    // New messages go behind those still waiting, which keeps the order in which they came.
    for (const auto& message : messages)
        movesArray.append(message);
    const bool isNews = !movesArray.isEmpty();
    const auto playFirst = [this] {
        // The message leaves the queue before it is played. One that throws is thus not played
        // twice, and when a start enters the game, the queue holds just what followed it.
        const auto message = movesArray.takeFirst();
        guarded(name(), "updateHistoryStep()", [&] { updateHistoryStep(*message); });
    };
    bool mayHaveNewOwner = false;
    isReadingNews = true;
    // Stops in front of a start without taking it. For a join, a seat taken, a start and one more
    // message, the first two are played here, the list is drawn, the start is played below, and
    // the last goes to the game.
    while (!movesArray.isEmpty()) {
        const int type = movesArray.first()->type();
        if (type == MoveTypes::ID::START_GAME || type == MoveTypes::ID::NEW_DEAL) break;
        // Once its owner has left, the table may be given to who sits down next.
        mayHaveNewOwner |=
            type == MoveTypes::ID::LEAVE_GAME_USER ||
            (type == MoveTypes::ID::TAKE_SEAT && !gameProxy().getUserByID(joinedGame().ownerID()));
        playFirst();
    }
    // Must be cleared before displayUsers(), which would otherwise return without drawing.
    isReadingNews = false;
    if (isNews) displayUsers();
    // Asked once for the batch and after it, so that the answer is compared with the users as they
    // are now. A tournament's table is left out.
    if (mayHaveNewOwner && !joinedGame().tourId())
        gameProxy().getSettings(joinedGame().roomID(), joinedGame().gameID());
    // The start: what follows is the game's.
    if (!movesArray.isEmpty()) playFirst();
    displayRequestButton(iCanRequest());
}

void WaitingGameBaseMediator::updateHistoryStep(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    GameProxy& game = gameProxy();
    switch (message.type()) {
    case JOIN:
        return userJoins(message);
    case TAKE_SEAT:
        return userSitsDown(message);
    case CHANGE_STATE_GAME_USER: {
        const GameUserPtr user = userOf(game, message);
        // The text of this message is the new status as a number. Any status but that of a player
        // also costs the user his wind and his place among the players.
        user->setStateId(MessageText::integer(message.message()));
        if (user->stateId() != Status::PLAYER) {
            user->setLocation("");
            game.removePlayer(user->userId());
        }
        // For himself whereabouts has to follow as well, since the buttons and the entry go by it
        // and not by the user's record.
        if (user->userId() == myUserID()) follow(user->stateId(), "Game.Waiting.SeatLost");
        return game.setUser(user);
    }
    case LEAVE_GAME_USER:
        // The notice depends on who ended his stay: the owner's wish has its own text. The
        // dismissal follows only if he really lost a seat by it, not if he was leaving himself.
        if (message.userId() == myUserID()) {
            const bool isOwnersWish = message.message() == Enum::LeaveType::OWNER;
            if (follow(Status::PARTICIPANT, isOwnersWish ? "Game.Waiting.Dropped" : "Game.Waiting.SeatLost"))
                game.whereabouts.dismiss();
        }
        // With the owner's id at 0 the departed one no longer counts as owner until the settings
        // name a new one.
        if (message.userId() == joinedGame().ownerID()) joinedGame().dto()->OwnerId = 0;
        // He is taken from the players first and then from the users, so that no seat is held by
        // somebody who is gone.
        game.removePlayer(message.userId());
        return game.removeUser(message.userId());
    case GAME_STATE:
        return game.setCurrentGameState(MessageText::integer(message.message()));
    case START_GAME:
    case NEW_DEAL:
        notify(NotifConst::GAM::STOP);
        // The state must say that the game runs before checkEnterGame() hands over to it.
        game.setCurrentGameState(States::Game::PLAYING);
        // The table's state may have counted the start already. Then a snapshot tells what came with it.
        game.setIsStarted(message.type() == START_GAME);
        return checkEnterGame();
    }
}

void WaitingGameBaseMediator::userJoins(const GameMessageModel& message)
{
    const MessageText::Joined joined = MessageText::joined(message.message());
    const auto user = std::make_shared<GameUserInfoModel>();
    user->setUserId(joined.userId);
    user->setUserName(joined.userName);
    user->setStateId(statusOf(joined.status));
    user->setIsOnline(true);
    user->setIsInGame(true);
    // The sign of the message's own user id marks a hidden bot, while the id stored above comes
    // from the text.
    user->setIsHiddenBot(message.userId() < 0);
    gameProxy().addUser(user);
}

bool WaitingGameBaseMediator::follow(int status, const QString& reason)
{
    Whereabouts& whereabouts = gameProxy().whereabouts;
    // Has to be read before become() overwrites it. A player who is on his way out counts as
    // having no seat, so he gets no notice about losing it.
    const bool hadSeat = whereabouts.hasSeat() && whereabouts.place() != Whereabouts::Leaving;
    whereabouts.become(status);
    // No notice either when he had no seat to lose or still has one.
    if (!hadSeat || whereabouts.hasSeat()) return false;
    ZAlert::show(Res::getValue(reason));
    return true;
}

void WaitingGameBaseMediator::userSitsDown(const GameMessageModel& message)
{
    // The order of these names is the order of the fields in the message, so inserting or moving
    // one shifts all that follow.
    enum { Wind, Belt, Gender, Country, GuildId, GuildName, Chips, FacebookUid, MatchmoveUid };
    const QStringList fields = MessageText::fields(message.message());
    // A field that a shorter message lacks is read as an empty text and not out of range.
    const auto number = [&](int field) { return MessageText::integer(fields.value(field)); };
    const GameUserPtr user = userOf(gameProxy(), message);
    user->setBelt(number(Belt));
    user->setGender(number(Gender));
    user->setLocation(fields.value(Wind));
    user->setRealside(fields.value(Wind));
    user->setCountry(fields.value(Country));
    user->setChips(number(Chips));
    user->setFacebookUid(fields.value(FacebookUid));
    user->setMatchmoveUid(fields.value(MatchmoveUid));
    // The guild object is made if it is missing, because the lines below write into it.
    if (!user->Guild()) user->setGuild(std::make_shared<GuildDTO>());
    // Without a positive id both id and name are reset, so that a guild from an earlier record
    // does not stay with the user.
    const bool hasGuild = number(GuildId) > 0;
    user->Guild()->Id = hasGuild ? number(GuildId) : 0;
    user->Guild()->Name = hasGuild ? fields.value(GuildName) : QString("");
    user->setStateId(Status::PLAYER);
    user->setIsMySelf(user->userId() == myUserID());
    // From here on imPlayer() is true, which the later start in the same batch relies on to let
    // him in as a player.
    if (user->isMySelf()) gameProxy().whereabouts.become(Status::PLAYER);
    gameProxy().addPlayer(user);
}

// Entering

void WaitingGameBaseMediator::checkEnterGame()
{
    // The order matters: a seat goes before all else, then a table closed to spectators sends him
    // away, then a spectator goes straight in. Whoever is left, such as a participant, is asked
    // first.
    if (imPlayer()) return enterGame();
    if (!joinedGame().spectators()) return leadOut("Game.Waiting.NoSeat");
    if (gameProxy().whereabouts.status() == Status::SPECTATOR) return enterAsSpectator();
    // From now on handleHistoryUpdated() ignores what arrives, so nothing is queued or played
    // while he decides.
    isAskedToWatch = true;
    showJoinAsSpectator();
    // Whoever falls silent meanwhile has gone for the server.
    notify(NotifConst::GAM::START, Enum::GAMtypes::GAM);
}

/// There is nothing here for him to do or see.
void WaitingGameBaseMediator::leadOut(const QString& reason)
{
    ZAlert::show(Res::getValue(reason));
    notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
}

void WaitingGameBaseMediator::enterAsSpectator()
{
    notify(NotifConst::GAM::STOP);
    // He comes into the middle of a game, so it must not be treated as freshly started and begins
    // from a snapshot.
    gameProxy().setIsStarted(false);
    // His status is looked at again here; if it is not that of a spectator, he does not go in.
    if (gameProxy().whereabouts.status() == Status::SPECTATOR) enterGame();
}

void WaitingGameBaseMediator::enterGame()
{
    // The first iPad is too slow for the intro; it begins with a snapshot.
    if (DeviceInfo::os() == DeviceInfo::OS::IOS &&
        DeviceInfo::deviceModel() == DeviceInfo::DEVICE_MODEL::IPAD_1)
        gameProxy().setIsStarted(false);
    // Gives away the unplayed messages together with the two values remembered from the state's
    // settings, which stay 0 if no state has arrived.
    notify(NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED,
           {movesArray, StateDescriptionId, SecondsBeforeFirstMove});
}

}
