/*
 * Joins a friend's record with a model of his rating, which is built once together with the
 * friend.
 */
#pragma once

#include "models/derived.h"
#include "models/user/userratingmodel.h"
#include "remote/records/frienddto.h"

namespace mj {

class FriendModel : public Model<FriendDTO>
{
    Q_OBJECT
    READS(int, id, Id)
    READS(QString, name, Name)
    READS(QString, status, Status)
    READS(int, chips, VodazeZoridAmt)

public:
    /// Needs a record.
    explicit FriendModel(std::shared_ptr<FriendDTO> dto)
        : Model(required(std::move(dto)))
        , m_rating(std::make_shared<UserRatingModel>(m_dto->Rating))
    {
    }

    // The same rating model at every call.
    std::shared_ptr<UserRatingModel> rating() const { return m_rating; }

private:
    // Built from m_dto, which the base class has already set by then, as bases are initialised
    // before members.
    const std::shared_ptr<UserRatingModel> m_rating;
};

}
