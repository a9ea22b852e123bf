/*
 * Prepares a process for the client in two steps: prepareProcess() sets up the environment and
 * memory handling, then prepareClient() chooses the device, installs it as the Platform and
 * registers the rooms. On Android the arguments are ignored; elsewhere they become the options of
 * a DesktopPlatform. A null device means unusable arguments, and then neither platform nor rooms
 * are touched.
 */
#include "shell/startoptions.h"

#include "settings/device/androidplatform.h"
#include "settings/device/desktopplatform.h"
#include "shell/rooms.h"

#include <QCommandLineParser>

#include <cstdio>

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace mj {

void prepareProcess()
{
    qputenv("QT_ENABLE_HIGHDPI_SCALING", "0");
#ifdef __GLIBC__
    // Left to itself, this library stops giving large blocks back once it has freed a decoded picture.
    mallopt(M_MMAP_THRESHOLD, 256 * 1024);
#endif
    // Letters as a phone draws them. A desktop's have coloured fringes and take five looks at each pixel.
    qputenv("QSG_DISTANCEFIELD_ANTIALIASING", "gray");
}

#ifdef Q_OS_ANDROID
static std::unique_ptr<Platform> deviceOf(const QStringList&)
{
    return std::make_unique<AndroidPlatform>();
}
#else
static std::unique_ptr<Platform> deviceOf(const QStringList& arguments)
{
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOption({"device", "Be that device: phone, tablet or WIDTHxHEIGHT@DPI[+INSET].", "device"});
    parser.addOption(
        {"config", "Use another configuration: one that comes with the client, or an .xml file.", "name"});
    parser.addOption({"set", "A launch parameter, such as lang=40.", "name=value"});
    // Not read here, but it must be declared, as process() refuses unknown options.
    parser.addOption({"pictures", "For the walk: where its pictures go.", "folder"});
    // Ends the program itself after --help or an unknown option, so only a bad --device comes back
    // to the caller as null.
    parser.process(arguments);

    DesktopPlatform::Options options;
    if (parser.isSet("device")) {
        options.screen = DesktopPlatform::screenFromText(parser.value("device"));
        if (!options.screen) {
            std::fprintf(stderr, "No such device: %s\n", qPrintable(parser.value("device")));
            return {};
        }
    }
    options.config = parser.value("config");
    if (parser.isSet("set")) {
        QHash<QString, QString> parameters;
        // Only the first equals sign splits: a=b=c gives the name a and the value b=c. Without one
        // the value is empty, and of a repeated name the last value stays.
        for (const QString& parameter : parser.values("set"))
            parameters.insert(parameter.section('=', 0, 0), parameter.section('=', 1));
        options.launchParameters = parameters;
    }
    return std::make_unique<DesktopPlatform>(options);
}
#endif

bool prepareClient(const QStringList& arguments)
{
    auto device = deviceOf(arguments);
    if (!device) return false;
    Platform::set(std::move(device));
    registerRooms();
    return true;
}

}
