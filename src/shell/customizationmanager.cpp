/*
 * Brings the client from its first settings to the login, then keeps its language in step with the
 * player's account. The constructor applies English and queues the configuration and two tile
 * atlases; when the queue completes, buildTextures() starts the decoding and onLoaded() picks a
 * language the edition offers and sends STARTUP and LOGIN. From then on profile and language
 * notifications lead to applyLanguage(), the one place where m_language changes. System clicks are
 * turned into web pages, cashier tabs or help tips.
 */
#include "shell/customizationmanager.h"

#include "bus/applicationfacade.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/zalert.h"
#include "models/requests/answers.h"
#include "models/requests/helptiprequest.h"
#include "models/requests/popuprequests.h"
#include "remote/loading/dataloader.h"
#include "remote/loading/qloader.h"
#include "remote/remotechannel.h"
#include "session/user/loginstate.h"
#include "session/user/userproxy.h"
#include "settings/config/configenum.h"
#include "settings/config/coresettings.h"
#include "settings/device/platform.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/menuconst.h"
#include "settings/vocabulary/notifconst.h"
#include "table/tiles/texturepack.h"

#include <QFutureWatcher>
#include <QUrl>

namespace mj {

namespace {

namespace USER = NotifConst::MODEL::USER;
namespace COMMAND = NotifConst::COMMAND;
namespace SYSTEM = NotifConst::SYSTEM;
namespace pages = ConfigEnum::pages;

// Not the same text as NAME, so log lines have to be looked up by this one.
const QString category = "net.kelstrom.game.mobile.view.mediator.system.CustomizationManager";

/// The language itself where the edition offers it, else the edition's first.
int offered(int language)
{
    QList<int> languages;
    for (const QString& id :
         CoreSettings::Config.getConfigParam("pcfg.LangTypes").split('|', Qt::SkipEmptyParts))
        languages += id.toInt();
    // With "1|3" configured, 3 stays 3 and 2 becomes 1. With no list at all the language is
    // returned as it came, so a missing parameter restricts nothing.
    return languages.isEmpty() || languages.contains(language) ? language : languages.first();
}

/// These know the player by his session.
bool needsSession(const QString& page)
{
    static const QStringList list{
        pages::ReferFriend, pages::ReferredFriends, pages::Subsription, pages::SubscriptionManage,
        pages::Withdraw,    pages::Deposit,         pages::Buy,         pages::BannerFB};
    return list.contains(page);
}

/// A configuration that was refused has left its pid, but no server.
bool isConfigured()
{
    return CoreSettings::Config.pid >= 0 && !CoreSettings::Config.amfEndpoint.isEmpty();
}

void showCashier(int page)
{
    // The page number travels as text, since subTab is a string.
    Notifier::notify(COMMAND::CASHIER_SHOW, {.subTab = QString::number(page)});
}

}

CustomizationManager::CustomizationManager(QObject* application)
    : Mediator(NAME, application)
    , m_language(Enum::Language::ENGLISH)
{
    // Both notifications may arrive for the same sign-in. followProfile() can bear that, as it
    // returns when the languages already agree.
    on(USER::USER_DATA_GET_SUCCESS, &CustomizationManager::followProfile);
    on(USER::PROFILE_GET_SUCCESS, &CustomizationManager::followProfile);
    on(SYSTEM::CHANGE_LANG, &CustomizationManager::chooseLanguage);
    on(SYSTEM::OPEN_PAGE, &CustomizationManager::openPage);

    guarded(category, "CustomizationManager()", [this] {
        // The click ends here: listeners registered after this one don't get it, even when its
        // type is not an EventExt and nothing is done with it.
        view<MApplication>()->listen(EventExt::SYS_CLICK, this, [this](Event& event) {
            event.stopImmediatePropagation();
            if (const auto* click = dynamic_cast<EventExt*>(&event)) onSystemClick(click->data().toMap());
        });
        CoreSettings::init();
        // English is what the others fall back to. What the player speaks has its turn when the edition is
        // known.
        const int language = CoreSettings::lang();
        // This overwrites the remembered language in CoreSettings, which is why it was read just
        // before and is put back just after. Until onLoaded() runs, m_language is English while
        // CoreSettings::lang() may be another.
        applyLanguage(Enum::Language::ENGLISH);
        CoreSettings::setLang(language);
        load();
    });
}

void CustomizationManager::onDropped()
{
    // The listener captured this object, so it has to be taken off before the object goes.
    if (auto* application = view<MApplication>()) application->unlisten(this);
    m_queue = nullptr;
}

// Loading

void CustomizationManager::load()
{
    // The returned function keeps only the pointer, which is fine for string literals, as they
    // live as long as the program.
    const auto tells = [](const char* what) {
        return [what](QLoaderEvent& event) { Log::info(category, "{0}: {1}", {what, event.loader->name}); };
    };
    LoaderVars vars;
    vars.onChildOpen = tells("loading");
    vars.onChildComplete = [this, tell = tells("loaded")](QLoaderEvent& event) {
        tell(event);
        guarded(category, "onQChildComplete()", [&] { onItemLoaded(event); });
    };
    vars.onChildFail = [](QLoaderEvent& event) {
        Log::warn(category, "{0} can't be loaded: {1}",
                  {qobject_cast<DataLoader*>(event.loader)->path, event.data.value<LoaderFailure>().text});
    };
    vars.onComplete = [this](QLoaderEvent&) { buildTextures(); };
    m_queue = std::make_shared<QLoader>(vars);

    const QString atlases = CoreSettings::flashPath() + "assets/atf/";
    // onItemLoaded() tells the items apart by these names and takes whatever is neither "atf" nor
    // "atf_n" for the configuration. A new item needs a branch of its own there, or its bytes end
    // up in setConfig().
    const std::pair<const char*, QString> items[] = {
        {"config", Platform::instance().configFile()},
        {"atf", atlases + "TileAtlas.atf"},
        {"atf_n", atlases + "TileAtlas_n.atf"},
    };
    for (const auto& [name, path] : items)
        m_queue->add(
            std::make_shared<DataLoader>(path, LoaderVars{.name = name, .dataFormat = DataLoader::Binary}));
    m_queue->load();
}

void CustomizationManager::onItemLoaded(const QLoaderEvent& event)
{
    auto* item = qobject_cast<DataLoader*>(event.loader);
    // Moves the bytes out of the loader, so that it doesn't hold on to a second reference to a
    // large atlas.
    const QByteArray content = std::exchange(item->content, {}).toByteArray();
    if (item->name == "atf")
        m_atlas = content;
    else if (item->name == "atf_n")
        m_normalMap = content;
    else
        CoreSettings::setConfig(content);
}

/// The tile atlas is large: it is decoded while the player signs in.
void CustomizationManager::buildTextures()
{
    // A logout may come first; the decoding then ends without us.
    auto* textures = new QFutureWatcher<QString>(this);
    // An empty result means success. The connection is made before setFuture(), so that a decoding
    // which finishes at once is still noticed.
    connect(textures, &QFutureWatcherBase::finished, this, [textures] {
        const QString error = textures->result();
        if (error.isEmpty()) return;
        Log::error(category, "buildTextures(): {0}", {error});
        // Without a configuration onLoaded() shows an alert of its own, so here the error is only
        // logged.
        if (isConfigured()) ZAlert::show(Res::getValue("Lobby.Dialog.NoTiles.Text"));
    });
    // Hands both atlases over and leaves the members empty. onLoaded() follows at once and doesn't
    // wait for the decoding.
    textures->setFuture(TexturePack::load(std::exchange(m_atlas, {}), std::exchange(m_normalMap, {})));
    onLoaded();
}

void CustomizationManager::onLoaded()
{
    // If English is in force, 3 is remembered and "1|3" is offered, 3 is applied now. If the
    // chosen language has no locale, applyLanguage() changes nothing, and the line below brings
    // CoreSettings back to the one in force.
    if (const int language = offered(CoreSettings::lang()); language != m_language) applyLanguage(language);
    // The remembered one may be none of this edition's.
    CoreSettings::setLang(m_language);

    QObject* application = view();
    notify(COMMAND::STARTUP, application, "init");
    notify(COMMAND::LOGIN, application, NotifConst::COMMAND_TYPE::REGISTER);

    if (!isConfigured()) {
        const auto retry = [](const ZAlertEvent&) {
            // The channel was made without the server's address; the next use makes a new one.
            RemoteChannel::setTransport(nullptr);
            notify(COMMAND::LOGOUT);
        };
        ZAlert::show(Res::getValue("Lobby.Dialog.NoConfiguration.Text"), {}, ZAlert::OK, retry,
                     {{}, {}, Res::getValue("UI.Words.TryAgain")}, true);
    }
}

// Language

void CustomizationManager::followProfile()
{
    guarded(category, "handleNotification(NotifConst.MODEL.USER.PROFILE_GET_SUCCESS)", [this] {
        const auto user = need<UserProxy>();
        // What the player has chosen counts before the account knows of it.
        const auto settings = user->editedSettings();
        // Returning before the flag is set means that the first profile with settings counts as
        // the first, not the first notification.
        if (!settings) return;
        // The flag is set before the languages are compared, so a first profile that already
        // agrees uses up the exception for new accounts too.
        const bool isFirst = !std::exchange(m_hasFollowed, true);
        if (settings->languageID() == m_language) return;
        // A new account doesn't know yet what its player speaks.
        if (isFirst && LoginState::getInstance().isNewAccount) {
            // Here the account takes the client's language, the opposite direction to
            // chooseLanguage() below.
            settings->setLanguageID(m_language);
            // A copy, as another save of these may be out already.
            return user->updateSettings(user->sessionKey(), settings->clone());
        }
        chooseLanguage(settings->languageID());
    });
}

void CustomizationManager::chooseLanguage(int language)
{
    // The fallback is compared, not the request: with "1|3" offered and 1 in force, asking for 2
    // gives 1 and nothing is applied again.
    if (const int chosen = offered(language); chosen != CoreSettings::lang()) applyLanguage(chosen);
}

void CustomizationManager::applyLanguage(int language)
{
    const QString locale = Enum::LangCode::ofLanguage(language);
    // Leaves before anything is changed, so m_language, CoreSettings and the texts stay in
    // agreement.
    if (locale.isNull()) return Log::warn(category, "applyLanguage(): {0} has no locale", {language});
    m_language = language;
    CoreSettings::setLang(language);
    // The texts are switched before the alert labels are read from them, and the notifications go
    // last, so that their receivers find the new language everywhere.
    Res::getInstance().setLoadedLang(locale);
    FormattersLib::update();
    ZAlert::OkLabel = Res::getValue("UI.Basic.OK");
    ZAlert::YesLabel = Res::getValue("UI.Basic.YES");
    ZAlert::NoLabel = Res::getValue("UI.Basic.NO");
    ZAlert::CancelLabel = Res::getValue("UI.Basic.CANCEL");
    notify(COMMAND::REFRESH_DATA);
    notify(SYSTEM::LANGUAGE_CHANGED);
}

// Web pages

void CustomizationManager::openPage(const QString& page, const QString& extraQuery)
{
    const bool withSession = needsSession(page);
    const QString address = CoreSettings::getConfigPageUrl(page, withSession);
    Log::debug(category, "openPage(): {0}, {1}, {2}", {page, address, extraQuery});

    // For language 1, session "a/b" and extra query "x=1" this gives "?lang=1&sid=a%2Fb&x=1". The
    // session is encoded here, but extraQuery is added as it is, so the caller must encode it.
    QString query = "?lang=" + QString::number(m_language);
    if (withSession) query += "&sid=" + QUrl::toPercentEncoding(need<UserProxy>()->sessionKey());
    if (!extraQuery.isEmpty()) query += '&' + extraQuery;
    // An empty address goes straight to the alert, without trying the browser.
    if (address.isEmpty() || !Platform::instance().openInBrowser(address + query))
        ZAlert::show(Res::getValue("Failed.Page"));
}

void CustomizationManager::onSystemClick(const QVariantMap& click)
{
    using namespace Enum::SysClickType;
    using namespace MenuConst::Cashier;
    const QString type = click["type"].toString();
    if (type == USD_CLICK) {
        openPage(pages::Deposit);
    } else if (type == DC_CLICK) {
        showCashier(BUY_CHIPS);
    } else if (type == GC_CLICK) {
        showCashier(BUY_COINS);
    } else if (type == SUBSCR_CLICK) {
        openPage(pages::Subsription);
    } else if (type == SUBSCR_OR_MNG_CLICK) {
        const auto player = need<UserProxy>()->playerInfo();
        // A player whose account isn't known yet is treated like one with free membership and is
        // sent to the cashier.
        if (!player || !player->account() || player->account()->memID() == Enum::Membership::Free)
            showCashier(SUBSCRIPTION);
        else
            openPage(pages::SubscriptionManage);
    } else if (type == AAS_SHOW) {
        Log::debug(category, "fn_OpenAAS()");
        Platform::instance().callPage("fn_OpenAAS", need<UserProxy>()->sessionKey());
    } else if (type == HELP_TIP_SHOW) {
        // A type that matches none of the branches is ignored, though its event has been stopped
        // already.
        notify(SYSTEM::SHOW_HELP_TIP, {.tipType = click["data"].toString(), .tipParam = click["param"]});
    }
}

}
