#pragma once

#include "bus/command.h"

namespace mj {

#define POPUP_COMMAND(Name)                                                                                  \
    class Name : public Command                                                                              \
    {                                                                                                        \
    public:                                                                                                  \
        void execute(Notification& notification) override;                                                   \
    };

/// Open and close a popup by the mediator that the body names.
POPUP_COMMAND(ShowPopupCommand)
POPUP_COMMAND(RemovePopupCommand)

/// The same by the notification's type; the body names the host.
POPUP_COMMAND(ShowPopupByNameCommand)
POPUP_COMMAND(RemovePopupByNameCommand)

/// "You don't have enough".
POPUP_COMMAND(NotEnoughShowCommand)
POPUP_COMMAND(NotEnoughRemoveCommand)

/// The cashier over the current screen, on the page that the body names.
POPUP_COMMAND(ShowCashierCommand)
POPUP_COMMAND(RemoveCashierCommand)

/// A table's information tab, which is a popup here. There is none for players.
POPUP_COMMAND(ShowInfoTabCommand)

/// The results of a deal or game.
POPUP_COMMAND(ShowMEndGamePopupCommand)
POPUP_COMMAND(RemoveMEndGamePopupCommand)

/// A toast: the body is its text, with markup.
POPUP_COMMAND(ShowBubbleTipCommand)

/// Shows ("show", "display") or hides ("hide", "remove") the contacts and chats; else toggles them.
POPUP_COMMAND(FriendsAndChatCommand)

#undef POPUP_COMMAND

}
