/*
 * Holds the results of a deal and decides what a new set of them means for the panel. setData()
 * compares the new record with the one shown, then completes the running reveal, only refreshes,
 * or ends the old steps and starts again through detectSide() and reveal(). Taps arrive as
 * ActionEvents and leave as clicks or link events, while requests to draw leave as SkinEvents. The
 * record in m_dto may be null, so the public queries that read it test it first.
 */
#include "gamescreen/results/endgamepopup.h"

#include "base/log.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/gametypes.h"

namespace mj {

EndGamePopup::EndGamePopup(View* parent)
    : IEndGamePopup(parent)
{
    for (const char* side : {"s", "w", "n", "e"})
        m_cards.insert(side, new PlayerResults(this));
    listen<ActionEvent>(ActionEvent::ACTION, this,
                        [this](ActionEvent& event) { onSkinAction(event.action(), event.data()); });
    // A step still waiting would otherwise run on a closed panel.
    listen(PopUpEvent::CLOSE, this, [this](Event&) { endSteps(); });
    connect(this, &IEndGamePopup::changed, this, &EndGamePopup::feedParts);
    // The skins of its parts lie with the table's boards, not in its own skin.
    connect(this, &View::disposed, this, [this] {
        for (View* part : findChildren<View*>(Qt::FindDirectChildrenOnly))
            part->dispose();
    });
}

void EndGamePopup::setFbShare(FbShare* part)
{
    // Without this a replaced part that still lives could go on posting the win.
    if (m_fbShare) m_fbShare->disconnect(this);
    if (part)
        connect(part, &FbShare::shareWanted, this, [this] { dispatchSkinEvent(ResultsEvent::POST_WIN); });
    set(m_fbShare, part);
}

void EndGamePopup::feedParts()
{
    m_gameItems->setIsVisibleGameItems(isGameItemsVisible());
    m_gameItems->setIsVisibleOpenWall(isOpenWallVisible());
    m_gameItems->setIsVisibleCoffeeBreak(isCoffeeBreakVisible());
    // The part's enabled state tells whether it is shown already. onshow() starts its fades
    // afresh, so calling it at every change would replay them.
    if (m_fbShare && m_fbShare->isEnabled() != hasFbShare())
        hasFbShare() ? m_fbShare->onshow() : m_fbShare->onhide();
}

void EndGamePopup::onSkinAction(const QString& action, const QVariant& data)
{
    static const QStringList passedOn{PLAY_AGAIN, VIEW_TOUR_RESULTS, "leaveGame", "LinkGame", "ReviewGame"};
    if (action == ON_CLOSE) {
        setIsFolded(!isFolded());
        // "Close" and "Results" are one button: a second tap was meant for the first.
        arrive();
    } else if (passedOn.contains(action)) {
        click(action);
    } else if (action == "linkClick") {
        dispatch(EventExt(EventExt::LINK_CLICK, data, true));
    } else if (action == "hrefClick") {
        dispatch(EventExt(EventExt::LINK_CLICK, QVariantMap{{"type", "helpTipLink"}, {"data", data}}, true));
    } else {
        Log::warn("EndGamePopup", "nobody hears the action {0}", {action});
    }
}

void EndGamePopup::dispatchSkinEvent(const QString& action, const QVariant& data)
{
    dispatch(SkinEvent(SkinEvent::SKIN_EVENT, action, data, true, true));
}

void EndGamePopup::setData(const std::shared_ptr<EndGameDTO>& dto)
{
    setIsReviewBox(dto && (dto->isArchiveGame || dto->gameIsEnded) && !dto->isPractice && dto->imPlayer);
    const auto shown = std::exchange(m_dto, dto);
    // A record is late only if the one shown had no deal state: -1 for deal 3, then 2 for deal 3,
    // completes the reveal, but a further new record for deal 3 starts another.
    const bool isLate = shown != dto && shown && dto && shown->dealState < 0 &&
                        shown->currentDealNumber == dto->currentDealNumber &&
                        shown->gameIsEnded == dto->gameIsEnded;
    if (isLate) complete();
    if (isLate || shown == dto) {
        // The same results again: their snapshot or the winners of their tournament have come.
        Q_EMIT changed();
        if (dto && showsClose()) showButtons();
        return;
    }
    // The waiting steps read m_dto, so they must be gone before a null record returns below or a
    // new reveal plans its own.
    endSteps();
    if (!dto) return;
    detectSide();
    dispatch(Event("dtoUpdated"));
    reveal();
}

void EndGamePopup::displayMoneyCrown(bool show, const QString& text, int)
{
    setIsVisibleRewardPoints(show);
    if (show) setRewardString(text);
}

void EndGamePopup::detectSide()
{
    QList<PlayerGameResultsLVO> winners, others;
    for (const PlayerGameResultsLVO& result : std::as_const(m_dto->gameResultsList))
        (result.isDealWinner ? winners : others) << result;
    // This side stays when there are no winners, or when there is nobody else.
    m_showSide = "s";
    m_showSideAnimate = false;
    // Two or three may win on one tile. Else he has called mahjong without having it.
    const bool isWon =
        m_dto->dealState == Enum::DealState::MAHJONG || m_dto->dealState == Enum::DealState::MAHJONG_SELF;
    // With two winners, one other and no mahjong state, the other one's hand is shown. One winner
    // against three is shown himself, and animated if his points exceed grandHand.
    if (others.size() == 1 && winners.size() > 1 && !isWon) {
        m_showSide = others.last().location;
    } else if (!winners.isEmpty() && !others.isEmpty()) {
        m_showSide = winners.last().location;
        m_showSideAnimate =
            winners.size() == 1 && winners.last().getPoints() > GameTypeInfo::of(gameTypeId()).grandHand;
    }
}

bool EndGamePopup::hasWinnerPoints() const
{
    return m_dto && std::ranges::any_of(std::as_const(m_dto->gameResultsList), [](const auto& result) {
               return result.isDealWinner && result.getPoints() != 0;
           });
}

bool EndGamePopup::hasWinnerWinnings() const
{
    return m_dto && std::ranges::any_of(std::as_const(m_dto->gameResultsList), [](const auto& result) {
               return result.isGameWinner && result.winnings > 0;
           });
}

int EndGamePopup::getSeatSeconds() const
{
    if (!m_dto || !m_dto->isMoney || m_dto->endGameTimerStamp <= 0) return 0;
    if (!GameTypeInfo::of(m_dto->gameTypeId).keepsSeat) return 0;
    // Whole seconds, rounded down: 60 seconds kept and 12.5 passed leave 48. Once the time is up
    // the result stays 0.
    const int passed = int((Scheduler::now() - m_dto->endGameTimerStamp) / 1000);
    return std::max(0, toInt(m_dto->replayReserveSeatTimeout) - passed);
}

}
