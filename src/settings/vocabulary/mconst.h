/*
 * Ties screen navigation to the bus: topics that ask for a change of view or report one, each with
 * the type of its body, and the texts by which the screens are named. The types of the bodies are
 * only declared, so code that creates or reads one needs their definitions.
 */
#pragma once

#include "bus/topic.h"

#include <functional>

namespace mj {

class View;
struct ChangeScreenLVO;

/// Notifications that change the screen.
namespace MConst::NAVIGATION {
inline constexpr Topic<ChangeScreenLVO> CHANGE_SCREEN{u"Mahjong.Mobile.MConst.NavigationNotif.CHANGE_SCREEN"};
// Carries a function that makes the view, not the view itself, so nothing is built before a
// receiver calls it. An empty function would throw std::bad_function_call at that point.
inline constexpr Topic<std::function<View*()>> ADD_VIEW{u"Mahjong.Mobile.MConst.NavigationNotif.ADD_VIEW"};
inline constexpr Topic<View*> VIEW_ADDED{u"Mahjong.Mobile.MConst.NavigationNotif.VIEW_ADDED"};
inline constexpr Topic<> POP_VIEW{u"Mahjong.Mobile.MConst.NavigationNotif.POP_VIEW"};
}

/// Names of the screens.
namespace MEnum::Screen {
inline constexpr Name LOGIN{u"Mobile.Screen.Login"};
inline constexpr Name GAMES_LIST{u"Mobile.Screen.GamesList"};
inline constexpr Name TOURNAMENTS_LIST{u"Mobile.Screen.TournamentsList"};
inline constexpr Name LOBBY{u"Mobile.Screen.Lobby"};
inline constexpr Name HOME{u"Mobile.Screen.Home"};
inline constexpr Name JOINING_TOUR_OFFICIAL{u"Mobile.Screen.JoiningTourOfficial"};
inline constexpr Name JOINING_TOUR_SIMPLE{u"Mobile.Screen.JoiningTourSimple"};
inline constexpr Name GAME{u"Mobile.Screen.Game"};
inline constexpr Name SETTINGS{u"Mobile.Screen.Settings"};
inline constexpr Name AVATARS{u"Mobile.Screen.Avatars"};
inline constexpr Name CASHIER{u"Mobile.Screen.Cashier"};
inline constexpr Name COMMUNITY{u"Mobile.Screen.Community"};
inline constexpr Name VIEW_TIPS{u"Mobile.Screen.ViewTips"};
}

}
