/*
 * Parses the fetched bytes and gives the texts to Res; bytes that hold no texts end as a failure.
 */
#include "remote/loading/resourceloader.h"

#include "settings/texts/res.h"

namespace mj {

ResourceLoader::ResourceLoader(QString path, const LoaderVars& vars)
    : LoaderItem(std::move(path), vars)
    , locale(vars.locale)
    , m_update(vars.update)
{
}

void ResourceLoader::arrived(const QByteArray& bytes)
{
    const TextBundle texts = TextBundle::parse(QString::fromUtf8(bytes));
    if (texts.isEmpty()) return failHandler({"ioError", "there are no texts in " + path});
    // Without a locale, the language current on arrival counts, not that at the start.
    Res::getInstance().addModule(locale.isEmpty() ? Res::locale() : locale, texts, m_update);
    completeHandler();
}

}
