#pragma once

#include "settings/collections/countrycollection.h"
#include "settings/collections/crowncollection.h"
#include "settings/collections/gamemodescollection.h"
#include "settings/collections/gametypetabscollection.h"
#include "settings/collections/headermenucollection.h"
#include "settings/collections/langcollection.h"
#include "settings/collections/tabscollection.h"
#include "settings/collections/tilenamescollection.h"

#include <optional>

namespace mj {

/// What an edition leaves out.
struct EditionFlags {
    bool hasJoinButton = true;
    bool hasAutoSeatConfig = true;
    bool hasAutoSeatOnWaiting = true;
    /// Whether invitations from other players are taken in.
    bool inviteEnabled = true;
};

/// What the running edition offers, read from the configuration once in a run. A list that it doesn't
/// configure is null.
class PartnerSettings final : public SharedInstance<PartnerSettings>
{
public:
    PartnerSettings();

    inline static EditionFlags SETTINGS;
    /// The rule variants for which a player can accept invitations.
    inline static std::shared_ptr<GameTypesBasicCollection> inviteMeTo;

    /// Only the first call does anything.
    void init();
    /// Makes a cash mode the one in force; -1 keeps the current one.
    void initCash(int cashMode = -1);
    /// Lets all lists follow a change of language.
    void refreshAll();

    bool hasGameType(int gameType) const { return gameTypesMax && gameTypesMax->hasGameType(gameType); }
    /// The edition's id for the quick registration.
    int subpartnerForRegistration() const;

    /// The rule variants on offer, and the widest set that the edition knows.
    std::shared_ptr<GameTypesBasicCollection> gameTypes;
    std::shared_ptr<GameTypesBasicCollection> gameTypesMax;
    /// Unset while the edition configures none.
    std::optional<QList<int>> autoSeatGameTypes;

    int useCash() const { return m_useCash; }
    GameTypeTabsCollection* gameTypeTabs() const { return m_gameTypeTabs; }
    GameModesCollection* gameModes() const { return m_gameModes.get(); }
    LangCollection* langTypes() const { return m_langTypes; }
    NavSystemCollection* mainTabs() const { return m_mainTabs; }
    InfoTabsCollection* infoTabs() const { return m_infoTabs; }
    InfoTabsGameCollection* infoTabsGame() const { return m_infoTabsGame; }
    HeaderMenuCollection* headerMenuCollection() const { return m_headerMenu; }
    GameUserStatusCollection& gameUserStatusCollection() const
    {
        return GameUserStatusCollection::getInstance();
    }
    GameStateCollection& gameStateCollection() const { return GameStateCollection::getInstance(); }
    GenderCollection& genderCollection() const { return GenderCollection::getInstance(); }
    CrownCollection& crownCollection() const { return CrownCollection::getInstance(); }
    TileNamesCollection& tileNamesCollection() const { return TileNamesCollection::getInstance(); }

private:
    void readEdition();

    bool m_inited = false;
    int m_useCash = Enum::CashSettings::CASH_AND_FUN;
    struct {
        QString mainTabs, infoTabs, infoTabsGame, gameTypeTabs, langTypes;
    } m_ids;

    std::shared_ptr<GameModesCollection> m_gameModes;
    GameTypeTabsCollection* m_gameTypeTabs = nullptr;
    LangCollection* m_langTypes = nullptr;
    NavSystemCollection* m_mainTabs = nullptr;
    InfoTabsCollection* m_infoTabs = nullptr;
    InfoTabsGameCollection* m_infoTabsGame = nullptr;
    HeaderMenuCollection* m_headerMenu = nullptr;
};

}
