#pragma once

#include "controls/badges/iconmanager.h"
#include "controls/frame/view.h"

#include <QUrl>

namespace mj {

/// Shows the small icon of a guild as soon as it is there. A skin makes its own:
///
///     GuildIcon { id: guild; logoId: root.host.guildId }
///     Image { source: guild.source }
class GuildIcon : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    /// For an Image; empty while there is nothing to show.
    Q_PROPERTY(QUrl source READ source NOTIFY sourceChanged)
    Q_PROPERTY(int logoId READ logoId WRITE setLogoId NOTIFY logoIdChanged)
public:
    using View::View;

    /// 0 shows none.
    void setLogoId(int guildId);
    int logoId() const { return m_logoId; }
    QUrl source() const { return m_source; }

Q_SIGNALS:
    void logoIdChanged();
    void sourceChanged();

private:
    void show(const QImage& picture);

    IconManager::IconPtr m_awaited;
    int m_logoId = 0;
    QUrl m_source;
};

}
