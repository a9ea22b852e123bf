#pragma once

#include "play/controller/qelgamemediator.h"
#include "variants/rules/variantrules.h"

namespace mj {

/// Fills the controller's hooks for wall, intro and marks from a variant's row. Hong Kong, Taiwanese,
/// European and WS need no more; the other families build on it.
class VariantMediator : public QelGameMediator
{
    Q_OBJECT
public:
    VariantMediator(const VariantRules& rules, QObject* viewComponent);

protected:
    void initialize() override;
    void setWallLength() override;
    void initTableUI(int wallLength = 17, int sideCount = 4) override;
    void setWallDiscardsType() override;
    int calculateWallStartPoint() override;
    void createDeadWall() override;
    void createGameHelperTileSet() override;

    void createIntro() override;
    void removeIntro() override {}

    void newDeal(int dealNumber) override;
    void actionUserSide(const GameMessageModel& message) override;
    void actionStartDeal(const GameMessageModel& message) override;
    void setGameSnapshot(const GameSnapshotModel& snapshot) override;
    void handleRoundWindChanged(const QString& wind) override;
    void actionMakeMove(int userId, const QString& move) override;

    void fromWallToMelded(const QString& side, int tileId, int group = -1, bool plainMode = false,
                          bool asFlower = false) override;
    void fromDeadWallToMelded(int userId, int tileId, int group = -1, bool plainMode = false,
                              bool asFlower = false) override;
    void fromConcealedToMelded(const QString& side, int tileId, bool plainMode = false,
                               bool asFlower = false) override;
    void fromSlotToMelded(int userId, int tileId, bool plainMode = false) override;
    void fromWallToConcealed(const QString& side, int tileId, bool fromEnd = false,
                             bool isSnapshot = false) override;
    void fromDeadWallToConcealed(int userId, int tileId, bool isSnapshot = false) override;

    /// The tile lies in the own hand, and the player may discard it.
    bool mayChooseAbout(const GameTile& tile) const;
    /// Marks all tiles of these kinds until the next deal.
    void light(const QList<int>& kinds);

    const VariantRules& rules;

private:
    void continueIntro();
    void lightMyWind();
    void lightSeatFlower(const QString& side, int tileId);

    /// The table's actions are heard from the dice message until the new wall stands.
    EventDispatcher::ListenerId m_introListener = 0;
};

}
