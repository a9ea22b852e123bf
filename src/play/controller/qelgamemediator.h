#pragma once

#include "models/requests/bubblegametiplvo.h"
#include "play/controller/gamemediatorbase.h"
#include "play/controller/itableview.h"
#include "play/controller/tablevoice.h"

namespace mj {

class ActionEvent;
class EventExt;
class GameTile;
class SpaceMobileFlex;
class TileData;
class UserSettingsModel;

/// The table layer of the game controller: it shows the messages on the 3D table and on the game screen,
/// prompts the player and turns what he does into moves. A rule variant supplies the wall and the intro, the
/// leaf the screen, the table and the waiting room.
///
/// qelgamemediator.cpp has set-up and teardown; the screen, the player's input, his moves, the messages and
/// the tiles each have a qelgamemediator_<subject>.cpp.
class QelGameMediator : public GameMediatorBase
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.mediators.QelGameMediator"};

    explicit QelGameMediator(QObject* viewComponent = nullptr, const QString& name = {});

    /// The leaf sets both; they are null before the set-up and after the teardown.
    QPointer<ITableView> _qelGameGUI;
    SpaceMobileFlex* gameTable = nullptr;

    /// The prompts: the player is to discard; he may declare or pass.
    bool meMustPut() const { return turn().mustPut(); }
    bool meMustSay() const { return turn().maySay(); }
    /// While it runs, taps and declarations are refused.
    bool isActiveStartGameTimer() const { return m_gameStart != 0; }

    bool tilePlacementIsTop() const;
    bool hasSupports() const;

    void setLocalDealState(const QString& state) override;
    void setAutoPassOption(int option) override;
    QString getDebugInfo() const override;

protected:
    /// The game screen; while there is none, one that shows nothing.
    ITableView& gui() const { return _qelGameGUI ? *_qelGameGUI : m_noScreen; }
    /// Throws while there is none.
    SpaceMobileFlex& table() const;
    UserSettingsModel& userSettings() const;
    bool isJapaneseGame() const;
    bool isWashizuStyle() const { return joinedGame().TransparencyMode() > 0; }

    // What the leaf has to supply; these throw.

    /// Gets a screen; when it is there, sets _qelGameGUI and calls initUI().
    virtual void createUI();
    /// Calls setWallLength(), sets gameTable and calls initTableUI().
    virtual void createTableUI();
    virtual void addJoiningGamePopup();
    virtual void removeJoiningGamePopup();
    virtual void addJoiningGameTournamentPopup();
    virtual void removeJoiningGameTournamentPopup();

    // What the rule variant has to supply; these throw too.

    virtual void setWallLength();
    /// Has to end with GAME_INTRO_CREATE_WALL, GAME_INTRO_CREATE_DEAD_WALL and INTRO_FINISHED.
    virtual void createIntro();
    virtual void removeIntro();
    virtual int calculateWallStartPoint();
    virtual void createDeadWall();

    // Set-up and teardown

    void initialize() override;
    /// Run again, it takes the present view and leaves no listener twice.
    virtual void initUI();
    /// The wall has lengthOfWall, whatever length is given.
    virtual void initTableUI(int wallLength = 17, int sideCount = 4);
    virtual void setWallDiscardsType();
    virtual void setGameTableSize(double width, double height);
    virtual void generateActionButtons();
    virtual void showJoinPopup();
    void preapareNewGame() override;
    void onEnterGame() override;
    void setGameSnapshot(const GameSnapshotModel& snapshot) override;
    void handleGAMFailed() override;
    virtual void handleLeaveGameClick();
    virtual void handleLeaveGameSuccess();
    void clearForNewGame() override;
    void destroy() override;

    // Around the table

    void showHint(const QString& side, const QString& text);
    /// All four for anything but a side.
    void hideHint(const QString& side = {}) { gui().hideHint(side); }
    void showBubble(const QString& text, int ms = 5000,
                    const QString& icon = BubbleGameTipLVO::ICON_EXCLAMATION);
    /// Tells of a new stage of the deal, until the next one or its first move or offer; null only ends the
    /// last such notice.
    void announce(const char* key);
    /// Silent while a snapshot is laid out.
    void playSound(const QString& soundId) { m_voice.playSound(soundId); }
    void updateAvatars();
    void updatePointsOnAvatars();
    void setStartGameTimer(int seconds) override;
    void destroyStartGameTimer() override;
    virtual void handleRoundWindChanged(const QString& wind);
    virtual void handleViewHand(const ViewHandRequest& request);
    virtual void handleLanguageChanged() { generateActionButtons(); }
    virtual void handleIntroFinished();
    void handleJackpotBasicInfo(const std::shared_ptr<JackpotInfoModel>& info) override;
    void handleJackpotBasicInfoFull(const std::shared_ptr<JackpotInfoStoreModel>& store) override;
    void showEndGamePopup(const std::shared_ptr<DealSnapshotModel>& dealSnapshot = {});
    virtual void openEndGamePopup(const std::shared_ptr<GameDataLVO>& gameData,
                                  const std::shared_ptr<DealSnapshotModel>& dealSnapshot);
    void removeEndGamePopup();
    void showActivity();
    virtual void createGameHelperTileSet();
    /// Counts the tiles anew; the kinds given lie open besides those of the seats and the discards.
    virtual void updateGameHelper(const QList<int>& alsoVisible = {});

    // Prompts and moves

    void setMoveNow(int peek, const QString& type, int playerId = 0, int tileId = 0) override;
    void displayMoveNow() override;
    void preGameAction(const GameMessageModel& message) override;
    void preStartDeal(int dealNumber, int userId) override;
    void preEndDeal(const GameMessageModel& message) override;
    void preEndGame(const GameMessageModel& message) override;
    /// The tile is of a hand that he plays, and he may discard now, whether he is asked or not.
    bool acceptsTap(const GameTile& tile) const;
    virtual void tileClick(GameTile* tile);
    /// A declaration by the name of its button; only one that is offered counts.
    virtual void playerActionMove(const QString& move);
    virtual void playerActionMove_chow();
    virtual void playerActionMove_pung();
    virtual void playerActionMove_kong();
    virtual void playerActionMove_kongSelf();
    virtual void playerActionMove_quint();
    virtual void playerActionMove_sextet();
    virtual void playerActionMove_mahjong();
    virtual void playerActionMove_mahjongSelf();
    void makeMoveFailed(const QString& move, int tile, int turn, const ErrorResultDTO* error) override;
    virtual void setDefaultAutoPassOption();
    void changeAutoPassOption(int option);
    virtual void autoSort(int playerId = 0);
    /// He chooses now, and a row that makes room later would lose his taps.
    void sortAtOnce();
    virtual void onSort_Click(const QString& side);

    // Input. Key codes are Qt::Key.

    /// An action of the screen.
    virtual void onGuiActionClick(ActionEvent& event);
    /// An action of the table.
    virtual void onActionClick(ActionEvent& event);
    virtual void onTileMouseDoubleClick(EventExt& event);
    virtual void onTableDoubleClick();
    virtual void hotKeyPressed(int keyCode, bool mustSay, bool mustPut);
    virtual void keyReleased(int keyCode, bool mustSay, bool mustPut);

    // The messages

    void newDeal(int dealNumber) override;
    void actionNewDealWind(const GameMessageModel& message) override;
    void actionDealThrownDice(const GameMessageModel& message) override;
    void actionEndTakeBlock(int userId) override;
    void actionStartDeal(const GameMessageModel& message) override;
    void actionUserIdMoveNow(const GameMessageModel& message) override;
    void actionMakeMove(int userId, const QString& move) override;
    void actionWrongMove(int userId, const QString& move) override;
    void said(int userId, const QString& text) override;
    void autoSaid(int userId, const QString& move) override;
    void waitForReconnectArr(const QStringList& entries) override;
    void notePresence(int userId, bool isHere) override;
    void actionSystemPrivateMessage(const GameMessageModel& message) override;
    void onCoffeeBreakMove(int userId) override;
    void updateUserPoints(int userId, int difference) override;
    void actionStartShowTile(const GameMessageModel& message) override;
    void actionEndShowTile() override;
    void actionEndDeal() override;
    void actionEndGame(const GameMessageModel& message) override;

    void fromWallToSlot(const QString& side, int tileId) override;
    void fromWallToDiscards(const QString& side, int tileId) override;
    void fromWallToMeldedArr(const QString& side, const QList<int>& tileIds, int group = -1) override;
    void fromWallToMelded(const QString& side, int tileId, int group = -1, bool plainMode = false,
                          bool asFlower = false) override;
    void fromDeadWallToMeldedArr(int userId, const QList<int>& tileIds, int group = -1) override;
    void fromDeadWallToMelded(int userId, int tileId, int group = -1, bool plainMode = false,
                              bool asFlower = false) override;
    void fromWallToConcealedArr(int userId, const QList<int>& tileIds) override;
    void fromWallToConcealed(const QString& side, int tileId, bool fromEnd = false,
                             bool isSnapshot = false) override;
    void fromDeadWallToConcealedArr(int userId, const QList<int>& tileIds) override;
    void fromDeadWallToConcealed(int userId, int tileId, bool isSnapshot = false) override;
    void fromConcealedToMeldedArr(const QString& side, const QList<int>& tileIds) override;
    void fromConcealedToMelded(const QString& side, int tileId, bool plainMode = false,
                               bool asFlower = false) override;
    void fromConcealedToMeldedHiddenArr(const QString& side, const QList<int>& tileIds) override;
    void fromConcealedToMeldedHidden(const QString& side, int tileId) override;
    void fromConcealedToSlot(int userId, int tileId) override;
    void fromSlotToDiscards(int userId, int tileId) override;
    void fromSlotToMelded(int userId, int tileId, bool plainMode = false) override;
    void fromSlotToConcealed(int userId, int tileId) override;
    void showTileArr(const QString& side, const QList<int>& tileIds) override;
    void showTile(const QString& side, int tileId) override;
    void showTileMelded(const QString& side, int tileId) override;
    void lockTile(const QString& side, int tileId) override;
    void unlockTile(const QString& side, int tileId) override;
    /// The tile that he has just drawn becomes one of his hand.
    void removeHilight(int userId);
    /// The keys go back to the game, unless he is writing.
    void refocusIf(bool closed);

    /// The tile that was last tapped for a discard.
    QPointer<GameTile> tileClicked;
    /// The keys belong to the chat.
    bool inputChatIsActive = false;
    /// Between two keys of who still writes: in a line that was taken from him he may look for a word, while
    /// who goes on after one that he has sent is quick.
    static constexpr double NextWordMs = 1000, NextLetterMs = 400;
    double m_typingMs = 0;
    double m_lastTyped = 0;
    bool m_isSendingLine = false;
    int m_typedKey = 0;
    bool autoSortEnabled = false;
    /// The table allows the count of the tiles that are left.
    bool stGameHelper = false;

private:
    static constexpr Name Category{u"QelGameMediator"};

    void listenToScreen();
    void listenToTable();
    void updateElementsPosition(const QSizeF& size);
    void removeJoinPopup();
    void removeTableUI();
    void callUploadTrace(const QString& occasion);
    void updateSystemInfo();
    void showVoiceChatTip(const VoiceChatTip& tip);
    void updateAutoPassOptionsUI() { gui().setAutoPassOption(autoPassOption()); }
    void updateSeats();
    /// By kind, the drawn tile last unless it lies on top.
    std::pair<bool, int> rankInHand(const TileData& tile) const;
    void setSpectatorsCount(int count) { gui().setSpectatorsCount(count); }

    bool isBeforeGame() const;
    QString costOfLeaving() const;
    ShownTurn shownTurn() const;
    /// What the turn lets him try and his tiles allow.
    QStringList tries() const;
    bool hasTilesFor(const QString& move) const;
    void showTurn(const ShownTurn& shown);
    void discard(GameTile& tile);
    void callChow(int tileId, int chow);
    void declareMahjong();
    void closeChoosers();

    bool onScreenSetting(const QString& action, const QVariant& data);
    bool onScreenLook(const QString& action);
    void showChat(bool isOn);
    void onDeclarationKey(int keyCode);
    void onKey(const KeyboardEvent& event);
    void onTileMouseOver(GameTile& tile);
    void onTileMouseOut(GameTile& tile);
    void onPlayerInfoMouseOver(const QString& side);

    void explainLateClaim(int messageType);
    void buildWall();
    void handleGameIntroCreateWall();
    void handleOpenWall(const QString& wall);
    void draw(const QString& side, int tileId, bool fromEnd, bool isSnapshot);
    void afterDraw(int userId);
    void afterMeld(const QString& side);

    mutable ITableView m_noScreen;
    TableVoice m_voice;
    Scheduler::Id m_gameStart = 0;
    /// Told as soon as it is known that no better claim has beaten the player's.
    QString m_lateClaimNotice;
    QString m_announced;
    /// He didn't move for too long.
    bool m_hasLostSeat = false;
    /// The turn in which the player was last told that the game waits for somebody.
    int m_wait4reconnectDealTurn = -1;
};

}
