/*
 * Makes the list of offers and the cashier's pages. A query is first turned into a Ware, which has
 * a name to show and a function that changes the account. page shows the name until the purchase
 * is confirmed, then runs the function, marks the user as a buyer, saves and notifies the client.
 * A Refusal on the way becomes the text of the page.
 */
#include "localserver/till.h"

#include "base/clock.h"
#include "localserver/refusal.h"
#include "localserver/world.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/offers.h"

#include <QJsonArray>
#include <QUrlQuery>

namespace mj::server {

namespace {

// Used twice: clients are told it as discount and as extra items, and heapFor adds it to the
// amount.
constexpr int FirstPurchasePercent = 20;
constexpr int MembershipSalePercent = 25;
constexpr int LowestDollarsWithOffer = 50;
// This also bounds the sums: with at most 250999 chips, the percentage below stays far within an
// int.
constexpr int HighestDollars = 250;

struct Ware {
    QString name;
    // Changes only the account in memory; saving is left to the caller.
    std::function<void(UserAccountDTO&)> deliver;
};

Ware heapFor(const User& user, const QString& code, int amount)
{
    const bool isChips = code == "Chips";
    // A dollar stands for 1000 chips or 100 coins, and the division rounds down. So 999 chips make
    // 0 dollars and are refused, as is an amount that is no number.
    const int dollars = amount / (isChips ? 1000 : 100);
    if ((!isChips && code != "Coins") || dollars < 1 || dollars > HighestDollars)
        throw Refusal(Refusal::Unknown, "That is not for sale.");
    // A first purchase of 50000 chips delivers 60000; 49999 count as 49 dollars and get nothing
    // extra.
    if (!user.hasPaid && dollars >= LowestDollarsWithOffer) amount += amount * FirstPurchasePercent / 100;
    // The name and the function both use the raised amount, so the page shows what will be
    // delivered. The function holds copies, as it runs after this method has returned.
    return {QString("%1 %2").arg(amount).arg(code.toLower()),
            [=](UserAccountDTO& account) { (isChips ? account.Chips : account.Coins) += amount; }};
}

Ware membership(int type)
{
    using namespace Enum::Membership;
    const auto isVip = [](int kind) { return kind == VipMonthly || kind == VipYearly; };
    const bool isYearly = type == PremiumYearly || type == VipYearly;
    // This turns away Free as well as unknown numbers.
    if (!isVip(type) && type != PremiumMonthly && type != PremiumYearly)
        throw Refusal(Refusal::Unknown, "There is no such membership.");
    return {
        QString("A %1 of %2 membership").arg(isYearly ? "year" : "month", isVip(type) ? "VIP" : "Premium"),
        [=](UserAccountDTO& account) {
            // More of the same kind is added to the days that are left.
            if (account.MemId == Free || isVip(account.MemId) != isVip(type))
                account.MemStartDate = account.MemEndDate = Clock::dateTime();
            // Set after the comparison above, which needs the old kind. Ten days left of a Premium
            // month and a new Premium year make 375 days. A membership that has run out starts
            // from today, because Users::ofSession has already set it to Free.
            account.MemId = type;
            account.MemEndDate = account.MemEndDate.addDays(isYearly ? 365 : 30);
        }};
}

// The body is finished markup and goes in as it is.
QByteArray htmlPage(const QString& body)
{
    return "<!DOCTYPE html><meta charset='utf-8'><meta name='viewport' content='width=device-width'>"
           "<title>Cashier</title><body style='font:18px sans-serif;text-align:center;margin:3em 1em;"
           "background:#12483a;color:#f8f1e0'>" +
           body.toUtf8();
}

}

QJsonObject Till::offers(const User& user)
{
    QJsonArray list;
    const auto add = [&](const QString& type, int off, int more) {
        list.append(QJsonObject{{"OfferType", type},
                                {"Status", Offers::Status::IS_ACTIVE},
                                {"PriceDiscountPc", off},
                                {"AdditionalItemsPc", more}});
    };
    // Clients price chips and coins by the first one, whatever its type.
    if (user.hasPaid)
        add(Offers::Type::Basic, 0, 0);
    else
        add(Offers::Type::Special20Pc, FirstPurchasePercent, FirstPurchasePercent);
    // Added after the offer for chips and coins, which has to stay first in the list.
    if (user.account().MemId == Enum::Membership::Free)
        add(Offers::Type::MembershipSale, MembershipSalePercent, 0);
    return {{"Offers", list}, {"IsFirstTimeBuyer", !user.hasPaid}};
}

QByteArray Till::page(const QUrlQuery& query, bool isConfirmed)
{
    try {
        User& user = m_world.users.ofSession(query.queryItemValue("sid"));
        // With "memType" in the query, "code" and "amount" are not looked at.
        const Ware ware = query.hasQueryItem("memType") ? membership(query.queryItemValue("memType").toInt())
                                                        : heapFor(user, query.queryItemValue("code"),
                                                                  query.queryItemValue("amount").toInt());
        // The form names no address, so the browser posts to the same one, query included, and the
        // ware is worked out again from it.
        if (!isConfirmed)
            return htmlPage(
                "<h1>" + ware.name + "</h1><p>The local server takes no money.</p>" +
                "<form method='post'><button style='font:inherit;padding:.6em 2em'>Buy</button></form>");
        ware.deliver(user.account());
        // Set only after the ware has been made, so that the first purchase still gets its extra.
        // A membership counts as a first purchase, too.
        user.hasPaid = true;
        m_world.users.save();
        m_world.chats.tell(m_world.users.system(), user, "sysnotify#$#REL.ACCOUNT");
        return htmlPage("<h1>" + ware.name + "</h1><p>Thank you! You can go back to the game now.</p>");
    } catch (const Refusal& refusal) {
        return htmlPage("<p>" + refusal.message() + "</p>");
    }
}

}
