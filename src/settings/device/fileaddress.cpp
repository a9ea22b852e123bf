/*
 * Gives packaged files URL schemes of their own and leaves other paths to Qt's local file form:
 * ":/data/a.png" becomes "qrc:/data/a.png" and converts back unchanged.
 */
#include "settings/device/fileaddress.h"

namespace mj {

QUrl addressOfFile(const QString& path)
{
    const bool isResource = path.startsWith(":/");
    if (!isResource && !path.startsWith("assets:/")) return QUrl::fromLocalFile(path);
    QUrl address;
    address.setScheme(isResource ? "qrc" : "assets");
    // Cuts at the first colon only, so later ones stay in the path.
    address.setPath(path.section(':', 1));
    return address;
}

QString fileOfAddress(const QUrl& address)
{
    if (address.scheme() == "qrc") return ':' + address.path();
    if (address.scheme() == "assets") return "assets:" + address.path();
    return address.toLocalFile();
}

}
