/*
 * Keeps the entries as raw bytes, so that comparing them with the last ones tells whether the
 * buffer must be fetched again.
 */
#include "table/stage/tileinstances.h"

namespace mj {

void TileInstances::setEntries(const Entries& entries)
{
    const QByteArray data(reinterpret_cast<const char*>(entries.constData()),
                          entries.size() * qsizetype(sizeof(InstanceTableEntry)));
    if (data == m_data) return;
    // Asked before the bytes change, because isEmpty() reads them.
    const bool wasEmpty = isEmpty();
    m_data = data;
    markDirty();
    if (isEmpty() != wasEmpty) Q_EMIT isEmptyChanged();
}

QByteArray TileInstances::getInstanceBuffer(int* instanceCount)
{
    if (instanceCount) *instanceCount = int(m_data.size() / qsizetype(sizeof(InstanceTableEntry)));
    return m_data;
}

}
