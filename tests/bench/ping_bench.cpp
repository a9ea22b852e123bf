#include "remote/services/echoservice.h"
#include "support/gameserver.h"

#include <QElapsedTimer>
#include <QEventLoop>

#include <algorithm>
#include <cstdio>

using namespace mj;

// A call over TLS to a server on this machine and back, the connection being open already.
void benchPing()
{
    TestServer server;
    QObject receiver;
    std::vector<double> times;
    for (int i = 0; i < 500; ++i) {
        QEventLoop waiting;
        QElapsedTimer timer;
        timer.start();
        EchoService({&receiver, [&](const SResult&) { waiting.quit(); },
                     [](const SFault& fault) { qFatal("%s", qPrintable(fault.faultString)); }})
            .ping();
        waiting.exec();
        times.push_back(double(timer.nsecsElapsed()) / 1e6);
    }
    std::nth_element(times.begin(), times.begin() + 250, times.end());
    std::printf("ping_ms %.3f ms\n", times[250]);
}
