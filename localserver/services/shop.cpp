/*
 * Registers the calls that deal with coins, chips and game items. The catalogue is the constant
 * items and packSizes; packs are built from them on demand, both to show and to price, so a
 * buyer's numbers choose an entry but do not set its price. Whatever costs coins goes through pay,
 * which throws before it changes anything, so handlers pay first, then grant, then save. The
 * account statement and the promotion are made on the spot around the current time.
 */
#include "base/clock.h"
#include "localserver/refusal.h"
#include "localserver/services/services.h"
#include "localserver/world.h"
#include "remote/records/accounttransactiondto.h"
#include "remote/records/gameitemdto.h"
#include "remote/records/gameitemuserdto.h"
#include "remote/records/userpromotioninfodto.h"
#include "settings/vocabulary/enum.h"

#include <algorithm>

namespace mj::server {

namespace {

struct Item {
    const char* name;
    int id;
    int coins;
};
constexpr Item items[] = {{"Coffee break", Enum::GameItem::COFFEE_BREAK, 20},
                          {"Time bank", Enum::GameItem::TIME_BANK, 30},
                          {"Voice chat", Enum::GameItem::VOICE_CHAT, 10},
                          {"Open wall", Enum::GameItem::OPEN_WALL, 40}};
constexpr int packSizes[] = {1, 5, 20};

/// Each pack's id is its size.
std::shared_ptr<GameItemPackDTO> packOf(const Item& item, int size)
{
    const auto pack = std::make_shared<GameItemPackDTO>();
    // Because size and id are one number, packSizes must hold no duplicates, and GameItem.Buy can
    // use the id as the amount.
    pack->Id = pack->ItemsCount = size;
    pack->ItemId = item.id;
    pack->Name = QString("%1 × %2").arg(size).arg(item.name);
    // The full price before any discount: five time banks at 30 coins make 150.
    pack->Price = item.coins * size;
    pack->PriceCurrencyId = Enum::CurrencyTypes::GoldenCoin;
    pack->PremiumDiscountPc = 10;
    pack->VipDiscountPc = 20;
    return pack;
}

// Takes the membership discount off the pack's full price, in whole coins with fractions cut off.
// Memberships compare as numbers, so the higher level is tested first. A pack of 150 costs 120 at
// VIP level and 135 at premium level.
int priceFor(const User& user, const GameItemPackDTO& pack)
{
    const int membership = user.account().MemId;
    const int discount = membership >= Enum::Membership::VipMonthly       ? pack.VipDiscountPc
                         : membership >= Enum::Membership::PremiumMonthly ? pack.PremiumDiscountPc
                                                                          : pack.FreeDiscountPc;
    return int(pack.Price) * (100 - discount) / 100;
}

void pay(User& user, int coins)
{
    // A negative sum would pass the check below and add coins to the account.
    if (coins <= 0) throw Refusal(Refusal::Unknown, "There is nothing to pay for.");
    if (coins > user.account().Coins) throw Refusal(Refusal::NotEnoughCoins, "There are not enough coins.");
    user.account().Coins -= coins;
}

}

/// Money and what it buys.
void addShopServices(Methods& methods)
{
    methods.add("User.PurchaseChips", [](Caller& me, int coins) {
        // Must come before the chips are added: its refusal ends the handler with both balances
        // untouched.
        pay(me.user, coins);
        me.user.account().Chips += coins * Enum::ExchangeRate::COIN_TO_CHIP;
        me.world.users.save();
    });
    methods.add("User.AccountStatement", [](Caller&, const QDateTime& from, const QDateTime& to, int type) {
        const auto welcome = std::make_shared<AccountTransactionDTO>();
        // One hour before the call, so it moves along with the clock.
        welcome->DateTime = Clock::dateTime().addSecs(-3600);
        welcome->Type = Enum::TransactionType::Bonus;
        welcome->Amount = 500;
        welcome->Currency = Enum::CurrencyTypes::GoldenCoin;
        welcome->Notes = "Welcome";
        // Type 0 asks for all types, and a moment equal to either bound counts as inside.
        const bool isAsked =
            (!type || type == welcome->Type) && from <= welcome->DateTime && welcome->DateTime <= to;
        return isAsked ? RecordList<AccountTransactionDTO>{welcome}
                       : RecordList<AccountTransactionDTO>::empty();
    });
    methods.add("User.GetMyPromotion", [](Caller& me) {
        const auto promotion = std::make_shared<UserPromotionInfoDTO>();
        const QDate today = Clock::dateTime().date();
        promotion->UserId = me.user.id();
        promotion->Bonus = "First deposit";
        promotion->Status = true;
        promotion->CurrentPoints = 120;
        // The promotion spans the current calendar month: on 10 March it runs from the start of 1
        // March to that of 1 April.
        promotion->StartOn = QDate(today.year(), today.month(), 1).startOfDay();
        promotion->EndOn = promotion->StartOn.addMonths(1);
        promotion->EligibleBonusMoney = 20;
        promotion->BonusReleased = 4;
        promotion->BonusEarned = 5;
        promotion->NextRelease = 2;
        promotion->Increment = 2;
        promotion->Rate = "1|50";
        return RecordList<UserPromotionInfoDTO>{promotion};
    });

    methods.add("GameItem.GetAll", [](Caller&) {
        RecordList<GameItemDTO> list;
        for (const Item& item : items) {
            const auto record = std::make_shared<GameItemDTO>();
            record->Id = item.id;
            record->Name = item.name;
            for (const int size : packSizes)
                record->Packs.append(packOf(item, size));
            list.append(record);
        }
        return list;
    });
    methods.add("GameItem.MyItems", [](Caller& me) {
        auto list = RecordList<GameItemUserDTO>::empty();
        for (const Item& item : items) {
            const auto record = std::make_shared<GameItemUserDTO>();
            record->Id = item.id;
            record->Name = item.name;
            // An item the user has never had gives 0, so the answer lists the whole catalogue.
            record->Count = me.user.items.value(item.id);
            list.append(record);
        }
        return list;
    });
    methods.add("GameItem.Buy", [](Caller& me, int itemId, int packId) {
        const auto item = std::find_if(std::begin(items), std::end(items),
                                       [=](const Item& item) { return item.id == itemId; });
        // packId later serves as the number of items to add, so only the listed sizes may pass.
        if (item == std::end(items) || std::count(std::begin(packSizes), std::end(packSizes), packId) == 0)
            throw Refusal(Refusal::Unknown, "There is no such pack.");
        pay(me.user, priceFor(me.user, *packOf(*item, packId)));
        // Reached only once the coins are taken; pack 5 adds five items.
        me.user.items[itemId] += packId;
        me.world.users.save();
    });
    methods.add("GameItem.ApplyItem", [](Caller& me, int, int gameId, int itemId) {
        return me.world.lobby.table(gameId).deal().apply(me.user, itemId);
    });
}

}
