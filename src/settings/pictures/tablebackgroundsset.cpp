/*
 * Lists the table backgrounds and loads the chosen one without holding up the caller. loadBg()
 * finds the file by id, a worker thread decodes and shrinks it, and the continuation runs on this
 * object's thread to call back. The worker gets only copies, so the members need no lock as long
 * as loadBg() and cancel() are called on that same thread.
 */
#include "settings/pictures/tablebackgroundsset.h"

#include "base/log.h"
#include "base/stringutil.h"
#include "settings/device/platform.h"
#include "settings/device/screencore.h"

#include <QFuture>
#include <QRandomGenerator>
#include <QtConcurrent>

namespace mj {

static const QString BackgroundsCategory = "TableBackgroundsSet";

TableBackgroundsSet& TableBackgroundsSet::instance()
{
    // Not deleted at exit, so a picture that finishes late still finds its object.
    static auto* set = new TableBackgroundsSet;
    return *set;
}

static QString idOf(int number)
{
    return "gameBgs/bg" + QString::number(number) + ".png";
}

const QList<TableBackground>& TableBackgroundsSet::bgSet()
{
    static const QList<TableBackground> backgrounds = [] {
        const QString folder = "assets/gameBgs/1/";
        Log::debug(BackgroundsCategory, "bgSet(): {0}", {folder});
        // The plain background has no smaller copy and serves as its own thumbnail.
        QList<TableBackground> list{{BG_TYPE::BG_0, folder + "bg0.png", folder + "bg0.png"}};
        for (int n = 1; n <= 6; ++n) {
            const QString file = folder + "bg" + QString::number(n);
            list.append({idOf(n), file + ".png", file + "-thumb.png"});
        }
        return list;
    }();
    return backgrounds;
}

TableBackground TableBackgroundsSet::getBgById(const QString& id)
{
    for (const TableBackground& background : bgSet())
        if (background.id == id) return background;
    return bgSet().first();
}

QString TableBackgroundsSet::getRandomBgType()
{
    // Below 0.5 rounds to 0 and from 5.5 up to 6, a chance of 1/12 each; the numbers between get
    // 1/6.
    return idOf(qRound(QRandomGenerator::global()->generateDouble() * 6));
}

void TableBackgroundsSet::cancel()
{
    // With no callback waiting, m_lastId stays, so a picture already delivered is not loaded
    // again.
    if (!std::exchange(m_callback, nullptr)) return;
    m_lastId = QString();
    // The decoding is not stopped; its result no longer matches the number and is dropped.
    ++m_request;
}

void TableBackgroundsSet::loadBg(const QString& id, Callback callback)
{
    // The callback of such a repeated request is dropped, not called.
    if (sameText(id, m_lastId)) return;
    m_lastId = id;
    m_callback = std::move(callback);
    const QString file = Platform::instance().dataDir() + '/' + getBgById(id).path;
    QtConcurrent::run([file,
                       screen = QSizeF(ScreenCore::screenWidth(), ScreenCore::screenHeight()).toSize()] {
        // No more of it is kept than the screen can show.
        const QImage picture(file);
        // The smallest size that covers the screen: 4000 by 3000 on a screen of 2000 by 1200
        // becomes 2000 by 1500. Smaller pictures are not enlarged, and an unreadable one passes
        // through as null.
        const QSize needed = picture.size().scaled(screen, Qt::KeepAspectRatioByExpanding);
        return needed.width() < picture.width()
                   ? picture.scaled(needed, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                   : picture;
    }).then(this, [this, file, request = ++m_request](const QImage& picture) {
        if (request != m_request) return;
        // Emptied before it is called, so that the callback can start another loadBg() without
        // losing the new one.
        const Callback callback = std::exchange(m_callback, nullptr);
        if (picture.isNull()) {
            // Forgotten, so that the player can try again.
            m_lastId = QString();
            Log::warn(BackgroundsCategory, "loadBg(): {0} cannot be read", {file});
            return;
        }
        if (callback) guarded(BackgroundsCategory, "loadBg", [&] { callback(picture); });
    });
}

}
