#pragma once

#include "base/scheduler.h"
#include "controls/buttons/gsbuttonbar.h"
#include "controls/grids/datagrid.h"
#include "play/controller/itableview.h"

#include <QUrl>

namespace mj {

/// The info panel: rules, round, counters and play time at a glance, the rest and the jackpot when it is
/// opened. Its skin reads the table's fields from the table view. While there is a jackpot it asks for the
/// prize every 15 seconds.
class InGameInfo : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    VIEW_WITH_FIELDS
    Q_PROPERTY(mj::ITableView* table READ table CONSTANT)
    Q_PROPERTY(QString gameRules READ gameRules NOTIFY changed)
    Q_PROPERTY(QString gameRulesShort READ gameRulesShort NOTIFY changed)
    Q_PROPERTY(QUrl roundWindIcon READ roundWindIcon NOTIFY changed)
    /// What stands beside the round's wind: the deal's number, in riichi that of the dealer, who may stay. 0
    /// while nobody has told it.
    Q_PROPERTY(int numberInRound READ numberInRound NOTIFY changed)
    Q_PROPERTY(bool isOpened READ isOpened WRITE setIsOpened NOTIFY changed)
    Q_PROPERTY(bool jackpotAvailable READ jackpotAvailable NOTIFY changed)
    Q_PROPERTY(QString jackpotGameRulesShort READ jackpotGameRulesShort NOTIFY changed)
    Q_PROPERTY(QString jackpotPrizeText READ jackpotPrizeText NOTIFY changed)
    /// Maps of {label, value}: the top score and the own one.
    Q_PROPERTY(QVariantList jackpotRows READ jackpotRows NOTIFY changed)
    Q_PROPERTY(mj::DataGrid* participants READ participants CONSTANT)
    Q_PROPERTY(mj::GSButtonBar* bbJackpotTypes READ bbJackpotTypes WRITE setBbJackpotTypes NOTIFY changed)
    HOLDS(int, jackpotGameTypeId, setJackpotGameTypeId)
    /// The play time left; empty until the clock has ticked.
    HOLDS(QString, gameTimeLabel, setGameTimeLabel)
    /// The part of the play time that is used up.
    HOLDS(double, gameProgress, setGameProgress)

public:
    explicit InGameInfo(ITableView* table);

    ITableView* table() const { return m_table; }
    QString gameRules() const;
    QString gameRulesShort() const;
    QUrl roundWindIcon() const;
    int numberInRound() const;
    bool jackpotAvailable() const;
    QString jackpotGameRulesShort() const;
    QString jackpotPrizeText() const;
    QVariantList jackpotRows() const;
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

Q_SIGNALS:
    void changed();

private:
    void followTable();
    void askForJackpotAnew();
    int jackpotTypeOfTable() const;
    void updateState();
    void askForJackpot();
    void tick();

    ITableView* const m_table;
    DataGrid* m_participants = new DataGrid(this);
    QPointer<GSButtonBar> m_jackpotTypes;
    /// Game type, cash mode and money: a change asks for the jackpot anew.
    std::tuple<int, int, bool> m_jackpotOf;
    bool m_isOpened = false;
    double m_endsAt = 0;
    int m_totalSeconds = 0;
    Scheduler::Id m_commit = 0;
    Scheduler::Id m_hover = 0;
    Timer m_jackpotTimer{this, 15000, [this] { askForJackpot(); }};
    Timer m_gameTimer{this, 1000, [this] { tick(); }};
};

}
