#pragma once

#include "remote/remotetransport.h"

#include <QList>
#include <QObject>

#include <memory>
#include <optional>

namespace mj {

/// The line to the server, which may be gone for a while. Requests that find no way wait here, each for its
/// delivery's patience, and leave within a second after the line is back.
class Line : public QObject, public RemoteTransport
{
public:
    /// How often a way is looked for.
    static constexpr double TryMs = 500;
    /// SYSTEM::LINE_LOST tells of every loss but the shortest.
    static constexpr double WorthTellingMs = 1000;

    explicit Line(std::unique_ptr<RemoteTransport> transport)
        : m_transport(std::move(transport))
    {
    }

    void send(const QByteArray& request, const Delivery& delivery, Done done) override;
    bool isToldLost() const { return m_isToldLost; }
    /// How long the last poll took that was answered in time.
    double pollMs() const { return m_pollMs; }

private:
    struct Errand {
        QByteArray request;
        Delivery delivery;
        Done done;
        /// What a screen is made of is asked once more when the line has broken before the answer.
        bool isRepeated = false;
    };
    using ErrandPtr = std::shared_ptr<const Errand>;

    void leave(const ErrandPtr& errand);
    void learn(const ErrandPtr& errand, const Outcome& outcome);
    void hold(const QString& fault);
    void release();
    void lookForAWay();
    void tryAgain();
    void stands();
    void tell(bool isLost);

    std::unique_ptr<RemoteTransport> m_transport;
    int m_underWay = 0;
    /// Until a way is found. Only an answer proves that the line stands, so it may be gone for longer.
    bool m_isHolding = false;
    /// Time in which the device sleeps is nobody's patience: it counts as one try.
    std::optional<double> m_goneFor;
    /// Why it holds: whoever is given up hears it.
    QString m_fault;
    QList<ErrandPtr> m_waiting;
    bool m_isToldLost = false;
    /// Polls and moves that would be given up sooner get twice their time: a line that is always late isn't
    /// lost.
    double m_pollMs = 0;
};

}
