#pragma once

#include "base/failure.h"

#include <QDateTime>
#include <QObject>
#include <QVariantList>

#include <exception>
#include <memory>
#include <vector>

namespace mj {

enum class LogLevel { Debug, Info, Warn, Error, Fatal };

struct LogLine {
    QDateTime time;
    LogLevel level;
    QString category;
    QString message;

    /// date ► time ► [LEVEL] ► category ► message
    QString text(const QString& separator = " ► ") const;
};

class LogTarget
{
public:
    virtual ~LogTarget() = default;
    virtual void write(const LogLine& line) = 0;
};

/// Writes to the debug console.
class ConsoleLogTarget : public LogTarget
{
public:
    void write(const LogLine& line) override;
};

/// The log of the whole client. Without a target nothing is recorded or even put together.
/// In a message "{0}", "{1}" ... stand for the arguments. Never hand it a password or a session key.
class Log
{
public:
    static void debug(const QString& category, const QString& message, const QVariantList& arguments = {});
    static void info(const QString& category, const QString& message, const QVariantList& arguments = {});
    static void warn(const QString& category, const QString& message, const QVariantList& arguments = {});
    static void error(const QString& category, const QString& message, const QVariantList& arguments = {});
    static void write(LogLevel level, const QString& category, const QString& message,
                      const QVariantList& arguments);

    static void addTarget(std::shared_ptr<LogTarget> target);
    static void removeTarget(const std::shared_ptr<LogTarget>& target);
    static void removeAllTargets();
    /// For tests: hears "category place: message" of every exception that is caught and logged.
    static void watchCaught(void (*watcher)(const QString& caught)) { s_watcher = watcher; }

private:
    friend void logCaught(const QString& category, const QString& where, const QString& more);

    static inline void (*s_watcher)(const QString&) = nullptr;
    static std::vector<std::shared_ptr<LogTarget>> s_targets;
};

/// Logs the exception in flight the way every handler does; `more` is a last line of its own.
void logCaught(const QString& category, const QString& where, const QString& more = {});

/// Runs a piece of work at one of the places where failures end: they are logged and the client goes on.
template <class Work>
bool guarded(const QString& category, const QString& where, Work&& work)
{
    try {
        work();
        return true;
    } catch (...) {
        logCaught(category, where);
        return false;
    }
}

}
