/*
 * Builds what a trace upload needs: a ZIP holding one file, the multipart form that carries it,
 * and a name that fits both. form() writes the name between quotes exactly as it gets it, so
 * callers pass it through cleaned() first.
 */
#include "shell/diagnostics/tracearchive.h"

#include "remote/ziparchive.h"

#include <QRandomGenerator>
#include <QRegularExpression>

namespace mj::TraceArchive {

namespace {

/// One for the whole run.
const QByteArray& boundary()
{
    // Built once, because the header and the body of a form must name the same boundary.
    static const QByteArray letters = [] {
        QByteArray letters(32, Qt::Uninitialized);
        for (char& letter : letters)
            letter = char('a' + QRandomGenerator::global()->bounded(25));
        return letters;
    }();
    return letters;
}

}

QByteArray pack(const QString& fileName, const QByteArray& content)
{
    return ZipArchive::pack({{fileName, content}});
}

Form form(const QString& fileName, const QByteArray& archive)
{
    const QByteArray part = "--" + boundary(), name = fileName.toUtf8();
    const QByteArray field = part + "\r\nContent-Disposition: form-data; name=";
    return {"multipart/form-data; boundary=" + boundary(),
            field + "\"Filename\"\r\n\r\n" + name + "\r\n" + field + "\"filedata\"; filename=\"" + name +
                "\"\r\nContent-Type: application/octet-stream\r\n\r\n" + archive + "\r\n\r\n" + field +
                "\"Upload\"\r\n\r\nSubmit Query\r\n" + part + "--"};
}

QString cleaned(const QString& name)
{
    // \p{C} takes in CR and LF, which would otherwise end a header line early. A name like a"b/c
    // becomes a_b_c.
    static const QRegularExpression unsafe("[\"'/\\\\\\p{C}\\x{2028}\\x{2029}]");
    return QString(name).replace(unsafe, "_");
}

}
