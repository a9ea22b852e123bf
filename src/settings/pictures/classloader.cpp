/*
 * Opens a folder as a library and finds pictures in it by name; load() forgets the former folder
 * at once, so getClass() answers empty until the new one is confirmed.
 */
#include "settings/pictures/classloader.h"

#include "base/scheduler.h"
#include "settings/device/fileaddress.h"

#include <QFileInfo>

namespace mj {

void ClassLoader::load(const QString& address)
{
    m_folder.clear();
    Scheduler::after(this, 0, [this, address] {
        // A missing path or a plain file leaves m_folder empty, which selects LOAD_ERROR below.
        if (QFileInfo(address).isDir()) m_folder = address;
        dispatch(Event(m_folder.isEmpty() ? LOAD_ERROR : CLASS_LOADED));
    });
}

QUrl ClassLoader::getClass(const QString& className) const
{
    if (m_folder.isEmpty() || className.contains('/') || className.contains('\\')) return {};
    const QString file = m_folder + '/' + className + ".png";
    return QFileInfo(file).isFile() ? addressOfFile(file) : QUrl();
}

}
