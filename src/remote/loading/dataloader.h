#pragma once

#include "remote/loading/loaderitem.h"

namespace mj {

/// Keeps what it has loaded, as bytes or as a text.
class DataLoader : public LoaderItem
{
    Q_OBJECT
public:
    static constexpr Name Binary{u"binary"};

    explicit DataLoader(QString path, const LoaderVars& vars = {});

    /// A QByteArray or a QString when it has completed.
    QVariant content;

private:
    void arrived(const QByteArray& bytes) override;

    bool m_isBinary;
};

}
