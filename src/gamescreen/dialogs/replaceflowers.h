#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// How many of the flowers in the hand to replace now. Answers {action: "replaceFlowers", value}.
class ReplaceFlowers : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString countLine READ countLine NOTIFY flowersCountChanged)
    Q_PROPERTY(int highestChoice READ highestChoice NOTIFY flowersCountChanged)
public:
    using MPanel::MPanel;

    int flowersCount() const { return m_flowersCount; }
    void setFlowersCount(int count);
    const QString& countLine() const { return m_countLine; }
    int highestChoice() const { return std::clamp(m_flowersCount, 0, 8); }

    Q_INVOKABLE void choose(int count);

Q_SIGNALS:
    void flowersCountChanged();

protected:
    /// The other players wait for the answer.
    bool backKeyHandler() override { return false; }

private:
    int m_flowersCount = -1;
    QString m_countLine;
};

}
