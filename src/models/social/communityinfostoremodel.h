#pragma once

#include "models/social/tophundredplayermodel.h"
#include "models/social/topwinnermodel.h"
#include "models/user/newsmodel.h"
#include "remote/records/communityinfostoredto.h"

namespace mj {

/// The best players, the top winners and the news of one game type.
class CommunityInfoStoreModel : public Model<CommunityInfoStoreDTO>
{
    Q_OBJECT
    READS(int, type, Type)

public:
    CommunityInfoStoreModel(std::shared_ptr<CommunityInfoStoreDTO> dto, uint gameTypeId)
        : Model(std::move(dto))
        , m_gameTypeId(gameTypeId)
    {
    }

    uint gameTypeId() const { return m_gameTypeId; }
    /// Each is null when the answer had none, else the same models at every call.
    ModelList<TopHundredPlayerModel> topHundred() const;
    ModelList<TopWinnerModel> winners() const;
    std::shared_ptr<NewsModel> news() const;

private:
    const uint m_gameTypeId;
    mutable ModelList<TopHundredPlayerModel> m_topHundred;
    mutable ModelList<TopWinnerModel> m_winners;
    mutable std::shared_ptr<NewsModel> m_news;
};

}
