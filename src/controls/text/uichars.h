#pragma once

#include "controls/text/chars.h"

#include <QObject>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// The glyphs for skins: Chars.info_circle.
class UiChars : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(Chars)
    QML_SINGLETON

#define MJ_PROPERTY(name, glyph)                                                                             \
    Q_PROPERTY(QString name READ name CONSTANT)                                                              \
    static QString name() { return Chars::name.str(); }
    MJ_CHARS(MJ_PROPERTY)
#undef MJ_PROPERTY
};

}
