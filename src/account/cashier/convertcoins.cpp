/*
 * Reads the typed amount and tells how many chips it would give, beside the balance of the
 * account. typed() parses the field and wholeCoins() cuts the result to a count that can be
 * converted, which chipsToGet() multiplies by the rate. convert() sends the typed number itself,
 * so its receiver has to do that cutting again.
 */
#include "account/cashier/convertcoins.h"

#include "models/user/useraccountmodel.h"
#include "settings/vocabulary/enum.h"

namespace mj {

ConvertCoins::ConvertCoins(View* parent)
    : View(parent)
{
    connect(m_amount, &FormField::textChanged, this, &ConvertCoins::amountChanged);
}

// Fractions are dropped: 12.7 gives 12 and 0.9 gives 0. NaN fails both comparisons and gives 0
// too.
int ConvertCoins::wholeCoins(double typed)
{
    // Beyond 32 bits the number would wrap into one that nobody typed.
    return typed >= 1 && typed < std::numeric_limits<int>::max() + 1.0 ? int(typed) : 0;
}

double ConvertCoins::typed() const
{
    const QString text = m_amount->text().trimmed();
    // An empty field is 0 and text that is no number is NaN, so the receiver of CONVERT_COINS can
    // tell the two apart.
    if (text.isEmpty()) return 0;
    bool isNumber = false;
    const double number = text.toDouble(&isNumber);
    return isNumber ? number : qQNaN();
}

int ConvertCoins::convertRange() const
{
    return Enum::ExchangeRate::COIN_TO_CHIP;
}

void ConvertCoins::setMyAccount(const std::shared_ptr<UserAccountModel>& account)
{
    m_myAccount = account;
    Q_EMIT myAccountChanged();
}

int ConvertCoins::coins() const
{
    return m_myAccount ? m_myAccount->coins() : 0;
}

int ConvertCoins::chips() const
{
    return m_myAccount ? m_myAccount->chips() : 0;
}

void ConvertCoins::setBusy(bool isBusy)
{
    if (std::exchange(m_isBusy, isBusy) != isBusy) Q_EMIT busyChanged();
}

}
