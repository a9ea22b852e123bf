/*
 * Keeps one player's card and moves it through the reveal. setPlayer() and setResult() fill it,
 * the latter putting it back to the start; setAnimate() then plays points, winnings, place and the
 * final view, and correct() swaps the record without undoing what has been shown. Counting runs on
 * Scheduler ticks and movement on Tweens, both tied to the card, so setResult() can cancel them
 * together. The changed signal and a new picture both lead to askToBeDrawn(), which sends the card
 * itself to be drawn.
 */
#include "gamescreen/results/playerresults.h"

#include "avatars/picture/avatarpic.h"
#include "base/tween.h"
#include "play/results/iendgamepopup.h"
#include "settings/pictures/skinloader.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"

namespace mj {

namespace {

constexpr double CountTickMs = 100;

}

PlayerResults::PlayerResults(View* parent)
    : View(parent)
    , m_avPic(new AvatarPic(this))
{
    setState("normal");
    connect(m_avPic, &AvatarPic::pictureChanged, this, &PlayerResults::askToBeDrawn);
    connect(this, &PlayerResults::changed, this, &PlayerResults::askToBeDrawn);
}

void PlayerResults::setPlayer(const GameUserInfoModel& player)
{
    setLocation(player.location().toLower());
    setPlayerName(player.userName());
    // An empty wind leaves the one from before.
    if (!player.realside().isEmpty()) setSeatWind(player.realside());
    setIsAway(!player.isInGame());
    setBelt(player.belt());
    setCountryIcon(player.Country().isEmpty() ? QUrl() : SkinLoader::getFlag(player.Country()));
    setGuildId(player.Guild() ? player.Guild()->Id : 0);
    setGuildName(player.Guild() ? player.Guild()->Name : QString());
    m_avPic->loadAvatar(std::abs(player.userId()));
}

void PlayerResults::setResult(const PlayerGameResultsLVO& result)
{
    // Ticks and tweens of the last reveal would write their old amounts into the new result.
    Scheduler::cancelAll(this);
    Tween::killAll(this);
    m_result = result;
    m_rating = FormattersLib::ratingFormatter().format(result.rating());
    m_winningVisible = result.winCurrency != Enum::CurrencyTypes::NoCurrency;
    if (result.winCurrency == Enum::CurrencyTypes::ReradeVuze)
        m_winning = FormattersLib::chipsFormatter().format(result.winnings);
    else if (m_winningVisible)
        m_winning = FormattersLib::moneyFormatter().format(result.winnings);
    m_animate.clear();
    // The total starts without the deal's part: 120 points of which 20 are new begin at 100.
    m_pointsCnt = sPts() - sPtsGet();
    m_winningsCnt = m_placeAlpha = 0;
    m_showsGain = m_showsViewHand = false;
    m_risen = 1;
    setState(result.gamePlace == 1 ? "winner" : "normal");
    Q_EMIT changed();
}

void PlayerResults::correct(const PlayerGameResultsLVO& result)
{
    m_result = result;
    // Before VIEWHAND the total is left to the count; that step then sets it from the corrected
    // record.
    if (m_showsViewHand) showTotal();
    Q_EMIT changed();
}

void PlayerResults::showTotal()
{
    setPointsCnt(sPts());
    setShowsGain(sPtsGet() != 0);
}

void PlayerResults::setAnimate(const QString& step)
{
    if (!set(m_animate, step)) return;
    if (step == POINTS && sPtsGet() != 0) {
        setShowsGain(true);
        raiseAmount();
        countPoints();
    } else if (step == WINNINGS && m_result.winnings != 0) {
        // From this state on amountText() gives the winnings instead of the deal's points.
        setState("withWinnings");
        raiseAmount();
        countWinnings();
    } else if (step == PLACE) {
        Tween::to(this, 1.7, {{"placeAlpha", 1.0}}, {.ease = QEasingCurve::OutBack});
    } else if (step == VIEWHAND) {
        // Where nobody has won, no counting has brought a penalty into the total.
        showTotal();
        setShowsViewHand(true);
    }
}

void PlayerResults::countPoints()
{
    // A gain of 64 gives steps of 6 and eleven ticks: 6, 12 and on to 60, then 64. Up to 10 points
    // go one by one, and a loss counts downward.
    const int step = std::abs(sPtsGet()) > 10 ? sPtsGet() / 10 : sPtsGet() > 0 ? 1 : -1;
    count(sPtsGet(), step, [this](double part) { setPointsCnt(sPts() - sPtsGet() + int(part)); });
}

void PlayerResults::countWinnings()
{
    count(m_result.winnings, m_result.winnings / 10, [this](double part) { setWinningsCnt(part); });
}

// The amount must not be zero, and step needs the same sign. The tiny margin keeps a quotient a
// hair above 10 from making an eleventh tick, and the last tick shows the exact amount, so no
// rounding remains.
void PlayerResults::count(double amount, double step, const std::function<void(double)>& show)
{
    // Each tick has its own time, so that slow frames don't hold the count up.
    const int ticks = int(std::ceil(amount / step - 1e-9));
    show(ticks > 1 ? step : amount);
    // std::bind copies show, which matters because the caller's function object may be gone when a
    // tick runs.
    for (int tick = 2; tick <= ticks; ++tick)
        Scheduler::after(this, (tick - 1) * CountTickMs,
                         std::bind(show, tick < ticks ? tick * step : amount));
}

void PlayerResults::raiseAmount()
{
    setRisen(0);
    Tween::to(this, 0.8, {{"risen", 1.0}}, {.ease = QEasingCurve::OutBack});
}

QString PlayerResults::placeString() const
{
    const int place = placeNumber();
    return place >= 1 && place <= 4 ? Res::getValue("Game.EndGame.Place." + QString::number(place)) : "";
}

QString PlayerResults::pointsText() const
{
    return FormattersLib::chipsFormatter().format(m_pointsCnt);
}

QString PlayerResults::amountText() const
{
    const bool isOfGame = state() == "withWinnings";
    const double amount = isOfGame ? m_winningsCnt : sPtsGet();
    return (amount > 0 ? "+" : "") +
           (isOfGame ? winningsText() : FormattersLib::chipsFormatter().format(amount));
}

QString PlayerResults::inCurrency(double amount) const
{
    return m_result.winCurrency == Enum::CurrencyTypes::Usd ? FormattersLib::moneyFormatter().format(amount)
                                                            : FormattersLib::chipsFormatter().format(amount);
}

QString PlayerResults::winningsIcon() const
{
    switch (m_result.winCurrency) {
    case Enum::CurrencyTypes::ReradeVuze:
        return "reradeVuze";
    case Enum::CurrencyTypes::GoldenCoin:
        return "goldenCoin";
    default:
        return {};
    }
}

void PlayerResults::viewHand()
{
    dispatch(
        EventExt(EventExt::CLICK, QVariantMap{{"action", "viewHand"}, {"param", m_location}}, true, true));
}

void PlayerResults::askToBeDrawn()
{
    // Changes made before setPlayer() has given a location ask for nothing.
    if (m_location.isEmpty()) return;
    dispatch(SkinEvent(SkinEvent::SKIN_EVENT, ResultsEvent::UPDATE_PLAYER_RESULTS,
                       QVariant::fromValue<QObject*>(this), true, true));
}

}
