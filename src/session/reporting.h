#pragma once

#include "bus/notifier.h"
#include "models/requests/qelerrormessage.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

/// Runs a piece of work whose failure belongs in the error log's trace, and goes on.
template <class Work>
void reportingFailure(const QString& location, Work&& work)
{
    try {
        work();
    } catch (const std::exception& e) {
        const QString message = QString::fromUtf8(e.what());
        Notifier::notify(NotifConst::ERRORS::ERROR,
                         QelErrorMessage(location, QelErrorMessage::ErrorTypes::TRY, message, message));
    }
}

}
