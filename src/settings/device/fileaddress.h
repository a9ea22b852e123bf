#pragma once

#include <QUrl>

namespace mj {

/// The address under which skins and loaders reach a file, be it in a folder or in the application's package.
QUrl addressOfFile(const QString& path);
/// The way back; empty for an address that is no file of this device.
QString fileOfAddress(const QUrl& address);

}
