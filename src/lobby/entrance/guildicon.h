#pragma once

#include "controls/frame/view.h"
#include "lobby/entrance/iconmanager.h"

#include <QUrl>

namespace mj {

/// Shows the small icon of a guild as soon as it is there.
class GuildIcon : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    /// For an Image; empty while there is nothing to show.
    Q_PROPERTY(QUrl source READ source NOTIFY sourceChanged)
public:
    using View::View;

    /// 0 shows none.
    void setLogoId(int guildId);
    QUrl source() const { return m_source; }

Q_SIGNALS:
    void sourceChanged();

private:
    void show(const QImage& picture);

    IconManager::IconPtr m_awaited;
    QUrl m_source;
};

}
