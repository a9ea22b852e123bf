/*
 * Answers what the player does on the results panel and on the boards at the table. Clicks on the
 * panel, actions of the boards and SkinEvents each have a dispatcher that turns them into
 * notifications, snapshot requests or calls on the table's boards. Parts drawn by the panel pass
 * through onSkinEvent() to the table, if there is one. viewHand() and followFold() share
 * m_viewedSide and m_isFolded, so that the chosen hand returns when the panel unfolds.
 */
#include "base/log.h"
#include "models/requests/chatrequests.h"
#include "models/requests/gamerequests.h"
#include "models/requests/infotablvo.h"
#include "models/requests/playgamevo.h"
#include "models/requests/uploadtracerequest.h"
#include "models/tournament/tournamentmodel.h"
#include "play/results/endgamepopupbasicmediator.h"
#include "session/game/gameproxy.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/userproxy.h"
#include "settings/config/configenum.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/menuconst.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "table/space/space.h"

namespace mj {

namespace {

/// One more stream of chips flies for each so many of the entry fee.
constexpr int ChipsPerStream = 500;

// Gives only the query, without a question mark: OPEN_PAGE takes it as it is, while shareWin()
// puts the mark in front.
QString archiveQuery(const OnlineGameModel& game)
{
    return "GameId=" + CoreSettings::gameIdEncode(QString::number(game.gameID()));
}

}

void EndGamePopupBasicMediator::onPanelClick(const QVariantMap& wish)
{
    using namespace NotifConst;
    // Several of these drop this mediator on their way.
    const auto alive = hold();
    const QString action = wish["action"].toString();
    if (action == "playerInfo") {
        notify(
            COMMAND::NAVSYSTEM::CHANGE_INFO_TAB,
            std::make_shared<InfoTabLVO>(InfoTabLVO{MenuConst::InfoTab::PLAYER_INFO_ID, {}, wish["param"]}));
    } else if (action == "viewHand") {
        viewHand(wish["param"].toString(), wish["animate"].toBool());
    } else if (action == "next") {
        // Deals count from 0, so of 4 deals the last is number 3: there 3 + 1 < 4 fails and the
        // click does nothing. The step starts from the deal last asked for, so quick taps go on
        // even before an answer has come.
        if (m_dealNumberSnapshot + 1 < m_gameData.totalDealsCount)
            callDealSnapshot(m_dealNumberSnapshot + 1, "Failed.Deal");
    } else if (action == "prev") {
        if (m_dealNumberSnapshot > 0) callDealSnapshot(m_dealNumberSnapshot - 1, "Failed.Deal");
    } else if (action == "nextDeal") {
        notify(NotifConst::GAME::CALL_NEXT_DEAL);
        closePopup();
    } else if (action == "playAgain") {
        showTrace("PlayAgain pressed.  ");
        // The trace goes first, because it reads the joined game and playAgain() ends by sending
        // the exit from it.
        callUploadTrace("playAgain");
        playAgain(Enum::GameMode::Fun);
    } else if (action == "leaveGame") {
        showTrace("leaveGame pressed.  ");
        notify(MEDIATOR::LEAVE_GAME_CLICK);
    } else if (action == "ReviewGame") {
        notify(SYSTEM::OPEN_PAGE, ConfigEnum::pages::GameArchive, archiveQuery(joinedGame()));
    } else if (action == "LinkGame") {
        notify(COMMAND::SHOW_POPUP,
               {PopupMediators::ARCHIVE_LINK,
                QVariantMap{{"gameName", joinedGame().name()}, {"gameID", joinedGame().gameID()}}});
    } else if (action == "close") {
        closePopup();
    } else if (action == "viewOfficialTourResults") {
        openTourResults();
    } else {
        Log::warn(Category, "nobody hears the click {0}", {action});
    }
}

void EndGamePopupBasicMediator::onBoardAction(const QString& action, const QVariant& data)
{
    // Playing again sends the exit from the game while this method is still running, so the
    // mediator is kept alive here as in onPanelClick().
    const auto alive = hold();
    if (action == IGameResults::VIEW_HAND) {
        viewHand(data.toString(), false);
    } else if (action == IGameResults::PLAY_AGAIN) {
        showTrace("PlayAgain pressed.  ");
        // Practice is tested before money, so a practice game leads to School whatever isMoney()
        // says.
        playAgain(joinedGame().practiceLevel() > 0 ? Enum::GameMode::School
                  : joinedGame().isMoney()         ? Enum::GameMode::Cash
                                                   : Enum::GameMode::Fun);
    } else if (action == IGameResults::TOUR_RESULTS) {
        openTourResults();
    }
}

void EndGamePopupBasicMediator::onSkinEvent(const QString& action, const QVariant& data)
{
    using namespace ResultsEvent;
    // These three need no table and are answered before the test for one. Everything below is
    // drawn on the boards.
    if (action == COFFEE_BREAK) return notify(NotifConst::GAME::CALL_GAME_ITEM, Enum::GameItem::COFFEE_BREAK);
    if (action == OPEN_WALL) return notify(NotifConst::GAME::CALL_GAME_ITEM, Enum::GameItem::OPEN_WALL);
    if (action == POST_WIN) return shareWin();
    if (!m_gameTable) return;

    IGameResults& boards = m_gameTable->gameResults;
    // This is null if the data hold a string or a map instead of an object.
    auto* part = data.value<QObject*>();
    if (action == DISPLAY_PLAYER) {
        boards.showPlayerBox(data.toString());
    } else if (action == UPDATE_PLAYER_RESULTS && part) {
        // The part is required here because its location is read at once to find the box it
        // belongs to.
        boards.updatePlayerBox(part->property("location").toString(), part);
    } else if (action == DISPLAY_HAND_DETAILS) {
        boards.showHandDetails();
    } else if (action == UPDATE_HAND_DETAILS) {
        boards.updateHandDetails(part);
    } else if (action == UPDATE_HAND_VALUE) {
        boards.updateHandValue(part);
    } else if (action == PLACE_HAND_DETAILS) {
        boards.placeHandDetails(data.toString());
    } else if (action == DISPLAY_PLAY_AGAIN) {
        boards.showPlayAgain(part);
    } else if (action == DISPLAY_TOUR_RESULTS) {
        boards.showTourResults(part);
    } else if (action == SHOW_TRANSFER) {
        const QVariantMap transfer = data.toMap();
        const QString type = transfer["type"].toString();
        // An entry fee of 1500 gives 1500 / 500 = 3 streams. A small fee or none still gives one,
        // and so does a transfer of another type than chips.
        const int repeat = type == "chip" ? std::max(1, toInt(joinedGame().entryFee() / ChipsPerStream)) : 1;
        boards.showTransfer(transfer["loseA"].toStringList(), transfer["winA"].toStringList(), type, repeat);
    }
}

void EndGamePopupBasicMediator::viewHand(const QString& side, bool animate)
{
    // Remembered for followFold(), which turns the table back to this side when the cards return.
    m_viewedSide = side;
    m_gui->setSelectedSide(side);
    notify(NotifConst::VIEW::VIEW_HAND, {side, animate});
}

void EndGamePopupBasicMediator::followFold()
{
    const bool isFolded = m_gui->isFolded();
    // The panel's changed() also comes for other fields, so only a real change of the fold goes
    // on. The exchange stands first in the condition, so the new state is stored even without a
    // table.
    if (std::exchange(m_isFolded, isFolded) == isFolded || !m_gameTable) return;
    m_gameTable->gameResults.stepAside(isFolded);
    // The table is looked at from the own seat, and the cards come back as they were.
    notify(NotifConst::VIEW::VIEW_HAND, {isFolded ? Enum::Side::SOUTH.str() : m_viewedSide, false});
}

void EndGamePopupBasicMediator::playAgain(int gameMode)
{
    namespace GAMES = NotifConst::COMMAND::GAMES;
    const OnlineGameModel& game = joinedGame();
    // The request is filled before the exit is sent, since joinedGame() throws once no table is
    // joined.
    const PlayGameVO request{game.gameTypeId(), gameMode, {game.gameID(), game.roomID(), game.name()}};
    notify(request.gameTypeId == Enum::GameType::AS ? GAMES::PLAY_A_GAME : GAMES::PLAY_AGAIN, request);
    notify(GAMES::EXIT_GAME, GAMES::GAME_ONLY);
}

void EndGamePopupBasicMediator::openTourResults()
{
    // Without a joined tournament there is no id to open the page with, and the click has no
    // effect.
    if (const auto tournament = tourProxy().joinedTournament())
        notify(NotifConst::SYSTEM::OPEN_PAGE, ConfigEnum::pages::OfficialTourResults,
               QString("tourId=%1&round=%2")
                   .arg(tournament->RefOfficialTourId())
                   .arg(tournament->RefOfficialTourRound()));
}

void EndGamePopupBasicMediator::shareWin()
{
    // The offer is withdrawn before the feed is built, so one tap can't be followed by a second
    // for the same offer.
    m_gui->setHasFbShare(false);
    const OnlineGameModel& game = joinedGame();
    const QString type = QString::number(game.gameTypeId());
    const QString rules =
        Res::getValue("Enum.GameTypeShort." + type) + " (" + Res::getValue("Enum.GameTypes." + type) + ')';
    FeedVO feed{.name = Res::getValue("Lobby.Bubbles.GameWinFBm"),
                .link = "?promo=PWAG",
                .description =
                    Res::getValue("Lobby.Bubbles.GameWinFBn")
                        .replace("%%gameType%%", rules)
                        .replace("%%playerName%%", userProxy().playerInfo()->profile()->userName()),
                .pictureURL = "images/fb_win.jpg"};
    // A practice game keeps the promo link set above. Other games link to their own page in the
    // archive, which is a full address and is therefore marked as absolute.
    if (game.practiceLevel() == 0) {
        feed.link = CoreSettings::getConfigPageUrl(ConfigEnum::pages::GameArchive) + '?' + archiveQuery(game);
        feed.linkType = "absolute";
        feed.caption = Res::getValue("Lobby.Bubbles.GameWinFBd");
    }
    notify(NotifConst::MEDIATOR::SOCIAL_SHARE, {"no", feed});
}

void EndGamePopupBasicMediator::callUploadTrace(const QString& reason)
{
    guarded(Category, "callUploadTrace()", [&] {
        const int status = gameProxy().whereabouts.status();
        // The status is traced for everybody, but only a player's own table leads to an upload.
        showTrace(QString("UploadTrace EndGamePopup: gameProxy._myStatusInGame=%1").arg(status));
        if (status != Enum::GameUserStatus::PLAYER) return;
        notify(NotifConst::COMMAND::UPLOAD_TRACE_INFO, {joinedGame().gameID(), -1, joinedGame().name(),
                                                        int(userProxy().playerInfo()->userID()), reason});
    });
}

void EndGamePopupBasicMediator::closePopup()
{
    // This only asks for the removal. The panel itself is closed in onDropped(), when the mediator
    // goes.
    notify(NotifConst::COMMAND::REMOVE_END_GAME_POPUP);
}

}
