/*
 * Connects the community screen with the session. The view's actions ask for a top list or for
 * marathon results, and notifications bring the answers later. A top list that TopPlayersManager
 * already holds is shown at once; otherwise the updater is hurried, and the answer leads to
 * onTop100(), which looks in the same manager again. Since answers come in their own time, their
 * handlers check that there is still a screen to fill.
 */
#include "lobby/community/communitymediator.h"

#include "base/log.h"
#include "models/requests/answers.h"
#include "models/tournament/tourscoreresultsmodel.h"
#include "session/calls.h"
#include "session/social/topplayersmanager.h"
#include "session/social/topplayersmanagerupdater.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/userproxy.h"
#include "settings/collections/marathontypescollection.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

CommunityMediator::CommunityMediator(const QVariant& data)
    : ScreenMediator(NAME)
    , m_firstType(data.toMap()["gameTypeId"].toInt())
    , m_soughtPlayer(data.toMap()["playerId"].toInt())
{
    namespace COMMUNITY = NotifConst::MODEL::COMMUNITY;
    // Data without a gameTypeId gives 0, which counts as no choice; then the rating type from the
    // player's settings takes its place.
    reporting("net.kelstrom.game.mahjong.view.CommunityBaseMediator.CommunityTabMediator()", [this] {
        if (!m_firstType)
            m_firstType = required(required(need<UserProxy>()->playerInfo())->settings())->ratingID();
    });
    onAction(Community::HOME_CLICK, [] { changeScreen(MEnum::Screen::LOBBY); });
    onAction(Community::GET_TOP_100, &CommunityMediator::showTop100);
    onAction(Community::GET_MARATHON_RESULTS,
             [](const QVariant& type) { need<TournamentProxy>()->GetTourScoreResults(type.toInt()); });

    // Those who keep the lists have heard it before.
    on(NotifConst::MODEL::USER::GET_COMMUNITY_INFO_SUCCESS,
       [this](const CommunityAnswer& answer) { onTop100(answer.gameTypeId); });
    // A failure takes the same path as a success, so a list that the manager still holds is shown
    // before the screen is told that there is none.
    on(NotifConst::MODEL::USER::GET_COMMUNITY_INFO_FAILED, &CommunityMediator::onTop100);
    on(COMMUNITY::TOUR_SCORE_RESULTS_SUCCESS, [this](const std::shared_ptr<TourScoreResultsModel>& results) {
        if (!results) return Log::warn(name(), "handleNotification(): the results list is empty");
        if (screen()) screen()->setRecentWinners(results->list());
    });
    on(COMMUNITY::TOUR_SCORE_RESULTS_FAILED, [this] {
        if (screen()) screen()->marathonFailed();
    });
}

void CommunityMediator::onViewAdded(Community& view)
{
    const auto user = need<UserProxy>();
    const PartnerSettings& edition = user->partnerSettings();
    QVariantList gameTypes;
    for (const QVariant& type : edition.gameTypes ? edition.gameTypes->items() : QVariantList()) {
        // The entry is a copy, so adding the label leaves the edition's own list as it is.
        QVariantMap entry = type.toMap();
        entry["label"] = entry["name"];
        gameTypes << entry;
    }
    const QVariantList marathonTypes = MarathonTypesCollection::getInstance().items();
    const auto player = user->playerInfo();

    // 0 stands for a player who isn't known yet.
    view.myUserId = player ? int(player->userID()) : 0;
    view.soughtUserId = m_soughtPlayer;
    view.cashMode = edition.useCash();
    view.setFilters(gameTypes, marathonTypes);
    // The edition may not list what he likes best.
    if (edition.gameTypes)
        view.setSelectedGameTypeTop100(
            gameTypes.value(std::max(0, edition.gameTypes->getIndex(m_firstType))).toMap());
    // With an empty collection value(0) gives an invalid QVariant and so an empty map, where at(0)
    // would be out of range.
    view.setSelectedGameTypeMarathon(marathonTypes.value(0).toMap());
}

void CommunityMediator::showTop100(const QVariant& gameType)
{
    if (const auto top = TopPlayersManager::instance().getTop(gameType.toUInt()))
        screen()->setTop100(*top);
    else
        TopPlayersManagerUpdater::instance().hurry(gameType.toUInt());
}

void CommunityMediator::onTop100(int gameType)
{
    // The player may have left or turned to another game type meanwhile; an answer that the screen
    // no longer waits for must not replace what it shows.
    if (!screen() || !screen()->isWaitingForTop100(gameType)) return;
    if (const auto top = TopPlayersManager::instance().getTop(uint(gameType)))
        screen()->setTop100(*top);
    else
        screen()->top100Failed();
}

}
