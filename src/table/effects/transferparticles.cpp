/*
 * Turns a transfer into flights between payers and receivers, and draws them as zigzag bolts or as
 * coins and chips on an arc with a trail of sparks. animateTransfer fixes the ends of the flights
 * and what flies, then restarts the clock; drawAt works out the rest from the age, and m_token
 * decides which of the two pictures it draws. A new transfer replaces the one before, even when it
 * has nothing to show.
 */
#include "table/effects/transferparticles.h"

#include "table/effects/bdmesh.h"

#include <QRandomGenerator>

namespace mj {

using Flight = TransferParticles::Flight;

static constexpr double FlightSeconds = 2;
static constexpr double FlightHeight = 60;
static constexpr double FlightReach = 200;
static constexpr double BoltSeconds = 0.9;
static constexpr int BoltFrames = 5;
/// The entry fee decides on the copies; more than these only cover each other.
static constexpr int MostCopies = 100;

TransferParticles::TransferParticles()
    : Particles(FlightSeconds)
{
}

void TransferParticles::animateTransfer(const QStringList& from, const QStringList& to, const QString& type,
                                        int repeat)
{
    stop();
    m_flights.clear();
    m_token.reset();
    if (type == "coin" || type == "chip")
        m_token = type == "coin" ? Spark::Coin : Spark::Chip;
    else if (type != "point")
        return;
    // Copy 0 flies in any case and these are added: a repeat of 3 gives four flights, a repeat of
    // 1 or less only one.
    const int copies = repeat > 1 ? std::min(repeat, MostCopies) : 0;
    const auto shift = [] { return std::trunc(QRandomGenerator::global()->bounded(30.0) - 15); };
    for (const QString& payer : from)
        for (const QString& receiver : to) {
            const auto start = towardSeat(payer);
            const auto end = towardSeat(receiver);
            if (!start || !end || payer == receiver) continue;
            for (int copy = 0; copy <= copies; ++copy) {
                // Both ends get the same shift, so the copies fly side by side instead of meeting
                // at the seat.
                const Point3D offset{copy ? shift() : 0, FlightHeight, copy ? shift() : 0};
                m_flights << Flight{*start * FlightReach + offset, *end * FlightReach + offset, copy};
            }
        }
    if (!m_flights.isEmpty()) restart();
}

static void drawBolt(EffectCanvas& canvas, const Flight& flight, double life, unsigned seed)
{
    constexpr int joints = 12;
    // The seed changes five times in the life of a bolt, so a zigzag holds for 0.18 seconds and
    // then jumps.
    Scatter random(seed + unsigned(life * BoltFrames) * 101);
    const double opacity = along(life, {{0, 0.5}, {0.15, 1}, {0.7, 1}, {1, 0}});
    const Point3D way = flight.to - flight.from;
    // At right angles to the line of sight as well, so that the zigzag is seen at its full width.
    const Point3D aside = normalized(cross(way, canvas.eye() - flight.from));
    Point3D last = flight.from;
    for (int joint = 1; joint <= joints; ++joint) {
        const Point3D next = flight.from + way * (double(joint) / joints) +
                             aside * (joint < joints ? random(2, 11) * (joint % 2 ? 1 : -1) : 0);
        canvas.streak(Spark::Band, last, next, 13, {Glint::Amber, 0.55 * opacity, 0.6, true});
        canvas.streak(Spark::Band, last, next, 4, {Glint::Pale, opacity, 0.6, true});
        last = next;
    }
    canvas.facing(Spark::Star, flight.to, 30 + 40 * life, {Glint::Pale, opacity, 1, true});
}

static Point3D onArc(const Flight& flight, double life)
{
    // Slow at both ends. Halfway, life 0.5 gives part 0.5, where the arc is 160 * 0.25 = 40 above
    // the straight line.
    const double part = life * life * (3 - 2 * life);
    return flight.from + (flight.to - flight.from) * part + Point3D{0, 160 * part * (1 - part), 0};
}

static void drawSparks(EffectCanvas& canvas, const Flight& flight, double life, double opacity,
                       Scatter& random)
{
    const auto around = [&](double reach) {
        return Point3D{random(-reach, reach), random(-reach, reach), random(-reach, reach)};
    };
    for (int i = 0; i < 32; ++i) {
        // The last spark trails almost a quarter of the flight behind, smaller and fainter; early
        // in the flight the trail is held at its start.
        const double behind = i / 32.0;
        canvas.facing(Spark::Star,
                      onArc(flight, std::max(0.0, life - behind * 0.25)) + around(3 + 6 * behind),
                      13 - 7 * behind, {Glint::Gold, opacity * (1 - behind), 0.4, true});
    }
    for (int i = 0; i < 16; ++i)
        canvas.facing(Spark::Star, onArc(flight, life) + Rotation::aboutY(life * 540) * around(17), 11,
                      {Glint::Pale, opacity * 0.7, 1, true});
}

void TransferParticles::drawAt(EffectCanvas& canvas, double age, Scatter random) const
{
    const double life = age / (m_token ? FlightSeconds : BoltSeconds);
    // A bolt is over after 0.9 seconds, well before the 2 that are given to Particles.
    if (life >= 1) return;
    const double opacity = along(life, {{0, 0}, {0.08, 1}, {0.9, 1}, {1, 0}});
    for (const Flight& flight : m_flights) {
        if (!m_token) {
            drawBolt(canvas, flight, life, unsigned(random(0, 1e6)));
            continue;
        }
        // The sparks of all copies together would be one white spot.
        if (flight.copy == 0) drawSparks(canvas, flight, life, opacity, random);
        canvas.facing(*m_token, onArc(flight, life), 28, {.opacity = opacity, .onTop = true},
                      random(0, 360) + 200 * life);
    }
}

}
