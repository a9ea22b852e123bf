#pragma once

#include <QString>

#include <stdexcept>

namespace mj {

/// The base of everything that is thrown here. Timers, network answers, events and bus handlers catch it.
class Failure : public std::runtime_error
{
public:
    explicit Failure(const QString& message)
        : std::runtime_error(message.toStdString())
    {
    }
    QString message() const { return QString::fromUtf8(what()); }
};

}
