#pragma once

#include "controls/popups/popupview.h"
#include "controls/screens/viewext.h"
#include "models/game/chooseroptionsset.h"
#include "models/game/gameuserinfomodel.h"
#include "models/game/jackpotinfomodel.h"
#include "models/game/participantmodel.h"
#include "play/controller/gameviewactions.h"
#include "play/controller/shownturn.h"
#include "play/controller/viewfields.h"

#include <QPointF>
#include <QSizeF>

#include <optional>

namespace mj {

class Space;

/// An entry of a side menu, of the action bar or of the options menu.
struct MenuOption {
    Q_GADGET
    VALUE(QString, label)
    /// What a choice reports: an action's name or an auto-pass value.
    VALUE(QVariant, data)
    /// The name of a picture, such as "rlm_ichow".
    VALUE(QString, icon)
    /// 0xRRGGBB for a button of the action bar, or nothing.
    VALUE(QVariant, color)

    bool operator==(const MenuOption&) const = default;
};

/// An entry of the menu that opens over a tapped tile.
struct ActMenuItem {
    Q_GADGET
    VALUE(QString, label)
    VALUE(QString, data)
    VALUE(bool, isDefault)
    /// A Qt::Key, for the controller's own use.
    VALUE(int, hotkey)

    bool operator==(const ActMenuItem&) const = default;
};

/// A kong on offer: the id that choosing it reports, and the four tiles to draw.
struct KongOption {
    int id = 0;
    QList<int> tset;
};

/// The game screen as its controllers know it. It keeps the fields that it is given; an operation does
/// nothing unless the screen overrides it. Everything that the player does comes back as an event on the
/// view: ActionEvent::ACTION (GameViewAction), KeyboardEvent, FocusEvent, and EventExt::RESIZE with a map {w,
/// h, gcw, gch}. A side is "s" (the player's own), "w", "n" or "e".
class ITableView : public mj::ViewExt
{
    Q_OBJECT
    QML_ANONYMOUS
    VIEW_WITH_FIELDS
    HOLDS(bool, isMyGame, setIsMyGame)
    HOLDS(bool, isArchive, setIsArchive)
    HOLDS(bool, isWashizuStyle, setIsWashizuStyle)
    HOLDS(bool, isJMRules, setIsJMRules)
    /// False while the waiting room is up.
    HOLDS(bool, showAvInfo, setShowAvInfo)
    /// While another player's hand is looked at.
    HOLDS(bool, isSeenFromOtherSeat, setIsSeenFromOtherSeat)
    HOLDS(int, tileStyle, setTileStyle)
    HOLDS(int, riichiCounter, setRiichiCounter)
    HOLDS(int, jmCounter, setJmCounter)
    HOLDS(int, JM_DealerChanged, setJM_DealerChanged)
    /// That tells how many dealers there were before this one.
    HOLDS(bool, isDealerKnown, setIsDealerKnown)
    HOLDS(int, renchanCounter, setRenchanCounter)
    HOLDS(int, gameTypeID, setGameTypeID, 10)
    HOLDS(bool, gameIsActive, setGameIsActive)
    /// The round wind, in upper case.
    HOLDS(QString, wind, setWind)
    HOLDS(int, dealNum, setDealNum)
    HOLDS(QString, gameName, setGameName)
    HOLDS(int, minPts, setMinPtsValue)
    HOLDS(QString, minPtsFans, setMinPtsFans)
    HOLDS(int, cashMode, setCashMode, 30)
    HOLDS(bool, isMoney, setIsMoney)
    HOLDS(double, jackpotCurrentPrize, setJackpotCurrentPrize)
    HOLDS(std::shared_ptr<JackpotInfoModel>, jackpotInfo, setJackpotInfo)
    HOLDS(QList<std::shared_ptr<ParticipantModel>>, jpParticipants, setJpParticipants)
    HOLDS(QList<mj::MenuOption>, autoPassOptions, setAutoPassOptions)
    HOLDS(bool, leftMenu_openMode, setLeftMenu_openMode)
    HOLDS(bool, leftMenu_grayedOut, setLeftMenu_grayedOut)
    HOLDS(bool, rightMenu_openMode, setRightMenu_openMode)
    HOLDS(bool, rightMenu_grayedOut, setRightMenu_grayedOut)
    HOLDS(QString, zoomPosition, setZoomPosition)
    HOLDS(int, spectatorsCount, setSpectatorsCount)
    HOLDS(bool, gameChatOn, setGameChatOn)
    /// "expanded" or "collapsed".
    HOLDS(QString, mainViewState, setMainViewState)
    HOLDS(QString, archiveDatePlayed, setArchiveDatePlayed)
    /// The words beside a resting mouse pointer, none for no tip, and their place on the device's screen.
    HOLDS(QString, pointerTip, setPointerTip)
    HOLDS(QPointF, pointerTipPosition, setPointerTipPosition)
    HOLDS(bool, hasHandCursor, setHasHandCursor)

public:
    using Player = std::shared_ptr<GameUserInfoModel>;
    using ViewExt::ViewExt;

    bool isTable() const final { return true; }
    bool awaitsMove() const final { return m_turn.isMine || m_turn.isSending; }
    /// Takes the keyboard.
    virtual void setFocus() {}
    /// Every call puts the menu's mark on that option, also back on the present one. Give the options first.
    virtual void setAutoPassOption(int option) { m_autoPassOption = option; }
    int autoPassOption() const { return m_autoPassOption; }
    /// The moves of the action bar, where they are not the usual ones.
    virtual void setActionButtons(const QList<MenuOption>& /*moves*/) {}
    virtual void setMinPts(int /*points*/, bool /*showFans*/ = false) {}

    /// Whom the game waits for and until when. The panel, the name plates and the action bar read it here.
    const ShownTurn& turn() const { return m_turn; }
    virtual void setTurn(const ShownTurn& turn)
    {
        m_turn = turn;
        Q_EMIT turnChanged();
    }

    /// The info panel and the seat panels; none on a screen without them.
    virtual View* iginfoPart() { return nullptr; }
    virtual View* igavsPart() { return nullptr; }

    // The table

    /// The table stays hidden until the next EventExt::RESIZE, which follows even if the size is final.
    virtual void addGameTable(Space* /*table*/) {}
    virtual void removeGameTable() {}
    /// The size of the table's area.
    virtual QSizeF gameContainer() const { return {}; }

    // Dialogs. Their answers come as actions; a close that returns a value tells whether the dialog was open.

    /// Closes all that belongs to what has ended. The waiting room counts as a screen.
    virtual void closeWith(Until /*ended*/) {}

    /// Types: 0 text only, 1 choosing tiles, 2 yes or no, 3 a count of 0 to 3.
    virtual void showCharlestone(int /*type*/, const QString& /*text*/, bool /*hasPutButton*/ = false) {}
    virtual bool closeCharlestone() { return false; }
    virtual void showChowChooser(int /*tileId*/, bool /*chow1*/, bool /*chow2*/, bool /*chow3*/) {}
    virtual bool closeChowChooser() { return false; }
    virtual void showKongSelfChooser(const QList<int>& /*tileIds*/) {}
    virtual void showKongCustomChooser(const QList<KongOption>& /*rows*/) {}
    virtual bool closeKongChooser() { return false; }
    /// The loss is what leaving costs, if it costs something. Without a name it is the whole question.
    virtual void showLeaveConfirmation(const QString& /*gameName*/, bool /*isTourGame*/ = false,
                                       const QString& /*loss*/ = {})
    {
    }
    virtual void closeLeaveConfirmation() {}
    virtual void showDefineJoker(int /*tileStyle*/) {}
    virtual bool closeDefineJoker() { return false; }
    virtual void showDeadHandConfirmation(int /*playerId*/, const QString& /*name*/, const QString& /*side*/)
    {
    }
    virtual bool closeDeadHandConfirmation() { return false; }
    /// Whether he is sure of a win that nobody has told him of.
    virtual void showMahjongQuestion() {}
    virtual bool closeMahjongQuestion() { return false; }
    virtual void showReplaceFlowers(int /*count*/) {}
    virtual void closeReplaceFlowers() {}
    /// Without a point it opens above the last touch.
    virtual void displayActMenu(const QList<ActMenuItem>& /*items*/, std::optional<QPointF> /*at*/ = {},
                                Until /*end*/ = Until::Move)
    {
    }
    virtual void removeActMenu() {}

    // Hints beside the seats, and notices in the corner. Both are plain text.

    virtual void showHint(const QString& /*side*/, const QString& /*text*/) {}
    /// All four for anything but a side.
    virtual void hideHint(const QString& /*side*/ = {}) {}
    virtual void updatePlayerHintsPositions() {}
    void placePlayerHints(double, double, double) { updatePlayerHintsPositions(); }
    /// The icon is one of BubbleGameTipLVO's, or none.
    virtual void showBubble(const QString& /*text*/, const QString& /*icon*/ = {}, int /*ms*/ = 6000) {}
    /// Takes it away before its time.
    virtual void removeBubble(const QString& /*text*/) {}

    // Clocks

    virtual void startGameTimer(int /*secondsLeft*/, int /*totalSeconds*/) {}
    virtual void stopGameTimer() {}
    virtual void setStartGameTimer(int /*seconds*/) {}
    virtual void destroyStartGameTimer() {}

    // Seats

    virtual void setPlayers(const QList<Player>& /*players*/) {}
    /// No player empties the seat's name bar.
    virtual void setPlayerInfo(const QString& /*side*/, const Player& /*player*/) {}
    virtual void setPlayerInfoPoints(const QString& /*side*/, int /*points*/) {}

Q_SIGNALS:
    void changed();
    /// Comes also while the turn's time runs, some times in a second.
    void turnChanged();

private:
    int m_autoPassOption = 0;
    ShownTurn m_turn;
};

}
