#include "shell/nav/screens.h"

#include "lobby/entrance/lobbymediator.h"
#include "lobby/gameslist/gameslistmediator.h"
#include "lobby/home/homemediator.h"
#include "settings/vocabulary/mconst.h"
#include "shell/login/loginmediator.h"

#include <algorithm>

namespace mj {

namespace {

/// A mediator that takes the request's data gets them.
template <class M>
Screen screen(const QString& name)
{
    return {name, M::NAME, [](const QVariant& data) -> std::shared_ptr<Mediator> {
                if constexpr (std::is_constructible_v<M, const QVariant&>)
                    return std::make_shared<M>(data);
                else
                    return std::make_shared<M>();
            }};
}

const Screen screens[] = {
    screen<LoginMediator>(MEnum::Screen::LOGIN),
    screen<LobbyMediator>(MEnum::Screen::LOBBY),
    screen<HomeMediator>(MEnum::Screen::HOME),
    screen<GamesListMediator>(MEnum::Screen::GAMES_LIST),
};

/// Where else the client's buttons lead; those that have a place above are there already.
const QStringList offered{
    MEnum::Screen::TOURNAMENTS_LIST,
    MEnum::Screen::JOINING_TOUR_OFFICIAL,
    MEnum::Screen::JOINING_TOUR_SIMPLE,
    MEnum::Screen::SETTINGS,
    MEnum::Screen::AVATARS,
    MEnum::Screen::CASHIER,
    MEnum::Screen::COMMUNITY,
    MEnum::Screen::VIEW_TIPS,
};

}

const Screen* findScreen(const QString& name)
{
    const auto* found =
        std::find_if(std::begin(screens), std::end(screens), [&](const auto& s) { return s.name == name; });
    return found == std::end(screens) ? nullptr : found;
}

bool isYetToCome(const QString& name)
{
    return offered.contains(name) && !findScreen(name);
}

}
