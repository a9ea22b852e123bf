#pragma once

#include "base/event.h"
#include "base/name.h"

namespace mj {

/// The actions that reach a listener on the game view, with their data. The action bar raises the move names
/// of MoveTypes::GAME besides these.
namespace GameViewAction {
inline constexpr Name SORT{u"sort"};
inline constexpr Name VOICE_CHAT_CLICK{u"voiceChatClick"};
inline constexpr Name LEAVE_GAME_CLICK{u"leaveGameClick"};
inline constexpr Name LEAVE_GAME{u"leaveGame"};
inline constexpr Name LEAVE_TOUR_GAME{u"leaveTourGame"};
/// A map: {action "put"}, {action "confirm", value "yes" or "no"} or {action "ch3", value 0 to 3}.
inline constexpr Name CHARLESTONE_CHOOSED{u"charlestoneChoosed"};
/// A map: {tileId, chow 1 to 3}.
inline constexpr Name CHOW_CHOOSED{u"chowChoosed"};
/// These three carry a tile id.
inline constexpr Name KONG_SELF_CHOOSED{u"kongSelfChoosed"};
inline constexpr Name KONG_CUSTOM_CHOOSED{u"kongCustomChoosed"};
inline constexpr Name DEFINE_JOKER_CHOOSED{u"defineJokerChoosed"};
/// A map: {action "replaceFlowers", value 0 to 8}.
inline constexpr Name REPLACE_FLOWERS{u"replaceFlowers"};
/// The player's id.
inline constexpr Name DEAD_HAND_CHOOSED{u"deadHandChoosed"};
/// He stands by a win that nobody has told him of.
inline constexpr Name MAHJONG_CONFIRMED{u"mahjongConfirmed"};
/// The data of the chosen ActMenuItem.
inline constexpr Name ACT_MENU_SELECTED{u"actMenuSelected"};
/// One of Enum::AutoMoveOption.
inline constexpr Name AUTO_MOVE_OPTION_CHANGED{u"autoMoveOption_changed"};
/// These four carry the new value.
inline constexpr Name L_OPEN_MODE_CHANGED{u"setting_L_openMode_changed"};
inline constexpr Name L_GRAYED_OUT_CHANGED{u"setting_L_grayedOut_changed"};
inline constexpr Name R_OPEN_MODE_CHANGED{u"setting_R_openMode_changed"};
inline constexpr Name R_GRAYED_OUT_CHANGED{u"setting_R_grayedOut_changed"};
inline constexpr Name LOOK_LEFT{u"look_left"};
inline constexpr Name LOOK_RIGHT{u"look_right"};
inline constexpr Name LOOK_RELEASE{u"look_release"};
/// The bar's screen side. The event's target is the bar, which the table lays on that seat's plate.
inline constexpr Name BAR_UPDATED{u"barUpdated"};
/// A map: {id}.
inline constexpr Name GUILD_CLICKED{u"guildClicked"};
inline constexpr Name AUTOPAS_BY_TIMER{u"autopasByTimer"};
/// Both carry a map: {gameTypeId, tierId}.
inline constexpr Name UPDATE_JACKPOT_INFO{u"updateJackpotInfo"};
inline constexpr Name JACKPOT_GAME_TYPE_CHANGED{u"jackpotGameTypeChanged"};
/// MAXIMIZE or MINIMIZE.
inline constexpr Name CHAT_CHANGE_STATE{u"inGameChat_changeState"};
inline constexpr Name MAXIMIZE{u"maximize"};
inline constexpr Name MINIMIZE{u"minimize"};
}

/// A key that went down or up while the game view held the focus.
class KeyboardEvent final : public Event
{
public:
    static constexpr Name KEY_DOWN{u"keyDown"};
    static constexpr Name KEY_UP{u"keyUp"};

    KeyboardEvent(QString type, int keyCode)
        : Event(std::move(type))
        , m_keyCode(keyCode)
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<KeyboardEvent>(type(), m_keyCode);
    }

    /// A Qt::Key. The number pad's digits and its enter key come as their namesakes, Key_1 and Key_Return.
    int keyCode() const { return m_keyCode; }

private:
    int m_keyCode;
};

/// The types of the plain events by which the game view tells that it has got or lost the keyboard.
namespace FocusEvent {
inline constexpr Name FOCUS_IN{u"focusIn"};
inline constexpr Name FOCUS_OUT{u"focusOut"};
}

}
