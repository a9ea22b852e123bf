// mahjong-tape SEED FILE: plays one tape and prints what went wrong. ./test --tapes runs it for a folder.

#include "settings/texts/res.h"
#include "support/fakeplatform.h"
#include "table/tiles/geometrypack.h"
#include "table/tiles/texturepack.h"
#include "tapes/tapeplayer.h"
#include "variants/registration.h"

#include <QGuiApplication>
#include <QTemporaryDir>

#include <cstdio>

using namespace mj;

int main(int argc, char** argv)
{
    // Exactly two arguments are taken, the seed and then the tape's path; any other count ends
    // with code 2, apart from the 1 of a tape that fails.
    if (argc != 3) return 2;
    const QTemporaryDir storage;
    qputenv("MAHJONG_STORAGE", storage.path().toUtf8());
    const QGuiApplication application(argc, argv);
    QStringList failures;
    try {
        Scheduler::useManualClock();
        FakePlatform::install("phone");
        Res::getInstance().setLoadedLang("en_US");
        GeometryPack::init();
        TexturePack::initTextures();
        registerVariants();
        failures = TapePlayer(Tape::read(argv[2]), QByteArray(argv[1]).toUInt()).play();
    } catch (const std::exception& e) {
        // An exception ends the tape early but joins the list, so it is printed and gives exit
        // code 1 like a mismatch.
        failures << e.what();
    }
    // The player's failures begin with their line, which makes the output read path:12: what.
    for (const QString& failure : failures)
        std::printf("%s:%s\n", argv[2], qPrintable(failure));
    return failures.isEmpty() ? 0 : 1;
}
