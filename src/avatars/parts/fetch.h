#pragma once

#include "remote/background.h"
#include "remote/network.h"

#include <QPointer>

namespace mj {

/// A GET whose answer is dropped when the owner is gone.
inline void fetch(QObject* owner, const QUrl& address, const Network::Done& done)
{
    Network::send("GET", QNetworkRequest(address), {},
                  [owner = QPointer(owner), done](const Network::Answer& answer) {
                      if (owner) done(answer);
                  });
}

}
