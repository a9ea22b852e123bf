#include "lobby/home/homemediator.h"

#include "lobby/home/home.h"
#include "models/requests/changescreenlvo.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

/// A table that hasn't come by now won't: the requests on the way to it have run out of time.
constexpr int PatienceMs = 20000;

/// After these no game follows, or the player has to decide first.
QStringList endsOfTheSearch()
{
    return {NotifConst::MODEL::GAME::JOIN_GAME_FAILED, NotifConst::MODEL::TOURNAMENT::TOUR_TAKE_SEAT_FAILED,
            NotifConst::ERRORS::EXCEPTION, NotifConst::ERRORS::ERROR_ESTABLISHING_CONNECTION,
            NotifConst::COMMAND::SHOW_POPUP};
}

void show(const QString& screen)
{
    Notifier::notify(MConst::NAVIGATION::CHANGE_SCREEN, QVariant::fromValue(ChangeScreenLVO{screen}));
}

}

HomeMediator::HomeMediator()
    : EntranceMediator(NAME, viewFactory<Home>())
    , m_patience(
          this, PatienceMs, [this] { stopLoading(); }, 1)
{
}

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

QStringList HomeMediator::interests() const
{
    return EntranceMediator::interests() + endsOfTheSearch();
}

void HomeMediator::onNotification(Notification& notification)
{
    if (endsOfTheSearch().contains(notification.name()))
        stopLoading();
    else
        EntranceMediator::onNotification(notification);
}

bool HomeMediator::isOwnView(QObject* view) const
{
    return qobject_cast<Home*>(view);
}

void HomeMediator::onViewAdded()
{
    auto* home = view<Home>();
    home->favGameTypeId = favGameTypeId();
    if (const auto player = user().playerInfo()) {
        home->setStats(player->statistics());
        home->setRatings(player->rating());
    }
    home->listen<ActionEvent>(ActionEvent::ACTION, this,
                              [this](ActionEvent& event) { onHomeAction(event.action()); });
}

void HomeMediator::onHomeAction(const QString& action)
{
    if (action == "playClicked")
        play();
    else if (action == "communityClicked")
        show(MEnum::Screen::COMMUNITY);
    else if (action == "settingsClicked")
        show(MEnum::Screen::SETTINGS);
    else if (action == "avatarClick")
        show(MEnum::Screen::AVATARS);
    else if (action == "back")
        quitConfirmShow();
}

void HomeMediator::play()
{
    view<Home>()->setLoadingVisible(true);
    m_patience.restart();
    notify(NotifConst::COMMAND::GAMES::RETURN_OR_PLAY_A_GAME, QVariantMap{{"gameTypeId", favGameTypeId()}});
}

void HomeMediator::stopLoading()
{
    m_patience.stop();
    if (auto* home = view<Home>()) home->setLoadingVisible(false);
}

}
