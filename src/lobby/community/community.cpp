/*
 * Keeps two lists for the skin, the hundred best of a game type and the scores of a marathon,
 * which take the same path. A newly chosen type puts its list into the waiting state and raises an
 * action with the type's id. The answer comes back through a setter or a failure method, which
 * ends the waiting and signals the change. Both build their rows with rowOf.
 */
#include "lobby/community/community.h"

#include "remote/fieldtype.h"
#include "remote/records/participantdto.h"
#include "settings/texts/formatterslib.h"

#include <cmath>

namespace mj {

namespace {

/// Digits after the point only when there are any.
QString scoreText(double score)
{
    NumberFormatter formatter = FormattersLib::chipsFormatter();
    // A score of 12 keeps the formatter's own precision, 12.5 gets two digits.
    if (score != std::floor(score)) formatter.precision = 2;
    return formatter.format(score);
}

}

void Community::setFilters(const QVariantList& gameTypes, const QVariantList& marathonTypes)
{
    m_filterGT = gameTypes;
    m_filterGT2 = marathonTypes;
    Q_EMIT filtersChanged();
    // showWinners depends on the number of marathon types but is announced by this signal.
    Q_EMIT winnersChanged();
}

void Community::setSelectedGameTypeTop100(const QVariantMap& entry)
{
    // The entry is stored in any case, but only one that is both new and not empty asks. Choosing
    // the same again sends nothing.
    if (std::exchange(m_gameType, entry) != entry && !entry.isEmpty()) askForTop100();
}

void Community::askForTop100()
{
    m_top100.clear();
    // Waiting begins before the action is raised; the other way round, an answer that came at once
    // would be overwritten by it.
    m_top100Wait.await();
    Q_EMIT top100Changed();
    act(GET_TOP_100, m_gameType.value("data"));
}

void Community::setSelectedGameTypeMarathon(const QVariantMap& entry)
{
    if (std::exchange(m_marathonType, entry) != entry && !entry.isEmpty()) askForMarathon();
}

void Community::askForMarathon()
{
    // Unlike the hundred best, the old winners stay until the answer, so showWinners doesn't turn
    // false meanwhile.
    m_marathon.await();
    Q_EMIT winnersChanged();
    act(GET_MARATHON_RESULTS, m_marathonType.value("data"));
}

QVariantMap Community::rowOf(int place, int userId, const QString& name,
                             const std::shared_ptr<GuildDTO>& guild, const QString& value) const
{
    // A guild id of 0 stands for no guild, and a sought id of 0 for nobody, which is why it marks
    // no row.
    return {{"place", place},
            {"name", name},
            {"guildId", guild ? guild->Id : 0},
            {"value", value},
            {"isMarked", userId == myUserId || (userId && userId == soughtUserId)}};
}

void Community::setTop100(const QList<std::shared_ptr<TopHundredPlayerModel>>& players)
{
    m_top100.clear();
    const auto sought =
        std::ranges::find(players, soughtUserId, [](const auto& player) { return player->userId(); });
    // Counted from 0 in the order of the list, so the third player gives 2, whatever place his row
    // shows.
    m_soughtRow = soughtUserId && sought != players.end() ? int(sought - players.begin()) : -1;
    for (const auto& player : players)
        m_top100 << rowOf(player->playerPosition(), player->userId(), player->UserName(), player->Guild(),
                          FormattersLib::ratingFormatter().format(player->rating()));
    m_top100Wait.show(m_top100.size());
    Q_EMIT top100Changed();
}

void Community::top100Failed()
{
    m_top100Wait.fail();
    Q_EMIT top100Changed();
}

void Community::setRecentWinners(const QVariantList& scores)
{
    m_recentWinners.clear();
    for (const QVariant& entry : scores) {
        // Nothing says of which class the records are, so they are read by the names of their fields.
        const RecordPtr record = entry.value<RecordPtr>();
        const auto field = [&](const char* name) {
            return record ? record->property(name) : entry.toMap().value(name);
        };
        // Only this class brings a guild; for any other record or a plain map the cast gives null.
        const auto participant = std::dynamic_pointer_cast<ParticipantDTO>(record);
        const double score = field("Score").toDouble();
        // The place is the position in the answer, from 1: nothing is sorted here.
        m_recentWinners << rowOf(int(m_recentWinners.size()) + 1, field("UserId").toInt(),
                                 field("UserName").toString(), participant ? participant->Guild : nullptr,
                                 scoreText(score));
    }
    m_marathon.show(m_recentWinners.size());
    Q_EMIT winnersChanged();
}

void Community::marathonFailed()
{
    // The rows of the last answer are kept; only the state changes.
    m_marathon.fail();
    Q_EMIT winnersChanged();
}

}
