/*
 * Derives what the turn panel shows from the table's turn at every read, so no copy can grow
 * stale. Only the avatars, one to a screen side, and the last told second are stored. Each
 * turnChanged runs follow(), which first announces the change and then decides on a beep and on
 * passing for the local player.
 */
#include "gamescreen/seats/ingameavs.h"

#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"

namespace mj {

using Waits = ShownTurn::Waits;

static constexpr int BeepsBelow = 4;
// Stored while the turn is another's, so that the next own turn counts as new whatever second it
// starts with.
static constexpr int NotMine = std::numeric_limits<int>::max();

InGameAvs::InGameAvs(ITableView* table)
    : View(table)
    , m_table(table)
{
    for (const char* side : {"s", "w", "n", "e"})
        m_avatars.insert(side, new GameUserAvatar(this));
    connect(table, &ITableView::turnChanged, this, &InGameAvs::follow);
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

bool InGameAvs::isShown() const
{
    // At a pause the panel goes once the time is over; during a move it stays, since the bank may
    // still be running.
    return turn().waits != Waits::ForNobody && !(isPause() && turn().time.isOver());
}

QString InGameAvs::wordsKey() const
{
    if (turn().waits == Waits::ForBreak) return "Enum.GameItems.1";
    if (isBetweenDeals()) return "Enum.GameMove.new_deal";
    // Claims are tested before isMine, because an own claim has other words than an own move.
    if (turn().waits == Waits::ForClaims)
        return turn().isMine ? "Game.View.YourClaim" : "Game.View.OthersClaim";
    if (turn().isMine) return "Game.View.YourMove";
    return turn().waits == Waits::ForAll ? "Game.View.OthersChoose" : "";
}

int InGameAvs::secondsLeft() const
{
    return turn().time.isKnown() && turn().waits != Waits::ForReturn ? turn().time.secondsLeft() : -1;
}

double InGameAvs::progress() const
{
    // The test also keeps out the -1 of an unknown time. 5 seconds left of 20 give 0.25.
    return secondsLeft() > 0 ? double(secondsLeft()) / turn().time.seconds() : 0;
}

int InGameAvs::secondsAwaited() const
{
    return turn().waits == Waits::ForReturn ? turn().time.secondsLeft() : 0;
}

void InGameAvs::follow()
{
    Q_EMIT changed();
    const int bank = timeBank();
    const bool isBankUsed = bank < turn().timeBank;
    // Seconds of the bank are mapped below 0 to keep them apart from those of the move: 7 left in
    // the bank give -8, and 0 give -1.
    const int second = !callsMe() ? NotMine : isBankUsed ? -1 - bank : secondsLeft();
    // The turn may change several times within a second; the exchange lets each second through
    // once, so it beeps once.
    if (std::exchange(m_toldSecond, second) == second || !callsMe() || !turn().time.isKnown()) return;
    if (isBankUsed)
        AudioManager::playSound(Audio::Sounds::Game::SECONDS_TB);
    else if (second < BeepsBelow)
        AudioManager::playSound(Audio::Sounds::Game::SECONDS_TIMER);
    if (turn().time.isOver() && bank <= 0) actUp(GameViewAction::AUTOPAS_BY_TIMER);
}

}
