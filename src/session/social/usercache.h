#pragma once

#include "base/eventdispatcher.h"
#include "models/model.h"
#include "models/user/user.h"
#include "settings/sharedinstance.h"

namespace mj {

/// A list of users that many screens show. It belongs to the player who is signed in: it outlives his logout,
/// and is empty when another signs in.
template <class Self, class Who>
class UserCache : public EventDispatcher, public SharedInstance<Self>
{
public:
    static Self& instance() { return Self::getInstance(); }

    static void belongTo(int player)
    {
        Self& self = instance();
        if (std::exchange(self.m_owner, player) == player) return;
        self.m_users.clear();
        self.tellChanged();
    }

    static bool hasUser(int id) { return bool(getUser(id)); }
    /// None when there is nobody of that id.
    static std::shared_ptr<Who> getUser(int id)
    {
        for (const auto& user : instance().m_users)
            if (idOf(*user) == id) return user;
        return nullptr;
    }
    /// Removes the later one when two have that id. False when there is none.
    static bool removeUser(int id)
    {
        Self& self = instance();
        for (qsizetype i = self.m_users.size() - 1; i >= 0; --i) {
            if (idOf(*self.m_users[i]) != id) continue;
            self.m_users.removeAt(i);
            self.tellChanged();
            return true;
        }
        return false;
    }

protected:
    /// Raises the event of this list.
    virtual void tellChanged() = 0;

    static int idOf(const User& user) { return user.id; }
    static int idOf(const auto& model) { return model.id(); }

    ModelList<Who> m_users = ModelList<Who>::empty();

private:
    int m_owner = 0;
};

}
