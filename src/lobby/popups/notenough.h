#pragma once

#include "controls/popups/mpanel.h"
#include "models/requests/notenoughvo.h"

namespace mj {

/// Tells the player what he has too little of and offers the page of the cashier that helps.
/// Both answers leave as ActionEvents: "submit" and "close".
class NotEnough : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString caption READ caption NOTIFY changed)
    Q_PROPERTY(QString text READ text NOTIFY changed)
    Q_PROPERTY(QString btnSubmitLabel READ btnSubmitLabel NOTIFY changed)
    Q_PROPERTY(QString btnCloseLabel READ btnCloseLabel NOTIFY changed)
    Q_PROPERTY(QString iconName READ iconName NOTIFY changed)
public:
    using MPanel::MPanel;

    void setRvo(const NotEnoughVO& rvo);

    const QString& caption() const { return m_caption; }
    const QString& text() const { return m_text; }
    const QString& btnSubmitLabel() const { return m_btnSubmitLabel; }
    const QString& btnCloseLabel() const { return m_btnCloseLabel; }
    /// The picture of what is missing; empty for none.
    const QString& iconName() const { return m_iconName; }
    /// One of MenuConst::Cashier; 0 where the cashier can't help.
    int cashierPage() const { return m_cashierPage; }

    Q_INVOKABLE void act(const QString& action);

Q_SIGNALS:
    void changed();

private:
    QString m_caption;
    QString m_text;
    QString m_btnSubmitLabel;
    QString m_btnCloseLabel;
    QString m_iconName;
    int m_cashierPage = 0;
};

}
