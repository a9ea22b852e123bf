#pragma once

#include "bus/mediator.h"
#include "models/game/gamedatalvo.h"
#include "models/requests/answers.h"
#include "play/queue/messagequeue.h"
#include "play/queue/sentmove.h"
#include "play/queue/turn.h"
#include "session/game/gameproxy.h"
#include "settings/vocabulary/notifbodies.h"

namespace mj {

class ErrorResultDTO;
class JackpotProxy;
class TileDescrModel;
class TournamentProxy;

/// The lowest layer of the game controller; it knows no rules and draws nothing. It enters the joined table,
/// plays the server's messages one by one through its handlers, sends the player's moves and leaves again.
/// The layers above override handlers and call the one below themselves.
///
/// gamemediatorbase.cpp has its life and the moves; look-ahead, messages, tiles and snapshot each have a
/// gamemediatorbase_<subject>.cpp. Delayed calls that it owns end when it is dropped. In all of them "he" is
/// the local player or spectator.
class GameMediatorBase : public MediatorBase
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.mediators.game.GameMediatorBase"};
    static constexpr Name LOCAL_DEAL_INACTIVE{u"gameInactive"};
    static constexpr Name LOCAL_DEAL_PREPARE{u"gamePrepare"};
    static constexpr Name LOCAL_DEAL_ACTIVE{u"gameActive"};

    explicit GameMediatorBase(QObject* viewComponent = nullptr, const QString& name = {});

    void onAdded() override { initialize(); }
    void onDropped() override { destroy(); }
    /// For the diagnostics.
    virtual QString getDebugInfo() const;

    /// The messages that wait to be played.
    const MessageQueue::Messages& movesArray() const { return m_queue.messages(); }
    /// For whoever shows something first; the queue waits for the answer to a move by itself.
    void pauseProcessMoves() { m_queue.pause(MessageQueue::Show); }
    void resumeProcessMoves() { m_queue.resume(MessageQueue::Show); }
    bool processMovesPaused() const { return m_queue.isPaused(); }
    /// The id of the message that was played last.
    int processMovePeek() const { return m_queue.playedPeek(); }

    /// Whom the game waits for, what the local player may do and until when.
    const Turn& turn() const { return m_turn; }
    // The same after all messages that were looked ahead.
    int moveNowPeek() const { return m_turn.ahead().peek; }
    /// One of the names in MoveNow.
    const QString& moveNowType() const { return m_turn.ahead().type; }
    int moveNowPlayerId() const { return m_turn.ahead().playerId; }
    int moveNowTileId() const { return m_turn.ahead().tileId; }
    /// -1 before the first turn.
    int userIdMoveNow() const { return moveNowType().isNull() ? -1 : moveNowPlayerId(); }
    /// His move is on its way to the server.
    bool makingMove() const { return m_turn.isSending(); }
    bool waitingForNextMove() const { return m_turn.hasMoved() && !m_turn.wasLate(); }

    int currentDealNumber() const { return m_currentDealNumber; }
    const QString& localDealState() const { return m_localDealState; }
    virtual void setLocalDealState(const QString& state);
    bool charlestoneIsActive() const { return m_charlestoneIsActive; }
    void setCharlestoneIsActive(bool isActive);
    /// As soon as the message has arrived, before the table shows it.
    bool gameIsEnded() const { return m_gameIsEnded; }
    /// The last option that the server confirmed, -1 before the first.
    int autoPassOption() const { return m_autoPassOption; }
    virtual void setAutoPassOption(int option) { m_autoPassOption = option; }

Q_SIGNALS:
    void currentDealNumberChanged(int number);

protected:
    static constexpr uint MoveCameTooLate = GameProxy::MoveCameTooLate;
    /// The server's error for a tile that the player can't throw.
    static constexpr uint TileRefused = 518;

    /// Like on(), for a member function. What it throws goes to the error log, with `where`, the topic and
    /// "]" as its location.
    template <class B, class Class, class Function>
    void hear(const QString& where, const Topic<B>& topic, Function Class::* handler)
    {
        onName(topic, [this, where, topic, handler](Notification& notification) {
            auto* self = static_cast<Class*>(this);
            reporting(where + topic + ']', [&] {
                if constexpr (std::is_invocable_v<Function Class::*, Class*>)
                    (self->*handler)();
                else
                    (self->*handler)(notification.body(topic));
            });
        });
    }

    GameProxy& gameProxy() const;
    UserProxy& userProxy() const;
    JackpotProxy& jackpotProxy() const;
    TournamentProxy& tourProxy() const;
    /// Throws when no table is joined.
    OnlineGameModel& joinedGame() const;
    /// The local user has a seat.
    bool imPlayer() const;
    /// Null for who has no seat.
    GameUserPtr seated(int userId) const;
    /// Where a player is drawn. Throws when he has no seat.
    QString sideOf(int userId) const { return gameProxy().getPlayerByID(userId)->location(); }
    /// Each player has a second hand, whose user id is the negative of his.
    bool pellisModeEnabled() const;

    // Life

    virtual void initialize();
    virtual void onEnterJoinGame();
    virtual void preapareNewGame();
    virtual void onEnterGame();
    virtual void clearForNewGame();
    virtual void destroy();
    virtual void handleGAMFailed();
    void LeaveGame();
    void LeaveGameTour();
    void callGetTotalPoints();

    // A game that runs already

    virtual void setGameSnapshot(const GameSnapshotModel& snapshot);
    /// Reads in a message from before the snapshot what the snapshot leaves out: the number of the turn and
    /// what is on offer. Not every server sends these again.
    virtual void recall(const GameMessageModel& message);
    virtual void processGameSnapshotTile(const TileDescrModel& tile);
    /// One of Enum::DealState.
    virtual void setDealState(int state);

    // The player's moves

    /// Does nothing while another move of the turn is out, unless both share a wish, as the tiles of a pass
    /// do.
    void callMakeMove(const QString& move, int tileId = 0, const Wish& wish = {},
                      GameProxy::Sends sends = {});
    /// For his second hand; the queue plays on while the move is out.
    void callMakeMove_Clone(const QString& move, int tileId = 0);
    void callMakeMoveSide(const QString& side, const QString& move, int tileId = 0);
    virtual void makeMoveSuccess(const QString& move, int tile, int turn);
    /// The error is null when no answer came.
    virtual void makeMoveFailed(const QString& move, int tile, int turn, const ErrorResultDTO* error);
    /// The call that tells his count of flowers was lost or refused.
    virtual void replaceFlowersFailed(const FailedCall&) {}
    const SentMove& sentMove() const { return m_sentMove; }

    // The look-ahead: what is taken from a message when it arrives, long before it is played

    virtual void preGameAction(const GameMessageModel& message);
    virtual void preStartDeal(int dealNumber, int userId);
    virtual void preEndDeal(const GameMessageModel& message);
    virtual void preEndGame(const GameMessageModel& message);
    /// For a hand that is dead.
    void endOffers() { m_turn.endOffers(); }
    /// He has nothing left to do in this turn.
    void skipTurn() { m_turn.skip(); }
    /// The next displayMoveNow() shows it.
    virtual void setMoveNow(int peek, const QString& type, int playerId = 0, int tileId = 0);
    /// The player whom the game waits for from this message on has so many seconds.
    void setTimer(const GameMessageModel& message, int seconds);
    void resumeMyClock(const GameMessageModel& message);
    /// The player at the east, after all messages that were looked ahead. He has the first turn of a deal.
    int dealer() const;
    /// He is among those whose time runs.
    bool isMyClock() const;
    /// Shows the turn as it is; runs after each message and each change of the player's own moves.
    virtual void displayMoveNow() {}
    virtual void setStartGameTimer(int seconds);
    virtual void destroyStartGameTimer() {}

    // Playing a message

    /// False while the table has something to show before this message may be played.
    virtual bool previsionMove(const GameMessageModel&) { return true; }
    /// Calls the handler of the message's type. What that throws is reported and goes no further.
    virtual void gameAction(const GameMessageModel& message);
    /// The switch over the types; a variant adds its own.
    virtual void dispatch(const GameMessageModel& message);

    virtual void newDeal(int dealNumber);
    virtual void actionNewDealWind(const GameMessageModel&) {}
    virtual void actionUserSide(const GameMessageModel& message);
    virtual void actionDealThrownDice(const GameMessageModel& message);
    virtual void actionEndTakeBlock(int /*userId*/) {}
    virtual void actionStartDeal(const GameMessageModel& message);
    virtual void actionUserIdMoveNow(const GameMessageModel&) {}
    virtual void userCanMakeMove(int userId, const QString& moves);
    /// One button serves both kinds of win.
    virtual QString convertMJStoMJ(const QString& moves) const;
    virtual void actionMakeMove(int userId, const QString& move);
    virtual void actionWrongMove(int userId, const QString& move);
    virtual void said(int /*userId*/, const QString& /*text*/) {}
    virtual void autoSaid(int /*userId*/, const QString& /*move*/) {}
    virtual void waitForReconnectArr(const QStringList& entries);
    /// A player who has left the table keeps his seat, and a computer plays for him until he is back.
    virtual void notePresence(int userId, bool isHere);
    virtual void actionSystemPrivateMessage(const GameMessageModel& message);
    virtual void onCoffeeBreakMove(int userId);
    virtual void updateUserPoints(int userId, int difference);
    virtual void actionStartShowTile(const GameMessageModel&) {}
    virtual void actionEndShowTile() {}
    virtual void actionEndDeal();
    virtual void actionEndGame(const GameMessageModel& message);

    // The tiles' moves. Ids are full ids, sides those of the screen; each Arr calls the operation of its name
    // for every id.

    virtual void fromWallToSlot(const QString& /*side*/, int /*tileId*/) {}
    virtual void fromWallToDiscards(const QString& /*side*/, int /*tileId*/) {}
    virtual void fromWallToMeldedArr(const QString& side, const QList<int>& tileIds, int group = -1);
    virtual void fromWallToMelded(const QString& side, int tileId, int group = -1, bool plainMode = false,
                                  bool asFlower = false);
    virtual void actionFromDeadWallToMelded(const GameMessageModel& message);
    virtual void fromDeadWallToMeldedArr(int userId, const QList<int>& tileIds, int group = -1);
    virtual void fromDeadWallToMelded(int userId, int tileId, int group = -1, bool plainMode = false,
                                      bool asFlower = false);
    virtual void actionFromWallToConcealed(const GameMessageModel& message);
    virtual void fromWallToConcealedArr(int userId, const QList<int>& tileIds);
    virtual void fromWallToConcealed(const QString& side, int tileId, bool fromEnd = false,
                                     bool isSnapshot = false);
    virtual void actionFromDeadWallToConcealed(const GameMessageModel& message);
    virtual void fromDeadWallToConcealedArr(int userId, const QList<int>& tileIds);
    virtual void fromDeadWallToConcealed(int userId, int tileId, bool isSnapshot = false);
    virtual void fromConcealedToMeldedArr(const QString& side, const QList<int>& tileIds);
    virtual void fromConcealedToMelded(const QString& side, int tileId, bool plainMode = false,
                                       bool asFlower = false);
    virtual void fromConcealedToMeldedHiddenArr(const QString& side, const QList<int>& tileIds);
    virtual void fromConcealedToMeldedHidden(const QString& /*side*/, int /*tileId*/) {}
    virtual void fromConcealedToSlot(int userId, int tileId);
    virtual void fromSlotToDiscards(int /*userId*/, int /*tileId*/) { m_turn.endOffers(); }
    virtual void fromSlotToMelded(int /*userId*/, int /*tileId*/, bool /*plainMode*/ = false) {}
    virtual void fromSlotToConcealed(int /*userId*/, int /*tileId*/) {}
    virtual void showTileArr(const QString& side, const QList<int>& tileIds);
    virtual void showTile(const QString& /*side*/, int /*tileId*/) {}
    virtual void showTileMelded(const QString& /*side*/, int /*tileId*/) {}
    virtual void lockTile(const QString& side, int tileId);
    virtual void unlockTile(const QString& side, int tileId);

    // Between the deals

    bool coffeeBreakAvailable() const { return m_coffeeBreakAvailable; }
    void setCoffeeBreakAvailable(bool isAvailable);
    /// The deal's ratings and winnings and where the game stands, for the results.
    GameDataLVO gameData() const;
    virtual void handleJackpotBasicInfo(const std::shared_ptr<JackpotInfoModel>&) {}
    virtual void handleJackpotBasicInfoFull(const std::shared_ptr<JackpotInfoStoreModel>&) {}

    const int myUserID;
    const bool imFreeMember;
    /// The side of the local player, or of the player whom a spectator sees nearest.
    QString myLocation = "s";
    /// The table's settings: seconds for a move, flowers, automatic passing.
    int stMoveTime = 0;
    bool stFlowers = false;
    bool stAutoPassEnabled = false;
    /// Stacks along one side of the wall; the rules layer sets it.
    int lengthOfWall = 0;
    /// The next draw comes from the far end of the wall; the rules layer keeps it.
    bool nextConcealedFromEnd = false;
    /// The last declared move, until the next draw or discard.
    QString currentMakeMove = "";
    bool dealIsEnded = false;
    int dealState = 0;
    /// Tiles that have gone to the discards in this deal, after all messages that were looked ahead.
    int preDiscardsCount = 0;
    /// The last message received when the game was entered, -1 before.
    int skipPeek = -1;
    bool destroying = false;

private:
    static constexpr Name Category{u"GameMediatorBase"};
    static constexpr int LobbyChat = 1;
    static constexpr int NoSnapshot = -1, SnapshotIsAwaited = std::numeric_limits<int>::max();
    static constexpr int NothingRecalled = -1;
    /// A player gets a message about his moves in every round, and a round has some thirty. Not each id is
    /// one.
    static constexpr int RecalledIds = 200;

    void handleEnterGameJoined(const GameHandover& handover);
    void handleHistoryUpdated(const ModelList<GameMessageModel>& messages);
    void handleGameSnapshotSuccess(const std::shared_ptr<GameSnapshotModel>& snapshot);
    void handleMakeMoveSuccess(const MoveAnswer& answer);
    void handleMakeMoveFailed(const MoveAnswer& answer);
    void handleCallNextDeal();
    void handleCallGameItem(int itemId);
    void handleApplyItemSuccess(const SendLVOPtr& request);
    void handleApplyItemFailed(const SendLVOPtr& request);
    void callCoffeeBreak();
    void callOpenWall();
    void callGameSnapshot();
    /// False while there is more to come.
    bool recallTurn(const ModelList<GameMessageModel>& messages);
    void startCallingGAM();
    /// Now, not with the next beat of the poll.
    void askForNews();
    void stopCallingGAM();
    void joinChat(int chatId, bool staysAtTable = false);
    void beginMove(const QString& move, int tileId, bool isOfSecondHand);
    void goOnAfterMove();
    void play(const GameMessageModel& message);
    void setCurrentDealNumber(int number);
    void settleMove();
    void setCoffeeBreakRequestInProgress(bool inProgress);
    void announceCoffeeBreak();

    void lookAhead(const GameMessageModel& message);
    void noteWhoMoves(const GameMessageModel& message);
    /// Between two deals the game waits for who takes a coffee break; else the time that runs is longer by
    /// it.
    void takeBreak(int peek, int userId, int seconds);

    void actionGameState(int state);
    void actionJoin(const GameMessageModel& message);
    void actionLeaveGameUser(const GameMessageModel& message);
    void actionIncRating(const GameMessageModel& message);
    void actionNewRating(const GameMessageModel& message);
    void actionWonChipBonus(const GameMessageModel& message);
    void showTileMeldedArr(const QString& side, const QList<int>& tileIds);
    void lockTilesArr(const QString& side, const QList<int>& tileIds);
    void unlockTilesArr(const QString& side, const QList<int>& tileIds);
    void takeWindsOf(const GameSnapshotModel& snapshot);
    void takeNewSeats();
    void rotatePlayers();

    MessageQueue m_queue;
    /// When the game has last ended to wait for him to come back.
    double m_waitedUntil = 0;
    Turn m_turn;
    SentMove m_sentMove{myUserID};
    /// Holds the ratings, the winnings and the use of the open wall.
    GameDataLVO m_results;
    QString m_localDealState = LOCAL_DEAL_INACTIVE;
    int m_currentDealNumber = 0;
    int m_autoPassOption = -1;
    /// The last player who was announced for the east.
    int m_dealer = 0;
    /// Seat winds that were announced and are not shown yet.
    int m_numOfUserSides = 0;
    /// The messages up to this one are part of the snapshot: they only tell what is on offer.
    int m_snapshotPeek = NoSnapshot;
    /// The last of these that was recalled.
    int m_recalledPeek = 0;
    MessageQueue::Messages m_recalled;
    /// How far the deal has come after all messages that were looked ahead. Turns are those of a played one.
    enum class Stage { Dealing, Playing, Over } m_stage = Stage::Playing;
    bool m_charlestoneIsActive = false;
    bool m_gameIsEnded = false;
    bool m_coffeeBreakAvailable = true;
    bool m_coffeeBreakRequestInProgress = false;
    mutable std::shared_ptr<GameProxy> m_gameProxy;
    mutable std::shared_ptr<UserProxy> m_userProxy;
    mutable std::shared_ptr<JackpotProxy> m_jackpotProxy;
    mutable std::shared_ptr<TournamentProxy> m_tourProxy;
};

}
