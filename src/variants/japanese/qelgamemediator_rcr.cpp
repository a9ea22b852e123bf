/*
 * Puts on screen what the base class counts, and guards the chow. doraIndicator() and uraDora()
 * let the base raise its count first, because the place on the wall is worked out from the new
 * value; the tile is then shown at once or after a camera move that pauses the processing of
 * moves. playerActionMove_chow() may refuse a chow or lock a kind in the hand, and the methods
 * that move tiles to and from the slot release that lock through unlockTwin().
 */
#include "variants/japanese/qelgamemediator_rcr.h"

#include "base/log.h"
#include "models/user/usersettingsmodel.h"
#include "settings/config/coresettings.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/movetypes.h"
#include "table/space/spacemobileflex.h"
#include "variants/japanese/japanesetiles.h"

namespace mj {

namespace {

/// The camera is nearly at the indicator when it turns over, and stays long enough to read it.
constexpr int DoraTurnMs = 400;
constexpr int DoraStayMs = 700;

}

void QelGameMediator_RCR::initUI()
{
    GameMediator_RCR::initUI();
    // Shows the stored value at once, without waiting for a message.
    renchan(renchanCounter);
    gui().setIsDealerKnown(false);
}

void QelGameMediator_RCR::generateActionButtons()
{
    using namespace MoveTypes;
    if (!gameTable) return;
    const bool inJapanese = userSettings().JpLangAnimation();
    const auto button = [&](Name move, const char* japanese, const char* key, unsigned color) {
        return ActionMenu::ActionType{
            move, inJapanese ? QString(japanese) : Res::getValue(QString("Enum.GameMove.") + key), color};
    };
    gameTable->gameActions.setActionTypes({
        button(GAME::PASS, "パス", "pass", COLOR::PASS),
        button(GAME::CHOW, "チー", "chi", COLOR::CHOW),
        button(GAME::PUNG, "ポン", "pon", COLOR::PUNG),
        button(GAME::KONG, "カン", "kan", COLOR::KONG),
        button(GAME::MAHJONG, "ロン", "ron", COLOR::MAHJONG),
        button(GAME::MAHJONG_SELF, "ツモ", "tsumo", COLOR::MAHJONG),
        button(GAME::READY, "立直", "ready", COLOR::READY),
        button(GAME::USER_DECLARE_DRAW, "九種九牌", "draw", COLOR::USER_DECLARE_DRAW),
    });
    // These texts come from the resources even when the user has chosen Japanese words for the
    // actions above.
    gui().setActionButtons({{Res::getValue("Enum.GameMove.pass"), GAME::PASS.str()},
                            {Res::getValue("Game.Bar.Chi"), GAME::CHOW.str()},
                            {Res::getValue("Game.Bar.Pon"), GAME::PUNG.str()},
                            {Res::getValue("Game.Bar.Kan"), GAME::KONG.str()},
                            {Res::getValue("Game.Bar.Tsumo"), GAME::MAHJONG_SELF.str()},
                            {Res::getValue("Game.Bar.Ron"), GAME::MAHJONG.str()}});
}

void QelGameMediator_RCR::hotKeyPressed(int keyCode, bool mustSay, bool mustPut)
{
    // Outside the user's own discard in an active deal, D and R go to the base class like other
    // keys.
    if (mustPut && localDealState() == LOCAL_DEAL_ACTIVE) {
        if (keyCode == Qt::Key_D) return playerActionMove(MoveTypes::GAME::USER_DECLARE_DRAW);
        if (keyCode == Qt::Key_R) return playerActionMove(MoveTypes::GAME::READY);
    }
    GameMediator_RCR::hotKeyPressed(keyCode, mustSay, mustPut);
}

void QelGameMediator_RCR::newDeal(int dealNumber)
{
    GameMediator_RCR::newDeal(dealNumber);
    doraAnimatedThisDeal = false;
    client_lockedTileId = 0;
}

void QelGameMediator_RCR::handleRoundWindChanged(const QString& wind)
{
    // Read before the base call, which may change it. An empty wind means that none was shown yet,
    // so the first one makes no sound.
    const QString before = gui().wind();
    GameMediator_RCR::handleRoundWindChanged(wind);
    if (!before.isEmpty() && gui().wind() != before) playSound(Audio::Sounds::Game::DORA);
}

void QelGameMediator_RCR::actionWrongMove(int userId, const QString& move)
{
    const QString named = move == "wrong_mahjong"        ? "wrong_ron"
                          : move == "wrong_mahjong_self" ? "wrong_tsumo"
                                                         : move;
    GameMediator_RCR::actionWrongMove(userId, named);
}

void QelGameMediator_RCR::updateGameHelper(const QList<int>&)
{
    // The caller's list is ignored: the open indicators are passed instead, so doraIds must be up
    // to date before this is called.
    GameMediator_RCR::updateGameHelper(doraIds);
}

// The check before a chow

void QelGameMediator_RCR::playerActionMove_chow()
{
    using JapaneseTiles::Kuikae;
    const GameTile* tile = table().retrieveDiscardSlotTile(true);
    if (!tile) return Log::warn(name(), "playerActionMove_chow(): tried to call chow, but no tile in slot.");
    const int claimed = tile->id();
    const Kuikae verdict = JapaneseTiles::kuikae(table().getPlayerTileConcealedIds(myLocation), claimed,
                                                 table().availableChows(myLocation, claimed));
    // Returning before the base call keeps the chow from being made at all.
    if (verdict == Kuikae::Refuse) {
        showBubble(Res::getValue("Game.Message.Kuikae"));
        return Log::warn(name(), "playerActionMove_chow(): Warn: Kuikae. Chow blocked.");
    }
    // A second press for the same claimed kind must not lock again, as unlockTwin() unlocks just
    // once.
    if (verdict == Kuikae::LockTwin && client_lockedTileId != claimed) {
        table().lockTile(myLocation, claimed);
        client_lockedTileId = claimed;
    }
    GameMediator_RCR::playerActionMove_chow();
}

void QelGameMediator_RCR::fromConcealedToSlot(int userId, int tileId)
{
    GameMediator_RCR::fromConcealedToSlot(userId, tileId);
    // Once a tile has been discarded from a hand, the ban on the swap is over.
    unlockTwin();
}

void QelGameMediator_RCR::fromSlotToDiscards(int userId, int tileId)
{
    GameMediator_RCR::fromSlotToDiscards(userId, tileId);
    unlockTwin();
}

void QelGameMediator_RCR::fromSlotToMelded(int userId, int tileId, bool plainMode)
{
    // Worked out before the base call, so that a change of currentMakeMove there can't affect it.
    const bool isMyChow = userId == myUserID && currentMakeMove.startsWith(MoveTypes::GAME::CHOW.str());
    GameMediator_RCR::fromSlotToMelded(userId, tileId, plainMode);
    // After the user's own chow the lock must outlast this step, as it is meant for the discard
    // that follows. If the tile went into another meld, there is nothing left to guard against.
    if (!isMyChow) unlockTwin();
}

void QelGameMediator_RCR::unlockTwin()
{
    // The kind is set to 0 as it is read, so a further call does nothing.
    if (const int kind = std::exchange(client_lockedTileId, 0)) table().unlockTile(myLocation, kind);
}

// Dora

void QelGameMediator_RCR::doraIndicator(int fullId, bool animate)
{
    GameMediator_RCR::doraIndicator(fullId, animate);
    updateGameHelper();
    // Set even when the indicator is shown without animation, as from a snapshot, so that later
    // ones in the deal don't move the camera.
    const bool isFirst = !std::exchange(doraAnimatedThisDeal, true);
    // With a firstDoraCount() of 1 the first indicator has raised doraCount to 2, which gives
    // place 5; the next gives 7.
    const int upperTile = 2 * doraCount + 1;
    if (animate && isFirst && CoreSettings::GAME.enableWinnerHandAnimation)
        animateDora(upperTile, fullId);
    else
        displayDora(upperTile, fullId);
}

void QelGameMediator_RCR::uraDora(int fullId, bool animate)
{
    GameMediator_RCR::uraDora(fullId, animate);
    updateGameHelper();
    // One place before the upper tile of the same stack: a count of 2 gives 4, where the dora
    // indicator has 5.
    const int lowerTile = 2 * uraDoraCount;
    // The flag is read but not set here, so several of these in a row can each start the
    // animation; animateDora() allows for that.
    animate && !doraAnimatedThisDeal ? animateDora(lowerTile, fullId) : displayDora(lowerTile, fullId);
}

GameTile* QelGameMediator_RCR::wallTile(int place) const
{
    return table().wallGetTileLinkByIndex(table().wallGetStartPoint() + place);
}

void QelGameMediator_RCR::animateDora(int place, int fullId)
{
    const GameTile* tile = wallTile(place);
    // Without a tile there is nothing to turn to, so processing is not paused and displayDora()
    // logs the gap.
    if (!tile) return displayDora(place, fullId);
    // Moves wait until the inner callback resumes them, 400 + 700 = 1100 ms later unless another
    // indicator restarts the second wait.
    pauseProcessMoves();
    table().rotateTableToTile(tile);
    Scheduler::after(this, DoraTurnMs, [this, place, fullId] {
        // Of several that turn over together, the last one brings the camera back.
        Scheduler::cancel(m_doraReturn);
        m_doraReturn = Scheduler::after(this, DoraStayMs, [this] {
            table().rotateTable(0);
            resumeProcessMoves();
        });
        // The tile is looked up again by its place, so no pointer has to stay valid during the
        // wait.
        displayDora(place, fullId);
    });
}

void QelGameMediator_RCR::displayDora(int place, int fullId)
{
    if (GameTile* tile = wallTile(place)) {
        tile->changeId(fullId, GTile::SUBTYPE::WALL_DORA);
        table().showDoraEffect(tile);
    } else {
        Log::warn(name(), "displayDora(): the wall has no tile for the indicator {0}", {fullId});
    }
    // The dora is lit and the sound played even if the wall had no tile to turn. doraOf() is
    // virtual, so a variant with a different ring lights its own kind.
    light({doraOf(fullId % 100)});
    playSound(Audio::Sounds::Game::DORA);
}

int QelGameMediator_RCR::doraOf(int indicator) const
{
    return JapaneseTiles::doraOf(indicator);
}

// Riichi and the counters

void QelGameMediator_RCR::ready(int userId, int tileId, bool animate)
{
    GameMediator_RCR::ready(userId, tileId, animate);
    const auto player = gameProxy().getPlayerByID(userId);
    // A snapshot passes false: the riichi is shown on the table, but without voice or effect.
    if (animate) {
        AudioManager::playTileCombJapanese(player->gender(), "riichi");
        table().displayPlayerMoveEffect(player->location(), MoveTypes::GAME::READY);
    }
    table().ready(player->location());
    userCanMakeMove(userId, "");
}

void QelGameMediator_RCR::setReadyCounter(int count)
{
    GameMediator_RCR::setReadyCounter(count);
    gui().setRiichiCounter(count);
}

void QelGameMediator_RCR::showCounter(int value)
{
    GameMediator_RCR::showCounter(value);
    gui().setJmCounter(value);
}

void QelGameMediator_RCR::JM_DealerChanged(int value)
{
    GameMediator_RCR::JM_DealerChanged(value);
    gui().setJM_DealerChanged(value);
    gui().setIsDealerKnown(true);
}

void QelGameMediator_RCR::setGameSnapshot(const GameSnapshotModel& snapshot)
{
    // The base call reaches JM_DealerChanged(), which marks the dealer as known, so the mark can
    // only be taken back afterwards.
    GameMediator_RCR::setGameSnapshot(snapshot);
    // Its value counts the deals, and a dealer may have had several.
    gui().setIsDealerKnown(false);
}

void QelGameMediator_RCR::renchan(int value)
{
    GameMediator_RCR::renchan(value);
    gui().setRenchanCounter(value);
}

}
