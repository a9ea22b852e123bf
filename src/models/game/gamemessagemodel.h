#pragma once

#include "models/model.h"
#include "remote/records/gamemessagedto.h"

namespace mj {

/// A move or an event at a table, as the game plays it back.
class GameMessageModel : public Model<GameMessageDTO>
{
    Q_OBJECT
    READS(int, id, Id)
    READS(int, gameId, GameId)
    READS(int, userId, UserId)
    READS(int, type, Type)
    READS(QString, message, Message)
    READS(QDateTime, postTime, PostTime)

public:
    using Model::Model;
    QString toString() const { return m_dto ? m_dto->toString() : QString(); }
};

}
