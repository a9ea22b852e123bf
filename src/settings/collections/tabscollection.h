#pragma once

#include "settings/collections/idlistcollection.h"

namespace mj {

/// Tabs that an edition lists, labelled under a key of their own. Unlike other lists they can be given new
/// ids.
template <class Self, const Name& LabelPrefix>
class TabsCollection : public IdListCollection, public SharedInstance<Self>
{
public:
    explicit TabsCollection(const QString& ids, const QList<int>& excluded = {})
        : IdListCollection(ids, IdForm::Text)
        , m_excluded(excluded)
    {
        refreshData();
    }

    /// Builds the list or, when there is one, gives it the new ids.
    static Self& reload(const QString& ids, const QList<int>& excluded = {})
    {
        Self* list = Self::existing();
        if (!list) return Self::getInstance(ids, excluded);
        list->setIds(ids);
        list->updateExcludeTabs(excluded);
        return *list;
    }
    void updateExcludeTabs(const QList<int>& excluded = {})
    {
        m_excluded = excluded;
        refreshData();
    }

protected:
    bool skips(const QString& piece) const override { return m_excluded.contains(piece.toInt()); }
    QVariantMap makeItem(const QVariant& id) const override
    {
        return {{"data", id}, {"label", Res::getValue(LabelPrefix + id.toString())}};
    }

private:
    QList<int> m_excluded;
};

inline constexpr Name MainTabsCaption{u"Lobby.MainTabs.Caption."};
inline constexpr Name InfoTabsCaption{u"Lobby.InfoTabs.Caption."};

/// The main tabs of the lobby.
struct NavSystemCollection final : TabsCollection<NavSystemCollection, MainTabsCaption> {
    using TabsCollection::TabsCollection;
};
/// The information tabs of the lobby.
struct InfoTabsCollection final : TabsCollection<InfoTabsCollection, InfoTabsCaption> {
    using TabsCollection::TabsCollection;
};
/// The information tabs at the table.
struct InfoTabsGameCollection final : TabsCollection<InfoTabsGameCollection, InfoTabsCaption> {
    using TabsCollection::TabsCollection;
};

}
