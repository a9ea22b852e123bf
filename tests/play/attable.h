/*
 * Sets up a mahjong table in memory, so that tests can feed a real game controller with server
 * messages and look at what it shows and sends. Text lines become records with rising ids, records
 * become models, and a notification hands them to the controller, which plays them out while the
 * scheduler is stepped by hand. What comes out is read from the recording view, from the tiles in
 * the space and from the calls kept by the fake server. A test enters through enter() or dealt()
 * for a new game, or through comeBack() for one that a snapshot describes.
 */
#pragma once

#include "models/requests/gamerequests.h"
#include "play/controller/qelgamemediator.h"
#include "remote/records/gamesnapshotdto.h"
#include "remote/records/userinfostoredto.h"
#include "session/atserver.h"
#include "support/messagewords.h"
#include "support/recordingtableview.h"
#include "table/furniture/tilessupport.h"
#include "table/space/spacemobileflex.h"

namespace mj {

/// The least that a leaf has to add to the layers below it.
template <class Layer>
class OnFakeScreen : public Layer
{
public:
    // Keeps references to the screen and the space, so both have to outlive the controller. The
    // remaining arguments go on to the layer below.
    template <class... Arguments>
    OnFakeScreen(ITableView& screen, SpaceMobileFlex& space, Arguments&&... arguments)
        : Layer(std::forward<Arguments>(arguments)...)
        , m_screen(screen)
        , m_space(space)
    {
    }
    using Layer::callMakeMoveSide;
    using Layer::initUI;

protected:
    void createUI() override
    {
        this->_qelGameGUI = &m_screen;
        initUI();
    }
    void createTableUI() override
    {
        this->setWallLength();
        this->gameTable = &m_space;
        this->initTableUI();
    }
    void addJoiningGamePopup() override {}
    void removeJoiningGamePopup() override {}

private:
    ITableView& m_screen;
    SpaceMobileFlex& m_space;
};

/// The least that a variant has to add.
class PlainController : public OnFakeScreen<QelGameMediator>
{
public:
    static constexpr int IntroMs = 3300;
    using OnFakeScreen::OnFakeScreen;

protected:
    void setWallLength() override { lengthOfWall = 17; }
    // Asks for the wall at once and reports the end of the intro 3300 ms later. Messages behind
    // the dice wait for that report, so a test can step by IntroMs to stop inside the intro.
    void createIntro() override
    {
        notify(NotifConst::MEDIATOR::GAME_INTRO_CREATE_WALL);
        Scheduler::after(this, IntroMs, [] { notify(NotifConst::MEDIATOR::INTRO_FINISHED); });
    }
    void removeIntro() override {}
    void createDeadWall() override {}
    int calculateWallStartPoint() override { return 0; }
};

/// Ann, the signed-in user, at a table with Bob, Cid and Dee; she is east and they follow her in this order.
/// The server's messages are written "user:type text", such as "101:draws 219", or "type text" without a
/// user.
class AtTable : public AtServer
{
protected:
    static constexpr int Ann = 101, Bob = 102, Cid = 103, Dee = 104;

    AtTable()
    {
        me->UserId = Ann;
        me->Account = std::make_shared<UserAccountDTO>();
        me->Account->MemId = Enum::Membership::Free;
        me->Settings = std::make_shared<UserSettingsDTO>();
        me->Settings->FlashUI = std::make_shared<FlashUIDTO>();
        me->Settings->FlashUI->HotKeys = true;
        settings->Name = "Garden";
        settings->TimeLimit = 10;
        settings->PlayerChatId = 77;
        settings->EnableAutoPass = true;
        game->whereabouts.become(Enum::GameUserStatus::PLAYER);
        snapshot->DealStateId = Enum::DealState::PLAYING;
        snapshot->PlayersTile = RecordList<TileDescrDTO>::empty();
        news->Game = RecordList<GameMessageDTO>::empty();
    }
    // The scale and the pellis flags are static, so they would outlast the fixture and change the
    // next test in the same process. They are put back here whatever the test has done.
    ~AtTable() override
    {
        space.setPellisModeEnabled(false);
        Player::setSCALE(1.6);
        Player::setHasSupports(false);
        Player::setIsPellis(false);
        TilesSupport::isPellis = false;
    }

    // Adds the player both as a user and as a player; somebody who only watches is a user alone.
    // Location starts equal to the wind and is turned later, so that Ann ends up at "s" whatever
    // her wind is.
    void seat(int id, const QString& name, const QString& wind)
    {
        const auto player = std::make_shared<GameUserInfoModel>();
        player->setUserId(id);
        player->setUserName(name);
        player->setStateId(Enum::GameUserStatus::PLAYER);
        player->setIsInGame(true);
        player->setRealside(wind);
        player->setLocation(wind);
        game->addUser(player);
        game->addPlayer(player);
    }
    /// Up to the waiting room. Who is not seated by then is seated as above.
    void open()
    {
        // The answer has to be in place before getInfo() asks for it, and step() lets it arrive
        // before the game is joined.
        answer("User.GetInfo", FakeServer::result(RecordPtr(me)));
        user->getInfo("key");
        step();
        game->_joinedGame = std::make_shared<OnlineGameModel>(settings);
        if (game->players().isEmpty()) {
            seat(Ann, "Ann", "e");
            seat(Bob, "Bob", "s");
            seat(Cid, "Cid", "w");
            seat(Dee, "Dee", "n");
        }
        controller = makeController();
        Notifier::facade().addMediator(controller);
    }
    /// Into a game that starts now.
    void enter(const ModelList<GameMessageModel>& handedOver = {})
    {
        // Opens the waiting room unless the test has done so. A test that wants a second table has
        // to clear the controller first, or the old one would be used again.
        if (!controller) open();
        game->setIsStarted(true);
        Notifier::notify(NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED, {.movesArray = handedOver});
    }
    /// A tile of the snapshot.
    void lies(int userId, int tileId, const QString& state, int group = 1)
    {
        const auto tile = std::make_shared<TileDescrDTO>();
        tile->UserId = userId;
        tile->TileId = tileId;
        tile->State = state;
        tile->Group = group;
        snapshot->PlayersTile << tile;
    }
    /// Into a game that runs already. The first answer of its poll are the news.
    void comeBack(int secondsBeforeFirstMove = 0)
    {
        // The answers are registered before the notification, since entering is what asks for
        // them. A test can still change the snapshot or the news between this call and the next
        // step(), because no answer has been delivered yet.
        open();
        answer("Game.GameSnapshot", FakeServer::result(RecordPtr(snapshot)));
        answer("Game.Gam", FakeServer::result(RecordPtr(news)));
        Notifier::notify(NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED, {{}, 0, secondsBeforeFirstMove});
    }
    /// Into the first deal, with these tiles in Ann's hand and nobody to move.
    void dealt(const QString& hand = "11^12^13^14^16^17^25^25^41")
    {
        // Nobody has drawn a tile for a move when this returns, and the calls made so far are
        // forgotten, so that sent() and count() start from nothing.
        enter();
        play({"deal 1", "dice 123", "101:draws " + hand, "101:END_TAKE_BLOCK", "102:draws 101^101^101",
              "102:END_TAKE_BLOCK", "103:draws 101^101^101", "103:END_TAKE_BLOCK", "104:draws 101^101^101",
              "104:END_TAKE_BLOCK", "turn 1", "START_DEAL"});
        server.forgetCalls();
    }

    // Turns "101:draws 219" into user 101, type "draws" and text "219". "deal 1" has no colon, so
    // its user is 0, and "START_DEAL" has no blank, so its text is empty. Ids go on from lastId:
    // with lastId at 40 the first record gets 41, which is how tests place messages before or
    // after a snapshot.
    RecordList<GameMessageDTO> records(const QStringList& lines)
    {
        auto list = RecordList<GameMessageDTO>::empty();
        for (const QString& line : lines) {
            const QString head = line.section(' ', 0, 0);
            const auto record = std::make_shared<GameMessageDTO>();
            record->Id = ++lastId;
            record->UserId = head.contains(':') ? head.section(':', 0, 0).toInt() : 0;
            record->Type = messageType(head.section(':', -1));
            record->Message = line.contains(' ') ? line.section(' ', 1) : QString("");
            list << record;
        }
        return list;
    }
    ModelList<GameMessageModel> messages(const QStringList& lines)
    {
        return modelsOf<GameMessageModel>(records(lines));
    }
    /// One answer of the poll.
    void arrive(const ModelList<GameMessageModel>& batch)
    {
        // A real poll moves the game's message id on as well; an empty batch has no last message
        // and leaves it.
        if (!batch.isEmpty()) game->setMessageID(batch.last()->id());
        Notifier::notify(NotifConst::COMMAND::GAMES::HISTORY_UPDATED, batch);
    }
    void arrive(std::initializer_list<QString> lines) { arrive(messages(lines)); }
    void playOut()
    {
        // At most 3000 steps of 10 ms, that is 30 seconds of scheduler time. If messages are left
        // by then, the test fails instead of hanging.
        for (int i = 0; i < 3000 && !controller->movesArray().isEmpty(); ++i)
            step(10);
        ASSERT_TRUE(controller->movesArray().isEmpty());
    }
    void play(const QStringList& lines)
    {
        arrive(messages(lines));
        playOut();
    }

    void tap(int fullId, const QString& side = "s", const QString& how = SpaceMobileFlex::TILE_CLICK)
    {
        // Looks among the concealed tiles by full id, which for a drawn or locked tile differs
        // from the plain id.
        GameTile* tile = space.getPlayerBySide(side)->getConcealedTileByFullID(fullId);
        ASSERT_TRUE(tile) << fullId;
        space.dispatch(EventExt(how, QVariant::fromValue(tile)));
    }
    /// A word of the row before the hand.
    void say(const QString& move)
    {
        space.dispatch(ActionEvent(ActionEvent::ACTION, ActionMenu::MENU_CLICK, move));
    }
    /// The moves since the last look, each as "move tile".
    std::string sent()
    {
        QStringList moves;
        // Picks the move and the tile out of the arguments of Game.MakeMove. Calls of other names
        // are skipped but forgotten as well, so count them before calling this.
        for (const auto& call : server.calls())
            if (call.name == "Game.MakeMove")
                moves << call.arguments[3].toString() + ' ' + call.arguments[4].toString();
        server.forgetCalls();
        return moves.join(", ").toStdString();
    }
    QList<int> hand(const QString& side = "s") const
    {
        QList<int> ids;
        for (const GameTile* tile : space.getPlayerBySide(side)->concealedArray())
            ids << tile->fullId();
        // Sorted, so that tests compare which tiles there are and not how they lie.
        std::sort(ids.begin(), ids.end());
        return ids;
    }
    std::string offered() const { return view.turn().offered.join(' ').toStdString(); }
    // Locations in the order of the players: "s e n w" means Ann at "s", Bob at "e", Cid at "n"
    // and Dee at "w".
    std::string sides() const
    {
        QStringList all;
        for (const auto& player : game->players())
            all << player->location();
        return all.join(' ').toStdString();
    }

    const std::shared_ptr<UserInfoStoreDTO> me = std::make_shared<UserInfoStoreDTO>();
    const std::shared_ptr<OnlineGameDTO> settings = table(5);
    const std::shared_ptr<GameSnapshotDTO> snapshot = std::make_shared<GameSnapshotDTO>();
    const std::shared_ptr<GameMessagesDTO> news = std::make_shared<GameMessagesDTO>();
    RecordingTableView view;
    SpaceMobileFlex space;
    // Called by open(), so a test that needs another controller has to replace it before that.
    std::function<std::shared_ptr<QelGameMediator>()> makeController = [this] {
        return std::make_shared<PlainController>(view, space);
    };
    // Declared after the view and the space, so this pointer is let go before they are destroyed.
    std::shared_ptr<QelGameMediator> controller;
    int lastId = 0;
};

}
