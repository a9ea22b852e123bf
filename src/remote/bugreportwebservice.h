#pragma once

#include "remote/basicwebservice.h"

namespace mj {

/// Sends a bug report to the web site.
class BugReportWebService : public BasicWebService
{
public:
    explicit BugReportWebService(Responder responder = {});

    void Send(const QString& sessionKey, const QString& message, const QString& trace) const;
};

}
