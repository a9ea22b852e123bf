/*
 * Packs named contents into a zip archive in memory and unpacks one again, without touching the
 * disk. Both ways go through open, which puts an archive on top of a buffer, and smart pointers
 * release the two in reverse order. Packing throws a Failure when a step goes wrong, while
 * unpacking leaves out what it cannot read.
 */
#include "remote/ziparchive.h"

#include "base/failure.h"

#include <zip.h>

#include <memory>

namespace mj::ZipArchive {

namespace {

using Source = std::unique_ptr<zip_source_t, decltype(&zip_source_free)>;
using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;

// The exception also cleans up: as it leaves pack, an archive still held there is discarded.
void check(bool ok)
{
    if (!ok) throw Failure("the archive cannot be made");
}

// Gives a null archive when the buffer is null or cannot be opened; pack throws on that and unpack
// returns an empty list.
Archive open(const Source& buffer, int flags)
{
    zip_t* archive = buffer ? zip_open_from_source(buffer.get(), flags, nullptr) : nullptr;
    // An open archive has a hold of its own on the buffer.
    if (archive) zip_source_keep(buffer.get());
    // Discarding drops changes that were not written, so only zip_close makes an archive count.
    return {archive, &zip_discard};
}

}

QByteArray pack(const QList<Entry>& entries)
{
    const Source buffer(zip_source_buffer_create(nullptr, 0, 0, nullptr), &zip_source_free);
    Archive archive = open(buffer, ZIP_TRUNCATE);
    check(archive != nullptr);
    // libzip does not copy the contents here and reads them at zip_close, so the entries must stay
    // unchanged until then.
    for (const auto& [name, content] : entries) {
        zip_source_t* file =
            zip_source_buffer(archive.get(), content.constData(), zip_uint64_t(content.size()), 0);
        // With ZIP_FL_OVERWRITE a repeated name replaces the earlier entry, so the last content
        // wins.
        check(file && zip_file_add(archive.get(), name.toUtf8().constData(), file,
                                   ZIP_FL_ENC_UTF_8 | ZIP_FL_OVERWRITE) >= 0);
    }
    check(zip_close(archive.get()) == 0);
    // A successful zip_close has already freed the archive, and discarding it again would free it
    // twice. If the close fails, the pointer still owns it.
    std::ignore = archive.release();
    // libzip writes no archive when there are no entries, so there would be nothing to read below.
    if (entries.isEmpty()) return {};

    zip_stat_t size;
    check(zip_source_stat(buffer.get(), &size) == 0 && zip_source_open(buffer.get()) == 0);
    QByteArray bytes(qsizetype(size.size), Qt::Uninitialized);
    const auto read = zip_source_read(buffer.get(), bytes.data(), zip_uint64_t(bytes.size()));
    zip_source_close(buffer.get());
    // A failed read gives -1, which never equals the size, so this catches errors as well as short
    // reads.
    check(read == bytes.size());
    return bytes;
}

// Entries past mostEntries are ignored. Skipped ones still count towards it, so the list may be
// shorter than the limit.
QList<Entry> unpack(const QByteArray& bytes, int mostEntries, qsizetype largestEntry)
{
    const Source buffer(zip_source_buffer_create(bytes.constData(), zip_uint64_t(bytes.size()), 0, nullptr),
                        &zip_source_free);
    const Archive archive = open(buffer, ZIP_RDONLY);
    const zip_int64_t count =
        archive ? std::min<zip_int64_t>(zip_get_num_entries(archive.get(), 0), mostEntries) : 0;
    QList<Entry> entries;
    for (zip_uint64_t i = 0; i < zip_uint64_t(count); ++i) {
        const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive.get(), i, 0),
                                                                      &zip_fclose);
        if (!file) continue;
        // The size that an entry claims may be a lie: what counts is what comes out.
        QByteArray content(largestEntry + 1, Qt::Uninitialized);
        // The buffer has one byte to spare to reveal an entry that is too large: with a limit of
        // 100, reading 101 bytes means it is left out, not cut short.
        const zip_int64_t size = zip_fread(file.get(), content.data(), zip_uint64_t(content.size()));
        if (size >= 0 && size <= largestEntry)
            entries.append({QString::fromUtf8(zip_get_name(archive.get(), i, 0)), content.left(size)});
    }
    return entries;
}

}
