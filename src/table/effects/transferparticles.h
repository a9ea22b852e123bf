#pragma once

#include "table/effects/particles.h"

#include <QStringList>

namespace mj {

/// Points flash, and coins or chips fly, from the seats that pay to those that receive.
class TransferParticles : public Particles
{
public:
    struct Flight {
        Point3D from;
        Point3D to;
        /// 0 for the first between two seats.
        int copy;
    };

    TransferParticles();

    /// Ends the flights of the transfer before. A repeat above 1 adds as many to the one between two seats.
    void animateTransfer(const QStringList& from, const QStringList& to, const QString& type = "point",
                         int repeat = 1);
    const QList<Flight>& flights() const { return m_flights; }

protected:
    void drawAt(EffectCanvas& canvas, double age, Scatter random) const override;

private:
    QList<Flight> m_flights;
    /// What flies; nothing for the lightning of points.
    std::optional<Spark> m_token;
};

}
