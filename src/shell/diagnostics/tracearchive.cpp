#include "shell/diagnostics/tracearchive.h"

#include "base/failure.h"

#include <QRandomGenerator>
#include <QRegularExpression>
#include <zip.h>

namespace mj::TraceArchive {

namespace {

/// One for the whole run.
const QByteArray& boundary()
{
    static const QByteArray letters = [] {
        QByteArray letters(32, Qt::Uninitialized);
        for (char& letter : letters)
            letter = char('a' + QRandomGenerator::global()->bounded(25));
        return letters;
    }();
    return letters;
}

void check(bool ok)
{
    if (!ok) throw Failure("the archive cannot be made");
}

}

QByteArray pack(const QString& fileName, const QByteArray& content)
{
    const std::unique_ptr<zip_source_t, void (*)(zip_source_t*)> buffer(
        zip_source_buffer_create(nullptr, 0, 0, nullptr), &zip_source_free);
    check(buffer != nullptr);
    // The archive takes a hold of its own on each source.
    zip_source_keep(buffer.get());
    zip_t* archive = zip_open_from_source(buffer.get(), ZIP_TRUNCATE, nullptr);
    check(archive);
    zip_source_t* file = zip_source_buffer(archive, content.constData(), zip_uint64_t(content.size()), 0);
    check(zip_file_add(archive, fileName.toUtf8().constData(), file, ZIP_FL_ENC_UTF_8) >= 0);
    check(zip_close(archive) == 0);

    zip_stat_t size;
    check(zip_source_stat(buffer.get(), &size) == 0 && zip_source_open(buffer.get()) == 0);
    QByteArray bytes(qsizetype(size.size), Qt::Uninitialized);
    const auto read = zip_source_read(buffer.get(), bytes.data(), zip_uint64_t(bytes.size()));
    zip_source_close(buffer.get());
    check(read == bytes.size());
    return bytes;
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
    static const QRegularExpression unsafe("[\"'/\\\\\\p{C}\\x{2028}\\x{2029}]");
    return QString(name).replace(unsafe, "_");
}

}
