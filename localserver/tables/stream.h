#pragma once

#include "remote/records/gamemessagedto.h"

namespace mj::server {

/// What has happened at a table, as each viewer may hear it. See MoveTypes::ID.
class Stream
{
public:
    struct Entry {
        int id;
        int type;
        int userId;
        QDateTime time;
        bool isPublic;
        QString text;
        /// Who gets ownText in place of the text.
        int insider;
        QString ownText;
    };

    explicit Stream(int gameId)
        : m_gameId(gameId)
    {
    }

    void post(int type, int userId = 0, const QString& text = {});
    /// The user whom it is about gets a text of his own.
    void post(int type, int userId, const QString& ownText, const QString& text);
    void postTo(int viewer, int type, int userId, const QString& text);
    /// Tells in another way what has been told since the last time, and whole moves only: nobody may have
    /// heard of it yet. Twice as many messages may come of it.
    void retell(const std::function<void(QList<Entry>&)>& change);

    /// Viewer 0 hears what a spectator does.
    RecordList<GameMessageDTO> after(int id, int viewer = 0) const;
    int lastId() const { return m_lastId; }
    void forget() { m_entries.clear(); }

private:
    /// Leaves three free for what only a strange server tells.
    static constexpr int Step = 4;
    int nextId() { return m_lastId += Step; }
    qsizetype firstAfter(int id) const;

    int m_gameId;
    int m_lastId = 0;
    int m_lastRetold = 0;
    QList<Entry> m_entries;
};

}
