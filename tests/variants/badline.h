#pragma once

#include "localserver/gateway.h"
#include "remote/remotetransport.h"

#include <QMap>
#include <QRandomGenerator>
#include <QSet>

namespace mj {

class GameMessagesDTO;

/// The way to the local server on the stepped clock, with one call in twenty dropped, delayed, refused or
/// garbled. What befalls a call follows from the seed, its name and its number alone.
class BadLine : public QObject, public RemoteTransport
{
public:
    /// Carries the client's calls until another transport is set.
    static BadLine& install(server::World& world, quint32 seed);
    void send(const QByteArray& request, const Delivery& delivery, Done done) override;
    void probe(std::function<void()> found) override;

    /// The longest time that an unspoiled request or answer takes.
    int latencyMs = 100;
    /// Nothing gets through for so long: connections that stand fall silent, new ones are refused.
    void cutOff(int ms);
    /// Since the last answer to a poll.
    double silence() const;
    /// So many of the next game messages arrive damaged.
    void damage(int messages) { m_toDamage = messages; }

    /// Heard for each session that the server opens.
    std::function<void(const QString& key)> onSession;
    /// Heard just before a damaged message or snapshot arrives.
    std::function<void()> onDamage;
    /// Heard when the client has given up a move because of the line.
    std::function<void()> onMoveLost;
    struct Position {
        /// Changes with every move that the server takes from the player.
        QString text;
        /// The pass of the Charleston that he is at; else 0.
        int pass = 0;
        /// The client's: it may repeat a move when the server has begun the next one.
        int deal = 0;
    };
    std::function<Position()> positionOfTheGame;

    /// True while the client handles an answer that the line has garbled.
    bool isGarbling() const { return m_isGarbling; }
    /// Whether the last call of this name has had its true answer in good time, and no other is under way.
    bool wentWell(const QString& name) const { return !m_underWay[name] && !m_spoiledLast.contains(name); }
    bool isUnderWay(const QString& name) const { return m_underWay[name] > 0; }
    /// Calls of this name that the client has made, without its resends.
    int made(const QString& name) const { return m_made[name]; }
    /// How often the server has got this call.
    int arrived(const QString& name) const { return m_arrived[name]; }
    /// The moves that the server has taken more than once.
    QStringList takenTwice;
    /// Calls, faults of each kind and damaged messages.
    QMap<QString, int> figures;
    /// Of the game's calls and their times: equal in two runs from one seed.
    size_t fingerprint = 0;

private:
    /// A call with its resends. Equal calls of one moment, as for the tiles of a pass, stand in for each
    /// other.
    struct Errand {
        QString name;
        QVariantList arguments;
        double madeAt = 0;
        int timesMade = 0;
        int timesTaken = 0;
        int pass = 0;
        int requests = 0;
        /// The latest of its requests that has reached the server.
        int arrived = 0;
    };
    /// One request with its answer.
    struct Trip {
        std::shared_ptr<Errand> errand;
        server::RemoteCall call;
        Done done;
        QRandomGenerator chance;
        Delivery delivery;
        /// Which of the errand's requests it is.
        int number = 0;
        enum Fate { Fine, Dropped, Delayed, Refused, Garbled } fate = Fine;
        bool isDamaged = false;
    };
    using TripPtr = std::shared_ptr<Trip>;

    BadLine(server::World& world, quint32 seed);
    std::shared_ptr<Errand> errandOf(const server::RemoteCall& call);
    /// The client keeps the request, and sends it again when there is a line.
    void refuse(const TripPtr& trip, const QByteArray& request);
    void arrive(const TripPtr& trip, int backMs);
    void end(const TripPtr& trip, const QByteArray& answer, const QString& fault);
    QByteArray serve(Trip& trip);
    void noteTaken(Trip& trip, int pass);
    void damageSome(GameMessagesDTO& news, Trip& trip);

    server::World& m_world;
    const server::Methods m_methods;
    const quint32 m_seed;
    double m_cutOffUntil = 0;
    int m_toDamage = 0;
    bool m_isGarbling = false;
    /// The errand whose failure the client is handling.
    std::shared_ptr<Errand> m_failing;
    std::shared_ptr<Errand> m_last;
    /// The moves that were not sent again at once: that may still come, when there is a line.
    QList<std::shared_ptr<Errand>> m_unsettled;
    int m_deal = 0;
    /// Whatever was made before has been settled.
    double m_settledAt = 0;
    QHash<QByteArray, std::shared_ptr<Errand>> m_refused;
    double m_lastNews = 0;
    QHash<QString, int> m_sent, m_made, m_arrived, m_underWay;
    QSet<QString> m_spoiledLast;
};

}
