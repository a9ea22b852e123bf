#pragma once

#include "gamescreen/seats/gameuseravatar.h"
#include "play/controller/itableview.h"

namespace mj {

/// The turn panel: whose move it is, the seconds left of it, the time bank and the coffee break. Its state is
/// "normal" before the first countdown, then "shortLimit" or "longLimit" by the seconds left.
class InGameAvs : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    /// The player whose turn it is; none before the first turn.
    Q_PROPERTY(mj::GameUserAvatar* shownAvatar READ shownAvatar NOTIFY changed)
    /// It is not the turn of the player at the bottom.
    Q_PROPERTY(bool showsOther READ showsOther NOTIFY changed)
    HOLDS(int, secondsLeft, setSecondsLeft)
    /// How much of the move's time is used, from 0 to 1.
    HOLDS(double, progress, setProgress)
    /// The bank's seconds as shown; -1 for no bank.
    HOLDS(int, timeBank, setTimeBank, -1)
    /// The game waits for the local player.
    HOLDS(bool, callsMe, setCallsMe)
    HOLDS(QString, coffeeBreakLabel, setCoffeeBreakLabel)
    HOLDS(bool, coffeeBreakLabelVisible, setCoffeeBreakLabelVisible)

public:
    explicit InGameAvs(View* parent = nullptr);

    void setPlayers(const QList<ITableView::Player>& players);
    void setPlayerAv(const GameUserInfoModel& player);
    void changeAv(const QString& side);
    void wait4r(const QString& side, int seconds);
    GameUserAvatar* shownAvatar() const { return m_shown; }
    bool showsOther() const { return m_shown && m_shown != m_avatars.value("s"); }

    void runTimer(int seconds = 30, bool isMyMove = false);
    void pauseTimer() { m_timer.stop(); }
    /// The pause counts as time used.
    void resumeTimer() { m_timer.start(); }
    /// What the countdown goes on with after the move's time; negative for none.
    void setTimeBankTotal(int seconds) { m_tbTotalValue = seconds; }
    void displayTimeBankTotal(int seconds) { displayTimeBank(std::max(seconds, -1)); }

    void activateCoffeeBreak(int seconds);
    void disableCoffeeBreak();

Q_SIGNALS:
    void changed();

private:
    void tick();
    void displayTime(int seconds, double progress, bool beeps = false);
    void displayTimeBank(int seconds, bool beeps = false);

    QHash<QString, GameUserAvatar*> m_avatars;
    GameUserAvatar* m_shown = nullptr;
    int m_totalSeconds = 0;
    qint64 m_startSecond = 0;
    bool m_isMyMove = false;
    int m_tbTotalValue = 0;
    int m_beepedSecond = 0;
    int m_beepedBankSecond = 0;
    QList<Scheduler::Id> m_breakEnds;
    Timer m_timer{this, 250, [this] { tick(); }};
};

}
