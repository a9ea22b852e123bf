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
#include "session/game/newsage.h"
#include "session/game/seatkeeper.h"
#include "session/game/whereabouts.h"
#include "session/pollsilence.h"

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
    /// The server's error for a move whose turn is over.
    static constexpr uint MoveCameTooLate = 521;

    explicit GameProxy(const QString& name = NAME);

    /// None before the first table; stays after leaving until the next one.
    std::shared_ptr<OnlineGameModel> _joinedGame;
    Whereabouts whereabouts;
    SeatKeeper seats{*this};
    /// Everybody present, in order of arrival, hidden bots included.
    QList<GameUserPtr> users;
    /// The dice of the deal, one digit each.
    QString _dealDices;
    HelpTipsInfoModel helpTips;
    /// A poll is under way.
    bool gamIsInProgress = false;
    NewsAge newsAge;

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
    bool isStarted() const { return whereabouts.hasSeenStart(); }
    void setIsStarted(bool isStarted) { whereabouts.seeStart(isStarted); }
    /// The totals of the game, a null list before the first.
    const RecordList<GameUserPointsDTO>& points() const { return m_points; }
    /// The last message that had come when they were asked for: they know all up to it, also what the table
    /// has still to show.
    int pointsPeek() const { return m_pointsPeek; }
    /// Those up to this one came too soon after the totals to tell whether the server had counted them.
    int pointsDoubtPeek() const { return m_pointsDoubtPeek; }
    void setPoints(const RecordList<GameUserPointsDTO>& points) { m_points = points; }
    bool hiddenReportSended() const { return m_hiddenReportSended; }
    void setHiddenReportSended(bool sent) { m_hiddenReportSended = sent; }
    int dealState() const { return m_dealState; }
    void setDealState(int state) { m_dealState = state; }
    const QString& sideMoveNow() const { return m_sideMoveNow; }
    void setSideMoveNow(const QString& side);
    /// One of States::Game; the setter ignores what is none.
    int currentGameState() const { return whereabouts.gameState(); }
    void setCurrentGameState(int state);

    /// Looked up at the first use.
    UserProxy& userProxy() const;
    ChatProxy& chatProxy() const;

    /// Makes this the joined table. Answers to calls that were made before are dropped from here on, even
    /// when it is the same table.
    void beginVisit(std::shared_ptr<OnlineGameModel> table);
    /// The same, for a seat there. Seats where the player waits elsewhere are given up.
    void sitDown(std::shared_ptr<OnlineGameModel> table);
    /// The player has gone from the table; its data stay. A poll that is under way is given up. So is his
    /// seat if the game hasn't begun, as a computer would play there for him; but a tournament's stays his,
    /// and so does any with `keepsSeat`.
    void endVisit(bool keepsSeat = false);
    /// Notes the running game for the next login, which is to lead back to it.
    void rememberGame() const;
    /// To be given to each call made at the table, by whichever proxy. Between two tables there is one too.
    Visit visit() const { return m_visit; }
    /// A way to a table waits for the server's answer. Until then all others do nothing.
    bool isJoining() const { return isOut(WayToTable) || isOut("takeSeat"); }
    /// The wish to come to a table, for whoever makes such a call. None while another one is out.
    Wish wishForTable() { return m_wishes.make(WayToTable); }
    /// The call of a service that gives seats.
    struct SeatCall {
        int roomId = 0;
        int gameId = 0;
        /// Such a seat is never given back without the player's wish.
        bool isTournament = false;
        /// Its `failed` runs once it is certain that the player doesn't get there.
        CallOutcome outcome = {};
        /// Makes one attempt: to sit down, or to return to a seat that is his.
        std::function<void(const Responder& heard, int attempt, bool hasSeat)> send = {};
    };
    /// The way to every seat. If the answer is lost, the list of the player's tables tells whether he sits
    /// there; a seat that he doesn't reach is given back, unless its game has begun. For `from` see
    /// SeatKeeper::goTo().
    void askForSeat(const SeatCall& call, bool hasSeat = false, int from = 0);
    /// The way out of every seat. Sends `word` at the end, whatever the server answers.
    void leaveSeat(int gameId, const Topic<>& word, CallOutcome outcome, const SendAttempt& sendLeave);

    // The table
    /// With a seat there he returns to it, and may try more than once.
    void join(int roomId, int gameId, bool hasSeat = false);
    void watch(int roomId, int gameId);
    void getGameState(int roomId, int gameId, bool withSettings, int rType);
    void ownerSeat(int roomId, int gameId, int userId, const QString& side);
    void ownerDrop(int roomId, int gameId, const QString& side);
    /// Of any table. Who taps on one brings what to complain of.
    void getSettings(int roomId, int gameId, const QString& complaint = {});
    void requestSeat(int roomId, int gameId);
    void takeSeat(int roomId, int gameId);
    void start(int roomId, int gameId);
    void playAgain(int roomId, int gameId);
    /// Ends in LEAVE_GAME_SUCCESS whatever the server says.
    void leave(int roomId, int gameId);
    void GetTotalPoints(int roomId, int gameId);
    /// Asks for the messages of table and chat since the last ones. Does nothing while a poll is under way.
    void gam(int roomId, int gameId, int requestAttempt = 0);
    /// What becomes of a move that isn't answered.
    enum class Sends {
        Repeatedly, ///< it goes again, unless the server could take it twice
        Once,       ///< the server could take this one twice, too
        Again       ///< it went once before; now it may be repeated
    };
    /// Sends nothing, and says so, while another move of that turn is out. Several that belong together share
    /// a wish.
    bool makeMove(int roomId, int gameId, const QString& move, int tile, int turn, const Wish& wish = {},
                  Sends sends = {});
    /// The same for the second hand that a player has in the game for two.
    bool makeMove_clone(int roomId, int gameId, const QString& move, int tile, int turn);
    Wish wishToMove(int turn) { return m_wishes.make(moveIn(turn), m_moves); }
    /// The news have told what became of his move: an answer would come late.
    void settleMoves() { m_moves = std::make_shared<int>(); }
    /// Answers a question once, which the table's news may repeat before this answer's own is heard.
    void replaceFlowers(int roomId, int gameId, int count, int question = 0);
    /// Only the answer about the deal that was asked for last is announced. Who taps for one brings what to
    /// complain of.
    void dealSnapshot(int roomId, int gameId, int dealNumber, const QString& complaint = {});
    void gameSnapshot(int roomId, int gameId);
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
    static constexpr Name WayToTable{u"way to a table"};

    static void showTrace(const QString& text);
    const QString& key() const;
    static QString moveIn(int turn) { return QString("move %1").arg(turn); }
    /// Makes a call; an error on the way is reported and goes no further.
    template <class Work>
    static bool sending(const char* operation, Work&& work)
    {
        return reporting(NAME.str() + '.' + operation, std::forward<Work>(work));
    }
    /// Logs the call. Without a site, the handler names in reports are made from the operation.
    static CallOutcome outcome(const QString& operation, CallOutcome outcome);
    Responder heard(const QString& operation, CallOutcome outcome = {});
    static CallSite at(const char* answer, const char* fault);
    bool sendMove(bool isClone, int roomId, int gameId, const QString& move, int tile, int turn,
                  const Wish& wish, Sends sends = {});
    /// The lost answer of a call may have been a yes. Offers each of the player's tables to `takes`, until
    /// that returns true. If it never does, `none` has to report the failure; without a `none` it is reported
    /// here.
    void lookForSeat(const CallFailure& lost, const std::function<bool(const OnlineGameModel&)>& takes,
                     const std::function<void()>& none = {});
    /// Makes a function that ends the visit and sends `word`, once. If the server takes too long to answer,
    /// it runs by itself.
    std::function<void()> farewell(const Topic<>& word);
    void onGam(const SResult& answer, int chatId, const Visit& visit);
    void onGamFailed(const CallFailure& failure, const Visit& visit);
    /// Without the state of his table he would sit there for ever.
    void giveUpTable(const CallFailure& failure);
    CallOutcome ownerMoved(const QString& operation, const Wish& wish) const;
    void createTable(const QString& operation, const QString& title, const NewTable& table,
                     const std::function<void(const QString&)>& tell);
    /// Announces the tables or users of an answer that are to be kept.
    template <class Model>
    OnAnswer announces(const Topic<ModelList<Model>>& topic, bool (*keep)(const Model&));
    template <class Model>
    void announce(const Topic<ModelList<Model>>& topic, ModelList<Model> models, bool (*keep)(const Model&),
                  const SendLVOPtr& request);

    QList<GameUserPtr> m_players;
    std::shared_ptr<const void> m_visit = std::make_shared<int>();
    /// To his moves what the visit is to other calls.
    std::shared_ptr<const void> m_moves = std::make_shared<int>();
    int m_messageID = 0;
    PollSilence m_silence;
    RecordList<GameUserPointsDTO> m_points;
    int m_pointsPeek = 0;
    int m_pointsDoubtPeek = 0;
    /// The polls that have to be answered before that is known: a server may hold messages up.
    static constexpr int PollsInDoubt = 8;
    int m_pointsPolls = 0;
    /// The last message that the table's snapshot covers, until a poll has told of any.
    int m_snapshotPeek = 0;
    bool m_hiddenReportSended = false;
    int m_dealState = 0;
    int m_dealAskedFor = 0;
    QString m_sideMoveNow = "";
    SendLVOPtr m_answeredRequest;
    mutable std::shared_ptr<UserProxy> m_userProxy;
    mutable std::shared_ptr<ChatProxy> m_chatProxy;
};

}
