#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// Asks for the player's e-mail address (state "normal") and thanks him for it ("thanks").
class EmailConfirmPopup : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString email MEMBER email NOTIFY emailChanged)
    Q_PROPERTY(QString text READ text NOTIFY textChanged)
    Q_PROPERTY(bool isWaiting MEMBER m_isWaiting NOTIFY waitingChanged)
public:
    /// With the address.
    VIEW_ACTION(CHANGE_EMAIL, "changeEmail")
    VIEW_ACTION(CLOSE, "close")

    explicit EmailConfirmPopup(View* parent = nullptr);

    void setEmail(const QString& address);
    /// Whether the server's answer is awaited.
    void setWaiting(bool isWaiting);
    bool isEmailConfirmed() const { return state() == "thanks"; }
    void confirm();
    QString text() const { return isEmailConfirmed() ? m_endText : m_text; }

    QString email;

Q_SIGNALS:
    void textChanged();
    void emailChanged();
    void waitingChanged();

private:
    /// The texts stay as they are when the language changes.
    QString m_text;
    QString m_endTitle;
    QString m_endText;
    bool m_isWaiting = false;
};

}
