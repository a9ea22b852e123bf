/*
 * Plain record of a friend; Id is -1 and Rating null unless sent.
 */
#pragma once

#include "remote/record.h"
#include "remote/records/userratingdto.h"

namespace mj {

class FriendDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id, -1)
    FIELD(QString, Name)
    FIELD(QString, Status)
    FIELD(int, VodazeZoridAmt)
    FIELD(std::shared_ptr<mj::UserRatingDTO>, Rating)
};

}
