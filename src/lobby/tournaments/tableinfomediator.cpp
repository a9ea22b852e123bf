/*
 * Fetches one table by its ids and shows it in a popup, then carries out what the player chose
 * there. The popup opens before the table is known; showTable fills it, a failed request closes
 * it, and onClosed joins or watches. Answers are matched by game id, since they may be meant for
 * others.
 */
#include "lobby/tournaments/tableinfomediator.h"

#include "controls/frame/mapplication.h"
#include "lobby/lists/tablerules.h"
#include "models/game/gamedatalvo.h"
#include "remote/sendlvo.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

TableInfoMediator::TableInfoMediator(View* host, const QVariant& params)
    : PopupMediator(NAME, host)
    , m_gameId(params.value<GameDataLVO>().gameId)
{
    namespace GAME = NotifConst::MODEL::GAME;
    popup().setKind(PopupKind::StepsAside);
    popup().bringBack();
    // Heard before the mediator goes with its popup.
    popup().listen<PopUpEvent>(PopUpEvent::CLOSE, this, [this](PopUpEvent& event) { onClosed(event); }, 1);
    on(GAME::RET_GET_GAME_SETTINGS, &TableInfoMediator::showTable);
    on(GAME::GET_GAME_SETTINGS_FAILED, [this](const SendLVOPtr& request) {
        if (request && request->gameId == m_gameId) closePopup();
    });
    // Sent after the handlers are in place, so that no answer can come before there is someone to
    // hear it.
    need<GameProxy>()->getSettings(params.value<GameDataLVO>().roomId, m_gameId, "Failed.Table");
}

void TableInfoMediator::showTable(const std::shared_ptr<OnlineGameModel>& table)
{
    if (!table || table->gameID() != m_gameId) return;
    // At a table both choices go. Elsewhere a tournament table where he has no seat loses only
    // joining, and other tables keep their flags. This comes before setTableInfo, whose signal
    // makes the view read them.
    if (MApplication::isAtTable()) {
        table->setIsJoin(false);
        table->setIsWatch(false);
    } else if (table->tourId() && !table->isMyGame()) {
        table->setIsJoin(false);
    }
    using namespace Enum::CurrencyTypes;
    popup().setTableInfo(table, feeText(table->entryFee(), table->isMoney() ? Usd : ReradeVuze));
}

void TableInfoMediator::onClosed(const PopUpEvent& event) const
{
    const QVariantMap choice = event.data().toMap();
    const auto table = choice["table"].value<std::shared_ptr<OnlineGameModel>>();
    // The table is null when the close carried none, and then there is nothing to join or watch.
    if (!event.commit() || !table) return;
    if (choice["action"].toString() == TableInfoPopup::JOIN)
        joinTable(*table);
    else
        need<GameProxy>()->watch(table->roomID(), table->gameID());
}

}
