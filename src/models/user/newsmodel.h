/*
 * Exposes the id, title and post date of a news record for reading.
 */
#pragma once

#include "models/model.h"
#include "remote/records/newsdto.h"

namespace mj {

class NewsModel : public Model<NewsDTO>
{
    Q_OBJECT
    READS(int, id, Id)
    READS(QString, title, Title)
    READS(QDateTime, postDate, PostDate)

public:
    using Model::Model;
};

}
