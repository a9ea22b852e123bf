/*
 * Shows the game screen in its many states without a real game behind it. StagedGame puts the view
 * and the table on the screen, then calls their methods directly where a controller would, and
 * takes a picture of each state. What the user's clicks raise comes back through one listener into
 * m_actions, where choose() looks for the expected action. The scenes share the table, the deal
 * and the turn, so their order matters: moves() lays out the first deal and hands over with the
 * player's own move, and threePlayersForMoney() comes last because it changes the game for good.
 */
#include "bus/notifier.h"
#include "chat/chats/chatmanager.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/zalert.h"
#include "gamescreen/frame/qelgameview.h"
#include "models/requests/popuprequests.h"
#include "models/user/user.h"
#include "remote/sendlvo.h"
#include "session/game/gameproxy.h"
#include "settings/device/platform.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "settings/vocabulary/states.h"
#include "support/until.h"
#include "table/demo/scripteddeal.h"
#include "table/stage/tableview.h"
#include "table/tiles/geometrypack.h"
#include "walk.h"

using namespace mj;

namespace {

/// The game screen over a scripted deal. This plays the controller, so that every state comes when it is
/// wanted, also those that a real game shows once in an evening.
class StagedGame : public QObject
{
public:
    // Expects a logged-in walk. The table is a single shared instance, so what is set on it here
    // outlives this object.
    explicit StagedGame(Walk& walk)
        : m_walk(walk)
    {
        MApplication& app = *MApplication::instance();
        GeometryPack::init();
        TableView::registerTypes();
        // A stage that is already there is kept, so the app never gets a second one from here.
        if (!app.stage()) app.setStage(new TableView(&app));
        app.setBgVisible(false);
        app.setNavArea(nullptr);
        m_table.dealIsActive = true;
        m_table.setBackground(QImage(Platform::instance().dataDir() + "/assets/gameBgs/1/bg0.png"));
        m_table.setSizeAndPosition(0, 0, m_size.width(), m_size.height());
        m_table.setTablePositionActive(TablePosition::ZoomX0);
        app.navigator()->pushView(viewFactory<QelGameView>());
        // The leave button shows that the pushed view is up. Before that, activeView() could still
        // give the old one, and the cast would turn it into null.
        walk.expect("btnLeave");
        m_view = qobject_cast<QelGameView*>(app.navigator()->activeView());
        // Listening starts before the setup below, so that any action raised by it is answered
        // too.
        m_view->listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) { answer(event); });
        m_view->addGameTable(&m_table);
        // The last word of each row is the item's name on the screen; menus() clicks rlm_ichow by
        // it.
        m_view->setAutoPassOptions({{Res::getValue("UI.Basic.Default"), 0, "rlm_default"},
                                    {Res::getValue("Game.AutoPass.IgnoreChow"), 1, "rlm_ichow"},
                                    {Res::getValue("Game.AutoPass.IgnorePung"), 2, "rlm_ipung"},
                                    {Res::getValue("Game.AutoPass.PassAll"), 4096, "rlm_passall"}});
        m_view->setAutoPassOption(0);
        m_view->setTileStyle(Enum::TileStyle::BIG_NUMBERS);
        m_view->setGameName("The long evening of the thirteen orphans");
        m_view->setShowAvInfo(true);
        m_view->setGameIsActive(true);
        m_view->setWind("E");
        m_view->setDealNum(3);
        m_view->setMinPts(8, true);
        m_view->startGameTimer(2400, 3600);
    }

    // Starts from a table without a deal and ends on the player's own move, which menus() and
    // news() count on.
    void moves()
    {
        m_view->setIsMyGame(true);
        deal({}, "chow");
        turn("e");
        m_walk.picture("their-move");
        turn("s");
        m_walk.picture("own-move");

        offer({"pass", "chow", "pung", "mahjong"});
        m_walk.picture("claim");
        m_view->updatePlayerHintsPositions();
        m_view->showHint("s", "Ann: Pass (automatic)");
        m_view->showBubble(Res::getValue("Game.Message.LockedTile"), "iconExclamation", 60000);
        m_walk.picture("claim-with-notices");
        // The button's name is "move_" with the move behind it, and the action it raises is the
        // bare move.
        choose("move_pung", "pung");
        offer({});
        m_walk.picture("others-may-claim");

        // After a return nobody has told him what is on offer.
        offer({"pass"}, {"pung", "mahjong"});
        m_walk.picture("claim-untold");
        // The question is opened by hand, since no controller reacts to a click on mahjong here.
        // For the same reason offer({}) has to end the claim after the answer.
        m_view->showMahjongQuestion();
        dialog("mahjong");
        choose("btnYes", GameViewAction::MAHJONG_CONFIRMED);
        offer({});

        turn("e");
        m_view->showHint("e", "Maximiliane von Hohenzollern is taking a coffee break.");
        m_view->showHint("n", "Li: Pass");
        // turn() knows just the wait for a player, so the wait for a break is set directly, with
        // its own time of 180.
        m_view->setTurn({.waits = ShownTurn::Waits::ForBreak, .side = "e", .time = MoveTimeout(180)});
        m_walk.picture("hints");
        m_walk.click("toastText");
        m_view->hideHint();
        turn("s");
    }

    void menus()
    {
        m_walk.click("leftMenu");
        m_walk.picture("auto-pass");
        choose("rlm_ichow", GameViewAction::AUTO_MOVE_OPTION_CHANGED);
        // Opening the right menu must close the left one, which the wait for rlm_ichow to go
        // proves.
        m_walk.click("rightMenu");
        m_walk.expectGone("rlm_ichow");
        m_walk.picture("commands");
        choose("rlm_leave", GameViewAction::LEAVE_GAME_CLICK);
        // The click before was merely recorded; asking for confirmation is the controller's part,
        // played here.
        m_view->showLeaveConfirmation(m_view->gameName(), false,
                                      Res::getStringP("Game.Dialog.Leave.LosesFee", {{"%%fee%%", "2,000"}}));
        m_walk.expectGone("rlm_leave");
        dialog("leave");
        m_view->closeLeaveConfirmation();

        // A tile of the own hand.
        m_walk.driver().clickAt(m_table.project({-250, 20, -310}));
        // The second word of an entry gives the item's name: "cancel" is clicked below as
        // choice_cancel.
        m_view->displayActMenu({{Res::getValue("Game.Menu.discard_flower"), "discardFlower"},
                                {Res::getValue("Game.Menu.replace_flower"), "replaceFlower"},
                                {Res::getValue("Game.Menu.cancel"), "cancel", true}});
        m_walk.picture("tile-menu");
        choose("choice_cancel", GameViewAction::ACT_MENU_SELECTED);
    }

    // Each dialog must be gone before the next opens, by a choice or by its close call. They share
    // the name dialogPanel, so one left open would satisfy the next wait at once and spoil the
    // picture.
    void dialogs()
    {
        m_view->showChowChooser(24, true, true, true);
        dialog("chow");
        choose("chow2", GameViewAction::CHOW_CHOOSED);
        m_view->showKongSelfChooser({31, 42});
        dialog("kong");
        choose("kong1", GameViewAction::KONG_SELF_CHOOSED);
        m_view->showDefineJoker(m_view->tileStyle());
        dialog("joker");
        choose("cell11", GameViewAction::DEFINE_JOKER_CHOOSED);
        m_view->showCharlestone(3, Res::getValue("Game.Message.Am.wait4ch3"));
        // A hint is put up together with the dialog to have both in one picture, and is taken down
        // before the next.
        m_view->showHint("e", "Maximiliane von Hohenzollern: 2");
        dialog("charleston");
        m_view->hideHint();
        m_view->closeCharlestone();
        m_view->showReplaceFlowers(3);
        dialog("flowers");
        m_view->closeReplaceFlowers();
        m_walk.driver().clickAt(m_table.project({0, 20, 320}));
        m_view->showDeadHandConfirmation(13, "Old Sparrow of the Northern Hills", "n");
        dialog("dead-hand");
        m_view->closeDeadHandConfirmation();
    }

    /// What comes from elsewhere leaves the table open to touch.
    void news()
    {
        ZAlert* alert = ZAlert::show(Res::getValue("Error.10706"));
        m_walk.expect("alertButton4");
        m_walk.picture("news");
        // None of the alert's buttons is pressed, so it has to be taken away by hand.
        alert->remove();
        const auto table = std::make_shared<OnlineGameDTO>();
        table->Name = "Garden";
        table->StateId = States::Game::PLAYING;
        // The notice of a new round needs a user who is a player at a running table. The visit is
        // staged for it and ended below, so that the later scenes don't run inside it.
        const auto game = Notifier::need<GameProxy>();
        game->beginVisit(std::make_shared<OnlineGameModel>(table));
        game->whereabouts.join(game->_joinedGame);
        game->whereabouts.become(Enum::GameUserStatus::PLAYER);
        const auto seat = std::make_shared<SendLVO>();
        seat->tourId = 106; // the local server's "Lantern Cup, semi-final"
        Notifier::notify(NotifConst::COMMAND::SHOW_POPUP,
                         {.med = PopupMediators::TOUR_NEW_ROUND, .params = QVariant::fromValue(seat)});
        // It waits for the own move.
        m_walk.expectGone("btnCancel");
        // The turn has been with "s" since the end of moves(), which holds the notice back; giving
        // it to "e" lets it appear.
        turn("e");
        m_walk.expect("btnCancel");
        m_walk.picture("new-round");
        m_walk.click("btnCancel");
        m_walk.expectGone("btnCancel");
        game->endVisit();
        // Gives the player his move back, as the scene found it.
        turn("s");
    }

    void chat()
    {
        // At a table whose room nobody has spoken in.
        ChatManager::getChat(Chat::Public)->changeRoom(500);
        m_walk.click("btnChat");
        m_walk.expect("messageInput");
        m_walk.picture("chat-empty");
        QList<ChatMessagePtr> talk;
        for (const auto& [name, text] :
             {std::pair("Maximiliane von Hohenzollern", "Good evening, <b>all</b>!"),
              {"Li", "Who is keeping all the dragons?"}}) {
            const auto record = std::make_shared<ChatMessageDTO>();
            // The size is read before the message is added: Maximiliane gets 20 and Li 21, the id
            // under which his private chat is opened below.
            record->UserId = 20 + int(talk.size());
            record->UserName = name;
            record->Message = text;
            record->PostTime = QDateTime::currentDateTime();
            talk << std::make_shared<ChatMessageModel>(record);
        }
        ChatManager::addPublicMessages(talk);
        m_walk.picture("chat");
        m_walk.click("messageInput");
        m_walk.picture("chat-writing");
        m_walk.click("closeChat");

        Notifier::notify(NotifConst::VIEW::OPEN_PRIVATE_CHAT, User{21, "Li"});
        m_walk.expect("panelTitle");
        m_walk.picture("private-chat");
        m_walk.click("closeButton");
        m_walk.expectGone("panelTitle");

        // The user's usual side is kept and put back, so that the later pictures don't show the
        // bar at the left.
        const QString usual = m_view->menuPosition();
        m_view->setMenuPosition("left");
        m_walk.picture("bar-at-the-left");
        m_view->setMenuPosition(usual);
    }

    // Has to be the last scene: game type, rules, money and jackpot are not set back, and from the
    // middle on the user is a spectator.
    void threePlayersForMoney()
    {
        m_view->setGameTypeID(Enum::GameType::SM);
        m_view->setIsJMRules(true);
        m_view->setIsWashizuStyle(true);
        m_view->setRiichiCounter(2);
        m_view->setCashMode(Enum::CashSettings::CASH_AND_FUN);
        m_view->setIsMoney(true);
        m_view->setJackpotCurrentPrize(1234.5);
        // A second deal replaces the first. With three players the seat "n" stays empty.
        deal({.players = 3, .tileStyle = Enum::TileStyle::JAPANESE}, "pung");
        turn("w");
        m_walk.picture("three-players");
        m_walk.click("shortBlock");
        m_walk.expect("jackpotBlock");
        m_walk.picture("jackpot");
        // Touches the middle of the bottom edge, 4 pixels up, outside the block, which must close
        // it.
        m_walk.driver().clickAt({m_size.width() / 2.0, m_size.height() - 4.0});
        m_walk.expectGone("jackpotBlock");

        // From here on the user watches, and the turn waits for the return of "w", whom deal() has
        // marked as not in the game.
        m_view->setIsMyGame(false);
        m_view->setTurn({.waits = ShownTurn::Waits::ForReturn, .side = "w", .time = MoveTimeout(30)});
        m_view->showBubble(Res::getValue("Game.Message.Wait4Reconnect"), "iconUnderConstruction", 60000);
        m_walk.picture("spectator");
        choose("btnLeave", GameViewAction::LEAVE_GAME_CLICK);
    }

private:
    // Plays the controller's side of the view's actions. Bar updates go straight to the table and
    // are not recorded, so choose() can't wait for BAR_UPDATED. The others are noted, and a change
    // of the chat's state is also passed back to the view, which doesn't switch by itself.
    void answer(const ActionEvent& event)
    {
        if (event.action() == GameViewAction::BAR_UPDATED)
            return m_table.displayPlayerInfo(event.data().toString(), event.target());
        m_actions << event.action();
        if (event.action() == GameViewAction::CHAT_CHANGE_STATE)
            m_view->setGameChatOn(event.data().toString() == GameViewAction::MAXIMIZE);
    }

    // Clicks an item and fails the walk if the action doesn't follow. Other actions may come along
    // with it, since the list is searched and not compared.
    void choose(const QString& item, const QString& action)
    {
        // Without this an older action could pass for the new one: LEAVE_GAME_CLICK, for example,
        // is awaited in menus() and again for the spectator.
        m_actions.clear();
        m_walk.click(item);
        if (!until([&] { return m_actions.contains(action); }))
            m_walk.fail(item + " doesn't raise " + action);
    }

    // Takes the picture of the dialog that is open; "chow" gives "dialog-chow". It doesn't check
    // which dialog that is.
    void dialog(const QString& name)
    {
        m_walk.expect("dialogPanel");
        m_walk.picture("dialog-" + name);
    }

    /// Lays out the deal at once, up to that step.
    void deal(const ScriptedDeal::Options& options, const QString& lastStep)
    {
        // Held in a member so that the deal lives on while the scenes use the table; emplace
        // destroys the one before.
        m_deal.emplace(options);
        // With the manual clock the time of each step passes at once instead of being waited for.
        // The real clock must be back before the next wait or picture.
        Scheduler::useManualClock();
        for (const ScriptedDeal::Step& step : m_deal->steps()) {
            step.play();
            Scheduler::advance(step.seconds * 1000);
            // The named step is still played. A name that doesn't occur lets the whole deal run.
            if (lastStep == step.name) break;
        }
        Scheduler::useRealClock();

        // Raised before use, so the ids are 11 for "s", 12 for "e", 13 for "n" and 14 for "w".
        int id = 10;
        for (const auto& [side, name] : {std::pair("s", "Ann"),
                                         {"e", "Maximiliane von Hohenzollern"},
                                         {"n", "Li"},
                                         {"w", "Old Sparrow of the Northern Hills"}}) {
            const auto player = std::make_shared<GameUserInfoModel>();
            player->setUserId(++id);
            player->setUserName(name);
            player->setLocation(side);
            player->setRealside(side);
            // "w" is shown as absent in each deal.
            player->setIsInGame(player->location() != "w");
            // Spreads the values between 10 and 100: id 11 gives 330 % 100 + 10 = 40, and id 13
            // gives 390 % 100 + 10 = 100.
            player->setBelt(id * 30 % 100 + 10);
            player->setCountry(id % 2 ? "DE" : "JP");
            // An empty seat must be told to the view as null, or the player of the deal before
            // would stay there.
            const bool isSeated = options.players == 4 || player->location() != "n";
            m_view->setPlayerInfo(side, isSeated ? player : nullptr);
            m_view->setPlayerInfoPoints(side, 25000);
        }
    }

    // The arrow on the table and the turn in the view are told apart from each other, so both
    // calls are needed to keep them in step. The user sits at "s".
    void turn(const QString& side)
    {
        m_table.arrowRotate(side);
        m_view->setTurn({.waits = ShownTurn::Waits::ForPlayer,
                         .side = side,
                         .isMine = side == "s",
                         .time = MoveTimeout(90),
                         .timeBank = 20});
    }

    // Opens a round of claims. An empty list means that others may claim: no buttons, no side for
    // the arrow, and no time on the table's timer. The tries are moves he may attempt without
    // knowing whether they are on offer.
    void offer(const QStringList& moves, const QStringList& tries = {})
    {
        namespace COLOR = MoveTypes::COLOR;
        // These switches are static, so they hold for later games in the same process as well.
        ActionMenu::flexible = ActionButton::flexible = ActionTimer::flexible = true;
        m_table.gameActions.setActionTypes({{"pass", "Pass", COLOR::PASS},
                                            {"chow", "Chow", COLOR::CHOW},
                                            {"pung", "Pung", COLOR::PUNG},
                                            {"mahjong", "Mahjong", COLOR::MAHJONG}});
        m_table.gameActions.showActionButtons(moves);
        m_table.runTimer(moves.isEmpty() ? 0 : 60);
        const bool isMine = !moves.isEmpty();
        m_table.arrowRotate(isMine ? "s" : "");
        m_view->setTurn({.waits = ShownTurn::Waits::ForClaims,
                         .side = isMine ? "s" : "",
                         .isMine = isMine,
                         .offered = moves,
                         .tries = tries,
                         .time = MoveTimeout(60)});
    }

    Walk& m_walk;
    // Set before the constructor's body runs, which already sizes the table by it.
    const QSize m_size = Platform::instance().resolution();
    SpaceMobileFlex& m_table = SpaceMobileFlex::getInstance();
    // Null until the constructor has pushed the view; owned by the navigator's side, not deleted
    // here.
    QelGameView* m_view = nullptr;
    std::optional<ScriptedDeal> m_deal;
    // Actions since the last choose(), in the order they came.
    QStringList m_actions;
};

// The guest must be in before the game is staged, as its constructor pushes a view onto the
// running app.
void aroundTheTable(Walk& walk)
{
    walk.enterAsGuest();
    StagedGame game(walk);
    game.moves();
    game.menus();
    game.dialogs();
    game.news();
    game.chat();
    game.threePlayersForMoney();
}

const Way gameScreenWay("gamescreen", aroundTheTable, {.devices = "phone long tablet"});

}
