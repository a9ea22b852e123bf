#include "lobby/popups/returntogame.h"

#include "settings/texts/res.h"

namespace mj {

void ReturnToGame::setGameToReturn(const std::shared_ptr<OnlineGameModel>& game)
{
    if (m_game == game) return;
    m_game = game;
    Q_EMIT gameToReturnChanged();
    dispatch(Event(GAME_TO_RETURN_UPDATED));
}

QString ReturnToGame::gameToReturnMessage() const
{
    if (!m_game) return "";
    return StringUtil::replace2(Res::getValue("Lobby.MainTabs.Games.ReturnMsg"),
                                {{"%%gameName%%", m_game->name()}});
}

}
