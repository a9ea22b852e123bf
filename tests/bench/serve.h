#pragma once

#include "base/failure.h"
#include "localserver/gameserver.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QProcess>
#include <QTemporaryDir>

#include <cstdio>

/// Lets the client play in a process of its own, which prints the figures; this one is its server.
inline void serve(const char* program, const QStringList& arguments = {})
{
    QTemporaryDir folder;
    mj::server::GameServer server(folder.path(), "localSalt");
    server.listen(8443);

    auto environment = QProcessEnvironment::systemEnvironment();
    environment.insert("MAHJONG_CA", folder.filePath("certificate.pem"));
    for (const char* home : {"XDG_DATA_HOME", "XDG_CONFIG_HOME"})
        environment.insert(home, folder.path());
    // The frames are drawn by another thread, so that the UI's share can be told.
    environment.insert("QSG_RENDER_LOOP", "threaded");

    QProcess client;
    client.setProcessEnvironment(environment);
    client.setProcessChannelMode(QProcess::ForwardedChannels);
    QEventLoop loop;
    QObject::connect(&client, &QProcess::finished, &loop, &QEventLoop::quit);
    client.start(QCoreApplication::applicationDirPath() + '/' + program, arguments);
    const bool hasBegun = client.waitForStarted();
    if (hasBegun) loop.exec();
    if (!hasBegun || client.exitStatus() == QProcess::CrashExit || client.exitCode())
        throw mj::Failure(QString(program) + " has ended early");
}
