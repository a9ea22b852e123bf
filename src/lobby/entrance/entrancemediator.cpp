#include "lobby/entrance/entrancemediator.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/popups/zalert.h"
#include "lobby/entrance/entranceview.h"
#include "models/requests/changescreenlvo.h"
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

struct Way {
    QString action;
    QString screen;
    QVariant data = {};
};

const Way* findWay(const QString& action)
{
    using namespace MEnum::Screen;
    const auto mode = [](int mode) { return QVariantMap{{"mode", mode}}; };
    static const Way ways[] = {
        {"GamesSchool", GAMES_LIST, mode(Enum::GameMode::School)},
        {"GamesFun", GAMES_LIST, mode(Enum::GameMode::Fun)},
        {"GamesMy", GAMES_LIST, mode(Enum::GameMode::MyGames)},
        {"Tournaments", TOURNAMENTS_LIST},
        {"cashier", CASHIER},
        {"Settings", SETTINGS},
        {"viewTips", VIEW_TIPS},
    };
    const auto* found =
        std::find_if(std::begin(ways), std::end(ways), [&](const Way& way) { return way.action == action; });
    return found == std::end(ways) ? nullptr : found;
}

/// Only the login screen can register somebody, so the guest has to leave first.
void askToRegister()
{
    ZAlert::show(Res::getValue("Lobby.Guest.Register"), {}, ZAlert::YES | ZAlert::NO,
                 [](const ZAlertEvent& answer) {
                     if (answer.buttonClicked != ZAlert::YES) return;
                     MobileCore::wantsToRegister = true;
                     Notifier::notify(NotifConst::COMMAND::LOGOUT);
                 });
}

}

EntranceMediator::EntranceMediator(const QString& name, const ViewFactory& view)
    : Mediator(name)
{
    notify(MConst::NAVIGATION::ADD_VIEW, QVariant::fromValue(view));
}

QStringList EntranceMediator::interests() const
{
    return {MConst::NAVIGATION::VIEW_ADDED, NotifConst::MODEL::USER::USER_DATA_GET_SUCCESS};
}

void EntranceMediator::onNotification(Notification& notification)
{
    if (notification.name() == MConst::NAVIGATION::VIEW_ADDED) {
        auto* added = notification.body<QObject*>();
        if (!isOwnView(added)) return;
        // When the screen was asked for twice in one frame, two views come; the later one is seen.
        if (auto* covered = view<View>()) covered->unlisten(this);
        setView(added);
        activate(*view<EntranceView>());
    } else if (notification.name() == NotifConst::MODEL::USER::USER_DATA_GET_SUCCESS) {
        showRegisterAlert();
        if (view()) onUserData();
    }
}

void EntranceMediator::activate(EntranceView& view)
{
    const auto player = user().playerInfo();
    const auto profile = player ? player->profile() : nullptr;
    if (profile) view.setUserData(int(player->userID()), profile->userName());
    onViewAdded();
    view.listen<EventExt>(EventExt::CLICK, this, [this](EventExt& event) { onClick(event.data()); });
    if (MobileCore::loggedAsGuest) user().getInfo(user().sessionKey());
    notify(NotifConst::COMMAND::GAMES::CHECK_GAME_IN_PROGRESS);
}

void EntranceMediator::onDropped()
{
    quitConfirmClose();
    if (auto* gui = view<View>()) gui->unlisten(this);
    setView(nullptr);
}

void EntranceMediator::onClick(const QVariant& data)
{
    if (!data.canConvert<QVariantMap>()) throw Failure(name() + ": onClick() -- wrong dataobject");
    AudioManager::playSound(Audio::Sounds::Chat::NEW_MESSAGE);
    MobileCore::Vibration::vibrate(MobileCore::Vibration::VIBRATE_SHORT);
    onAction(data.toMap()["action"].toString());
}

void EntranceMediator::onAction(const QString& action)
{
    if (const Way* way = findWay(action))
        notify(MConst::NAVIGATION::CHANGE_SCREEN,
               QVariant::fromValue(ChangeScreenLVO{way->screen, way->data}));
    else if (action == "LogOff")
        quitConfirmShow();
    else if (action == "X")
        ZAlert::show("Are you sure you want to quit?", {}, ZAlert::YES | ZAlert::NO,
                     [self = QPointer(this)](const ZAlertEvent& answer) {
                         if (self) self->quitHandler(answer);
                     });
}

UserProxy& EntranceMediator::user() const
{
    if (!m_user) m_user = facade().getProxy<UserProxy>();
    if (!m_user) throw Failure("there is no user proxy");
    return *m_user;
}

void EntranceMediator::showRegisterAlert()
{
    const auto player = user().playerInfo();
    const auto games = player ? player->statistics() : nullptr;
    if (!MobileCore::loggedAsGuest || !games) return;
    if (games->lastMonthGmWon() + games->lastMonthGmLost() + games->lastMonthGmDraw() <= GamesOfAGuest)
        return;
    ZAlert::show(
        "You are a guest - please register", {}, ZAlert::OK, [](const ZAlertEvent&) { askToRegister(); },
        {{}, {}, "Register"}, true);
}

void EntranceMediator::quitConfirmShow()
{
    if (m_quitConfirm) return;
    m_quitConfirm =
        ZAlert::show(Res::getValue("Lobby.MainMenu.Quit"), Res::getValue("Game.Message.Confirmation"),
                     ZAlert::YES | ZAlert::NO, [this](const ZAlertEvent& answer) { quitHandler(answer); });
}

void EntranceMediator::quitHandler(const ZAlertEvent& answer)
{
    if (answer.buttonClicked == ZAlert::YES) Platform::instance().exit();
    quitConfirmClose();
}

void EntranceMediator::quitConfirmClose()
{
    if (m_quitConfirm) m_quitConfirm->remove();
    m_quitConfirm = nullptr;
}

}
