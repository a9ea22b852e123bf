#include "localserver/gameserver.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QProcess>
#include <QTemporaryDir>

#include <cstdio>

using namespace mj;

/// The client plays in a process of its own and prints the figures; this one is its server.
static void serve(const char* program, std::initializer_list<const char*> figures)
{
    QTemporaryDir folder;
    server::GameServer server(folder.path(), "localSalt");
    server.listen(8443);

    auto environment = QProcessEnvironment::systemEnvironment();
    environment.insert("MAHJONG_CA", folder.filePath("certificate.pem"));
    for (const char* home : {"XDG_DATA_HOME", "XDG_CONFIG_HOME"})
        environment.insert(home, folder.path());
    // The frames are drawn by another thread, so that the UI's share can be told.
    environment.insert("QSG_RENDER_LOOP", "threaded");

    QProcess client;
    client.setProcessEnvironment(environment);
    client.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    client.start(QCoreApplication::applicationDirPath() + '/' + program, QStringList());
    QEventLoop loop;
    QObject::connect(&client, &QProcess::finished, &loop, &QEventLoop::quit);
    if (client.waitForStarted()) loop.exec();

    const QList<QByteArray> said = client.readAllStandardOutput().split('\n');
    for (const char* figure : figures) {
        const auto line =
            std::find_if(said.begin(), said.end(), [&](const auto& one) { return one.startsWith(figure); });
        std::puts(line != said.end() ? *line : QByteArray(figure) + " nan none");
    }
}

void benchGame()
{
    serve("game_window", {"game_frame_ratio", "game_cpu_ratio", "game_ui_ms", "game_enter_ms", "game_tap_ms",
                          "game_still_frames"});
}

void benchMemory()
{
    serve("memory_window", {"game_memory_ratio", "game_memory_growth_mb"});
}
