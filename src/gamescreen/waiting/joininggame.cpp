/*
 * Turns the users into plain rows for the list, and the buttons into events for whoever listens to
 * the screen.
 */
#include "gamescreen/waiting/joininggame.h"

#include "settings/config/coresettings.h"
#include "settings/vocabulary/events.h"

namespace mj {

JoiningGame::JoiningGame(View* parent)
    : ViewExt(parent)
{
    setStyleName(CoreSettings::appStyle());
}

void JoiningGame::displayJoinedUsers(const QList<std::shared_ptr<GameUserInfoModel>>& users)
{
    // The rows are copies: a user's later change of state shows only after another call.
    QVariantList rows;
    for (const auto& user : users)
        rows << QVariantMap{{"userName", user->userName()}, {"stateId", user->stateId()}};
    setGridDP(rows);
}

void JoiningGame::startClicked()
{
    dispatch(Event(GameEvent::START));
}

void JoiningGame::requestClicked()
{
    dispatch(EventExt(EventExt::SUBMIT, QVariantMap{{"action", "request"}}));
}

}
