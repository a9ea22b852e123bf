#pragma once

#include <QString>

/// Where a file of the project lies, given its path from the project's root.
QString sourcePath(const QString& path);
