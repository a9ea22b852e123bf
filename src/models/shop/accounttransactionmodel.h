#pragma once

#include "models/model.h"
#include "remote/records/accounttransactiondto.h"

namespace mj {

/// A line of the account statement.
class AccountTransactionModel : public Model<AccountTransactionDTO>
{
    Q_OBJECT
    READS(QDateTime, dateTime, DateTime)
    READS(int, type, Type)
    READS(double, amount, Amount)
    READS(double, currency, Currency)
    READS(QString, notes, Notes)

public:
    using Model::Model;
};

}
