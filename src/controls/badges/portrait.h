#pragma once

#include "controls/badges/museravatar.h"

#include <QUrl>

namespace mj {

/// A drawn face that stands for the player: always the same one for the same player.
class Portrait : public mj::AvatarPicture
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl picture READ picture NOTIFY pictureChanged)
public:
    /// One of Enum::Gender.
    using GenderOf = std::function<int(int userId)>;

    /// Whose gender is not known is drawn as a woman.
    explicit Portrait(GenderOf genderOf = {})
        : m_genderOf(std::move(genderOf))
    {
    }

    const QUrl& picture() const { return m_picture; }
    void clearAvatar() override { show({}); }
    void startLoad(int userId) override;

Q_SIGNALS:
    void pictureChanged();

private:
    void show(const QUrl& picture);

    const GenderOf m_genderOf;
    QUrl m_picture;
};

}
