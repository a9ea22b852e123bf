#pragma once

#include <QString>

#include <memory>

class QDomDocument;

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

    /// Throws when the document names no channel.
    void setData(const QDomDocument& document);
    /// The text under a dotted path such as "pages.News": "" for a missing entry, null for a missing group.
    QString getConfigParam(const QString& key) const;

    /// Reads a configuration file without document types and entities. Throws when it is no such document.
    static QDomDocument parse(const QByteArray& xml);

private:
    std::shared_ptr<const QDomDocument> m_document;
};

}
