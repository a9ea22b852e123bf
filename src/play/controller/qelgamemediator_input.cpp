/*
 * Turns the player's clicks, mouse movements and keys into moves, settings and changes of view.
 * Handlers on the screen and on the table sort events by action name or by tile. A screen action
 * is tried as a setting, then as a look, and what neither takes goes on to the game actions.
 * Declarations from buttons, the table's menu and keys go to playerActionMove() and clicked tiles
 * to tileClick(), which decide whether the move is allowed now. Keys first pass onKey(), which
 * holds them back while the player writes in the chat and shortly after.
 */
#include "play/controller/qelgamemediator.h"

#include "base/log.h"
#include "models/requests/gamerequests.h"
#include "models/requests/infotablvo.h"
#include "models/requests/popuprequests.h"
#include "play/controller/pointertip.h"
#include "session/game/jackpotproxy.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/menuconst.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "table/space/spacemobileflex.h"

namespace mj {

namespace {

GameTile* touchedTile(const EventExt& event)
{
    // Gives null when the event carries no tile, so the mouse handlers test the result;
    // tileClick() does so itself.
    return event.data().value<GameTile*>();
}

bool isDeclaration(const QString& action)
{
    using namespace MoveTypes::GAME;
    // These names can go to playerActionMove() as they are. A chosen chow or kong carries a tile
    // as well and has its own branch in onGuiActionClick().
    for (const Name move : {PASS, CHOW, PUNG, KONG, KONG_SELF, MAHJONG, MAHJONG_SELF, READY, QIUNT, SEXTET})
        if (action == move) return true;
    return false;
}

QString zoomAfter(const QString& position)
{
    // The zoom goes round from X0 to X1 to X2 and back to X0. A position that is none of the three
    // also leads to X0.
    if (position == TablePosition::ZoomX0) return TablePosition::ZoomX1;
    return position == TablePosition::ZoomX1 ? TablePosition::ZoomX2 : TablePosition::ZoomX0;
}

void showGuild(const QVariant& data, View* host)
{
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP_BY_NAME, {host, data.toMap().value("id").toInt()},
                     Popups::GUILD_INFO);
}

}

void QelGameMediator::listenToScreen()
{
    ITableView& view = gui();
    // Each type is removed before it is added, so a second call does not leave two handlers that
    // would both act on one click.
    view.unlisten(this, ActionEvent::ACTION);
    view.listen<ActionEvent>(ActionEvent::ACTION, this,
                             [this](ActionEvent& event) { onGuiActionClick(event); });
    view.unlisten(this, EventExt::RESIZE);
    view.listen<EventExt>(EventExt::RESIZE, this, [this](EventExt& event) {
        const QVariantMap size = event.data().toMap();
        // The screen may change its size while there is no table, and then there is nothing to
        // place.
        if (gameTable) updateElementsPosition({size["gcw"].toDouble(), size["gch"].toDouble()});
    });
    for (const Name type : {KeyboardEvent::KEY_DOWN, KeyboardEvent::KEY_UP}) {
        view.unlisten(this, type);
        view.listen<KeyboardEvent>(type, this, [this](KeyboardEvent& event) { onKey(event); });
    }
}

void QelGameMediator::listenToTable()
{
    SpaceMobileFlex& space = table();
    const auto listen = [&](const QString& type, std::function<void(EventExt&)> handler) {
        space.listen<EventExt>(type, this, std::move(handler));
    };
    // Drops the old handlers of this listener in one go, so it has to stand before the first
    // listen() below.
    space.unlisten(this);
    space.listen<ActionEvent>(ActionEvent::ACTION, this,
                              [this](ActionEvent& event) { onActionClick(event); });
    listen(SpaceMobileFlex::TILE_CLICK, [this](EventExt& event) {
        // The setting is read at the click and not at registration, so a change counts at once.
        // TILE_DOUBLE_CLICK tests the opposite, so one of the two discards and never both.
        if (!CoreSettings::GAME.discardOnDoubleClick) tileClick(touchedTile(event));
    });
    listen(SpaceMobileFlex::TILE_DOUBLE_CLICK, [this](EventExt& event) { onTileMouseDoubleClick(event); });
    listen(SpaceMobileFlex::TILE_MOVE, [this](EventExt&) { PointerTip::follow(gui()); });
    listen("tileMouseOver", [this](EventExt& event) {
        event.stopImmediatePropagation();
        if (GameTile* tile = touchedTile(event)) onTileMouseOver(*tile);
    });
    listen("tileMouseOut", [this](EventExt& event) {
        event.stopImmediatePropagation();
        if (GameTile* tile = touchedTile(event)) onTileMouseOut(*tile);
    });
    listen("playerInfo_mouseOver",
           [this](EventExt& event) { onPlayerInfoMouseOver(event.data().toString()); });
    listen("playerInfo_mouseOut", [this](EventExt&) { PointerTip::close(gui()); });
}

// The screen

void QelGameMediator::onGuiActionClick(ActionEvent& event)
{
    using namespace GameViewAction;
    event.stopImmediatePropagation();
    const QString& action = event.action();
    const QVariant data = event.data();
    const QVariantMap values = data.toMap();
    // Both return true when the action was theirs. A name that nothing below knows either is
    // dropped without a word.
    if (onScreenSetting(action, data) || onScreenLook(action)) return;

    if (isDeclaration(action)) {
        playerActionMove(action);
    } else if (action == CHOW_CHOOSED) {
        // A missing field reads as 0, which callChow() turns away because it wants a tile of at
        // least 1 and a chow from 1 to 3.
        callChow(values["tileId"].toInt(), values["chow"].toInt());
    } else if (action == KONG_SELF_CHOOSED) {
        // Data that is no number reads as 0, so the test also keeps out an answer without a tile.
        if (data.toInt() > 0) callMakeMove(MoveTypes::GAME::KONG_SELF, data.toInt());
    } else if (action == MAHJONG_CONFIRMED) {
        // playerActionMove() asks before it declares a win that was not offered. The turn may have
        // passed before the player confirms, so it is tested again here.
        if (turn().maySay()) declareMahjong();
    } else if (action == "BP") {
        callMakeMove(MoveTypes::GAME::PUT_TILE, GTile::BLANK);
    } else if (action == SORT) {
        onSort_Click(Enum::Side::SOUTH);
    } else if (action == LEAVE_GAME_CLICK) {
        handleLeaveGameClick();
    } else if (action == LEAVE_GAME) {
        LeaveGame();
    } else if (action == LEAVE_TOUR_GAME) {
        LeaveGameTour();
    } else if (action == BAR_UPDATED) {
        if (gameTable && event.target()) gameTable->displayPlayerInfo(data.toString(), event.target());
    } else if (action == VOICE_CHAT_CLICK) {
        notify(NotifConst::COMMAND::SHOW_VOICE_CHAT_POPUP);
    } else if (action == GUILD_CLICKED) {
        showGuild(data, _qelGameGUI);
    } else if (action == "playerInfo") {
        notify(NotifConst::COMMAND::NAVSYSTEM::CHANGE_INFO_TAB,
               std::make_shared<InfoTabLVO>(InfoTabLVO{MenuConst::InfoTab::PLAYER_INFO_ID, {}, data}));
    } else if (action == UPDATE_JACKPOT_INFO || action == JACKPOT_GAME_TYPE_CHANGED) {
        // Without this test a missing id would be read as 0 and asked for as if it were a real
        // one.
        if (!values.contains("gameTypeId") || !values.contains("tierId")) return;
        const auto ask = action == UPDATE_JACKPOT_INFO ? &JackpotProxy::getJackpotBasicInfo
                                                       : &JackpotProxy::getJackpotBasicInfoFull;
        (jackpotProxy().*ask)(values["gameTypeId"].toInt(), values["tierId"].toInt());
    } else if (action == "messageSubmit") {
        notify(NotifConst::MEDIATOR::CHAT_PUBLIC_POST, data.toString());
        // The keys are heard on the screen, so it takes the focus back once the line is sent.
        gui().setFocus();
    } else if (action == "removeFocus") {
        gui().setFocus();
    }
}

// Tells whether the action was a setting. A chat state other than MAXIMIZE or MINIMIZE changes
// nothing but still counts as handled.
bool QelGameMediator::onScreenSetting(const QString& action, const QVariant& data)
{
    using namespace GameViewAction;
    // The members are assigned through a const reference, so they are setting objects with an
    // assignment of their own and not plain values.
    const auto& stored = CoreSettings::GAME;
    if (action == AUTO_MOVE_OPTION_CHANGED) {
        changeAutoPassOption(data.toInt());
    } else if (action == L_OPEN_MODE_CHANGED) {
        stored.LMenu_OpenMode = data.toBool();
    } else if (action == L_GRAYED_OUT_CHANGED) {
        stored.LMenu_GrayedOut = data.toBool();
    } else if (action == R_OPEN_MODE_CHANGED) {
        stored.RMenu_OpenMode = data.toBool();
    } else if (action == R_GRAYED_OUT_CHANGED) {
        stored.RMenu_GrayedOut = data.toBool();
    } else if (action == CHAT_CHANGE_STATE) {
        if (data.toString() == MAXIMIZE || data.toString() == MINIMIZE) showChat(data.toString() == MAXIMIZE);
    } else if (action == "updTexture") {
        TileZ::tileStyle = data.toMap().value("tileStyle").toInt();
        TileZ::tileTheme = data.toMap().value("tileTheme").toInt();
        // Style and theme are set in TileZ first and saved from there, and the tiles are redrawn
        // last, when both new values stand.
        userSettings().setTileStyle(TileZ::tileStyle);
        userSettings().setTileTheme(TileZ::tileTheme);
        table().updateTilesTexture();
    } else {
        return false;
    }
    return true;
}

// Keeps the stored choice and the screen in step. The chat button and the U key both come through
// here.
void QelGameMediator::showChat(bool isOn)
{
    CoreSettings::GAME.gameChatOn = isOn;
    gui().setGameChatOn(isOn);
}

bool QelGameMediator::onScreenLook(const QString& action)
{
    if (action == GameViewAction::LOOK_LEFT) {
        table().rotateTableQView("left");
    } else if (action == GameViewAction::LOOK_RIGHT) {
        table().rotateTableQView("right");
    } else if (action == GameViewAction::LOOK_RELEASE) {
        // A look lasts as long as the button is held; letting go brings back the view of the own
        // hand, as keyReleased() does for the number keys.
        handleViewHand({Enum::Side::SOUTH});
    } else if (action == "zoomSwitch") {
        // The next step counts from what the table shows now. The result is stored too, because
        // newDeal() and preStartDeal() set the table from the stored value.
        const QString next = zoomAfter(table().tablePositionActive());
        CoreSettings::GAME.tablePosition = next;
        table().setTablePositionActive(next);
    } else {
        return false;
    }
    return true;
}

// The table

void QelGameMediator::onActionClick(ActionEvent& event)
{
    const QString& action = event.action();
    if (action == ActionMenu::MENU_CLICK) {
        playerActionMove(event.data().toString());
    } else if (action == Space::WALL_MOVED_FROM_TABLE) {
        removeEndGamePopup();
        handleViewHand({Enum::Side::SOUTH});
    } else if (action == "tableClick") {
        gui().setFocus();
    } else if (action == "tableDoubleClick") {
        onTableDoubleClick();
    } else if (action == GameViewAction::GUILD_CLICKED) {
        showGuild(event.data(), _qelGameGUI);
    }
}

void QelGameMediator::onTileMouseDoubleClick(EventExt& event)
{
    if (CoreSettings::GAME.discardOnDoubleClick) tileClick(touchedTile(event));
}

// The quick move, also on the space bar: it throws the highlighted tile when a discard is due and
// passes when an answer is due. With no tile highlighted nothing is thrown, and tileClick() still
// applies its own tests.
void QelGameMediator::onTableDoubleClick()
{
    if (!imPlayer()) return;
    if (meMustPut()) {
        if (GameTile* drawn = table().getHilightedTile(Enum::Side::SOUTH)) tileClick(drawn);
    } else if (meMustSay()) {
        playerActionMove(MoveTypes::GAME::PASS);
    }
}

void QelGameMediator::onTileMouseOver(GameTile& tile)
{
    const bool isOwn = tile.side == Enum::Side::SOUTH;
    // In pellis mode the player has the west hand as well; acceptsTap() draws the same line.
    const bool isPlayed = isOwn || (pellisModeEnabled() && tile.side == Enum::Side::WEST);
    // The hand cursor and the caret promise that a click will discard, so they wait for a
    // concealed tile, the own turn and no move on its way.
    if (tile.type() == GTile::TYPES::CONCEALED && isPlayed && userIdMoveNow() == myUserID && !makingMove()) {
        gui().setHasHandCursor(true);
        table().updateCaretPosition(&tile);
    }
    // The tint is taken off again by onTileMouseOut() or by tileClick().
    if (tile.type() == GTile::TYPES::MELDED && isOwn) tile.tile3D.setBlendMode(TileZ::BlendMode::Multiply);

    // Closed before the setting is read, so that the tip of the tile before does not stay when
    // tips are switched off.
    PointerTip::close(gui());
    if (!CoreSettings::GAME.extentedTileOverTip) return;
    const bool isAmerican = pellisModeEnabled() || joinedGame().type().isAmerican();
    PointerTip::open(gui(),
                     PointerTip::textOf(tile, isAmerican, isAmerican && stGameHelper && !imFreeMember));
}

void QelGameMediator::onTileMouseOut(GameTile& tile)
{
    // Resets just the tint of onTileMouseOver(); a tile with another blend mode keeps it.
    if (tile.tile3D.blendMode() == TileZ::BlendMode::Multiply)
        tile.tile3D.setBlendMode(TileZ::BlendMode::Normal);
    gui().setHasHandCursor(false);
    PointerTip::close(gui());
}

void QelGameMediator::onPlayerInfoMouseOver(const QString& side)
{
    if (const auto player = gameProxy().getPlayerBySide(side))
        PointerTip::open(gui(), PointerTip::textOf(*player));
}

// Keys

void QelGameMediator::onKey(const KeyboardEvent& event)
{
    // Letters that go into the chat stay out of the log.
    if (inputChatIsActive) return;
    // His line may have gone while he was writing, and what he still types is no move.
    if (Scheduler::now() - m_lastTyped < m_typingMs) {
        // Who presses one key again and again means it.
        if (std::exchange(m_typedKey, event.keyCode()) != event.keyCode()) m_lastTyped = Scheduler::now();
        // Another key starts the pause anew, the same key lets it run out. With m_typingMs at 500,
        // m_lastTyped at 0 and P as the last key, a C at 300 ms moves the end to 800 ms, while a P
        // at 300 ms leaves it at 500 ms.
        return;
    }
    Log::debug(Category, "{0}: keyCode={1} meMustPut={2} meMustSay={3}",
               {event.type(), event.keyCode(), meMustPut(), meMustSay()});
    if (!userSettings().hotKeys()) return;
    if (event.type() == KeyboardEvent::KEY_DOWN)
        hotKeyPressed(event.keyCode(), meMustSay(), meMustPut());
    else
        keyReleased(event.keyCode(), meMustSay(), meMustPut());
}

void QelGameMediator::hotKeyPressed(int keyCode, bool, bool)
{
    // Stands before the test of the deal, so the hand can be sorted when no deal is active.
    if (keyCode == Qt::Key_A) return onSort_Click(Enum::Side::SOUTH);
    if (localDealState() != LOCAL_DEAL_ACTIVE) return;
    // The codes of the digit keys follow one another, so the range takes in 1, 2 and 3. Key 1
    // turns left, the other two turn right, until keyReleased() turns the view back.
    if (isWashizuStyle() && keyCode >= Qt::Key_1 && keyCode <= Qt::Key_3)
        return table().rotateTableQView(keyCode == Qt::Key_1 ? "left" : "right");
    if (keyCode == Qt::Key_Space) return onTableDoubleClick();
    // Asks for an offered win, so this key never leads to the question that playerActionMove()
    // puts for a win that was not offered.
    if (keyCode == Qt::Key_Return && meMustPut() &&
        std::ranges::any_of(turn().offered(), TableVoice::isMahjong))
        return playerActionMove(MoveTypes::GAME::MAHJONG);
    if (meMustSay()) onDeclarationKey(keyCode);
}

void QelGameMediator::keyReleased(int keyCode, bool, bool)
{
    if (keyCode == Qt::Key_U && CoreSettings::GAME.viewState.value() != "expanded")
        showChat(!gui().gameChatOn());
    if (keyCode >= Qt::Key_1 && keyCode <= Qt::Key_3 && isWashizuStyle() &&
        localDealState() == LOCAL_DEAL_ACTIVE)
        handleViewHand({Enum::Side::SOUTH});
}

void QelGameMediator::onDeclarationKey(int keyCode)
{
    // K serves for both kinds of kong, since playerActionMove() tells a claim from the own turn.
    // Other keys do nothing.
    switch (keyCode) {
    case Qt::Key_C:
        return playerActionMove(MoveTypes::GAME::CHOW);
    case Qt::Key_P:
        return playerActionMove(MoveTypes::GAME::PUNG);
    case Qt::Key_K:
        return playerActionMove(MoveTypes::GAME::KONG);
    case Qt::Key_M:
        return playerActionMove(MoveTypes::GAME::MAHJONG);
    }
}

}
