#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"

#include <QImage>

namespace mj {

/// One picture of the guild icon cache, shared by everybody who shows it.
class IconContainer : public EventDispatcher
{
    Q_OBJECT
public:
    struct Events {
        static constexpr Name IMAGE_LOADED{u"IMAGE_LOADED"};
    };

    explicit IconContainer(int id)
        : m_id(id)
    {
    }

    int id() const { return m_id; }
    bool hasImage() const { return !imageBitmapData.isNull(); }
    /// True once the bytes have arrived; stays true when they are no picture.
    bool loadInProgress() const { return m_loadInProgress; }

    QImage imageBitmapData;
    /// It could not be fetched. Who shows it next has it asked for again.
    bool isLost = false;

    /// Ends in IMAGE_LOADED when the bytes are a picture.
    void setImageBytes(const QByteArray& bytes);
    void destroy();

private:
    const int m_id;
    /// Owns the wait for the picture that came last.
    std::unique_ptr<QObject> m_decoding;
    bool m_loadInProgress = false;
};

}
