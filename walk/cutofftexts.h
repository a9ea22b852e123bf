#pragma once

#include <QStringList>

class QQuickItem;

/// The visible labels below `root` that show a text of the current language, but not all of it. Names and
/// messages of other people may be of any length and don't count.
QStringList cutOffTexts(const QQuickItem& root);
