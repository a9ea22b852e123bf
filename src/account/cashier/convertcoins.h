#pragma once

#include "controls/forms/formfield.h"
#include "controls/frame/view.h"

namespace mj {

class UserAccountModel;

/// The cashier's page on which coins become chips.
class ConvertCoins : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::FormField* txtGCtoConvert READ txtGCtoConvert CONSTANT)
    /// Chips for a coin.
    Q_PROPERTY(int convertRange READ convertRange CONSTANT)
    /// What the typed coins give.
    Q_PROPERTY(double chipsToGet READ chipsToGet NOTIFY amountChanged)
    Q_PROPERTY(int coins READ coins NOTIFY myAccountChanged)
    Q_PROPERTY(int chips READ chips NOTIFY myAccountChanged)
    /// A purchase is under way.
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY busyChanged)
public:
    /// With the typed number, whatever it is.
    static constexpr Name CONVERT_COINS{u"convertCoins"};

    explicit ConvertCoins(View* parent = nullptr);

    /// The coins that a typed number stands for; 0 for one that can't be converted or sent.
    static int wholeCoins(double typed);

    FormField* txtGCtoConvert() const { return m_amount; }
    int convertRange() const;
    double chipsToGet() const { return double(wholeCoins(typed())) * convertRange(); }
    const std::shared_ptr<UserAccountModel>& myAccount() const { return m_myAccount; }
    void setMyAccount(const std::shared_ptr<UserAccountModel>& account);
    int coins() const;
    int chips() const;
    bool isBusy() const { return m_isBusy; }
    void setBusy(bool isBusy);

    Q_INVOKABLE void convert() { actUp(CONVERT_COINS, typed()); }

Q_SIGNALS:
    void amountChanged();
    void myAccountChanged();
    void busyChanged();

private:
    double typed() const;

    FormField* const m_amount = new FormField(this);
    std::shared_ptr<UserAccountModel> m_myAccount;
    bool m_isBusy = false;
};

}
