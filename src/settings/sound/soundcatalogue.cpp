#include "settings/sound/soundcatalogue.h"

#include "settings/device/platform.h"
#include "settings/sound/audio.h"

#include <QFileInfo>

namespace mj {

QString soundFile(const QString& name)
{
    const QString root = Audio::Sounds::NAMESPACE;
    if (!name.startsWith(root)) return {};
    // No dot is left in the path, so no name leads out of the folder.
    const QString file =
        Platform::instance().dataDir() + ("/sounds/" + name.mid(root.size()).replace('.', '/') + ".wav");
    return QFileInfo(file).isFile() ? file : QString();
}

}
