#include "remote/loading/dataloader.h"

#include "remote/network.h"
#include "settings/device/fileaddress.h"
#include "settings/device/platform.h"

#include <QDir>
#include <QUrl>

namespace mj {

DataLoader::DataLoader(QString path, const LoaderVars& vars)
    : LoaderCore(vars)
    , path(std::move(path))
    , m_isBinary(Binary == vars.dataFormat)
{
}

void DataLoader::load()
{
    if (status != LoaderStatus::READY) return;
    LoaderCore::load();

    const QUrl address = path.contains("://") || path.startsWith("qrc:")
                             ? QUrl(path)
                             : addressOfFile(QDir(Platform::instance().dataDir()).absoluteFilePath(path));
    const std::weak_ptr<LoaderCore> me = weak_from_this();
    const auto done = [me](const Network::Answer& answer) {
        const auto self = std::static_pointer_cast<DataLoader>(me.lock());
        if (!self) return;
        if (!answer.error.isNull())
            return self->failHandler({answer.isSecurityError ? "securityError" : "ioError", answer.error});
        self->content = self->m_isBinary ? QVariant(answer.body) : QVariant(QString::fromUtf8(answer.body));
        self->completeHandler();
    };
    Network::send("GET", QNetworkRequest(address), {}, done, [me](qint64 received, qint64 total) {
        const auto self = std::static_pointer_cast<DataLoader>(me.lock());
        if (!self) return;
        self->bytesLoaded = uint(received);
        self->bytesTotal = uint(qMax<qint64>(total, 0));
        self->raise(QLoaderEvent::PROGRESS);
    });
}

}
