#pragma once

#include "base/scheduler.h"
#include "controls/buttons/gsbuttonbar.h"
#include "controls/grids/datagrid.h"
#include "play/controller/itableview.h"

#include <QUrl>

namespace mj {

/// The info panel: rules, round, counters and play time at a glance, the rest and the jackpot when it is
/// opened. While there is a jackpot it asks for the prize every 15 seconds.
class InGameInfo : public mj::IInGameInfo
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString gameRules READ gameRules NOTIFY changed)
    Q_PROPERTY(QString gameRulesShort READ gameRulesShort NOTIFY changed)
    Q_PROPERTY(QUrl roundWindIcon READ roundWindIcon NOTIFY changed)
    Q_PROPERTY(bool isOpened READ isOpened WRITE setIsOpened NOTIFY changed)
    Q_PROPERTY(bool jackpotAvailable READ jackpotAvailable NOTIFY changed)
    Q_PROPERTY(QString jackpotGameRulesShort READ jackpotGameRulesShort NOTIFY changed)
    Q_PROPERTY(QString jackpotPrizeText READ jackpotPrizeText NOTIFY changed)
    /// Maps of {label, value}: the top score and the own one.
    Q_PROPERTY(QVariantList jackpotRows READ jackpotRows NOTIFY changed)
    Q_PROPERTY(mj::DataGrid* participants READ participants CONSTANT)
    Q_PROPERTY(mj::GSButtonBar* bbJackpotTypes READ bbJackpotTypes WRITE setBbJackpotTypes NOTIFY changed)
    HOLDS(QString, gameName, setGameName)
    HOLDS(QString, roundWind, setRoundWind)
    HOLDS(int, dealNumber, setDealNumber)
    HOLDS(int, minPoints, setMinPoints)
    HOLDS(QString, minPtsFans, setMinPtsFans)
    HOLDS(int, riichiCounter, setRiichiCounter)
    HOLDS(bool, isJMRules, setIsJMRules)
    HOLDS(int, spectatorsCount, setSpectatorsCount)
    HOLDS(double, jackpotCurrentPrize, setJackpotCurrentPrize)
    HOLDS(std::shared_ptr<JackpotInfoModel>, jackpotInfo, setJackpotInfo)
    HOLDS(int, jackpotGameTypeId, setJackpotGameTypeId)
    /// The play time left; empty until the clock has ticked.
    HOLDS(QString, gameTimeLabel, setGameTimeLabel)
    /// The part of the play time that is used up.
    HOLDS(double, gameProgress, setGameProgress)

public:
    explicit InGameInfo(View* parent = nullptr);

    // A change of one of these asks for the jackpot anew in the next frame.

    void setCashMode(int cashMode);
    void setIsMoney(bool isMoney);
    void setGameTypeId(int gameTypeId);

    QString gameRules() const;
    QString gameRulesShort() const;
    QUrl roundWindIcon() const;
    bool jackpotAvailable() const;
    QString jackpotGameRulesShort() const;
    QString jackpotPrizeText() const;
    QVariantList jackpotRows() const;
    void setJpParticipants(const QList<std::shared_ptr<ParticipantModel>>& participants);
    DataGrid* participants() const { return m_participants; }
    /// For a skin with a bar of the jackpot's game types; an item's `data` is its type.
    GSButtonBar* bbJackpotTypes() const { return m_jackpotTypes; }
    void setBbJackpotTypes(GSButtonBar* bar);
    void chooseJackpotType(int gameTypeId);

    bool isOpened() const { return m_isOpened; }
    void setIsOpened(bool opened);
    /// A mouse that rests on the panel opens it, and it closes a moment after the mouse has gone.
    Q_INVOKABLE void hovered(bool isOver);

    /// Without a total the clock counts on from its last setting.
    void startGameTimer(int secLeft = -1, int total = -1);
    void stopGameTimer() { m_gameTimer.stop(); }
    /// The panel has left the screen and asks for nothing more.
    void stop();

private:
    void commitLater();
    void updateState();
    void askForJackpot();
    void tick();

    DataGrid* m_participants = new DataGrid(this);
    QPointer<GSButtonBar> m_jackpotTypes;
    int m_cashMode = 30;
    bool m_isMoney = false;
    int m_gameTypeId = 0;
    int m_jackpotCurrentGameTypeId = 0;
    bool m_isOpened = false;
    qint64 m_endSecond = 0;
    int m_totalSeconds = 0;
    Scheduler::Id m_commit = 0;
    Scheduler::Id m_hover = 0;
    Timer m_jackpotTimer{this, 15000, [this] { askForJackpot(); }};
    Timer m_gameTimer{this, 1000, [this] { tick(); }};
};

}
