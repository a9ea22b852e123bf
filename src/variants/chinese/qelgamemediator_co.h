#pragma once

#include "variants/chinese/gamemediator_co.h"

namespace mj {

/// The table side of Chinese Official: it asks for the count of flowers in the opening phase, and later what
/// is to become of a tapped flower.
class QelGameMediator_CO : public GameMediator_CO
{
    Q_OBJECT
public:
    using GameMediator_CO::GameMediator_CO;

protected:
    void replaceFlowers(const QString& text) override;
    void replaceFlowersSide(const QString& side) override;
    void replaceFlowersFailed(const FailedCall& call) override;
    void fromConcealedToMeldedArr(const QString& side, const QList<int>& tileIds) override;

    void tileClick(GameTile* tile) override;
    void onGuiActionClick(ActionEvent& event) override;
    void hotKeyPressed(int keyCode, bool mustSay, bool mustPut) override;
    void clearForNewGame() override;

private:
    /// The flower for which the menu was opened.
    int flowerTileFullId = 0;
};

}
