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

RecordList<GameMessageDTO> Stream::after(int id, int viewer) const
{
    auto messages = RecordList<GameMessageDTO>::empty();
    const auto isOld = [=](const Entry& entry) { return entry.id <= id; };
    for (auto entry = std::partition_point(m_entries.begin(), m_entries.end(), isOld);
         entry != m_entries.end(); ++entry) {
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
