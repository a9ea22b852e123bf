/*
 * Keeps which lobby tab and which info tab are shown, and tells the views of a change through
 * notifications. A switch removes the old tab before it adds the new one, and the held tab changes
 * last, as the removal still needs the old value.
 */
#include "session/user/navproxy.h"

#include "base/stringutil.h"
#include "models/requests/tabrequests.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace TABS = NotifConst::COMMAND::NAVSYSTEM;

NavProxy::NavProxy(const QString& name)
    : Proxy(name)
{
}

void NavProxy::changeCurrentTab(const QString& tabName, int tabParam, int tabParam2)
{
    if (sameText(tabName, m_currentTab) && tabParam == m_tabParam && tabParam2 == m_tabParam2) return;
    const AddTabRequest tab{mainAppBody, tabName, tabParam, tabParam2};
    // Null means that no tab has been shown yet, so there is none to remove.
    if (m_currentTab.isNull()) {
        notify(TABS::ADD_TAB, tab);
    } else {
        notify(TABS::DEL_TAB, m_currentTab);
        notify(TABS::ADD_TAB, tab);
        m_tabParam = tabParam;
        m_tabParam2 = tabParam2;
    }
    m_currentTab = tabName;
}

void NavProxy::changeCurrentInfoTab(const std::shared_ptr<InfoTabLVO>& tab)
{
    if (!tab) return;
    // With tab 3 shown, a request for 5 sends DEL_INFO_TAB for 3 and ADD_INFO_TAB for 5; a second
    // request for 5 just refreshes it.
    if (tab->tabID == m_currentInfoTab) return notify(NotifConst::COMMAND::REFRESH_INFO_TAB, tab);
    tab->viewComponent = mainInfoBody;
    if (m_currentInfoTab != -1) notify(TABS::DEL_INFO_TAB, m_currentInfoTab);
    notify(TABS::ADD_INFO_TAB, tab);
    m_currentInfoTab = tab->tabID;
}

void NavProxy::setInfoAreaHorizontalScroll(bool on)
{
    m_horizontalScroll = on;
    notify(NotifConst::NAVSYSTEM::INFO_TAB_SCROLL_CONTROL, on, "horizontalScroll");
}

void NavProxy::setInfoAreaVerticalScroll(bool on)
{
    m_verticalScroll = on;
    notify(NotifConst::NAVSYSTEM::INFO_TAB_SCROLL_CONTROL, on, "verticalScroll");
}

}
