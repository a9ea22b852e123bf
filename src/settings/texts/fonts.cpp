#include "settings/texts/fonts.h"

#include "settings/device/platform.h"

#include <QFontDatabase>

namespace mj {

static QString loadFont(const QString& file)
{
    const int font = QFontDatabase::addApplicationFont(Platform::instance().dataDir() + "/fonts/" + file);
    return QFontDatabase::applicationFontFamilies(font).value(0);
}

QString Fonts::textFamily()
{
    static const QString family = [] {
        const QString name = "Noto Sans";
        if (!QFontDatabase::hasFamily(name))
            for (const char* file : {"NotoSans-Regular.ttf", "NotoSans-Bold.ttf"})
                loadFont(file);
        return name;
    }();
    return family;
}

QString Fonts::iconFamily()
{
    static const QString family = loadFont("fa-solid-900.ttf");
    return family;
}

}
