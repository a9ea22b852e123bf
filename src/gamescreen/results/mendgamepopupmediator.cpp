/*
 * Builds and opens the results panel for its base class, and sends trace text on as a notification
 * under its own name.
 */
#include "gamescreen/results/mendgamepopupmediator.h"

#include "gamescreen/results/endgamepopup.h"
#include "models/game/onlinegamemodel.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

std::shared_ptr<IEndGamePopup> MEndGamePopupMediator::createGui(View& host)
{
    const auto panel = makeView<EndGamePopup>();
    // Without settings the panel keeps the tile style it was made with.
    if (const auto settings = userProxy().playerInfo()->settings())
        panel->setTileStyle(settings->tileStyle());
    panel->setGameTypeId(joinedGame().gameTypeId());
    panel->setKind(PopupKind::Underlies);
    panel->open(&host);
    return panel;
}

void MEndGamePopupMediator::showTrace(const QString& text)
{
    notify(NotifConst::ERRORS::TRACE, "MEndGamePopupMediator: " + text);
}

}
