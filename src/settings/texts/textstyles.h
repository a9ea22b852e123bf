#pragma once

#include <QString>

/// The font sizes of the named text styles on this screen, in pixels and with their fractions.
namespace mj::TextStyles {

/// Of a style name, or of several with blanks between them: the last that has a size counts. Without any it
/// is the size of "global".
double fontSize(const QString& styleName);
/// Of the column headers of data grids.
double gridHeaderFontSize();

}
