/*
 * Leads a guest from the lobby through rankings, tips, notices and an invitation, taking pictures
 * on the way. The rankings and the tips each end with btnBack, so that the next part finds its
 * starting point. The notices come last, because the accepted invitation leaves the guest in a
 * waiting room. The control lines set up what is to be sent or dropped, and the waits after them
 * look for the effect on the screen.
 */
#include "walk.h"

#include "bus/notifier.h"
#include "models/requests/popuprequests.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace mj;

namespace {

/// Invitations and notices come with the lobby's poll.
constexpr int LongestPollMs = 40000;

void throughTheRankings(Walk& walk)
{
    walk.expect("lobbyName");
    walk.picture("lobby");
    // Layouts differ in the way in: where communityClicked is not found, navigation3 is taken.
    walk.click(walk.driver().find("communityClicked") ? "communityClicked" : "navigation3");
    walk.expect("top100Row0");
    walk.expect("marathonRow0");
    walk.picture("rankings");
    walk.click("top100Type");
    walk.picture("game-types");
    walk.click("top100Type1");
    // After the first lost answer the client asks once more.
    walk.control("call=Community.GetCurrentMarathonScores&fault=drop&times=2");
    walk.click("marathonType");
    walk.click("marathonType2");
    // times=2 uses up the first request and the client's own repeat, so the failure reaches the
    // screen. The request made by tryAgain is the third and gets its rows.
    walk.expect("list_failed");
    walk.picture("marathon-failed");
    walk.click("tryAgain");
    walk.expect("marathonRow0");
    walk.click("btnBack");
}

void throughTheTips(Walk& walk)
{
    walk.click("menuTips");
    walk.expect("tip0");
    walk.picture("tips");
    walk.click("tip1");
    walk.expect("tipText");
    walk.picture("tip-text");
    walk.click("btnBack");
    walk.click("tip3");
    walk.expect("tipPicture");
    walk.picture("tip-picture");
    walk.click("btnBack");
    walk.expect("tip0");
    walk.click("btnBack");
}

void throughTheNotices(Walk& walk)
{
    walk.control("announce=email");
    // The poll has to come round before the question can show, hence the long wait.
    walk.expect("tiEmail", LongestPollMs);
    walk.fill("tiEmail", "ann@example.org");
    walk.picture("address");
    walk.click("btnSubmit");
    walk.expect("emailThanks");
    walk.picture("address-thanks");
    walk.click("btnClose");
    walk.expectGone("emailThanks");

    // No result board of a phone has the button that asks for it.
    Notifier::notify(
        NotifConst::COMMAND::SHOW_POPUP,
        {PopupMediators::ARCHIVE_LINK, QVariantMap{{"gameName", "Jade Garden"}, {"gameID", 500123}}});
    walk.click("btnCopy");
    walk.picture("archive-link");
    if (!QGuiApplication::clipboard()->text().contains("?GameId=")) walk.fail("the link was not copied");
    walk.click("btnSubmit");

    walk.control("company=never&announce=invitation");
    walk.expect("btnDecline", LongestPollMs);
    walk.picture("invitation");
    walk.click("btnDecline");
    walk.expectGone("btnDecline");
    // Declining has closed the first invitation, so accepting needs another one, and another poll.
    walk.control("announce=invitation");
    walk.click("btnAccept", LongestPollMs);
    walk.expect("waitingUser1");
    walk.picture("invited");
}

const Way way("community", [](Walk& walk) {
    walk.enterAsGuest();
    walk.control("lobby=still");
    throughTheRankings(walk);
    throughTheTips(walk);
    throughTheNotices(walk);
});

}
