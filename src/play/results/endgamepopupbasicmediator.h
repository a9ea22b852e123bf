#pragma once

#include "base/scheduler.h"
#include "bus/mediator.h"
#include "models/game/gamedatalvo.h"
#include "models/requests/popuprequests.h"
#include "play/results/iendgamepopup.h"
#include "settings/vocabulary/enum.h"

namespace mj {

class GameProxy;
class OnlineGameModel;
class TournamentModel;
class TournamentProxy;
class UserProxy;

/// Shows the results of a deal or a game: asks for the deal's snapshot, fills the panel, carries what the
/// panel draws to the boards on the table and answers the player. His actions are in the _actions.cpp.
class EndGamePopupBasicMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.popUpWindows.EndGamePopupMediator"};

    EndGamePopupBasicMediator(View* host, const EndGamePopupRequest& request, const QString& name = NAME);

    void onAdded() override;
    void onDropped() override;
    /// Takes an EndGamePopupRequest while the panel is open.
    void activateGUI(const QVariant& request);
    /// Both tell whether their item is shown.
    bool updateOpenWallStatus();
    bool updateCoffeeBreak();

protected:
    /// An open panel over the host.
    virtual std::shared_ptr<IEndGamePopup> createGui(View& host) = 0;
    virtual void showTrace(const QString& text);

    GameProxy& gameProxy() const;
    UserProxy& userProxy() const;
    TournamentProxy& tourProxy() const;
    const OnlineGameModel& joinedGame() const;

private:
    static constexpr Name Category{u"EndGamePopupBasicMediator"};

    void setGameData(const std::shared_ptr<GameDataLVO>& gameData);
    void callDealSnapshot(int dealNumber, const QString& complaint = {});
    void handleDealSnapshotSuccess(const DealSnapshotModel& snapshot);
    void callTourSettings();
    void askForWinnersLater();
    void handleTourSettings(const TournamentModel& tournament);
    void showTourResults();
    void showWhatIsKnown();
    void updateGameItems();
    void updateMoneyCrown();

    void onPanelClick(const QVariantMap& wish);
    void onBoardAction(const QString& action, const QVariant& data);
    void onSkinEvent(const QString& action, const QVariant& data);
    void viewHand(const QString& side, bool animate);
    void followFold();
    void playAgain(int gameMode);
    void openTourResults();
    void shareWin();
    void callUploadTrace(const QString& reason);
    static void closePopup();

    std::shared_ptr<IEndGamePopup> m_gui;
    Space* m_gameTable;
    std::shared_ptr<GameDataLVO> m_firstGameData;
    GameDataLVO m_gameData;
    /// By seat wind: whether a player is shown there.
    QVariantMap m_sidesVisibility;
    /// By the winds of the deal that has ended: its results may come while those of the next are given out.
    QList<std::shared_ptr<GameUserInfoModel>> m_players;
    QStringList m_seatWinds;
    int m_dealNumberSnapshot = 0;
    int m_dealShown = 0;
    /// Those of the last request.
    bool m_hasResults = false;
    Scheduler::Id m_patience = 0;
    Scheduler::Id m_winners = 0;
    /// The results of a tournament's game. They wait a moment for the tournament's settings, which may also
    /// come later, to tell of its end.
    std::shared_ptr<EndGameDTO> m_tourResults;
    bool m_imPlayer = false;
    bool m_isFolded = false;
    QString m_viewedSide = Enum::Side::SOUTH;
    bool m_collectingTiles = false;
    bool m_isCoffeeBreakTaken = false;
    mutable std::shared_ptr<GameProxy> m_gameProxy;
    mutable std::shared_ptr<UserProxy> m_userProxy;
    mutable std::shared_ptr<TournamentProxy> m_tourProxy;
};

}
