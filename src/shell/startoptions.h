#pragma once

#include <QStringList>

namespace mj {

/// What every program that shows the client does first: the device from the command line
/// (--device phone|tablet|WIDTHxHEIGHT@DPI, --config NAME, --set name=value for launch parameters) and the
/// skins. False when it cannot read its arguments; the reason is printed.
bool prepareClient(const QStringList& arguments);

/// To be called before the application object is made: one unit on the screen is one pixel here.
void prepareProcess();

}
