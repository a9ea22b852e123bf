/*
 * Starts the game server on this machine and runs it until the event loop ends. The configuration
 * is read first, because the default port and the signing salt are taken from it. The server then
 * gets its state folder and its orders, and listens; only after that is the real port known and
 * put into the root address. Whatever is thrown on the way is logged and ends the program with 1.
 */
#include "localserver/gameserver.h"

#include "base/log.h"
#include "settings/config/coresettings.h"
#include "settings/device/platform.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QDir>
#include <QFile>
#include <QUrl>

using namespace mj;

/// The address and the signing salt come from the configuration of the client that will be played with.
static void readConfiguration()
{
    // The environment variable goes before the platform's usual file.
    const QString name = qEnvironmentVariable("MAHJONG_CONFIG", Platform::instance().configFile());
    QFile file(name);
    if (!file.open(QIODevice::ReadOnly)) throw Failure("There is no configuration at " + name);
    CoreSettings::setConfig(file.readAll());
}

int main(int argc, char** argv)
{
    QCoreApplication application(argc, argv);
    QCommandLineParser options;
    options.setApplicationDescription("A game server for one machine. It listens to that machine only.");
    options.addHelpOption();
    options.addOption({"state", "Where accounts and the certificate are kept.", "folder", "localserver"});
    options.addOption({"port", "0 takes any free one; the file \"ready\" tells which.", "number"});
    options.addOption({"strange",
                       "Do what a server may and this one usually doesn't, chosen by this number, or have "
                       "the habits of these names.",
                       "seed", qEnvironmentVariable("MAHJONG_STRANGE", "0")});
    options.process(application);

    Log::addTarget(std::make_shared<ConsoleLogTarget>());
    try {
        readConfiguration();
        const QDir state(options.value("state"));
        // The port of the secure endpoint, or 443 when its address names none.
        const int configured = QUrl(CoreSettings::Config.amfEndpointSecure).port(443);
        const int port = options.isSet("port") ? options.value("port").toInt() : configured;

        server::GameServer server(state.path(), CoreSettings::signingSalt());
        server.world().orders.take("strange=" + options.value("strange"));
        server.listen(quint16(port));
        // The addresses that it hands out lead back to it.
        QUrl root(CoreSettings::Config.RootS);
        // Asks the server and not the variable port, which is still 0 when any free port was
        // wanted.
        root.setPort(server.port());
        CoreSettings::Config.RootS = root.toString();
        return application.exec();
    } catch (const std::exception& e) {
        qCritical("%s", e.what());
        return 1;
    }
}
