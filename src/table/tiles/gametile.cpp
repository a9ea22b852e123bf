/*
 * Keeps the state of one tile and turns its changes into UPDATE_TILE events for the zone that lays
 * it out. Some setters gather tags through invalidateTile(), so that changes close together give
 * one event; others call sendUpdate() at once, and that takes the gathered tags along. State and
 * subtype also set the tint of tile3D. While a drag is unconfirmed no event leaves, and
 * inHandIndex() and setInHandIndex() work on the index in m_dragData.
 */
#include "table/tiles/gametile.h"

#include "base/log.h"
#include "settings/vocabulary/events.h"

namespace mj {

static QString word(bool flag)
{
    return flag ? "true" : "false";
}

GameTile::GameTile(int fullId, const QString& type, const QString& side)
    : uID(s_uIDcounter++)
    , side(side)
    , m_data(fullId)
    , m_type(type)
{
    tile3D.changeTile(m_data);
}

void GameTile::changeId(int fullId, int newSubType, bool invalidate)
{
    Log::debug("GameTile",
               QString("changeId(): id=%1, newSubType=%2 | uid=%3").arg(fullId).arg(newSubType).arg(uID));
    const int oldState = state();
    const int oldSubType = m_subType;
    m_data.setFullId(fullId);
    // Set without setIsShown(), so no update goes out from here; a later id does not take the flag
    // back.
    if (state() == GTile::STATES::WRONG_MAHJONG) m_isShown = true;
    m_subType = newSubType;
    tile3D.changeTile(m_data);

    // A new id with the same state and subtype only changes the picture and sends nothing.
    const bool stateChanged = state() != oldState;
    const bool subTypeChanged = m_subType != oldSubType;
    if (stateChanged || subTypeChanged) updateColor();
    if (stateChanged && invalidate) invalidateTile(CHANGE_ID);
    if (subTypeChanged && invalidate) invalidateTile(SUB_TYPE);
}

void GameTile::setType(const QString& type)
{
    if (m_type == type) return;
    m_type = type;
    invalidateTile("type");
}

void GameTile::setSubType(int subType, bool invalidate)
{
    if (m_subType == subType) return;
    m_subType = subType;
    updateColor();
    if (invalidate) invalidateTile(SUB_TYPE);
}

bool GameTile::change(bool& flag, bool value)
{
    return std::exchange(flag, value) != value;
}

void GameTile::setIsShifted(bool on)
{
    if (change(m_isShifted, on)) invalidateTile(IS_SHIFTED);
}

void GameTile::setPrepareToThrow(bool on)
{
    if (change(m_prepareToThrow, on)) invalidateTile("prepareToThrow:" + word(on));
}

void GameTile::setIsForceOpened(bool on)
{
    if (change(m_isForceOpened, on)) invalidateTile("forceOpened");
}

void GameTile::setIsShown(bool on)
{
    if (change(m_isShown, on)) sendUpdate();
}

void GameTile::setChoosedForCharlestone(bool on)
{
    if (change(m_choosedForCharlestone, on)) sendUpdate();
}

void GameTile::setIsDragging(bool on)
{
    if (!change(m_isDragging, on)) return;
    if (on) tile3D.stopAllTweens();
    sendUpdate();
}

void GameTile::setIsOver(bool on)
{
    // A tile that waits for the postponed layout keeps the flag but sends nothing.
    if (change(m_isOver, on) && !updateRequired) sendUpdate();
}

void GameTile::setDragUnconfirmed(bool on)
{
    if (!change(m_dragUnconfirmed, on)) return;
    // The drag starts from the present index; setInHandIndex() then moves only the copy, and
    // m_inHandIndex counts again once the flag is off.
    if (on)
        m_dragData = {true, m_inHandIndex, side};
    else
        m_dragData.clear();
}

void GameTile::setTileEffect(const std::optional<TileEffect>& effect)
{
    if (m_tileEffect == effect) return;
    m_tileEffect = effect;
    tile3D.setEffectType(effect ? effect->effectType : QString());
}

void GameTile::setInHandIndex(int index)
{
    (m_dragUnconfirmed ? m_dragData.unconfirmedInHandIndex : m_inHandIndex) = index;
}

void GameTile::invalidateTile(const QString& tag)
{
    m_callers << tag;
    // The first change starts the timer and later ones only add their tag: setType() and then
    // setIsShifted() give one event with both.
    if (!m_commit) m_commit = Scheduler::after(this, 1, [this] { commitTile(); });
}

void GameTile::commitTile()
{
    stopValidation();
    sendUpdate();
}

void GameTile::stopValidation()
{
    // The zeroed id lets the next invalidateTile() start a timer. The tags stay for the next
    // update.
    Scheduler::cancel(std::exchange(m_commit, 0));
}

void GameTile::sendUpdate()
{
    // Returns before the tags are taken, so they go with the first update after the drag.
    if (m_dragUnconfirmed) return;
    const QVariantMap data{{"callers", std::exchange(m_callers, {})}};
    dispatch(ActionEvent(ActionEvent::ACTION, GameTile::UPDATE_TILE, data, true, true));
}

void GameTile::updateColor()
{
    const auto tint = [this](int red, int green, int blue) { tile3D.changeTileColor(red, green, blue); };
    // The dead wall's tint goes before that of any state.
    if (m_subType == GTile::SUBTYPE::WALL_DEAD) return tint(-32, -32, -32);
    switch (state()) {
    case GTile::STATES::HILIGHTED:
        return tint(0, 32, 0);
    case GTile::STATES::WRONG_MAHJONG:
        return tint(32, 0, 0);
    case GTile::STATES::LOCKED:
        return tint(-32, -32, -32);
    case GTile::STATES::DEFINED_JOKER:
        if (!TileMesh::useJokerImageForDefinedTiles) tint(16, 16, 64);
        return;
    default:
        return tint(0, 0, 0);
    }
}

QString GameTile::toString() const
{
    return m_data.toString() +
           QString("| uid=%1 type=%2 subType=%3 side=%4 isShown=%5 inHandIndex=%6 | %7 isDragging=%8")
               .arg(uID)
               .arg(m_type)
               .arg(m_subType)
               .arg(side, word(m_isShown))
               .arg(inHandIndex())
               .arg(m_inHandIndex)
               .arg(word(m_isDragging)) +
           QString(" dragUnconfirmed=%1 prepareToThrow=%2 needYMult=%3")
               .arg(word(m_dragUnconfirmed), word(m_prepareToThrow), word(needYMult));
}

int GameTile::addHilight(int fullId)
{
    // A normal 17 becomes 217; an id in another state comes back unchanged.
    return TileData(fullId).state() == GTile::STATES::NORMAL ? fullId + 200 : fullId;
}

int GameTile::removeHilight(int fullId)
{
    return isHighLighted(fullId) ? fullId - 200 : fullId;
}

int GameTile::removeMeldedFlag(int fullId)
{
    const int state = TileData(fullId).state();
    const bool melded = state == GTile::STATES::TURNED_BACK || (state >= GTile::STATES::MELDED_FROM_LEFT &&
                                                                state <= GTile::STATES::MELDED_FROM_RIGHT);
    // The state counts hundreds: a melded 417 of state 4 becomes 17.
    return melded ? fullId - state * 100 : fullId;
}

}
