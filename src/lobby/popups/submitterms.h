#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// Asks the player to agree to the terms. What he does leaves as an ActionEvent.
class SubmitTerms : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isWaiting READ isWaiting WRITE setWaiting NOTIFY waitingChanged)
public:
    VIEW_ACTION(AGREE, "agree")
    VIEW_ACTION(DECLINE, "decline")
    VIEW_ACTION(SHOW_TERMS, "showTerms")
    VIEW_ACTION(OPEN_TERMS, "openTermsAndConditions")
    VIEW_ACTION(OPEN_PRIVACY_POLICY, "openPrivacyPolicy")

    using MPanel::MPanel;

    /// Whether the server still has to hear of it.
    bool isWaiting() const { return m_isWaiting; }
    void setWaiting(bool waiting);

    Q_INVOKABLE void agree() { act(AGREE); }
    Q_INVOKABLE void decline() { act(DECLINE); }
    /// A link of the message: "event:" and the action that it stands for. Any other does nothing.
    Q_INVOKABLE void linkClicked(const QString& target);

Q_SIGNALS:
    void waitingChanged();

protected:
    /// The server waits for the answer.
    bool backKeyHandler() override { return false; }

private:
    bool m_isWaiting = false;
};

}
