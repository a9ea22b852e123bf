#pragma once

#include "base/log.h"

namespace mj {

/// Reads the client's log: keeps its errors, and its last messages for the report of a failure.
class Witness : public LogTarget
{
public:
    void write(const LogLine& line) override
    {
        if (line.level >= LogLevel::Error) note(line.category + ": " + line.message);
        read(line.category, line.message);
        if (line.category != "MessageQueue" || line.level != LogLevel::Info) return;
        played << line.message.section("|| ", 1);
        if (played.size() > 25) played.removeFirst();
    }
    void note(const QString& error) { isExcused&& isExcused() ? void(++excused) : void(errors << error); }
    /// Any text that the client keeps or hands on must be free of secrets.
    void read(const QString& source, const QString& text)
    {
        for (const QString& secret : std::as_const(secrets))
            if (text.contains(secret)) betrayals << source + " tells a secret: " + text.left(300);
    }

    /// The password and the last session keys.
    QStringList secrets;
    /// Whether an error that comes now has a cause that is not the client's.
    std::function<bool()> isExcused;
    int excused = 0;
    QStringList errors;
    QStringList betrayals;
    QStringList played;
};

}
