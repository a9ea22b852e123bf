#pragma once

#include "gamescreen/waiting/waitinggameuimediator.h"
#include "play/waiting/tablesearch.h"
#include "settings/vocabulary/popups.h"

namespace mj {

/// The waiting room of phones and tablets. In some editions it looks for a fuller table meanwhile.
class WaitingGameMobileMediator : public WaitingGameUIMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupsMobile::WAITING_GAME_MOBILE;

    explicit WaitingGameMobileMediator(View* viewComponent)
        : WaitingGameUIMediator(viewComponent, NAME)
    {
    }

protected:
    void guiCreated() override
    {
        WaitingGameUIMediator::guiCreated();
        if (TableSearch::isWanted(joinedGame())) m_search.emplace(joinedGame());
    }
    void destroy() override
    {
        m_search.reset();
        WaitingGameUIMediator::destroy();
    }

private:
    std::optional<TableSearch> m_search;
};

}
