#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// Calls the player to the next round of his tournament.
class TourNewRoundConfirmation : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ text NOTIFY namesChanged)
    Q_PROPERTY(bool leavesGame READ leavesGame NOTIFY namesChanged)
public:
    VIEW_ACTION(JOIN, "join")
    VIEW_ACTION(CANCEL, "cancel")

    using MPanel::MPanel;

    /// The tournament, and the game that he would leave; each may be empty.
    void setNames(const QString& tournament, const QString& game);
    QString text() const;
    bool leavesGame() const { return !m_game.isEmpty(); }

Q_SIGNALS:
    void namesChanged();

protected:
    bool backKeyHandler() override;

private:
    QString m_tournament;
    QString m_game;
};

}
