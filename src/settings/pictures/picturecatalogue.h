#pragma once

#include <QUrl>

namespace mj {

/// The file of a packaged picture by its catalogue name: plain for a skin item ("beltWhite"), dotted for the
/// others ("assets.dpi640.noImage"). Empty when there is none. Nothing is read but what is asked for.
QUrl pictureFile(const QString& name);

/// The same in the variant for a DPI class, where the picture has one.
QUrl pictureFile(const QString& name, double dpi);

}
