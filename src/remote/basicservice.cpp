#include "remote/basicservice.h"

namespace mj {

void BasicService::invoke(const QString& method, const QVariantList& arguments) const
{
    Q_UNUSED(method)
    Q_UNUSED(arguments)
    m_responder.fault({"no channel yet", m_sendLVO});
}

}
