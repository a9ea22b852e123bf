/*
 * Builds the table side of a game, brings it into play and takes it down again. The constructor
 * ties notifications to handlers; initialize() then spreads the player's settings and calls
 * createUI(), from which the leaf goes on to initUI(), createTableUI() and initTableUI(). The
 * table first shows the waiting room, which onEnterGame() removes, while setGameSnapshot() lays
 * out a game already under way. What happens on leaving depends on seat, tournament and stage of
 * the game. In destroy(), whatever reads the screen or the table has to come before the pointers
 * to them are cleared.
 */
#include "play/controller/qelgamemediator.h"

#include "base/log.h"
#include "chat/chats/chatevent.h"
#include "chat/chats/chatmanager.h"
#include "models/game/gamesnapshotmodel.h"
#include "models/requests/chatrequests.h"
#include "models/requests/gamerequests.h"
#include "models/requests/infotablvo.h"
#include "models/requests/uploadtracerequest.h"
#include "play/controller/gamehelperset.h"
#include "play/controller/pointertip.h"
#include "play/controller/systemdetails.h"
#include "session/game/jackpotproxy.h"
#include "session/game/jointable.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/menuconst.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"
#include "table/furniture/tilessupport.h"
#include "table/space/spacemobileflex.h"

#include <QMetaProperty>
#include <QScopedValueRollback>

namespace mj {

namespace {

// Being noreturn, it also lets a method with a result, such as calculateWallStartPoint(), consist
// of this call alone.
[[noreturn]] void missing(const char* operation)
{
    throw Failure(QString("QelGameMediator.%1() -- Method should be overriden in childs.").arg(operation));
}

}

QelGameMediator::QelGameMediator(QObject* viewComponent, const QString& name)
    : GameMediatorBase(viewComponent, name.isEmpty() ? NAME.str() : name)
{
    using namespace NotifConst;
    using Self = QelGameMediator;
    const QString where = NAME.str() + ".handleNotification[";
    hear(where, COMMAND::GAMES::OPEN_WALL_SUCCESS, &Self::handleOpenWall);
    hear(where, MEDIATOR::SHOW_VOICE_CHAT_TIP, &Self::showVoiceChatTip);
    hear(where, SYSTEM::LANGUAGE_CHANGED, &Self::handleLanguageChanged);
    hear(where, MEDIATOR::GAME_INTRO_CREATE_WALL, &Self::handleGameIntroCreateWall);
    hear(where, MEDIATOR::GAME_INTRO_CREATE_DEAD_WALL, &Self::createDeadWall);
    hear(where, MEDIATOR::INTRO_FINISHED, &Self::handleIntroFinished);
    hear(where, MEDIATOR::LEAVE_GAME_CLICK, &Self::handleLeaveGameClick);
    hear(where, MODEL::GAME::LEAVE_GAME_SUCCESS, &Self::handleLeaveGameSuccess);
    // Leaving a tournament ends in the same handler as leaving an ordinary game.
    hear(where, MODEL::TOURNAMENT::TOUR_LEAVE_SUCCESS, &Self::handleLeaveGameSuccess);
    hear(where, MODEL::GAME::JOINED_PLAYERS_LIST_UPD, &Self::updateSeats);
    hear(where, NotifConst::GAME::ROUND_WIND_CHANGED, &Self::handleRoundWindChanged);
    hear(where, MODEL::GAME::GET_TOTAL_POINTS_SUCCESS, &Self::updatePointsOnAvatars);
    hear(where, VIEW::VIEW_HAND, &Self::handleViewHand);
    hear(where, MODEL::GAME::AUTO_PASS_CHANGED_SUCCESS, &Self::setAutoPassOption);
    hear(where, MODEL::GAME::AUTO_PASS_CHANGED_FAILED, &Self::updateAutoPassOptionsUI);
    hear(where, MEDIATOR::CHAT_SPECTATORS_COUNT_UPDATED, &Self::setSpectatorsCount);
    // gui() is looked up at each change, so the number goes to the screen of that moment. A number
    // that changes while there is no screen is lost here, and initUI() sets it again.
    connect(this, &Self::currentDealNumberChanged, this, [this](int number) { gui().setDealNum(number); });
    notify(NotifConst::ERRORS::CLEAR_TRACE);
}

// clang-format off
void QelGameMediator::createUI() { missing("createUI"); }
void QelGameMediator::createTableUI() { missing("createTableUI"); }
void QelGameMediator::addJoiningGamePopup() { missing("addJoiningGamePopup"); }
void QelGameMediator::removeJoiningGamePopup() { missing("removeJoiningGamePopup"); }
void QelGameMediator::addJoiningGameTournamentPopup() { missing("addJoiningGameTournamentPopup"); }
void QelGameMediator::removeJoiningGameTournamentPopup() { missing("removeJoiningGameTournamentPopup"); }
void QelGameMediator::setWallLength() { missing("setWallLength"); }
void QelGameMediator::createIntro() { missing("createIntro"); }
void QelGameMediator::removeIntro() { missing("removeIntro"); }
int QelGameMediator::calculateWallStartPoint() { missing("calculateWallStartPoint"); }
void QelGameMediator::createDeadWall() { missing("createDeadWall"); }
// clang-format on

SpaceMobileFlex& QelGameMediator::table() const
{
    // Code that may run before the set-up or after the teardown tests gameTable itself instead of
    // calling this.
    if (!gameTable) throw Failure("QelGameMediator: there is no table");
    return *gameTable;
}

UserSettingsModel& QelGameMediator::userSettings() const
{
    return *required(required(userProxy().playerInfo())->settings());
}

bool QelGameMediator::isJapaneseGame() const
{
    return joinedGame().type().isJapanese();
}

bool QelGameMediator::tilePlacementIsTop() const
{
    return !CoreSettings::pellisMode() && CoreSettings::GAME.tilePlacementTop;
}

bool QelGameMediator::hasSupports() const
{
    return pellisModeEnabled() && CoreSettings::GAME.hasSupports;
}

// Set-up

void QelGameMediator::initialize()
{
    GameMediatorBase::initialize();
    const UserSettingsModel& settings = userSettings();
    stGameHelper = joinedGame().showGameHelper();
    autoSortEnabled = !CoreSettings::pellisMode() && settings.tileAutoSort();
    // From here to the action menu the values go into static members, so they hold for tiles,
    // seats and buttons at large and not for one table. They are set before createUI() so that
    // whatever it builds finds them in place.
    Player::setHasSupports(hasSupports());
    Player::setIsPellis(pellisModeEnabled());
    TilesSupport::isPellis = pellisModeEnabled();
    TileZ::tileStyle = TileFaceHint::tileStyle = settings.tileStyle();
    // In Pellis mode the theme is fixed, and the player's own choice of theme is passed over; his
    // tile style still counts.
    TileZ::tileTheme = TileFaceHint::tileTheme =
        CoreSettings::pellisMode() ? Enum::TileTheme::PELLIS : settings.tileTheme();
    TileZ::disableAnimation = CoreSettings::GAME.disableAnimation;
    TileZ::useJokerImageForDefinedTiles = pellisModeEnabled();
    ActionMenu::flexible = ActionButton::flexible = ActionTimer::flexible =
        CoreSettings::GAME.dynamicActionMenu;
    createUI();
}

void QelGameMediator::initUI()
{
    const auto& stored = CoreSettings::GAME;
    ITableView& view = gui();
    view.setFocus();
    listenToScreen();
    view.setIsJMRules(isJapaneseGame());
    view.setTileStyle(userSettings().tileStyle());
    view.setGameTypeID(joinedGame().gameTypeId());
    view.setCashMode(userProxy().partnerSettings().useCash());
    view.setIsMoney(joinedGame().isMoney());
    view.setGameChatOn(stored.gameChatOn);
    view.setMainViewState(stored.viewState);
    // Later changes arrive through the signal that the constructor connected; this covers the
    // number that was set before the screen existed.
    view.setDealNum(currentDealNumber());
    createTableUI();
    generateActionButtons();
    view.setLeftMenu_openMode(stored.LMenu_OpenMode);
    view.setLeftMenu_grayedOut(stored.LMenu_GrayedOut);
    view.setRightMenu_openMode(stored.RMenu_OpenMode);
    view.setRightMenu_grayedOut(stored.RMenu_GrayedOut);

    // Without this, a second run would register both handlers once more, and a single chat event
    // would be handled twice.
    for (const Name type : {ChatEvent::SEND_MESSAGE, ChatEvent::UI_EVENT})
        ChatManager::instance().unlisten(this, type);
    // The table's line gives the keys back with what it sends. In another chat he may go on writing.
    ChatManager::instance().listen(ChatEvent::SEND_MESSAGE, this, [this](Event&) {
        // The flag lasts until the next frame, so a loss of focus that comes with the sending
        // still finds it set. That loss is given 400 ms in m_typingMs, any other 1000 ms.
        m_isSendingLine = true;
        Scheduler::nextFrame(this, [this] { m_isSendingLine = false; });
    });
    ChatManager::instance().listen<ChatEvent>(ChatEvent::UI_EVENT, this, [this](ChatEvent& event) {
        const QString what = event.data().toString();
        if (what == ChatEvent::FOCUS_IN) inputChatIsActive = true;
        if (what != ChatEvent::FOCUS_OUT) return;
        inputChatIsActive = false;
        m_lastTyped = Scheduler::now();
        m_typingMs = m_isSendingLine ? NextLetterMs : NextWordMs;
        // The line of another chat may just be taking the keys.
        Scheduler::nextFrame(this, [this] {
            if (!inputChatIsActive) gui().setFocus();
        });
    });
}

void QelGameMediator::initTableUI(int, int sideCount)
{
    guarded(Category, "initTableUI()", [&] {
        SpaceMobileFlex& space = table();
        notify(NotifConst::ERRORS::TRACE, "creating Space");
        listenToTable();
        // lengthOfWall has to be known by now, which is why createTableUI() must call
        // setWallLength() before it gets here.
        space.wallCreate(lengthOfWall, sideCount);
        space.setIsShown(true);
        space.setPellisModeEnabled(pellisModeEnabled());
        space.autoSortOn = autoSortEnabled;
        // Exactly one of the two is on: either the hand is kept in order by itself or the player
        // drags its tiles.
        space.dragNdropEnabled = !autoSortEnabled;
        space.hasSupports = hasSupports();
        space.gameTypeId = joinedGame().gameTypeId();
        space.isJapaneseRules = isJapaneseGame();
        space.isJapaneseLang = userSettings().JpLangAnimation();
        space.tileMatchingEnabled = CoreSettings::GAME.tileMatching;
        space.showTileFaceHint = isWashizuStyle();
        setWallDiscardsType();
        gui().addGameTable(&space);
        // The table takes the present size of its container here, and the players' hints are
        // placed anew to match.
        updateElementsPosition(gui().gameContainer());
        gui().setZoomPosition(CoreSettings::GAME.tablePosition);
        gui().setIsWashizuStyle(isWashizuStyle());
        space.playerViewed(Enum::Side::SOUTH, true);
        showTurn({});
        showJoinPopup();
    });
}

void QelGameMediator::setWallDiscardsType()
{
    table().wallCreateDiscards(Discards::TYPES::COMMON);
}

void QelGameMediator::updateElementsPosition(const QSizeF& size)
{
    setGameTableSize(size.width(), size.height());
    gui().updatePlayerHintsPositions();
}

void QelGameMediator::setGameTableSize(double width, double height)
{
    table().setWidth(width);
    table().setHeight(height);
}

void QelGameMediator::showJoinPopup()
{
    // Demo mode and the hidden avatar details belong to the waiting room; removeJoinPopup()
    // reverses both, so the two methods have to be kept in step.
    table().demoModeTurnOn();
    gui().setShowAvInfo(false);
    joinedGame().tourId() > 0 ? addJoiningGameTournamentPopup() : addJoiningGamePopup();
}

void QelGameMediator::removeJoinPopup()
{
    // clearForNewGame() calls this after exitGame(), so neither a table nor a joined game is taken
    // for granted. With no game, the ordinary popup is the one removed.
    if (gameTable) gameTable->demoModeTurnOff();
    gui().setShowAvInfo(true);
    const auto& game = gameProxy()._joinedGame;
    game && game->tourId() > 0 ? removeJoiningGameTournamentPopup() : removeJoiningGamePopup();
}

// Entering

void QelGameMediator::preapareNewGame()
{
    GameMediatorBase::preapareNewGame();
    createGameHelperTileSet();
}

void QelGameMediator::onEnterGame()
{
    // What was open over the waiting room would hide the game.
    gui().closeWith(Until::Screen);
    GameMediatorBase::onEnterGame();
    notify(NotifConst::MEDIATOR::AUTO_SEAT_PAUSE);
    removeJoinPopup();
    // The rotation and the flag go together: at 0 the table is seen from the usual seat, so the
    // screen must not go on reporting another one.
    table().rotateTable(0);
    gui().setIsSeenFromOtherSeat(false);
    updateAvatars();
    const OnlineGameModel& game = joinedGame();
    gui().setMinPts(game.declarePoints(), game.gameTypeId() == Enum::GameType::HK);
    gui().setGameName(game.name());
    gui().setIsMyGame(imPlayer());
    if (gameProxy().isStarted()) {
        // Time left and total time are equal, so the clock starts full. setGameSnapshot() passes
        // the seconds that the snapshot has left instead.
        gui().startGameTimer(game.playTimeSec(), game.playTimeSec());
        callGetTotalPoints();
    }
    if (stGameHelper)
        notify(NotifConst::COMMAND::NAVSYSTEM::CHANGE_INFO_TAB,
               std::make_shared<InfoTabLVO>(InfoTabLVO{MenuConst::InfoTab::GAME_HELPER, {}, {}}));
    userProxy().getAdvertise(userProxy().pid());
}

void QelGameMediator::setGameSnapshot(const GameSnapshotModel& snapshot)
{
    {
        // The former value comes back at the end of the block, even if a step throws. A voice that
        // was already off therefore stays off, and what follows the block can be heard again.
        const QScopedValueRollback silence(m_voice.isOn, false);
        buildWall();
        createDeadWall();
        GameMediatorBase::setGameSnapshot(snapshot);
        updateSeats();
    }
    // One count after the whole layout is enough, and it sees the tiles where they finally lie.
    updateGameHelper();
    onSort_Click(Enum::Side::SOUTH);
    if (!gameIsEnded()) gui().startGameTimer(snapshot.PlayTimeSecLeft(), joinedGame().playTimeSec());
    // Not before: of a bet that the snapshot covers no message comes.
    callGetTotalPoints();
    setDefaultAutoPassOption();
    // The end of the last deal, or of the game, was told before he came.
    if (dealIsEnded) actionEndDeal();
    if (gameIsEnded()) actionEndGame(GameMessageModel());
}

// Leaving

void QelGameMediator::handleGAMFailed()
{
    removeJoinPopup();
    GameMediatorBase::handleGAMFailed();
}

void QelGameMediator::handleLeaveGameClick()
{
    // The trace names the joined game and its deal, so it is sent before any of the branches below
    // can end that game.
    callUploadTrace("leave");
    const bool isTournament = joinedGame().tourId() > 0;
    // A tournament has seated him before the table tells it.
    const bool hasSeat =
        imPlayer() || (isTournament && gameProxy().whereabouts.place() == Whereabouts::OnTheWay);
    // Three ways out: without a seat he leaves at once; once the game has ended and he is no
    // longer at it, LeaveGame() is called directly; otherwise he is asked first and told what
    // leaving costs. A tournament that has not begun is passed with an empty name.
    if (!hasSeat)
        notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
    else if (gameIsEnded() && !gameProxy().whereabouts.isAtGame())
        LeaveGame();
    else
        gui().showLeaveConfirmation(isTournament && isBeforeGame() ? "" : shownName(joinedGame()),
                                    isTournament && !gameIsEnded(), costOfLeaving());
}

bool QelGameMediator::isBeforeGame() const
{
    // Both signs have to agree. The comparison relies on the order of the game states, with
    // everything before PLAYING counting as waiting.
    return skipPeek < 0 && gameProxy().whereabouts.gameState() < States::Game::PLAYING;
}

QString QelGameMediator::costOfLeaving() const
{
    const OnlineGameModel& game = joinedGame();
    if (gameIsEnded()) return {};
    // This has to come before the rule for other waiting rooms, which would report a tournament
    // place as free to give up.
    if (isBeforeGame() && game.tourId() > 0) return Res::getValue("Game.Dialog.Leave.LosesPlace");
    // Any other waiting room can be left for nothing, until he starts the game.
    if (isBeforeGame() && !gameProxy().whereabouts.isStarting()) return {};
    if (game.isPractice()) return Res::getValue("Game.Dialog.Leave.LosesPractice");
    // A fee is named only outside tournaments. In a running chips game with a fee of 500 the text
    // shows 500 in the chips format; the same fee in a tournament, or a fee of 0, gives the text
    // about the seat.
    if (game.entryFee() <= 0 || game.tourId() > 0) return Res::getValue("Game.Dialog.Leave.LosesSeat");
    const NumberFormatter& amount =
        game.isMoney() ? FormattersLib::moneyFormatter() : FormattersLib::chipsFormatter();
    return Res::getStringP("Game.Dialog.Leave.LosesFee", {{"%%fee%%", amount.format(game.entryFee())}});
}

void QelGameMediator::handleLeaveGameSuccess()
{
    // A success that arrives during the teardown must not set off another exit.
    if (destroying) return;
    // The game is held here because EXIT_GAME may clear the proxy's pointer, and LOST_SEAT still
    // has to say which table it was.
    const auto table = gameProxy()._joinedGame;
    notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
    if (m_hasLostSeat) notify(NotifConst::COMMAND::GAMES::LOST_SEAT, table);
}

void QelGameMediator::clearForNewGame()
{
    GameMediatorBase::clearForNewGame();
    removeEndGamePopup();
    closeChoosers();
    hideHint();
    gameProxy().exitGame();
    updateSeats();
    try {
        // A standard exception is reported and goes no further, so a popup that can't be removed
        // doesn't stop the way to the next game.
        removeJoinPopup();
    } catch (const std::exception& e) {
        reportError(NAME.str() + ".destroy", "Error removeJoinPopup(): " + QString::fromUtf8(e.what()));
    }
}

void QelGameMediator::destroy()
{
    GameMediatorBase::destroy();
    ChatManager::instance().unlisten(this);
    // This reads the driver details from the table, so it has to run before removeTableUI() gives
    // the table up.
    updateSystemInfo();
    guarded(Category, "destroy()", [this] {
        removeIntro();
        notify(NotifConst::COMMAND::REMOVE_VOICE_CHAT_POPUP);
        closeChoosers();
        removeEndGamePopup();
    });
    PointerTip::close(gui());
    if (gameTable) guarded(Category, "removeTableUI()", [this] { removeTableUI(); });
    gui().unlisten(this);
    _qelGameGUI = nullptr;
    GameHelperSet::clear();
    notify(NotifConst::ERRORS::TRACE,
           "<font color='#006600'><b>QelGameMediator destroying was successful.</b></font>");
}

// Needs a table, which destroy() checks first. The member is cleared before anything else, so code
// that runs during the removal already finds no table, while the local reference serves to finish
// the work.
void QelGameMediator::removeTableUI()
{
    // The table outlives its controllers.
    SpaceMobileFlex& space = *std::exchange(gameTable, nullptr);
    space.unlisten(this);
    space.setIsShown(false);
    space.clearOnExit();
    gui().removeGameTable();
}

// Diagnostics

void QelGameMediator::callUploadTrace(const QString& occasion)
{
    // Nothing is sent for a spectator, nor while skipPeek is still negative.
    if (!imPlayer() || skipPeek < 0) return;
    guarded(Category, "callUploadTrace()", [&] {
        notify(NotifConst::COMMAND::UPLOAD_TRACE_INFO,
               {joinedGame().gameID(), currentDealNumber(), joinedGame().name(), myUserID, occasion});
    });
}

void QelGameMediator::updateSystemInfo()
{
    guarded(Category, "updateSystemInfo()", [this] {
        // The table's details count only once its driver text is filled in; until then
        // systemDetails() gets an empty optional.
        const bool isKnown = gameTable && !gameTable->driverInfo.isEmpty();
        userProxy().UpdateSystemInfo(
            systemDetails(isKnown ? std::optional(gameTable->systemInfo()) : std::nullopt));
    });
}

QString QelGameMediator::getDebugInfo() const
{
    const auto game = gameProxy()._joinedGame;
    // Both parts are needed, so without a game or a table the result is an empty text and not half
    // a report.
    if (!game || !gameTable) return "";
    QString text = "GameInfo:\n";
    const QMetaObject& type = OnlineGameModel::staticMetaObject;
    // Starting at the offset leaves out inherited properties: with an offset of 1 and a count of
    // 4, those at 1, 2 and 3 are listed.
    for (int i = type.propertyOffset(); i < type.propertyCount(); ++i) {
        const QMetaProperty property = type.property(i);
        // Both values go in with one call, so a property whose text contains something like %1 is
        // printed as it stands.
        text += QString("  %1 = %2\n").arg(property.name(), StringUtil::text(property.read(game.get())));
    }
    return text + QString(81, '=') + '\n' + gameTable->getDebugInfo();
}

}
