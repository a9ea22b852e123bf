/*
 * Tests the cashier against a fake server: which page opens, what is sent, and what the user sees
 * afterwards. The fixture logs in a free member with 500 coins and offers one item with one pack.
 * open() replaces the cashier with a new one and waits until its request for offers has failed, so
 * that offers come from the test alone. Some tests call the pages directly, others click through a
 * window. Much of it concerns money: double taps, missing answers and screens closed while a
 * purchase is under way.
 */
#include "account/cashier/cashiermediator.h"

#include "account/cashier/cashiermobile.h"
#include "account/registration.h"
#include "base/log.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/zalert.h"
#include "models/requests/changescreenlvo.h"
#include "models/shop/offersmodel.h"
#include "remote/records/userinfostoredto.h"
#include "session/atserver.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/mconst.h"
#include "support/testwindow.h"

using namespace mj;

namespace {

const QString ConvertCall = "User.PurchaseChips", BuyCall = "GameItem.Buy", ItemsCall = "GameItem.GetAll";

class AtTheCashier : public AtServer
{
protected:
    AtTheCashier()
    {
        registerAccount();
        const auto info = std::make_shared<UserInfoStoreDTO>();
        info->Account = account(500, Enum::Membership::Free);
        answer("User.GetInfo", FakeServer::result(RecordPtr(info)));
        user->getInfo("key");
        step();

        // Five pieces for 150 coins; with 20 percent off a VIP pays 120.
        const auto pack = std::make_shared<GameItemPackDTO>();
        pack->Id = 70;
        pack->ItemsCount = 5;
        pack->Price = 150;
        pack->PriceCurrencyId = Enum::CurrencyTypes::GoldenCoin;
        pack->VipDiscountPc = 20;
        const auto item = std::make_shared<GameItemDTO>();
        item->Id = Enum::GameItem::TIME_BANK;
        item->Packs.append(pack);
        answer(ItemsCall, FakeServer::result(QList{item}));
    }

    static std::shared_ptr<UserAccountDTO> account(int coins, int membership)
    {
        const auto account = std::make_shared<UserAccountDTO>();
        account->Coins = coins;
        account->MemId = membership;
        return account;
    }
    // The new account arrives as the answer to a call, the way a real change would, and not by
    // setting the model.
    void accountBecomes(int coins, int membership)
    {
        answer("User.GetAccount", FakeServer::result(RecordPtr(account(coins, membership))));
        user->getAccount();
        step();
    }
    /// Leaves the cashier that is open, and opens another.
    void open(const QString& page = {})
    {
        // The old mediator goes first, and then the lists of calls and notifications are emptied,
        // so that what follows belongs to the new cashier.
        Notifier::facade().dropMediator(CashierMediator::NAME);
        server.forgetCalls();
        heard.take();
        Notifier::facade().addMediator(
            std::make_shared<CashierMediator>(&app, QVariant::fromValue(CashierRequest{page})));
        cashier = new CashierMobile(&app);
        Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, cashier);
        // Opening the cashier asks for a fresh account exactly once. take() empties the list, so
        // tests begin with nothing heard.
        EXPECT_EQ(heard.take(), "REFRESH_ACCOUNT");
        offersFail();
    }
    /// The shop can't be reached from here: the pages offer nothing but what the test sends later.
    void offersFail()
    {
        // take() removes what it returns, so each call waits for a failure that hasn't been
        // counted yet.
        EXPECT_TRUE(until([this] { return !offers.take().empty(); }));
    }
    // Stands in for the shop's answer by sending the notification that a successful request would
    // cause.
    void offer(const QVariantList& all, bool isFirstTimeBuyer)
    {
        Notifier::notify(NotifConst::MODEL::USER::GET_PURCHASE_OFFER_SUCCESS,
                         std::make_shared<OffersModel>(all, isFirstTimeBuyer, false));
    }
    template <class Page>
    Page& page() const
    {
        // The cast is to a reference, so it throws if another page is open, and the test fails at
        // once.
        return dynamic_cast<Page&>(*cashier->page());
    }
    void convert(const QString& typed)
    {
        page<ConvertCoins>().txtGCtoConvert()->setText(typed);
        page<ConvertCoins>().convert();
    }
    /// The calls so far with their arguments but the session; what comes next is a new list.
    std::string sent()
    {
        QStringList all;
        // The session is the first argument, and mid(1) leaves it out: a conversion of 12 coins
        // reads "User.PurchaseChips 12".
        for (const FakeServer::Call& call : server.calls())
            all << (QStringList(call.name) + QVariant(call.arguments.mid(1)).toStringList()).join(' ');
        server.forgetCalls();
        return all.join(", ").toStdString();
    }
    std::string openedPage()
    {
        // Body and type are read before take() empties the list. A page without a type would end
        // in a space, hence trimmed().
        const QString page = heard.body(NotifConst::SYSTEM::OPEN_PAGE) + ' ' + heard.all().last().type();
        // The exact text makes this a check for a single request too: a page opened twice would be
        // heard twice.
        EXPECT_EQ(heard.take(), "AppOpenPageUrl");
        return page.trimmed().toStdString();
    }

    MApplication app;
    CashierMobile* cashier = nullptr;
    Heard heard{{NotifConst::COMMAND::REFRESH_ACCOUNT, NotifConst::SYSTEM::OPEN_PAGE,
                 MConst::NAVIGATION::CHANGE_SCREEN}};
    // Failed offers are heard apart from the rest, so they don't disturb the exact comparisons
    // with heard.take().
    Heard offers{{NotifConst::MODEL::USER::GET_PURCHASE_OFFER_FAILED}};
};

TEST_F(AtTheCashier, OpensOnThePageThatIsAskedFor)
{
    // Tab -1 means that the page is open but no tab is selected. An empty or unknown request falls
    // back to the chips; 407 lands there too but also asks for the promotion.
    const struct {
        const char *request, *page;
        int tab;
        const char* calls;
    } cases[] = {{"", "BuyChips", 0, ""},           {"403", "BuyChips", 0, ""},
                 {"405", "BuySubscription", 2, ""}, {"406", "BuyCoins", 1, ""},
                 {"408", "ConvertCoins", -1, ""},   {"409", "BuyGameItems", -1, "GameItem.GetAll"},
                 {"nonsense", "BuyChips", 0, ""},   {"407", "BuyChips", 0, "User.GetMyPromotion"}};
    for (const auto& c : cases) {
        open(c.request);
        EXPECT_EQ(cashier->state(), c.page) << c.request;
        EXPECT_EQ(cashier->selectedTab(), c.tab) << c.request;
        EXPECT_EQ(sent(), c.calls) << c.request;
    }
    // With play money only, page 404 isn't granted, and the selection ends at 401.
    cashier->cashMode = Enum::CashSettings::ONLY_FUN;
    cashier->setSelectedPage(404);
    EXPECT_EQ(cashier->selectedPage(), 401);
}

TEST_F(AtTheCashier, AnswersBeforeTheScreenChangeNothing)
{
    // This mediator has no screen yet, while the answers for the account and the items already
    // come in.
    Notifier::facade().addMediator(std::make_shared<CashierMediator>());
    accountBecomes(1, Enum::Membership::Free);
    user->GetAllItems();
    step();
    EXPECT_EQ(heard.take(), "");
}

TEST_F(AtTheCashier, PagesKeepWhatTheyHoldAndGetWhatCameBeforeThem)
{
    open();
    TestWindow window(*cashier);
    // Kept to check later that the same page object comes back, not a new one.
    const View* chips = cashier->page();
    // The offer arrives while the chips are shown. The page for coins is opened afterwards and
    // must still know it: 20 percent off is a rate of 0.8.
    offer({QVariantMap{{"OfferType", "Basic"}, {"Status", 1}, {"PriceDiscountPc", 20}}}, false);
    ASSERT_TRUE(window.click("convertEntry"));
    ASSERT_TRUE(window.click("txtGCtoConvert"));
    window.type("25");
    ASSERT_TRUE(window.click("cashierTab1"));
    EXPECT_EQ(page<BuyCoins>().priceDiscountRate(), 0.8);
    ASSERT_TRUE(window.click("cashierTab0"));
    EXPECT_EQ(cashier->page(), chips);
    // A page that has just come up refuses taps for a moment.
    EXPECT_FALSE(chips->takesTap({})) << "it was meant for the page before";
    ASSERT_TRUE(window.click("convertEntry"));
    EXPECT_TRUE(window.waitFor("=25"));
    EXPECT_TRUE(window.waitFor("=250"));

    // The open page takes over the new balance by itself, and no further refresh is asked for.
    accountBecomes(321, Enum::Membership::VipYearly);
    EXPECT_EQ(page<ConvertCoins>().coins(), 321);
    EXPECT_EQ(heard.take(), "");
}

TEST_F(AtTheCashier, WhatHeBoughtEndsTheOfferThatLedToIt)
{
    // Requests for offers go to the shop and not to the fake server, so they are counted by their
    // line in the log.
    struct Asked : LogTarget {
        void write(const LogLine& line) override { times += line.message.contains("SEND: getPurchaseOffer"); }
        int times = 0;
    };
    const auto asked = std::make_shared<Asked>();
    Log::addTarget(asked);
    open("405");
    // Coins and membership are what they were, so this answer must not lead to another request for
    // offers.
    accountBecomes(500, Enum::Membership::Free);
    Log::removeTarget(asked);
    EXPECT_EQ(asked->times, 1) << "he has bought nothing since";
    offer({QVariantMap{{"OfferType", "Special20Pc"}, {"Status", 1}, {"PriceDiscountPc", 20}},
           QVariantMap{{"OfferType", "MembershipSale"}, {"Status", 1}, {"PriceDiscountPc", 25}}},
          true);
    auto& memberships = page<BuySubscription>();
    EXPECT_EQ(memberships.state(), "normal_android");
    EXPECT_TRUE(memberships.offerMessageVisible());

    // The membership has changed, which leads to a new request for offers. It fails, and a failure
    // tells nothing about the offer, so the message stays.
    accountBecomes(321, Enum::Membership::VipYearly);
    EXPECT_EQ(memberships.state(), "hasMembership_android");
    offersFail();
    EXPECT_TRUE(memberships.offerMessageVisible()) << "nobody has said that it is over";
    // Within five seconds the request is made again, as the next failure shows.
    step(5000);
    offersFail();
    // An empty list is an answer: the offer is over, and the chips page too is back to its plain
    // title and to rate 1.
    offer({}, false);
    EXPECT_FALSE(memberships.offerMessageVisible());
    cashier->selectTab(0);
    EXPECT_EQ(page<BuyChips>().pageTitle(), "");
    EXPECT_EQ(page<BuyChips>().priceDiscountRate(), 1);
}

TEST_F(AtTheCashier, AVipIsAskedBeforeHeBuysPremium)
{
    accountBecomes(0, Enum::Membership::VipMonthly);
    open("405");
    const auto choose = [&](const QList<QObject*>& lots) {
        qobject_cast<LotRenderer*>(lots[1])->tap();
        // The wait keeps the next tap from being taken for a second tap on the same lot.
        step(1000);
    };
    choose(page<BuySubscription>().sVip());
    EXPECT_EQ(openedPage(), "pages.Subsription memType=30");
    // No is answered first. The empty list in the second round shows that it opened nothing; after
    // yes the page is opened.
    for (const bool isSure : {false, true}) {
        choose(page<BuySubscription>().sPrem());
        EXPECT_EQ(heard.take(), "");
        ASSERT_EQ(ZAlert::openAlerts().size(), 1);
        EXPECT_EQ(ZAlert::openAlerts().first()->message(),
                  Res::getValue("Lobby.Cashier.SubscriptionPage.StillVip"));
        ZAlert::openAlerts().first()->buttonPressed(isSure ? ZAlert::YES : ZAlert::NO);
        step(500);
    }
    EXPECT_EQ(openedPage(), "pages.Subsription memType=20");
}

TEST_F(AtTheCashier, WhatCostsMoneyOpensItsPageInTheBrowser)
{
    open();
    TestWindow window(*cashier);
    const struct {
        const char *tab, *tile, *page;
    } cases[] = {{"cashierTab0", "lot3", "pages.Buy code=Chips&amount=50000"},
                 {"cashierTab1", "lot0", "pages.Buy code=Coins&amount=200"},
                 {"cashierTab2", "vip_year", "pages.Subsription memType=35"},
                 {"cashierTab2", "vip_month", "pages.Subsription memType=30"},
                 {"cashierTab2", "premium_year", "pages.Subsription memType=25"},
                 {"cashierTab2", "premium_month", "pages.Subsription memType=20"}};
    for (const auto& c : cases) {
        // The tile is tapped twice in a row, and openedPage() accepts one request, so the second
        // tap must have been ignored.
        ASSERT_TRUE(window.click(c.tab) && window.click(c.tile) && window.click(c.tile)) << c.tile;
        EXPECT_EQ(openedPage(), c.page);
        // After a second taps count again, which the next case needs.
        step(1000);
    }
    cashier->linkClicked("event:openTermsAndConditions");
    EXPECT_EQ(openedPage(), "pages.TermsAndConditions");
    cashier->linkClicked("event:openPrivacyPolicy");
    EXPECT_EQ(openedPage(), "pages.PrivacyPolicy");

    // Without the prefix "event:" the link does nothing.
    cashier->linkClicked("openPrivacyPolicy");
    EXPECT_EQ(heard.take(), "");
    // The key and the button on the screen each lead to the lobby, hence two changes of screen
    // below.
    cashier->backKey();
    ASSERT_TRUE(window.click("btnBack"));
    EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, MEnum::Screen::LOBBY.str());
    EXPECT_EQ(heard.take(), "CHANGE_SCREEN CHANGE_SCREEN");
}

TEST_F(AtTheCashier, ConvertsOnlyWholeCoinsThatCanBeSent)
{
    open("408");
    // 2147483648 is one more than a signed 32-bit number holds, and 4294967297 would turn into 1
    // if it were cut to 32 bits. Less than one whole coin is refused as well.
    for (const char* typed : {"", "0", "0.9", "-5", "many", "inf", "2147483648", "4294967297"}) {
        convert(typed);
        EXPECT_EQ(sent(), "") << typed;
        EXPECT_FALSE(page<ConvertCoins>().isBusy()) << typed;
    }
    // The fraction is dropped, so 12 coins are sent. The page is busy for a while afterwards, and
    // the second conversion has to wait for that.
    convert("12.9");
    step();
    step(1000);
    // The largest amount that can be sent; the space in front does no harm.
    convert(" 2147483647");
    EXPECT_EQ(sent(), "User.PurchaseChips 12, User.PurchaseChips 2147483647");
}

TEST_F(AtTheCashier, APurchaseLeavesOnceAndTheAccountIsFetchedWhereItMayHaveChanged)
{
    // The balance is fetched after a success and also when no answer came, since the purchase may
    // have gone through. A refusal has changed nothing. Error 1314 shows neither of the two
    // alerts.
    const struct {
        /// -1 for no answer.
        int error;
        const char *then, *alert;
    } outcomes[] = {{0, "REFRESH_ACCOUNT", ""},
                    {-1, "REFRESH_ACCOUNT", "Lobby.Cashier.NoAnswer"},
                    {500, "", "Lobby.Cashier.Refused"},
                    {1314, "", ""}};
    for (const QString& call : {ConvertCall, BuyCall}) {
        open(call == BuyCall ? "409" : "408");
        const auto tap = [&] { call == BuyCall ? page<BuyGameItems>().buy(2, 70) : convert("7"); };
        for (const auto& outcome : outcomes) {
            SCOPED_TRACE(qPrintable(call + ' ' + QString::number(outcome.error)));
            server.forgetCalls();
            // The comparison serves as the number of calls to break off: 1 for the missing answer,
            // otherwise 0.
            server.breakOff(call, outcome.error < 0);
            answer(call,
                   outcome.error > 0 ? FakeServer::error(outcome.error) : FakeServer::result(QVariant()));
            tap();
            // The second tap comes before the answer and must not buy again; the count below stays
            // at 1.
            tap();
            EXPECT_TRUE(cashier->page()->property("isBusy").toBool());
            step();
            if (call == ConvertCall) {
                // The amount is cleared on success alone, so after a failure it needn't be typed
                // again.
                EXPECT_EQ(page<ConvertCoins>().txtGCtoConvert()->text(), outcome.error ? "7" : "");
            }
            // The page stays busy for a second after the answer: a tap after 900 ms is still
            // ignored, and 100 ms later the page is free.
            step(900);
            tap();
            EXPECT_TRUE(cashier->page()->property("isBusy").toBool()) << "a slow second tap";
            step(100);
            EXPECT_FALSE(cashier->page()->property("isBusy").toBool());
            EXPECT_EQ(server.count(call), 1);
            EXPECT_EQ(heard.take(), outcome.then);
            EXPECT_EQ(BubbleTip::shown().size(), outcome.error ? 0 : 1) << "another's outcome";
            // value(0) gives null if no alert is open, which stands for the empty text in the
            // table.
            const ZAlert* alert = ZAlert::openAlerts().value(0);
            EXPECT_EQ(alert ? alert->message() : "", *outcome.alert ? Res::getValue(outcome.alert) : "");
            // An alert left open would be taken for that of the next outcome.
            ZAlert::removeAll();
        }
    }
}

TEST_F(AtTheCashier, WhoDoubtsWhetherHeHasPaidSeesHisBalanceBeforeHePaysAgain)
{
    open("408");
    // 500 coins less the 7 converted: the purchase did go through, though its answer is lost.
    answer("User.GetAccount", FakeServer::result(RecordPtr(account(493, Enum::Membership::Free))));
    server.breakOff(ConvertCall);
    // The first two attempts to fetch the account fail, and the third, some ten seconds on,
    // succeeds.
    server.breakOff("User.GetAccount", 2);
    convert("7");
    step();
    EXPECT_EQ(heard.take(), "REFRESH_ACCOUNT");
    user->getAccount();
    step(5000);
    // While the balance is unknown the page stays busy, so he can't pay a second time on the
    // strength of the old 500.
    EXPECT_TRUE(page<ConvertCoins>().isBusy());
    EXPECT_EQ(user->playerInfo()->account()->coins(), 500);
    step(5000);
    EXPECT_FALSE(page<ConvertCoins>().isBusy());
    EXPECT_EQ(user->playerInfo()->account()->coins(), 493);
    ZAlert::removeAll();
}

TEST_F(AtTheCashier, TheNextAmountIsTypedWhenTheLastIsConverted)
{
    open("408");
    const TestWindow window(*cashier);
    const QQuickItem* field = window.waitFor("txtGCtoConvert");
    ASSERT_TRUE(field);
    // The position is noted once, so that the test can click on the spot even while the page is
    // busy.
    const QPointF at = field->mapToScene(field->boundingRect().center());
    window.clickAt(at);
    window.type("7");
    ASSERT_TRUE(window.click("btnConvert"));
    // The conversion is under way now, and the field must not accept the next amount yet.
    window.clickAt(at);
    window.type("20");
    EXPECT_FALSE(page<ConvertCoins>().txtGCtoConvert()->text().contains("20")) << "the answer would empty it";
    ASSERT_TRUE(until([&] { return page<ConvertCoins>().txtGCtoConvert()->text().isEmpty(); }));
    // The field is empty by now, so this tap has nothing to convert; nor may it bring the focus
    // back to the field.
    ASSERT_TRUE(window.click("btnConvert"));
    ASSERT_TRUE(until([&] { return !page<ConvertCoins>().isBusy(); }));
    EXPECT_FALSE(field->property("input").value<QQuickItem*>()->hasFocus())
        << "a second tap asks for no keyboard";
    // Once the page is free the field works as before, and nothing of the old amount is left in
    // front of the new one.
    ASSERT_TRUE(window.click("txtGCtoConvert"));
    window.type("20");
    EXPECT_EQ(page<ConvertCoins>().txtGCtoConvert()->text(), "20");
}

TEST_F(AtTheCashier, APurchaseOutlastsTheScreenThatItWasMadeOn)
{
    open("408");
    convert("7");
    // The first conversion has no answer yet when the second cashier opens, so the new page must
    // show itself busy from the start.
    open("408");
    EXPECT_TRUE(page<ConvertCoins>().isBusy());
    convert("7");
    // open() has forgotten the first call, so the empty list shows that the second attempt sent
    // nothing.
    EXPECT_EQ(sent(), "");
    // Even without a mediator the answer is still handled, and the account is refreshed.
    Notifier::facade().dropMediator(CashierMediator::NAME);
    step();
    EXPECT_EQ(heard.take(), "REFRESH_ACCOUNT");
}

TEST_F(AtTheCashier, APackIsBoughtFromTheWindowOfItsItem)
{
    // The list of items fails once, which brings up the button to try again.
    server.breakOff(ItemsCall);
    open("409");
    TestWindow window(*cashier);
    ASSERT_TRUE(window.click("tryAgain"));
    ASSERT_TRUE(window.waitFor("gameItem2"));
    // An item that isn't in the list opens no window.
    page<BuyGameItems>().tapItem(99);
    EXPECT_FALSE(window.find("pkWindow"));

    ASSERT_TRUE(window.click("gameItem2"));
    EXPECT_EQ(page<BuyGameItems>().pkLabel(), "Time bank");
    ASSERT_TRUE(window.click("closePacks"));
    EXPECT_FALSE(window.find("pkWindow"));

    accountBecomes(500, Enum::Membership::VipMonthly);
    ASSERT_TRUE(window.click("gameItem2"));
    // 150 coins less 20 percent.
    EXPECT_TRUE(window.waitFor("=120")) << "the price for VIP members";
    server.forgetCalls();
    // The button goes by the number of pieces, 5, but the call carries the item's id, 2, and the
    // pack's id, 70. The window closes with the purchase.
    ASSERT_TRUE(window.click("buyPack5"));
    EXPECT_FALSE(window.find("pkWindow"));
    EXPECT_EQ(sent(), "GameItem.Buy 2 70");
}

}
