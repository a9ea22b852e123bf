#pragma once

#include <QMetaObject>
#include <QUrl>

#include <initializer_list>

namespace mj {

/// Which QML file draws which view: one table, filled by each room with its own skins.
class Skins
{
public:
    struct Entry {
        const char* view;  ///< class name
        const char* style; ///< style name, "" for every style
        const char* skin;  ///< name of the QML file
    };

    /// The folder is the room's QML module, such as "Controls".
    static void add(const QString& module, std::initializer_list<Entry> skins);
    static QUrl find(const QMetaObject* viewClass, const QString& styleName);
};

}
