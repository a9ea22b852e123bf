/*
 * Runs the passes before the play, from the choice of tiles to their way round the table.
 * charlestoneStep() clears the state of a pass, selectForCharlestone() marks tiles and
 * putCharlestones() sends them one by one. The replies come in through makeMoveSuccess() and
 * makeMoveFailed() and meet in goOnChoosing(), which waits until none is outstanding. What counts
 * as gone is in m_passed, and m_unanswered holds those of them that have to be sent again.
 * Meanwhile previsionMove() holds the server's messages back, for the arrows and for a look at the
 * tiles received.
 */
#include "variants/american/qelgamemediator_am.h"

#include "base/scheduler.h"
#include "settings/sound/audio.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/tiles.h"
#include "table/space/spacemobileflex.h"

namespace mj {

namespace {

/// Time to see what has come, before it joins the hand.
constexpr int ReceivedTilesMs = 1200;
constexpr int ArrowsMs = 3000;
constexpr const char* AllSides[] = {"s", "e", "w", "n"};
/// They pass tiles to each other in the last pass.
const QStringList ThePair{Enum::Side::SOUTH, Enum::Side::NORTH};

QString answerOf(int count)
{
    return "charlestone_" + QString::number(count);
}

}

// The steps

void QelGameMediator_AM::startCharlestones()
{
    GameMediator_AM::startCharlestones();
    Player::meldedInCenter = true;
    // With the marks of the last deal, a step of the same state would get neither its arrows nor
    // its pause.
    lastAnimatedCharlestone = lastCharlestoneFinished = -1;
}

void QelGameMediator_AM::setDealState(int state)
{
    GameMediator_AM::setDealState(state);
    lastAnimatedCharlestone = lastCharlestoneFinished = -1;
    // Both counts are taken as unknown here; charlestone3_OppositeTiles() strikes off a side when
    // its count comes.
    m_untoldCounts = ThePair;
    if (!charlestoneIsActive()) return;
    updateCharlestonControlPopupContent();
    Player::meldedInCenter = true;
    // Tiles may lie in the melds already, and they were laid out before meldedInCenter changed.
    for (const char* side : AllSides)
        table().getPlayerBySide(side)->updateTilesMelded();
}

void QelGameMediator_AM::recall(const GameMessageModel& message)
{
    GameMediator_AM::recall(message);
    // The recalled messages may reach back into the deal before.
    if (message.type() == MoveTypes::ID::START_CHARLESTONES) {
        numOfTilesForCharlestone3 = 3;
        m_untoldCounts = ThePair;
    }
    // The size of the last pass depends on the counts, so a recalled count is dispatched like a
    // new one. A recalled start only sets them back.
    if (message.type() == MoveTypes::ID::CHARLESTONE_3_OPPOSITE_TILES) dispatch(message);
}

void QelGameMediator_AM::charlestoneStep(const CharlestoneStep& step)
{
    // This sets currentCharlestone, which the panel and passSize() go by further down.
    GameMediator_AM::charlestoneStep(step);
    m_hasPut = false;
    // If the three tiles of the pass before were still counted, the new pass would seem complete
    // and updateCharlestonControlPopupContent() would skip the turn.
    m_passed.clear();
    m_unanswered.clear();
    table().clearChoosedForCharlestoneFlag();
    // The players' answers in the step before have stood long enough.
    hideHint();
    // Opened anew: a tap that was meant for the question before must not answer this one.
    gui().closeCharlestone();
    updateCharlestonControlPopupContent();
    sortAtOnce();
    // A question is answered on the panel or by its keys, so no tile needs the caret.
    if (!step.isQuestion()) table().showCaretSelection();
}

void QelGameMediator_AM::charlestone3_OppositeTiles(int playerId, int count)
{
    GameMediator_AM::charlestone3_OppositeTiles(playerId, count);
    m_untoldCounts.removeOne(sideOf(playerId));
    // Who returns during the last pass learns the counts after the step.
    if (currentCharlestone == Enum::DealState::CHARLESTONE_3_OPPOSITE) updateCharlestonControlPopupContent();
    autoSort(myUserID);
}

void QelGameMediator_AM::endCharlestones()
{
    GameMediator_AM::endCharlestones();
    Player::meldedInCenter = false;
    hideHint();
    table().clearChoosedForCharlestoneFlag();
    closeCharlestonePopup();
    sortAtOnce();
}

void QelGameMediator_AM::said(int userId, const QString& text)
{
    static const QStringList answers{"charlestone 2 no", "charlestone 2 yes", "0 tiles to pass",
                                     "1 tiles to pass",  "2 tiles to pass",   "3 tiles to pass"};
    GameMediator_AM::said(userId, text);
    // Other texts have no caption under "Enum.GameMove." and get no hint.
    if (!answers.contains(text)) return;
    if (userId == myUserID) closeCharlestonePopup();
    const auto player = gameProxy().getPlayerByID(userId);
    showHint(player->location(), StringUtil::replace2(Res::getValue("Game.Message.Said"),
                                                      {{"%%move%%", Res::getValue("Enum.GameMove." + text)},
                                                       {"%%playerName%%", player->userName()}}));
}

// The player's choice

void QelGameMediator_AM::updateCharlestonControlPopupContent()
{
    // It stays false on each early return below, and then neither the E key nor putCharlestones()
    // can send anything.
    hasPutButton = false;
    const auto* step = CharlestoneStep::ofState(currentCharlestone);
    if (!step) return;
    const int size = passSize(*step);
    // In a last pass of 0 tiles this holds from the start (0 >= 0), so the turn ends without a
    // move.
    if (!step->isQuestion() && passedCount() >= size) {
        skipTurn();
        // Without tiles to pass the panel says so, and before all counts are known it may be more.
        if (imPlayer() && size > 0 && !lastCountIsOpen()) return closeCharlestonePopup();
    }
    const auto prompt = imPlayer() ? step->prompt(table().choosedForCharlestone_count(), passedCount(),
                                                  numOfTilesForCharlestone3)
                                   : step->spectatorsPrompt();
    // While a count is open the size isn't certain, so the button comes with the first chosen tile
    // and doesn't wait for a full pass.
    hasPutButton = prompt.hasPutButton || (lastCountIsOpen() && table().choosedForCharlestone_count() > 0);
    gui().showCharlestone(prompt.type, prompt.text, hasPutButton);
}

void QelGameMediator_AM::closeCharlestonePopup()
{
    refocusIf(gui().closeCharlestone());
}

void QelGameMediator_AM::selectForCharlestone(GameTile& tile)
{
    if (tile.id() == Tiles::JOKER) return showBubble(Res::getValue("Error.577"), 3000);
    const auto* step = CharlestoneStep::ofState(currentCharlestone);
    if (!step || step->isQuestion() || m_hasPut) return;
    // A tile that the server has taken still lies in the hand until the pass is shown. Of two like
    // tiles with one passed, the other can be chosen (1 < 2); once both are passed, neither can.
    if (m_passed.count(tile.fullId()) >= countInHand(tile.fullId())) return;
    // A second tap takes a choice back even without room. With one tile passed and two chosen, a
    // pass of three is full, and a tap on a further tile marks nothing.
    const bool hasRoom = passedCount() + table().choosedForCharlestone_count() < passSize(*step);
    tile.setChoosedForCharlestone(!tile.choosedForCharlestone() && hasRoom);
    updateCharlestonControlPopupContent();
}

void QelGameMediator_AM::putCharlestones()
{
    const auto* step = CharlestoneStep::ofState(currentCharlestone);
    if (!step || !hasPutButton) return;
    // All tiles of the pass go out under one wish. If there is none, the choice stays marked.
    const Wish wish = gameProxy().wishToMove(turn().number());
    if (!wish) return;
    QList<int> tiles = table().getChoosedForCharlestone_IDs();
    table().clearChoosedForCharlestoneFlag();
    hasPutButton = false;
    m_hasPut = true;
    // Blanks fill up what he hasn't chosen, and mid() cuts off the surplus: one chosen tile and
    // three blanks give that tile and two blanks. If one has gone before, only the first two are
    // sent.
    if (step->kind == CharlestoneStep::Kind::BlindPass) tiles << QList<int>(3, GTile::BLANK);
    // Some may have gone already, when the others were lost or refused.
    for (const int fullId : tiles.mid(0, passSize(*step) - passedCount())) {
        // Like tiles share a full id, and a repeated send whose first one did arrive would pass
        // the twin as well. A tile without a twin can't go twice, so it may be repeated.
        const bool hasTwin = fullId == GTile::BLANK || countInHand(fullId) > 1;
        callMakeMove(MoveTypes::GAME::PUT_TILE, fullId, wish,
                     hasTwin ? GameProxy::Sends::Once : GameProxy::Sends::Repeatedly);
    }
}

void QelGameMediator_AM::putUnanswered()
{
    const Wish wish = gameProxy().wishToMove(turn().number());
    // The list is emptied first, so that a tile which fails again can be noted anew. Each one also
    // leaves m_passed, because makeMoveSuccess() will add it once more.
    for (const int fullId : std::exchange(m_unanswered, {})) {
        m_passed.removeOne(fullId);
        callMakeMove(MoveTypes::GAME::PUT_TILE, fullId, wish, GameProxy::Sends::Again);
    }
}

bool QelGameMediator_AM::lastCountIsOpen() const
{
    return currentCharlestone == Enum::DealState::CHARLESTONE_3_OPPOSITE && !m_untoldCounts.isEmpty();
}

int QelGameMediator_AM::passSize(const CharlestoneStep& step) const
{
    return step.kind == CharlestoneStep::Kind::LastPass ? numOfTilesForCharlestone3 : 3;
}

int QelGameMediator_AM::passedCount() const
{
    // The row shows the tiles only when the pass is complete, and m_passed knows only those sent
    // from here. Adding the two would count the same tiles twice.
    return std::max(table().southMeldedCount(), int(m_passed.size()));
}

qsizetype QelGameMediator_AM::countInHand(int fullId) const
{
    const Player& me = *table().getPlayerBySide(myLocation);
    // Passed tiles move to the melded row while m_passed still lists them, so both rows have to be
    // counted.
    const TileRow all = me.concealedArray() + me.meldedArray();
    return std::count_if(all.begin(), all.end(),
                         [=](const GameTile* tile) { return tile->fullId() == fullId; });
}

void QelGameMediator_AM::makeMoveSuccess(const QString& move, int tile, int turn)
{
    // It must be noted before goOnChoosing(), which works out from it how many tiles are still to
    // go.
    if (charlestoneIsActive() && move == MoveTypes::GAME::PUT_TILE) m_passed << tile;
    GameMediator_AM::makeMoveSuccess(move, tile, turn);
    goOnChoosing();
}

void QelGameMediator_AM::makeMoveFailed(const QString& move, int tile, int turn, const ErrorResultDTO* error)
{
    // A failure without an error means that no answer came. The tile is counted as taken, so that
    // he isn't asked for another in its place, and is noted for putUnanswered().
    if (charlestoneIsActive() && move == MoveTypes::GAME::PUT_TILE && turn && !error &&
        !sentMove().wasRepeated()) {
        m_unanswered << tile;
        return makeMoveSuccess(move, tile, turn);
    }
    // The server has taken the first send, and finds neither the tile nor the time for the second.
    const bool isGone = error && (error->id() == TileRefused || error->id() == MoveCameTooLate);
    if (charlestoneIsActive() && sentMove().wasRepeated() && isGone) return makeMoveSuccess(move, tile, turn);
    GameMediator_AM::makeMoveFailed(move, tile, turn, error);
    goOnChoosing();
}

/// When all tiles that went out together are answered, he can pass others for those that were refused, and
/// those without an answer go again. Who came back during the last pass may have to pass more.
void QelGameMediator_AM::goOnChoosing()
{
    if (!charlestoneIsActive() || turn().isSending()) return;
    if (!m_unanswered.isEmpty() && turn().hasMoved() && !turn().isOver() && !sentMove().isTold())
        return putUnanswered();
    // Once the turn is no longer his, only a last pass with an open count lets him choose more.
    if (!turn().isMine() && !lastCountIsOpen()) return;
    // While this is set, selectForCharlestone() ignores his taps.
    m_hasPut = false;
    updateCharlestonControlPopupContent();
}

void QelGameMediator_AM::onCharlestoneAnswer(const QVariantMap& answer)
{
    const QString action = answer["action"].toString();
    if (action == "put") putCharlestones();
    // Yes and no travel as counts, "charlestone_3" and "charlestone_0". So the N key can use the
    // same answer when the question is how many tiles to pass.
    if (action == "confirm") callMakeMove(answerOf(answer["value"].toString() == "yes" ? 3 : 0));
    if (action == "ch3") callMakeMove(answerOf(answer["value"].toInt()));
    closeCharlestonePopup();
}

bool QelGameMediator_AM::onCharlestoneKey(int keyCode)
{
    // Reports whether the key has a meaning in this step; if not, hotKeyPressed() hands it on.
    const auto when = [this](bool applies, const QVariantMap& answer) {
        if (applies) onCharlestoneAnswer(answer);
        return applies;
    };
    const bool asksSecond = currentCharlestone == Enum::DealState::WAIT_FOR_CHARLESTONE_2;
    const bool asksCount = currentCharlestone == Enum::DealState::WAIT_FOR_CHARLESTONE_3;
    switch (keyCode) {
    case Qt::Key_Space:
        // Without a caret tile tileClick() does nothing, but the key is used up all the same.
        tileClick(table().caretTile());
        return true;
    case Qt::Key_E:
    case Qt::Key_Return:
        return when(hasPutButton, {{"action", "put"}});
    case Qt::Key_Y:
        return when(asksSecond, {{"action", "confirm"}, {"value", "yes"}});
    case Qt::Key_N:
        return when(asksSecond || asksCount, {{"action", "confirm"}, {"value", "no"}});
    default:
        // The digit keys follow one another in Qt, so Key_2 - Key_0 is 2, the number of tiles.
        return when(asksCount && keyCode >= Qt::Key_0 && keyCode <= Qt::Key_3,
                    {{"action", "ch3"}, {"value", keyCode - Qt::Key_0}});
    }
}

// The tiles' way round the table

bool QelGameMediator_AM::previsionMove(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    const int type = message.type();
    // The message that opens a step also closes the one before it, except for CHARLESTONE_1_RIGHT,
    // which has no pass before it. currentCharlestone still names the old step here, since
    // charlestoneStep() hasn't run for the new one.
    const bool endsAStep =
        type == CHARLESTONES_END || (CharlestoneStep::ofMessage(type) && type != CHARLESTONE_1_RIGHT);
    if (endsAStep && lastCharlestoneFinished != currentCharlestone)
        finishCharlestones();
    else if (type == FROM_MELDED_TO_USER_CHARLESTONE && lastAnimatedCharlestone != currentCharlestone)
        animateCharlestone();
    else
        return true;
    return false;
}

void QelGameMediator_AM::finishCharlestones()
{
    pauseProcessMoves();
    Scheduler::after(this, ReceivedTilesMs, [this] {
        // The mark has to be set before the messages go on, or the one that was held back would be
        // held back again.
        lastCharlestoneFinished = currentCharlestone;
        for (const char* side : AllSides)
            table().from_melded_to_condealed_all(side);
        resumeProcessMoves();
    });
}

void QelGameMediator_AM::animateCharlestone()
{
    pauseProcessMoves();
    const auto* step = CharlestoneStep::ofState(currentCharlestone);
    // A step without a direction shows no arrows, but the pause is the same.
    if (step && step->direction) table().showArrows(step->direction);
    Scheduler::after(this, ArrowsMs, [this] {
        lastAnimatedCharlestone = currentCharlestone;
        resumeProcessMoves();
    });
}

void QelGameMediator_AM::fromConcealedToMeldedCharlestone(const QString& side, const QList<int>& tileIds)
{
    // The hint at his seat is about the step before.
    hideHint(side);
    // A pass may bring several tiles at once; each makes its own sound and its own move into the
    // row.
    for (const int tileId : tileIds) {
        playSound(Audio::Sounds::Game::TILE);
        table().from_concealed_to_melded(side, tileId, {}, true);
    }
    // His time was over before he had chosen.
    if (side == myLocation && !m_hasPut) updateCharlestonControlPopupContent();
}

void QelGameMediator_AM::fromMeldedToUserCharlestone(const QString& side, int tileId)
{
    // Tiles change seats by way of the slot: this takes one out of the giver's row, and
    // fromUserToConcealedCharlestone() lays it down at the receiver's.
    table().from_melded_to_slot(side, tileId);
}

void QelGameMediator_AM::fromUserToConcealedCharlestone(int userId, const QList<int>& tileIds)
{
    // Despite the name, the tiles first go to the receiver's melded row, where they can be seen.
    // finishCharlestones() takes them into the hand when the next step or the end is announced.
    for (const int tileId : tileIds)
        table().from_slot_to_melded(sideOf(userId), tileId, 0, "charlestone", -1, true);
}

void QelGameMediator_AM::testToMelded(const QString& side, int tileId)
{
    table().from_slot_to_melded(side, tileId, -1, {}, -1, true);
}

}
