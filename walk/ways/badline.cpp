/*
 * Plays on a bad connection: first with pictures that come very late, which may not hold up the
 * taps, then with a line that is cut and mended during a game and in the list. The second part
 * continues the game that the first has started. A relay between client and server does the
 * cutting.
 */
#include "tableplayer.h"

#include "base/scheduler.h"
#include "remote/networktransport.h"
#include "remote/relay.h"
#include "remote/remotechannel.h"
#include "settings/config/coresettings.h"
#include "settings/device/screencore.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"
#include "support/heard.h"

using namespace mj;

namespace {

namespace GAME = NotifConst::MODEL::GAME;

constexpr double SoonMs = 1000;

/// Every picture and every avatar comes after ten seconds.
void delayPictures(Walk& walk)
{
    for (const char* call : {"Avatar.GetUserCharacters", "Handler/UserAvatarImageHandler.ashx",
                             "GetAvatar.axd", "Handler/AttributesZipDataHandler.ashx"})
        walk.control(QString("call=%1&fault=delay&times=1000&value=10000").arg(call));
}

/// The server has taken what was tapped.
void tapAndBeHeard(Walk& walk, TablePlayer& player, const QString& answer, const std::function<void()>& tap)
{
    // Listening begins before the tap, so an answer that comes at once is not missed.
    const Heard heard({answer});
    tap();
    // The time starts when the tap has returned, so what the tap itself spends on waiting for its
    // item is not counted.
    const double tappedAt = Scheduler::now();
    player.await(answer, [&] { return heard.has(answer); });
    const double took = Scheduler::now() - tappedAt;
    // A tablet's frame alone takes the software renderer too long.
    if (took > SoonMs && !ScreenCore::isTablet())
        walk.fail(QString("%1 has taken %2 ms").arg(answer).arg(took));
}

void playWithLatePictures(Walk& walk, TablePlayer& player)
{
    // The delays have to be in place before the login, which already asks for pictures.
    delayPictures(walk);
    walk.enterAsGuest();
    walk.control("computers=passive&pace=100&company=200&seat=e&table=RoundsCount:0,TimeLimit:30,EntryFee:0"
                 "&east=41 15 25 11 54 32 14 53 31 25 12 41 33&draws=29 25 37 38");
    player.join(Enum::GameType::HK);
    tapAndBeHeard(walk, player, GAME::START_GAME_SUCCESS, [&] { player.start(); });
    player.awaitTurn();
    // 29 is the first of the ordered draws, so this discards the tile just drawn.
    tapAndBeHeard(walk, player, GAME::MAKE_MOVE_SUCCESS, [&] { player.tap(29); });
}

void loseTheLine(Walk& walk, TablePlayer& player)
{
    const QUrl gateway = CoreSettings::Config.amfEndpointSecure;
    Relay line(quint16(gateway.port()));
    // From here on the remote calls go through the relay. It adds the path itself, so the leading
    // slash is taken off.
    RemoteChannel::setTransport(std::make_unique<NetworkTransport>(line.address(gateway.path().mid(1))));
    player.passUntilMyTurn();
    line.cut();
    // The move is made while the line is down. The notice has to appear, and after the mending the
    // game has to come round to the player again.
    player.tap(54);
    walk.expect("lineNotice");
    walk.picture("table", 5000);
    line.mend();
    player.passUntilMyTurn();
    walk.expectGone("lineNotice");
    player.leave();

    // Nothing is tapped this time: in the list the client has to notice the loss by itself.
    line.cut();
    walk.expect("lineNotice");
    walk.picture("list");
    line.mend();
    walk.expectGone("lineNotice");
    // The transport that points to the relay is dropped before the relay goes out of scope.
    RemoteChannel::setTransport(nullptr);
}

const Way badLine("badline", [](Walk& walk) {
    TablePlayer player(walk);
    playWithLatePictures(walk, player);
    loseTheLine(walk, player);
});

}
