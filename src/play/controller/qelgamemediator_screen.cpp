/*
 * Carries the state of the deal, the seats and the results from the mediator to the screen and the
 * table. Whether the game counts as active depends on both the deal state and the end-of-game
 * popup, so a change of either leads to showActivity(). Seat drawing is handed to SeatPanels, and
 * the tile count is collected from the table for GameHelperSet. The table may be missing in some
 * of these paths, while others reach it through table().
 */
#include "play/controller/qelgamemediator.h"

#include "base/log.h"
#include "models/game/jackpotinfostoremodel.h"
#include "models/requests/chatrequests.h"
#include "models/requests/gamerequests.h"
#include "models/requests/popuprequests.h"
#include "play/controller/gamehelperset.h"
#include "play/controller/seatpanels.h"
#include "settings/config/coresettings.h"
#include "settings/sound/audiomanager.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "table/space/spacemobileflex.h"

namespace mj {

// The base stores the state first, because both lines after it read it back through
// localDealState().
void QelGameMediator::setLocalDealState(const QString& state)
{
    GameMediatorBase::setLocalDealState(state);
    if (gameTable) gameTable->dealIsActive = localDealState() != LOCAL_DEAL_INACTIVE;
    showActivity();
}

void QelGameMediator::showActivity()
{
    // A new deal is known before its wall comes, and until then the results of the last one stay.
    const bool isBehindResults =
        localDealState() == LOCAL_DEAL_PREPARE && facade().hasMediator(PopupMediators::END_GAME);
    // With the popup open, LOCAL_DEAL_PREPARE still gives false; the next active state gives true
    // even if the popup is still there.
    gui().setGameIsActive(localDealState() != LOCAL_DEAL_INACTIVE && !isBehindResults);
}

void QelGameMediator::setAutoPassOption(int option)
{
    GameMediatorBase::setAutoPassOption(option);
    updateAutoPassOptionsUI();
}

void QelGameMediator::handleRoundWindChanged(const QString& wind)
{
    gui().setWind(wind.toUpper());
}

void QelGameMediator::handleJackpotBasicInfo(const std::shared_ptr<JackpotInfoModel>& info)
{
    gui().setJackpotCurrentPrize(required(info)->prize());
}

void QelGameMediator::handleJackpotBasicInfoFull(const std::shared_ptr<JackpotInfoStoreModel>& store)
{
    if (!store) return;
    gui().setJackpotInfo(store->jackPotInfo().value(0));
    gui().setJpParticipants(store->participants());
}

// Seats

void QelGameMediator::updateAvatars()
{
    // The raw gameTable is passed on, null or not, since showPlayers() can fill the panels without
    // it.
    guarded(Category, "updateAvatars()", [this] { SeatPanels::showPlayers(gameProxy(), gui(), gameTable); });
}

void QelGameMediator::updatePointsOnAvatars()
{
    guarded(Category, "updatePointsOnAvatars()", [this] { SeatPanels::showPoints(gameProxy(), gui()); });
}

void QelGameMediator::updateSeats()
{
    updateAvatars();
    updatePointsOnAvatars();
}

void QelGameMediator::showHint(const QString& side, const QString& text)
{
    gui().updatePlayerHintsPositions();
    gui().showHint(side, text);
}

void QelGameMediator::showBubble(const QString& text, int ms, const QString& icon)
{
    gui().showBubble(text, icon, ms);
}

// m_announced keeps the text of the last tip, as bubbles are removed by their text. A new key
// replaces the old tip, and a null key just takes it away.
void QelGameMediator::announce(const char* key)
{
    if (!m_announced.isEmpty()) gui().removeBubble(std::exchange(m_announced, {}));
    if (key) showBubble(m_announced = Res::getValue(key), 3000, BubbleGameTipLVO::ICON_LAMP);
}

void QelGameMediator::showVoiceChatTip(const VoiceChatTip& tip)
{
    const auto player = gameProxy().getPlayerByID(tip.playerId);
    AudioManager::playVoice(player->gender(), tip.messageId);
}

void QelGameMediator::handleViewHand(const ViewHandRequest& request)
{
    // The balloons point at the seats as they have been seen.
    hideHint();
    guarded(Category, "handleViewHand()", [&] {
        const QStringList sides{"s", "w", "n", "e"};
        // The list follows the turning of the table, so the index counts quarter turns: "N" gives
        // 2 and thus 180 degrees. An unknown location gives -1, which is raised to 0 and shows the
        // table from the south.
        const int quarter = std::max(0, int(sides.indexOf(request.location.toLower())));
        gui().setIsSeenFromOtherSeat(quarter > 0);
        table().playerViewed(request.location, true);
        table().rotateTable(90 * quarter,
                            request.animateHand && CoreSettings::GAME.enableWinnerHandAnimation);
        for (const QString& side : sides)
            table().dimTileLights(side, side == sides[quarter]);
    });
}

void QelGameMediator::setStartGameTimer(int seconds)
{
    GameMediatorBase::setStartGameTimer(seconds);
    if (seconds <= 0) return;
    // Zero means that nothing is scheduled. A further call while the timer runs passes the new
    // seconds to the screen but adds no second callback.
    if (!m_gameStart)
        m_gameStart = Scheduler::after(this, seconds * 1000.0, [this] { destroyStartGameTimer(); });
    gui().setStartGameTimer(seconds);
    displayMoveNow();
}

void QelGameMediator::destroyStartGameTimer()
{
    // The handle is zeroed here so that a later setStartGameTimer() can schedule again. This
    // method is also the scheduled callback itself.
    Scheduler::cancel(std::exchange(m_gameStart, 0));
    gui().destroyStartGameTimer();
    displayMoveNow();
}

// Results

void QelGameMediator::showEndGamePopup(const std::shared_ptr<DealSnapshotModel>& dealSnapshot)
{
    openEndGamePopup(std::make_shared<GameDataLVO>(gameData()), dealSnapshot);
    // Comes after the opening, because showActivity() asks the facade whether the popup's mediator
    // is there.
    showActivity();
}

void QelGameMediator::openEndGamePopup(const std::shared_ptr<GameDataLVO>& gameData,
                                       const std::shared_ptr<DealSnapshotModel>& dealSnapshot)
{
    hideHint();
    notify(NotifConst::COMMAND::SHOW_END_GAME_POPUP, {gameData, dealSnapshot, nullptr, gameTable});
}

void QelGameMediator::removeEndGamePopup()
{
    notify(NotifConst::COMMAND::REMOVE_END_GAME_POPUP);
    // Once the popup is gone, a deal that was being prepared behind it can show as active.
    showActivity();
}

// The count of the tiles

void QelGameMediator::createGameHelperTileSet()
{
    GameHelperSet::parseArray(GameHelperSet::commonSet(stFlowers));
}

// Sorts what lies on the table into visible and held tiles. With 12 passed in, 7 discarded and 3,
// 4, 5 melded, visible becomes 12, 7, 3, 4, 5; the concealed tiles of all four seats go to held.
// Repeated ids are kept.
void QelGameMediator::updateGameHelper(const QList<int>& alsoVisible)
{
    if (!stGameHelper || imFreeMember) return;
    QList<int> visible = alsoVisible + table().getDiscardTileIds();
    QList<int> held;
    for (const char* side : {"s", "e", "n", "w"}) {
        held += table().getPlayerTileConcealedIds(side);
        visible += table().getPlayerTileMeldedIds(side);
    }
    GameHelperSet::update(visible, held);
}

}
