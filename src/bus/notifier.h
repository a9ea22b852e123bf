#pragma once

#include <QString>
#include <QVariant>

namespace mj {

class ApplicationFacade;

/// What commands, mediators and proxies share: the way to the bus, from their construction on.
class Notifier
{
public:
    static ApplicationFacade& facade();
    static void notify(const QString& name, const QVariant& body = {}, const QString& type = {});

protected:
    ~Notifier() = default;
};

}
