#pragma once

#include <QString>

/// The families of the fonts that come with the application; each is loaded when it is first asked for.
namespace mj::Fonts {

/// Latin and Cyrillic. Other scripts are drawn with the system's fonts.
QString textFamily();
QString iconFamily();

}
