#pragma once

#include "remote/record.h"

namespace mj {

/// A line of the account statement.
class AccountTransactionDTO : public Record
{
    Q_OBJECT
    FIELD(QDateTime, DateTime)
    FIELD(int, Type)
    FIELD(double, Amount, qQNaN())
    FIELD(double, Currency, qQNaN())
    FIELD(QString, Notes)
};

}
