#pragma once

#include "remote/loading/loadercore.h"

namespace mj {

/// Loads one address: one of the web, or a path, which a relative one begins at the application's files.
class DataLoader : public LoaderCore
{
    Q_OBJECT
public:
    static constexpr Name Binary{u"binary"};

    explicit DataLoader(QString path, const LoaderVars& vars = {});

    void load() override;

    const QString path;
    /// A QByteArray or a QString when it has completed.
    QVariant content;

private:
    bool m_isBinary;
};

}
