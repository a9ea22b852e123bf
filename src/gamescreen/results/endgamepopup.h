#pragma once

#include "gamescreen/results/fbshare.h"
#include "gamescreen/results/ingameitems.h"
#include "gamescreen/results/playerresults.h"
#include "gamescreen/results/seatreservingtimer.h"
#include "gamescreen/results/winnerhand.h"
#include "play/results/iendgamepopup.h"

namespace mj {

/// A button of the results as a board on the table shows it.
class ResultsButton : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString textKey MEMBER m_textKey CONSTANT)
public:
    ResultsButton(const QString& textKey, View* parent)
        : View(parent)
        , m_textKey(textKey)
    {
        setVisible(false);
    }

private:
    QString m_textKey;
};

/// The results of a deal or a game. Its cards and hand panels are seen on the boards of the table, to which
/// its controller carries them; its own skin has the buttons and the game items. The timed reveal of each new
/// set of results is in endgamepopup_reveal.cpp.
class EndGamePopup : public mj::IEndGamePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::SeatReservingTimer* seatTimer READ seatTimer CONSTANT)
    Q_PROPERTY(mj::InGameItems* gameItems READ gameItems CONSTANT)
    Q_PROPERTY(mj::FbShare* fbShare READ fbShare WRITE setFbShare NOTIFY changed)
    Q_PROPERTY(mj::ResultsButton* cPlayAgain READ cPlayAgain CONSTANT)
    Q_PROPERTY(mj::ResultsButton* gTourResults READ gTourResults CONSTANT)
    /// Of a tournament that has ended with this game.
    Q_PROPERTY(QStringList tourWinners READ tourWinners NOTIFY changed)
    Q_PROPERTY(bool imTourWinner READ imTourWinner NOTIFY changed)
    HOLDS(QString, rewardString, setRewardString, "")
    HOLDS(bool, isVisibleRewardPoints, setIsVisibleRewardPoints)
    HOLDS(bool, isReviewBox, setIsReviewBox)
    /// The reveal is over.
    HOLDS(bool, showsClose, setShowsClose)

public:
    /// Folds the results, or brings them back.
    VIEW_ACTION(ON_CLOSE, "onClose")
    VIEW_ACTION(PLAY_AGAIN, "playAgain")
    VIEW_ACTION(VIEW_TOUR_RESULTS, "viewOfficialTourResults")

    explicit EndGamePopup(View* parent = nullptr);

    void setSelectedSide(const QString& side) override;
    /// What is shown already is not revealed again, nor when the deal's snapshot completes it late.
    void setData(const std::shared_ptr<EndGameDTO>& dto) override;
    void displayMoneyCrown(bool show, const QString& text = {}, int progress = 0) override;

    const std::shared_ptr<EndGameDTO>& dto() const { return m_dto; }
    const QString& selectedSide() const { return m_selectedSide; }
    QStringList tourWinners() const { return m_dto ? m_dto->tourWinners : QStringList(); }
    bool imTourWinner() const { return m_dto && m_dto->imTourWinner; }
    /// The side whose hand is shown first, and whether the table makes a show of it.
    const QString& showSide() const { return m_showSide; }
    bool showSideAnimate() const { return m_showSideAnimate; }
    bool hasWinnerPoints() const;
    bool hasWinnerWinnings() const;
    bool isSideVisible(const QString& side) const
    {
        return m_dto && m_dto->sidesVisibility.value(side).toBool();
    }
    /// What is left of the time for which the player's seat is kept.
    int getSeatSeconds() const;

    /// Null for what is no side.
    PlayerResults* card(const QString& side) const { return m_cards.value(side); }
    WinnerHandDetails* handDetails() const { return m_handDetails; }
    WinnerHandValue* handValue() const { return m_handValue; }
    SeatReservingTimer* seatTimer() const { return m_seatTimer; }
    InGameItems* gameItems() const { return m_gameItems; }
    /// For a skin that offers to share a won game: the part follows `hasFbShare`.
    FbShare* fbShare() const { return m_fbShare; }
    void setFbShare(FbShare* part);
    ResultsButton* cPlayAgain() const { return m_playAgain; }
    ResultsButton* gTourResults() const { return m_tourResults; }

    Q_INVOKABLE void dispatchSkinEvent(const QString& action, const QVariant& data = {});

protected:
    /// Like its Close button, as soon as that is there. Until then nobody leaves the table by it, but it
    /// doesn't bring the cards back.
    bool backKeyHandler() override
    {
        if (isFolded()) return false;
        if (showsClose()) act(ON_CLOSE);
        return true;
    }

private:
    void onSkinAction(const QString& action, const QVariant& data);
    void feedParts();
    void detectSide();
    void reveal();
    void complete();
    void viewFirstHand();
    void planTimeline();
    void at(double seconds, Scheduler::Work step);
    void endSteps();
    void refreshHand();
    void showPlayer(const QString& side);
    void showButtons();
    void transfer(const QString& type, const QString& sound);
    void animateCards(const QString& step);
    void draw(const QString& action, View* part);

    std::shared_ptr<EndGameDTO> m_dto;
    QString m_selectedSide;
    QString m_showSide;
    bool m_showSideAnimate = false;
    QMap<QString, PlayerResults*> m_cards;
    WinnerHandDetails* m_handDetails = new WinnerHandDetails(this);
    WinnerHandValue* m_handValue = new WinnerHandValue(this);
    SeatReservingTimer* m_seatTimer = new SeatReservingTimer(this);
    InGameItems* m_gameItems = new InGameItems(this);
    QPointer<FbShare> m_fbShare;
    ResultsButton* m_playAgain = new ResultsButton("UI.Words.PlayAgain", this);
    ResultsButton* m_tourResults = new ResultsButton("Game.EndGame.TourResults", this);
    /// Owns the steps of the reveal that are still to come.
    QObject m_timeline;
};

}
