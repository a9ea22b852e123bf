/*
 * Checks a body's type before it is read: only an exact match passes, without any conversion.
 */
#include "bus/notification.h"

#include "base/failure.h"

namespace mj {

void Notification::expect(QMetaType type) const
{
    if (m_body.metaType() == type) return;
    throw Failure(QString("%1 carries %2, not %3")
                      .arg(m_name, m_body.isValid() ? m_body.typeName() : "nothing", type.name()));
}

}
