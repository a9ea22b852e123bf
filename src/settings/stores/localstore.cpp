/*
 * Keeps each named store in memory as a JSON object, loaded from its file on first use, and writes
 * changed ones in the background. A LocalStore holds just a name; its calls go to the one Shelf,
 * which owns the objects. A change marks the name, write() turns the marked objects into bytes on
 * the next frame, and a single worker puts them into files. The maps are used without a lock, so
 * calls belong on one thread.
 */
#include "settings/stores/localstore.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "settings/device/platform.h"

#include <QCoreApplication>
#include <QDir>
#include <QFile>
#include <QJsonDocument>
#include <QSaveFile>
#include <QSet>
#include <QThreadPool>

namespace mj {

namespace {
/// The open stores of one folder, and the thread that writes their files.
class Shelf : public QObject
{
public:
    static Shelf& instance()
    {
        // Never destroyed: settings may be read until the very end.
        static Shelf* shelf = new Shelf;
        return *shelf;
    }

    // The reference points into the hash. Opening another store may move the object, so use it at
    // once and do not keep it.
    QJsonObject& store(const QString& name)
    {
        const QString folder = Platform::instance().storageFolder();
        if (folder != m_folder) {
            // Must come before m_folder changes, since write() builds its paths from it: pending
            // changes still belong to the old folder.
            flush();
            m_stores.clear();
            m_folder = folder;
        }
        auto found = m_stores.find(name);
        if (found == m_stores.end()) {
            QFile file(path(name));
            const QByteArray json = file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
            // A missing, unreadable or malformed file gives an empty store.
            found = m_stores.insert(name, QJsonDocument::fromJson(json).object());
        }
        return *found;
    }

    void markChanged(const QString& name)
    {
        // Just the first change schedules a write; later ones of the same frame join the set,
        // which write() empties again.
        if (m_changed.isEmpty()) Scheduler::nextFrame(this, [this] { write(); });
        m_changed.insert(name);
    }

    void flush()
    {
        write();
        m_writer.waitForDone();
    }

private:
    Shelf()
    {
        // One thread keeps the writes of a file in order.
        m_writer.setMaxThreadCount(1);
        // Runs when the application object is destroyed, so changes still waiting for a frame are
        // not lost.
        qAddPostRoutine(LocalStore::flush);
    }

    QString path(const QString& name) const { return m_folder + '/' + name + ".json"; }

    void write()
    {
        for (const QString& name : std::exchange(m_changed, {})) {
            // Path and bytes are made here and captured, so the worker never reads m_folder or
            // m_stores.
            m_writer.start([this, path = path(name), json = QJsonDocument(m_stores[name]).toJson()] {
                QDir().mkpath(QFileInfo(path).path());
                // Replaces the old file only in commit(), so a failed write leaves the earlier
                // settings whole.
                QSaveFile file(path);
                const bool isOpen = file.open(QIODevice::WriteOnly);
                // It may hold all that a guest signs in with.
                file.setPermissions(QFile::ReadOwner | QFile::WriteOwner);
                // On a full disk commit() succeeds with what flush() has failed to write.
                if (isOpen && file.write(json) == json.size() && file.flush() && file.commit()) return;
                const QString reason = file.errorString();
                QMetaObject::invokeMethod(
                    this,
                    [reason] { Log::error("LocalStore", "The settings cannot be kept: {0}", {reason}); },
                    Qt::QueuedConnection);
            });
        }
    }

    QString m_folder;
    QHash<QString, QJsonObject> m_stores;
    QSet<QString> m_changed;
    QThreadPool m_writer;
};
}

QJsonValue LocalStore::value(const QString& key) const
{
    const QJsonObject& values = Shelf::instance().store(m_name);
    return values.value(key);
}

void LocalStore::setValue(const QString& key, const QJsonValue& value)
{
    QJsonObject& values = Shelf::instance().store(m_name);
    // An equal value causes no file write.
    if (values.contains(key) && values.value(key) == value) return;
    values.insert(key, value);
    Shelf::instance().markChanged(m_name);
}

void LocalStore::clear()
{
    Shelf::instance().store(m_name) = {};
    Shelf::instance().markChanged(m_name);
}

void LocalStore::flush()
{
    Shelf::instance().flush();
}

}
