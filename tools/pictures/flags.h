#pragma once

#include <QImage>
#include <QStringList>

namespace mj {

// All two-letter codes that have a flag in the folder, and those that the country list adds to them.
QStringList flagCodes(const QString& folder);

// The flag, or a plain one with the code on it where the folder has none.
QImage flag(const QString& folder, const QString& code, QSize size);

}
