#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// Leads the player through the Charleston. Answers {action, value}.
class CharlestonePopup : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString currentState READ currentState NOTIFY changed)
    Q_PROPERTY(QString text READ text NOTIFY changed)
    Q_PROPERTY(bool hasPutButton READ hasPutButton NOTIFY changed)
public:
    explicit CharlestonePopup(View* parent = nullptr);

    /// 0 "normal": the text alone; 1 "control": pass the chosen tiles; 2 "confirm": yes or no; 3 "opposite":
    /// how many tiles. Any other leaves the state as it is.
    void setType(int type);
    int type() const { return m_type; }
    const QString& currentState() const { return m_currentState; }
    const QString& text() const { return m_text; }
    void setText(const QString& text);
    bool hasPutButton() const { return m_hasPutButton; }
    void setHasPutButton(bool has);

    Q_INVOKABLE void put();
    Q_INVOKABLE void confirm(bool yes);
    Q_INVOKABLE void passAcross(int count);

Q_SIGNALS:
    void changed();

protected:
    /// The other players wait for the answer.
    bool backKeyHandler() override { return false; }

private:
    int m_type = 0;
    QString m_currentState = "normal";
    QString m_text;
    bool m_hasPutButton = false;
};

}
