/*
 * Keeps what the mediator hands over and shows one page of the cashier at a time. The setters for
 * account, membership, offers, game items and the busy state store their value and refill the
 * pages already made; a page made later gets the stored values from fill() in show(), so these
 * setters may come before or after the page. Taps travel the other way, as actions: a tab asks for
 * its page, and the view turns only when setSelectedPage() is called.
 */
#include "account/cashier/cashiermobile.h"

#include "models/user/useraccountmodel.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/menuconst.h"

namespace mj {

namespace PAGE = MenuConst::Cashier;

CashierMobile::CashierMobile(View* parent)
    : ICashier(parent)
    , m_title(Res::getValue("Lobby.Cashier.Caption"))
    , m_note(Res::getValue("Lobby.Cashier.TransAndSecurity"))
{
    const auto tab = [](const char* key, int page, const char* icon = "") {
        return QVariantMap{{"label", Res::getValue(key)}, {"data", page}, {"icon", icon}};
    };
    m_pageMenu = {tab("UI.Headers.VodazeZorid", PAGE::BUY_CHIPS, "reradeVuze"),
                  tab("UI.Headers.VerariZered", PAGE::BUY_COINS, "goldenCoin"),
                  tab("Lobby.Cashier.GeneralPage.Membership", PAGE::SUBSCRIPTION)};
    // Links come through here too, since linkClicked() dispatches the same kind of event on this
    // view.
    listen<SkinEvent>(SkinEvent::SKIN_EVENT, this, [this](SkinEvent& event) {
        event.stopImmediatePropagation();
        onSkinEvent(event.action());
    });
    // No page has been chosen yet, but m_page must not stay null: page() and selectedTab() read it
    // from now on.
    showPage();
}

// What the player does

void CashierMobile::onSkinEvent(const QString& name)
{
    // Any other name ends here, because the listener has already stopped the event.
    if (name == BACK || name == "btnBack")
        act(BACK);
    else if (name == REPORT || name == OPEN_TERMS || name == OPEN_PRIVACY_POLICY)
        act(name);
}

void CashierMobile::linkClicked(const QString& target)
{
    // A link to "event:openPrivacyPolicy" is sent on as "openPrivacyPolicy", which onSkinEvent()
    // passes to the mediator. Targets without this scheme are ignored.
    const QString scheme = "event:";
    if (target.startsWith(scheme))
        dispatch(SkinEvent(SkinEvent::SKIN_EVENT, target.mid(scheme.size()), {}, true));
}

void CashierMobile::selectTab(int index)
{
    // On a page without a tab selectedTab() is -1, so a tap on any of the tabs counts as a change.
    if (index != selectedTab()) actUp(CHANGE_PAGE, m_pageMenu.value(index).toMap().value("data"));
}

// The pages

void CashierMobile::setSelectedPage(int page)
{
    if (page == m_selectedPage) return;
    const bool isAboutMoney =
        page == PAGE::DEPOSIT || page == PAGE::WITHDRAW || page == PAGE::PROMOTION_ACCOUNT;
    // The replacement is stored, not the page that was asked for, so selectedPage() tells
    // GENERAL_INFO as well.
    m_selectedPage = isAboutMoney && cashMode == Enum::CashSettings::ONLY_FUN ? PAGE::GENERAL_INFO : page;
    showPage();
    Q_EMIT selectedPageChanged();
}

template <class Page>
void CashierMobile::show(Page*& page)
{
    // The parameter is a reference to the member pointer, so the page made here is kept and found
    // again next time. Filling it at once makes up for the setters that ran before it existed.
    if (!page) {
        page = new Page(this);
        fill(*page);
    }
    // A tap was meant for the page before: this one may lead to a payment.
    if (m_page != page) page->arrival.begin();
    m_page = page;
    // For mj::ConvertCoins the last section of the class name gives the state "ConvertCoins", so
    // renaming a page class also renames a state.
    setState(QString(Page::staticMetaObject.className()).section("::", -1));
}

void CashierMobile::showPage()
{
    // Numbers without a case of their own, the initial -1 among them, show BuyChips, while
    // m_selectedPage keeps the number.
    switch (m_selectedPage) {
    case PAGE::BUY_COINS:
        return show(m_buyCoins);
    case PAGE::CONVERTATION:
        return show(m_convertCoins);
    case PAGE::BUY_GAME_ITEMS:
        return show(m_buyGameItems);
    case PAGE::SUBSCRIPTION:
        return show(m_buySubscription);
    default:
        return show(m_buyChips);
    }
}

int CashierMobile::selectedTab() const
{
    // The order must match m_pageMenu, because the position found is used as the tab's index.
    // Pages missing from this list, such as ConvertCoins, give -1.
    return int(QList<View*>{m_buyChips, m_buyCoins, m_buySubscription}.indexOf(m_page));
}

void CashierMobile::fill(BuyChips& page) const
{
    page.setOffersModel(m_offersModel);
}

void CashierMobile::fill(BuySubscription& page) const
{
    page.setMembType(m_membType);
    page.setMembEndDate(m_membEndDate);
    page.setOffersModel(m_offersModel);
}

void CashierMobile::fill(ConvertCoins& page) const
{
    page.setMyAccount(m_myAccountModel);
    page.setBusy(m_isBusy);
}

void CashierMobile::fill(BuyGameItems& page) const
{
    // Without an account or a list the page is left as it is. The optional tells a list that has
    // not come yet from one that came empty.
    if (m_myAccountModel) page.setMembType(m_myAccountModel->memID());
    if (m_allGameItems) page.setAllGameItems(*m_allGameItems);
    page.setBusy(m_isBusy);
}

// Each pointer's type picks its own fill(), so one call can serve different pages. A null pointer
// is passed over, as show() will fill that page when it makes it.
template <class... Page>
void CashierMobile::refill(Page*... pages) const
{
    ((pages ? fill(*pages) : void()), ...);
}

// What the mediator hands over

void CashierMobile::setMyAccountModel(const std::shared_ptr<UserAccountModel>& account)
{
    m_myAccountModel = account;
    refill(m_convertCoins, m_buyGameItems);
    // Sent even when the same pointer comes again, since the chips and coins inside the model may
    // have changed.
    Q_EMIT accountChanged();
}

int CashierMobile::chips() const
{
    return m_myAccountModel ? m_myAccountModel->chips() : 0;
}

int CashierMobile::coins() const
{
    return m_myAccountModel ? m_myAccountModel->coins() : 0;
}

void CashierMobile::setMembType(int type)
{
    m_membType = type;
    refill(m_buySubscription);
}

void CashierMobile::setMembEndDate(const QDateTime& end)
{
    m_membEndDate = end;
    refill(m_buySubscription);
}

void CashierMobile::setOffersModel(const std::shared_ptr<OffersModel>& offers)
{
    m_offersModel = offers;
    refill(m_buyChips, m_buyCoins, m_buySubscription);
}

void CashierMobile::setAllGameItems(const ModelList<GameItemModel>& items)
{
    m_allGameItems = items;
    refill(m_buyGameItems);
}

void CashierMobile::awaitGameItems()
{
    // Unlike the values above, this is not kept for a page that is made later.
    if (m_buyGameItems) m_buyGameItems->awaitItems();
}

void CashierMobile::failGameItems()
{
    if (m_buyGameItems) m_buyGameItems->failItems();
}

void CashierMobile::clearConversion()
{
    // An empty field counts as 0 coins, so chipsToGet goes back to 0 with it.
    if (m_convertCoins) m_convertCoins->txtGCtoConvert()->setText({});
}

void CashierMobile::setBusy(bool isBusy)
{
    m_isBusy = isBusy;
    refill(m_convertCoins, m_buyGameItems);
}

}
