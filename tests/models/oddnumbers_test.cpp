/*
 * Gives the models extreme or incomplete records and expects totals to stop at the largest int
 * instead of overflowing.
 */
#include "models/game/pointsdescriptionmodel.h"
#include "models/shop/gameitemmodel.h"
#include "models/shop/rewardpointsmodel.h"

#include <gtest/gtest.h>

using namespace mj;

TEST(OddAnswers, SumsStopAtTheLargestNumber)
{
    const auto pack = std::make_shared<GameItemPackDTO>();
    pack->ItemsCount = INT_MAX;
    const auto item = std::make_shared<GameItemDTO>();
    item->Packs = {pack, pack};
    EXPECT_EQ(GameItemModel(item).Count(), INT_MAX);

    const auto points = std::make_shared<RewardPointsDTO>();
    points->NextCrownPts = INT_MAX;
    points->Amount = -5;
    // INT_MAX - (-5) would be 5 more than an int can hold.
    EXPECT_EQ(RewardPointsModel(points).pointsToNextCrown(), INT_MAX);
}

TEST(OddAnswers, CombinationsMayBeHugeAndNameless)
{
    const auto record = std::make_shared<PointsDescriptionDTO>();
    record->Descr =
        "<r><BfrTblCmns>" + QString("<Cmns><Pnt>2000000000</Pnt></Cmns>").repeated(2) + "</BfrTblCmns></r>";
    const PointsDescriptionModel model(record);
    // Twice 2000000000 is 4000000000, beyond the limit of 2147483647.
    EXPECT_EQ(model.Descr()->beforeFans(), INT_MAX);
    // The combinations carry no description, and a missing one must compare equal to empty text.
    EXPECT_TRUE(sameText(model.Descr()->BfrTblCmns[0].Descr, ""));
}
