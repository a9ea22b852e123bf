#include "chat/contacts/friendsandchatmediator.h"

#include "base/log.h"
#include "chat/panel/friendsandchatui.h"
#include "controls/frame/mapplication.h"

namespace mj {

void FriendsAndChatMediator::createGUI()
{
    if (m_gui) return;
    const auto panel = makeView<FriendsAndChatUI>();
    // At a table it is for the time between his moves.
    panel->setKind(PopupKind::StepsAside);
    panel->open(view<View>() ? view<View>() : MApplication::instance());
    m_gui = panel;
    guiCreated();
}

void FriendsAndChatMediator::removeGUI()
{
    if (!m_gui) return Log::warn("FriendsAndChatMediator", "removeGUI(): no gui available");
    const auto panel = std::exchange(m_gui, nullptr);
    // Closing is reported too, and must not hide a second time.
    panel->unlisten(this);
    panel->close();
}

}
