/*
 * Runs the game server in this process and starts a client process against it five times, one
 * after another. The client writes "ready" on its first line and its own login time in
 * milliseconds on the second; this side times the first and reads the second. The medians of both
 * are printed.
 */
#include "base/failure.h"
#include "localserver/gameserver.h"
#include "settings/vocabulary/enum.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QProcess>
#include <QTemporaryDir>

#include <algorithm>
#include <cstdio>

using namespace mj;

// From launch to a usable login screen, and from the tap on "Sign in" to the request for the lobby.
void benchLogin()
{
    QTemporaryDir folder;
    server::GameServer server(folder.path(), "localSalt");
    server.listen(8443);
    server.world().users.add("Bench", "tiles4ever", Enum::Gender::Female);
    // The client inherits this variable at its start, so it must be set before the loop.
    qputenv("MAHJONG_CA", folder.filePath("certificate.pem").toUtf8());

    std::vector<double> ready, login;
    for (int i = 0; i < 5; ++i) {
        QElapsedTimer timer;
        timer.start();
        QProcess client;
        client.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        client.start(QCoreApplication::applicationDirPath() + "/login_window", {"Bench", "tiles4ever"});
        // The server answers from this process, so events must go on.
        QByteArray said;
        while (client.state() != QProcess::NotRunning && timer.elapsed() < 30000) {
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 50);
            const bool wasReady = said.contains("ready");
            said += client.readAllStandardOutput();
            // Output comes in pieces, so the time is taken just once, when "ready" first appears
            // in what has been gathered.
            if (!wasReady && said.contains("ready")) ready.push_back(double(timer.nsecsElapsed()) / 1e6);
        }
        said += client.readAllStandardOutput();
        // Skips the first line: "ready\n412.5\n" gives 412.5.
        if (client.exitCode() == 0) login.push_back(said.mid(said.indexOf('\n') + 1).trimmed().toDouble());
    }
    qunsetenv("MAHJONG_CA");
    if (ready.empty() || login.empty()) throw Failure("the client never came in");
    std::sort(ready.begin(), ready.end());
    std::sort(login.begin(), login.end());
    std::printf("login_ready_ms %.0f ms\nlogin_ms %.0f ms\n", ready[ready.size() / 2],
                login[login.size() / 2]);
}
