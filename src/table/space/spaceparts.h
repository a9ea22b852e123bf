#pragma once

#include "table/discards/discards.h"
#include "table/effects/actionmenu.h"
#include "table/effects/actiontimer.h"
#include "table/effects/charlestonedirectionanimation.h"
#include "table/effects/declarationeffect.h"
#include "table/effects/gameresults.h"
#include "table/effects/mjtileeffect.h"
#include "table/effects/tilefacehint.h"
#include "table/effects/tilepointer.h"
#include "table/effects/tileprogress.h"
#include "table/effects/windparticles.h"
#include "table/seats/playerlayout.h"
#include "table/space/basic3ds.h"
#include "table/wall/wall.h"

namespace mj {

/// What lies on the table: the seats, the wall, the discards, and what is shown beside the tiles. They are
/// made once and serve every game.
class SpaceParts : public Basic3DS
{
    Q_OBJECT
public:
    Wall wall;
    ActionMenu gameActions;
    ActionTimer actionTimer;
    GameResults gameResults;
    CharlestoneDirectionAnimation charlestoneAnimation;
    MjTileEffect mjTileEffect;

    // Set for each game.

    /// Enum::GameType.
    int gameTypeId = 0;
    bool isJapaneseRules = false;
    /// Declared moves are written in Japanese.
    bool isJapaneseLang = false;
    /// The player may put his concealed tiles in order himself.
    bool dragNdropEnabled = false;
    /// Each player has two hands.
    bool pellisModeEnabled() const { return PlayerLayout::doubleDackMode; }
    void setPellisModeEnabled(bool on);

    /// The seat at a side of the screen, null for any other text.
    PlayerLayout* getPlayerBySide(const QString& side) const;

    void clearForNewDeal();
    virtual void clearOnExit();

    // The time that is left to claim the slot tile.

    /// Below 0 hides it, and with 0 nothing counts.
    void setMoveTimer(int seconds);
    void showMoveTimer();
    void showMovePointer();
    void hideTileTimerEffect();
    /// Particles, or eight balls; a change remakes the timer.
    void setTileTimerIsEffectTimer(bool on);

    /// The bar under the action menu; 0 stops it.
    void runTimer(int seconds);
    void stopTimer() { actionTimer.stopTimer(); }

    /// Puts the action menu before a seat; the seat leans its tiles toward the player when he looks at it.
    /// When two have won on one tile, it lies with the one that is looked at.
    void playerViewed(const QString& side, bool viewed = false);
    const QString& playerViewedSide() const { return m_playerViewedSide; }

    void displayPlayerMoveEffect(const QString& playerSide, const QString& moveType);
    void displayMjSelfTileEffect(const QString& side);
    void showArrows(const QString& direction) { charlestoneAnimation.showArrows(direction); }
    void displayTileFaceHint(const Point3D& position, const GameTile* tile);

    // Marks for all tiles of an id, at one side or all.

    static constexpr Name All{u"all"};
    void addTileEffect(const TileEffect& effect, const QString& side = All)
    {
        addTileEffects({effect}, side);
    }
    void addTileEffects(const QList<TileEffect>& effects, const QString& side = All);
    void remTileEffect(const TileEffect& effect, const QString& side = All);
    void remTileEffectAll();
    void updateTileEffect(const QString& side = All);
    /// He is asked whether he claims a discard.
    void setIsClaiming(bool on) { m_wind.sparesOwnHand = on; }
    void dimTileLights(const QString& side, bool lit = false);

    /// All that is shown beside the tiles and the furniture now.
    QList<Sprite> effects();

    QString getDebugInfo() const;

protected:
    SpaceParts();
    ~SpaceParts() override;

    void dispatchAction(const QString& action, const QVariant& data = {});
    static void logDebug(const QString& text);
    static void logWarn(const QString& text);
    static void onError(const QString& text);

    /// The tiles left to draw.
    virtual void updateWallTilesCounter(int count) = 0;
    /// The boards and the words.
    void drawTouchables(EffectCanvas& canvas);
    void setDiscards(std::unique_ptr<Discards> discards);

    PlayerLayout playerSouth{Player::SOUTH};
    PlayerLayout playerEast{Player::EAST};
    PlayerLayout playerWest{Player::WEST};
    PlayerLayout playerNorth{Player::NORTH};
    const std::array<PlayerLayout*, 4> m_seats{&playerSouth, &playerEast, &playerNorth, &playerWest};
    std::unique_ptr<Discards> discards;
    WindParticles m_wind{[this] { return wall.allTiles(); }};

private:
    QList<PlayerLayout*> seatsAt(const QString& side) const;
    ITileProgress& tileTimer();
    void endEffects();
    void lendWinningTile(PlayerLayout& winner);
    /// Above the place that a tile has or goes to.
    static void placeAt(TableObject& object, const GameTile* tile);

    DeclarationEffect m_moveEffect;
    TileFaceHint m_tileFaceHint;
    TilePointer m_tilePointer;
    std::unique_ptr<ITileProgress> m_tileTimer;
    bool m_tileTimerIsEffectTimer = true;
    QString m_playerViewedSide;
};

}
