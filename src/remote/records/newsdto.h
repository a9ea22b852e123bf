/*
 * Carries a news item's id, title and posting date, but no body text.
 */
#pragma once

#include "remote/record.h"

namespace mj {

class NewsDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id)
    FIELD(QString, Title)
    FIELD(QDateTime, PostDate)
};

}
