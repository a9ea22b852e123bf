/*
 * Keeps the table of one row and works out its texts when they are asked for. Two pointers are
 * held: m_model is the table of now and may be null, m_lastModel the last real one, from which
 * time, rounds and currency are still read when the row is emptied. setData() replaces the table,
 * refresh() does so only where it matters, and both end in modelUpdated if there is something new.
 */
#include "lobby/gameslist/gamedatarenderer.h"

#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/enumlabels.h"

#include <QMetaMethod>

namespace mj {

GameDataRenderer::GameDataRenderer(View* parent)
    : RowView(parent)
{
    setState("normal");
}

void GameDataRenderer::setData(const TablePtr& table)
{
    // This compares pointers, not contents: another object with equal data counts as new.
    if (m_model == table) return;
    // The skin may read the old one until it has heard of the new one.
    const TablePtr before = std::exchange(m_model, table);
    if (table) m_lastModel = table;
    Q_EMIT modelUpdated();
}

void GameDataRenderer::refresh(const TablePtr& table)
{
    // The signal's meta-method is the same for all rows, so it is looked up once. The table passed
    // in must not be null, as its data is read for the comparison.
    static const QMetaMethod updated = QMetaMethod::fromSignal(&GameDataRenderer::modelUpdated);
    // While no skin listens, setting the data is cheaper than comparing it.
    if (isSignalConnected(updated) && m_model && Record::equal(m_model->dto(), table->dto())) return;
    // Reached when the contents differ, when the row was empty or when nobody listens. After an
    // equal comparison the row keeps its old object, and choose() sends that one.
    setData(table);
}

QString GameDataRenderer::gameTimer() const
{
    return m_lastModel ? FormattersLib::duration(int(m_lastModel->playTimeSec())) : "";
}

QString GameDataRenderer::moveTime() const
{
    return m_lastModel ? FormattersLib::moveTime(m_lastModel->timeLimit()) : "";
}

QString GameDataRenderer::roundsLabel() const
{
    const int rounds = m_lastModel ? m_lastModel->roundsCount() : 0;
    // 0 rounds stand for a quick game and give its text; 4 give "4".
    return rounds ? QString::number(rounds) : Res::getValue("Lobby.CreateGame.QuickMahjong");
}

int GameDataRenderer::currencyId() const
{
    return m_lastModel && m_lastModel->isMoney() ? Enum::CurrencyTypes::Usd : Enum::CurrencyTypes::ReradeVuze;
}

int GameDataRenderer::playerIcons() const
{
    // Reads the table of now, so the icons go when the row is emptied, unlike the rounds or the
    // time.
    return m_model && !m_model->isPractice() ? m_model->playersCount() : 0;
}

QString GameDataRenderer::playerNames() const
{
    // Names that are empty are left out, so no separator stands alone: "Ann", "" and "Bob" give
    // "Ann · Bob".
    if (!m_model) return {};
    QStringList names;
    for (const auto& player : m_model->playersNonBotsList())
        if (!player->userName().isEmpty()) names << player->userName();
    return names.join(" · ");
}

void GameDataRenderer::toggle()
{
    // A chosen row goes from "clicked" to "normal" first and needs a second tap to expand.
    setState(state() == "normal" ? "expanded" : "normal");
}

void GameDataRenderer::choose()
{
    setState("clicked");
    // The shared pointer travels in the QVariant, so the table lives on even if the row gets
    // another one meanwhile.
    actUp(GAME_SELECTED, QVariant::fromValue(m_model));
}

QString GameAllDataRenderer::rulesName() const
{
    // The full name comes from "Enum.GameTypes", while tableName() takes the short one from
    // "Enum.GameTypeShort".
    return data() ? Res::getValue("Enum.GameTypes." + QString::number(data()->gameTypeId())) : QString();
}

QString GameAllDataRenderer::tableName() const
{
    if (!data()) return {};
    return Res::getValue("Enum.GameTypeShort." + QString::number(data()->gameTypeId())) + " - " +
           data()->name();
}

}
