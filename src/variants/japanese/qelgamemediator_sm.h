#pragma once

#include "variants/japanese/qelgamemediator_rcr.h"

namespace mj {

/// Japanese rules for three: north winds are set aside like flowers, the indicators lie deeper in the dead
/// wall, and one suit has only its 1 and its 9.
class QelGameMediator_SM : public QelGameMediator_RCR
{
    Q_OBJECT
public:
    using QelGameMediator_RCR::QelGameMediator_RCR;

protected:
    int firstDoraCount() const override { return 3; }
    int doraOf(int indicator) const override;
    void createGameHelperTileSet() override;

    void tileClick(GameTile* tile) override;
    void onGuiActionClick(ActionEvent& event) override;
    void clearForNewGame() override;

    void fromConcealedToMelded(const QString& side, int tileId, bool plainMode = false,
                               bool asFlower = false) override;
    void fromWallToMelded(const QString& side, int tileId, int group = -1, bool plainMode = false,
                          bool asFlower = false) override;
    void fromDeadWallToMelded(int userId, int tileId, int group = -1, bool plainMode = false,
                              bool asFlower = false) override;

private:
    /// The north wind for which the menu was opened.
    int flowerTileFullId = 0;
};

}
