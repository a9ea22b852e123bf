/*
 * Holds what the settings screen shows and carries the player's edits into the copies of his
 * settings and profile. The mediator hands over models and choice lists through the setters, each
 * of which signals the skin to read again. The invitation rows are derived from the settings and
 * rebuilt when these or the game types are replaced, or a row is ticked. Nothing here sends
 * anything to the server: that happens when the mediator leaves the screen.
 */
#include "account/settings/settings.h"

#include "controls/popups/bubbletip.h"
#include "models/user/userprofilemodel.h"
#include "models/user/usersettingsmodel.h"
#include "settings/collections/tilethemescollection.h"
#include "settings/config/partnersettings.h"
#include "settings/device/fileaddress.h"
#include "settings/device/platform.h"
#include "settings/pictures/skinloader.h"
#include "settings/pictures/tablebackgroundsset.h"
#include "settings/texts/res.h"

#include <QCollator>

namespace mj {

namespace {

// Ties the number that selectTab() receives to a state of the view and to the text key of the
// tab's label.
struct SettingsTab {
    int data;
    const char* state;
    const char* label;
};

// The row order is the order of the tabs. The numbers are keys, not positions: selectTab(30) leads
// to "audio", the third row.
constexpr SettingsTab SettingsTabs[] = {
    {10, "basic", "Lobby.InfoTabs.MyAcc.Settings.BasicSettings"},
    {20, "game", "Lobby.InfoTabs.MyAcc.Settings.GameSettings"},
    {30, "audio", "Lobby.InfoTabs.MyAcc.Settings.AudioSettings"},
    {50, "notifications", "Lobby.InfoTabs.MyAcc.Settings.NotificationsSettings"},
    {110, "myinfo", "Lobby.InfoTabs.MyAcc.MyInfo"},
};

// A list that has not been handed over yet reads as empty, so the skin can bind to it from the
// start.
QVariantList itemsOf(const BaseCollection* list)
{
    return list ? list->items() : QVariantList();
}

}

// The tab labels are translated once, here. A change of language therefore needs a new screen.
Settings::Settings(View* parent)
    : ViewExt(parent)
    , m_isNotMiraden(CoreSettings::partnerId() != Enum::Partner::MIRADEN)
{
    setObjectName("Settings");
    setStyleName("viewSettings");
    setState("basic");
    for (const SettingsTab& tab : SettingsTabs)
        m_tabs << QVariantMap{{"data", tab.data}, {"label", Res::getValue(tab.label)}, {"state", tab.state}};
}

// What the mediator hands over

void Settings::setSettingsData(std::shared_ptr<UserSettingsModel> settings)
{
    if (settings == m_settingsData) return;
    // The old copy lives until the skin has let go of it.
    m_settingsData.swap(settings);
    // Done before the signal, so that a skin reacting to the new settings already finds rows that
    // match them.
    buildInvitationRows();
    Q_EMIT settingsDataChanged();
}

void Settings::setProfileData(std::shared_ptr<UserProfileModel> profile)
{
    // After the swap the parameter holds the old profile until the method returns, which keeps it
    // alive while the skin handles the signal.
    m_profileData.swap(profile);
    Q_EMIT profileDataChanged();
}

// Stores a choice list and signals only if it is another object than the one held. It compares
// pointers, not contents, and serves shared and plain pointers alike. The result tells the caller
// whether anything that depends on the list must be rebuilt.
template <class List>
bool Settings::offer(List& held, List list)
{
    if (held == list) return false;
    held = std::move(list);
    Q_EMIT choicesChanged();
    return true;
}

void Settings::setGameTypes(std::shared_ptr<const GameTypesBasicCollection> types)
{
    if (offer(m_gameTypes, std::move(types))) buildInvitationRows();
}

void Settings::setLangTypes(const LangCollection* languages)
{
    offer(m_langTypes, languages);
}

void Settings::setTileStyles(std::shared_ptr<const TileStylesCollection> styles)
{
    offer(m_tileStyles, std::move(styles));
}

void Settings::setTileThemes(const TileThemesCollection* themes)
{
    offer(m_tileThemes, themes);
}

void Settings::setGenders(const GenderCollection* genders)
{
    offer(m_genders, genders);
}

void Settings::setMembType(int membership)
{
    // std::exchange stores the new value and returns the old one, so an unchanged membership
    // raises no signal.
    if (std::exchange(m_membType, membership) != membership) Q_EMIT membTypeChanged();
}

void Settings::buildInvitationRows()
{
    // Settings and game types may arrive in either order; the later of the two builds the rows.
    // m_gameTypes is only waited for here: the rows themselves come from inviteGameTypes().
    if (!m_settingsData || !m_gameTypes) return;
    m_dpGameTypes.clear();
    for (const QVariant& entry : inviteGameTypes()) {
        const QVariantMap type = entry.toMap();
        const int id = type["data"].toInt();
        m_dpGameTypes << QVariantMap{{"gameTypeId", id},
                                     {"label", type["name"]},
                                     {"labelFull", type["name"]},
                                     {"selected", m_settingsData->getAcceptInvByType(id)}};
    }
    Q_EMIT dpGameTypesChanged();
}

// What the skin shows

QObject* Settings::settingsObject() const
{
    return m_settingsData.get();
}

QObject* Settings::profileObject() const
{
    return m_profileData.get();
}

QVariantList Settings::gameTypes() const
{
    return itemsOf(m_gameTypes.get());
}

QVariantList Settings::langTypes() const
{
    return itemsOf(m_langTypes);
}

QVariantList Settings::tileStyles() const
{
    return itemsOf(m_tileStyles.get());
}

QVariantList Settings::tileThemes() const
{
    return itemsOf(m_tileThemes);
}

QVariantList Settings::genders() const
{
    return itemsOf(m_genders);
}

QVariantList Settings::countries()
{
    QVariantList countries = CountryCollection::getInstance().items();
    const auto text = [](const QVariant& country, const char* field) {
        return country.toMap().value(field).toString();
    };
    // The collection has the order of the server's codes, and one of them twice. No country stays first.
    const QCollator alphabet{QLocale(Res::locale())};
    // Sorting starts at the second entry, which requires a list that is not empty and has "no
    // country" in front. The order follows the language of the interface.
    std::stable_sort(countries.begin() + 1, countries.end(), [&](const QVariant& a, const QVariant& b) {
        return alphabet.compare(text(a, "label"), text(b, "label")) < 0;
    });
    // std::unique drops only neighbours, so it must follow the sort, which brings equal labels
    // together. With the codes "", B, A, B the sort gives "", A, B, B and this step leaves "", A,
    // B.
    countries.erase(
        std::unique(countries.begin(), countries.end(),
                    [&](const QVariant& a, const QVariant& b) { return text(a, "data") == text(b, "data"); }),
        countries.end());
    return countries;
}

QVariantList Settings::inviteGameTypes()
{
    return itemsOf(PartnerSettings::inviteMeTo.get());
}

QVariantList Settings::backgrounds()
{
    const QString folder = Platform::instance().dataDir() + '/';
    QVariantList all;
    for (const TableBackground& background : TableBackgroundsSet::bgSet())
        all << QVariantMap{{"id", background.id},
                           {"thumbnail", addressOfFile(folder + background.thumbPath)}};
    return all;
}

bool Settings::isVip() const
{
    return m_membType == Enum::Membership::VipMonthly || m_membType == Enum::Membership::VipYearly;
}

QUrl Settings::tileFace(int tileId, int style) const
{
    return SkinLoader::getTileBitmapData(tileId, style);
}

QUrl Settings::flag(const QString& country) const
{
    return country.isEmpty() ? QUrl() : SkinLoader::getFlag(country);
}

// What the player does

void Settings::selectTab(int data)
{
    // A number that no tab has leaves the current page as it is.
    for (const SettingsTab& tab : SettingsTabs)
        if (tab.data == data) setState(tab.state);
}

void Settings::selectBackground(const QString& id)
{
    // The refusal is an action, which the mediator answers with a notice; the settings copy stays
    // untouched.
    if (!isVip()) return actUp(ONLY_FOR_VIP_MEMBERS);
    if (m_settingsData) m_settingsData->setGameBackground(id);
}

void Settings::tickInvitation(int row, bool selected)
{
    if (!m_settingsData) return;
    // Writes all rows back, not just the ticked one. With rows on and off, ticking row 1 stores on
    // and on. An index outside the list changes no value.
    for (int i = 0; i < m_dpGameTypes.size(); ++i) {
        const QVariantMap invitation = m_dpGameTypes[i].toMap();
        m_settingsData->setAcceptInvByType(invitation["gameTypeId"].toInt(),
                                           i == row ? selected : invitation["selected"].toBool());
    }
    // The rows are snapshots, so they are read again from the settings just written.
    buildInvitationRows();
}

void Settings::showEmail(bool isShown)
{
    if (m_settingsData) m_settingsData->setIsShowEmail(isShown);
    if (m_profileData) m_profileData->setIsShowEmail(isShown);
}

void Settings::resetHelpOverlays()
{
    CoreSettings::HELP_OVERLAYS.clearAll();
    const QString done = Res::getValue("Lobby.MyAccount.SettingsPage.ResetHelpOverlays_ok");
    BubbleTip::show(done)->setSubject(done);
}

}
