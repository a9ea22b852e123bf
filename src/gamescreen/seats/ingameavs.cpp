#include "gamescreen/seats/ingameavs.h"

#include "base/clock.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/texts/res.h"

namespace mj {

namespace {
constexpr int LongestShortLimit = 180;
constexpr int BeepsBelow = 4;
/// By then the server has said what is left of the bank.
constexpr int BankSecondsCounted = 4;
}

InGameAvs::InGameAvs(View* parent)
    : View(parent)
{
    setState("normal");
    for (const char* side : {"s", "w", "n", "e"})
        m_avatars.insert(side, new GameUserAvatar(this));
}

void InGameAvs::setPlayers(const QList<ITableView::Player>& players)
{
    for (const auto& player : players)
        if (player) setPlayerAv(*player);
}

void InGameAvs::setPlayerAv(const GameUserInfoModel& player)
{
    GameUserAvatar* avatar = m_avatars.value(player.location());
    if (!avatar) return;
    avatar->setUserData(player.userId(), player.userName());
    avatar->setUSide(player.realside().toUpper());
}

void InGameAvs::changeAv(const QString& side)
{
    set(m_shown, m_avatars.value(side));
}

void InGameAvs::wait4r(const QString& side, int seconds)
{
    if (GameUserAvatar* avatar = m_avatars.value(side)) avatar->setSeconds(seconds);
}

void InGameAvs::runTimer(int seconds, bool isMyMove)
{
    m_totalSeconds = std::max(seconds, 0);
    m_startSecond = Clock::dateTime().toSecsSinceEpoch();
    m_isMyMove = isMyMove;
    m_timer.start();
    displayTime(m_totalSeconds, 0);
}

void InGameAvs::tick()
{
    const qint64 passed = std::max<qint64>(0, Clock::dateTime().toSecsSinceEpoch() - m_startSecond);
    const qint64 over = passed - m_totalSeconds;
    if (over > BankSecondsCounted) return m_timer.stop();
    if (over <= 0)
        return displayTime(int(-over), m_totalSeconds ? double(passed) / m_totalSeconds : 1, m_isMyMove);

    displayTime(0, 1, m_isMyMove);
    const int bankLeft = m_tbTotalValue - int(over);
    if (bankLeft >= 0) return displayTimeBank(bankLeft, m_isMyMove);
    m_timer.stop();
    if (m_isMyMove) actUp(GameViewAction::AUTOPAS_BY_TIMER);
}

void InGameAvs::displayTime(int seconds, double progress, bool beeps)
{
    setState(seconds > LongestShortLimit ? "longLimit" : "shortLimit");
    setSecondsLeft(seconds);
    setProgress(progress);
    if (!beeps) return;
    if (seconds >= BeepsBelow)
        m_beepedSecond = 0;
    else if (std::exchange(m_beepedSecond, seconds) != seconds)
        AudioManager::playSound(Audio::Sounds::Game::SECONDS_TIMER);
}

void InGameAvs::displayTimeBank(int seconds, bool beeps)
{
    setTimeBank(seconds);
    if (seconds < 0)
        m_beepedBankSecond = 0;
    else if (beeps && std::exchange(m_beepedBankSecond, seconds) != seconds)
        AudioManager::playSound(Audio::Sounds::Game::SECONDS_TB);
}

void InGameAvs::activateCoffeeBreak(int seconds)
{
    setCoffeeBreakLabel(Res::getValue("Enum.GameItems.1"));
    runTimer(m_totalSeconds + seconds);
    setCoffeeBreakLabelVisible(true);
    m_breakEnds << Scheduler::after(this, seconds * 1000.0, [this] { disableCoffeeBreak(); });
}

void InGameAvs::disableCoffeeBreak()
{
    for (Scheduler::Id end : std::exchange(m_breakEnds, {}))
        Scheduler::cancel(end);
    setCoffeeBreakLabelVisible(false);
}

}
