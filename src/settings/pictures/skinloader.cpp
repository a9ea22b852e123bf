/*
 * Turns the game's values, such as country codes, languages, dice and tile ids, into picture
 * names, and those into files through pictureFile(). Skin items go through getSkinItem(), which
 * prefers the variant for the DPI class; dotted assets go through getAssetBd(), which has a
 * fallback picture instead. Only getTileTexture() decodes whole pictures, and it turns failures
 * into a null image. loadSkins() works on the instance and passes on the outcome of its
 * ClassLoader as events.
 */
#include "settings/pictures/skinloader.h"

#include "base/log.h"
#include "settings/config/coresettings.h"
#include "settings/device/fileaddress.h"
#include "settings/device/screencore.h"
#include "settings/pictures/classloader.h"
#include "settings/pictures/picturecatalogue.h"
#include "settings/sound/soundcatalogue.h"
#include "settings/vocabulary/enum.h"

#include <QImageReader>
#include <QPainter>

namespace mj {

namespace {

const QString Category = "SkinLoader";

QString flagCode(const QString& countryCode)
{
    // Flags are looked up under "GB", so "UK" is replaced before either flag method builds its
    // name.
    return countryCode == "UK" ? "GB" : countryCode;
}

QString tileFaceName(int fullId, int tileStyle)
{
    // Tested before the remainder is taken, as 101 would otherwise pass for kind 1.
    if (fullId >= 8000 || fullId == 101) return "bcsNA";
    // The last two digits are the kind, and ids above 1000 are red: 1005 is a red 5. The classic,
    // tournament and Japanese styles drop the red mark.
    const int kind = fullId % 100;
    const QString number = QString::number(kind);
    const QString red = fullId > 1000 ? "red" : "";
    switch (tileStyle) {
    case Enum::TileStyle::CLASSIC:
        return "bcs" + number;
    case Enum::TileStyle::TOURNAMENT:
        return "bts" + number;
    case Enum::TileStyle::JAPANESE:
        return "bjm" + number;
    case Enum::TileStyle::AMERICAN: {
        const bool isAmerican = kind == 11 || kind == 41 || kind == 42 || (kind >= 51 && kind <= 54) ||
                                (kind >= 71 && kind <= 74);
        // Only the kinds above have a picture of the American set; the others borrow the classic
        // one. So 1011 gives "bam11red" and 1005 gives "bcs5red".
        return (isAmerican ? "bam" : "bcs") + number + red;
    }
    default:
        return "bbn" + number + red;
    }
}

QImage decoded(const QUrl& picture)
{
    // Problems leave by exception, which lets getTileTexture() log them and give up in one place.
    if (picture.isEmpty()) throw Failure("no such picture");
    QImageReader reader(fileOfAddress(picture));
    const QImage image = reader.read();
    if (image.isNull()) throw Failure(reader.errorString());
    return image;
}

}

QUrl SkinLoader::getSkinItem(const QString& name)
{
    const QUrl picture = pictureFile(name, CoreSettings::applicationDPI());
    if (picture.isEmpty()) Log::warn(Category, "getSkinItem(): Mobile: img: {0} not found", {name});
    return picture;
}

QUrl SkinLoader::getFlag(const QString& countryCode)
{
    const QString code = flagCode(countryCode);
    const QUrl flag = getSkinItem("country" + code);
    // getSkinItem() has already logged the picture's name; this adds the code that was looked for.
    if (flag.isEmpty()) Log::warn(Category, "getFlag(): no flag for country code: {0}", {code});
    return flag;
}

QUrl SkinLoader::getLangIconById(int language)
{
    using namespace Enum::Language;
    static const QHash<int, QString> flags{
        {ENGLISH, "US"}, {CHINESE_TRAD, "CN"}, {CHINESE_SIMPLE, "CN"}, {SPANISH, "ES"}, {FRENCH, "FR"},
        {60, "DE"},      {RUSSIAN, "RU"},      {JAPANESE, "JP"},       {ROMAN, "RO"},   {KOREAN, "KR"}};
    const QString code = flags.value(language);
    // A language without an entry ends here, before getFlag() could log a warning.
    return code.isEmpty() ? QUrl() : getFlag(code);
}

QUrl SkinLoader::getDice(int number)
{
    return getSkinItem("Dice" + QString::number(number));
}

QUrl SkinLoader::getTableLogo(int logoId)
{
    static const QHash<int, QString> logos{{7001, "tileLogo"}, {7024, "LOGO_Lotus"}, {8024, "LOGO_Peacock"}};
    return getSkinItem(logos.value(logoId, "LOGO_Dragon"));
}

QUrl SkinLoader::getTileBitmapData(int fullId, int tileStyle)
{
    const QUrl face = getSkinItem(tileFaceName(fullId, tileStyle));
    // Can be empty too, if "bcsNA" itself is missing.
    return face.isEmpty() ? getSkinItem("bcsNA") : face;
}

QImage SkinLoader::getTileTexture(int fullId, int tileStyle, int tileTheme)
{
    try {
        QImage texture = decoded(getSkinItem("tileBack_" + QString::number(tileTheme)));
        const QImage face = decoded(getTileBitmapData(fullId, tileStyle));
        // Positions are laid out for a back 128 pixels wide. One of 256 gives a scale of 2, so the
        // face is drawn at (6, 6) with 96 by 120 pixels.
        const double scale = texture.width() / 128.0;
        const auto smoothing =
            CoreSettings::GAME.tileImageSmooth ? Qt::SmoothTransformation : Qt::FastTransformation;
        QPainter painter(&texture);
        painter.drawImage(QPointF(3 * scale, 3 * scale),
                          face.scaled(int(48 * scale), int(60 * scale), Qt::IgnoreAspectRatio, smoothing));
        return texture;
    } catch (const std::exception& e) {
        Log::error(Category, "Catch getTileTexture(): {0}\nDetails: {1}", {e.what(), fullId});
        return {};
    }
}

QString SkinLoader::getSound(const QString& fullName)
{
    return soundFile(fullName);
}

QUrl SkinLoader::getAssetBd(const QString& name, const QString& fallback)
{
    const QString text = "Catch getBd(): {0}\nDetails: {1}\nclassName={2}";
    QUrl picture = pictureFile("assets." + name);
    if (!picture.isEmpty()) return picture;
    // Only a warning while the fallback may still serve; without that one there is nothing to
    // show, hence the error below.
    Log::warn(Category, text, {"no such picture", "", name});
    picture = pictureFile("assets." + fallback);
    if (picture.isEmpty()) Log::error(Category, text, {"no such picture", "", fallback});
    return picture;
}

DpiPicture SkinLoader::getAssetBdDpi(const QString& name)
{
    if (name.isEmpty()) return {};
    const QUrl picture = getAssetBd("dpi640." + name, "dpi640.noImage");
    if (picture.isEmpty()) return {};
    // In the DPI class 320 the scale is 0.5, and a picture of 101 by 50 is shown at 50 by 25,
    // fractions being cut off.
    const double scale = ScreenCore::applicationDPI() / 640;
    // Only the head of the file is read.
    const QSize size = QImageReader(fileOfAddress(picture)).size();
    return {picture, QSize(int(size.width() * scale), int(size.height() * scale))};
}

DpiPicture SkinLoader::getAssetBdDpiFlag(const QString& countryCode)
{
    return getAssetBdDpi("flags." + flagCode(countryCode));
}

void SkinLoader::loadSkins(const QString& address)
{
    // Made once and reused. A second round of listen() calls on the same loader would send each
    // event twice.
    if (!m_loader) {
        m_loader = new ClassLoader;
        m_loader->setParent(this);
        m_loader->listen(ClassLoader::CLASS_LOADED, this,
                         [this](Event&) { dispatch(Event("SkinsLoad.Success")); });
        m_loader->listen(ClassLoader::LOAD_ERROR, this,
                         [this](Event&) { dispatch(Event("SkinsLoad.Error")); });
    }
    m_loader->load(address);
}

}
