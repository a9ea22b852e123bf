#pragma once

#include "base/name.h"

#include <QImage>
#include <QList>
#include <QObject>

#include <functional>

namespace mj {

/// One of the pictures that can lie behind the table; the paths are relative to the application's own files.
struct TableBackground {
    Q_GADGET
    Q_PROPERTY(QString id MEMBER id)
    Q_PROPERTY(QString path MEMBER path)
    Q_PROPERTY(QString thumbPath MEMBER thumbPath)
public:
    QString id;
    QString path;
    QString thumbPath;
};

/// The table backgrounds, and the loading of the one that the player has chosen.
class TableBackgroundsSet : public QObject
{
    Q_OBJECT
public:
    struct BG_TYPE {
        static constexpr Name BG_0{u"gameBgs/bg0.png"};
        static constexpr Name BG_1{u"gameBgs/bg1.png"};
        static constexpr Name BG_2{u"gameBgs/bg2.png"};
        static constexpr Name BG_3{u"gameBgs/bg3.png"};
        static constexpr Name BG_4{u"gameBgs/bg4.png"};
        static constexpr Name BG_5{u"gameBgs/bg5.png"};
        static constexpr Name BG_6{u"gameBgs/bg6.png"};
    };
    using Callback = std::function<void(const QImage& picture)>;

    static TableBackgroundsSet& instance();

    static const QList<TableBackground>& bgSet();
    /// The plain background for an unknown id.
    static TableBackground getBgById(const QString& id);
    /// The first and the last come half as often as the others.
    static QString getRandomBgType();

    /// Decodes the picture in the background and hands it over later. The id last asked for is not loaded
    /// again, unless it failed; of two requests under way only the later one is answered.
    void loadBg(const QString& id, Callback callback);
    /// Gives up the request that is under way; its picture can be asked for again.
    void cancel();

private:
    TableBackgroundsSet() = default;

    QString m_lastId;
    Callback m_callback;
    int m_request = 0;
};

}
