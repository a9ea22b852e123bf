/*
 * Downloads an archive, unpacks and decodes it in the background, and repeats this while too few
 * parts come out. The list is cleared at each attempt, so DONE offers what the last one found,
 * possibly nothing.
 */
#include "avatars/parts/f_zip.h"

#include "avatars/parts/fetch.h"
#include "avatars/parts/partdecoder.h"
#include "base/scheduler.h"
#include "remote/ziparchive.h"

namespace mj {

namespace {

constexpr int WatchdogMs = 1000;
// 131072 bytes for one unpacked part; times MostParts, 64, this limits the download to 8388608
// bytes.
constexpr qsizetype LargestPart = 128 << 10;

QList<AvatarPart> partsIn(const QByteArray& archive)
{
    QList<AvatarPart> parts;
    for (const auto& [name, content] : ZipArchive::unpack(archive, F_zip::MostParts, LargestPart)) {
        auto part = PartDecoder::decode(content);
        // An entry that can't be decoded is left out, so the count falls short and may cause
        // another attempt.
        if (!part) continue;
        part->id = name.toInt();
        parts << *part;
    }
    return parts;
}

}

void F_zip::loadZipFile(const QUrl& address, int count)
{
    arrOfExtractingObjects.clear();
    fetch(this, address, MostParts * LargestPart, [=, this](const Network::Answer& answer) {
        if (!answer.error.isNull()) return attemptFailed(address, count);
        inBackground(
            this, [archive = answer.body] { return partsIn(archive); },
            [=, this](const QList<AvatarPart>& parts) {
                arrOfExtractingObjects = parts;
                // What holds no part at all won't get better by asking again.
                if (parts.size() >= count || parts.isEmpty())
                    dispatch(Event(DONE));
                else
                    Scheduler::after(this, WatchdogMs, [=, this] { attemptFailed(address, count); });
            });
    });
}

void F_zip::attemptFailed(const QUrl& address, int count)
{
    // Counts down first: from 3, two failures load again and the third reaches 0 and raises DONE.
    --numberOfHopes > 0 ? loadZipFile(address, count) : void(dispatch(Event(DONE)));
}

}
