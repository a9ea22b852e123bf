/*
 * Tests the pages that sell chips, coins and memberships by comparing the words on their tiles
 * with exact expected texts. A test builds a page, hands it a model made with offer() and
 * offers(), and lets shown() turn the tiles into one string. The device's version is set before a
 * page is built, while offers may change on a living page, and several tests swap them back and
 * forth to see that nothing of an old offer stays behind.
 */
#include "account/cashier/buycoins.h"
#include "account/cashier/buysubscription.h"

#include "base/clock.h"
#include "controls/frame/ui.h"
#include "models/shop/offersmodel.h"
#include "settings/vocabulary/enum.h"
#include "support/fixture.h"

using namespace mj;

namespace {

// The last two arguments are percentages: off lowers the price and more raises the quantity. In
// these tests status 1 is a running offer and 2 an ended one. Status 0 still prices the heaps, but
// doesn't bring up the line of a membership sale.
QVariant offer(const char* type, int status, int off = 0, int more = 0)
{
    return QVariantMap{
        {"OfferType", type}, {"Status", status}, {"PriceDiscountPc", off}, {"AdditionalItemsPc", more}};
}

std::shared_ptr<OffersModel> offers(const QVariantList& list, bool isFirstTime = false,
                                    bool withBonus = false)
{
    return std::make_shared<OffersModel>(list, isFirstTime, withBonus);
}

/// Two labels of each tile.
std::string shown(const QList<QObject*>& tiles, const char* first = "quantity",
                  const char* second = "priceLabel")
{
    // Trimming lets a tile with a single label stand without a stray space. A tile with neither
    // label gives an empty entry, seen as ", ," in the expected texts.
    QStringList all;
    for (const QObject* tile : tiles)
        all << (tile->property(first).toString() + ' ' + tile->property(second).toString()).trimmed();
    return all.join(", ").toStdString();
}

using SalePages = Fixture;

TEST_F(SalePages, TheLargestHeapsAreNotSoldOnIos)
{
    // The page is a temporary that lives until the whole expression is done, so it is still there
    // while shown() reads its tiles. Each call builds a new page, which sees the version set at
    // that moment.
    EXPECT_EQ(shown(BuyChips().lots()),
              "2,000 $2.00, 5,000 $5.00, 10,000 $10.00, 50,000 $50.00, 150,000 $150.00, "
              "250,000 $250.00, , Convert Coins");
    EXPECT_EQ(shown(BuyCoins().lots()),
              "200 $2.00, 500 $5.00, 1,000 $10.00, 5,000 $50.00, 10,000 $100.00, 15,000 $150.00");
    // From here on both pages must end at the heap for $50.00: chips lose those for $150.00 and
    // $250.00, coins those for $100.00 and $150.00.
    device.version = "IOS 16";
    EXPECT_EQ(shown(BuyChips().lots()),
              "2,000 $2.00, 5,000 $5.00, 10,000 $10.00, 50,000 $50.00, , Convert Coins");
    EXPECT_EQ(shown(BuyCoins().lots()), "200 $2.00, 500 $5.00, 1,000 $10.00, 5,000 $50.00");
}

TEST_F(SalePages, EachHeapLooksLargerThanTheCheaperOnes)
{
    const BuyChips chips;
    const BuyCoins coins;
    // BuyCoins is used through a pointer to BuyChips, so one loop checks both pages. The list of
    // pictures starts anew for each, so chips and coins may share some.
    for (const BuyChips* page : std::initializer_list<const BuyChips*>{&chips, &coins}) {
        QStringList pictures;
        for (const QObject* lot : page->lots()) {
            const QString picture = lot->property("picture").toString();
            // Lots without a picture are left out; otherwise two of them would count as
            // duplicates.
            if (picture.isEmpty()) continue;
            EXPECT_FALSE(Ui::instance().largePicture("assets.dpi640." + picture).isEmpty());
            pictures << picture;
        }
        // Keeps the next check from passing on an empty or short list.
        EXPECT_GE(pictures.size(), 6);
        // removeDuplicates() returns how many entries it took out, so 0 means that no two heaps of
        // the page look the same.
        EXPECT_EQ(pictures.removeDuplicates(), 0) << qPrintable(pictures.join(' '));
    }
}

TEST_F(SalePages, TheFirstRunningOfferPricesTheHeapsFromFiftyDollars)
{
    BuyCoins page;
    // The first offer has ended and is passed over, the second sets the prices, and the third
    // comes too late. So the heap of 5,000 for $50.00 becomes 5,000 * 1.20 = 6,000 for 50 * 0.80 =
    // $40.00, while the heaps below $50.00 stay as they are.
    page.setOffersModel(
        offers({offer("Special20Pc", 2, 90, 90), offer("Basic", 0, 20, 20), offer("X", 1, 50, 50)}));
    const std::string reduced =
        "200 $2.00, 500 $5.00, 1,000 $10.00, 6,000 $40.00, 12,000 $80.00, 18,000 $120.00";
    EXPECT_EQ(shown(page.lots()), reduced);
    EXPECT_EQ(page.lots()[3]->property("oldPriceLabel"), "Was $50.00");
    // An offer can end in three ways: its status changes, it is missing from the model, or there
    // is no model at all, as the last {} is a null pointer. The offer is put back at the start of
    // each round, so that every ending has something to undo.
    for (const auto& ended : {offers({offer("Basic", 2, 20, 20)}), offers({}), {}}) {
        page.setOffersModel(offers({offer("Basic", 1, 20, 20)}));
        EXPECT_EQ(shown(page.lots()), reduced);
        page.setOffersModel(ended);
        EXPECT_EQ(shown({page.lots()[3]}), "5,000 $50.00");
    }
}

TEST_F(SalePages, NoPercentageShowsABinaryFraction)
{
    BuyChips page;
    for (int percent = 0; percent < 100; ++percent) {
        page.setOffersModel(offers({offer("Basic", 1, percent, percent)}));
        // The expected text is worked out in integers, so it has no rounding of its own. The heap
        // is 150,000 for $150.00: at 1 percent the price is 150 * 99 = 14850 cents, or $148.50,
        // and the quantity 1500 * 101 = 151500, or "151,500".
        const int cents = 150 * (100 - percent);
        EXPECT_EQ(shown({page.lots()[4]}),
                  QString::asprintf("%d,%03d $%d.%02d", 15 * (100 + percent) / 10,
                                    1500 * (100 + percent) % 1000, cents / 100, cents % 100)
                      .toStdString());
    }
}

TEST_F(SalePages, TheBannerFollowsTheOffersInTheirOrder)
{
    const QString first = "Special offer for your first purchase", today = "Special offer, for 24 hours only";
    const QVariant running = offer("Special20Pc", 1), expired = offer("Special20Pc", 2);
    // The steps run on one page, so each also has to clear away the one before. The flag for a
    // first purchase, or the one for a bonus, brings up a banner even when the offer itself has
    // ended. An ended offer without a flag shows none.
    const std::pair<std::shared_ptr<OffersModel>, QString> steps[] = {
        {offers({}), {}},           {offers({expired}, true), first},        {offers({}), {}},
        {offers({running}), today}, {offers({expired}, false, true), today}, {offers({expired}), {}}};
    BuyChips page;
    for (const auto& [model, title] : steps) {
        page.setOffersModel(model);
        EXPECT_EQ(page.pageTitle(), title);
        // The steps without a banner hold a null title, which also picks the expected state here.
        EXPECT_EQ(page.state(), title.isNull() ? "normal" : "hasMessage");
    }
}

TEST_F(SalePages, MembershipsCostWhatTheSystemAndTheSaleSay)
{
    // The saving is twelve monthly prices less the yearly one: 12 * 7.95 - 79.95 = 15.45. On "AND"
    // the sale is taken off and a broken cent rounds up, so 25 percent off 79.95 is 59.9625 and
    // costs $59.97. On "IOS" the yearly prices end in .99, and a sale of 20 percent leaves them
    // unchanged.
    const struct {
        const char* system;
        int sale;
        std::string vipYear, premiumYear;
    } cases[] = {{"AND", 0, "$79.95 You save: $15.45", "$49.95 You save: $9.45"},
                 {"AND", 20, "$63.96 You save: $31.44", "$39.96 You save: $19.44"},
                 {"AND", 25, "$59.97 You save: $35.43", "$37.47 You save: $21.93"},
                 {"IOS", 0, "$79.99 You save: $15.89", "$49.99 You save: $9.89"},
                 {"IOS", 20, "$79.99 You save: $15.89", "$49.99 You save: $9.89"},
                 {"IOS", 25, "$59.99 You save: $35.89", "$37.99 You save: $21.89"}};
    for (const auto& c : cases) {
        device.version = c.system;
        BuySubscription page;
        page.setOffersModel(offers({offer("MembershipSale", 1, c.sale)}));
        const std::string month = std::string(device.version == "IOS" ? ".99" : ".95") + " Starting at:";
        EXPECT_EQ(shown(page.sVip(), "priceLabel", "saveLabel"), c.vipYear + ", $7" + month);
        EXPECT_EQ(shown(page.sPrem(), "priceLabel", "saveLabel"), c.premiumYear + ", $4" + month);
        // A running sale of 0 percent must not be announced.
        EXPECT_EQ(page.offerMessageVisible(), c.sale > 0);
    }
}

TEST_F(SalePages, TheSaleLineEndsWithTheSale)
{
    BuySubscription page;
    // A sale with status 0 stays silent, unlike an offer for the heaps with the same status.
    page.setOffersModel(offers({offer("MembershipSale", 0, 25)}));
    EXPECT_FALSE(page.offerMessageVisible());
    for (const auto& ended : {offers({offer("MembershipSale", 2, 25)}), offers({}), {}}) {
        page.setOffersModel(offers({offer("MembershipSale", 1, 25)}));
        EXPECT_EQ(page.offerMessage(),
                  "<font color='#FF0000'>Limited Time:</font> 25% Off VIP and Premium Yearly Memberships");
        page.setOffersModel(ended);
        EXPECT_FALSE(page.offerMessageVisible());
    }
    // After the last ending the yearly price has to be the full one again, not just the line gone.
    EXPECT_EQ(shown(page.sVip(), "periodLabel"), "1 year $79.95, 1 month $7.95");
}

TEST_F(SalePages, AMemberIsToldHisWholeDays)
{
    using namespace Enum::Membership;
    // Days are counted whole and cut towards zero: 36 hours give 1, and both 12 and -12 give 0. At
    // -36 hours the membership is more than a day over and the line disappears. It is also left
    // out for type -1 and for an end 365,000 days away.
    const struct {
        const char* system;
        int type, hours;
        const char *state, *line;
    } cases[] = {
        {"AND", Free, 36, "normal_android", ""},
        {"IOS", Free, 36, "normal_ios", ""},
        {"AND", -1, 36, "hasMembership_android", ""},
        {"IOS", VipYearly, 36, "hasMembership_ios", "Days left of your VIP membership: 1"},
        {"IOS", VipMonthly, 12, "hasMembership_ios", "Days left of your VIP membership: 0"},
        {"AND", PremiumYearly, -12, "hasMembership_android", "Days left of your Premium membership: 0"},
        {"AND", PremiumMonthly, -36, "hasMembership_android", ""},
        {"AND", PremiumMonthly, 24 * 365'000, "hasMembership_android", ""}};
    for (const auto& c : cases) {
        device.version = c.system;
        BuySubscription page;
        page.setMembType(c.type);
        EXPECT_EQ(page.membMessage(), "");
        // The long factor matters: 24 * 365,000 hours are 31,536,000,000 seconds, too many for a
        // 32-bit int. The hours lie half a day from the next whole day, so the moments a test
        // takes can't change the count.
        page.setMembEndDate(Clock::dateTime().addSecs(c.hours * 3600LL));
        EXPECT_EQ(page.state(), c.state);
        EXPECT_EQ(page.membMessage(), c.line);
    }
}

}
