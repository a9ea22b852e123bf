/*
 * Stands the results of a deal on the table as boards and turns taps on them into ActionEvents.
 * Pictures come in through the update and show methods, and draw() turns the boards to the camera
 * and paints them from back to front. They share one factor, m_presence, which fades them together
 * and leaves their visible flags alone, so a board that has stepped aside still counts as shown.
 * removeAll() resets that factor along with the boards.
 */
#include "table/effects/gameresults.h"

#include "base/tween.h"
#include "settings/vocabulary/events.h"
#include "table/space/repaint.h"

namespace mj {

/// The boards of a hand stand this far toward its seat.
static constexpr double HandBoardOut = 260;
/// Its details stand this far to the right.
static constexpr double DetailsAside = 220;
static constexpr double DetailsFoot = 40;
/// Its value stands between its player's card and his flowers, where no open chat covers it.
static constexpr double ValueFoot = 26;

/// It is half as large as each picture says.
static void setUpHandBoard(BdMesh& board, double x, double foot)
{
    board.position = {x, 0, -HandBoardOut};
    board.hideOnOver = true;
    // The size is known only once a picture arrives. One of 400 by 200 makes a board of 200 by
    // 100; with a foot of 40 its middle goes to 100 / 2 + 40 = 90, so its lower edge stands at 40.
    // The lambda keeps a reference, so the board must stay at its place in memory.
    board.onPicture = [&board, foot] {
        const QSizeF size = board.picture().deviceIndependentSize() / 2;
        board.width = size.width();
        board.height = size.height();
        board.position.y = board.height / 2 + foot;
    };
}

GameResults::GameResults()
{
    for (const QString side : {"s", "w", "n", "e"})
        raiseOnTap(*playerBox(side), VIEW_HAND, side);
    raiseOnTap(playAgain, PLAY_AGAIN);
    raiseOnTap(tourResults, TOUR_RESULTS);
    setUpHandBoard(handDetails, DetailsAside, DetailsFoot);
    setUpHandBoard(handValue, 0, ValueFoot);
    for (BdMesh* board : {&playAgain, &tourResults}) {
        board->position.y = 35;
        board->filled = 160.0 / 256;
    }
}

void GameResults::raiseOnTap(BdMesh& board, const QString& action, const QVariant& data)
{
    board.onTap = [this, action, data] { dispatch(ActionEvent(ActionEvent::ACTION, action, data)); };
}

PlayerResult* GameResults::playerBox(const QString& side)
{
    return side == "s"   ? &playerRes_s
           : side == "w" ? &playerRes_w
           : side == "n" ? &playerRes_n
           : side == "e" ? &playerRes_e
                         : nullptr;
}

// removeAll(), update() and draw() go through this list, so a new board must be added here to be
// cleared, turned and drawn.
std::array<BdMesh*, 8> GameResults::boards()
{
    return {&playerRes_s, &playerRes_w, &playerRes_n, &playerRes_e,
            &handDetails, &handValue,   &playAgain,   &tourResults};
}

void GameResults::removeAll()
{
    for (BdMesh* board : boards()) {
        board->hide();
        // Else the board would show the last deal's picture until the stage has copied the next.
        board->clear();
    }
    // The tween is killed first, or it would go on writing m_presence. Back at 1, the next boards
    // can be seen even if these were removed while they stood aside.
    Tween::killAll(&m_presence);
    m_presence = 1;
}

void GameResults::stepAside(bool on)
{
    Tween::to({this, &m_presence}, 0.3, {{&m_presence, on ? 0.0 : 1.0}},
              {.overwrite = Overwrite::All, .onUpdate = Repaint::request});
}

void GameResults::showPlayerBox(const QString& side)
{
    if (BdMesh* board = playerBox(side)) board->fadeIn();
}

void GameResults::updatePlayerBox(const QString& side, const Drawable& drawable)
{
    if (BdMesh* board = playerBox(side)) board->display(drawable);
}

// For out = {0, 0, -1}, also the fallback for an unknown side, right becomes {1, 0, 0}: the
// details go to x 220 and z -260, the value to x 0 and z -260, as in the constructor. The height
// is left to onPicture.
void GameResults::placeHandDetails(const QString& side)
{
    const Point3D out = towardSeat(side).value_or(Point3D{0, 0, -1});
    const Point3D right = cross(out, {0, 1, 0});
    for (const auto& [board, aside] : {std::pair(&handDetails, DetailsAside), std::pair(&handValue, 0.0)}) {
        const Point3D to = out * HandBoardOut + right * aside;
        Tween::to(board, 1, {{&board->position.x, to.x}, {&board->position.z, to.z}},
                  {.ease = QEasingCurve::InCubic, .overwrite = Overwrite::All, .onUpdate = [moved = board] {
                       if (moved->visible) Repaint::request();
                   }});
    }
}

void GameResults::updateHandValue(const Drawable& drawable)
{
    handValue.show();
    handValue.display(drawable);
}

void GameResults::showPlayAgain(const Drawable& drawable)
{
    playAgain.show();
    playAgain.display(drawable);
}

void GameResults::showTourResults(const Drawable& drawable)
{
    tourResults.show();
    tourResults.display(drawable);
}

void GameResults::showTransfer(const QStringList& from, const QStringList& to, const QString& type,
                               int repeat)
{
    transferParticles.animateTransfer(from, to, type, repeat);
}

void GameResults::update(const Point3D& cameraPosition)
{
    const Rotation parallel = turnToward(cameraPosition);
    for (BdMesh* board : boards())
        board->facing = parallel;
    // The others share one direction, taken from the middle of the table, and so stay parallel;
    // these two look at the camera from their own places.
    for (BdMesh* board : {&playAgain, &tourResults})
        board->facing = turnToward(cameraPosition - board->position);
}

void GameResults::draw(EffectCanvas& canvas)
{
    if (m_presence <= 0) return;
    update(canvas.eye());
    auto sorted = boards();
    // The smaller product is the farther board: with the eye at z -1000, and x and y left aside, a
    // board at z 260 gives -260000 and is drawn before one at z -260. Fading boards blend rightly
    // only in this order.
    std::stable_sort(sorted.begin(), sorted.end(), [&](const BdMesh* a, const BdMesh* b) {
        return dot(a->position, canvas.eye()) < dot(b->position, canvas.eye());
    });
    for (BdMesh* board : sorted)
        board->draw(canvas, m_presence);
}

}
