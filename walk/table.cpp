/*
 * Shows the table alone, either in a window where a scripted deal runs under the event loop, or as
 * pictures written to a folder, after which the program ends without entering that loop. The
 * platform is set and the item types are registered before either path makes a window.
 */
#include "controls/frame/ui.h"
#include "effectpictures.h"
#include "opengles.h"
#include "settings/device/desktopplatform.h"
#include "table/demo/scripteddeal.h"
#include "table/demo/tablewindow.h"
#include "tablepictures.h"

#include <QCommandLineParser>
#include <QGuiApplication>

#include <cstdio>

using namespace mj;

// The table alone, with a deal that plays itself.
int main(int argc, char** argv)
{
    // Qt reads this variable while the application is being constructed, so it has to be in the
    // environment before that.
    qputenv("QT_ENABLE_HIGHDPI_SCALING", "0");
    drawWithOpenGLES();
    QGuiApplication application(argc, argv);
    application.setApplicationName("mahjong-table");
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOption({"device", "Be that device: phone, tablet or WIDTHxHEIGHT@DPI.", "device"});
    parser.addOption({"players", "2 to 4.", "number", "4"});
    parser.addOption({"tiles",
                      "Their faces: 10 classic, 20 tournament, 30 big numbers, 40 Japanese, 50 American.",
                      "style", "30"});
    parser.addOption({"pictures", "Leaves pictures of many deals there and ends.", "folder"});
    parser.addOption({"details", "Of those pictures, only the few of marks, flowers, dice and the like."});
    parser.addOption({"effects", "Of those pictures, only those of the effects."});
    parser.process(application);

    DesktopPlatform::Options options;
    if (parser.isSet("device")) options.screen = DesktopPlatform::screenFromText(parser.value("device"));
    // Without the option the screen stays empty and that is accepted; a text that gives no screen
    // ends the program with 2.
    if (parser.isSet("device") && !options.screen) {
        std::fprintf(stderr, "No such device: %s\n", qPrintable(parser.value("device")));
        return 2;
    }
    Platform::set(std::make_unique<DesktopPlatform>(options));
    Ui::registerTypes();
    if (parser.isSet("pictures")) {
        if (!parser.isSet("effects")) takeTablePictures(parser.value("pictures"), parser.isSet("details"));
        if (!parser.isSet("details")) takeEffectPictures(parser.value("pictures"));
        return 0;
    }
    TableWindow window;
    Platform::instance().show(window);
    // The number of players is clamped: 9 becomes 4, and a text that is no number reads as 0 and
    // becomes 2.
    ScriptedDeal deal({.players = std::clamp(parser.value("players").toInt(), 2, 4),
                       .tileStyle = parser.value("tiles").toInt()});
    deal.run();
    return application.exec();
}
