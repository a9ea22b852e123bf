/*
 * Sets up the lists and switches that depend on the edition. init() needs a loaded configuration
 * and runs readEdition(), which keeps the id texts in m_ids, and then initCash(), which builds the
 * tabs, languages and header menu from them. initCash() can run again with another cash mode
 * without reading the configuration anew. refreshAll() makes the existing lists look up their
 * texts again, as is needed after a change of language.
 */
#include "settings/config/partnersettings.h"

#include "base/log.h"
#include "settings/collections/gametypesjackpotcollection.h"
#include "settings/collections/marathontypescollection.h"
#include "settings/collections/tilethemescollection.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/menuconst.h"

namespace mj {

static constexpr Name Category{u"PartnerSettings"};

// simplified() first turns tabs and line breaks into spaces, then all spaces are removed, so "10 |
// 30" becomes "10|30".
static QString edition(const QString& key)
{
    // Some write "10 | 30".
    return CoreSettings::Config.getConfigParam("pcfg." + key).simplified().remove(' ');
}

// Compares whole ids, so removing "107" leaves "1107" alone. "100|107|108" without "107" and "108"
// gives "100", and when nothing is left the result is empty.
static QString without(const QString& ids, const QStringList& removed)
{
    QStringList rest = ids.split('|');
    rest.removeIf([&removed](const QString& id) { return removed.contains(id); });
    return rest.join('|');
}

PartnerSettings::PartnerSettings()
{
    // The lists that are the same in every edition are built here, in the language of the login.
    gameUserStatusCollection();
    gameStateCollection();
    genderCollection();
    crownCollection();
    tileNamesCollection();
}

// A call that comes too early leaves m_inited false, so init() can be called again once the
// configuration is there. Later calls do nothing.
void PartnerSettings::init()
{
    // Nothing can be read before there is a configuration.
    if (m_inited || CoreSettings::Config.pid < 0) return;
    m_inited = true;
    guarded(Category, "init()", [this] { readEdition(); });
    initCash(m_useCash);
}

void PartnerSettings::readEdition()
{
    m_ids = {edition("MainTabs"), edition("InfoTabs"), edition("InfoTabsGame"), edition("GameTypeTabs"),
             edition("LangTypes")};
    m_useCash = edition("CashGames").toInt();
    MarathonTypesCollection::getInstance(edition("MarathonTypes"));
    inviteMeTo = std::make_shared<GameTypesBasicCollection>(edition("InviteMeTo"));
    TileThemesCollection::getInstance().setThemes(edition("TileThemes"));
    // Without ids the optional stays unset, which differs from an empty list.
    if (const QString ids = edition("AutoSeatGameTypes"); !ids.isEmpty()) {
        autoSeatGameTypes.emplace();
        for (const QString& id : ids.split('|'))
            autoSeatGameTypes->append(id.toInt());
    }
    // The three switches go together and are off for PELLIS alone.
    const bool isFull = CoreSettings::partnerId() != Enum::Partner::PELLIS;
    SETTINGS.hasJoinButton = SETTINGS.hasAutoSeatConfig = SETTINGS.hasAutoSeatOnWaiting = isFull;
    gameTypes = std::make_shared<GameTypesBasicCollection>(edition("GameTypes"));
    gameTypesMax = std::make_shared<GameTypesBasicCollection>(edition("GameTypesMax"));
}

void PartnerSettings::initCash(int cashMode)
{
    // -1 keeps the mode that is already set.
    if (cashMode != -1) m_useCash = cashMode;
    const bool onlyFun = m_useCash == Enum::CashSettings::ONLY_FUN;
    guarded(Category, "initCash()", [this, onlyFun] {
        // Empty texts are held back here and below. They would split into one empty piece and give
        // a tab without an id, and a null text makes a list that needs ids throw.
        if (!m_ids.mainTabs.isEmpty())
            m_mainTabs = onlyFun
                             ? &NavSystemCollection::reload(m_ids.mainTabs, {MenuConst::MainMenu::JACKPOT})
                             : &NavSystemCollection::getInstance(m_ids.mainTabs);
        m_gameModes = GameModesCollection::getInstance(m_useCash);
        // This has to happen before the information tabs are built from these texts further down.
        if (onlyFun)
            // The jackpot and tournaments are about money.
            for (QString* ids : {&m_ids.infoTabs, &m_ids.infoTabsGame})
                *ids = without(*ids, {"107", "108", "110"});
        if (!m_ids.gameTypeTabs.isEmpty())
            m_gameTypeTabs = &GameTypeTabsCollection::getInstance(m_ids.gameTypeTabs);
        if (!m_ids.langTypes.isEmpty()) m_langTypes = &LangCollection::getInstance(m_ids.langTypes);
        if (!m_ids.infoTabs.isEmpty()) m_infoTabs = &InfoTabsCollection::reload(m_ids.infoTabs);
        if (!m_ids.infoTabsGame.isEmpty())
            m_infoTabsGame = &InfoTabsGameCollection::reload(m_ids.infoTabsGame);
        // The menu takes its help entries from gameTypes, so readEdition() has to come first.
        m_headerMenu = &HeaderMenuCollection::getInstance(gameTypes.get());
    });
}

void PartnerSettings::refreshAll()
{
    // gameTypes has to stand before m_headerMenu, because the menu copies the names of the rule
    // variants from it. existing() gives null for a list that was not built, and the loop skips
    // it.
    BaseCollection* const lists[] = {gameTypes.get(),
                                     gameTypesMax.get(),
                                     m_gameTypeTabs,
                                     m_gameModes.get(),
                                     m_langTypes,
                                     m_infoTabs,
                                     m_infoTabsGame,
                                     m_mainTabs,
                                     m_headerMenu,
                                     &gameUserStatusCollection(),
                                     &gameStateCollection(),
                                     &genderCollection(),
                                     &crownCollection(),
                                     &tileNamesCollection(),
                                     &CountryCollection::getInstance(),
                                     MarathonTypesCollection::existing(),
                                     TileThemesCollection::existing(),
                                     GameTypesJackpotCollection::existing(),
                                     inviteMeTo.get()};
    for (BaseCollection* list : lists)
        if (list) list->refreshData();
}

// Editions without a case of their own, such as QFCOM, get the number of QUENFALL.
int PartnerSettings::subpartnerForRegistration() const
{
    switch (CoreSettings::partnerId()) {
    case Enum::Partner::SELUNE:
        return 973;
    case Enum::Partner::MIRADEN:
        return 964;
    case Enum::Partner::VARNOK:
        return 974;
    case Enum::Partner::PELLIS:
        return 975;
    default:
        return Enum::Partner::QUENFALL;
    }
}

}
