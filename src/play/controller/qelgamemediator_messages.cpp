/*
 * Shows on the screen and the table what the messages of the game tell, from the start of a deal
 * to its end. Where a handler calls its GameMediatorBase version, that runs first, so the drawing,
 * sounds and texts after it work on the new state. A deal opens with the dice and the intro,
 * during which the wall is built, and the queued moves go on when the intro is gone. News about a
 * player appears as a hint at his seat, and what concerns the user himself also as a bubble.
 */
#include "play/controller/qelgamemediator.h"

#include "base/log.h"
#include "play/controller/seatpanels.h"
#include "play/queue/messagetext.h"
#include "settings/config/coresettings.h"
#include "settings/sound/audio.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "table/space/spacemobileflex.h"

namespace mj {

namespace {

/// The text of a key about a player and his move, which is a key too.
QString toldOf(const QString& key, const GameUserInfoModel& player, const QString& moveKey = {})
{
    // The name comes last: it may look like a placeholder.
    return StringUtil::replace2(Res::getValue(key),
                                {{"%%move%%", moveKey.isEmpty() ? "" : Res::getValue(moveKey)},
                                 {"%%playerName%%", player.userName()}});
}

bool isWrongMahjong(const QString& move)
{
    using namespace MoveTypes::WRONG_MOVE;
    // A false win has four names here, and any of them brings the sound in actionMakeMove().
    return move == MAHJONG || move == MAHJONG_SELF || move == RON || move == TSUMO;
}

}

// A deal begins

void QelGameMediator::newDeal(int dealNumber)
{
    GameMediatorBase::newDeal(dealNumber);
    // What could not be done between the deals is no news any more.
    gui().closeWith(Until::Deal);
    hideHint();
    createGameHelperTileSet();
    // The table starts from the stored zoom, so the player's choice carries over from deal to
    // deal.
    table().setTablePositionActive(CoreSettings::GAME.tablePosition);
}

void QelGameMediator::actionNewDealWind(const GameMessageModel& message)
{
    notify(NotifConst::GAME::ROUND_WIND_CHANGED, message.message());
    // The middle turns with the new wall: until then the last deal lies around it.
    SeatPanels::showPlayers(gameProxy(), gui(), nullptr);
    updatePointsOnAvatars();
}

void QelGameMediator::actionDealThrownDice(const GameMessageModel& message)
{
    GameMediatorBase::actionDealThrownDice(message);
    // Until then the results may show the hands of the last deal, from one seat after another.
    table().clearForNewDeal();
    table().readyClearAll();
    // The intro comes last, over a table from which the tiles and ready marks of the last deal are
    // gone.
    createIntro();
}

void QelGameMediator::buildWall()
{
    table().wallMoveToTable();
    playSound(Audio::Sounds::Game::WALL_SLOTS);
    // The start point is set on a wall that already lies on the table, so this follows
    // wallMoveToTable().
    table().wallSetStartPoint(calculateWallStartPoint());
}

void QelGameMediator::handleGameIntroCreateWall()
{
    buildWall();
    updateSeats();
}

void QelGameMediator::handleIntroFinished()
{
    // The intro goes first, so that the moves which now continue are not played beneath it.
    removeIntro();
    resumeProcessMoves();
}

void QelGameMediator::actionEndTakeBlock(int userId)
{
    GameMediatorBase::actionEndTakeBlock(userId);
    removeHilight(userId);
    table().updateCTilesBySide(sideOf(userId));
}

void QelGameMediator::actionStartDeal(const GameMessageModel& message)
{
    GameMediatorBase::actionStartDeal(message);
    announce("Game.Message.DealStarted");
}

// What the players do

void QelGameMediator::actionUserIdMoveNow(const GameMessageModel& message)
{
    GameMediatorBase::actionUserIdMoveNow(message);
    // The message holds the id of the player whose turn it is. The own hand is sorted when the
    // turn is another's; on the own turn it is left alone, so a tile just drawn keeps its place.
    if (MessageText::integer(message.message()) != myUserID) autoSort(myUserID);
}

void QelGameMediator::actionMakeMove(int userId, const QString& move)
{
    GameMediatorBase::actionMakeMove(userId, move);
    if (TableVoice::isMahjong(move) && seated(userId)) table().displayMjSelfTileEffect(sideOf(userId));
    m_voice.playVoiceTileCombinations(userId, move, isJapaneseGame());
    const QString side = sideOf(userId);
    table().displayPlayerMoveEffect(side, move);
    // Closes the group of the player's last meld and opens one for the tiles of this move. The
    // other way round, the new group would be closed at once.
    table().endMeldedGroup(side);
    table().startMeldedGroup(side);
    if (isWrongMahjong(move)) playSound(Audio::Sounds::Game::WRONG_MJ);
}

void QelGameMediator::actionWrongMove(int userId, const QString& move)
{
    GameMediatorBase::actionWrongMove(userId, move);
    const auto player = gameProxy().getPlayerByID(userId);
    // The server's word becomes part of the text key, so each wrong move needs an entry under this
    // prefix.
    const QString moveKey = "Enum.GameMoveWrong." + move;
    showHint(player->location(), toldOf("Game.Message.WrongMove", *player, moveKey));
    // The one who erred reads his own wording in a bubble, besides the hint that appears at his
    // seat for any player.
    if (userId == myUserID) showBubble(toldOf("Game.Message.WrongMoveMy", *player, moveKey));
}

void QelGameMediator::said(int userId, const QString& text)
{
    GameMediatorBase::said(userId, text);
    // Other words are left to the base version, and the user needs no hint about his own kong.
    if (text != "promoted kong" || userId == myUserID) return;
    const auto player = gameProxy().getPlayerByID(userId);
    showHint(player->location(), toldOf("Game.Message.Said", *player, "Enum.GameMove." + text));
}

void QelGameMediator::autoSaid(int userId, const QString& move)
{
    GameMediatorBase::autoSaid(userId, move);
    guarded(Category, "autoSaid()", [&] {
        const auto player = gameProxy().getPlayerByID(userId);
        // That of the last tiles to be passed may come when the Charleston is over.
        const bool isAboutPass = charlestoneIsActive() ||
                                 (joinedGame().type().isAmerican() && table().getDiscardTileIds().isEmpty());
        // While tiles are being passed, PUT_TILE hands one on and does not discard it, so it gets
        // the text of the Charleston. In an American game an empty discard area counts as still
        // passing.
        const bool isPass = isAboutPass && move == MoveTypes::GAME::PUT_TILE;
        const QString moveKey = isPass ? "Game.Dialog.Charlestone.Put" : "Enum.GameMove." + move;
        showHint(player->location(), toldOf("Game.Message.AutoSaid", *player, moveKey));
        if (userId == myUserID) playSound(Audio::Sounds::Game::PASS);
    });
}

// Those who are away

void QelGameMediator::waitForReconnectArr(const QStringList& entries)
{
    GameMediatorBase::waitForReconnectArr(entries);
    // Who reads that he himself was awaited is back.
    const bool isAwaiting = std::ranges::any_of(entries, [this](const QString& entry) {
        // An entry begins with the player's id, up to the first bar: "17|x" is about player 17.
        return MessageText::integer(entry.section('|', 0, 0)) != myUserID;
    });
    // The number of the turn is stored as it is compared, so the bubble comes once a turn however
    // often the list arrives. A list that names nobody else does not use up that one time.
    if (isAwaiting && std::exchange(m_wait4reconnectDealTurn, turn().number()) != turn().number())
        showBubble(Res::getValue("Game.Message.Wait4Reconnect"), 3000, BubbleGameTipLVO::ICON_LAMP);
}

void QelGameMediator::notePresence(int userId, bool isHere)
{
    GameMediatorBase::notePresence(userId, isHere);
    updateAvatars();
}

void QelGameMediator::actionSystemPrivateMessage(const GameMessageModel& message)
{
    GameMediatorBase::actionSystemPrivateMessage(message);
    if (message.userId() != myUserID) return;
    // Follows the latest private message to the user: "Kick" sets it and any other text clears it
    // again.
    m_hasLostSeat = message.message() == "Kick";
    if (message.message() == "KickWarning")
        showBubble(Res::getValue("Game.Message.KickWarning"), 5000,
                   BubbleGameTipLVO::ICON_UNDER_CONSTRUCTION);
}

void QelGameMediator::onCoffeeBreakMove(int userId)
{
    GameMediatorBase::onCoffeeBreakMove(userId);
    const auto player = gameProxy().getPlayerByID(userId);
    showHint(player->location(), Res::getValue("Enum.GameItems.1"));
    const QString text = toldOf("Game.Message.CoffeeBreak", *player);
    // The chat gets the line for any player, the user included; the bubble below is for the
    // others' breaks.
    notify(NotifConst::MODEL::CHAT::PUBLIC_MESSAGE_ADD_TEXT, text);
    // He has asked for it himself.
    if (userId != myUserID) showBubble(text, 6000, BubbleGameTipLVO::ICON_LAMP);
}

// A deal ends

void QelGameMediator::updateUserPoints(int userId, int difference)
{
    GameMediatorBase::updateUserPoints(userId, difference);
    // Comes after the base version, so that the avatars show the points with the difference
    // already counted.
    updatePointsOnAvatars();
}

void QelGameMediator::actionStartShowTile(const GameMessageModel& message)
{
    GameMediatorBase::actionStartShowTile(message);
    table().removeIsShown();
}

void QelGameMediator::actionEndDeal()
{
    GameMediatorBase::actionEndDeal();
    callUploadTrace("endDeal");
    // When this deal was the last, actionEndGame() shows the popup, and it would otherwise come up
    // twice.
    if (!gameIsEnded()) showEndGamePopup();
    if (isJapaneseGame()) guarded(Category, "actionEndDeal()", [this] { table().shiftDeadWall(); });
}

void QelGameMediator::actionEndGame(const GameMessageModel& message)
{
    GameMediatorBase::actionEndGame(message);
    gui().closeLeaveConfirmation();
    showEndGamePopup();
}

void QelGameMediator::handleOpenWall(const QString& wall)
{
    // A late answer tells of the wall of the deal before.
    if (!dealIsEnded) return;
    QList<int> tileIds;
    QStringList fields = wall.split('|');
    // The list may end with a bar: "11|25|39|" splits into four fields, the last one empty, and
    // gives three tiles. Split always returns at least one field, so last() has something to look
    // at.
    if (fields.last().isEmpty()) fields.removeLast();
    for (const QString& field : fields)
        tileIds << MessageText::integer(field);
    if (tileIds.isEmpty()) return;
    try {
        // Tiles that do not fit the wall make this throw. The deal is over by then, so the error
        // is reported and the game goes on with the wall unopened.
        table().wallOpen(tileIds);
    } catch (const std::exception& e) {
        reportError(NAME.str() + ".openWallTileArr", "[WD] Try exception. " + QString::fromUtf8(e.what()));
        notify(NotifConst::COMMAND::SEND_BUG_REPORT_HIDDEN, "ERROR: openWallTileArr");
    }
}

}
