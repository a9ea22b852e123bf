#pragma once

#include "base/name.h"
#include "settings/config/configenum.h"
#include "settings/config/configmodel.h"
#include "settings/stores/fnotifications.h"
#include "settings/stores/game.h"
#include "settings/stores/helpoverlays.h"
#include "settings/stores/notification.h"

namespace mj {

class Res;
class SkinLoader;

/// The settings that every room reaches without a reference.
class CoreSettings
{
public:
    CoreSettings() = delete;

    /// The texts of the current language; include "settings/texts/res.h" to use it.
    using Res = mj::Res;
    /// The pictures; include "settings/pictures/skinloader.h" to use it.
    using SLoader = SkinLoader;

    static constexpr stores::Game GAME{};
    static constexpr stores::Notification Notifications{};
    static constexpr stores::FNotifications F_Notifications{};
    static constexpr stores::HelpOverlays HELP_OVERLAYS{};

    static inline ConfigModel Config;

    struct Facebook {
        static constexpr Name scope{u"public_profile,email,user_friends"};
        QString clientId;
        QString appHomeURL;
        QString siteHomeURL;
        QString redirectURI;
        QString access_token;
    };
    static inline Facebook FB;

    /// Reads the launch parameters; at every start-up, before the configuration is loaded.
    static void init();
    /// Takes the loaded configuration file; its edition wins over that of the launch. Throws like
    /// ConfigModel::setData.
    static void setConfig(const QByteArray& xml);
    /// For tests, each of which is a run of its own.
    static void forget();

    /// The language, Enum::Language. A write is remembered for the next run.
    static int lang() { return s_lang; }
    static void setLang(int lang);

    /// The edition, Enum::Partner.
    static int partnerId() { return s_partnerId; }
    static QString partnerName();
    static bool pellisMode();

    /// In front of the packaged assets; ends in "/" when it is set.
    static QString flashPath() { return s_flashPath; }
    /// Whether the application came over https.
    static bool isSecure() { return s_isSecure; }

    /// "phone" or "tablet".
    static QString appStyle() { return s_isTablet ? "tablet" : "phone"; }
    static void setAppStyle(const QString& style) { s_isTablet = style == "tablet"; }
    /// The DPI class of the pictures; read from the device once.
    static double applicationDPI();

    /// The session id of the launch. Never log it.
    static inline QString sid;
    /// Set when the user's data arrive.
    static inline uint myUserId = 0;
    static inline QString viewMode;

    /// Makes "http:" addresses secure when asked to, or when the application itself is.
    static QString getUrl444(const QString& address, bool forceSecure = false);
    /// The address of a web page of ConfigEnum::pages.
    static QString getConfigPageUrl(const QString& key, bool forceSecure = false);
    /// An entry that holds a whole address; null when it is missing.
    static QString getConfigUrl(const QString& key, bool forceSecure = false);
    static QString offersURL();
    static QString assetsPath();
    static QString bannersURL() { return s_bannersURL; }
    static QString MatchmoveRequestSigURL() { return s_matchmoveRequestSigURL; }
    static QString socialLinkURL() { return s_socialLinkURL; }

    /// The code of a game id in links to the game archive.
    static QString gameIdEncode(const QString& gameId);

    /// Secrets shared with the server: from the environment (MAHJONG_SIGNING_SALT), else from the
    /// configuration. Never log them.
    static QString signingSalt();
    static QString gameIdKey();

private:
    static inline int s_lang = 10;
    static inline int s_partnerId = 1;
    static inline QString s_flashPath;
    static inline bool s_isSecure = false;
    static inline bool s_isTablet = false;
    static inline double s_applicationDPI = 0;
    static inline QString s_bannersURL;
    static inline QString s_matchmoveRequestSigURL;
    static inline QString s_socialLinkURL;
};

}
