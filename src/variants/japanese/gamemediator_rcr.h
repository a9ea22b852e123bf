#pragma once

#include "variants/rules/variantmediator.h"

namespace mj {

/// The rules layer of the Japanese variants: it keeps the books on dora, riichi and the counters.
class GameMediator_RCR : public VariantMediator
{
    Q_OBJECT
public:
    using VariantMediator::VariantMediator;

    /// The riichi bets on the table.
    int readyCounter() const { return m_readyCounter; }

protected:
    virtual void setReadyCounter(int count) { m_readyCounter = count; }

    void newDeal(int dealNumber) override;
    /// Tsumo and ron are two buttons.
    QString convertMJStoMJ(const QString& moves) const override { return moves; }
    void dispatch(const GameMessageModel& message) override;
    void setGameSnapshot(const GameSnapshotModel& snapshot) override;
    void processGameSnapshotTile(const TileDescrModel& tile) override;

    virtual void doraIndicator(int fullId, bool animate = true);
    virtual void uraDora(int fullId, bool animate = true);
    virtual void ready(int userId, int tileId, bool animate = true);
    virtual void showCounter(int value) { jmCounter = value; }
    virtual void JM_DealerChanged(int /*value*/) {}
    virtual void renchan(int value) { renchanCounter = value; }

    /// Stacks of the dead wall before the first indicator, less one.
    virtual int firstDoraCount() const { return 1; }

    /// Each is firstDoraCount() and the indicators of its kind that are open; they tell the next one's place.
    int doraCount = 1;
    int uraDoraCount = 1;
    /// The kinds of all open indicators.
    QList<int> doraIds;
    int jmCounter = 0;
    int renchanCounter = 0;

private:
    int m_readyCounter = 0;
};

}
