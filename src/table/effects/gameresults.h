#pragma once

#include "table/effects/bdmesh.h"
#include "table/effects/transferparticles.h"

#include <QVariant>

#include <array>

namespace mj {

/// The boards with the results of a deal, standing on the table, and the payments that fly between them.
class GameResults : public IGameResults
{
public:
    GameResults();

    TransferParticles transferParticles;
    PlayerResult playerRes_s{"s"};
    PlayerResult playerRes_w{"w"};
    PlayerResult playerRes_n{"n"};
    PlayerResult playerRes_e{"e"};
    BdMesh handDetails{128, 128};
    BdMesh handValue{128, 128};
    BdMesh playAgain{160, 125};
    BdMesh tourResults{160, 125};

    /// Null for what is no side.
    PlayerResult* playerBox(const QString& side);
    std::array<BdMesh*, 8> boards();

    void removeAll() override;
    void stepAside(bool on) override;
    /// They tell all that the name plates do, on which the opened hands and wall lie by then.
    bool replacePlates() const
    {
        return playerRes_s.visible || playerRes_w.visible || playerRes_n.visible || playerRes_e.visible;
    }
    /// The middle of the table gets so much: between the boards, halves of its signs and tiles would stand
    /// out.
    double lightBehind() const { return replacePlates() ? 1 - 0.65 * m_presence : 1; }
    void showPlayerBox(const QString& side) override;
    void updatePlayerBox(const QString& side, const Drawable& drawable) override;
    void placeHandDetails(const QString& side) override;
    void showHandDetails() override { handDetails.show(); }
    void updateHandDetails(const Drawable& drawable) override { handDetails.display(drawable); }
    void updateHandValue(const Drawable& drawable) override;
    void showPlayAgain(const Drawable& drawable) override;
    void showTourResults(const Drawable& drawable) override;
    void showTransfer(const QStringList& from, const QStringList& to, const QString& type = "point",
                      int repeat = 1) override;

    /// Turns the boards toward the camera.
    void update(const Point3D& cameraPosition);
    /// The boards, the farthest first.
    void draw(EffectCanvas& canvas);

private:
    /// How much of them is there, from 0 to 1.
    double m_presence = 1;

    void raiseOnTap(BdMesh& board, const QString& action, const QVariant& data = {});
};

}
