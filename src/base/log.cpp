/*
 * Puts log lines together and passes each to the targets in one static list. The level methods and
 * logCaught() end in Log::write(), which fills the placeholders before a target sees the line. A
 * target only has to put it out.
 */
#include "base/log.h"

#include "base/clock.h"
#include "base/stringutil.h"

#include <cstdio>
#include <typeinfo>

namespace mj {

std::vector<std::shared_ptr<LogTarget>> Log::s_targets;

QString LogLine::text(const QString& separator) const
{
    // Indexed by the level, so the order must stay that of LogLevel.
    static constexpr const char* words[] = {"[DEBUG]", "[INFO]", "[WARN]", "[ERROR]", "[FATAL]"};
    return QStringList{time.toString("M/d/yyyy"), time.toString("HH:mm:ss.zzz"), words[int(level)], category,
                       message}
        .join(separator);
}

void ConsoleLogTarget::write(const LogLine& line)
{
    std::fprintf(stderr, "%s\n", line.text().toLocal8Bit().constData());
}

void Log::write(LogLevel level, const QString& category, const QString& message,
                const QVariantList& arguments)
{
    if (s_targets.empty()) return;
    // A line without a category goes out as Debug, whatever level was asked for.
    LogLine line{Clock::dateTime(), category.isEmpty() ? LogLevel::Debug : level, category, message};
    for (qsizetype i = 0; i < arguments.size(); ++i)
        line.message.replace('{' + QString::number(i) + '}', StringUtil::text(arguments[i]));
    // A copy, so that a target may add or remove targets while it writes; one removed meanwhile
    // lives until the loop ends.
    const auto targets = s_targets;
    for (const auto& target : targets)
        target->write(line);
}

void Log::debug(const QString& c, const QString& m, const QVariantList& a)
{
    write(LogLevel::Debug, c, m, a);
}
void Log::info(const QString& c, const QString& m, const QVariantList& a)
{
    write(LogLevel::Info, c, m, a);
}
void Log::warn(const QString& c, const QString& m, const QVariantList& a)
{
    write(LogLevel::Warn, c, m, a);
}
void Log::error(const QString& c, const QString& m, const QVariantList& a)
{
    write(LogLevel::Error, c, m, a);
}

void Log::addTarget(std::shared_ptr<LogTarget> target)
{
    s_targets.push_back(std::move(target));
}
void Log::removeTarget(const std::shared_ptr<LogTarget>& target)
{
    std::erase(s_targets, target);
}
void Log::removeAllTargets()
{
    s_targets.clear();
}

void logCaught(const QString& category, const QString& where, const QString& more)
{
    QString message = "unknown failure", details;
    try {
        // Throwing again is how the type is learned, so this must run inside a catch block; with
        // no exception in flight the program would terminate.
        throw;
    } catch (const std::exception& e) {
        message = QString::fromUtf8(e.what());
        details = typeid(e).name();
    } catch (...) {
    }
    // Told before the log is written, so it hears of failures even without a target.
    if (Log::s_watcher) Log::s_watcher(category + ' ' + where + ": " + message);
    if (!more.isEmpty()) details += '\n' + more;
    Log::error(category, "Catch " + where + ": {0}\nDetails: {1}", {message, details});
}

}
