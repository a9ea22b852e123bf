/*
 * Shows whose turn it is and carries out what the player does with his own. shownTurn() condenses
 * the state of the turn into one value, and displayMoveNow() hands it to showTurn() when it
 * differs from what the screen has. A tapped tile runs through tileClick(), acceptsTap() and
 * discard(); a declaration runs through playerActionMove(), which compares it with the offered
 * moves and the possible tries. Both ways end in callMakeMove(). If the server refuses,
 * makeMoveFailed() takes back the marks on the tiles and explains why.
 */
#include "play/controller/qelgamemediator.h"

#include "base/log.h"
#include "settings/config/coresettings.h"
#include "settings/sound/audio.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/tiles.h"
#include "table/space/spacemobileflex.h"

namespace mj {

namespace {

/// Stands for the stick that a player lays down when he declares ready.
constexpr int readyMarker = 91;
// A run needs a tile from 1 up to this id; playerActionMove_chow() turns higher ones away.
constexpr int lastSuitedTile = 39;

}

// Prompts

void QelGameMediator::generateActionButtons()
{
    using namespace MoveTypes;
    // The label is looked up by the name of the move, so a new button also needs a text under
    // "Enum.GameMove.".
    const auto button = [](Name move, unsigned color) {
        return ActionMenu::ActionType{move, Res::getValue(QString("Enum.GameMove.") + move), color};
    };
    if (!gameTable) return;
    gameTable->gameActions.setActionTypes(
        {button(MoveTypes::GAME::PASS, COLOR::PASS), button(MoveTypes::GAME::CHOW, COLOR::CHOW),
         button(MoveTypes::GAME::PUNG, COLOR::PUNG), button(MoveTypes::GAME::KONG, COLOR::KONG),
         button(MoveTypes::GAME::MAHJONG, COLOR::MAHJONG)});
}

void QelGameMediator::setMoveNow(int peek, const QString& type, int playerId, int tileId)
{
    GameMediatorBase::setMoveNow(peek, type, playerId, tileId);
    // The table has still to show the new turn, but a choice for the old one would come too late.
    gui().closeWith(Until::Move);
}

void QelGameMediator::displayMoveNow()
{
    if (!gameTable) return;
    // Comparing first makes it harmless to call this often: an unchanged turn does not restart its
    // timers or turn the arrow again.
    if (const ShownTurn shown = shownTurn(); shown != gui().turn()) showTurn(shown);
}

// Reads the state and changes nothing. The order of the tests matters: the early returns with an
// empty value mean that nobody is awaited, and a later rule may replace the player, the clock and
// the side set by an earlier one.
ShownTurn QelGameMediator::shownTurn() const
{
    using enum ShownTurn::Waits;
    const MoveNow& now = turn().now();
    // A disabled turn has two meanings. After a deal, with the game going on, the table waits for
    // the next deal and shows its clock; otherwise it waits for nobody.
    const bool isBetweenDeals = now.type == MoveNow::DISABLE && dealIsEnded && !turn().isOver();
    if (isBetweenDeals && !gameIsEnded() && !joinedGame().isPractice())
        return {.waits = ForNextDeal, .time = now.time};
    if (now.type.isNull() || now.type == MoveNow::DISABLE || isActiveStartGameTimer()) return {};
    // All have chosen, and the tiles go round.
    if (now.type == MoveNow::ALL && turn().isOver()) return {};
    // He has moved, and nobody knows yet who comes next.
    if (now.isTurnOf(myUserID) && turn().hasMoved()) return {};

    ShownTurn shown{.isMine = turn().isMine(),
                    .isSending = turn().isSending(),
                    .offered = turn().offered(),
                    .tries = tries(),
                    .time = now.time};
    int playerId = now.playerId;
    if (now.type == MoveNow::SLOT || now.type == MoveNow::ALL) {
        shown.waits = now.type == MoveNow::SLOT ? ForClaims : ForAll;
        // Several players may answer at once, so no single seat is pointed at unless the user
        // himself has to. The 0 stands for nobody.
        playerId = shown.isMine ? myUserID : 0;
    } else {
        shown.waits = now.type == MoveNow::BREAK ? ForBreak : ForPlayer;
    }
    // An absent player takes over the display with his own clock and seat, but not while the user
    // has a move to make.
    if (const auto* absence = turn().absence(); absence && !shown.isMine) {
        shown.waits = ForReturn;
        shown.time = absence->time;
        playerId = absence->userId;
    }
    // In pellis mode the second hand of a player bears his id with a minus: -12 and 12 lead to the
    // same seat.
    if (const auto player = seated(pellisModeEnabled() ? std::abs(playerId) : playerId)) {
        shown.side = player->location();
        if (shown.waits == ForPlayer || shown.waits == ForClaims) shown.timeBank = player->timeBank();
    }
    return shown;
}

// The moves that were not offered but that the player may still attempt, cut down to those his
// tiles could bear out.
QStringList QelGameMediator::tries() const
{
    QStringList moves = turn().tries();
    moves.removeIf([this](const QString& move) { return !hasTilesFor(move); });
    return moves;
}

bool QelGameMediator::hasTilesFor(const QString& move) const
{
    using namespace MoveTypes::GAME;
    const MoveNow& now = turn().now();
    const Player& me = *table().getPlayerBySide(Enum::Side::SOUTH);
    // The tiles are not examined for a win. playerActionMove() asks the player to confirm it
    // instead.
    if (TableVoice::isMahjong(move)) return true;
    if (move == READY) return isJapaneseGame() && me.isClosed();
    // With no discard to claim, what is left is a kong from the own hand.
    if (now.type != MoveNow::SLOT) return move == KONG && !me.getKongSelfList().isEmpty();

    const bool isAmerican = joinedGame().type().isAmerican();
    // The last two digits give the kind: both 112 and 312 are copies of 12.
    const int kind = now.tileId % 100;
    if (move == CHOW)
        return !isAmerican && joinedGame().type().seats == 4 && sideOf(now.playerId) == Enum::Side::WEST &&
               me.availableChows(kind);
    const QStringList groups{PUNG, KONG, QIUNT, SEXTET};
    // The place in the list sets the rules: the first four groups exist in an American game, the
    // first two elsewhere.
    const auto claimable = groups.first(isAmerican ? 4 : 2);
    // A joker that stands for another tile can still be changed.
    const int jokers = isAmerican ? me.tileIdCountJ(Tiles::JOKER, false, true) : 0;
    // The own tiles needed are 2 for a pung, 3 for a kong, then 4 and 5. An American kong can thus
    // be claimed with one matching tile and two jokers. A discarded joker cannot be claimed.
    // contains() guards the sum, since indexOf() gives -1 for a move outside the list.
    return kind != Tiles::JOKER && claimable.contains(move) &&
           me.tileIdCountJ(kind, false, false, isAmerican) + jokers >= 2 + claimable.indexOf(move);
}

void QelGameMediator::showTurn(const ShownTurn& shown)
{
    SpaceMobileFlex& space = table();
    // Compares with the turn the screen still has, so it must stand before setTurn(). A clock
    // already running is not set again; one without a known time counts as new.
    const bool isNewClock = !shown.time.isKnown() || shown.time != gui().turn().time;
    // This too looks at the old turn: questions are closed when the move becomes the user's, not
    // at each later update of the same turn.
    if (shown.isMine && !gui().awaitsMove()) gui().closeWith(Until::Question);
    gui().setTurn(shown);
    const bool isBegun =
        shown.waits != ShownTurn::Waits::ForNobody && shown.waits != ShownTurn::Waits::ForPlayer;
    if (isBegun || !shown.offered.isEmpty()) announce(nullptr);
    space.arrowRotate(shown.side);
    space.setIsClaiming(shown.isMine && shown.waits == ShownTurn::Waits::ForClaims);
    space.gameActions.showActionButtons(shown.offered);
    // The timer at the buttons runs while there is something to choose; 0 goes in when nothing is
    // offered.
    space.runTimer(shown.offered.isEmpty() ? 0 : shown.time.secondsLeft());
    if (turn().now().type == MoveNow::SLOT) {
        // Nobody is told how long others think about his own discard.
        if (isNewClock)
            space.setMoveTimer(turn().now().isClaimableBy(myUserID) ? shown.time.secondsLeft() : 0);
        space.showMoveTimer();
        if (shown.isMine) space.showMovePointer();
    } else {
        space.hideTileTimerEffect();
    }
}

void QelGameMediator::closeChoosers()
{
    refocusIf(gui().closeChowChooser());
    refocusIf(gui().closeKongChooser());
}

void QelGameMediator::refocusIf(bool closed)
{
    // The focus moves when something was really closed, and never away from a line being written
    // in the chat.
    if (closed && !inputChatIsActive) gui().setFocus();
}

// The look-ahead

void QelGameMediator::preGameAction(const GameMessageModel& message)
{
    GameMediatorBase::preGameAction(message);
    // Stands before the filter below, because the messages that end the claims are of other types
    // than the one that filter lets through.
    explainLateClaim(message.type());
    if (message.type() != MoveTypes::ID::FROM_CONCEALED_TO_SLOT || moveNowType() != MoveNow::SLOT) return;
    // Who can form several runs has to choose twice, the claim and the run, and this goes into the
    // time for claims. The discarder cannot claim his own tile.
    const bool choiceOfChows =
        message.userId() != myUserID && table().getPlayerBySide("s")->hasMultipleChows(moveNowTileId());
    setTimer(message, MoveTimeout::forClaim(stMoveTime, preDiscardsCount, choiceOfChows));
}

void QelGameMediator::preStartDeal(int dealNumber, int userId)
{
    GameMediatorBase::preStartDeal(dealNumber, userId);
    playSound(Audio::Sounds::Game::START_GAME);
    // A choice to pass automatically holds for one deal and is reset before the next.
    setDefaultAutoPassOption();
    table().setTablePositionActive(CoreSettings::GAME.tablePosition);
}

void QelGameMediator::preEndDeal(const GameMessageModel& message)
{
    GameMediatorBase::preEndDeal(message);
    gui().closeWith(Until::Deal);
    // A tile still held by the mouse when the deal ends is let go.
    table().clearMouseHoldTile();
}

void QelGameMediator::preEndGame(const GameMessageModel& message)
{
    GameMediatorBase::preEndGame(message);
    // From now on it costs nothing to leave.
    gui().closeLeaveConfirmation();
    notify(NotifConst::COMMAND::REMOVE_VOICE_CHAT_POPUP);
    gui().stopGameTimer();
}

// Discarding

bool QelGameMediator::acceptsTap(const GameTile& tile) const
{
    // The same two hands as in onTileMouseOver(). The tests that follow ask for a plain turn, so
    // taps are blocked while claims are open or a sent move is unanswered.
    const bool isMine =
        tile.side == Enum::Side::SOUTH || (pellisModeEnabled() && tile.side == Enum::Side::WEST);
    return isMine && imPlayer() && moveNowType() == MoveNow::PLAYER && !turn().isOver() && !makingMove() &&
           !waitingForNextMove() && !isActiveStartGameTimer();
}

void QelGameMediator::tileClick(GameTile* tile)
{
    if (!tile) return;
    if (acceptsTap(*tile)) {
        playSound(Audio::Sounds::Game::TILE_CLICK);
        // Remembered before the tile is examined; makeMoveFailed() forgets it when the server
        // refuses the tile.
        tileClicked = tile;
        if (tile->state() == GTile::STATES::LOCKED)
            return showBubble(Res::getValue("Game.Message.LockedTile"));
        if (tile->type() == GTile::TYPES::CONCEALED && moveNowPlayerId() == myUserID) discard(*tile);
    } else {
        // A blocked tap is traced with the state that blocked it, as the player sees no reason on
        // the screen.
        notify(
            NotifConst::ERRORS::TRACE,
            StringUtil::insertArguments(
                "Qel TileClick (blocked)! status=%s% waitingForNextMove=%s% userIdMoveNow=%s% makingMove=%s%",
                {gameProxy().whereabouts.status(), waitingForNextMove(), userIdMoveNow(), makingMove()}));
    }
    // An accepted discard and a blocked tap both come here, so the tint of the mouse does not stay
    // on the tile.
    if (tile->tile3D.blendMode() == TileZ::BlendMode::Multiply)
        tile->tile3D.setBlendMode(TileZ::BlendMode::Normal);
}

void QelGameMediator::discard(GameTile& tile)
{
    // Asked which kong he means, he may point at its tiles, and more than once.
    if (gui().closeKongChooser() || gui().closeMahjongQuestion()) {
        // Such a tap answers the open question and throws nothing. The tile just moves for a
        // moment to show that the tap was noticed.
        tile.tile3D.arrival.begin(Arrival::EyeMs);
        return refocusIf(true);
    }
    // Past the end of the time and with an empty time bank the discard is not even sent. Pellis
    // mode is exempt.
    if (!pellisModeEnabled() && turn().now().time.isOver() &&
        gameProxy().getPlayerByID(myUserID)->timeBank() == 0)
        return Log::debug(Category, "tileClick(): the time is over");

    // The seat tells which hand the tile is from: for user 12 the ids 12 and -12 go out by
    // different calls. A tile marked WRONG_MAHJONG goes by the ordinary one whatever its seat.
    const auto holder = gameProxy().getPlayerBySide(tile.side);
    const int hand = holder ? holder->userId() : 0;
    if (hand == myUserID || tile.state() == GTile::STATES::WRONG_MAHJONG)
        callMakeMove(MoveTypes::GAME::PUT_TILE, tile.fullId());
    else if (hand == -myUserID)
        callMakeMove_Clone(MoveTypes::GAME::PUT_TILE, tile.fullId());
    else
        return;
    // The marks below are set once a move has been sent; the return above leaves the tile as it
    // was. After a failure makeMoveFailed() clears the throw mark.
    tile.setIsOver(false);
    // Over the wall.
    tile.needYMult = true;
    tile.setPrepareToThrow(true);
    table().hideCaretSelection();
}

// Declaring

void QelGameMediator::playerActionMove(const QString& move)
{
    using namespace MoveTypes::GAME;
    if (isActiveStartGameTimer()) return;
    // A win is a win, whichever of its two names the player and the server use.
    const auto isAmong = [&](const QStringList& moves) {
        // If MAHJONG_SELF is offered and the key sends MAHJONG, that still counts as offered.
        return TableVoice::isMahjong(move) ? std::any_of(moves.begin(), moves.end(), &TableVoice::isMahjong)
                                           : moves.contains(move);
    };
    const bool isOffered = isAmong(turn().offered());
    // A button or key may come after the turn has changed. Such a move is logged with what was
    // possible and goes no further.
    if (!isOffered && !isAmong(tries()))
        return Log::warn(Category, "playerActionMove(): {0} is not among {1}",
                         {move, (turn().offered() + tries()).join('|')});
    // A win that nobody offered may be a mistake, so the player is asked first. His answer leads
    // straight to declareMahjong() and not through here again.
    if (!isOffered && TableVoice::isMahjong(move)) return gui().showMahjongQuestion();
    playSound(move == PASS ? Audio::Sounds::Game::PASS : Audio::Sounds::Game::TILE_CLICK);
    if (!imPlayer()) return;

    const bool isClaim = turn().now().isClaimableBy(myUserID);
    const bool isOwnTurn = turn().now().isTurnOf(myUserID);
    if (move == PASS || move == USER_DECLARE_DRAW) return callMakeMove(move);
    if (move == READY) return callMakeMove(READY, readyMarker);
    if (move == CHOW) return playerActionMove_chow();
    if (move == PUNG) return playerActionMove_pung();
    if (move == QIUNT) return playerActionMove_quint();
    if (move == SEXTET) return playerActionMove_sextet();
    // A kong on another's discard and one from the own hand are different moves to the server.
    // When neither the claim nor the turn is the user's, nothing is sent.
    if (move == KONG && isClaim) return playerActionMove_kong();
    if (move == KONG && isOwnTurn) return playerActionMove_kongSelf();
    if (TableVoice::isMahjong(move)) return declareMahjong();
}

void QelGameMediator::declareMahjong()
{
    if (turn().now().isClaimableBy(myUserID)) return playerActionMove_mahjong();
    if (turn().now().isTurnOf(myUserID)) return playerActionMove_mahjongSelf();
}

void QelGameMediator::playerActionMove_chow()
{
    const GameTile* tile = table().retrieveDiscardSlotTile(true);
    if (!tile)
        return Log::warn(Category, "playerActionMove_chow(): ERROR! there is no slot tile in discards");
    const int kind = tile->id();
    if (kind < 1 || kind > lastSuitedTile) return;

    // Where the claimed tile would lie in the run.
    enum { Lowest = 4, Middle = 2, Highest = 1 };
    // The result has one bit for each possible run. With a 5 claimed, Lowest is 5-6-7, Middle
    // 4-5-6 and Highest 3-4-5. A value of 4 calls chow 1 at once, while 6 means Lowest and Middle
    // and opens the chooser.
    switch (const int runs = table().availableChows(sideOf(myUserID), kind)) {
    case 0:
        callMakeMove(MoveTypes::GAME::CHOW_1);
        refocusIf(gui().closeChowChooser());
        return notify(NotifConst::ERRORS::TRACE, " | you have no chow! -- Wron Chow!");
    case Lowest:
        return callChow(kind, 1);
    case Middle:
        return callChow(kind, 2);
    case Highest:
        return callChow(kind, 3);
    default:
        return gui().showChowChooser(kind, runs & Lowest, runs & Middle, runs & Highest);
    }
}

void QelGameMediator::callChow(int tileId, int chow)
{
    // The number becomes part of the move's name, so chow 2 sends CHOW followed by "2". Other
    // numbers would make a name that does not exist and are ignored.
    if (tileId >= 1 && chow >= 1 && chow <= 3)
        callMakeMove(MoveTypes::GAME::CHOW + QString::number(chow), tileId);
}

void QelGameMediator::playerActionMove_pung()
{
    callMakeMove(MoveTypes::GAME::PUNG);
}

void QelGameMediator::playerActionMove_kong()
{
    // The claim needs the kind of the tile, so with an empty slot nothing is sent.
    if (const GameTile* tile = table().retrieveDiscardSlotTile(true))
        callMakeMove(MoveTypes::GAME::KONG, tile->id());
}

void QelGameMediator::playerActionMove_kongSelf()
{
    // One possible kong is declared at once. With several the chooser asks, and its answer comes
    // back to onGuiActionClick() as KONG_SELF_CHOOSED.
    const QList<int> kinds = table().getPlayersKongSelfList(Enum::Side::SOUTH);
    if (kinds.size() == 1) return callMakeMove(MoveTypes::GAME::KONG_SELF, kinds.first());
    if (kinds.size() > 1) return gui().showKongSelfChooser(kinds);
    showBubble("You do not have Kong Self!\nMake another move.");
    notify(NotifConst::ERRORS::TRACE, "You have no kong self -- Wrong Kong Self!");
}

void QelGameMediator::playerActionMove_quint()
{
    callMakeMove(MoveTypes::GAME::QIUNT);
}

void QelGameMediator::playerActionMove_sextet()
{
    callMakeMove(MoveTypes::GAME::SEXTET);
}

void QelGameMediator::playerActionMove_mahjong()
{
    callMakeMove(MoveTypes::GAME::MAHJONG);
}

void QelGameMediator::playerActionMove_mahjongSelf()
{
    callMakeMove(MoveTypes::GAME::MAHJONG_SELF);
}

void QelGameMediator::makeMoveFailed(const QString& move, int tile, int turn, const ErrorResultDTO* error)
{
    // The table has already shown the move as if it were accepted, so each kind takes back its own
    // marks: the drag of a sent tile, the throw of a discarded one.
    if (gameTable && move == MoveTypes::GAME::SEND_TILE) gameTable->cancelUnconfirmedTileDragByTileId(tile);
    if (gameTable && move == MoveTypes::GAME::PUT_TILE) gameTable->playerClearPrepareToThrowFlag();
    if (error && error->id() == TileRefused) tileClicked = nullptr;
    const bool isLate = error && error->id() == MoveCameTooLate;
    // Who passes too late has lost nothing.
    if (!isLate || move != MoveTypes::GAME::PASS) {
        // No error, or an error without a text of its own, ends up with the general "Failed.Move".
        QString text = error ? Res::getValue("Error." + QString::number(error->id())) : Res::UNDEF.str();
        if (text == Res::UNDEF) text = Res::getValue("Failed.Move");
        if (isLate && sentMove().isClaim()) {
            // Whether lateness was the real reason depends on who gets the tile, so the text is
            // kept until that is known. The claims may have ended already, which is why the call
            // below tries at once with what the sent move knows.
            m_lateClaimNotice = text;
            explainLateClaim(sentMove().claimEnd());
        } else {
            showBubble(text, 3000);
        }
    }
    // Here the base version runs last, after sentMove() has been read.
    GameMediatorBase::makeMoveFailed(move, tile, turn, error);
}

/// A refused claim was too late only if nobody gets the tile; else another player's better claim has beaten
/// it.
void QelGameMediator::explainLateClaim(int messageType)
{
    // With claims still open the notice stays for a later call from preGameAction().
    if (m_lateClaimNotice.isEmpty() || !SentMove::endsClaims(messageType)) return;
    // Emptied before it is judged, so the notice appears once at most. If another player took the
    // tile, it is dropped unseen.
    const QString notice = std::exchange(m_lateClaimNotice, {});
    if (messageType == MoveTypes::ID::FROM_SLOT_TO_DISCARDS) showBubble(notice, 3000);
}

// Passing and sorting

void QelGameMediator::setDefaultAutoPassOption()
{
    changeAutoPassOption(Enum::AutoMoveOption::DEFAULT);
}

void QelGameMediator::changeAutoPassOption(int option)
{
    // Onlookers have no such option, so their call ends here.
    if (imPlayer()) gameProxy().changeAutoPassMode(joinedGame().roomID(), joinedGame().gameID(), option);
}

void QelGameMediator::autoSort(int playerId)
{
    if (playerId != myUserID) return;
    // With automatic sorting off the order of the hand is the player's own. Just the tile from the
    // wall is put in place, if tiles are placed at the top.
    if (autoSortEnabled)
        onSort_Click(myLocation);
    else if (tilePlacementIsTop())
        table().sortWallTile(myLocation);
}

void QelGameMediator::sortAtOnce()
{
    autoSort(myUserID);
    // The tiles are drawn anew after the sorting, so that the new order shows.
    table().updateCTilesBySide(Enum::Side::SOUTH);
}

void QelGameMediator::onSort_Click(const QString& side)
{
    table().sortConcealedTiles(side);
}

}
