/*
 * Measures what a crowd of players costs the client. benchCrowd() first runs its own program again
 * with an environment variable set; that child spends a simulated hour at a table and adds up the
 * size of the lists it is sent. Then the parent starts the window bench behind a relay with a
 * limited rate.
 */
#include "localserver/crowd.h"
#include "remote/relay.h"
#include "serve.h"
#include "session/game/gamcontrollermediator.h"
#include "session/social/managersmediator.h"
#include "session/social/onlineplayersmanager.h"
#include "session/user/userproxy.h"
#include "settings/config/partnersettings.h"
#include "settings/vocabulary/notifconst.h"
#include "support/fakeserver.h"
#include "support/until.h"

using namespace mj;

namespace {

constexpr int Players = 10000;
constexpr auto Hour = "MAHJONG_BENCH_HOUR";

/// The line is quick, so that the lists come at the table, too.
void spendAnHourAtATable()
{
    Scheduler::useManualClock();
    FakeServer server;
    qsizetype bytes = 0;
    bool isOut = false;
    // Marks a list as under way until the manager reports its update; the loop below lets no time
    // pass in between.
    server.on("OnlineUser.GetAll", [&](const QVariantList&) {
        const QVariant answer = FakeServer::result(server::crowd(Players));
        bytes += AmfPacket{{}, {}, answer}.encode().size();
        isOut = true;
        return answer;
    });
    QObject listener;
    OnlinePlayersManager::instance().listen(OnlinePlayersManagerEvent::PLAYERS_LIST_UPDATED, &listener,
                                            [&](Event&) { isOut = false; });
    PartnerSettings::getInstance().gameTypesMax = std::make_shared<GameTypesBasicCollection>("10");
    const auto user = std::make_shared<UserProxy>();
    user->setSessionKey("key");
    Notifier::facade().addProxy(user);
    Notifier::facade().addMediator(std::make_shared<GamControllerMediator>());
    Notifier::notify(NotifConst::GAM::START, QString(Enum::GAMtypes::GAM));
    Notifier::facade().addMediator(std::make_shared<ManagersMediator>());
    constexpr double StepMs = 100, HourMs = 3600000;
    // 3600000 ms in steps of 100 are 36000 turns.
    for (double ms = 0; ms < HourMs; ms += StepMs) {
        Scheduler::advance(StepMs);
        // Meanwhile the clock stands.
        if (!until([&] { return !isOut; }, {.speed = 0})) throw Failure("a list never came");
    }
    std::printf("crowd_hour_mb %.1f MB\n", double(bytes) / 1e6);
    // _Exit() doesn't flush the streams, so the figure would be lost without this.
    std::fflush(stdout);
    std::_Exit(0);
}

}

void benchCrowd()
{
    // A clock that was turned by hand doesn't run again by itself.
    if (qEnvironmentVariableIsSet(Hour)) spendAnHourAtATable();
    // The child inherits the variable and takes the branch above, which never returns, so it
    // starts no child of its own.
    qputenv(Hour, "1");
    const int failed = QProcess::execute(QCoreApplication::applicationFilePath(), {__func__});
    // Otherwise processes started later would inherit it.
    qunsetenv(Hour);
    // Failing to start and crashing give negative codes, which count as failures, too.
    if (failed) throw Failure("the hour at a table has failed");

    constexpr int BytesPerSecond = 100000;
    Relay line(8443);
    line.narrow(BytesPerSecond);
    serve("crowd_window", {line.address("Gateway.aspx"), QString::number(Players)});
}
