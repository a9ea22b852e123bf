/*
 * Turns taps, double taps, keys and menu choices into American moves, and draws what becomes of
 * jokers and dead hands. The input handlers work out what a gesture means and send it with
 * callMakeMove(); what they have no use for goes on to the base class. The tiles themselves change
 * in other methods, such as defineJoker() and fromSlotToMelded(). A redemption passes through the
 * slot like a discard, so the slot methods ask redeemInProgress which of the two it is. For dead
 * hands, deadHand() may leave a text in m_refutation, which handIsDead() puts at the head of its
 * notice, and newDeal() takes the notices away.
 */
#include "variants/american/qelgamemediator_am.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "models/user/usersettingsmodel.h"
#include "play/queue/messagetext.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/tiles.h"
#include "table/space/spacemobileflex.h"
#include "variants/american/americantiles.h"

namespace mj {

namespace GAME = MoveTypes::GAME;

/// After that the hand itself tells it: it lies closed and red.
static constexpr int DeadHandMs = 8000;
/// Two taps within this time are one.
static constexpr double DoubleTapMs = 400;

void QelGameMediator_AM::generateActionButtons()
{
    namespace COLOR = MoveTypes::COLOR;
    // The caption's key is given apart from the move because the two needn't match: MAHJONG takes
    // its caption from "mahjong_am".
    const auto button = [](Name move, const char* key, unsigned color) {
        return ActionMenu::ActionType{move, Res::getValue(QString("Enum.GameMove.") + key), color};
    };
    if (!gameTable) return;
    gameTable->gameActions.setActionTypes(
        {button(GAME::PASS, "pass", COLOR::PASS), button(GAME::PUNG, "pung", COLOR::PUNG),
         button(GAME::KONG, "kong", COLOR::KONG), button(GAME::QIUNT, "quint", COLOR::QIUNT),
         button(GAME::SEXTET, "sextet", COLOR::SEXTET), button(GAME::MAHJONG, "mahjong_am", COLOR::MAHJONG)});
    // One key declares either win: the column has room for six.
    gui().setActionButtons({{Res::getValue("Enum.GameMove.pass"), GAME::PASS.str()},
                            {Res::getValue("Enum.GameMove.pung"), GAME::PUNG.str()},
                            {Res::getValue("Enum.GameMove.kong"), GAME::KONG.str()},
                            {Res::getValue("Enum.GameMove.quint"), GAME::QIUNT.str()},
                            {Res::getValue("Enum.GameMove.sextet"), GAME::SEXTET.str()},
                            {Res::getValue("Game.Bar.American"), GAME::MAHJONG.str()}});
}

void QelGameMediator_AM::setDefaultAutoPassOption()
{
    using namespace Enum::AutoMoveOption;
    changeAutoPassOption(stAutoPassEnabled ? IGNORE_JOKER : DEFAULT);
}

void QelGameMediator_AM::onSort_Click(const QString& side)
{
    // Three keys compared in turn. False sorts before true, so a highlighted tile goes to the end
    // if the drawn one is kept apart; then comes the American order; uID decides between tiles
    // with equal keys, so that sorting again doesn't swap them.
    const auto rank = [drawnIsLast = tilePlacementIsTop()](const GameTile* tile) {
        return std::tuple(drawnIsLast && tile->isHighlighted(), AmericanTiles::sortKey(tile->id()),
                          tile->uID);
    };
    table().sortConcealedTiles(side, [&](const GameTile* a, const GameTile* b) { return rank(a) < rank(b); });
}

void QelGameMediator_AM::clearForNewGame()
{
    // This is static and so shared by all seats. A game left in the middle of its Charleston
    // hasn't reached endCharlestones(), and the next one would begin with the melds in the centre.
    Player::meldedInCenter = false;
    closeCharlestonePopup();
    removeDefineJokerPopup();
    removeDeadHandConfirmation();
    gui().removeActMenu();
    GameMediator_AM::clearForNewGame();
}

// What the player does

void QelGameMediator_AM::tileClick(GameTile* tile)
{
    if (!tile) return;
    if (!imPlayer()) return notify(NotifConst::ERRORS::TRACE, "Qel TileClick (blocked)! not a player");
    // A defined joker carries the id of the kind that it stands for, so only its state tells it
    // from a real tile.
    const bool isDefined = tile->state() == GTile::STATES::DEFINED_JOKER;
    if (tile->type() == GTile::TYPES::CONCEALED) {
        if (tile->side != myLocation) return;
        if (charlestoneIsActive()) return selectForCharlestone(*tile);
        // A free joker in the state WRONG_MAHJONG gets no menu; the tap on it goes on to the base
        // class.
        if (isDefined || (tile->id() == Tiles::JOKER && tile->state() != GTile::STATES::WRONG_MAHJONG))
            return showJokerMenu(*tile, isDefined);
    } else if (tile->type() == GTile::TYPES::MELDED && isDefined && userIdMoveNow() == myUserID) {
        // The second tap of a double one asks for nothing more.
        if (makingMove() || Scheduler::isPending(m_justRedeemed)) return;
        // The task does nothing: it serves as a timer. While it is pending, neither this method
        // nor onTileMouseDoubleClick() takes a further tap on a meld for a new request.
        m_justRedeemed = Scheduler::after(this, DoubleTapMs, [] {});
        return redeemJoker(tile->fullId());
    }
    GameMediator_AM::tileClick(tile);
}

void QelGameMediator_AM::onTileMouseDoubleClick(EventExt& event)
{
    GameMediator_AM::onTileMouseDoubleClick(event);
    // A pass takes each tap for a choice: this takes that of the second one back.
    if (charlestoneIsActive() && !CoreSettings::GAME.discardOnDoubleClick)
        return tileClick(event.data().value<GameTile*>());
    // In play, a double tap on another player's meld asks whether to call his hand dead. One that
    // has just redeemed a joker mustn't open that question too.
    if (!imPlayer() || localDealState() != LOCAL_DEAL_ACTIVE || Scheduler::isPending(m_justRedeemed)) return;
    const auto* tile = event.data().value<GameTile*>();
    if (!tile || tile->type() != GTile::TYPES::MELDED || tile->side == Enum::Side::SOUTH) return;
    if (const auto player = gameProxy().getPlayerBySide(tile->side))
        gui().showDeadHandConfirmation(player->userId(), player->userName(), tile->side);
}

void QelGameMediator_AM::onGuiActionClick(ActionEvent& event)
{
    using namespace GameViewAction;
    const QString action = event.action();
    // This is 0 when the data is no number, as with the map of a Charleston answer. The two joker
    // choices below send a move only for an id above 0.
    const int id = event.data().toInt();
    if (action == CHARLESTONE_CHOOSED) {
        onCharlestoneAnswer(event.data().toMap());
    } else if (action == ACT_MENU_SELECTED) {
        onJokerMenu(event.data().toString());
    } else if (action == DEFINE_JOKER_CHOOSED) {
        if (id > 0) callMakeMove(GAME::DEFINE_JOKER, id);
        removeDefineJokerPopup();
    } else if (action == "redeemJokerChoosed") {
        // The choice gives the kind, while the move needs the full id: 7 becomes 400 + 7 = 407.
        if (id > 0) redeemJoker(DefinedJoker + id);
    } else if (action == DEAD_HAND_CHOOSED) {
        removeDeadHandConfirmation();
        callMakeMove(GAME::DEAD_HAND, id);
    } else if (action == KONG_CUSTOM_CHOOSED) {
        // The answer to the chooser that playerActionMove_kong() opens: the joker's id asks for
        // KONG_1, another one for the plain KONG.
        callMakeMove(id == Tiles::JOKER ? GAME::KONG_1 : GAME::KONG);
    } else {
        GameMediator_AM::onGuiActionClick(event);
    }
}

void QelGameMediator_AM::hotKeyPressed(int keyCode, bool mustSay, bool mustPut)
{
    if (mustPut) {
        // Keys that the Charleston doesn't use come back as false and go on to the base class.
        if (localDealState() == LOCAL_DEAL_PREPARE && onCharlestoneKey(keyCode)) return;
        if (localDealState() == LOCAL_DEAL_ACTIVE && keyCode == Qt::Key_J) return redeemByKey();
    } else if (mustSay) {
        if (keyCode == Qt::Key_Q) return playerActionMove(GAME::QIUNT);
        if (keyCode == Qt::Key_S) return playerActionMove(GAME::SEXTET);
        // C stops here and doesn't reach the base class.
        if (keyCode == Qt::Key_C) return;
    }
    GameMediator_AM::hotKeyPressed(keyCode, mustSay, mustPut);
}

void QelGameMediator_AM::playerActionMove_kong()
{
    const GameTile* tile = table().retrieveDiscardSlotTile(true);
    if (!tile) return;
    // Only for a white dragon may there be several ways to build the kong; other discards take the
    // usual path.
    if (tile->id() != Tiles::DRAGON_WHITE) return GameMediator_AM::playerActionMove_kong();
    const Player& me = *table().getPlayerBySide(myLocation);
    const int real = me.tileIdCount(Tiles::DRAGON_WHITE);
    // The count with true also takes in the jokers defined as white dragons. With two real ones,
    // one such joker and one free joker, the counts are 2, 3 and 1, which makes 1 + 3 - 2 = 2
    // jokers.
    const int jokers = me.tileIdCount(Tiles::JOKER) + me.tileIdCount(Tiles::DRAGON_WHITE, true) - real;
    const QList<KongOption> ways = AmericanTiles::whiteDragonKongs(real, jokers);
    ways.isEmpty() ? GameMediator_AM::playerActionMove_kong() : gui().showKongCustomChooser(ways);
}

// Jokers

void QelGameMediator_AM::showJokerMenu(const GameTile& joker, bool isDefined)
{
    // The menu answers with a word only, so onJokerMenu() takes the joker from here.
    menuJoker_tileFullId = joker.fullId();
    const ActMenuItem define{Res::getValue("Game.Menu.define_joker"), "defineJoker", false, Qt::Key_J};
    const ActMenuItem undefine{Res::getValue("Game.Menu.undefine_joker"), "undefineJoker", false, Qt::Key_U};
    const ActMenuItem discard{Res::getValue("Game.Menu.discard_joker"), "discardJoker", false, Qt::Key_D};
    // He may think about his jokers at any time, but discard only in his turn.
    if (mayChooseAbout(joker))
        gui().displayActMenu({isDefined ? undefine : define, discard});
    else
        gui().displayActMenu({isDefined ? undefine : define}, {}, Until::Question);
}

void QelGameMediator_AM::onJokerMenu(const QString& choice)
{
    // This only opens the chooser. The move goes out when onGuiActionClick() gets the kind, and it
    // names no particular joker.
    if (choice == "defineJoker")
        gui().showDefineJoker(userSettings().tileStyle());
    else if (choice == "undefineJoker" || choice == "undefine")
        callMakeMove(GAME::UNDEFINE_JOKER, menuJoker_tileFullId);
    else if (choice == "discardJoker" || choice == "put")
        callMakeMove(GAME::PUT_TILE, menuJoker_tileFullId);
}

void QelGameMediator_AM::defineJoker(int playerId, int fullId)
{
    // Free jokers are alike, so the plain id is enough to find one. The way back needs the full
    // id, because the hand may hold jokers defined as different kinds.
    table().changeConcealedTileId(sideOf(playerId), Tiles::JOKER, fullId);
    table().updateTileEffect(sideOf(playerId));
}

void QelGameMediator_AM::undefineJoker(int playerId, int fullId)
{
    table().changeConcealedTileByFullId(sideOf(playerId), fullId, Tiles::JOKER);
    table().updateTileEffect(sideOf(playerId));
}

void QelGameMediator_AM::redeemJoker(int fullId)
{
    callMakeMove(GAME::REDEEM_JOKER, fullId);
}

void QelGameMediator_AM::redeemByKey()
{
    QVariantList kinds;
    for (const GameTile* joker : table().getAvailableForRedeemJokers())
        kinds << joker->id();
    // The key points at no tile, so it works only when there is exactly one joker to redeem. Two
    // that stand for the same kind count as two, and nothing is sent.
    if (kinds.size() == 1) redeemJoker(DefinedJoker + kinds.first().toInt());
}

void QelGameMediator_AM::exchangeMeldedOnSlot(const QString& side, int fullId)
{
    table().from_melded_to_slot(side, fullId);
}

/// In the slot a joker stands for no other tile, whether or not the server has told first that it is free.
void QelGameMediator_AM::fromConcealedToSlot(int userId, int tileId)
{
    const Player* seat = table().getPlayerBySide(sideOf(userId));
    const TileRow hand = seat ? seat->concealedArray() : TileRow();
    const bool isSent = userId == myUserID && sentMove().move() == GAME::PUT_TILE;
    const auto isDefined = [](const GameTile* tile) { return tile->state() == GTile::STATES::DEFINED_JOKER; };
    // Ranks what may have been thrown: the defined joker that the player himself has sent, then a
    // free one, then another defined one. With a free joker and a 407 in hand, the free one goes
    // (2 against 1), unless he has sent 407 (3 against 2).
    const auto rank = [&](const GameTile* tile) {
        if (!isDefined(tile)) return tile->id() == Tiles::JOKER ? 2 : 0;
        return isSent && tile->fullId() == sentMove().tile() ? 3 : 1;
    };
    const auto thrown = std::ranges::max_element(hand, {}, rank);
    // The base class is told only the plain id, so a defined joker has to become a free one before
    // it can be found as such. An empty hand or an unknown seat gives end() and changes nothing.
    if (tileId == Tiles::JOKER && thrown != hand.end() && isDefined(*thrown))
        undefineJoker(userId, (*thrown)->fullId());
    GameMediator_AM::fromConcealedToSlot(userId, tileId);
}

void QelGameMediator_AM::fromSlotToMelded(int userId, int tileId, bool)
{
    const QString side = sideOf(userId);
    if (redeemInProgress) {
        // The real tile takes over the joker's index and group, so the joker must still be found
        // in its meld here. An ordinary claim has no such place and passes -1 for both.
        const GameTile* joker = table().getMeldedTileByFullId(side, redeemDefinedJokerFullID_Clicked);
        if (!joker) throw Failure("fromSlotToMelded(): the joker to redeem is in no meld");
        table().from_slot_to_melded(side, tileId, joker->inHandIndex(), {}, joker->group, true);
    } else {
        hideHint();
        table().from_slot_to_melded(side, tileId, -1, currentMakeMove, -1, true);
    }
}

void QelGameMediator_AM::fromSlotToConcealed(int userId, int tileId)
{
    GameMediator_AM::fromSlotToConcealed(userId, tileId);
    // onSort_Click() may keep a highlighted tile at the end. Without the highlight, what comes
    // from a redemption is sorted in among the others.
    if (redeemInProgress) removeHilight(userId);
}

void QelGameMediator_AM::removeDefineJokerPopup()
{
    refocusIf(gui().closeDefineJoker());
}

// Dead hands and the end of a deal

void QelGameMediator_AM::deadHand(bool upheld, int targetId, const QString& text)
{
    GameMediator_AM::deadHand(upheld, targetId, text);
    // A text left from an earlier call must not head the notice about this one.
    m_refutation.clear();
    const auto target = seated(targetId);
    if (!target) return Log::warn(name(), "deadHand(): unknown player {0}", {targetId});
    const bool isMine = targetId == myUserID;
    if (upheld) {
        // For an upheld call, field 0 of the text is read as the caller's id; for one in vain,
        // field 1 is the combination.
        const auto caller = seated(MessageText::fields(text).value(0).toInt());
        // If the notice for this side is up already, handIsDead() returns before it uses the text,
        // which would then wait for some other notice.
        if (isMine && caller && !m_deadHandNotices.contains(target->location()))
            m_refutation =
                Res::getStringP("Game.Message.Am.myHandIsCalled", {{"%%playerName%%", caller->userName()}});
        return handIsDead(target->location());
    }
    m_refutation = Res::getStringP(
        isMine ? "Game.Message.Am.myHandCanWin" : "Game.Message.Am.handCanWin",
        {{"%%playerName%%", target->userName()},
         {"%%combination%%", Res::translated(MessageText::fields(text).value(1), "Game.Combinations.")}});
    // The text is also kept: if the hand of calledHand is shown as dead afterwards, handIsDead()
    // replaces this bubble by one that holds both.
    showBubble(m_refutation);
}

void QelGameMediator_AM::handIsDead(const QString& side)
{
    const auto player = gameProxy().getPlayerBySide(side);
    const Player* seat = table().getPlayerBySide(side);
    if (!player || !seat) return;
    const bool isMine = player->userId() == myUserID;
    // This comes before the check for a notice, so a repeated call still closes tiles that have
    // been drawn anew, while the bubble appears once for a side in each deal.
    for (GameTile* tile : seat->concealedArray()) {
        tile->changeId(ClosedAndRed);
        tile->setTileEffect({});
    }
    if (isMine) endOffers();
    if (m_deadHandNotices.contains(side)) return;
    QString notice = Res::getStringP(isMine ? "Game.Message.Am.myHandIsDead" : "Game.Message.Am.handIsDead",
                                     {{"%%playerName%%", player->userName()}});
    // A text that concerns another player's hand stays where it is. Taking it with exchange()
    // keeps it from heading a second notice.
    if (player->userId() == calledHand && !m_refutation.isEmpty()) {
        gui().removeBubble(m_refutation);
        notice.prepend(std::exchange(m_refutation, {}) + '\n');
    }
    m_deadHandNotices[side] = notice;
    showBubble(notice, DeadHandMs, BubbleGameTipLVO::ICON_EXCLAMATION);
}

void QelGameMediator_AM::newDeal(int dealNumber)
{
    // The map must be emptied as well as its bubbles removed: a side that is still in it would get
    // no notice in the new deal.
    for (const QString& notice : std::exchange(m_deadHandNotices, {}))
        gui().removeBubble(notice);
    GameMediator_AM::newDeal(dealNumber);
}

void QelGameMediator_AM::removeDeadHandConfirmation()
{
    refocusIf(gui().closeDeadHandConfirmation());
}

void QelGameMediator_AM::showTileMelded(const QString& side, int tileId)
{
    table().showTileMelded(side, tileId);
}

void QelGameMediator_AM::actionEndShowTile()
{
    GameMediator_AM::actionEndShowTile();
    for (const char* side : {"e", "w", "n"})
        onSort_Click(side);
    // A player's own row keeps the order that he gave it. For a spectator, south is a seat like
    // the others.
    if (!imPlayer()) onSort_Click(Enum::Side::SOUTH);
}

}
