#pragma once

#include "base/log.h"

#include <deque>

namespace mj {

/// Keeps the last lines of the log for the diagnostics.
class LogHistory : public LogTarget
{
public:
    static constexpr size_t MaxLines = 1001;

    void write(const LogLine& line) override
    {
        if (m_lines.size() == MaxLines) m_lines.pop_front();
        m_lines.push_back(line);
    }
    /// Newest first.
    QString text() const
    {
        QStringList lines;
        for (auto line = m_lines.rbegin(); line != m_lines.rend(); ++line)
            lines += line->text();
        return lines.join('\n');
    }

private:
    std::deque<LogLine> m_lines;
};

}
