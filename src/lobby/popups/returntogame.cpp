/*
 * Keeps the game on offer and announces its replacement; the back key declines the offer.
 */
#include "lobby/popups/returntogame.h"

#include "session/game/jointable.h"

namespace mj {

void ReturnToGame::setGameToReturn(const std::shared_ptr<OnlineGameModel>& game)
{
    // Pointers are compared, so the same game in a new object is announced again.
    if (m_game == game) return;
    m_game = game;
    Q_EMIT gameToReturnChanged();
    dispatch(Event(GAME_TO_RETURN_UPDATED));
}

QString ReturnToGame::gameToReturnMessage() const
{
    return m_game ? offerToReturn(*m_game) : "";
}

bool ReturnToGame::backKeyHandler()
{
    act(DECLINE);
    return true;
}

}
