#pragma once

#include <QString>

/// The families of the fonts that come with the application; each is loaded when it is first asked for.
namespace mj::Fonts {

/// For the current language: ours for Latin and Cyrillic, the system's for Japanese and Chinese. What a
/// family lacks is drawn with the system's other fonts.
QString textFamily();
QString iconFamily();

}
