#pragma once

#include "base/countdown.h"
#include "controls/frame/mapplication.h"
#include "gamescreen/actions/blmenu.h"
#include "gamescreen/actions/dmenu.h"
#include "gamescreen/actions/gamebuttonbar.h"
#include "gamescreen/actions/movebardrag.h"
#include "gamescreen/actions/olpopupmenu.h"
#include "gamescreen/frame/bubblegametip.h"
#include "gamescreen/frame/ingamechat.h"
#include "gamescreen/frame/ingameinfo.h"
#include "gamescreen/seats/ingameavs.h"
#include "gamescreen/seats/playerbar.h"
#include "gamescreen/seats/playertip.h"

namespace mj {

class CharlestonePopup;
class ChowChooserPopup;
class DeadHandConfirmationPopup;
class DefineJokerPopup;
class KongChooserPopup;
class LeaveGameConfirmationPopup;
class MPanel;
class ReplaceFlowers;

/// The game screen: the panels, menus and dialogs around the table, which lies beneath it. It knows no rules;
/// the controllers drive it and hear of everything that the player does. Its state says where the action bar
/// stands: "leftMenu", "rightMenu" or "bottomMenu".
class QelGameView : public mj::ITableView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::InGameInfo* iginfo MEMBER m_iginfo CONSTANT)
    Q_PROPERTY(mj::InGameAvs* igavs MEMBER m_igavs CONSTANT)
    Q_PROPERTY(mj::InGameChat* chat MEMBER m_chat CONSTANT)
    Q_PROPERTY(mj::GameButtonBar* bbMove MEMBER m_bbMove CONSTANT)
    Q_PROPERTY(mj::MoveBarDrag* barDrag MEMBER m_barDrag CONSTANT)
    Q_PROPERTY(mj::DMenu* leftMenu MEMBER m_leftMenu CONSTANT)
    Q_PROPERTY(mj::DMenu* rightMenu MEMBER m_rightMenu CONSTANT)
    Q_PROPERTY(mj::PlayerBar* side_n READ northBar CONSTANT)
    Q_PROPERTY(QList<QObject*> hints READ hints CONSTANT)
    /// Where the skin shows whose turn it is and how long: a menu of a tile opens beside it.
    Q_PROPERTY(QRectF clockPlace MEMBER m_clockPlace)
    Q_PROPERTY(bool isMyActiveGame READ isMyActiveGame NOTIFY changed)
    /// One of the dialogs and menus that open above the own hand.
    HOLDS(bool, hasChoiceOpen, setHasChoiceOpen)
    /// One that all players are asked at once, so that the others' answers come beside it.
    HOLDS(bool, hasCommonQuestion, setHasCommonQuestion)
    HOLDS(bool, isNamingJoker, setIsNamingJoker)
    HOLDS(QString, lblMinPts, setLblMinPts)
    HOLDS(bool, isActiveStartGameTimer, setIsActiveStartGameTimer)
    HOLDS(QString, startGameTimer_SecondsRemain, setStartGameTimer_SecondsRemain)

public:
    explicit QelGameView(View* parent = nullptr);
    ~QelGameView() override;

    bool isMyActiveGame() const { return isMyGame() && gameIsActive() && !isArchive(); }
    QString lblGameRules() const { return m_iginfo->gameRules(); }
    /// "left", "right" or "bottom".
    const QString& menuPosition() const { return m_menuPosition; }
    void setMenuPosition(const QString& position);
    std::optional<MenuOption> autoPassOptionSelected() const;

    // The parts

    InGameInfo* iginfoPart() override { return m_iginfo; }
    InGameAvs* igavsPart() override { return m_igavs; }
    InGameChat* chat() const { return m_chat; }
    GameButtonBar* bbMove() const { return m_bbMove; }
    MoveBarDrag* barDrag() const { return m_barDrag; }
    DMenu* leftMenu() const { return m_leftMenu; }
    DMenu* rightMenu() const { return m_rightMenu; }
    BLMenu* actMenu() const { return m_actMenu; }
    OLPopupMenu* optionsMenu() const { return m_optionsMenu; }
    /// Both are null for anything but a side.
    PlayerBar* bar(const QString& side) const { return m_bars.value(side); }
    PlayerTip* hint(const QString& side) const { return m_hints.value(side); }

    // The action bar's buttons by index. An index without one is skipped.

    void setActionButtons(const QList<MenuOption>& items) override { m_bbMove->setDataProvider(items); }
    void setActionButtonsStates(const QList<bool>& enabled);
    void setActionButtonLabel(int index, const QString& label);
    void removeActionButtonsIcons();

    // What the skin tells

    Q_INVOKABLE void resized(double width, double height, double bottomBar = 0);
    /// Every press on the screen, whoever uses it.
    Q_INVOKABLE void pointerPressed(double x, double y) { m_pointer = {x, y}; }
    Q_INVOKABLE void keyChanged(int key, bool isDown);
    Q_INVOKABLE void focusChanged(bool hasFocus);
    Q_INVOKABLE void leave() { act(GameViewAction::LEAVE_GAME_CLICK); }
    /// To the left below 0, to the right above it, back at 0.
    Q_INVOKABLE void look(int direction);

    /// Keys are for the words on the table and the drawn tile.
    bool takesKey() const override;

    // ITableView

    void setFocus() override { Q_EMIT focusWanted(); }
    void setTurn(const ShownTurn& turn) override;
    void setAutoPassOption(int option) override;
    void setMinPts(int points, bool showFans = false) override;
    void addGameTable(Space* table) override;
    void removeGameTable() override;
    QSizeF gameContainer() const override;

    void closeWith(Until ended) override { MApplication::closeWith(ended); }
    void showCharlestone(int type, const QString& text, bool hasPutButton = false) override;
    bool closeCharlestone() override;
    void showChowChooser(int tileId, bool chow1, bool chow2, bool chow3) override;
    bool closeChowChooser() override;
    void showKongSelfChooser(const QList<int>& tileIds) override;
    void showKongCustomChooser(const QList<KongOption>& rows) override;
    bool closeKongChooser() override;
    void showLeaveConfirmation(const QString& gameName, bool isTourGame = false,
                               const QString& loss = {}) override;
    void closeLeaveConfirmation() override;
    void showDefineJoker(int tileStyle) override;
    bool closeDefineJoker() override;
    void showDeadHandConfirmation(int playerId, const QString& name, const QString& side) override;
    bool closeDeadHandConfirmation() override;
    void showMahjongQuestion() override;
    bool closeMahjongQuestion() override;
    void showReplaceFlowers(int count) override;
    void closeReplaceFlowers() override;
    void displayActMenu(const QList<ActMenuItem>& items, std::optional<QPointF> at = {},
                        Until end = Until::Move) override;
    void removeActMenu() override { m_actMenu->close(); }

    void showHint(const QString& side, const QString& text) override;
    void hideHint(const QString& side = {}) override;
    void updatePlayerHintsPositions() override;
    void showBubble(const QString& text, const QString& icon = {}, int ms = 6000) override;
    void removeBubble(const QString& text) override;

    void startGameTimer(int secondsLeft, int total) override { m_iginfo->startGameTimer(secondsLeft, total); }
    void stopGameTimer() override { m_iginfo->stopGameTimer(); }
    void setStartGameTimer(int seconds) override;
    void destroyStartGameTimer() override;

    void setPlayers(const QList<Player>& players) override { m_igavs->setPlayers(players); }
    void setPlayerInfo(const QString& side, const Player& player) override;
    void setPlayerInfoPoints(const QString& side, int points) override;

Q_SIGNALS:
    void focusWanted();

protected:
    void backKeyHandler() override { leave(); }
    void destroy() override;

private:
    void setUpMenus();
    void setUpSeats();
    void setUpDialogs();
    /// Hands the fields to the parts that show them.
    void feedParts();
    void reportSize();
    void showStart(int seconds);
    void placeActMenu();
    PlayerBar* northBar() const { return bar("n"); }
    QList<QObject*> hints() const { return {m_hints.begin(), m_hints.end()}; }

    InGameInfo* m_iginfo = new InGameInfo(this);
    InGameAvs* m_igavs = new InGameAvs(this);
    InGameChat* m_chat = new InGameChat(this);
    GameButtonBar* m_bbMove = new GameButtonBar(this);
    MoveBarDrag* m_barDrag = new MoveBarDrag(this);
    DMenu* m_leftMenu = new DMenu(DM::Position::TOP_LEFT, DM::Direction::RIGHT, this);
    DMenu* m_rightMenu = new DMenu(DM::Position::TOP_RIGHT, DM::Direction::LEFT, this);
    BLMenu* m_actMenu = new BLMenu(this);
    OLPopupMenu* m_optionsMenu = new OLPopupMenu(this);
    QMap<QString, PlayerBar*> m_bars;
    QMap<QString, PlayerTip*> m_hints;

    CharlestonePopup* m_charlestone = nullptr;
    ChowChooserPopup* m_chowChooser = nullptr;
    KongChooserPopup* m_kongChooser = nullptr;
    LeaveGameConfirmationPopup* m_leaveGameConfirmation = nullptr;
    DefineJokerPopup* m_defineJoker = nullptr;
    ReplaceFlowers* m_replaceFlowers = nullptr;
    DeadHandConfirmationPopup* m_deadHandConfirmation = nullptr;
    MPanel* m_mahjongQuestion = nullptr;

    Space* m_table = nullptr;
    QString m_menuPosition;
    QSizeF m_size;
    double m_bottomBar = 0;
    QPointF m_pointer;
    QPointF m_actMenuAnchor;
    QRectF m_clockPlace;
    bool m_actMenuHasPoint = false;
    bool m_wasActive = false;
    Countdown m_startCountdown{this, [this](int seconds) { showStart(seconds); }};
    Timer m_turnTimer{this, 250, [this] { Q_EMIT turnChanged(); }};
};

}
