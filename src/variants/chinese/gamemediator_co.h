#pragma once

#include "variants/rules/variantmediator.h"

namespace mj {

/// The rules layer of Chinese Official. Before the first move the server names the players one after the
/// other, and each says how many of his flowers he wants replaced.
class GameMediator_CO : public VariantMediator
{
    Q_OBJECT
public:
    using VariantMediator::VariantMediator;

protected:
    void callReplaceFlowers(int count);
    /// "start" opens the phase; any other text closes it.
    virtual void replaceFlowers(const QString& text);
    /// A seat wind, or "repeat" for the last one again.
    virtual void replaceFlowersSide(const QString& side);

    void preGameAction(const GameMessageModel& message) override;
    void dispatch(const GameMessageModel& message) override;
    void setDealState(int state) override;
    void fromConcealedToMelded(const QString& side, int tileId, bool plainMode = false,
                               bool asFlower = false) override;

    /// The table shows the phase.
    bool replaceFlowersIsActive = false;
    /// The next tile that leaves a hand for the table is being replaced.
    bool replaceFlowerInProgress = false;
    /// Since the phase began: who has come later can't know.
    bool somebodyWasAsked = true;
    QString lastSideReplacedFlower = "e";

private:
    /// The player whom the message names has so many seconds to answer.
    void askForFlowers(const GameMessageModel& message, int seconds);

    /// The same as far as the look-ahead has come, which is often a whole phase further.
    bool m_phaseAhead = false;
    bool somebodyReplacedFlower = false;
};

}
