/*
 * Turns the table's fields into texts and rows for the panel and runs two timers, one that asks
 * for the jackpot and one that counts down the play time. A change of the table goes through
 * followTable(), which rebuilds the participants and the state, but starts the jackpot anew only
 * if game type, cash mode or money differ. Requests go out through actUp(), and the prize is then
 * read from the table, not from an answer to the call.
 */
#include "gamescreen/frame/ingameinfo.h"

#include "controls/frame/ui.h"
#include "settings/collections/gametypesjackpotcollection.h"
#include "settings/texts/formatterslib.h"

#include <cmath>

namespace mj {

namespace {

constexpr int JackpotTierId = 2;

QVariantMap jackpotOf(int gameTypeId)
{
    return {{"gameTypeId", gameTypeId}, {"tierId", JackpotTierId}};
}

}

InGameInfo::InGameInfo(ITableView* table)
    : View(table)
    , m_table(table)
{
    m_participants->setColumns({QVariantMap{{"dataField", "name"}}, QVariantMap{{"dataField", "score"}}});
    connect(table, &ITableView::changed, this, &InGameInfo::followTable);
    // Takes over what the table held before its signal was connected.
    followTable();
}

void InGameInfo::followTable()
{
    const std::tuple table(m_table->gameTypeID(), m_table->cashMode(), m_table->isMoney());
    // The table's other changes must not get here, or each would set the jackpot type back to the
    // table's own and drop the player's choice.
    if (std::exchange(m_jackpotOf, table) != table) askForJackpotAnew();
    QVariantList records;
    for (const auto& one : m_table->jpParticipants())
        records << QVariantMap{{"name", one->UserName()}, {"score", one->Score()}};
    m_participants->setDataProvider(records);
    updateState();
    Q_EMIT changed();
}

void InGameInfo::askForJackpotAnew()
{
    setJackpotGameTypeId(jackpotTypeOfTable());
    Scheduler::cancel(m_commit);
    // Changes that follow each other within a frame end in one request, as each cancels the one
    // before.
    m_commit = Scheduler::nextFrame(this, [this] {
        // The timer is started first because askForJackpot() stops it again when the table has no
        // jackpot.
        m_jackpotTimer.restart();
        askForJackpot();
    });
}

int InGameInfo::jackpotTypeOfTable() const
{
    return GameTypesJackpotCollection::getInstance().getGameTypeIdDefault(m_table->gameTypeID());
}

void InGameInfo::askForJackpot()
{
    if (!jackpotAvailable()) return m_jackpotTimer.stop();
    actUp(GameViewAction::UPDATE_JACKPOT_INFO, jackpotOf(jackpotTypeOfTable()));
}

void InGameInfo::setBbJackpotTypes(GSButtonBar* bar)
{
    // The former bar must fall silent, and the same bar set twice must not be heard twice.
    if (m_jackpotTypes) m_jackpotTypes->unlisten(this);
    set(m_jackpotTypes, bar);
    if (!bar) return;
    bar->listen(ButtonBar::VALUE_COMMIT, this,
                [this, bar](Event&) { chooseJackpotType(bar->selectedItem().value("data").toInt()); });
}

void InGameInfo::chooseJackpotType(int gameTypeId)
{
    // An item whose data is missing or no number gives 0 and is passed over.
    if (gameTypeId <= 0) return;
    setJackpotGameTypeId(gameTypeId);
    actUp(GameViewAction::JACKPOT_GAME_TYPE_CHANGED, jackpotOf(gameTypeId));
}

QString InGameInfo::gameRules() const
{
    return Res::getValue("Enum.GameTypes." + QString::number(m_table->gameTypeID()));
}

QString InGameInfo::gameRulesShort() const
{
    return Res::getValue(EnumLabels::GameTypeShort.key(m_table->gameTypeID()));
}

QString InGameInfo::jackpotGameRulesShort() const
{
    return Res::getValue(EnumLabels::GameTypeShort.key(m_jackpotGameTypeId));
}

QUrl InGameInfo::roundWindIcon() const
{
    const QString& wind = m_table->wind();
    return wind.isEmpty() ? QUrl() : Ui::instance().largePicture("roundWind_" + wind.toLower());
}

int InGameInfo::numberInRound() const
{
    if (!m_table->isJMRules() || m_table->dealNum() <= 0) return m_table->dealNum();
    if (!m_table->isDealerKnown()) return 0;
    // Here the changes of dealer are counted round the seats: with 4 seats, 5 changes give 5 % 4 +
    // 1 = 2. Other rules show the deal's number as it is.
    return m_table->JM_DealerChanged() % GameTypeInfo::of(m_table->gameTypeID()).seats + 1;
}

bool InGameInfo::jackpotAvailable() const
{
    return m_table->isMoney() && m_table->cashMode() != Enum::CashSettings::ONLY_FUN;
}

QString InGameInfo::jackpotPrizeText() const
{
    const auto& info = m_table->jackpotInfo();
    // The info's own prize is used only for a type other than the table's; without an info there
    // is just the table's prize to show.
    const bool isOfTable = !info || m_jackpotGameTypeId == jackpotTypeOfTable();
    return FormattersLib::moneyFormatter().format(isOfTable ? m_table->jackpotCurrentPrize() : info->prize());
}

QVariantList InGameInfo::jackpotRows() const
{
    QVariantList rows;
    const auto add = [&rows](const QString& label, double score) {
        // Up to 12 significant digits without trailing zeros: 1500 stays "1500", and 12.50 becomes
        // "12.5".
        rows << QVariantMap{{"label", label}, {"value", QString::number(score, 'g', 12)}};
    };
    if (const auto& info = m_table->jackpotInfo()) {
        add(Res::getValue("Game.View.TopScore"), info->topScore());
        add(Res::getValue("Game.View.MyScore"), info->userScore());
    }
    return rows;
}

void InGameInfo::setIsOpened(bool opened)
{
    if (set(m_isOpened, opened)) updateState();
}

void InGameInfo::hovered(bool isOver)
{
    // A mouse that only crosses the panel in less than 200 ms doesn't open it, and one that is
    // back within 500 ms keeps it open.
    Scheduler::cancel(m_hover);
    m_hover = Scheduler::after(this, isOver ? 200 : 500, [this, isOver] { setIsOpened(isOver); });
}

void InGameInfo::updateState()
{
    // Both answers go into one name, such as "opened_noJackpot", so the state has to be set again
    // when either changes.
    setState(QString(m_isOpened ? "opened" : "normal") + (jackpotAvailable() ? "_hasJackpot" : "_noJackpot"));
}

void InGameInfo::startGameTimer(int secLeft, int total)
{
    if (total >= 0) {
        // The end is kept as a point in time, not as a count of ticks, so late ticks don't
        // lengthen the play time.
        m_endsAt = Scheduler::now() + 1000.0 * secLeft;
        m_totalSeconds = total;
    }
    m_gameTimer.start();
}

void InGameInfo::tick()
{
    // Rounded up, so that 400 ms still show as 1 and 0 appears only when the time is over. An end
    // that has passed counts as 0, never as negative.
    const int left = int(std::ceil(std::max(0.0, m_endsAt - Scheduler::now()) / 1000));
    if (left == 0) m_gameTimer.stop();
    setGameTimeLabel(FormattersLib::dateFormatter2("TIME_FORMAT2").format(left));
    // With 300 seconds in all and 75 left it is 225 / 300 = 0.75. A total of 0 gives 0 instead of
    // a division by zero.
    setGameProgress(m_totalSeconds > 0 ? double(m_totalSeconds - left) / m_totalSeconds : 0);
}

void InGameInfo::stop()
{
    Scheduler::cancelAll(this);
}

}
