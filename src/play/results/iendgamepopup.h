#pragma once

#include "controls/popups/popupview.h"
#include "models/game/endgamedto.h"
#include "play/controller/viewfields.h"

namespace mj {

/// The actions of the results panel's SkinEvents. Those with a part as their data have it drawn on the table.
namespace ResultsEvent {
/// With a screen side.
inline constexpr Name DISPLAY_PLAYER{u"displayPlayer"};
/// With a card, which has the property `location`.
inline constexpr Name UPDATE_PLAYER_RESULTS{u"updatePlayerResults"};
inline constexpr Name DISPLAY_HAND_DETAILS{u"displayHandDetails"};
inline constexpr Name UPDATE_HAND_DETAILS{u"updateHandDetails"};
inline constexpr Name UPDATE_HAND_VALUE{u"updateHandValue"};
/// With a map: {winA, loseA, type}.
inline constexpr Name SHOW_TRANSFER{u"showTransfer"};
/// With a screen side.
inline constexpr Name PLACE_HAND_DETAILS{u"placeHandDetails"};
inline constexpr Name DISPLAY_PLAY_AGAIN{u"displayPlayAgain"};
inline constexpr Name DISPLAY_TOUR_RESULTS{u"displayTourResults"};
inline constexpr Name COFFEE_BREAK{u"CoffeeBreak"};
inline constexpr Name OPEN_WALL{u"OpenWall"};
inline constexpr Name POST_WIN{u"postWinOnFacebook"};
}

/// The results panel as its controller knows it. It speaks with SkinEvents and with EventExt::CLICKs, whose
/// data are a map: {action, param}, and for "viewHand" also {animate}.
class IEndGamePopup : public mj::PopupView
{
    Q_OBJECT
    QML_ANONYMOUS
    VIEW_WITH_FIELDS
    HOLDS(int, tileStyle, setTileStyle)
    HOLDS(int, gameTypeId, setGameTypeId)
    HOLDS(bool, isGameItemsVisible, setIsGameItemsVisible)
    HOLDS(bool, isOpenWallVisible, setIsOpenWallVisible)
    HOLDS(bool, isCoffeeBreakVisible, setIsCoffeeBreakVisible)
    HOLDS(bool, hasFbShare, setHasFbShare)
    /// The cards have stepped aside and show the table, until the player wants them back.
    HOLDS(bool, isFolded, setIsFolded)

public:
    using PopupView::PopupView;

    /// The screen side whose hand is shown.
    virtual void setSelectedSide(const QString& side) = 0;
    virtual void setData(const std::shared_ptr<EndGameDTO>& dto) = 0;
    /// The progress is the month's towards the next reward, in percent.
    virtual void displayMoneyCrown(bool show, const QString& text = {}, int progress = 0) = 0;

Q_SIGNALS:
    void changed();
};

}
