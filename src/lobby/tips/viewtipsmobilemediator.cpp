/*
 * Connects the messages' screen to UserProxy: opening the screen or retrying asks for the
 * messages, and the notification of success or failure carries the answer to the view.
 */
#include "lobby/tips/viewtipsmobilemediator.h"

#include "session/user/userproxy.h"
#include "settings/device/platform.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

ViewTipsMobileMediator::ViewTipsMobileMediator()
    : ScreenMediator(NAME)
{
    namespace USER = NotifConst::MODEL::USER;
    onAction(ViewTips::CLOSE, [] { changeScreen(MEnum::Screen::LOBBY); });
    onAction(ViewTips::REFRESH, [] { need<UserProxy>()->getUserMessages(); });
    onAction(ViewTips::LINK_CLICK,
             [](const QVariant& address) { Platform::instance().openInBrowser(address.toString()); });

    on(USER::GET_USER_MESSAGES_SUCCESS, [this](const RecordList<UserMessageDTO>& messages) {
        // The answer may arrive when the screen has closed, and then there is no view to fill.
        if (screen()) screen()->setMessages(messages);
    });
    on(USER::GET_USER_MESSAGES_FAILED, [this] {
        if (screen()) screen()->listFailed();
    });
}

void ViewTipsMobileMediator::onViewAdded(ViewTips&)
{
    need<UserProxy>()->getUserMessages();
}

}
