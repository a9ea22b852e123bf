#include "base/log.h"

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

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    // What the client remembers on a device belongs to this run only.
    const QTemporaryDir storage;
    qputenv("MAHJONG_STORAGE", storage.path().toUtf8());
    QGuiApplication application(argc, argv);
    before = qInstallMessageHandler(hearSkins);
    if (qEnvironmentVariableIsSet("MAHJONG_LOG"))
        mj::Log::addTarget(std::make_shared<mj::ConsoleLogTarget>());
    return RUN_ALL_TESTS();
}
