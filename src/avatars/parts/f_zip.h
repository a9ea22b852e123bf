#pragma once

#include "avatars/parts/avatarpart.h"
#include "base/eventdispatcher.h"
#include "base/name.h"

#include <QUrl>

namespace mj {

/// Fetches the archive with an avatar's parts, up to three times while some are missing, and raises DONE with
/// what it has then. It is cancelled by being deleted.
class F_zip : public EventDispatcher
{
public:
    static constexpr Name DONE{u"extracting done"};
    /// An avatar has fifteen kinds of parts.
    static constexpr int MostParts = 64;

    using EventDispatcher::EventDispatcher;

    void loadZipFile(const QUrl& address, int count);

    QList<AvatarPart> arrOfExtractingObjects;

private:
    void attemptFailed(const QUrl& address, int count);

    int numberOfHopes = 3;
};

}
