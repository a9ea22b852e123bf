/*
 * Runs a list of loaders one at a time and retells their events as its own. nextLoader() starts
 * the first child that is still READY; that child's "complete" or "fail" leads through
 * childEnded() back to nextLoader(), until none is left and the queue completes.
 */
#include "remote/loading/qloader.h"

#include "base/log.h"

#include <algorithm>

namespace mj {

void QLoader::add(const std::shared_ptr<LoaderCore>& child)
{
    if (!child) return;
    loaders.push_back(child);
    for (const Name type :
         {QLoaderEvent::OPEN, QLoaderEvent::COMPLETE, QLoaderEvent::FAIL, QLoaderEvent::CHILD_OPEN,
          QLoaderEvent::CHILD_PROGRESS, QLoaderEvent::CHILD_COMPLETE, QLoaderEvent::CHILD_FAIL,
          QLoaderEvent::SCRIPT_ACCESS_DENIED})
        hear(*child, type, &QLoader::forwardEvent);
    hear(*child, QLoaderEvent::PROGRESS, &QLoader::progressHandler);
}

void QLoader::hear(LoaderCore& child, const QString& type, void (QLoader::*handler)(const QLoaderEvent&))
{
    // A child's own listeners hear its events first.
    constexpr int afterOthers = -1;
    child.listen<QLoaderEvent>(
        type, this,
        [this, handler](QLoaderEvent& event) {
            // The handler may raise the queue's last event, at which a listener may drop the
            // queue. This holds it until the handler has returned.
            const auto alive = weak_from_this().lock();
            (this->*handler)(event);
        },
        afterOthers);
}

void QLoader::load()
{
    LoaderCore::load();
    nextLoader();
}

void QLoader::forwardEvent(const QLoaderEvent& event)
{
    QString type = event.type();
    if (type == QLoaderEvent::OPEN)
        type = QLoaderEvent::CHILD_OPEN;
    else if (type == QLoaderEvent::COMPLETE)
        type = QLoaderEvent::CHILD_COMPLETE;
    else if (type == QLoaderEvent::FAIL)
        type = QLoaderEvent::CHILD_FAIL;
    // An event from a nested queue already has data and keeps it, so the first event stays
    // readable at any depth.
    const QVariant data =
        event.data.isValid() ? event.data : QVariant::fromValue(std::shared_ptr<Event>(event.clone()));
    dispatch(QLoaderEvent(type, event.loader, data));
}

void QLoader::progressHandler(const QLoaderEvent& event)
{
    dispatch(QLoaderEvent(QLoaderEvent::CHILD_PROGRESS, event.loader));
    // Who stands in front of the last completed child is done too, one way or the other.
    const auto last = std::find_if(loaders.rbegin(), loaders.rend(), [](const auto& child) {
        return child->status == LoaderStatus::COMPLETED;
    });
    // With four children of which the second is the last completed, this is 1/4 * 2 * 100 = 50.
    // With none completed, last is rend() and the result is 0.
    bytesLoaded = uint(1.0 / double(loaders.size()) * double(loaders.rend() - last) * 100);
    bytesTotal = 100;
    raise(QLoaderEvent::PROGRESS);
}

void QLoader::childEnded(const QLoaderEvent&)
{
    nextLoader();
}

void QLoader::nextLoader()
{
    const auto next = std::find_if(loaders.begin(), loaders.end(),
                                   [](const auto& child) { return child->status == LoaderStatus::READY; });
    if (next == loaders.end()) return completeHandler();

    const std::shared_ptr<LoaderCore> child = *next;
    // Heard only from the child whose turn it is, so the end of another doesn't move the queue on.
    for (const Name type : {QLoaderEvent::COMPLETE, QLoaderEvent::FAIL})
        hear(*child, type, &QLoader::childEnded);
    QString failure;
    try {
        child->load();
        return;
    } catch (const std::exception& e) {
        failure = QString::fromUtf8(e.what());
    }
    // A child that threw before it ended is failed here, and its "fail" starts the next one. One
    // that had already ended has moved the queue on itself.
    if (child->status <= LoaderStatus::LOADING) child->failHandler({"ioError", failure});
}

}
