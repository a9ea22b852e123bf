/*
 * Fills and serves the static settings of the application. init() comes first and takes the
 * language, edition, session and asset path from the launch. setConfig() then reads the
 * configuration file, replaces the edition and stores several finished addresses. The order
 * matters, since those addresses pass through getUrl444(), which goes by the s_isSecure that
 * init() sets. Other addresses are put together from Config on each call.
 */
#include "settings/config/coresettings.h"

#include "base/log.h"
#include "settings/config/partnersettings.h"
#include "settings/device/platform.h"
#include "settings/device/screencore.h"
#include "settings/vocabulary/enum.h"

#include <QRegularExpression>
#include <nettle/des.h>

namespace mj {

namespace {
const QString category = "net.kelstrom.game.mahjong.core.CoreSettings";

// Maps the partner id of a launch to an edition: four ids stand for themselves, the local QFCOM id
// becomes the public one, and an unknown id falls back to QUENFALL.
int launchEdition(int partnerId)
{
    switch (partnerId) {
    case Enum::Partner::PELLIS:
    case Enum::Partner::VARNOK:
    case Enum::Partner::MIRADEN:
    case Enum::Partner::QFCOM:
        return partnerId;
    case Enum::LocalPartner::QFCOM:
        return Enum::Partner::QFCOM;
    default:
        return Enum::Partner::QUENFALL;
    }
}

/// Decodes %20 as well as %u0020; each escape is one character.
QString unescape(const QString& text)
{
    // Just one of the two groups matches, so joining them below gives the digits of either form.
    // "a%20b" becomes "a b", while an incomplete escape such as "%2" stays as it is.
    static const QRegularExpression escape("%(?:u([0-9a-fA-F]{4})|([0-9a-fA-F]{2}))");
    QString result;
    qsizetype done = 0;
    for (auto found = escape.globalMatch(text); found.hasNext();) {
        const auto match = found.next();
        result += QStringView(text).mid(done, match.capturedStart() - done);
        result += QChar((match.captured(1) + match.captured(2)).toUShort(nullptr, 16));
        done = match.capturedEnd();
    }
    result += QStringView(text).mid(done);
    return result;
}

// The environment variable wins over the entry in the "deployment" group of the configuration. A
// variable that is set but empty counts as not set.
QString deploymentValue(const char* variable, const QString& entry)
{
    const QString value = qEnvironmentVariable(variable);
    return value.isEmpty() ? CoreSettings::Config.getConfigParam("deployment." + entry) : value;
}
}

void CoreSettings::init()
{
    Platform& device = Platform::instance();
    const QString address = device.loadAddress();
    Log::debug(category, "init(): start.");
    // What follows the "?" may hold the session.
    Log::debug(category, "init(): loaded from {0}", {address.section('?', 0, 0)});
    s_isSecure = address.startsWith("https");
    s_lang = GAME.lastUsedLangId;

    if (const auto launch = device.launchParameters()) {
        // toInt() gives 0 for a missing or non-numeric value, so the remembered language stays in
        // force then.
        if (const int lang = launch->value("lang").toInt(); lang > 0) s_lang = lang;

        Log::debug(category, "init(): partnerId = {0}", {s_partnerId});
        if (const int pid = launch->value("pid").toInt(); pid > 0) s_partnerId = pid;
        Log::debug(category, "init(): launch partnerId = {0}", {s_partnerId});
        // This has to come before pellisMode(), which looks at s_partnerId.
        s_partnerId = launchEdition(s_partnerId);
        PartnerSettings::SETTINGS.inviteEnabled = !pellisMode();
        Log::debug(category, "init(): edition {0}", {s_partnerId});

        if (const QString path = launch->value("flashPath"); !path.isEmpty()) {
            s_flashPath = unescape(path) + '/';
            Log::debug(category, "init(): flashPath = {0}", {s_flashPath});
        }
        if (launch->contains("sid")) sid = launch->value("sid");
        if (const QString token = launch->value("fbtoken"); !token.isEmpty()) FB.access_token = token;
    }
    Log::debug(category, "init(): end.");
}

// When setData() throws, the edition and the addresses below keep their earlier values. The
// addresses are joined without a slash, so the configured Assets and site addresses must end in
// one.
void CoreSettings::setConfig(const QByteArray& xml)
{
    Config.setData(xml);
    s_partnerId = Config.pid;

    s_matchmoveRequestSigURL = getUrl444(Config.mm_siteHomeURL) + "Request.aspx";
    s_bannersURL = getUrl444(Config.Assets + "swf/Banners/" + QString::number(s_partnerId));
    FB.clientId = Config.fb_appId;
    FB.appHomeURL = getUrl444(Config.fb_appHomeURL);
    FB.siteHomeURL = getUrl444(Config.fb_siteHomeURL);
    FB.redirectURI = getUrl444(Config.fb_redirectURI);
    s_socialLinkURL = FB.appHomeURL;
}

// The fresh Config has the pid -1 again, which PartnerSettings::init() takes as not loaded. The
// remembered language in GAME is not cleared, so the next init() picks it up.
void CoreSettings::forget()
{
    Config = {};
    FB = {};
    myUserId = 0;
    s_lang = Enum::Language::ENGLISH;
    s_partnerId = Enum::Partner::QUENFALL;
    s_isSecure = s_isTablet = false;
    s_applicationDPI = 0;
    sid = viewMode = s_flashPath = s_bannersURL = s_matchmoveRequestSigURL = s_socialLinkURL = QString();
}

void CoreSettings::setLang(int lang)
{
    s_lang = lang;
    GAME.lastUsedLangId = lang;
}

// Both QFCOM ids can occur here, because setConfig() takes the pid of the file without the mapping
// of launchEdition().
QString CoreSettings::partnerName()
{
    switch (s_partnerId) {
    case Enum::Partner::PELLIS:
        return "Pellis.Mahjong";
    case Enum::Partner::MIRADEN:
        return "Miraden";
    case Enum::Partner::QFCOM:
    case Enum::LocalPartner::QFCOM:
        return deploymentValue("MAHJONG_QFCOM_NAME", "qfcomName");
    default:
        return "Quenfall";
    }
}

bool CoreSettings::pellisMode()
{
    return s_partnerId == Enum::Partner::PELLIS;
}

double CoreSettings::applicationDPI()
{
    // 0 means that the device has not been asked yet.
    if (s_applicationDPI == 0) s_applicationDPI = ScreenCore::applicationDPI();
    return s_applicationDPI;
}

QString CoreSettings::getUrl444(const QString& address, bool forceSecure)
{
    const bool isPlain = address.startsWith("http:", Qt::CaseInsensitive);
    const bool isUpgraded = isPlain && (forceSecure || s_isSecure);
    return isUpgraded ? QString(address).insert(4, 's') : address;
}

QString CoreSettings::getConfigPageUrl(const QString& key, bool forceSecure)
{
    return getUrl444(Config.Root + Config.getConfigParam(key), forceSecure);
}

QString CoreSettings::getConfigUrl(const QString& key, bool forceSecure)
{
    return getUrl444(Config.getConfigParam(key), forceSecure);
}

QString CoreSettings::offersURL()
{
    return getUrl444(Config.fb_siteHomeURL) + "Payment/Callback.aspx/GetChipsDiscountPc";
}

QString CoreSettings::assetsPath()
{
    return getUrl444(Config.Assets);
}

QString CoreSettings::gameIdEncode(const QString& gameId)
{
    // Sixteen hex digits give the 8 bytes that des_set_key() reads. With a key of another size no
    // code is made, and the caller gets an empty text.
    const QByteArray key = QByteArray::fromHex(gameIdKey().toLatin1());
    if (key.size() != DES_KEY_SIZE) {
        Log::warn(category, "gameIdEncode(): the cipher key of the archive links is not set");
        return "";
    }
    QByteArray bytes = gameId.toUtf8();
    // The cipher works on whole blocks of 8 bytes. The id "12345" gets three zero bytes and ends
    // up as 16 hex digits.
    if (bytes.size() < DES_BLOCK_SIZE) bytes.resize(DES_BLOCK_SIZE, '\0');

    des_ctx cipher;
    des_set_key(&cipher, reinterpret_cast<const uint8_t*>(key.constData()));
    auto* block = reinterpret_cast<uint8_t*>(bytes.data());
    des_encrypt(&cipher, DES_BLOCK_SIZE, block, block);
    return bytes.toHex();
}

QString CoreSettings::signingSalt()
{
    return deploymentValue("MAHJONG_SIGNING_SALT", "signingSalt");
}

QString CoreSettings::gameIdKey()
{
    return deploymentValue("MAHJONG_GAME_ID_KEY", "gameIdKey");
}

}
