#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"

#include <QImage>
#include <QStringList>

#include <variant>

namespace mj {

/// What a board takes its picture from: a picture; a View, which its skin draws at the size that it asks for;
/// or an item of a skin as it looks. The last two are copied with the next frame, also when they are hidden.
using Drawable = std::variant<QImage, QObject*>;

/// The results of a deal as boards on the table. Taps on them come back as ActionEvents.
class IGameResults : public EventDispatcher
{
public:
    /// With the side of the seat.
    static constexpr Name VIEW_HAND{u"viewHand"};
    static constexpr Name PLAY_AGAIN{u"playAgain"};
    static constexpr Name TOUR_RESULTS{u"tourResults"};

    /// Takes the boards off the table; they keep their pictures.
    virtual void removeAll() = 0;
    /// All fade away to show the table, or come back.
    virtual void stepAside(bool on) = 0;
    virtual void showPlayerBox(const QString& side) = 0;
    /// The picture is stretched to 170 by 106.
    virtual void updatePlayerBox(const QString& side, const Drawable& drawable) = 0;
    /// Moves the details and the value of a hand to its seat.
    virtual void placeHandDetails(const QString& side) = 0;
    virtual void showHandDetails() = 0;
    virtual void updateHandDetails(const Drawable& drawable) = 0;
    /// Also shows its board.
    virtual void updateHandValue(const Drawable& drawable) = 0;
    /// The pictures of these two are stretched to 160 by 78.
    virtual void showPlayAgain(const Drawable& drawable) = 0;
    virtual void showTourResults(const Drawable& drawable) = 0;
    /// A "point", "coin" or "chip" flies from each seat that pays to each that receives.
    virtual void showTransfer(const QStringList& from, const QStringList& to, const QString& type = "point",
                              int repeat = 1) = 0;
};

}
