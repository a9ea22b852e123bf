#pragma once

#include "table/effects/effectpicker.h"
#include "table/furniture/middle2gui.h"
#include "table/furniture/playerinfo.h"
#include "table/furniture/readygui.h"
#include "table/furniture/tilecollecting.h"
#include "table/furniture/tilescounter.h"
#include "table/space/repaint.h"
#include "table/space/space.h"

#include <QImage>

#include <map>

namespace mj {

/// The one table of the application, with its furniture, under the player's fingers. It tells of touched
/// tiles with EventExts of the names below; their data is the GameTile.
class SpaceMobileFlex : public Space
{
    Q_OBJECT
public:
    static constexpr Name TILE_CLICK{u"tileMouseClick"};
    static constexpr Name TILE_DOUBLE_CLICK{u"tileMouseDoubleClick"};
    static constexpr Name TILE_MOVE{u"tileMouseMove"};
    /// In points: a finger that taps trembles less.
    static constexpr double DRAG_DELTA = 8;

    static SpaceMobileFlex& getInstance();
    SpaceMobileFlex();

    // The furniture; the stage draws it.

    /// All that stands on the board but the tiles: always as many, in the same order.
    QList<MeshData> furniture() const;
    Middle2GUI middle;
    TilesCounter tilesCounter;
    /// The strips that the wall stands on.
    TableObject wallSlots;
    /// By seat side.
    std::map<QString, PlayerInfo> playerBars;
    /// Lie before the seats that have declared ready.
    const std::map<QString, ReadyGUI>& readyBars() const { return m_readyBars; }
    const QImage& background() const { return m_background; }
    void setBackground(const QImage& picture);
    /// The stage draws its next frame even if nothing has moved.
    static void forcedRender() { Repaint::request(); }

    void ready(const QString& side);
    void readyClearBySide(const QString& side);
    void readyClearAll();
    /// Whose turn it is.
    void arrowRotate(const QString& side) { middle.changeMoveIndicator(side, true); }
    /// Shows the wind of a seat, lit when somebody sits there.
    void displayPlayerName(const QString& side, const QString& name, const QString& realSide);
    /// Lays a view of the game screen on the name plate of a seat.
    void displayPlayerInfo(const QString& side, QObject* view);
    /// The counter gives way to the dice for a while.
    void rollDices(int die1, int die2);

    /// The view turns slowly while the player waits for his seat.
    void demoModeTurnOn();
    void demoModeTurnOff();

    void wallMoveToTable() override;
    /// Ends with the action "wallMovedFromTable", seconds later.
    void wallMoveFromTable() override;
    /// Lifts the centre block off the opening under it.
    void wallOpenTable();
    void wallCloseTable(double seconds = 1, double delay = 1.25);
    void clearOnExit() override;

    /// The tile that a key throws.
    GameTile* caretTile() const { return playerSouth.getHilightedTile(); }
    /// Whether it is the drawn tile and lies at the end of the hand, where it has pushed no other tile aside.
    bool liesAtRowEnd(const GameTile* tile) const
    {
        return tile == caretTile() && tile == playerSouth.concealedArray().last();
    }

    /// The word or board that a finger would meet at that pixel of the view; null elsewhere.
    const Touchable* wordAt(const QPointF& at) { return EffectPicker::targetAt(touchAreas(), at); }
    /// What a finger would meet at that pixel of the view has been there for long enough to be meant.
    bool takesTap(const QPointF& at);

    // Fingers, or a mouse, in pixels of the view. With the control key it turns the camera.

    void pointerPressed(const QPointF& at, bool control = false);
    void pointerMoved(const QPointF& at);
    void pointerReleased(const QPointF& at);
    void pointerLeft() { m_effectPicker.hover(nullptr); }
    /// The system took the touch away.
    void pointerCancelled();
    void wheelTurned(double notches, bool control);
    GameTile* tileAt(const QPointF& pixel) const;
    bool isTileHeld() const { return m_clickedTile; }
    /// Where a word of the action menu or a board of the results is seen; empty while it is not.
    QRectF areaOf(const Touchable* target);
    QRectF wordArea(const QString& move) { return areaOf(gameActions.button(move)); }

protected:
    void updateViewSize() override;
    void updateWallTilesCounter(int count) override { tilesCounter.showCounter(count); }

private:
    struct Orbit {
        QPointF from;
        double panAngle;
        double tiltAngle;
    };

    /// The centre block and the counter on it.
    void moveLid(double y, double seconds, QEasingCurve::Type ease, double delay = 0);
    EffectPicker::Areas touchAreas();
    void putDiceAway();
    Ray rayAt(const QPointF& pixel) const;
    /// In the frame of the tiles, at the one that a finger there means.
    Ray touchRay(const QPointF& pixel) const;
    bool isInOwnHand(const GameTile* tile) const;
    /// Whether the eye has seen the tile under that pixel.
    bool wasSeenAt(const GameTile* tile, const QPointF& at) const;
    void drag(const QPointF& at);
    /// Lets go of the tile under the finger; a dragged one stays where it was put in the hand.
    void stopDragging();
    void tap(GameTile* tile);
    void sendTile(const QString& event, GameTile* tile);

    std::map<QString, ReadyGUI> m_readyBars;
    QImage m_background;
    Scheduler::Id m_demo = 0;
    Scheduler::Id m_roll = 0;
    TileCollecting m_collecting{*this, [this] { Space::wallMoveFromTable(); }};

    EffectPicker m_effectPicker;
    QPointer<GameTile> m_clickedTile;
    QPointF m_pressedAt;
    /// The drawn tile that lay in the hand when the finger came down.
    QPointer<GameTile> m_drawnBefore;
    /// The finger has stayed on what it came down on.
    bool m_mayBeTap = false;
    std::optional<Orbit> m_orbit;
    int m_lastClicked = -1;
    double m_lastClickAt = 0;
};

}
