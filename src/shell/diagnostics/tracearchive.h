#pragma once

#include <QByteArray>
#include <QString>

namespace mj::TraceArchive {

/// A ZIP archive with one file.
QByteArray pack(const QString& fileName, const QByteArray& content);

/// The archive as the form of the trace page.
struct Form {
    QByteArray contentType;
    QByteArray body;
};
Form form(const QString& fileName, const QByteArray& archive);

/// A name for files and headers: names of players and tables come from other people.
QString cleaned(const QString& name);

}
