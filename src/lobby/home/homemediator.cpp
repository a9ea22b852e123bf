/*
 * Connects the home screen with the session: it fills the view with the player's figures and turns
 * his taps into screen changes or the search for a game. play() shows the search as running, and a
 * failed call, a popup or the end of the patience timer takes that sign away through
 * stopLoading().
 */
#include "lobby/home/homemediator.h"

#include "lobby/home/home.h"
#include "models/requests/answers.h"
#include "models/requests/gamerequests.h"
#include "models/requests/popuprequests.h"
#include "models/requests/qelerrormessage.h"
#include "session/game/gameproxy.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

/// A table that hasn't come by now won't: the requests on the way to it have run out of time.
constexpr int PatienceMs = 20000;

}

HomeMediator::HomeMediator()
    : EntranceMediator(NAME, screenClass<Home>())
    , m_patience(this, PatienceMs, [this] { stopLoading(); }, 1)
{
    onAction(Home::PLAY, &HomeMediator::play);
    onAction(Home::SHOW_SETTINGS, [] { changeScreen(MEnum::Screen::SETTINGS); });
    onAction(Home::AVATAR, [] { changeScreen(MEnum::Screen::AVATARS); });
    onAction(Home::BACK, [this] { quitConfirmShow(); });

    // The search has failed, or a popup asks him something first.
    for (const FailedCall& call : {FailedCall{"PlayCommands", "findTable"},
                                   {GameProxy::NAME, "join"},
                                   {TournamentProxy::NAME, "TakeSeat"}})
        on(NotifConst::MODEL::CALL_FAILED, call, &HomeMediator::stopLoading);
    on(NotifConst::COMMAND::SHOW_POPUP, &HomeMediator::stopLoading);
}

// The same type serves the figures on the screen and the search in play(), so the player sees his
// standing in the game that the button asks for.
int HomeMediator::favGameTypeId()
{
    switch (CoreSettings::partnerId()) {
    case Enum::Partner::MIRADEN:
        return Enum::GameType::RCR;
    case Enum::Partner::SELUNE:
        return Enum::GameType::CO;
    default:
        return Enum::GameType::HK;
    }
}

void HomeMediator::fillView()
{
    auto* home = view<Home>();
    // Set before the ratings, because it has no signal of its own: setRatings() tells the skin to
    // read both.
    home->favGameTypeId = favGameTypeId();
    if (const auto player = user().playerInfo()) {
        home->setStats(player->statistics());
        home->setRatings(player->rating());
    }
}

void HomeMediator::play()
{
    // Shown before the request leaves, so that a failure told at once can still hide it.
    view<Home>()->setLoadingVisible(true);
    m_patience.restart();
    notify(NotifConst::COMMAND::GAMES::RETURN_OR_PLAY_A_GAME, {favGameTypeId()});
}

void HomeMediator::stopLoading()
{
    m_patience.stop();
    // A popup or a failed call may be told while there is no view.
    if (auto* home = view<Home>()) home->setLoadingVisible(false);
}

}
