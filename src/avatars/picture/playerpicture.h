#pragma once

#include "avatars/picture/avatarfarm.h"

#include <QUrl>

namespace mj {

class SResult;

/// One player's picture, shared by all who show it.
class PlayerPicture : public QObject, public std::enable_shared_from_this<PlayerPicture>
{
    Q_OBJECT
public:
    explicit PlayerPicture(int userId)
        : m_userId(userId)
    {
    }

    /// Asks the server, unless the picture is on its way or still fresh. What is shown stays until it comes.
    void load();

    /// Null while there is nothing to show.
    const QImage& canvas() const { return m_canvas; }
    /// The same for an Image.
    const QUrl& address() const { return m_address; }

Q_SIGNALS:
    void changed();

private:
    void onGetUserAvatarResultHandler(const SResult& answer);
    void show(const QImage& canvas);

    const int m_userId;
    double m_freshUntil = 0;
    AvatarFarm m_farm;
    QImage m_canvas;
    QUrl m_address;
};

}
