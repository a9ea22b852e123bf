#pragma once

#include "controls/popups/mpanel.h"
#include "controls/popups/zalertevent.h"

namespace mj {

class MApplication;

/// The alert box: a message, an optional title and up to four buttons. With one button it only tells
/// something and stays until it is read; a question ends with the screen on which it was asked.
class ZAlert : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString message READ message WRITE setMessage NOTIFY messageChanged)
    Q_PROPERTY(QVariantList buttons READ buttons NOTIFY buttonsChanged)
    Q_PROPERTY(int lit READ lit WRITE setLit NOTIFY buttonsChanged)
    Q_PROPERTY(double maxWidth READ maxWidth CONSTANT)
public:
    static constexpr unsigned YES = 1, NO = 2, OK = 4, CANCEL = 8;
    static constexpr int AUTOCLOSE_DELAY = 5; ///< seconds

    /// What the buttons say unless the caller knows better; they follow the language.
    inline static QString YesLabel = "Yes";
    inline static QString NoLabel = "No";
    inline static QString OkLabel = "OK";
    inline static QString CancelLabel = "Cancel";

    using Callback = std::function<void(const ZAlertEvent&)>;

    /// Labels go by flag, whatever buttons are shown: Yes, No, OK, Cancel.
    static ZAlert* show(const QString& message, const QString& title = {}, unsigned flags = OK,
                        Callback callback = {}, const QStringList& labels = {}, bool modal = false,
                        bool autoClose = false);
    static void remove(ZAlert* alert) { alert->close(); }
    static void removeAll();
    /// The oldest first.
    static QList<ZAlert*> openAlerts();

    /// Closes the alert without telling its callback.
    void remove() { close(); }
    void showButtons(unsigned flags, const QStringList& labels = {});

    bool autoClose() const { return m_autoClose; }
    void setAutoClose(bool autoClose);
    const QString& message() const { return m_message; }
    void setMessage(const QString& message);
    /// In the order of the flags: {flag, label}.
    QVariantList buttons() const { return m_buttons; }
    /// The flag of the button that stands out: the first one, unless its answer loses something. 0 for none.
    int lit() const { return m_lit.value_or(m_buttons.value(0).toMap().value("flag").toInt()); }
    void setLit(int flag);
    double maxWidth() const;

    Q_INVOKABLE void buttonPressed(unsigned flag);

Q_SIGNALS:
    void messageChanged();
    void buttonsChanged();

protected:
    int closingTime() const override { return 160; }
    bool backKeyHandler() override;

private:
    ZAlert() = default;

    QString m_message;
    QVariantList m_buttons;
    std::optional<int> m_lit;
    Callback m_callback;
    bool m_autoClose = false;
    quint64 m_closeCall = 0;
};

}
