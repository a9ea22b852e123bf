#pragma once

#include <QString>

namespace mj {

/// Why the diagnostics go to the server, and at which deal; the archive is named by both.
struct UploadTraceRequest {
    static constexpr int NoDeal = 888;

    int gameId = 0;
    int dealNumber = NoDeal;
    QString gameName = {};
    int userId = 0;
    /// The reason; null for none.
    QString param = {};
};

}
