/*
 * Walks through the cashier: its sale pages, the conversion of coins, game items and purchases
 * confirmed in a browser, and the doors that lead into it from the list and the table. The
 * balances form one chain from 10000 chips and 500 coins, so a step that is added, removed or
 * moved changes the numbers expected after it. Faults ordered from the server make the waiting,
 * failed and lost answers visible.
 */
#include "tableplayer.h"

#include "bus/notifier.h"
#include "models/requests/notenoughvo.h"
#include "remote/network.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"

#include <QDesktopServices>

using namespace mj;

namespace {

/// Takes the place of the device's browser, and confirms whatever a page asks.
class EagerBrowser : public QObject
{
    Q_OBJECT
public:
    // Qt calls the handler by the name of the method, so that name has to match the invokable one
    // below.
    EagerBrowser() { QDesktopServices::setUrlHandler("https", this, "open"); }
    // Without this Qt would go on handing https pages to an object that no longer exists.
    ~EagerBrowser() override { QDesktopServices::unsetUrlHandler("https"); }

    Q_INVOKABLE void open(const QUrl& page)
    {
        // The answer may arrive after the browser has been destroyed; the guarded pointer is null
        // then and nothing is counted.
        Network::send("POST", QNetworkRequest(page), {}, [self = QPointer(this)](const Network::Answer&) {
            if (self) ++self->m_bought;
        });
    }
    void buy(Walk& walk, const QString& tile)
    {
        // The count is taken before the click and rises only with the answer to the page, so the
        // wait ends when this very purchase has been confirmed.
        const int before = m_bought;
        walk.click(tile);
        TablePlayer(walk).await("the page of " + tile, [&] { return m_bought > before; });
    }

private:
    int m_bought = 0;
};

// Waits until both amounts are right at the same moment. An amount that is not on the screen
// counts as -1 and so matches no balance expected here.
void expectBalance(Walk& walk, int chips, int coins)
{
    const auto shown = [&](const char* name) {
        const QQuickItem* amount = walk.driver().find(name);
        return amount ? amount->property("value").toInt() : -1;
    };
    TablePlayer(walk).await(QString("%1 chips and %2 coins").arg(chips).arg(coins),
                            [&] { return shown("myChips") == chips && shown("myCoins") == coins; });
}

void leaveTheCashier(Walk& walk)
{
    walk.click("btnBack");
    walk.expectGone("cashierNote");
}

void followTheAdvice(Walk& walk, const QString& missing)
{
    // Stands in for a moment when something has run out: the question appears, and its button
    // leads to the page of the cashier that sells what is missing.
    Notifier::notify(NotifConst::COMMAND::NOT_ENOUGH_SHOW, NotEnoughVO{missing});
    walk.click("btnSubmit");
    walk.expectGone("btnSubmit");
}

void overTheSalePages(Walk& walk)
{
    walk.click("cashier");
    walk.expect("offerBanner");
    expectBalance(walk, 10000, 500);
    walk.picture("chips", 400);
    walk.click("cashierTab1");
    walk.picture("coins", 100);
    walk.click("cashierTab2");
    walk.picture("memberships", 100);
    walk.click("membHelp");
    walk.picture("memberships-help", 400);
    walk.click("alertButton4");
    walk.expectGone("alertButton4");
    walk.click("cashierTab0");
    walk.click("convertEntry");
    // The amount is left in the field on purpose: convertCoins() begins by pressing the button for
    // it.
    walk.fill("txtGCtoConvert", "120");
    walk.picture("convert", 200);
}

void convertCoins(Walk& walk)
{
    // The delay keeps the answer away long enough for the picture of the waiting state. Then 120
    // coins have become 1200 chips: 10000 and 500 turn into 11200 and 380.
    walk.order("User.PurchaseChips", "delay", 1500);
    walk.click("btnConvert");
    walk.picture("converting", 100);
    expectBalance(walk, 11200, 380);
    // The button rests for a second after each answer.
    walk.picture("converted", 1200);

    // The server converts, and its answer is lost.
    walk.order("User.PurchaseChips", "drop");
    // The same conversion again: although no answer comes, the balance has to follow the server to
    // 12400 chips and 260 coins.
    walk.fill("txtGCtoConvert", "120");
    walk.click("btnConvert");
    walk.expect("alertButton4");
    expectBalance(walk, 12400, 260);
    walk.picture("no-answer", 400);
    walk.click("alertButton4");
    walk.expectGone("alertButton4");
}

void toTheGameItems(Walk& walk)
{
    // Only the next answer fails, so trying again brings the items.
    walk.order("GameItem.GetAll", "error");
    followTheAdvice(walk, "gameItem");
    walk.expect("tryAgain");
    walk.picture("items-failed", 400);
    walk.click("tryAgain");
    walk.expect("gameItem2");
    walk.picture("items", 100);
    walk.click("gameItem2");
    walk.picture("packs", 100);
}

void buyAPack(Walk& walk)
{
    // The pack costs 150 coins, which leaves 110 of the 260. The larger pack below is more than
    // that buys, so a question comes instead of a purchase.
    walk.order("GameItem.Buy", "delay", 1500);
    walk.click("buyPack5");
    walk.picture("buying", 100);
    expectBalance(walk, 12400, 110);
    walk.click("gameItem4");
    walk.click("buyPack20");
    walk.expect("questionText");
    walk.picture("too-dear", 400);
    walk.click("btnClose");
    walk.expectGone("questionText");
}

void payInTheBrowser(Walk& walk)
{
    // Pages go to this object only while the function runs; its destructor gives them back.
    EagerBrowser browser;
    walk.click("cashierTab2");
    browser.buy(walk, "vip_month");
    // The expected text is put together from the client's own texts, with 29 as the number of
    // days.
    walk.expect("=" + Res::getStringP("Lobby.Cashier.SubscriptionPage.vipMessage", {{"%%days%%", 29}}));
    walk.expectGone("offerBanner");
    // Two lots chosen within a second are taken for a double tap.
    walk.picture("member", 1200);
    // A member who chooses the other membership gets a message first. It is closed here, and
    // nothing is bought.
    walk.click("premium_year");
    walk.expect("alertButton2");
    walk.picture("vip-buys-premium", 400);
    walk.click("alertButton2");
    walk.expectGone("alertButton2");
    walk.click("cashierTab1");
    browser.buy(walk, "lot0");
    // The lot adds 200 coins to the 110 that were left.
    expectBalance(walk, 12400, 310);
    walk.click("cashierTab0");
    walk.picture("chips-without-offer", 100);
}

// The order is bound by the balances, and by the field that overTheSalePages() leaves filled. The
// cashier is left before the game items because the advice has to open it anew.
void throughTheCashier(Walk& walk)
{
    walk.enterAsGuest();
    overTheSalePages(walk);
    convertCoins(walk);
    leaveTheCashier(walk);
    toTheGameItems(walk);
    buyAPack(walk);
    payInTheBrowser(walk);
    leaveTheCashier(walk);
}

void fromTheListAndTheTable(Walk& walk)
{
    walk.enterAsGuest();
    walk.control("lobby=still&computers=passive&pace=100&company=0&intro=0&seat=e");
    walk.click("GamesFun");
    walk.expect("tableRow0");
    // The hint may or may not come, so it gets two seconds, and its absence is no failure.
    if (walk.driver().waitFor("gotIt", 2000)) walk.click("gotIt");
    walk.expectGone("gotIt");
    if (walk.driver().find("gameType0")) walk.click("gameType0");
    // The refused join brings up a question over the list, and its button opens the cashier at the
    // conversion.
    walk.order("Game.Join", "error", 1316);
    walk.click("joinTable0");
    walk.click("btnSubmit");
    walk.expect("convertEntry");
    walk.picture("over-the-list");
    leaveTheCashier(walk);

    TablePlayer player(walk);
    player.join(Enum::GameType::HK);
    player.start();
    player.awaitTurn();
    followTheAdvice(walk, "goldenCoin");
    walk.expect("lot5");
    // Going to the cashier has to end the game on the screen. The way back is then offered as a
    // question when the cashier is left.
    if (TablePlayer::controller()) walk.fail("the game runs on behind the cashier");
    walk.picture("from-the-table");
    leaveTheCashier(walk);
    walk.expect("questionText");
    walk.picture("way-back-to-the-table");
}

// Visits the pages without buying, for the pictures in other languages; the first balance is still
// checked.
void everyPageOfTheCashier(Walk& walk)
{
    walk.enterAsGuest();
    overTheSalePages(walk);
    leaveTheCashier(walk);
    toTheGameItems(walk);
}

// Constructing these constants enters them in the register before main() looks there. Without
// options a way runs in English with the default config, on phone and tablet.
const Way throughIt("cashier", throughTheCashier);
const Way intoIt("cashier-doors", fromTheListAndTheTable);
// These two come from the home screen.
const Way cashierInRussian("cashier-ru", everyPageOfTheCashier,
                           {.config = "home-screen", .devices = "phone", .language = "ru"});
const Way cashierInFrench("cashier-fr", everyPageOfTheCashier,
                          {.config = "home-screen", .devices = "phone", .language = "fr"});

}

#include "cashier.moc"
