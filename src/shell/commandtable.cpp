/*
 * Holds the table that ties notification names to the commands they run. It is filled by two
 * commands, which are themselves started by notifications, and both go through bindFree(), which
 * leaves a name alone once it has a command. Whoever binds a name first therefore decides what it
 * runs, and the order in which the two halves are executed matters for a name that stands in both.
 */
#include "shell/commandtable.h"

#include "bus/applicationfacade.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/diagnostics/collectdebuginformationcommand.h"
#include "shell/diagnostics/uploadtraceonservercommand.h"
#include "shell/games/entergamecommand.h"
#include "shell/games/joincommands.h"
#include "shell/games/playcommands.h"
#include "shell/login/loggedcommand.h"
#include "shell/login/logincommand.h"
#include "shell/login/logoutcommand.h"
#include "shell/login/refreshcommands.h"
#include "shell/login/userdataupdatedcommand.h"
#include "shell/nav/changescreencommand.h"
#include "shell/popups/popupcommands.h"

namespace mj {

void bindFree(std::initializer_list<std::pair<QString, CommandFactory>> commands)
{
    // The check is made for each pair just before it is bound, so bindings made earlier survive
    // and executing a registering command again replaces nothing. To override an entry, bind the
    // name before the table is filled; a later bindFree() for it has no effect.
    auto& facade = ApplicationFacade::getInstance();
    for (const auto& [name, command] : commands)
        if (!facade.hasCommand(name)) facade.bindCommand(name, command);
}

void RegisterCommonCommandsCommand::execute(Notification&)
{
    using namespace NotifConst::COMMAND;
    // ApplicationMediator sends for this half first, so an entry here wins over one of the same
    // name in RegisterCommandsCommand. The notification is not read, so its body makes no
    // difference.
    bindFree({
        {REFRESH_ACCOUNT, commandFactory<RefreshAccountCommand>()},
        {NOT_ENOUGH_SHOW, commandFactory<NotEnoughShowCommand>()},
        {NOT_ENOUGH_REMOVE, commandFactory<NotEnoughRemoveCommand>()},
        {REFRESH_DATA, commandFactory<RefreshDataCommand>()},
        {FRIENDS_AND_CHAT, commandFactory<FriendsAndChatCommand>()},
        {GAMES::PLAY_A_GAME, commandFactory<PlayAGameCommand>()},
        {GAMES::CHECK_GAME_IN_PROGRESS, commandFactory<CheckGameInProgressMacroCommand>()},
        {GAMES::LOST_SEAT, commandFactory<TellOfLostSeatCommand>()},
        {GAMES::RETURN_OR_PLAY_A_GAME, commandFactory<ReturnOrPlayAGameMacroCommand>()},
        {COPY_DEBUG_INFO, commandFactory<CollectDebugInformationCommand>()},
        {UPLOAD_TRACE_INFO, commandFactory<UploadTraceOnServerCommand>()},
    });
}

void RegisterCommandsCommand::execute(Notification&)
{
    using namespace NotifConst::COMMAND;
    // Several names may share a command: REGISTER_FOR_TOUR_FAILED and UNREGISTER_FOR_TOUR_FAILED
    // both run RegistrationFailedCommand. The reverse does not hold, as a name has one command
    // here. CHANGE_SCREEN and SHOW_BUBBLE_TIP come from other vocabularies and so are written with
    // their own qualifiers.
    bindFree({
        {USER_DATA_UPDATED, commandFactory<UserDataUpdatedCommand>()},
        {SHOW_POPUP, commandFactory<ShowPopupCommand>()},
        {REMOVE_POPUP, commandFactory<RemovePopupCommand>()},
        {SHOW_POPUP_BY_NAME, commandFactory<ShowPopupByNameCommand>()},
        {REMOVE_POPUP_BY_NAME, commandFactory<RemovePopupByNameCommand>()},
        {MConst::NAVIGATION::CHANGE_SCREEN, commandFactory<ChangeScreenCommand>()},
        {LOGIN, commandFactory<LoginCommand>()},
        {LOGGED, commandFactory<LoggedCommand>()},
        {LOGOUT, commandFactory<LogoutCommand>()},
        {GAMES::PLAY_AGAIN, commandFactory<PlayAgainCommand>()},
        {JOIN_GAME, commandFactory<JoinGameCommand>()},
        {TAKE_SEAT_TOURNAMENT, commandFactory<TakeSeatTournamentCommand>()},
        {GAMES::ENTER_GAME, commandFactory<EnterGameCommand>()},
        {GAMES::EXIT_GAME, commandFactory<ExitGameCommand>()},
        {SHOW_END_GAME_POPUP, commandFactory<ShowMEndGamePopupCommand>()},
        {REMOVE_END_GAME_POPUP, commandFactory<RemoveMEndGamePopupCommand>()},
        {TOURNAMENTS::REGISTER_FOR_TOUR, commandFactory<RegisterForTournamentCommand>()},
        {TOURNAMENTS::REGISTER_FOR_TOUR_SUCCESS, commandFactory<RegisterForTournamentSuccessCommand>()},
        {TOURNAMENTS::REGISTER_FOR_TOUR_FAILED, commandFactory<RegistrationFailedCommand>()},
        {TOURNAMENTS::UNREGISTER_FOR_TOUR, commandFactory<UnregisterForTournamentCommand>()},
        {TOURNAMENTS::UNREGISTER_FOR_TOUR_SUCCESS, commandFactory<UnregisterForTournamentSuccessCommand>()},
        {TOURNAMENTS::UNREGISTER_FOR_TOUR_FAILED, commandFactory<RegistrationFailedCommand>()},
        {NAVSYSTEM::CHANGE_INFO_TAB, commandFactory<ShowInfoTabCommand>()},
        {CASHIER_SHOW, commandFactory<ShowCashierCommand>()},
        {CASHIER_REMOVE, commandFactory<RemoveCashierCommand>()},
        {NotifConst::SYSTEM::SHOW_BUBBLE_TIP, commandFactory<ShowBubbleTipCommand>()},
    });
}

}
