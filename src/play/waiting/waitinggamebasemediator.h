#pragma once

#include "controls/frame/viewmediator.h"
#include "session/game/gameproxy.h"

namespace mj {

class GameMessageModel;
class GameStateModel;

/// Runs a table from the join to the start of its game: asks once how it stands, follows who comes and sits
/// down, and hands it to the game controller together with the messages that came after the start. The layers
/// above give it a view.
class WaitingGameBaseMediator : public ViewMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.mediators.WaitingGameBaseMediator"};

    void onAdded() override;
    void onDropped() override { destroy(); }

protected:
    WaitingGameBaseMediator(QObject* viewComponent, const QString& name);

    /// Ends with guiCreated().
    virtual void createGui() = 0;
    virtual void removeGui() = 0;
    virtual void showJoinAsSpectator() = 0;
    virtual void removeJoinAsSpectator() = 0;
    virtual void displayTakePlaceButton(bool on) = 0;
    virtual void displayStartButton(bool on) = 0;
    virtual void displayRequestButton(bool on) = 0;
    /// Everybody, hidden bots included.
    virtual void displayGameUsers(const QList<GameUserPtr>& users) = 0;
    virtual void displayGameInfo(const std::shared_ptr<OnlineGameModel>& /*table*/) {}

    virtual void guiCreated() { requestInfo(); }
    virtual void requestInfo();
    void takePlace();
    void requestSeat();
    void startGame();
    /// A practice table begins by itself, but not while he reads how it is played.
    void startPractice();
    virtual bool isReading() const { return false; }
    void leaveGame();
    void ownerDrop(const QString& side);
    void ownerSeat(int userId, const QString& side);
    void enterAsSpectator();
    /// The game controller drops this mediator before it returns.
    virtual void enterGame();
    virtual void destroy();

    static GameProxy& gameProxy() { return *need<GameProxy>(); }
    static UserProxy& userProxy();
    /// Throws when no table is joined.
    static OnlineGameModel& joinedGame();
    static int myUserID();
    static bool imPlayer();

private:
    void sendGameData();
    void handleGameStateSuccess(const GameStateModel& state);
    void seatPlayers(const OnlineGameModel& settings);
    void handleHistoryUpdated(const ModelList<GameMessageModel>& messages);
    void updateHistoryStep(const GameMessageModel& message);
    void userJoins(const GameMessageModel& message);
    void userSitsDown(const GameMessageModel& message);
    /// What the player is from now on. True when that takes his seat: he reads the reason.
    static bool follow(int status, const QString& reason);
    void checkEnterGame();
    void leadOut(const QString& reason);
    void displayUsers();
    void updateButtons();
    void updateStartButton() { displayStartButton(iCanStart()); }
    bool iCanStart() const;
    bool iCanRequest() const;

    bool isFirstRequest = true;
    /// The game runs without him.
    bool isAskedToWatch = false;
    /// However many come and go in one answer of the poll, they are shown once: each time builds the whole
    /// list.
    bool isReadingNews = false;
    int StateDescriptionId = 0;
    int SecondsBeforeFirstMove = 0;
    /// Received and not played yet.
    ModelList<GameMessageModel> movesArray = ModelList<GameMessageModel>::empty();
};

}
