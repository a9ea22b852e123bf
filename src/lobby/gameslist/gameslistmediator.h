#pragma once

#include "controls/screens/screenmediator.h"
#include "lobby/gameslist/gameslist.h"

#include <limits>

namespace mj {

/// The controller of the games list: turns the player's choices into requests, and answers into rows.
class GamesListMediator : public ScreenMediator<GamesList>
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.GamesListMediator"};

    /// The data may name a "mode", one of Enum::GameMode.
    explicit GamesListMediator(const QVariant& data = {});

private:
    void onViewAdded(GamesList& list) override;
    void hearThePlayer();
    void hearTheServer();
    void sitDown(const QVariant& table);
    void getList(bool keep);
    void getMyGames();
    void onList(const ModelList<OnlineGameModel>& tables);
    void onMyGames(const ModelList<OnlineGameModel>& tables);
    bool isOutdated() const;

    int m_selectedGameMode;
    int m_selectedGameType;
    TablePtr m_gameToReturn;
    double m_chosenAt = -std::numeric_limits<double>::infinity();
};

}
