#pragma once

#include "base/name.h"
#include "models/game/gamemessagemodel.h"
#include "models/game/gamestatemodel.h"
#include "models/game/onlinegamemodel.h"
#include "models/user/helptipsinfomodel.h"
#include "remote/records/gameindexdto.h"
#include "remote/records/gameuserpointsdto.h"
#include "remote/sendlvo.h"
#include "session/baseproxy.h"
#include "session/calls.h"

namespace mj {

class ChatProxy;
class UserProxy;

using GameUserPtr = std::shared_ptr<GameUserInfoModel>;

/// What a new table is to be like.
struct NewTable {
    int roomId = 0;
    QString name;
    QString description;
    bool hostSeat = false;
    bool forFriends = false;
    bool spectators = false;
    int timeLimit = 0;
    int roundsCount = 0;
    bool isRated = false;
    bool flowers = false;
    int minBelt = 0;
    bool isMoney = false;
    double entryFee = 0;
    int declarePoints = 0;
    bool showWinHandOnly = false;
    bool showGameHelper = false;
    int gameTypeId = 0;
    bool waitForReconnect = false;
    bool enableAutoPass = false;
};

/// The one table that the client has joined or watches, and every call about tables. The answers leave as
/// notifications; a list in their bodies is a ModelList. gameproxy.cpp knows who is at the table; the calls
/// about it, its poll and the lobby's lists each have a gameproxy_<subject>.cpp.
class GameProxy : public BaseProxy
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.model.proxy.GameProxy"};

    explicit GameProxy(const QString& name = NAME);

    /// None before the first table; stays after leaving until the next one.
    std::shared_ptr<OnlineGameModel> _joinedGame;
    /// One of Enum::GameUserStatus, -1 until the waiting room knows.
    int _myStatusInGame = -1;
    /// Everybody present, in order of arrival, hidden bots included.
    QList<GameUserPtr> users;
    /// The dice of the deal, one digit each.
    QString _dealDices;
    HelpTipsInfoModel helpTips;
    /// A poll is under way.
    bool gamIsInProgress = false;

    /// The seated players; the same records as in users.
    const QList<GameUserPtr>& players() const { return m_players; }
    int playersCount() const { return int(m_players.size()); }
    /// Without hidden bots.
    QList<GameUserPtr> usersShown() const;
    QList<GameUserPtr> playersShown() const;

    /// Null when nobody of that id is at the table.
    GameUserPtr getUserByID(int id) const;
    /// Does nothing when one of that id is here already.
    void addUser(const GameUserPtr& user);
    void removeUser(int userId);
    /// Replaces the one of that id; the new one stands last.
    void setUser(const GameUserPtr& user);

    void addPlayer(const GameUserPtr& player);
    void removePlayer(int userId);
    void removeAllPlayers();
    /// Throws when nobody of that id is seated.
    GameUserPtr getPlayerByID(int id) const;
    /// Who is drawn at that side of the screen; none if nobody is.
    GameUserPtr getPlayerBySide(const QString& side) const;
    /// By seat wind, now and before the last change of seats; both throw when nobody has it.
    GameUserPtr getPlayerByRealside(const QString& side) const;
    GameUserPtr getPlayerByOldSide(const QString& side) const;
    /// Turns the screen sides so that this player is drawn at the south. Starts from the sides as they are:
    /// a second call turns them on.
    void rotatePlayers(int customPlayerID);

    void clearForNewGame();
    void clearJoinedGameData();
    void exitGame() { clearForNewGame(); }
    /// The players as the diagnostics show them.
    QString getDebugInfoPlayers() const;

    /// The last game message received: the next poll asks for what follows it.
    int messageID() const { return m_messageID; }
    void setMessageID(int id) { m_messageID = id; }
    /// Whether the start of the game was seen while waiting; else a snapshot has to tell how it stands.
    bool isStarted() const { return m_isStarted; }
    void setIsStarted(bool isStarted) { m_isStarted = isStarted; }
    /// The totals of the game, a null list before the first.
    const RecordList<GameUserPointsDTO>& points() const { return m_points; }
    void setPoints(const RecordList<GameUserPointsDTO>& points) { m_points = points; }
    bool hiddenReportSended() const { return m_hiddenReportSended; }
    void setHiddenReportSended(bool sent) { m_hiddenReportSended = sent; }
    int dealState() const { return m_dealState; }
    void setDealState(int state) { m_dealState = state; }
    const QString& sideMoveNow() const { return m_sideMoveNow; }
    void setSideMoveNow(const QString& side);
    /// One of States::Game; the setter ignores what is none.
    int currentGameState() const { return m_currentGameState; }
    void setCurrentGameState(int state);

    /// Looked up at the first use.
    UserProxy& userProxy() const;
    ChatProxy& chatProxy() const;

    /// Makes this the joined table. Answers to what was asked before are late from here on, even when it is
    /// the same table.
    void beginVisit(const std::shared_ptr<OnlineGameModel>& table);
    /// Counts the tables that were joined or watched.
    int visit() const { return m_visit; }
    /// A way to a table waits for the server's answer. Until then all others do nothing.
    bool isJoining = false;

    // The table
    void join(int roomId, int gameId);
    void watch(int roomId, int gameId);
    void getGameState(int roomId, int gameId, bool withSettings, int rType, int requestAttempt = 0);
    void ownerSeat(int roomId, int gameId, int userId, const QString& side);
    void ownerDrop(int roomId, int gameId, const QString& side);
    void getSettings(int roomId, int gameId);
    void requestSeat(int roomId, int gameId);
    void takeSeat(int roomId, int gameId);
    void start(int roomId, int gameId);
    void playAgain(int roomId, int gameId);
    /// Ends in LEAVE_GAME_SUCCESS whatever the server says, unless another table has been entered by then.
    void leave(int roomId, int gameId);
    void GetTotalPoints(int roomId, int gameId);
    /// Asks for the messages of table and chat since the last ones. Does nothing while a poll is under way.
    void gam(int roomId, int gameId, int requestAttempt = 0);
    void makeMove(int roomId, int gameId, const QString& move, int tile, int turn, int requestAttempt = 0);
    /// The same for the second hand that a player has in the game for two.
    void makeMove_clone(int roomId, int gameId, const QString& move, int tile, int turn,
                        int requestAttempt = 0);
    void replaceFlowers(int roomId, int gameId, int count);
    /// Only the answer about the deal that was asked for last is announced.
    void dealSnapshot(int roomId, int gameId, int dealNumber, int requestAttempt = 0);
    void gameSnapshot(int roomId, int gameId, int requestAttempt = 0);
    void changeAutoPassMode(int roomId, int gameId, int mode);
    void closePausedGame(int roomId, int gameId);

    // The lobby
    void create(const NewTable& table);
    void create2(const NewTable& table);
    void getAll(int tabId);
    void findOnlineUser(const QString& pattern);
    /// The scope is one of Enum::GameMode.
    void getGames(int scope, int gameTypeId, int roomId, bool isAutoRefresh = false);
    void getMyGames();
    void GetWaitingGames(int scope, int gameTypeId, int roomId);
    void joinUser(int roomId, int gameId, const QString& userName);
    void requestAutoSeat();
    /// No screen calls it. Confirm the meaning and order of the arguments with the server before one does.
    void GetInviteUsersList(int gameTypeId, bool friendsOnly, int minBelt, const QString& namePattern);
    void getHelpTips(int languageId = 10);
    /// The request whose list is being announced: a screen that has moved on to another choice knows by it
    /// that the list is not the one it waits for. None outside such a notification.
    const SendLVOPtr& answeredRequest() const { return m_answeredRequest; }

private:
    static inline const QString Category = "GameProxy";

    static void showTrace(const QString& text);
    const QString& key() const;
    /// Makes a call; an error on the way is reported and goes no further.
    template <class Work>
    static void sending(const char* operation, Work&& work)
    {
        reporting(NAME.str() + '.' + operation, std::forward<Work>(work));
    }
    /// The responder of a call. Without a site, the handler names in reports are made from the operation.
    Responder heard(const QString& operation, OnAnswer valid = {}, OnFailure failed = &CallFailure::report,
                    CallSite site = {});
    static CallSite at(const char* answer, const char* fault);
    /// Whether the request was for a table other than the one that is joined now, or made in an earlier
    /// visit.
    bool isOutdated(const SendLVO& request, int visit) const;
    void sendMove(bool isClone, int roomId, int gameId, const QString& move, int tile, int turn,
                  int requestAttempt);
    void onGam(const SResult& answer, int chatId, int visit);
    void onGamFailed(const CallFailure& failure, int visit);
    static CallOutcome ownerMoved(const QString& operation);
    void createTable(const QString& operation, const QString& title, const NewTable& table,
                     const std::function<void(const QString&)>& tell);
    /// Announces the tables or users of an answer that are to be kept.
    template <class Model>
    OnAnswer announces(const Topic<ModelList<Model>>& topic, bool (*keep)(const Model&));

    QList<GameUserPtr> m_players;
    int m_visit = 0;
    int m_messageID = 0;
    bool m_isStarted = false;
    int m_currentGameState = 0;
    RecordList<GameUserPointsDTO> m_points;
    bool m_hiddenReportSended = false;
    int m_dealState = 0;
    int m_dealAskedFor = 0;
    QString m_sideMoveNow = "";
    SendLVOPtr m_answeredRequest;
    mutable std::shared_ptr<UserProxy> m_userProxy;
    mutable std::shared_ptr<ChatProxy> m_chatProxy;
};

}
