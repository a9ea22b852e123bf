/*
 * Declares the offer to go back to a running game: it holds the game, words the offer and sends
 * the answer as an action.
 */
#pragma once

#include "controls/popups/mpanel.h"
#include "models/game/onlinegamemodel.h"

namespace mj {

/// Names a game of the player's that is still going on.
class ReturnToGame : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString gameToReturnMessage READ gameToReturnMessage NOTIFY gameToReturnChanged)
public:
    // Raised after gameToReturnChanged, and only when another object was set.
    static constexpr Name GAME_TO_RETURN_UPDATED{u"gameToReturnUpdated"};

    VIEW_ACTION(REJOIN, "rejoinGame")
    VIEW_ACTION(DECLINE, "declineRejoinGame")

    using MPanel::MPanel;

    const std::shared_ptr<OnlineGameModel>& gameToReturn() const { return m_game; }
    // Null is allowed and leaves the message empty.
    void setGameToReturn(const std::shared_ptr<OnlineGameModel>& game);
    /// Empty without a game.
    QString gameToReturnMessage() const;

    void act(const QString& action, const QVariant& data = {}) override { actUp(action, data); }
    bool backKeyHandler() override;

Q_SIGNALS:
    void gameToReturnChanged();

private:
    // Null until a game is set, so whoever acts on an answer has to check it.
    std::shared_ptr<OnlineGameModel> m_game;
};

}
