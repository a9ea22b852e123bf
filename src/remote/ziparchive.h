#pragma once

#include <QByteArray>
#include <QList>
#include <QString>

/// ZIP archives in memory.
namespace mj::ZipArchive {

struct Entry {
    QString name;
    QByteArray content;
};

/// Throws when it can't be made.
QByteArray pack(const QList<Entry>& entries);
/// The first entries, without those that are larger or damaged; none of what is no archive.
QList<Entry> unpack(const QByteArray& archive, int mostEntries, qsizetype largestEntry);

}
