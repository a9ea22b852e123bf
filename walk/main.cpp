#include "bus/applicationfacade.h"
#include "models/game/onlinegamemodel.h"
#include "models/requests/popuprequests.h"
#include "remote/network.h"
#include "remote/sendlvo.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "shell/clientwindow.h"
#include "shell/startoptions.h"
#include "walk.h"

#include <QGuiApplication>
#include <QRandomGenerator>

#include <csignal>
#include <cstdio>

using namespace mj;

namespace {

/// The server falls silent for ten seconds and comes back, as on a train in a tunnel; the button is tapped in
/// there.
void clickWithoutServer(Walk& walk, const QString& button = {})
{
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
    clickWithoutServer(walk);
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

/// The server's next answer to a call goes wrong: see server::Faults.
void order(Walk& walk, const QString& call, const QString& fault, int value = 0)
{
    const QString address = "%1control?call=%2&fault=%3&value=%4";
    const QUrl url = address.arg(CoreSettings::Config.Root, call, fault).arg(value);
    bool isHeard = false;
    Network::send("POST", QNetworkRequest(url), {}, [&](const Network::Answer&) { isHeard = true; });
    while (!isHeard)
        walk.wait(10);
}

void throughTheGamesList(Walk& walk)
{
    order(walk, "GameList.GetGames", "delay", 2000);
    walk.click("GamesFun");
    walk.expect("statusMessage");
    walk.picture("games-busy");
    walk.expect("tableRow0");
    if (walk.driver().waitFor("gotIt", 2000)) {
        walk.picture("games-help");
        walk.click("gotIt");
    } else if (walk.driver().find("cbtnGameTypes")) {
        walk.click("cbtnGameTypes");
    }
    walk.expectGone("gotIt");
    walk.picture("games-types");
    walk.click("gameType0");
    walk.expect("tableRow0");
    walk.picture("games-full");
    walk.click("tableRow1");
    walk.picture("games-details");
    walk.click("rules");
    walk.picture("games-rules");
    walk.click("gameRules");

    order(walk, "GameList.GetGames", "error");
    walk.click("switchMode");
    walk.expect("tryAgain");
    walk.picture("games-failed");
    walk.click("tryAgain");
    walk.expect("tableRow0");
    walk.picture("games-practice");
    walk.click("btnBack");
    walk.click("GamesMy");
    walk.expect("statusMessage");
    walk.picture("games-empty");
    walk.click("btnBack");
}

void show(Walk& walk, const QString& popup, const QString& item, const QString& answer)
{
    walk.expect(item);
    walk.picture(popup);
    walk.click(answer);
    walk.expectGone(item);
}

void throughThePopups(Walk& walk)
{
    walk.click("menuQuit");
    show(walk, "quit", "alertButton1", "alertButton2");

    // More than half of a new player's chips.
    const auto request = std::make_shared<SendLVO>();
    request->entryFee = 6000;
    Notifier::notify(NotifConst::COMMAND::JOIN_GAME, request);
    show(walk, "join-confirmation", "questionText", "btnClose");

    const auto table = std::make_shared<OnlineGameDTO>();
    table->Name = "Jade Garden";
    table->GameTypeId = Enum::GameType::HK;
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP,
                     {.med = PopupMediators::RETURN_TO_GAME,
                      .params = QVariant::fromValue(std::make_shared<OnlineGameModel>(table))});
    show(walk, "return-to-game", "questionText", "btnDecline");

    walk.click("GamesFun");
    order(walk, "Game.Join", "error", 1316);
    walk.click("joinTable0");
    show(walk, "not-enough", "questionText", "btnClose");
    walk.click("btnBack");
}

void lobbyToTheDoorOfATable(Walk& walk)
{
    throughTheGamesList(walk);
    walk.click("GamesFun");
    walk.click("joinTable0");
    walk.expect("alertButton4");
    walk.picture("door-of-a-table");
    walk.click("alertButton4");
    walk.expect("tableRow0");
}

/// The editions with a home screen: a short way of their own.
void homeToTheDoorOfATable(Walk& walk)
{
    walk.expect("submitGuest");
    walk.expectGone("splash");
    walk.click("submitGuest");
    walk.click("alertButton1");
    walk.expect("playClicked");
    walk.picture("home");
    walk.click("playClicked");
    walk.wait(3000);
    walk.picture("home-after-play");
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
        if (arguments.contains("home-screen")) {
            homeToTheDoorOfATable(walk);
            return 0;
        }
        signInEveryWay(walk);
        lobbyToTheDoorOfATable(walk);
        walk.click("btnBack");
        throughThePopups(walk);
    } catch (const std::exception& e) {
        std::fprintf(stderr, "The walk ended early: %s\n", e.what());
        return 1;
    }
    return 0;
}
