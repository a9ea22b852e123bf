#include "wholeclient.h"

#include "controls/popups/zalert.h"
#include "play/controller/gameviewactions.h"
#include "session/game/gameproxy.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/popups.h"
#include "variants/leaves.h"

using namespace mj;

namespace {

/// The whole client and a server that frees a seat only when its player leaves it.
class Seats : public WholeClient
{
protected:
    void SetUp() override
    {
        seedAll(1);
        launch();
        waitFor("the lobby", [this] {
            submitLogin();
            return isSignedIn();
        });
    }
    bool keepsHerSeat(int id) { return server.table(id).isSeated(ann); }
    /// Whoever has gone gets no word from the table any more.
    void expectSeatGivenBack(int id, const char* way)
    {
        pass(3000);
        EXPECT_FALSE(keepsHerSeat(id)) << way;
    }
    void sitDown()
    {
        openTable(Variants::HK, 0, 60);
        enter();
        waitFor("the waiting room",
                [this] { return controller() && games()._joinedGame->gameID() == tableId; });
        ASSERT_TRUE(keepsHerSeat(tableId));
    }
};

}

TEST_F(Seats, WhoLeavesTheWaitingRoomAtOnceKeepsNoSeatThere)
{
    server.fault("Game.GetGameState", "delay", 1, 3000);
    sitDown();
    controller()->_qelGameGUI->dispatch(ActionEvent(ActionEvent::ACTION, GameViewAction::LEAVE_GAME_CLICK));
    expectSeatGivenBack(tableId, "by the button");
    EXPECT_FALSE(controller());

    sitDown();
    const int before = tableId;
    sitDown();
    expectSeatGivenBack(before, "to another table");
    EXPECT_TRUE(keepsHerSeat(tableId));

    server.fault("Game.Gam", "error");
    waitFor("the refused poll to lead her out", [this] { return !controller(); });
    expectSeatGivenBack(tableId, "by a refused poll");
    ZAlert::removeAll();
    witness->errors.clear();
}

TEST_F(Seats, WhomARefusedPollLeadsOutOfHerGameIsCalledBack)
{
    for (const int playedMs : {0, 3000}) {
        sitDown();
        waitFor("the table to fill", [this] { return table().freeSeats() == 0; });
        games().start(0, tableId);
        pass(playedMs);
        server.fault("Game.Gam", "error");
        waitFor("the refused poll to lead her out", [this] { return !controller(); });
        pass(8000);
        EXPECT_TRUE(keepsHerSeat(tableId)) << playedMs;
        EXPECT_TRUE(Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME)) << playedMs;
        Notifier::facade().dropMediator(PopupMediators::RETURN_TO_GAME);
    }
    ZAlert::removeAll();
    witness->errors.clear();
}

TEST_F(Seats, ARunningGameWaitsForHer)
{
    sitDown();
    waitFor("the table to fill", [this] { return table().freeSeats() == 0; });
    games().start(0, tableId);
    waitFor("the start", [this] { return table().match(); });
    pass(3000);
    Notifier::notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
    pass(3000);
    EXPECT_TRUE(keepsHerSeat(tableId));
}
