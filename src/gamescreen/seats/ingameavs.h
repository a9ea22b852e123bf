#pragma once

#include "gamescreen/seats/gameuseravatar.h"
#include "play/controller/itableview.h"

namespace mj {

/// The turn panel: whom the game waits for, the seconds left and the time bank, the coffee break, and the
/// wait for a player who has lost the connection. It shows the table's turn and beeps its last seconds.
class InGameAvs : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The player it is about; none when nobody can tell, as while others may claim a discard.
    Q_PROPERTY(mj::GameUserAvatar* shownAvatar READ shownAvatar NOTIFY changed)
    Q_PROPERTY(bool isShown READ isShown NOTIFY changed)
    /// The game waits for the local player.
    Q_PROPERTY(bool callsMe READ callsMe NOTIFY changed)
    /// It counts down to the next deal.
    Q_PROPERTY(bool isBetweenDeals READ isBetweenDeals NOTIFY changed)
    Q_PROPERTY(bool isPause READ isPause NOTIFY changed)
    /// The key of the words; without one the player's name stands there.
    Q_PROPERTY(QString wordsKey READ wordsKey NOTIFY changed)
    /// -1 when nobody knows.
    Q_PROPERTY(int secondsLeft READ secondsLeft NOTIFY changed)
    /// The part of the time that is left.
    Q_PROPERTY(double progress READ progress NOTIFY changed)
    /// The bank's seconds; -1 for no bank.
    Q_PROPERTY(int timeBank READ timeBank NOTIFY changed)
    /// The seconds for which a lost player is still awaited, else 0.
    Q_PROPERTY(int secondsAwaited READ secondsAwaited NOTIFY changed)

public:
    explicit InGameAvs(ITableView* table);

    void setPlayers(const QList<ITableView::Player>& players);
    void setPlayerAv(const GameUserInfoModel& player);

    GameUserAvatar* shownAvatar() const { return m_avatars.value(turn().side); }
    bool isShown() const;
    bool callsMe() const { return turn().isMine; }
    bool isBetweenDeals() const { return turn().waits == ShownTurn::Waits::ForNextDeal; }
    /// The time of the results, which a coffee break makes longer.
    bool isPause() const { return isBetweenDeals() || turn().waits == ShownTurn::Waits::ForBreak; }
    QString wordsKey() const;
    int secondsLeft() const;
    double progress() const;
    int timeBank() const { return turn().time.bankLeft(turn().timeBank); }
    int secondsAwaited() const;

Q_SIGNALS:
    void changed();

private:
    const ShownTurn& turn() const { return m_table->turn(); }
    void follow();

    ITableView* const m_table;
    QHash<QString, GameUserAvatar*> m_avatars;
    /// The second of the own move that was last told; those of the bank are below 0.
    int m_toldSecond = 0;
};

}
