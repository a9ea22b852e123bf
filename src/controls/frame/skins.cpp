/*
 * Keeps one table for the whole program that maps a class name and a style name to the address of
 * a skin's QML file.
 */
#include "controls/frame/skins.h"

#include <QHash>

namespace mj {

namespace {
using Key = QPair<QString, QString>;
QHash<Key, QUrl>& table()
{
    static QHash<Key, QUrl> skins;
    return skins;
}
}

void Skins::add(const QString& module, std::initializer_list<Entry> skins)
{
    for (const Entry& entry : skins)
        table().insert({entry.view, entry.style},
                       QUrl("qrc:/qml/Mahjong/" + module + '/' + entry.skin + ".qml"));
}

QUrl Skins::find(const QMetaObject* viewClass, const QString& styleName)
{
    // The class counts before the style: its own entry for every style beats a base class's entry
    // for this very one.
    for (; viewClass; viewClass = viewClass->superClass()) {
        const QString name = QString::fromLatin1(viewClass->className()).section("::", -1);
        for (const QString& style : {styleName, QString("")})
            if (const auto found = table().constFind({name, style}); found != table().constEnd())
                return *found;
    }
    return {};
}

}
