#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// Whether to leave a running game. Answers the action that does it.
class LeaveGameConfirmationPopup : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString gameName READ gameName NOTIFY gameNameChanged)
    Q_PROPERTY(QString warnMessage READ warnMessage NOTIFY gameNameChanged)
    Q_PROPERTY(QString loss READ loss NOTIFY gameNameChanged)
public:
    using MPanel::MPanel;

    bool isTourGame() const { return m_isTourGame; }
    void setIsTourGame(bool is) { m_isTourGame = is; }
    const QString& gameName() const { return m_gameName; }
    void setGameName(const QString& name);
    const QString& warnMessage() const { return m_warnMessage; }
    /// What it costs, to be set before the name.
    const QString& loss() const { return m_loss; }
    void setLoss(const QString& loss) { m_loss = loss; }

    Q_INVOKABLE void confirm() { close(true, m_isTourGame ? "leaveTourGame" : "leaveGame"); }

Q_SIGNALS:
    void gameNameChanged();

private:
    bool m_isTourGame = false;
    QString m_gameName;
    QString m_warnMessage;
    QString m_loss;
};

}
