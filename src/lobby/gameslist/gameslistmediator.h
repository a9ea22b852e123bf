#pragma once

#include "bus/mediator.h"
#include "lobby/gameslist/gameslist.h"

namespace mj {

class ActionEvent;

/// The controller of the games list: turns the player's choices into requests, and answers into rows.
class GamesListMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.GamesListMediator"};

    /// The data may name a "mode", one of Enum::GameMode.
    explicit GamesListMediator(const QVariant& data = {});

    QStringList interests() const override;
    void onNotification(Notification& notification) override;
    void onDropped() override;

private:
    void bind(GamesList* screen);
    void onAction(const ActionEvent& event);
    void getList(bool keep);
    void getMyGames();
    void onList(const ModelList<OnlineGameModel>& tables);
    void onMyGames(const ModelList<OnlineGameModel>& tables);
    bool isOutdated() const;

    int m_selectedGameMode;
    int m_selectedGameType;
    QPointer<GamesList> m_screen;
    TablePtr m_gameToReturn;
    quint64 m_justChosen = 0;
};

}
