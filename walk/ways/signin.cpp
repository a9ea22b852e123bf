/*
 * Signs in as a guest, as a newly registered player and with a password, while the server falls
 * silent in the middle of it. The name and password made up for the registration are used again
 * for the last login, so that part depends on the one before. Between the ways, signOut leads back
 * to the login screen.
 */
#include "walk.h"

#include "bus/notifier.h"
#include "settings/vocabulary/notifconst.h"

#include <QRandomGenerator>

#include <csignal>

using namespace mj;

namespace {

/// The server falls silent for ten seconds and comes back, as on a train in a tunnel; the button is tapped in
/// there.
void clickWithoutServer(Walk& walk, const QString& button = {})
{
    // Gives 0 if the variable isn't set: the button is then tapped with the server running, and
    // there is no wait.
    const int server = qEnvironmentVariableIntValue("MAHJONG_SERVER_PID");
    if (server > 0) ::kill(server, SIGSTOP);
    if (!button.isEmpty()) walk.click(button);
    if (server <= 0) return;
    walk.wait(10000);
    ::kill(server, SIGCONT);
}

void signOut(Walk& walk)
{
    Notifier::notify(NotifConst::COMMAND::LOGOUT);
    walk.expect("submitLogin");
}

void signInEveryWay(Walk& walk)
{
    walk.picture("splash");
    walk.expect("submitLogin");
    walk.picture("login");

    walk.click("submitGuest");
    walk.expect("alertButton1");
    walk.picture("guest-question");
    clickWithoutServer(walk, "alertButton2");
    walk.expect("lobbyName");
    walk.picture("lobby-as-guest");
    // Without a button the server is silent while he just stands in the lobby, which has to
    // survive that.
    clickWithoutServer(walk);
    walk.expect("lobbyName");
    signOut(walk);
    walk.picture("signed-out");

    // A random number makes a clash unlikely with a name that an earlier run has registered on the
    // same server.
    const QString name = "Walker" + QString::number(QRandomGenerator::global()->bounded(100000));
    walk.click("openRegister");
    walk.picture("register");
    // Sent empty on purpose, to picture how the form marks its gaps.
    walk.click("submitRegister");
    walk.picture("register-gaps");
    walk.fill("tiName", name);
    walk.fill("tiPassword", "tiles4ever");
    walk.fill("tiEmail", name.toLower() + "@example.com");
    walk.click("rgGenderF");
    walk.picture("register-filled");
    clickWithoutServer(walk, "submitRegister");
    walk.expect("lobbyName");
    walk.picture("lobby-as-new-player");
    signOut(walk);

    walk.fill("tiName", name);
    walk.fill("tiPassword", "wrong");
    walk.click("submitLogin");
    walk.expect("alertButton4");
    walk.picture("wrong-password");
    walk.click("alertButton4");
    walk.expectGone("alertButton4");
    walk.fill("tiPassword", "tiles4ever");
    clickWithoutServer(walk, "submitLogin");
    walk.expect("lobbyName");
    walk.picture("lobby");
}

const Way way("signin", signInEveryWay);

}
