#pragma once

#include "controls/badges/iconcontainer.h"

#include <QHash>

namespace mj {

/// The pictures of the guilds, kept for the whole run: small icons and logos, by guild id. It raises an event
/// for a picture that it lacks, once; who fetches it hands the bytes back, or says that they are lost.
class IconManager : public EventDispatcher
{
    Q_OBJECT
public:
    /// EventExt with the guild id.
    struct Events {
        static constexpr Name IMAGE_ABSENT{u"IMAGE_ABSENT"};
        static constexpr Name LOGO_ABSENT{u"LOGO_ABSENT"};
    };
    using IconPtr = std::shared_ptr<IconContainer>;

    /// The dispatcher of the Events above.
    static IconManager& getInstance();

    /// Never null.
    static IconPtr getIcon(int id) { return get(s_icons, id, Events::IMAGE_ABSENT); }
    static void setIconBytes(int id, const QByteArray& bytes) { getIcon(id)->setImageBytes(bytes); }
    static void iconLost(int id) { lose(s_icons, id); }
    static void removeIcon(int id) { remove(s_icons, id); }

    static IconPtr getLogo(int id) { return get(s_logos, id, Events::LOGO_ABSENT); }
    static void setLogoBytes(int id, const QByteArray& bytes) { getLogo(id)->setImageBytes(bytes); }
    static void logoLost(int id) { lose(s_logos, id); }
    static void removeLogo(int id) { remove(s_logos, id); }

    /// Forgets the icons; the logos stay.
    static void clearAllData();

private:
    using Table = QHash<int, IconPtr>;
    static IconPtr get(Table& table, int id, const QString& absent);
    static void lose(const Table& table, int id);
    static void remove(Table& table, int id);

    static inline Table s_icons, s_logos;
};

}
