#pragma once

#include <optional>

namespace mj {

/// The balances before and after an update.
struct BalanceDifferenceVO {
    int chipsOldValue = 0;
    int chipsNewValue = 0;
    int coinsOldValue = 0;
    int coinsNewValue = 0;
    double moneyOldValue = 0;
    double moneyNewValue = 0;

    bool chipsChanged() const { return chipsOldValue != chipsNewValue; }
    bool coinsChanged() const { return coinsOldValue != coinsNewValue; }
    bool moneyChanged() const { return moneyOldValue != moneyNewValue; }
};

/// What an update of the user's data brought.
struct UserDataDifference {
    /// Unset when there was no earlier balance.
    std::optional<BalanceDifferenceVO> balance;
};

}
