#pragma once

#include "base/name.h"
#include "base/scheduler.h"
#include "table/tiles/tileeffect.h"
#include "table/tiles/tilemesh.h"

namespace mj {

/// A tile that is moved within the hand before the server agrees.
struct DragData {
    bool unconfirmedDragIsActive = false;
    int unconfirmedInHandIndex = 0;
    QString sourceSide;

    void clear() { *this = {}; }
};

/// A tile of the table. One object serves all deals of a game; the wall owns it, and the zone that it lies in
/// lays it out on its action UPDATE_TILE (data: {callers: what changed}).
class GameTile : public EventDispatcher
{
    Q_OBJECT
public:
    static constexpr Name UPDATE_TILE{u"updateTile"};
    // The changes by which a discard moves.
    static constexpr Name CHANGE_ID{u"changeId"};
    static constexpr Name SUB_TYPE{u"subType"};
    static constexpr Name IS_SHIFTED{u"isShifted"};
    static constexpr Name DISCARDS_ADD{u"discards.add"};

    GameTile(int fullId, const QString& type, const QString& side = "");

    /// Each tile of a run has its own; copies of a tile share their id.
    const int uID;
    TileMesh tile3D{this};

    const TileData& tileData() const { return m_data; }
    int fullId() const { return m_data.fullId(); }
    int id() const { return m_data.id(); }
    int state() const { return m_data.state(); }
    bool isFlower() const { return m_data.isFlower(); }
    bool isHighlighted() const { return m_data.isHighlighted(); }
    bool isRedFive() const { return m_data.isRedFive(); }
    bool isWashizu() const { return m_data.isWashizu(); }
    /// The subtype returns to NORMAL.
    void setFullId(int fullId) { changeId(fullId); }
    void changeId(int fullId, int newSubType = GTile::SUBTYPE::NORMAL, bool invalidate = true);

    /// One of GTile::TYPES.
    const QString& type() const { return m_type; }
    void setType(const QString& type);
    /// One of GTile::SUBTYPE.
    int subType() const { return m_subType; }
    void setSubType(int subType, bool invalidate = true);

    /// Lifted or set apart.
    bool isShifted() const { return m_isShifted; }
    void setIsShifted(bool on);
    /// Chosen for the discard, on its way there before the server confirms.
    bool prepareToThrow() const { return m_prepareToThrow; }
    void setPrepareToThrow(bool on);
    /// Face up whatever the other flags say.
    bool isForceOpened() const { return m_isForceOpened; }
    void setIsForceOpened(bool on);
    /// Lies open for all to see.
    bool isShown() const { return m_isShown; }
    void setIsShown(bool on);
    bool choosedForCharlestone() const { return m_choosedForCharlestone; }
    void setChoosedForCharlestone(bool on);
    bool isDragging() const { return m_isDragging; }
    /// Stops the tile where it is.
    void setIsDragging(bool on);
    /// Under the pointer.
    bool isOver() const { return m_isOver; }
    void setIsOver(bool on);
    /// While it is on, the tile reports nothing and inHandIndex is that of the drag.
    bool dragUnconfirmed() const { return m_dragUnconfirmed; }
    void setDragUnconfirmed(bool on);
    const DragData& dragData() const { return m_dragData; }
    const std::optional<TileEffect>& tileEffect() const { return m_tileEffect; }
    void setTileEffect(const std::optional<TileEffect>& effect);

    /// The place in the zone's order.
    int inHandIndex() const { return m_dragUnconfirmed ? m_dragData.unconfirmedInHandIndex : m_inHandIndex; }
    void setInHandIndex(int index);
    int realInHandIndex() const { return m_inHandIndex; }
    void updateRealInHandIndex(int index) { m_inHandIndex = index; }

    /// The seat of the zone.
    QString side;
    /// The number of its meld, -1 for none.
    int group = -1;
    /// Lies on top of its kong.
    bool isKong = false;
    /// The tile that won the deal.
    bool isMahjongTile = false;
    /// The next move goes on an arc.
    bool needYMult = false;
    /// Waits for the seat's postponed layout.
    bool updateRequired = false;
    /// Where it rests in the discards.
    std::optional<TilePosition> pos;
    std::optional<TilePosition> prepareToThrowPos;

    /// Has the zone lay the tile out soon, once for all changes of a moment.
    void invalidateTile(const QString& tag);
    /// Has it laid out now.
    void commitTile();
    void stopValidation();
    /// The tint that belongs to state and subtype.
    void updateColor();
    QString toString() const;

    // Operations on full ids; they touch the state only.
    static int addHilight(int fullId);
    static int removeHilight(int fullId);
    static int removeMeldedFlag(int fullId);
    static bool isFlower(int fullId) { return fullId % 100 > 60 && fullId % 100 < 80; }
    static bool isHighLighted(int fullId) { return TileData(fullId).isHighlighted(); }

private:
    bool change(bool& flag, bool value);
    void sendUpdate();

    static inline int s_uIDcounter = 0;

    TileData m_data;
    QString m_type;
    int m_subType = GTile::SUBTYPE::NORMAL;
    int m_inHandIndex = -1;
    bool m_isShifted = false;
    bool m_prepareToThrow = false;
    bool m_isForceOpened = false;
    bool m_isShown = false;
    bool m_choosedForCharlestone = false;
    bool m_isDragging = false;
    bool m_isOver = false;
    bool m_dragUnconfirmed = false;
    DragData m_dragData;
    std::optional<TileEffect> m_tileEffect;
    QStringList m_callers;
    Scheduler::Id m_commit = 0;
};

}
