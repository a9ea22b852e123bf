/*
 * Joins the path to PROJECT_ROOT, which the build must define as a string literal.
 */
#include "support/sourcepath.h"

QString sourcePath(const QString& path)
{
    return QStringLiteral(PROJECT_ROOT "/") + path;
}
