#pragma once

#include "base/name.h"
#include "bus/proxy.h"
#include "models/requests/infotablvo.h"

namespace mj {

/// Which lobby tab and which info tab are shown.
class NavProxy : public Proxy
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.model.proxy.NavProxy"};
    static constexpr int MODE_GAME = 20;
    static constexpr int MODE_NORMAL = 10;

    explicit NavProxy(const QString& name = NAME);

    int mode = MODE_NORMAL;
    QString status = "F";
    bool GAMisActive = false;
    /// The view objects that the notifications about tabs carry.
    QVariant mainApp;
    QVariant mainAppBody;
    QVariant mainInfoBody;

    /// Null before the first tab.
    const QString& currentTab() const { return m_currentTab; }
    /// -1 before the first tab.
    int currentInfoTab() const { return m_currentInfoTab; }
    void changeCurrentTab(const QString& tabName, int tabParam, int tabParam2);
    void changeCurrentInfoTab(const std::shared_ptr<InfoTabLVO>& tab);

    bool isInfoAreaHorizontalScroll() const { return m_horizontalScroll; }
    void setInfoAreaHorizontalScroll(bool on);
    bool isInfoAreaVerticalScroll() const { return m_verticalScroll; }
    void setInfoAreaVerticalScroll(bool on);

private:
    QString m_currentTab;
    int m_tabParam = -1;
    int m_tabParam2 = -1;
    int m_currentInfoTab = -1;
    bool m_horizontalScroll = false;
    bool m_verticalScroll = false;
};

}
