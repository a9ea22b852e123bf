#pragma once

#include "controls/popups/mpanel.h"

#include <QPointF>

namespace mj {

/// Whether to call a player's hand dead. Answers his id.
class DeadHandConfirmationPopup : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString question READ question NOTIFY playerNameChanged)
    Q_PROPERTY(QString side READ side NOTIFY besideChanged)
    Q_PROPERTY(QPointF pointer READ pointer NOTIFY besideChanged)
public:
    using MPanel::MPanel;

    int playerId() const { return m_playerId; }
    void setPlayerId(int id) { m_playerId = id; }
    const QString& playerName() const { return m_playerName; }
    void setPlayerName(const QString& name);
    QString question() const;

    /// Has it stand beside the finger that touched a tile of "e", "n" or "w", toward the middle of the table
    /// and inside the window. For any other side it is centred.
    void placeBeside(const QString& side, const QPointF& pointer);
    const QString& side() const { return m_side; }
    const QPointF& pointer() const { return m_pointer; }

    Q_INVOKABLE void confirm() { close(true, m_playerId); }

Q_SIGNALS:
    void playerNameChanged();
    void besideChanged();

private:
    int m_playerId = 0;
    QString m_playerName;
    QString m_side;
    QPointF m_pointer;
};

}
