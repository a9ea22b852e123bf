#include "avatars/picture/avatarfarm.h"

#include "avatars/parts/f_zip.h"
#include "avatars/parts/fetch.h"
#include "avatars/parts/partsloader.h"
#include "avatars/picture/avatarcanvas.h"
#include "avatars/xml/convertoldavatartonew.h"
#include "avatars/xml/foreignxml.h"
#include "base/log.h"
#include "session/user/remember.h"
#include "settings/config/coresettings.h"

namespace mj {

namespace {

// The query is taken as already encoded, so callers must encode foreign text themselves, as
// loadParts() does.
QUrl addressOf(const char* key, const QString& query)
{
    return QUrl::fromEncoded((CoreSettings::getConfigUrl(key) + '?' + query).toUtf8());
}

// Not 0 for damaged text: NAN equals no part's id, and as a position it makes the canvas leave the
// layer blank instead of drawing it in the corner.
double realOf(const QString& text)
{
    bool isNumber = false;
    const double value = text.toDouble(&isNumber);
    return isNumber ? value : NAN;
}

bool isDefault(const QDomElement& avatar)
{
    return avatar.attribute("defaults") == "True";
}

}

void AvatarFarm::BuildItIn(const QString& xml, int userId, const Done& done)
{
    // Deletes what the previous build still waits for, before its callback and user are
    // overwritten.
    m_build = std::make_unique<QObject>();
    m_done = done;
    m_userId = userId;
    inBackground(
        m_build.get(),
        [xml] {
            const auto document = ForeignXml::parse(xml.toUtf8());
            return ConvertOldAvatarToNew::convertXML(document.value_or(QDomDocument()));
        },
        [this](const QDomDocument& converted) { build(converted); });
}

void AvatarFarm::build(const QDomDocument& converted)
{
    QList<QDomElement> avatars = ForeignXml::children(converted.documentElement(), "avatar");
    if (avatars.size() > 1) avatars.removeIf(std::not_fn(isDefault));
    oldAvatar = !avatars.isEmpty() && isDefault(avatars.last()) && avatars.last().attribute("date") == "old";
    m_xml = converted;
    m_elements.clear();
    for (const QDomElement& avatar : avatars)
        m_elements << ForeignXml::children(avatar, "element");

    if (avatars.size() == 1 && avatars[0].attribute("jpgimage") == "true") {
        // Going through toInt() means that only a number can get into the query; other text
        // becomes 0.
        const QString query =
            QString("id=%1&userID=%2").arg(avatars[0].attribute("id").toInt()).arg(m_userId);
        return loadPicture(addressOf("urls.AvUploadImg", query), false);
    }
    m_elements.isEmpty() || m_elements.size() > F_zip::MostParts ? loadNoImage() : loadParts();
}

void AvatarFarm::loadNoImage()
{
    loadPicture(addressOf("urls.AvNoImage", "userID=" + QString::number(m_userId)), true);
}

void AvatarFarm::loadPicture(const QUrl& address, bool isStandIn)
{
    auto* loader = new PartsLoader(address, m_build.get());
    loader->listen(PartsLoader::DONE, loader,
                   [this, loader](Event&) { m_done(AvatarCanvas::ofPicture(loader->content())); });
    loader->listen(PartsLoader::ERROR, loader, [this, isStandIn](Event& event) {
        Log::warn("AvatarFarm", "partsImageError(): e={0}", {event.type()});
        isStandIn ? m_done({}) : loadNoImage();
    });
}

void AvatarFarm::loadParts()
{
    // The ids are another player's words.
    QStringList ids;
    // Encoded one by one before joining, so a comma or "&" within an id can't start another id or
    // parameter.
    for (const QDomElement& element : m_elements)
        ids << QUrl::toPercentEncoding(element.attribute("url"));
    auto* reader = new F_zip(m_build.get());
    reader->listen(F_zip::DONE, reader, [this, reader](Event&) { compose(reader->arrOfExtractingObjects); });
    reader->loadZipFile(addressOf("urls.AvPathToZip", "ids=" + ids.join(',')), int(ids.size()));
}

void AvatarFarm::compose(QList<AvatarPart> parts)
{
    QList<AvatarPart> placed;
    for (AvatarPart& part : parts) {
        const auto element =
            std::find_if(m_elements.cbegin(), m_elements.cend(), [&](const QDomElement& one) {
                // The fraction is ignored: a url of "12.7" belongs to part 12. The first element
                // that fits wins.
                return std::trunc(realOf(one.attribute("url"))) == part.id;
            });
        if (element == m_elements.cend()) continue;
        part.pos = {realOf(element->attribute("posX")), realOf(element->attribute("posY"))};
        part.scale = {realOf(element->attribute("scaleX")), realOf(element->attribute("scaleY"))};
        bool isKnown = false;
        const int elementId = element->attribute("elementID").toInt(&isKnown);
        // -1 sorts below group 0, so such a part is painted beneath the background.
        part.group = isKnown ? Remember::getGroupOfElement(elementId) : -1;
        for (const QDomElement& colour : ForeignXml::children(*element, "colorObject"))
            part.colorObject << quint32(colour.text().toLongLong());
        placed << part;
    }
    if (placed.isEmpty()) return loadNoImage();
    // The parts and the flag are captured by value, so the background work doesn't read the
    // members.
    inBackground(
        m_build.get(), [placed, isOld = oldAvatar] { return AvatarCanvas::ofParts(placed, isOld); }, m_done);
}

}
