#include "base/log.h"

#include <QGuiApplication>
#include <gtest/gtest.h>

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    QGuiApplication application(argc, argv);
    if (qEnvironmentVariableIsSet("MAHJONG_LOG"))
        mj::Log::addTarget(std::make_shared<mj::ConsoleLogTarget>());
    return RUN_ALL_TESTS();
}
