#pragma once

#include "models/game/onlinegamemodel.h"
#include "models/tournament/tournamentmodel.h"

namespace mj {

/// What the invitation popup shows.
class InvitationPopupInfoLVO : public Observable
{
    Q_OBJECT
    FIELD(std::shared_ptr<mj::OnlineGameModel>, gameSettings)
    FIELD(std::shared_ptr<mj::TournamentModel>, tourSettings)
    FIELD(int, myBalanceChips)
    FIELD(double, myBalanceMoney)
    FIELD(QString, invitationMessage)
    FIELD(QString, playerNameInvited)
};

}
