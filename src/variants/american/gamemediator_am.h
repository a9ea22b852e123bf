#pragma once

#include "variants/american/charlestonestep.h"
#include "variants/rules/variantmediator.h"

namespace mj {

/// The rules layer of the American variant: it follows the Charleston, the redemption of a joker and the
/// verdict on a dead hand.
class GameMediator_AM : public VariantMediator
{
    Q_OBJECT
public:
    using VariantMediator::VariantMediator;

protected:
    /// A defined joker's full id is this and the kind that it stands for.
    static constexpr int DefinedJoker = 400;

    void preGameAction(const GameMessageModel& message) override;
    void setMoveNow(int peek, const QString& type, int playerId = 0, int tileId = 0) override;
    void dispatch(const GameMessageModel& message) override;
    void actionStartDeal(const GameMessageModel& message) override;
    void setDealState(int state) override;
    void actionWrongMove(int userId, const QString& move) override;
    /// By a verdict, or because it has declared a false mahjong.
    virtual void handIsDead(const QString& /*side*/) {}
    /// How the tiles of a dead hand lie.
    static constexpr int ClosedAndRed = 301;
    void showTileArr(const QString& side, const QList<int>& tileIds) override;
    void actionEndShowTile() override;
    void createGameHelperTileSet() override;

    virtual void preStartCharlestones();
    virtual void startCharlestones();
    /// A pass or a question begins.
    virtual void charlestoneStep(const CharlestoneStep& step) { currentCharlestone = step.state; }
    virtual void charlestone3_OppositeTiles(int playerId, int count);
    virtual void endCharlestones();
    virtual void fromConcealedToMeldedCharlestone(const QString& side, const QList<int>& tileIds) = 0;
    virtual void fromMeldedToUserCharlestone(const QString& side, int tileId) = 0;
    virtual void fromUserToConcealedCharlestone(int userId, const QList<int>& tileIds) = 0;
    virtual void testToMelded(const QString& side, int tileId) = 0;

    virtual void defineJoker(int playerId, int fullId) = 0;
    virtual void undefineJoker(int playerId, int fullId) = 0;
    virtual void exchangeMeldedOnSlot(const QString& side, int fullId) = 0;
    virtual void deadHand(bool upheld, int targetId, const QString& text);

    /// One of Enum::DealState; -1 after the Charleston.
    int currentCharlestone = 0;
    int numOfTilesForCharlestone3 = 3;
    bool redeemInProgress = false;
    int redeemDefinedJokerFullID_Clicked = -1;
    /// The player whose hand is dead if it is the next one to be shown: the one who was called dead, or the
    /// one who has called him in vain. 0 when the play has gone on.
    int calledHand = 0;

private:
    void changeJokers(const GameMessageModel& message, void (GameMediator_AM::*change)(int, int));

    /// The tiles of a redemption pass through the slot, which gives nobody a move.
    bool m_moveNowIsFrozen = false;
};

}
