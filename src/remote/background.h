#pragma once

#include <QFutureWatcher>
#include <QtConcurrentRun>

namespace mj {

/// Does the work beside the UI thread and hands its result over on it, unless the owner is gone by then.
template <class Work, class Done>
void inBackground(QObject* owner, Work work, Done done)
{
    auto* watcher = new QFutureWatcher<std::invoke_result_t<Work>>(owner);
    QObject::connect(watcher, &QFutureWatcherBase::finished, owner, [watcher, done] {
        // Its owner may go while it is being told.
        watcher->setParent(nullptr);
        watcher->deleteLater();
        done(watcher->result());
    });
    watcher->setFuture(QtConcurrent::run(std::move(work)));
}

}
