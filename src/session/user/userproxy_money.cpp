/*
 * Handles what the user buys, owns and is offered: chips, item packs, the use of items,
 * statements, promotions, advertisements and purchase offers. Service calls go through heard(),
 * with wishes to keep a purchase or the use of one item from being sent twice. Offers take another
 * path, a JSON request over HTTPService, and are numbered so that a late answer can't replace
 * newer offers. Handlers pass on what they read as notifications and leave the held account alone.
 */
#include "base/log.h"
#include "bus/applicationfacade.h"
#include "models/shop/accounttransactionmodel.h"
#include "models/shop/gameitemmodel.h"
#include "models/shop/offersmodel.h"
#include "models/shop/playerservicemodel.h"
#include "models/shop/userpromotioninfomodel.h"
#include "models/user/advertisemodel.h"
#include "remote/httpservice.h"
#include "remote/records/gameitemuserdto.h"
#include "remote/services/gameitemservice.h"
#include "remote/services/onlineuserservice.h"
#include "remote/services/userservice.h"
#include "session/game/gameproxy.h"
#include "session/user/logcategory.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"

#include <QHostAddress>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QUrl>

namespace mj {

namespace {

namespace USER = NotifConst::MODEL::USER;

/// An item list that cannot be read is only logged: the cashier keeps what it shows.
template <class Items>
OnAnswer sendsItems(const Topic<Items>& topic, Items (*read)(const SResult&))
{
    // The topic and the reader are copied, since the handler runs after this function has
    // returned. If reading throws, guarded() gives false and no notification leaves, not even one
    // of failure.
    return [=](const SResult& answer) {
        Items items;
        if (guarded(Category, topic, [&] { items = read(answer); })) Notifier::notify(topic, items);
    };
}

QString jsonText(const QString& text)
{
    // QJsonDocument takes an array or an object at the top but no bare string. So the text is put
    // into an array, Qt does the quoting and escaping, and the brackets are cut off: a"b becomes
    // ["a\"b"], 8 bytes long, and the 6 from position 1 are "a\"b" with its quotes.
    const QByteArray list = QJsonDocument(QJsonArray{text}).toJson(QJsonDocument::Compact);
    return QString::fromUtf8(list.mid(1, list.size() - 2));
}

/// The request holds the session key: only a server on this machine may be asked without encryption.
QString safeOffersURL()
{
    const QString address = CoreSettings::offersURL();
    const QString host = QUrl(address).host();
    const bool isHere = host == "localhost" || QHostAddress(host).isLoopback();
    return CoreSettings::getUrl444(address, !isHere);
}

}

void UserProxy::purchaseChips(int coins)
{
    // The wish is shared with BuyItems(). While either purchase is out, this call ends without a
    // notification. Unlike a save of the profile, it isn't kept for later, so a second click can't
    // buy twice.
    const Wish wish = m_wishes.make(Purchase);
    if (!wish) return;
    UserService(heard("purchaseChips", {.valid = sends(USER::PURCHASE_CHIPS_SUCCESS),
                                        .failed = sendsIfRefused(USER::PURCHASE_CHIPS_FAILED),
                                        .wish = wish}))
        .purchaseChips(m_sessionKey, coins);
}

void UserProxy::creditRewardPointBonus(int bonusId, int points)
{
    UserService(heard("creditRewardPointBonus", sends(USER::CREDIT_POINTS_SUCCESS),
                      sendsIfRefused(USER::CREDIT_POINTS_FAILED)))
        .creditRewardPointBonus(m_sessionKey, bonusId, points);
}

void UserProxy::accountStatement(const QDateTime& from, const QDateTime& to, int type)
{
    UserService(heard("accountStatement", sendsModels(USER::TRANSACTIONS_GET_SUCCESS),
                      sendsIfRefused(USER::TRANSACTIONS_GET_FAILED)))
        .accountStatement(m_sessionKey, from, to, type);
}

void UserProxy::getMyPromotion()
{
    // No failure handler is given, so heard() uses CallFailure::report. A screen that waits for
    // the promotions gets a notification only on success; getPs() and getAdvertise() work the same
    // way.
    UserService(heard("getMyPromotion", sendsModels(USER::MY_PROMOTIONS_GET_SUCCESS)))
        .getMyPromotion(m_sessionKey);
}

void UserProxy::UserOfferChoice(const QString& sessionKey, int bonusId, int roomId, int gameId,
                                const QString& answer)
{
    Log::info(Category, "UserOfferChoice(): bonusId={0}, roomId={1}, gameId={2}, answer={3}",
              {bonusId, roomId, gameId, answer});
    // Notes for the log whether the answer was valid. It decides nothing: the notifications come
    // from the two handlers given to heard() below.
    const auto arrived = [](const SResult& reply) {
        Log::info(Category, "onUserOfferChoiceResultHandler(): isValid={0}", {reply.isValid()});
    };
    // The empty braces stand in for beforeFault, so that `arrived` reaches the last parameter.
    OnlineUserService(heard("UserOfferChoice", sends(USER::OFFER_INVITE_SUCCESS),
                            sendsFirst(USER::OFFER_INVITE_FAILED), {}, arrived))
        .UserOfferChoice(sessionKey, bonusId, roomId, gameId, answer);
}

void UserProxy::getPs()
{
    OnlineUserService(heard("getPs", sendsModels(USER::PLAYER_SERVICES_GET_SUCCESS))).getPS(m_sessionKey);
}

void UserProxy::getAdvertise(int partnerId)
{
    UserService(heard("getAdvertise", sendsModels(USER::GET_ADVERTISEMENT_SUCCESS)))
        .getAdvertise(m_sessionKey, partnerId);
}

void UserProxy::GetMyItems(int requestAttempt)
{
    Log::debug(Category, "GetMyItems(): {0}", {requestAttempt});
    // The user's own items go out as plain records, while GetAllItems() makes models of its list.
    // A call that fails sends GET_MY_ITEMS_FAILED, but a list that can't be read sends nothing.
    GameItemService(heard("GetMyItems", sendsItems(USER::GET_MY_ITEMS_SUCCESS, recordsIn<GameItemUserDTO>),
                          sendsFirst(USER::GET_MY_ITEMS_FAILED), " --- "),
                    std::make_shared<SendLVO>(requestAttempt))
        .MyItems(m_sessionKey);
}

void UserProxy::GetAllItems(int requestAttempt)
{
    logCall("GetAllItems", {});
    GameItemService(heard("GetAllItems", sendsItems(USER::GET_ITEMS_SUCCESS, modelsOf<GameItemModel>),
                          sendsFirst(USER::GET_ITEMS_FAILED), " --- "),
                    std::make_shared<SendLVO>(requestAttempt))
        .GetAll(m_sessionKey);
}

void UserProxy::BuyItems(int gameItemId, int packId, int requestAttempt)
{
    // Asked for before anything is logged or built: a purchase that has to give way to another
    // leaves no trace of a call that was never made.
    const Wish wish = m_wishes.make(Purchase);
    if (!wish) return;
    logCall("BuyItems", {gameItemId, packId});
    // The handlers and their listeners learn from this record which item and pack the call was
    // about.
    const auto request = std::make_shared<SendLVO>(requestAttempt);
    request->gameItemId = gameItemId;
    request->packId = packId;
    const auto arrived = [this, gameItemId](const SResult&) {
        showTrace(QString("RET: BuyItems: gameItemId = %1").arg(gameItemId));
    };
    CallSite site = CallSite::of(NAME, "BuyItems");
    site.beforeFault = " --- ";
    GameItemService(heard("BuyItems", {.site = site,
                                       .valid = sends(USER::BUY_ITEMS_SUCCESS),
                                       .failed = sendsFirst(USER::BUY_ITEMS_FAILED),
                                       .arrived = arrived,
                                       .wish = wish}),
                    request)
        .Buy(m_sessionKey, gameItemId, packId);
}

void UserProxy::ApplyItem(int roomId, int gameId, int gameItemId, int requestAttempt)
{
    const auto game = facade().getProxy<GameProxy>();
    // Without a game proxy there is no visit, and the item is applied all the same. Otherwise the
    // visit goes to both the wish and the responder, which ties them to the table where the item
    // was used.
    const std::optional<Visit> visit = game ? std::optional(game->visit()) : std::nullopt;
    // The key contains the item's id, such as "item 7". A second use of item 7 has to wait for the
    // answer, while item 8 can be sent meanwhile.
    const Wish wish = m_wishes.make(useOf(gameItemId), visit);
    if (!wish) return;
    logCall("ApplyItem", {roomId, gameId, gameItemId});
    const auto request = std::make_shared<SendLVO>(requestAttempt);
    request->roomId = roomId;
    request->gameId = gameId;
    request->gameItemId = gameItemId;

    // The wall opens before the table hears that the item is used up.
    const auto valid = [this](const SResult& answer) {
        if (answer.data->gameItemId == Enum::GameItem::OPEN_WALL) {
            // An answer that is no map gives an empty one, so a missing wall and an unexpected
            // answer both end in the error trace. APPLY_ITEM_SUCCESS still follows, because the
            // server did accept the use.
            const QVariant wall = answer.result().toMap().value("Wall");
            if (wall.isValid())
                notify(NotifConst::COMMAND::GAMES::OPEN_WALL_SUCCESS, wall.toString());
            else
                showTrace("ERROR: UserProxy.ApplyGameItem: error opening wall -- " + answer.toString());
        }
        notify(USER::APPLY_ITEM_SUCCESS, answer.data);
    };
    // The listener gets the whole request, as on success, and can tell which item at which table
    // wasn't applied.
    const auto failed = [](const CallFailure& failure) {
        notify(USER::APPLY_ITEM_FAILED, failure.request);
        failure.report();
    };
    CallSite site = CallSite::of(NAME, "ApplyItem");
    site.beforeFault = " --- ";
    GameItemService(heard("ApplyItem", {.site = site,
                                        .valid = valid,
                                        .failed = failed,
                                        .visit = visit,
                                        .wish = wish,
                                        .complaint = "Failed.Item",
                                        .doubt = MayBeUsed}),
                    request)
        .ApplyItem(m_sessionKey, roomId, gameId, gameItemId);
}

void UserProxy::getPurchaseOffer(bool tryGetAdditionalBonus, const QString& src)
{
    const QString flag = tryGetAdditionalBonus ? "true" : "false";
    showTrace("SEND: getPurchaseOffer: tryGetAddittionalBonus = " + flag);
    // Numbers the question. m_offersAsked is the newest one sent and m_offersTaken the newest one
    // whose answer was used.
    const int asked = ++m_offersAsked;
    const auto failed = [=, this](const HTTPFaultLVO& fault) {
        // A failure counts only for the newest question. If 1 fails while 2 is still out, nothing
        // is said, since 2 may yet bring offers.
        if (asked != m_offersAsked) return;
        showTrace("FAILED: GetOurchaseOffer: " + fault.faultMessage);
        notify(USER::GET_PURCHASE_OFFER_FAILED, fault.requestData.toBool());
    };
    const auto answered = [=, this](const HTTPResultLVO& answer) {
        // With questions 1 and 2 out, answer 1 is dropped if 2 has been taken. If 1 comes first,
        // its offers are used until 2 replaces them.
        if (asked < m_offersTaken) return;
        try {
            takeOffers(answer);
            // Set only after the offers could be read. An unreadable answer thus doesn't shut out
            // an older one that is still on its way.
            m_offersTaken = asked;
        } catch (const std::exception& e) {
            showTrace(QString("ERROR: Cashier: getPurchaseOfferSuccess() -- %1").arg(e.what()));
            // An unreadable answer takes the path of a failed call, including its test for the
            // newest question. The request data go along because the notification reads the bonus
            // flag from them.
            failed({QString("ERROR: %1").arg(e.what()), answer.requestData});
        }
    };
    HTTPService service({this, answered, failed});
    service.url = safeOffersURL();
    service.contentType = "application/json; charset=utf-8";
    // The flag stands without quotes to be a JSON boolean, while both texts go through jsonText(),
    // which quotes and escapes them. The field names are part of what is sent, so their spelling
    // has to stay.
    service.data = QString("{ \"sessionKey\": " + jsonText(m_sessionKey) +
                           ", \"tryGetAddittionalBonus\": " + flag + ", \"src\": " + jsonText(src) + " }")
                       .toUtf8();
    // Comes back with the result as well as the fault, and so tells the handlers whether the
    // additional bonus was asked for.
    service.requestData = tryGetAdditionalBonus;
    service.load();
}

void UserProxy::takeOffers(const HTTPResultLVO& answer)
{
    // One chain covers every malformed answer: text that isn't JSON gives an empty object, and a
    // missing "d" gives an undefined value. Both fail the test below, whose exception
    // getPurchaseOffer() catches.
    const QJsonValue data = QJsonDocument::fromJson(answer.result.toString().toUtf8()).object().value("d");
    if (!data.isObject()) throw Failure("the answer holds no offers");
    Log::debug(Category, "getPurchaseOffer(): {0}",
               {QString::fromUtf8(QJsonDocument(data.toObject()).toJson(QJsonDocument::Compact))});
    // Missing fields don't throw: without "Offers" the list is empty, and without
    // "IsFirstTimeBuyer" the flag is false. Such an answer still counts as a success.
    notify(USER::GET_PURCHASE_OFFER_SUCCESS,
           std::make_shared<OffersModel>(data["Offers"].toArray().toVariantList(),
                                         data["IsFirstTimeBuyer"].toBool(), answer.requestData.toBool()));
}

}
