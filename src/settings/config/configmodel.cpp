/*
 * Flattens the XML configuration into a table from dotted paths to texts, then copies the entries
 * that are used often into members. setData() walks the file once, with the open elements in names
 * and the text read so far in text. getConfigParam() answers from the finished table.
 */
#include "settings/config/configmodel.h"

#include "base/failure.h"

#include <QXmlStreamReader>

namespace mj {

void ConfigModel::setData(const QByteArray& xml)
{
    QHash<QString, QString> texts;
    QHash<QString, QString> channels;
    QStringList names;
    // Never null: an empty entry is there, a missing one is not.
    QString text = "";

    QXmlStreamReader reader(xml);
    while (!reader.atEnd()) {
        switch (reader.readNext()) {
        case QXmlStreamReader::DTD:
            // The error ends the loop, because atEnd() is true after it, and leads to the throw
            // below.
            reader.raiseError("a document type is not allowed");
            break;
        case QXmlStreamReader::StartElement: {
            names.append(reader.name().toString());
            text = "";
            const auto attributes = reader.attributes();
            const QString id = attributes.value("id").toString();
            if (names.last() == "channel" && !channels.contains(id))
                channels.insert(id, attributes.value("endpoint").toString());
            break;
        }
        case QXmlStreamReader::Characters:
            // The text of one element can arrive in several pieces.
            text += reader.text();
            break;
        case QXmlStreamReader::EndElement: {
            // The name of the root is left out, so News inside pages becomes "pages.News". Where a
            // path occurs twice, the first one counts.
            const QString path = names.mid(1).join('.');
            if (!texts.contains(path)) texts.insert(path, text.trimmed());
            names.removeLast();
            text = "";
            break;
        }
        default:
            break;
        }
    }
    // Thrown before a member is touched, so a broken file leaves the earlier configuration in
    // place.
    if (reader.hasError()) throw Failure("The configuration cannot be read: " + reader.errorString());

    m_texts = texts;
    amfEndpoint = channels.value("amf", "");
    amfEndpointSecure = channels.value("amf-secure", "");
    pid = texts.value("pid").toInt();
    fb_appId = texts.value("social.facebook.appId", "");
    fb_appHomeURL = texts.value("social.facebook.appHomeURL", "");
    fb_siteHomeURL = texts.value("social.facebook.siteHomeURL", "");
    fb_redirectURI = texts.value("social.facebook.redirectURI", "");
    mm_appHomeURL = texts.value("social.matchmove.appHomeURL", "");
    mm_siteHomeURL = texts.value("social.matchmove.siteHomeURL", "");
    Root = getConfigParam("urls.Root");
    RootS = getConfigParam("urls.RootS");
    Assets = getConfigParam("urls.Assets");

    if (amfEndpoint.isEmpty())
        throw Failure("CoreSettings: AMF channel is not configured (" + amfEndpoint + ").");
}

QString ConfigModel::getConfigParam(const QString& key) const
{
    // For "pages.News" the group is "pages". A key without a dot, such as "pid", has the group "",
    // which is the root element.
    const QString group = key.left(std::max<qsizetype>(key.lastIndexOf('.'), 0));
    return m_texts.value(key, m_texts.contains(group) ? QString("") : QString());
}

}
