#include "support/fixture.h"

#include <QGuiApplication>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace {

QtMessageHandler before;

/// A skin that warns while it runs has a fault.
void hearSkins(QtMsgType type, const QMessageLogContext& context, const QString& text)
{
    if (text.startsWith("qrc:")) ADD_FAILURE() << text.toStdString();
    before(type, context, text);
}

}

/// Qt's software renderer never frees some of its textures and what it can't draw of a 3D view, nor the TLS
/// library the certificates of a connection that the program's end cuts short.
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:QSGTexture::QSGTexture\nleak:QQuick3DViewport::setupOffscreenRenderer\nleak:libcrypto.so\n";
}

extern "C" const char* __lsan_default_options()
{
    return "print_suppressions=0";
}

int main(int argc, char** argv)
{
    // A run that has failed can be repeated only if hashes keep their order.
    QHashSeed::setDeterministicGlobalSeed();
    testing::InitGoogleTest(&argc, argv);
    // What the client remembers on a device belongs to this run only.
    const QTemporaryDir storage;
    qputenv("MAHJONG_STORAGE", storage.path().toUtf8());
    QGuiApplication application(argc, argv);
    before = qInstallMessageHandler(hearSkins);
    testing::UnitTest::GetInstance()->listeners().Append(new mj::CleanSlate);
    return RUN_ALL_TESTS();
}
