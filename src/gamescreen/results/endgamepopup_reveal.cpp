/*
 * Plays a set of results as a timed sequence. reveal() puts the cards back to their start, has the
 * first hand selected, plans the steps and refreshes the hand panels, in that order. The steps
 * hang on m_timeline, so endSteps() drops them together, and they read m_dto when they run, not
 * when they are planned. What they show goes out as skin events that carry a side or a part. The
 * last step, showButtons(), sets showsClose, and from then on complete() no longer changes the
 * selected side.
 */
#include "gamescreen/results/endgamepopup.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/vocabulary/events.h"

namespace mj {

void EndGamePopup::reveal()
{
    setIsFolded(false);
    setShowsClose(false);
    m_playAgain->setVisible(false);
    m_tourResults->setVisible(false);
    m_handDetails->setGameTypeId(gameTypeId());
    m_seatTimer->setTimerValue(getSeatSeconds());
    // players and seatWinds run in parallel by index. setPlayer() may write a wind itself, so the
    // deal's wind has to follow it.
    for (qsizetype i = 0; i < m_dto->players.size(); ++i) {
        const GameUserInfoModel& player = *m_dto->players[i];
        PlayerResults* seat = card(player.location());
        if (!seat) continue;
        seat->setPlayer(player);
        // The player's record may hold the wind of the next deal already.
        if (i < m_dto->seatWinds.size()) seat->setSeatWind(m_dto->seatWinds[i]);
    }
    for (const PlayerGameResultsLVO& result : std::as_const(m_dto->gameResultsList))
        if (PlayerResults* seat = card(result.location)) seat->setResult(result);

    // The controller answers at once with setSelectedSide(), which the timeline builds on.
    viewFirstHand();
    planTimeline();
    // setSelectedSide() returns early for a side already selected, so then the new results reach
    // the hand panels only through this call.
    refreshHand();
}

/// The reveal goes on, or is over: what the game had told needs no second one.
void EndGamePopup::complete()
{
    for (const PlayerGameResultsLVO& result : std::as_const(m_dto->gameResultsList))
        if (PlayerResults* seat = card(result.location)) seat->correct(result);
    const QString first = m_showSide;
    detectSide();
    // After the reveal he looks where he likes.
    if (m_showSide != first && !showsClose()) viewFirstHand();
    // The step at 1.9 s may have passed without a deal state and drawn nothing.
    if (m_dto->dealState >= 0) draw(ResultsEvent::DISPLAY_HAND_DETAILS, m_handDetails);
    refreshHand();
}

void EndGamePopup::viewFirstHand()
{
    const QVariantMap wish{{"action", "viewHand"}, {"param", m_showSide}, {"animate", m_showSideAnimate}};
    dispatch(EventExt(EventExt::CLICK, wish, true, true));
}

// With four players, a finished game, and points and winnings to give, the selected side comes at
// 0.5 s, the others at 2.6, 2.7 and 2.8, points at 3.9, winnings at 6.9, places at 9.9 and the
// buttons at 10.9. If the deal isn't finished, the buttons come at 3.9.
void EndGamePopup::planTimeline()
{
    namespace Sound = Audio::Sounds::Game;
    const auto chime = [] { AudioManager::playSound(Sound::WINNER); };
    QStringList others;
    for (const auto& player : std::as_const(m_dto->players))
        others << player->location();

    at(0, chime);
    if (others.removeOne(m_selectedSide)) at(0.5, [this, first = m_selectedSide] { showPlayer(first); });
    at(1.5, chime);
    at(1.9, [this, chime] {
        // Without the deal's state there are no hands to show.
        if (m_dto->dealState >= 0) draw(ResultsEvent::DISPLAY_HAND_DETAILS, m_handDetails);
        chime();
    });
    double t = 2.6;
    for (const QString& side : std::as_const(others)) {
        at(t, [this, side] { showPlayer(side); });
        t += 0.1;
    }
    // The winners are judged while planning, so a late record that completes this one adds no
    // step.
    if (m_dto->dealFinished && hasWinnerPoints()) {
        at(t + 1, [this] {
            transfer("point", Sound::LIGHTING);
            animateCards(PlayerResults::POINTS);
        });
        t += 3;
    }
    if (m_dto->dealFinished && m_dto->gameIsEnded) {
        if (hasWinnerWinnings() && !m_dto->isPractice) {
            at(t + 1, [this] {
                m_dto->isMoney ? transfer("coin", Sound::COINS_DROP) : transfer("chip", Sound::CHIPS_DROP);
                animateCards(PlayerResults::WINNINGS);
            });
            t += 3;
        }
        at(++t, [this] { animateCards(PlayerResults::PLACE); });
    }
    at(t + 1, [this] { showButtons(); });
}

void EndGamePopup::at(double seconds, Scheduler::Work step)
{
    Scheduler::after(&m_timeline, seconds * 1000, std::move(step));
}

void EndGamePopup::endSteps()
{
    Scheduler::cancelAll(&m_timeline);
}

void EndGamePopup::setSelectedSide(const QString& side)
{
    if (std::exchange(m_selectedSide, side) == side) return;
    // Owned by the panel and not by the timeline, so endSteps() leaves it alone.
    Scheduler::nextFrame(this, [this, side] { dispatchSkinEvent(ResultsEvent::PLACE_HAND_DETAILS, side); });
    refreshHand();
}

void EndGamePopup::refreshHand()
{
    if (!m_dto) return;
    m_handValue->setIsDraw(m_dto->isDraw);
    for (const PlayerGameResultsLVO& result : std::as_const(m_dto->gameResultsList)) {
        if (result.location != m_selectedSide) continue;
        m_handDetails->setCombinations(result.combBefore, result.combAdditional, result.combDescriptive);
        m_handValue->setCombinations(result.combBefore);
        m_handValue->setPoints(int(result.getPoints()));
    }
    const auto drawBoth = [this] {
        draw(ResultsEvent::UPDATE_HAND_DETAILS, m_handDetails);
        draw(ResultsEvent::UPDATE_HAND_VALUE, m_handValue);
    };
    Scheduler::nextFrame(&m_timeline, drawBoth);
    at(5, drawBoth);
}

void EndGamePopup::showPlayer(const QString& side)
{
    // The wait for the frame hangs on the timeline too, so endSteps() still stops a player whose
    // step has just run.
    Scheduler::nextFrame(&m_timeline, [this, side] {
        dispatchSkinEvent(ResultsEvent::DISPLAY_PLAYER, side);
        draw(ResultsEvent::UPDATE_PLAYER_RESULTS, card(side));
    });
}

void EndGamePopup::showButtons()
{
    // setData() may call this again: the cards ignore a repeated VIEWHAND, while the two buttons
    // follow the newer record.
    animateCards(PlayerResults::VIEWHAND);
    setShowsClose(true);
    m_playAgain->setVisible(m_dto->hasPlayAgain);
    m_tourResults->setVisible(m_dto->tourIsFinished && m_dto->RefOfficialTourId != 0);
    if (m_playAgain->isVisible()) draw(ResultsEvent::DISPLAY_PLAY_AGAIN, m_playAgain);
    if (m_tourResults->isVisible()) draw(ResultsEvent::DISPLAY_TOUR_RESULTS, m_tourResults);
}

void EndGamePopup::transfer(const QString& type, const QString& sound)
{
    QStringList winners, losers;
    // Points go by the winners of the deal, coins and chips by those of the game, so a player may
    // stand among the winners once and among the losers next.
    for (const PlayerGameResultsLVO& result : std::as_const(m_dto->gameResultsList))
        ((type == "point" ? result.isDealWinner : result.isGameWinner) ? winners : losers) << result.location;
    dispatchSkinEvent(ResultsEvent::SHOW_TRANSFER,
                      QVariantMap{{"winA", winners}, {"loseA", losers}, {"type", type}});
    AudioManager::playSound(sound);
}

void EndGamePopup::animateCards(const QString& step)
{
    for (PlayerResults* seat : std::as_const(m_cards))
        seat->setAnimate(step);
}

void EndGamePopup::draw(const QString& action, View* part)
{
    // Only the pointer travels; the part stays the panel's child.
    dispatchSkinEvent(action, QVariant::fromValue<QObject*>(part));
}

}
