/*
 * Fetches one address through Network and hands the bytes to arrived(), where the subclass makes
 * something of them. A failed request ends in failHandler() instead and never reaches arrived().
 */
#include "remote/loading/loaderitem.h"

#include "remote/network.h"
#include "settings/device/fileaddress.h"
#include "settings/device/platform.h"

#include <QDir>
#include <QUrl>

namespace mj {

LoaderItem::LoaderItem(QString path, const LoaderVars& vars)
    : LoaderCore(vars)
    , path(std::move(path))
{
}

void LoaderItem::prepareRequest()
{
    // "qrc:" is asked for by itself because such an address may lack the "//".
    const QUrl address = path.contains("://") || path.startsWith("qrc:")
                             ? QUrl(path)
                             : addressOfFile(QDir(Platform::instance().dataDir()).absoluteFilePath(path));
    request.emplace(address);
}

void LoaderItem::load()
{
    if (status != LoaderStatus::READY) return;
    LoaderCore::load();
    prepareRequest();

    // The request does not keep its loader alive: once the loader is dropped, answers and progress
    // are ignored. While one is handled, the locked pointer holds it.
    const std::weak_ptr<LoaderCore> me = weak_from_this();
    const auto done = [me](const Network::Answer& answer) {
        const auto self = std::static_pointer_cast<LoaderItem>(me.lock());
        if (!self) return;
        if (!answer.error.isNull())
            return self->failHandler({answer.isSecurityError ? "securityError" : "ioError", answer.error});
        self->arrived(answer.body);
    };
    Network::send("GET", *request, {}, done, [me](qint64 received, qint64 total) {
        const auto self = std::static_pointer_cast<LoaderItem>(me.lock());
        if (!self) return;
        self->bytesLoaded = uint(received);
        // Qt gives -1 for an unknown size, which becomes 0 here.
        self->bytesTotal = uint(qMax<qint64>(total, 0));
        self->raise(QLoaderEvent::PROGRESS);
    });
}

}
