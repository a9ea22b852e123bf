#pragma once

#include <QHash>
#include <QString>

namespace mj {

/// The configuration file.
class ConfigModel
{
public:
    int pid = -1;
    QString amfEndpoint;
    /// Where all remote calls go.
    QString amfEndpointSecure;
    QString fb_appId;
    QString fb_appHomeURL;
    QString fb_siteHomeURL;
    QString fb_redirectURI;
    QString mm_appHomeURL;
    QString mm_siteHomeURL;
    QString Root;
    QString RootS;
    QString Assets;

    /// Reads the file. Throws when it is broken, holds a document type, or names no channel.
    void setData(const QByteArray& xml);
    /// The text under a dotted path such as "pages.News": "" for a missing entry, null for a missing group.
    QString getConfigParam(const QString& key) const;

private:
    /// The text of each element by its path below the root, which itself is "".
    QHash<QString, QString> m_texts;
};

}
