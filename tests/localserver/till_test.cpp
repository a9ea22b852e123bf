/*
 * Shops on the server's web pages as a signed-in player and then checks what was stored. Balances
 * are read from the accounts file by a fresh set of users, so each check also shows that the
 * purchase was written to disk. Membership is followed over time by putting a movable clock in
 * place of the real one.
 */
#include "call.h"
#include "support/gameserver.h"

#include "base/clock.h"
#include "localserver/till.h"

#include <QJsonArray>
#include <QScopeGuard>

using namespace mj;

namespace {

class AtTheTill : public testing::Test
{
protected:
    QByteArray visit(const QByteArray& method, const QString& page, const QString& query) const
    {
        return ask(
            method,
            QString("%1Mahjong-%2.aspx?lang=10&sid=%3&%4").arg(server.address(), page, session, query));
    }
    /// As a server that starts now would find her.
    server::User kept() const
    {
        // The accounts lie beside the certificate. The user is copied out, because the freshly
        // loaded set is gone at the end of this statement.
        return *server::Users(QFileInfo(server.certificate()).path() + "/accounts.json").find("Ann");
    }
    static std::string offersOf(const server::User& user)
    {
        const QJsonObject offers = server::Till::offers(user);
        QStringList types;
        for (const QJsonValue offer : offers["Offers"].toArray())
            types << offer["OfferType"].toString();
        if (offers["IsFirstTimeBuyer"].toBool()) types << "first";
        return types.join(' ').toStdString();
    }

    // The server comes first, as the session is obtained from it during initialization.
    TestServer server;
    QString session = server.signUp("Ann");
};

TEST_F(AtTheTill, TheFirstPurchaseBringsMoreAndEndsTheOffer)
{
    EXPECT_TRUE(visit("GET", "Buy", "code=Chips&amount=50000").contains("60000 chips"));
    for (const char* wrong :
         {"code=Chips&amount=-5000", "code=Gold&amount=200", "code=Coins&amount=2000000000"})
        EXPECT_TRUE(visit("POST", "Buy", wrong).contains("not for sale")) << wrong;
    EXPECT_EQ(kept().account().Chips, 10000);
    EXPECT_EQ(offersOf(kept()), "Special20Pc MembershipSale first");

    visit("POST", "Buy", "code=Chips&amount=50000");
    visit("POST", "Buy", "code=Coins&amount=5000");
    // She began with 10000 chips and 500 coins. The first purchase brings 60000 chips for the
    // 50000 ordered, the second exactly its 5000 coins, since the bonus is used up by then.
    EXPECT_EQ(kept().account().Chips, 70000);
    EXPECT_EQ(kept().account().Coins, 5500);
    EXPECT_EQ(offersOf(kept()), "Basic MembershipSale");

    session = "somebody's";
    EXPECT_TRUE(visit("POST", "Buy", "code=Coins&amount=200").contains("session has ended"));
}

TEST_F(AtTheTill, AMembershipLastsItsDaysAndMakesPacksCheaper)
{
    QDateTime now(QDate(2030, 1, 1), QTime(12, 0));
    Clock::setSource([&] { return now; });
    // The clock reads the local variable by reference. The guard is declared after it and so runs
    // before it is destroyed, even if the test ends early.
    const auto realTime = qScopeGuard([] { Clock::setSource({}); });
    const auto membership = [&] { return call("User.GetAccount", {session}).as<UserAccountDTO>()->MemId; };

    visit("POST", "Subscription", "memType=35");
    visit("POST", "Subscription", "memType=30");
    // The second purchase is added to the end of the first instead of replacing it, which makes
    // 395 days together.
    EXPECT_EQ(now.daysTo(kept().account().MemEndDate.toLocalTime()), 395);
    EXPECT_EQ(offersOf(kept()), "Basic");

    call("GameItem.Buy", {session, Enum::GameItem::TIME_BANK, 5});
    call("User.PurchaseChips", {session, 30});
    EXPECT_EQ(kept().items.value(Enum::GameItem::TIME_BANK), 5);
    // The five items cost 120 coins, and another 30 coins buy 300 chips.
    EXPECT_EQ(kept().account().Coins, 500 - 120 - 30);
    EXPECT_EQ(kept().account().Chips, 10300);

    now = now.addDays(394);
    EXPECT_EQ(membership(), Enum::Membership::VipMonthly);
    // At the same hour on day 395 the membership is already over; on day 394 it still held.
    now = now.addDays(1);
    EXPECT_EQ(membership(), Enum::Membership::Free);
}

}
