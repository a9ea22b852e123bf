#pragma once

#include "remote/network.h"

#include <QFutureWatcher>
#include <QPointer>
#include <QtConcurrentRun>

namespace mj {

/// Does the work beside the UI thread and hands its result over on it, unless the owner is gone by then.
template <class Work, class Done>
void inBackground(QObject* owner, Work work, Done done)
{
    auto* watcher = new QFutureWatcher<std::invoke_result_t<Work>>(owner);
    QObject::connect(watcher, &QFutureWatcherBase::finished, owner, [watcher, done] {
        watcher->deleteLater();
        done(watcher->result());
    });
    watcher->setFuture(QtConcurrent::run(std::move(work)));
}

/// A GET whose answer is dropped when the owner is gone.
inline void fetch(QObject* owner, const QUrl& address, const Network::Done& done)
{
    Network::send("GET", QNetworkRequest(address), {},
                  [owner = QPointer(owner), done](const Network::Answer& answer) {
                      if (owner) done(answer);
                  });
}

}
