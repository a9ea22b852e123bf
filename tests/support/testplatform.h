#pragma once

#include "settings/desktopplatform.h"

#include <QTemporaryDir>

/// A device for tests: keeps everything in a folder that goes with it, and writes down what is asked of it.
class TestPlatform : public mj::DesktopPlatform
{
public:
    explicit TestPlatform(const QString& device = "phone", Options options = {})
        : DesktopPlatform([&] {
            options.screen = screenFromText(device);
            if (options.storageFolder.isEmpty()) options.storageFolder = folder().path();
            return options;
        }())
    {
    }
    void copyToClipboard(const QString& text) override { clipboard = text; }
    void exit() override { ++exits; }

    inline static QStringList opened;
    inline static QString clipboard;
    inline static int exits = 0;

protected:
    bool openAddress(const QUrl& address) override
    {
        opened << address.toString();
        return true;
    }

private:
    static QTemporaryDir& folder()
    {
        static QTemporaryDir folder;
        return folder;
    }
};
