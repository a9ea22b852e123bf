#pragma once

#include "base/scheduler.h"
#include "variants/japanese/gamemediator_rcr.h"

namespace mj {

/// The table side of RCR and JM: the Japanese words, riichi, the dora on the wall, the counters, and the
/// check before a chow.
class QelGameMediator_RCR : public GameMediator_RCR
{
    Q_OBJECT
public:
    using GameMediator_RCR::GameMediator_RCR;

protected:
    void initUI() override;
    void generateActionButtons() override;
    void hotKeyPressed(int keyCode, bool mustSay, bool mustPut) override;
    void newDeal(int dealNumber) override;
    void setGameSnapshot(const GameSnapshotModel& snapshot) override;
    void handleRoundWindChanged(const QString& wind) override;
    void actionWrongMove(int userId, const QString& move) override;
    void updateGameHelper(const QList<int>& alsoVisible = {}) override;

    void playerActionMove_chow() override;
    void fromConcealedToSlot(int userId, int tileId) override;
    void fromSlotToDiscards(int userId, int tileId) override;
    void fromSlotToMelded(int userId, int tileId, bool plainMode = false) override;

    void doraIndicator(int fullId, bool animate = true) override;
    void uraDora(int fullId, bool animate = true) override;
    virtual int doraOf(int indicator) const;

    void ready(int userId, int tileId, bool animate = true) override;
    void setReadyCounter(int count) override;
    void showCounter(int value) override;
    void JM_DealerChanged(int value) override;
    void renchan(int value) override;

private:
    /// Both take a place counted from the wall's break.
    void animateDora(int place, int fullId);
    void displayDora(int place, int fullId);
    GameTile* wallTile(int place) const;
    void unlockTwin();

    bool doraAnimatedThisDeal = false;
    /// The kind that is locked against being swapped for a claimed one; 0 for none.
    int client_lockedTileId = 0;
    Scheduler::Id m_doraReturn = 0;
};

}
