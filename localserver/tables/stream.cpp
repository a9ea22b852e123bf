/*
 * Keeps what was told at one table and picks out what a viewer has yet to hear. Entries are
 * appended with growing ids, retell rewrites the newest of them, and after finds its start by a
 * binary search, so the list must stay sorted by id.
 */
#include "localserver/tables/stream.h"

#include "base/clock.h"

#include <algorithm>

namespace mj::server {

void Stream::post(int type, int userId, const QString& text)
{
    post(type, userId, text, text);
}

void Stream::post(int type, int userId, const QString& ownText, const QString& text)
{
    m_entries.append({nextId(), type, userId, Clock::dateTime(), true, text, userId, ownText});
}

void Stream::postTo(int viewer, int type, int userId, const QString& text)
{
    m_entries.append({nextId(), type, userId, Clock::dateTime(), false, {}, viewer, text});
}

void Stream::retell(const std::function<void(QList<Entry>&)>& change)
{
    // The ids are dealt anew in steps of 2 and end at the old last id. If 16 and 20 are the news,
    // four messages get 14, 16, 18 and 20; a fifth would push the first down to 12, an id told
    // before.
    QList<Entry> news = m_entries.mid(firstAfter(std::exchange(m_lastRetold, m_lastId)));
    m_entries.resize(m_entries.size() - news.size());
    change(news);
    int id = m_lastId - Step / 2 * int(news.size());
    for (Entry& entry : news)
        entry.id = id += Step / 2;
    m_entries += news;
}

qsizetype Stream::firstAfter(int id) const
{
    const auto isOld = [=](const Entry& entry) { return entry.id <= id; };
    return std::partition_point(m_entries.begin(), m_entries.end(), isOld) - m_entries.begin();
}

RecordList<GameMessageDTO> Stream::after(int id, int viewer) const
{
    auto messages = RecordList<GameMessageDTO>::empty();
    for (auto entry = m_entries.begin() + firstAfter(id); entry != m_entries.end(); ++entry) {
        // Viewer 0 is nobody's insider, though a message about no user carries insider 0.
        const bool isInsider = viewer && viewer == entry->insider;
        if (!entry->isPublic && !isInsider) continue;
        const auto message = std::make_shared<GameMessageDTO>();
        message->Id = entry->id;
        message->GameId = m_gameId;
        message->UserId = entry->userId;
        message->Type = entry->type;
        message->Message = isInsider ? entry->ownText : entry->text;
        message->PostTime = entry->time;
        messages.append(message);
    }
    return messages;
}

}
