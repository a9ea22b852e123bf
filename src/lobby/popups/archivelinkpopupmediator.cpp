/*
 * Builds the archive link from the parameters, fills the popup and only then opens it. Parameters
 * that are empty or no map throw before that, so no blank popup appears.
 */
#include "lobby/popups/archivelinkpopupmediator.h"

#include "settings/config/configenum.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/events.h"

namespace mj {

ArchiveLinkPopupMediator::ArchiveLinkPopupMediator(View* host, const QVariant& params)
    : PopupMediator(NAME, host, Opening::Later)
{
    const QVariantMap game = params.toMap();
    if (game.isEmpty()) throw Failure("there is no game to link to");
    // The game's number goes into the address encoded, never plain.
    popup().show(game["gameName"].toString(),
                 CoreSettings::getConfigPageUrl(ConfigEnum::pages::GameArchive) +
                     "?GameId=" + CoreSettings::gameIdEncode(QString::number(game["gameID"].toInt())));
    popup().listen(EventExt::CLOSE, this, [this](Event&) { closePopup(); });
    openPopup();
}

}
