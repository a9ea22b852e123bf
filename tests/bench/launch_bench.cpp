/*
 * Starts two small programs in turn, nine times each, and times each run from process start to
 * exit. The client's median is printed in milliseconds, then as a ratio to the bare window's.
 */
#include "base/failure.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QProcess>

#include <algorithm>
#include <cstdio>
#include <vector>

namespace {

double launch(const QString& program)
{
    QElapsedTimer timer;
    timer.start();
    QProcess process;
    process.start(QCoreApplication::applicationDirPath() + '/' + program, {});
    // waitForFinished() gives up after 30 seconds by default, so a hanging program fails like one
    // with a non-zero exit code.
    if (!process.waitForFinished() || process.exitCode()) throw mj::Failure(program + " shows no frame");
    return double(timer.nsecsElapsed()) / 1e6;
}

double median(std::vector<double> values)
{
    std::sort(values.begin(), values.end());
    return values[values.size() / 2];
}

}

// Both take turns, so that whatever else the machine does meets them alike.
void benchLaunch()
{
    std::vector<double> bare, client;
    for (int i = 0; i < 9; ++i) {
        bare.push_back(launch("bare_window"));
        client.push_back(launch("client_window"));
    }
    std::printf("launch_ms %.0f ms\nlaunch_ratio %.2f ratio\n", median(client),
                median(client) / median(bare));
}
