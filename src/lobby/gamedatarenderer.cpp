/*
 * Keeps the table of one row and works out its currency, playing time and rounds when the table is
 * set, so that reading them later costs nothing. modelUpdated follows once all of them fit the new
 * table. Taps change the state, and choosing also sends the table out as an action.
 */
#include "lobby/gamedatarenderer.h"

#include "settings/enum.h"
#include "settings/enumlabels.h"
#include "settings/events.h"
#include "settings/formatterslib.h"
#include "settings/res.h"

namespace mj {

GameDataRenderer::GameDataRenderer(View* parent)
    : View(parent)
{
    setState("normal");
}

void GameDataRenderer::setData(const TablePtr& table)
{
    if (m_model == table) return;
    // The skin may read the old one until it has heard of the new one.
    const TablePtr before = std::exchange(m_model, table);
    // Without a table the three values stay as they were.
    if (table) {
        m_currencyId = table->isMoney() ? Enum::CurrencyTypes::Usd : Enum::CurrencyTypes::ReradeVuze;
        m_gameTimer = FormattersLib::playTimeFormatter().format(table->playTimeSec()) + " (hh:mm)";
        // 8 rounds give "8"; 0 gives the text for a quick game.
        m_roundsLabel = table->roundsCount() ? QString::number(table->roundsCount())
                                             : Res::getValue("Lobby.CreateGame.QuickMahjong");
    }
    Q_EMIT modelUpdated();
}

int GameDataRenderer::playerIcons() const
{
    // A practice table shows no player icons, like a row without a table.
    return m_model && !m_model->isPractice() ? m_model->playersCount() : 0;
}

void GameDataRenderer::toggle()
{
    // Only "normal" expands; a row in the state "clicked" goes back to "normal".
    setState(state() == "normal" ? "expanded" : "normal");
}

void GameDataRenderer::choose()
{
    setState("clicked");
    dispatch(ActionEvent(ActionEvent::ACTION, "gameSelected", QVariant::fromValue(m_model), true, true));
}

QString GameAllDataRenderer::tableName() const
{
    // For game type 3 the first part is the text under "Enum.GameTypeShort.3".
    if (!data()) return {};
    return Res::getValue("Enum.GameTypeShort." + QString::number(data()->gameTypeId())) + " - " +
           data()->name();
}

}
