/*
 * Checks what the account and shop models make of the server's records. Most tests fill a record,
 * wrap it in a model and read the values derived from it, often from a table of inputs and
 * expected results. A difference that recurs is the one between a model without a record, which
 * gives its defaults, and a record whose fields were not set, which may give NaN, null or 0
 * instead.
 */
#include "models/shop/accounttransactionmodel.h"
#include "models/shop/gameitemmodel.h"
#include "models/shop/offersmodel.h"
#include "models/shop/playerservicemodel.h"
#include "models/shop/userpromotioninfomodel.h"
#include "models/user/advertisemodel.h"
#include "models/user/useraccountmodel.h"
#include "settings/vocabulary/offers.h"

#include <QJsonArray>
#include <QJsonDocument>

#include <gtest/gtest.h>

using namespace mj;

namespace {

QVariantList offers(const char* json)
{
    // Text that is no JSON array gives an empty list rather than an error.
    return QJsonDocument::fromJson(json).array().toVariantList();
}

}

TEST(Account, HasRewardPointsOnlyWhenTheRecordHas)
{
    EXPECT_EQ(UserAccountModel().moneyAmt(), 0);
    EXPECT_FALSE(UserAccountModel().rewardPoints());

    const auto dto = std::make_shared<UserAccountDTO>();
    dto->RewardPts = std::make_shared<RewardPointsDTO>();
    dto->RewardPts->Amount = 5;
    const UserAccountModel account(dto);
    // The record exists but its amount was never set, which is NaN and not the 0 of a missing
    // record.
    EXPECT_TRUE(qIsNaN(account.moneyAmt()));
    ASSERT_TRUE(account.rewardPoints());
    EXPECT_EQ(account.rewardPoints()->amount(), 5);
    EXPECT_FALSE(account.rewardPointsBonus());
}

TEST(RewardPoints, LeadToTheNextCrown)
{
    const struct {
        int crown, amount, nextCrownPts, nextCrown, missing;
    } cases[] = {{0, 1200, 1500, 1, 300},
                 {4, 1500, 1500, 5, 0},
                 {5, 1600, 1500, 0, 0},
                 {-1, 0, 0, 0, 0},
                 {6, 0, 0, 0, 0}};
    for (const auto& c : cases) {
        const auto dto = std::make_shared<RewardPointsDTO>();
        dto->Crown = c.crown;
        dto->Amount = c.amount;
        dto->NextCrownPts = c.nextCrownPts;
        const RewardPointsModel points(dto);
        EXPECT_EQ(points.nextCrown(), c.nextCrown) << c.crown;
        EXPECT_EQ(points.pointsToNextCrown(), c.missing) << c.amount;
    }
    // Without a record the player counts as having no crown yet, so the next is the first.
    EXPECT_EQ(RewardPointsModel().nextCrown(), 1);
}

TEST(RewardPoints, AddUpTheBonus)
{
    const auto dto = std::make_shared<RewardPointsBonusDTO>();
    dto->CoinAmt = 500;
    dto->CoinBonusAmt = 50;
    // Coins alone do not make the dollar total known; it stays NaN until the dollar amounts are
    // set.
    EXPECT_TRUE(qIsNaN(RewardPointsBonusModel(dto).totalAmtUSD()));
    dto->UsdAmt = 10;
    dto->UsdBonusAmt = 2.5;
    const RewardPointsBonusModel bonus(dto);
    EXPECT_EQ(bonus.totalAmtCoins(), 550);
    // 500 + 50 coins are converted at 100 to the dollar, independently of the dollar amounts,
    // which add up to 12.5 on their own.
    EXPECT_DOUBLE_EQ(bonus.totalCoinsInUSD(), 5.5);
    EXPECT_EQ(bonus.totalAmtUSD(), 12.5);
    EXPECT_EQ(RewardPointsBonusModel().totalAmtUSD(), 0);
}

TEST(Promotion, SplitsItsRate)
{
    const double none = qQNaN();
    const struct {
        // The rate is dollars, a bar, then points. A missing second part is NaN but an empty one
        // is 0, spaces are ignored, a third part is dropped, and text that is no number is NaN. An
        // empty or null rate gives 0 for both.
        QString rate;
        double usd, points;
    } cases[] = {{"12.5|1000", 12.5, 1000}, {"5", 5, none}, {"1|2|3", 1, 2}, {" 4 |", 4, 0},
                 {"a|b", none, none},       {"", 0, 0},     {{}, 0, 0}};
    // NaN is not equal to itself, so two of them have to be matched explicitly.
    const auto same = [](double a, double b) { return a == b || (qIsNaN(a) && qIsNaN(b)); };
    for (const auto& c : cases) {
        const auto dto = std::make_shared<UserPromotionInfoDTO>();
        dto->Rate = c.rate;
        const UserPromotionInfoModel promotion(dto);
        EXPECT_TRUE(same(promotion.rateUSD(), c.usd)) << qPrintable(c.rate);
        EXPECT_TRUE(same(promotion.ratePoints(), c.points)) << qPrintable(c.rate);
    }
}

TEST(AccountLists, ReadTheirRecords)
{
    const auto service = std::make_shared<PlayerServiceDTO>();
    EXPECT_TRUE(PlayerServiceModel(service).ps().isNull());
    service->PS = "HELP Desk";
    EXPECT_EQ(PlayerServiceModel(service).ps(), "help desk");
    // The 1000 is the default without a record; a record that does not set the time gives 0.
    EXPECT_EQ(AdvertiseModel().showTimeSec(), 1000);
    EXPECT_EQ(AdvertiseModel(std::make_shared<AdvertiseDTO>()).showTimeSec(), 0);
}

TEST(GameItem, CountsItsPacksAndSignsThem)
{
    const auto item = std::make_shared<GameItemDTO>();
    item->Id = 3;
    EXPECT_EQ(GameItemModel(item).Count(), 0);
    EXPECT_TRUE(GameItemModel(item).Packs().isNull());
    for (int count : {3, 5, 10}) {
        const auto pack = std::make_shared<GameItemPackDTO>();
        pack->ItemsCount = count;
        item->Packs = QList(item->Packs) << pack;
    }
    const GameItemModel model(item);
    EXPECT_EQ(model.Count(), 18);
    // The packs arrive without the item's id, and the model fills it in, so that a pack on its own
    // tells what it belongs to.
    for (const auto& pack : model.Packs())
        EXPECT_EQ(pack->ItemId, 3);
}

TEST(Offers, ReadTheAnswer)
{
    // The three offers cover a fraction, which is cut to 12, a text in place of a number, which
    // becomes 0, a null type, a missing status and a type that occurs twice.
    const OffersModel model(
        offers(R"([{"PriceDiscountPc": 12.7, "AdditionalItemsPc": 20, "OfferType": "Basic"},
                                       {"PriceDiscountPc": "x", "OfferType": null, "Status": 2},
                                       {"OfferType": "Basic", "Status": 2}])"),
        true, false);
    ASSERT_EQ(model.OffersArray.size(), 3);
    const auto basic = model.getOffer(Offers::Type::Basic);
    // Of two offers of the same type, the first is found.
    EXPECT_EQ(basic, model.OffersArray[0]);
    EXPECT_EQ(basic->PriceDiscountPc, 12);
    EXPECT_EQ(basic->AdditionalItemsPc, 20);
    EXPECT_EQ(basic->Status, Offers::Status::JUST_ACTIVATED);
    EXPECT_EQ(model.OffersArray[1]->PriceDiscountPc, 0);
    EXPECT_TRUE(model.OffersArray[1]->OfferType.isNull());
    // Types are compared with regard to case.
    EXPECT_FALSE(model.getOffer("basic"));
}

TEST(Offers, KnowTheCurrentOne)
{
    const struct {
        const char* json;
        int current;
        // In these cases the current offer is the first whose status is 0 or 1, while -1 and 2 are
        // passed over. Having a current offer is not enough to be active, as the second case
        // shows.
        bool active;
    } cases[] = {
        {"[]", -1, false},
        {R"([{"OfferType": "Basic", "Status": 1}, {"OfferType": "Special20Pc", "Status": 0}])", 0, false},
        {R"([{"OfferType": "Basic", "Status": 0}, {"OfferType": "MembershipSale", "Status": 1}])", 0, true},
        {R"([{"OfferType": "Basic", "Status": -1}, {"OfferType": "MembershipSale", "Status": 2}])", -1,
         false},
        {R"([{"OfferType": "Basic", "Status": 2}, {"Status": 1}])", 1, true},
    };
    for (const auto& c : cases) {
        const OffersModel model(offers(c.json), false, false);
        // An index of -1 lies outside the list, so value() gives a null pointer, which stands for
        // no current offer.
        EXPECT_EQ(model.getCurrentOffer(), model.OffersArray.value(c.current)) << c.json;
        EXPECT_EQ(model.hasActiveOffer(), c.active) << c.json;
    }
}
