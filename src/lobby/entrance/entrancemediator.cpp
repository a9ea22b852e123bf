/*
 * Turns the clicks of an entrance view into changes of screen, and runs two dialogs: the question
 * before quitting and the one that asks guests to register. A new view first gets what is known of
 * the player; fresh user data and the check for a running game follow as notifications, which fill
 * the view again or repeat the test for guests. Quitting goes from the confirmation over giving
 * back declined seats to the exit, which waits for settings and profile to be saved, but only for
 * a limited time. The flags remember what has already arrived, because the answers have no fixed
 * order.
 */
#include "lobby/entrance/entrancemediator.h"

#include "base/failure.h"
#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/zalert.h"
#include "models/requests/gamerequests.h"
#include "session/game/gameproxy.h"
#include "session/user/loginstate.h"
#include "session/user/userproxy.h"
#include "settings/device/mobilecore.h"
#include "settings/device/platform.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

/// A guest who has played more games than this within a month is asked to register.
constexpr int GamesOfAGuest = 2;

/// Only the login screen can register somebody, so the guest has to leave first.
void askToRegister()
{
    ZAlert::show(Res::getValue("Lobby.Guest.Register"), {}, ZAlert::YES | ZAlert::NO,
                 [](const ZAlertEvent& answer) {
                     if (answer.buttonClicked != ZAlert::YES) return;
                     // Set before the logout is sent, so that the wish is already there for
                     // whatever reacts to it.
                     LoginState::getInstance().wantsToRegister = true;
                     Notifier::notify(NotifConst::COMMAND::LOGOUT);
                 });
}

}

EntranceMediator::EntranceMediator(const QString& name, const ScreenClass& screen)
    : ScreenMediator(name, screen)
{
    namespace Screen = MEnum::Screen;
    // Target and data are captured by value, as the handlers outlive the constructor's local
    // variables.
    const auto leads = [this](Name action, Name to, const QVariant& data = {}) {
        onAction(action, [to, data] { changeScreen(to, data); });
    };
    // School, fun and own games open the same screen; the mode in the data tells them apart.
    const auto mode = [](int mode) { return QVariantMap{{"mode", mode}}; };
    leads(EntranceView::GAMES_SCHOOL, Screen::GAMES_LIST, mode(Enum::GameMode::School));
    leads(EntranceView::GAMES_FUN, Screen::GAMES_LIST, mode(Enum::GameMode::Fun));
    leads(EntranceView::GAMES_MY, Screen::GAMES_LIST, mode(Enum::GameMode::MyGames));
    leads(EntranceView::TOURNAMENTS, Screen::TOURNAMENTS_LIST);
    leads(EntranceView::COMMUNITY, Screen::COMMUNITY);
    leads(EntranceView::CASHIER, Screen::CASHIER);
    leads(EntranceView::SETTINGS, Screen::SETTINGS);
    leads(EntranceView::VIEW_TIPS, Screen::VIEW_TIPS);
    onAction(EntranceView::LOG_OFF, &EntranceMediator::quitConfirmShow);
    onAction(EntranceView::QUIT, [this] {
        // This alert isn't kept in m_quitConfirm, so leaving the screen doesn't close it. Its
        // answer may come when the mediator is gone, hence the QPointer.
        ZAlert::show(Res::getValue("Lobby.MainMenu.QuitAtOnce"), {}, ZAlert::YES | ZAlert::NO,
                     [self = QPointer(this)](const ZAlertEvent& answer) {
                         if (self) self->quitHandler(answer);
                     })
            ->setLit(ZAlert::NO);
    });

    // The flag has to be set first, as showRegisterAlert() gives up without it.
    on(NotifConst::COMMAND::GAMES::NO_GAME_IN_PROGRESS, [this] {
        m_isFree = true;
        showRegisterAlert();
    });
    // The save that ends now may be the last thing an exit waits for. Unless the player is
    // quitting, m_hasGivenBackSeats is false and the call does nothing.
    on(NotifConst::MODEL::USER::SETTINGS_SET_SUCCES, &EntranceMediator::exitOnceSaved);
    on(NotifConst::MODEL::USER::PROFILE_SET_SUCCESS, &EntranceMediator::exitOnceSaved);
    // The fresh data may bring the statistics that the test for guests lacked before.
    on(NotifConst::MODEL::USER::USER_DATA_GET_SUCCESS, [this] {
        showRegisterAlert();
        if (view()) fillView();
    });
}

void EntranceMediator::onViewAdded(EntranceView& view)
{
    const auto player = user().playerInfo();
    const auto profile = player ? player->profile() : nullptr;
    if (profile) view.setUserData(int(player->userID()), profile->userName());
    fillView();
    view.listen<EventExt>(EventExt::CLICK, this, [this](EventExt& event) { acknowledge(event.data()); });
    // Balance, results and rating may have changed since he was last here.
    user().getInfo(user().sessionKey());
    notify(NotifConst::COMMAND::GAMES::CHECK_GAME_IN_PROGRESS, {});
}

void EntranceMediator::acknowledge(const QVariant& click) const
{
    // A click without a map is a programming error and throws before any sound or vibration.
    if (!click.canConvert<QVariantMap>()) throw Failure(name() + ": onClick() -- wrong dataobject");
    AudioManager::playSound(Audio::Sounds::Chat::NEW_MESSAGE);
    MobileCore::Vibration::vibrate(MobileCore::Vibration::VIBRATE_SHORT);
}

UserProxy& EntranceMediator::user() const
{
    // Looked up at the first use and then kept, which is why m_user is mutable.
    if (!m_user) m_user = need<UserProxy>();
    return *m_user;
}

void EntranceMediator::showRegisterAlert()
{
    const auto player = user().playerInfo();
    const auto games = player ? player->statistics() : nullptr;
    // The mark for having asked lies in the user proxy and not in this mediator, so a later
    // mediator doesn't ask again.
    if (!LoginState::getInstance().isGuest || !games || !m_isFree || user().wasAskedToRegister) return;
    // He is on the way to a table.
    if (need<GameProxy>()->isJoining()) return;
    // It can wait until what he has just been told or asked is read.
    if (MApplication::isAsking()) return;
    // One game won and one lost make 2, which is not yet more than GamesOfAGuest; a draw on top
    // makes 3 and brings the question.
    if (games->lastMonthGmWon() + games->lastMonthGmLost() + games->lastMonthGmDraw() <= GamesOfAGuest)
        return;
    // Set when the question is shown, whatever the answer will be. The returns above leave it
    // unset, so the next notification tries again.
    user().wasAskedToRegister = true;
    ZAlert::show(Res::getValue("Lobby.Guest.PleaseRegister"), {}, ZAlert::YES | ZAlert::NO,
                 [](const ZAlertEvent& answer) {
                     if (answer.buttonClicked == ZAlert::YES) askToRegister();
                 },
                 {Res::getValue("Lobby.Guest.btnRegister"), Res::getValue("Lobby.Dialog.NoChips.DoItLater")});
}

void EntranceMediator::quitConfirmShow()
{
    // One question at a time: a second click while the alert is open changes nothing. Keeping the
    // alert also lets onLeaving() close it together with the screen.
    if (m_quitConfirm) return;
    m_quitConfirm =
        ZAlert::show(Res::getValue("Lobby.MainMenu.Quit"), Res::getValue("Game.Message.Confirmation"),
                     ZAlert::YES | ZAlert::NO, [this](const ZAlertEvent& answer) { quitHandler(answer); });
    m_quitConfirm->setLit(ZAlert::NO);
}

void EntranceMediator::quitHandler(const ZAlertEvent& answer)
{
    quitConfirmClose();
    if (answer.buttonClicked != ZAlert::YES) return;
    // Seats that he has declined are given back first: the game would start with him, and cost him chips.
    constexpr double longestSayingMs = 3000;
    // The exit comes after 3000 ms even if the server never answers. The timer belongs to the
    // application, so it runs on when this mediator is gone.
    Scheduler::after(MApplication::instance(), longestSayingMs, [] { Platform::instance().exit(); });
    need<GameProxy>()->seats.quit(LoginState::getInstance().declinedGames, [self = QPointer(this)] {
        // Without the mediator nobody waits for the saves any more, and the timer above is left to
        // end the application.
        if (!self) return;
        self->m_hasGivenBackSeats = true;
        self->exitOnceSaved();
    });
}

/// Changed settings may still be on their way to the server.
void EntranceMediator::exitOnceSaved()
{
    // Called when the seats are given back and after each successful save; whichever comes last
    // finds all three conditions met and exits.
    if (m_hasGivenBackSeats && !user().isOut("settings") && !user().isOut("profile"))
        Platform::instance().exit();
}

void EntranceMediator::quitConfirmClose()
{
    // The QPointer is null once the alert has been deleted, so closing twice or without an alert
    // does no harm.
    if (m_quitConfirm) m_quitConfirm->remove();
    m_quitConfirm = nullptr;
}

}
