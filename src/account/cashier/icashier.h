/*
 * Sets out what a mediator can tell a cashier's screen, and names actions that the screen sends
 * back. Account, membership, offers and page go in through pure virtual setters, which a concrete
 * screen has to implement. The public fields are plain values: writing one calls nothing, so a
 * screen notices the change when it next reads the field.
 */
#pragma once

#include "controls/screens/viewext.h"
#include "models/derived.h"
#include "settings/vocabulary/enum.h"

#include <QDateTime>

namespace mj {

class AccountTransactionModel;
class GameItemModel;
class OffersModel;
class UserAccountModel;
class UserPromotionInfoModel;

/// A cashier's screen, as its mediator drives it.
class ICashier : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("An interface.")
public:
    /// With one of MenuConst::Cashier.
    static constexpr Name CHANGE_PAGE{u"changePage"};
    static constexpr Name OPEN_TERMS{u"openTermsAndConditions"};
    static constexpr Name OPEN_PRIVACY_POLICY{u"openPrivacyPolicy"};

    using ViewExt::ViewExt;

    bool submitStatementEnabled = true;
    ModelList<AccountTransactionModel> statementModel;
    int initSecondaryTab = 0;
    // CashierMobile reads this while it turns to a page, so it has to be set before
    // setSelectedPage(). With ONLY_FUN the deposit, withdrawal and promotion pages are replaced by
    // GENERAL_INFO.
    int cashMode = Enum::CashSettings::CASH_AND_FUN;
    ModelList<UserPromotionInfoModel> promotionsCollection;

    // Passed as a shared pointer, so the screen sees later changes inside the model, but has to be
    // called again to announce them.
    virtual void setMyAccountModel(const std::shared_ptr<UserAccountModel>& account) = 0;
    virtual void setMembType(int type) = 0;
    virtual void setMembEndDate(const QDateTime& end) = 0;
    /// One of MenuConst::Cashier.
    virtual void setSelectedPage(int page) = 0;
    virtual void setOffersModel(const std::shared_ptr<OffersModel>& offers) = 0;
    virtual void setAllGameItems(const ModelList<GameItemModel>& items) = 0;

    virtual void awaitGameItems() = 0;
    virtual void failGameItems() = 0;
    /// A conversion or the purchase of a pack is under way.
    virtual void setBusy(bool isBusy) = 0;
    virtual void clearConversion() = 0;
};

}
