#pragma once

#include "remote/background.h"
#include "remote/network.h"

#include <QPointer>

namespace mj {

/// A GET whose answer is dropped when the owner is gone.
inline void fetch(QObject* owner, const QUrl& address, qint64 mostBytes, const Network::Done& done)
{
    const auto arrived = [owner = QPointer(owner), done](const Network::Answer& answer) {
        if (owner) done(answer);
    };
    Network::send("GET", QNetworkRequest(address), {}, arrived, {}, {.mostBytes = mostBytes});
}

}
