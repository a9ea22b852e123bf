#include "settings/texts/fonts.h"

#include "settings/device/platform.h"
#include "settings/texts/res.h"

#include <QFontDatabase>

namespace mj {

static QString loadFont(const QString& file)
{
    const int font = QFontDatabase::addApplicationFont(Platform::instance().dataDir() + "/fonts/" + file);
    return QFontDatabase::applicationFontFamilies(font).value(0);
}

static QString ownFamily()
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

/// Japan, China and Taiwan write many a sign differently. Left to itself, the system would take the forms of
/// its own language, not of ours. The second names are those of iOS.
static QStringList regionalFamilies(const QString& locale)
{
    if (locale == u"ja_JP") return {"Noto Sans CJK JP", "Hiragino Sans"};
    if (locale == u"zh_CN") return {"Noto Sans CJK SC", "PingFang SC"};
    if (locale == u"zh_TW") return {"Noto Sans CJK TC", "PingFang TC"};
    return {};
}

QString Fonts::textFamily()
{
    for (const QString& family : regionalFamilies(Res::locale()))
        if (QFontDatabase::hasFamily(family)) return family;
    return ownFamily();
}

QString Fonts::iconFamily()
{
    static const QString family = loadFont("fa-solid-900.ttf");
    return family;
}

}
