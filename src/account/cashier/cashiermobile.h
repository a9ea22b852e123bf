#pragma once

#include "account/cashier/buycoins.h"
#include "account/cashier/buygameitems.h"
#include "account/cashier/buysubscription.h"
#include "account/cashier/convertcoins.h"
#include "account/cashier/icashier.h"

namespace mj {

/// The cashier: three tabs above one page at a time. Its state is the class name of that page. A page is made
/// when it is first shown, and keeps what it holds from then on.
class CashierMobile : public mj::ICashier
{
    Q_OBJECT
    QML_ELEMENT
    // These three stay in the language that the screen was made in.
    Q_PROPERTY(QString title MEMBER m_title CONSTANT)
    /// Each {label, data}, with its page as the data.
    Q_PROPERTY(QVariantList pageMenu MEMBER m_pageMenu CONSTANT)
    /// With markup and links.
    Q_PROPERTY(QString note MEMBER m_note CONSTANT)

    Q_PROPERTY(mj::View* page READ page NOTIFY selectedPageChanged)
    /// -1 on a page that has no tab.
    Q_PROPERTY(int selectedTab READ selectedTab NOTIFY selectedPageChanged)
    Q_PROPERTY(int chips READ chips NOTIFY accountChanged)
    Q_PROPERTY(int coins READ coins NOTIFY accountChanged)
public:
    VIEW_ACTION(BACK, "back")
    static constexpr Name REPORT{u"btnReport"};

    explicit CashierMobile(View* parent = nullptr);

    void setMyAccountModel(const std::shared_ptr<UserAccountModel>& account) override;
    void setMembType(int type) override;
    void setMembEndDate(const QDateTime& end) override;
    void setSelectedPage(int page) override;
    void setOffersModel(const std::shared_ptr<OffersModel>& offers) override;
    void setAllGameItems(const ModelList<GameItemModel>& items) override;
    void awaitGameItems() override;
    void failGameItems() override;
    void setBusy(bool isBusy) override;
    void clearConversion() override;

    int selectedPage() const { return m_selectedPage; }
    View* page() const { return m_page; }
    int selectedTab() const;
    int chips() const;
    int coins() const;

    Q_INVOKABLE void selectTab(int index);
    Q_INVOKABLE void linkClicked(const QString& target);

Q_SIGNALS:
    void selectedPageChanged();
    void accountChanged();

protected:
    void backKeyHandler() override { act(BACK); }
    void destroy() override { unlisten(this); }

private:
    void onSkinEvent(const QString& name);
    void showPage();
    template <class Page>
    void show(Page*& page);
    void fill(BuyChips& page) const;
    void fill(BuySubscription& page) const;
    void fill(ConvertCoins& page) const;
    void fill(BuyGameItems& page) const;
    /// Hands what the screen holds to those of the pages that have been made.
    template <class... Page>
    void refill(Page*... pages) const;

    QString m_title;
    QVariantList m_pageMenu;
    QString m_note;

    int m_selectedPage = -1;
    std::shared_ptr<UserAccountModel> m_myAccountModel;
    int m_membType = -1;
    QDateTime m_membEndDate;
    std::shared_ptr<OffersModel> m_offersModel;
    std::optional<ModelList<GameItemModel>> m_allGameItems;
    bool m_isBusy = false;

    View* m_page = nullptr;
    BuyChips* m_buyChips = nullptr;
    BuyCoins* m_buyCoins = nullptr;
    BuySubscription* m_buySubscription = nullptr;
    ConvertCoins* m_convertCoins = nullptr;
    BuyGameItems* m_buyGameItems = nullptr;
};

}
