#pragma once

#include "remote/record.h"
#include "remote/records/newsdto.h"
#include "remote/records/tophundredplayerdto.h"
#include "remote/records/topwinnerdto.h"

namespace mj {

/// The community page of one game type.
class CommunityInfoStoreDTO : public Record
{
    Q_OBJECT
    FIELD(int, Type)
    FIELD(RecordList<TopHundredPlayerDTO>, TopHundred)
    FIELD(std::shared_ptr<NewsDTO>, News)
    FIELD(RecordList<TopWinnerDTO>, Winners)
};

}
