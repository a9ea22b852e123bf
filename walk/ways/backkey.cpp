/*
 * Checks that the back key takes away one layer at a time, before the login, in the lobby and on a
 * question to a guest. The checks go through back(), which wants the top layer gone and the one
 * beneath still there. The scenes share one session, so the failed login has to come before the
 * guest enters.
 */
#include "walk.h"

#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

using namespace mj;

namespace {

/// The back key takes `gone` away, and what lay beneath it stays.
void back(Walk& walk, const QString& gone, const QString& stays)
{
    // The layer has to be there before the key is pressed, or the key would go to what lies
    // beneath.
    walk.expect(gone);
    walk.driver().key(Qt::Key_Back);
    walk.expectGone(gone);
    walk.expect(stays);
}

void openAndLeave(Walk& walk, const QString& button, const QString& part)
{
    walk.click(button);
    back(walk, part, "lobbyName");
}

void beforeTheLogin(Walk& walk)
{
    walk.expect("submitLogin");
    walk.expectGone("splash");
    walk.fill("tiName", "Nobody");
    walk.fill("tiPassword", "wrong");
    walk.click("submitLogin");
    back(walk, "alertButton4", "submitLogin");
}

void inTheLobby(Walk& walk)
{
    walk.click("menuSettings");
    // The list of languages lies over the settings, so it takes two presses to reach the lobby.
    walk.click("cbtnLanguages");
    back(walk, "langsList30", "tab_basic");
    back(walk, "tab_basic", "lobbyName");

    walk.click("menuTips");
    walk.click("tip1");
    back(walk, "tipText", "tip1");
    back(walk, "tip1", "lobbyName");

    openAndLeave(walk, "cashier", "btnBack");
    openAndLeave(walk, "friendsAndChats", "publicChat");
    openAndLeave(walk, "Tournaments", "tourTab1");
    // Home screens differ in how they lead to the community; the button that is present is used.
    openAndLeave(walk, walk.driver().find("communityClicked") ? "communityClicked" : "navigation3",
                 "top100Row0");

    // With nothing open the key asks whether to quit, and a second press takes back the question
    // instead of quitting.
    walk.driver().key(Qt::Key_Back);
    walk.expect("alertButton1");
    walk.picture("quit");
    back(walk, "alertButton1", "lobbyName");
}

void asAGuestWhoPlays(Walk& walk)
{
    // The wins are written straight into the model, so no game has to be played; the notification
    // then makes the client look at them.
    Notifier::need<UserProxy>()->playerInfo()->statistics()->dto()->LastMonthGmWon = 3;
    Notifier::notify(NotifConst::MODEL::USER::USER_DATA_GET_SUCCESS, nullptr);
    walk.expect("alertButton2");
    walk.picture("please-register");
    back(walk, "alertButton2", "lobbyName");
}

const Way way("backkey", [](Walk& walk) {
    beforeTheLogin(walk);
    walk.enterAsGuest();
    inTheLobby(walk);
    asAGuestWhoPlays(walk);
});

}
