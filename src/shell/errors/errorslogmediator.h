#pragma once

#include "bus/mediator.h"

#include <deque>

namespace mj {

struct FailedCall;
class QelErrorMessage;

/// Hears of every failure in the client and keeps a trace of them. What the player sees is its subclass's.
class ErrorsLogMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr size_t MaxEntries = 8192;

    ErrorsLogMediator(const QString& name, QObject* application);

    void onDropped() override;

    /// The trace, oldest entry first.
    QString getDebugInfo() const;

protected:
    /// After every kind of error, with the call that it ended, if any.
    virtual void onCallFailed(const FailedCall&, double /*id*/) {}
    virtual void onDisconnect();
    virtual void onTrace(const QString& text);
    virtual void onError(const QelErrorMessage& error);
    virtual void onException(const QelErrorMessage& error);
    virtual void clearClipboardHandler();
    /// Decides what the player sees of a server's error.
    virtual void processError(double id, const QString& message) = 0;
    /// The text for a server's error; null (and a trace) when there is none.
    virtual QString getErrorById(double id, const QString& message = {});

private:
    std::deque<QString> m_trace;
};

}
