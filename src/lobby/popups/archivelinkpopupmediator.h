/*
 * Binds the archive link popup to its name in PopupMediators, under which it is opened and closed,
 * and fills it from a map of parameters.
 */
#pragma once

#include "controls/popups/popupmediator.h"
#include "lobby/popups/archivelinkpopup.h"
#include "settings/vocabulary/popups.h"

namespace mj {

class ArchiveLinkPopupMediator : public PopupMediator<ArchiveLinkPopup>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::ARCHIVE_LINK;

    /// The parameters are {gameName, gameID}; throws without them.
    ArchiveLinkPopupMediator(View* host, const QVariant& params);
};

}
