#pragma once

#include "avatars/picture/avatarfarm.h"
#include "controls/badges/museravatar.h"

#include <QUrl>

namespace mj {

class SResult;

/// The picture of a player, 70 by 90; blank until it has come. Nothing is kept: every load asks the server.
class AvatarLoader : public mj::AvatarPicture
{
    Q_OBJECT
    QML_ELEMENT
    /// For an Image; empty while there is nothing to show.
    Q_PROPERTY(QUrl picture READ picture NOTIFY pictureChanged)
    Q_PROPERTY(double scaleFactor READ scaleFactor NOTIFY scaleFactorChanged)
public:
    using AvatarPicture::AvatarPicture;

    /// Ignores an id of 0 and below.
    void startLoad(int userId) override;
    void clearAvatar() override;

    const QImage& canvas() const { return m_canvas; }
    const QUrl& picture() const { return m_picture; }
    double scaleFactor() const { return m_scaleFactor; }
    /// Ignores 0 and below.
    void setScaleFactor(double factor);

Q_SIGNALS:
    void pictureChanged();
    void scaleFactorChanged();

private:
    void onGetUserAvatarResultHandler(const SResult& answer);
    void show(const QImage& canvas);

    AvatarFarm m_farm;
    int m_userId = 0;
    QImage m_canvas;
    QUrl m_picture;
    double m_scaleFactor = 1;
};

}
