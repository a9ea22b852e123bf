#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// Calls the player to the next round of his tournament.
class TourNewRoundConfirmation : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
public:
    VIEW_ACTION(JOIN, "join")
    VIEW_ACTION(CANCEL, "cancel")

    using MPanel::MPanel;
};

}
