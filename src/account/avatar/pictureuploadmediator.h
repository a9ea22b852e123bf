#pragma once

#include "bus/mediator.h"

#include <QImage>

namespace mj {

/// On the bus while a picture is made the player's avatar, also when its screen has been left meanwhile:
/// fetches his slots, and uploads it into the first of them. A failure is told wherever he is.
class PictureUploadMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.PictureUploadMediator"};

    explicit PictureUploadMediator(QImage picture);

Q_SIGNALS:
    void ended(bool isSaved);

protected:
    void onAdded() override;

private:
    void upload(const QString& slotList);
    void end(bool isSaved);

    QImage m_picture;
};

}
