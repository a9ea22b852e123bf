/*
 * Puts a table's details into text and closes with the player's choice, leaving the joining or
 * watching to whoever listens for the close.
 */
#include "lobby/tournaments/tableinfopopup.h"

#include "lobby/lists/tablerules.h"
#include "settings/texts/res.h"

namespace mj {

void TableInfoPopup::setTableInfo(const std::shared_ptr<OnlineGameModel>& table, const QString& fee)
{
    m_fee = fee;
    // The same pointer raises no signal, so a record's flags have to be final before it is handed
    // over.
    if (std::exchange(m_table, table) == table) return;
    setTitle(table ? table->name() : QString());
    Q_EMIT tableInfoChanged();
}

QString TableInfoPopup::text() const
{
    if (!m_table) return Res::getValue("UI.Basic.Loading");
    QStringList names{m_table->eastName(), m_table->southName(), m_table->westName(), m_table->northName()};
    // Empty seats have empty names; without this they would leave bare commas. With nobody seated
    // a dash stands in.
    names.removeAll(QString());
    QString text = rulesLine(*m_table) + '\n' +
                   Res::labelled(Res::getValue("UI.Words.Players"), names.isEmpty() ? "–" : names.join(", "));
    // The cost matters only to someone who can join and has no seat there yet.
    if (isJoin() && !m_table->isMyGame() && !m_fee.isEmpty()) text += '\n' + m_fee;
    return text;
}

void TableInfoPopup::choose(const QString& action)
{
    close(true, QVariantMap{{"action", action}, {"table", QVariant::fromValue(m_table)}});
}

}
