#pragma once

#include "remote/loading/loadercore.h"

namespace mj {

/// Loads its children one after another, in the order in which they were added. One that fails stops nobody.
class QLoader : public LoaderCore
{
    Q_OBJECT
public:
    using LoaderCore::LoaderCore;

    void add(const std::shared_ptr<LoaderCore>& child);
    void load() override;

    /// Kept for the queue's whole life.
    std::vector<std::shared_ptr<LoaderCore>> loaders;

private:
    void forwardEvent(const QLoaderEvent& event);
    void progressHandler(const QLoaderEvent& event);
    void childEnded(const QLoaderEvent& event);
    void nextLoader();
    void hear(LoaderCore& child, const QString& type, void (QLoader::*handler)(const QLoaderEvent&));
};

}
