#include "settings/pictures/picturecatalogue.h"

#include "settings/device/fileaddress.h"
#include "settings/device/platform.h"

#include <QFileInfo>

namespace mj {

QUrl pictureFile(const QString& name)
{
    const QString root = "assets.";
    // Names can come from the server: without a slash or a dot of its own, none leads out of the folder.
    const bool isDotted = name.startsWith(root);
    if (name.isEmpty() || name.contains('/') || name.contains('\\')) return {};
    const QString path = isDotted ? "named/" + name.mid(root.size()).replace('.', '/') : "skins/" + name;
    for (const char* ending : {".png", ".jpg"}) {
        const QString file = Platform::instance().dataDir() + '/' + path + ending;
        if (QFileInfo(file).isFile()) return addressOfFile(file);
    }
    return {};
}

QUrl pictureFile(const QString& name, double dpi)
{
    const QString suffix = dpi == 240 ? "_240" : dpi == 320 ? "_320" : "_160";
    const QUrl variant = pictureFile(name + suffix);
    return variant.isEmpty() ? pictureFile(name) : variant;
}

}
