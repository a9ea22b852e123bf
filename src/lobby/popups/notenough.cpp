/*
 * Looks up the kind of shortage in a fixed table and takes from it the popup's texts, picture and
 * cashier page.
 */
#include "lobby/popups/notenough.h"

#include "settings/texts/res.h"
#include "settings/vocabulary/menuconst.h"

namespace mj {

namespace {

struct Kind {
    QString type;
    QString icon;
    // This and the next two are keys, not texts. The table is built once, while the words are
    // looked up at each setRvo().
    QString caption;
    QString text;
    QString submit;
    // 0 means that there is no page to open.
    int cashierPage = 0;
};

// Types are compared exactly, by case too. An unlisted one gets the blank entry. The entries are
// static, so the returned reference stays valid.
const Kind& findKind(const QString& type)
{
    using namespace MenuConst::Cashier;
    static const QString more = "Lobby.Dialog.NoChips.GetMore";
    static const Kind kinds[] = {
        {"reradeVuze", "VodazeZoridBig", "Lobby.Dialog.NoChips.DontHave", more,
         "Lobby.Dialog.NoChips.btnSubmit", BUY_CHIPS},
        {"goldenCoin", "VerariZeredPNG.png", "Lobby.Dialog.NoCoins.Text", more,
         "Lobby.Dialog.NoCoins.btnSubmit", BUY_COINS},
        {"money", "moneyBig.png", "Lobby.Dialog.NoMoney.Text", more, "Lobby.Dialog.NoMoney.btnSubmit",
         DEPOSIT},
        {"gameItem", "GameItemsAllIcon", "Lobby.Dialog.NoItems.Text", more,
         "Lobby.Cashier.BuyGameItems.Caption", BUY_GAME_ITEMS},
        {"vipMembership", "", "Lobby.Dialog.Memb.forVIPtitle", "Lobby.Dialog.Memb.forVIP",
         "Lobby.Dialog.LowDC.btnMemb", SUBSCRIPTION},
    };
    static const Kind unknown;
    const auto* found =
        std::find_if(std::begin(kinds), std::end(kinds), [&](const Kind& kind) { return kind.type == type; });
    return found == std::end(kinds) ? unknown : *found;
}

}

void NotEnough::setRvo(const NotEnoughVO& rvo)
{
    const Kind& kind = findKind(rvo.type);
    // An empty key gives an empty text without a lookup.
    const auto text = [](const QString& key) { return key.isEmpty() ? QString("") : Res::getValue(key); };
    m_caption = text(kind.caption);
    m_text = text(kind.text);
    m_btnSubmitLabel = text(kind.submit);
    // For "money" the button gets its label and the page is DEPOSIT; for an unlisted type all the
    // texts are empty and the page is 0.
    m_btnCloseLabel = text(kind.type.isEmpty() ? "" : "Lobby.Dialog.NoChips.DoItLater");
    m_iconName = kind.icon;
    m_cashierPage = kind.cashierPage;
    Q_EMIT changed();
}

}
