/*
 * Formats a play request as one line of text for reading, with the text of the last played table
 * nested at its end.
 */
#include "models/requests/playgamevo.h"

#include "base/stringutil.h"

namespace mj {

QString PlayAgainData::toString() const
{
    return "[PlayAgainData]: roomId=" + QString::number(roomId) + ", gameId=" + QString::number(gameId) +
           ", name=" + StringUtil::text(name);
}

QString PlayGameVO::toString() const
{
    return "[PlayGameVO]: gameMode=" + QString::number(gameMode) +
           ", gameTypeId=" + QString::number(gameTypeId) + ", playAgain=" + playAgain.toString();
}

}
