#pragma once

#include "settings/device/desktopplatform.h"
#include "support/sourcepath.h"

namespace mj {

/// A computer whose application files lie in a folder of the test's choice: by default the texts' sources.
class DataFolder : public DesktopPlatform
{
public:
    explicit DataFolder(const QString& folder = sourcePath("assets"))
        : m_folder(folder)
    {
    }
    static void use(const QString& folder = sourcePath("assets"))
    {
        Platform::set(std::make_unique<DataFolder>(folder));
    }
    QString dataDir() const override { return m_folder; }

private:
    QString m_folder;
};

}
