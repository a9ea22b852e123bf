/*
 * Keeps the status of a loader and raises the events that tell of it. load() takes it from READY
 * to LOADING; a subclass then does the work and ends with completeHandler() or failHandler(). Both
 * set the final status before the final event, so its listeners see how it went.
 */
#include "remote/loading/loadercore.h"

#include "base/scheduler.h"

namespace mj {

LoaderCore::LoaderCore(const LoaderVars& vars)
    : name(vars.name)
{
    // The fraction of the clock is cut off, so two unnamed loaders made close together may share a
    // name.
    if (name.isEmpty()) name = "qLoader" + QString::number(qint64(Scheduler::now()));
    const std::pair<Name, const LoaderVars::Handler&> handlers[] = {
        {QLoaderEvent::OPEN, vars.onOpen},
        {QLoaderEvent::PROGRESS, vars.onProgress},
        {QLoaderEvent::COMPLETE, vars.onComplete},
        {QLoaderEvent::FAIL, vars.onFail},
        {QLoaderEvent::SCRIPT_ACCESS_DENIED, vars.onScriptAccessDenied},
        {QLoaderEvent::CHILD_OPEN, vars.onChildOpen},
        {QLoaderEvent::CHILD_PROGRESS, vars.onChildProgress},
        {QLoaderEvent::CHILD_COMPLETE, vars.onChildComplete},
        {QLoaderEvent::CHILD_FAIL, vars.onChildFail},
    };
    for (const auto& [type, handler] : handlers)
        if (handler) listen<QLoaderEvent>(type, this, handler);
}

void LoaderCore::load()
{
    if (status != LoaderStatus::READY) return;
    status = LoaderStatus::LOADING;
    raise(QLoaderEvent::OPEN);
}

void LoaderCore::raise(const QString& type, const QVariant& data)
{
    dispatch(QLoaderEvent(type, this, data));
}

void LoaderCore::completeHandler()
{
    // A repeated call raises "complete" alone, without another "progress".
    if (status != LoaderStatus::COMPLETED) {
        raise(QLoaderEvent::PROGRESS);
        status = LoaderStatus::COMPLETED;
    }
    raise(QLoaderEvent::COMPLETE);
}

void LoaderCore::failHandler(const LoaderFailure& failure)
{
    status = LoaderStatus::FAILED;
    raise(QLoaderEvent::FAIL, QVariant::fromValue(failure));
}

}
