/*
 * Holds entries sorted by place and finds them by id; the two concrete lists choose which members
 * of the entry serve as place and id. The entries are shared pointers, so a place can change from
 * outside, and the order follows only when the list is sorted again. Entries must not be null,
 * since sorting and searching dereference them.
 */
#pragma once

#include "models/social/guilddata.h"
#include "models/social/tophundredplayermodel.h"

#include <algorithm>
#include <functional>

namespace mj {

/// Who leads in a game type, best first.
template <class Entry, auto Place, auto Id>
class RankedList : public QList<std::shared_ptr<Entry>>
{
public:
    explicit RankedList(uint gameTypeId, const QList<std::shared_ptr<Entry>>& entries = {})
        : QList<std::shared_ptr<Entry>>(entries)
        , m_gameTypeId(gameTypeId)
    {
        sort();
    }
    uint gameTypeId() const { return m_gameTypeId; }

protected:
    void sort()
    {
        // Stable, so that equal places keep the order in which they came: places 2, 1, 2 become 1,
        // then the first 2, then the second.
        std::stable_sort(this->begin(), this->end(), [](const auto& a, const auto& b) {
            return std::invoke(Place, *a) < std::invoke(Place, *b);
        });
    }
    std::shared_ptr<Entry> find(int id) const
    {
        // Searches from the front because the order is by place, not id; of two entries with one
        // id the better placed is found.
        const auto found = std::find_if(this->begin(), this->end(),
                                        [=](const auto& entry) { return std::invoke(Id, *entry) == id; });
        return found == this->end() ? nullptr : *found;
    }

private:
    uint m_gameTypeId;
};

class GuildsList : public RankedList<GuildData, &GuildData::Place, &GuildData::Id>
{
public:
    using RankedList::RankedList;
    std::shared_ptr<GuildData> getGuild(int id) const { return find(id); }
    // To be called after places have changed inside the entries.
    void updateSort() { sort(); }
};

class TopPlayersList : public RankedList<TopHundredPlayerModel, &TopHundredPlayerModel::playerPosition,
                                         &TopHundredPlayerModel::userId>
{
public:
    using RankedList::RankedList;
    std::shared_ptr<TopHundredPlayerModel> getPlayer(int userId) const { return find(userId); }
    void updatedSorting() { sort(); }
};

}
