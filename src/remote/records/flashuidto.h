/*
 * A flat set of values, each 0, false or null until sent, that can be duplicated as a whole.
 */
#pragma once

#include "remote/record.h"

namespace mj {

/// The settings of table, tiles and sound inside UserSettingsDTO.
class FlashUIDTO : public Record
{
    Q_OBJECT
    FIELD(int, TileStyle)
    FIELD(bool, TileAutoSort)
    FIELD(bool, TileName)
    FIELD(bool, TileComb)
    FIELD(bool, HotKeys)
    FIELD(bool, DiscardOnTable)
    FIELD(bool, VoiceChat)
    FIELD(bool, Sound)
    FIELD(int, SoundVol)
    FIELD(uint, TilesColor)
    FIELD(bool, VerticalLayout)
    FIELD(QString, FacebookAuthToken)
    FIELD(bool, FacebookLike)
    FIELD(bool, EnableAnimation)
    FIELD(bool, EnableProfanityFilter)
    FIELD(bool, ShowBeginnerTips)
    FIELD(int, TilesTheme)

public:
    // The cast holds because copy() creates the record's own class. The duplicate is a new object,
    // so changing its fields leaves this one alone.
    std::shared_ptr<FlashUIDTO> clone() const { return std::static_pointer_cast<FlashUIDTO>(copy()); }
};

}
