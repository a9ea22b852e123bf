#pragma once

#include "remote/loading/loadercore.h"

#include <QNetworkRequest>

#include <optional>

namespace mj {

/// Loads one address: one of the web, or a path, which a relative one begins at the application's files.
class LoaderItem : public LoaderCore
{
    Q_OBJECT
public:
    explicit LoaderItem(QString path, const LoaderVars& vars = {});

    void load() override;
    void prepareRequest();

    const QString path;
    /// None until the loading starts.
    std::optional<QNetworkRequest> request;

protected:
    /// Ends with completeHandler() or failHandler().
    virtual void arrived(const QByteArray& bytes) = 0;
};

}
