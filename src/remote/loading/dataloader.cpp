/*
 * Turns the bytes that LoaderItem fetched into content before "complete" is raised, so listeners
 * can read it.
 */
#include "remote/loading/dataloader.h"

namespace mj {

DataLoader::DataLoader(QString path, const LoaderVars& vars)
    : LoaderItem(std::move(path), vars)
    , m_isBinary(Binary == vars.dataFormat)
{
}

void DataLoader::arrived(const QByteArray& bytes)
{
    content = m_isBinary ? QVariant(bytes) : QVariant(QString::fromUtf8(bytes));
    completeHandler();
}

}
