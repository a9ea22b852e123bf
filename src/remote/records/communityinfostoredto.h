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
    FIELD(mj::RecordList<mj::TopHundredPlayerDTO>, TopHundred)
    FIELD(std::shared_ptr<mj::NewsDTO>, News)
    FIELD(mj::RecordList<mj::TopWinnerDTO>, Winners)
};

}
