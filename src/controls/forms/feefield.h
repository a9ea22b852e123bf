#pragma once

#include "controls/frame/view.h"

namespace mj {

/// An entry fee or a prize, as skins place it:
///
///     FeeFieldSkin { host: FeeField { currencyType: 2; value: 500 } }
///
/// However many inputs change in one frame, it works out its text once.
class FeeField : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    /// One of Enum::CurrencyTypes.
    Q_PROPERTY(int currencyType MEMBER m_currencyType NOTIFY inputChanged)
    Q_PROPERTY(double value MEMBER m_value NOTIFY inputChanged)
    /// Above 0 for the amount of an official tournament.
    Q_PROPERTY(int officialTourId MEMBER m_officialTourId NOTIFY inputChanged)
    /// What an official tournament without an amount shows in its place, and says when asked.
    Q_PROPERTY(QString prizeHeading MEMBER m_prizeHeading NOTIFY inputChanged)
    Q_PROPERTY(QString description MEMBER m_description NOTIFY inputChanged)

    Q_PROPERTY(QString feeLabel READ feeLabel NOTIFY committed)
    /// The name of a picture; empty for none.
    Q_PROPERTY(QString feeIcon READ feeIcon NOTIFY committed)
public:
    explicit FeeField(View* parent = nullptr);

    const QString& feeLabel() const { return m_feeLabel; }
    const QString& feeIcon() const { return m_feeIcon; }

    /// Opens the description of the prize.
    Q_INVOKABLE void showDescription();

Q_SIGNALS:
    void inputChanged();
    void committed();

private:
    void invalidate();
    void commit();

    int m_currencyType = 0;
    double m_value = -1;
    int m_officialTourId = 0;
    QString m_prizeHeading;
    QString m_description = "DESCR";

    QString m_feeLabel;
    QString m_feeIcon;
    quint64 m_commit = 0;
};

}
