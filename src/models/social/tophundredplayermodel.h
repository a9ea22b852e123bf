/*
 * Shows a ranked player's record together with two values that the record lacks: the game type and
 * his position. Whoever builds the list sets both afterwards.
 */
#pragma once

#include "models/model.h"
#include "remote/records/tophundredplayerdto.h"

namespace mj {

/// One of the best players of a game type.
class TopHundredPlayerModel : public Model<TopHundredPlayerDTO>
{
    Q_OBJECT
    READS(int, userId, Id)
    READS(QString, UserName, Name)
    READS(double, rating, Rating)
    READS(std::shared_ptr<GuildDTO>, Guild, Guild)
    READS(QString, country, Country)
    HOLDS(uint, gameTypeId, setGameTypeId)
    Q_PROPERTY(int playerPosition READ playerPosition NOTIFY changed)

public:
    explicit TopHundredPlayerModel(std::shared_ptr<TopHundredPlayerDTO> dto = nullptr, uint gameTypeId = 0)
        : Model(std::move(dto))
        , m_gameTypeId(gameTypeId)
    {
    }

    /// His rank, from 1.
    int playerPosition() const { return m_playerPosition; }
    // A position of 0 or less is ignored and the former one stays, so an index of -1 plus 1
    // changes nothing.
    void setPlayerPosition(int position)
    {
        if (position > 0) set(m_playerPosition, position, "playerPosition");
    }

private:
    // Stays 1 until a position is set.
    int m_playerPosition = 1;
};

}
