#pragma once

#include "remote/loading/loaderitem.h"

namespace mj {

/// Loads the texts of a language and hands them to Res.
class ResourceLoader : public LoaderItem
{
    Q_OBJECT
public:
    explicit ResourceLoader(QString path, const LoaderVars& vars = {});

    const QString locale;

private:
    void arrived(const QByteArray& bytes) override;

    bool m_update;
};

}
