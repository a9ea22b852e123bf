#pragma once

#include "base/eventdispatcher.h"
#include "remote/loading/loaderstatus.h"
#include "remote/loading/qloaderevent.h"

namespace mj {

/// How to build a loader; each class reads what concerns it.
struct LoaderVars {
    using Handler = std::function<void(QLoaderEvent&)>;

    QString name{};
    /// DataLoader::Binary, else the content is a text.
    QString dataFormat{};
    /// Whose texts a ResourceLoader loads; when empty, those of the current language.
    QString locale{};
    /// Whether its texts take effect at once, or at the next change of language.
    bool update = false;
    Handler onOpen{};
    Handler onProgress{};
    Handler onComplete{};
    Handler onFail{};
    Handler onScriptAccessDenied{};
    Handler onChildOpen{};
    Handler onChildProgress{};
    Handler onChildComplete{};
    Handler onChildFail{};
};

/// Something that loads once and tells how it goes. Lives in a shared pointer, so that who hears that it has
/// ended may drop it.
class LoaderCore : public EventDispatcher, public std::enable_shared_from_this<LoaderCore>
{
    Q_OBJECT
public:
    explicit LoaderCore(const LoaderVars& vars = {});

    virtual void load();
    void failHandler(const LoaderFailure& failure);

    QString name;
    int status = LoaderStatus::READY;
    /// For a queue: percents.
    uint bytesLoaded = 0;
    uint bytesTotal = 0;

protected:
    void raise(const QString& type, const QVariant& data = {});
    void completeHandler();
};

}
