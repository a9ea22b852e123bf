#pragma once

#include "variants/american/gamemediator_am.h"

namespace mj {

/// The table side of the American variant. qelgamemediator_am.cpp has the play with its jokers and dead
/// hands, qelgamemediator_am_charlestone.cpp the passes before it.
class QelGameMediator_AM : public GameMediator_AM
{
    Q_OBJECT
public:
    using GameMediator_AM::GameMediator_AM;

protected:
    void generateActionButtons() override;
    void setDefaultAutoPassOption() override;
    void onSort_Click(const QString& side) override;
    void clearForNewGame() override;

    void tileClick(GameTile* tile) override;
    void onTileMouseDoubleClick(EventExt& event) override;
    void onGuiActionClick(ActionEvent& event) override;
    void hotKeyPressed(int keyCode, bool mustSay, bool mustPut) override;
    void playerActionMove_kong() override;

    void fromConcealedToSlot(int userId, int tileId) override;
    void fromSlotToMelded(int userId, int tileId, bool plainMode = false) override;
    void fromSlotToConcealed(int userId, int tileId) override;
    void exchangeMeldedOnSlot(const QString& side, int fullId) override;
    void defineJoker(int playerId, int fullId) override;
    void undefineJoker(int playerId, int fullId) override;
    void handIsDead(const QString& side) override;
    void newDeal(int dealNumber) override;
    void deadHand(bool upheld, int targetId, const QString& text) override;
    void showTileMelded(const QString& side, int tileId) override;
    void actionEndShowTile() override;

    bool previsionMove(const GameMessageModel& message) override;
    void setDealState(int state) override;
    void recall(const GameMessageModel& message) override;
    void said(int userId, const QString& text) override;
    void makeMoveSuccess(const QString& move, int tile, int turn) override;
    void makeMoveFailed(const QString& move, int tile, int turn, const ErrorResultDTO* error) override;
    void startCharlestones() override;
    void charlestoneStep(const CharlestoneStep& step) override;
    void charlestone3_OppositeTiles(int playerId, int count) override;
    void endCharlestones() override;
    void fromConcealedToMeldedCharlestone(const QString& side, const QList<int>& tileIds) override;
    void fromMeldedToUserCharlestone(const QString& side, int tileId) override;
    void fromUserToConcealedCharlestone(int userId, const QList<int>& tileIds) override;
    void testToMelded(const QString& side, int tileId) override;
    virtual void updateCharlestonControlPopupContent();

private:
    void showJokerMenu(const GameTile& joker, bool isDefined);
    void onJokerMenu(const QString& choice);
    void redeemJoker(int fullId);
    void redeemByKey();
    void removeDefineJokerPopup();
    void removeDeadHandConfirmation();

    void selectForCharlestone(GameTile& tile);
    /// The last pass takes the smaller of two counts, and he hasn't heard both.
    bool lastCountIsOpen() const;
    int passedCount() const;
    /// So many tiles are to go in this pass.
    int passSize(const CharlestoneStep& step) const;
    qsizetype countInHand(int fullId) const;
    void putCharlestones();
    void putUnanswered();
    void goOnChoosing();
    void onCharlestoneAnswer(const QVariantMap& answer);
    /// False for a key that the Charleston doesn't use.
    bool onCharlestoneKey(int keyCode);
    void closeCharlestonePopup();
    void finishCharlestones();
    void animateCharlestone();

    /// The bubbles about dead hands, by side, until the next deal.
    QMap<QString, QString> m_deadHandNotices;
    /// What the next notice of a dead hand is to begin with: who has called it, or why the one that he called
    /// isn't dead.
    QString m_refutation;
    /// Pending while another tap would be the second of the one that asked for a joker.
    quint64 m_justRedeemed = 0;
    /// The joker for which a menu was opened.
    int menuJoker_tileFullId = 0;
    /// The steps whose arrows were last shown, and whose tiles last went into the hands.
    int lastAnimatedCharlestone = -1;
    int lastCharlestoneFinished = -1;
    bool hasPutButton = false;
    /// The tiles of this pass were sent; blind ones never show in the row, so the row can't tell.
    bool m_hasPut = false;
    /// He has come back and not heard since how many tiles these have chosen for the last pass.
    QStringList m_untoldCounts;
    /// The tiles of this pass that the server has taken. It shows them only when all are there.
    QList<int> m_passed;
    /// Those among them that had no answer. If such a tile was taken, the next one like it would be, too,
    /// until the pass is complete: so they go again only after all others.
    QList<int> m_unanswered;
};

}
