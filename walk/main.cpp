#include "bus/applicationfacade.h"
#include "settings/notifconst.h"
#include "settings/platform.h"
#include "shell/clientwindow.h"
#include "shell/startoptions.h"
#include "walk.h"

#include <QGuiApplication>
#include <QRandomGenerator>

#include <csignal>
#include <cstdio>

using namespace mj;

namespace {

/// The server falls silent for ten seconds and comes back, as on a train in a tunnel.
void loseServer(Walk& walk)
{
    const int server = qEnvironmentVariableIntValue("MAHJONG_SERVER_PID");
    if (server <= 0) return;
    ::kill(server, SIGSTOP);
    walk.wait(10000);
    ::kill(server, SIGCONT);
}

void signOut(Walk& walk)
{
    ApplicationFacade::getInstance().notify(NotifConst::COMMAND::LOGOUT);
    walk.expect("submitLogin");
}

void signInEveryWay(Walk& walk)
{
    walk.picture("splash");
    walk.expect("submitLogin");
    walk.picture("login");

    loseServer(walk);
    walk.click("submitGuest");
    walk.expect("alertButton1");
    walk.picture("guest-question");
    walk.click("alertButton2");
    walk.expect("lobbyName");
    walk.picture("lobby-as-guest");
    loseServer(walk);
    walk.expect("lobbyName");
    signOut(walk);
    walk.picture("signed-out");

    const QString name = "Walker" + QString::number(QRandomGenerator::global()->bounded(100000));
    walk.click("openRegister");
    walk.picture("register");
    walk.click("submitRegister");
    walk.picture("register-gaps");
    walk.fill("tiName", name);
    walk.fill("tiPassword", "tiles4ever");
    walk.fill("tiEmail", name.toLower() + "@example.com");
    walk.click("rgGenderF");
    walk.picture("register-filled");
    walk.click("submitRegister");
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
    walk.click("submitLogin");
    walk.expect("lobbyName");
    walk.picture("lobby");
}

void lobbyToTheDoorOfATable(Walk& walk)
{
    walk.click("GamesFun");
    walk.expect("tableRow");
    walk.picture("fun-games");
    walk.click("btnBack");
    walk.expect("lobbyName");
    walk.click("GamesSchool");
    walk.expect("tableRow");
    walk.picture("practice-games");
    walk.click("joinTable");
    walk.wait(2500);
    walk.picture("joined");
}

}

int main(int argc, char** argv)
{
    prepareProcess();
    QGuiApplication application(argc, argv);
    application.setApplicationName("mahjong-walk");
    const QStringList arguments = application.arguments();
    if (!prepareClient(arguments)) return 2;
    const QString folder = arguments.value(arguments.indexOf("--pictures") + 1, "pictures");

    MobileApp root;
    ClientWindow window(root);
    window.show();
    Walk walk(window, folder);
    try {
        signInEveryWay(walk);
        lobbyToTheDoorOfATable(walk);
    } catch (const std::exception& e) {
        std::fprintf(stderr, "The walk ended early: %s\n", e.what());
        return 1;
    }
    return 0;
}
