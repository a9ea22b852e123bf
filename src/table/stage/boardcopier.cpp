#include "table/stage/boardcopier.h"

#include <QQuickWindow>

namespace mj {

/// A board is some 400 pixels wide on a large tablet.
static constexpr QSizeF LargestCopy{512, 2048};

BoardCopier::BoardCopier(BdMesh& board, QObject* parent)
    : QObject(parent)
    , m_board(board)
{
}

void BoardCopier::follow()
{
    // The thread that draws is at work on the last copy, which must not be replaced under its hands.
    if (m_isCopying) return;
    QObject* original = m_board.takeOriginal();
    if (!original) return;
    if (std::exchange(m_original, original) != original) Q_EMIT viewChanged();
    if (!item() || !item()->window()) return;
    // By then a new skin has been laid out and knows its size.
    connect(item()->window(), &QQuickWindow::afterAnimating, this, &BoardCopier::copy,
            Qt::ConnectionType(Qt::SingleShotConnection | Qt::UniqueConnection));
    item()->window()->update();
}

bool BoardCopier::hasOriginal() const
{
    return item() && !item()->size().isEmpty() && !(view() && view()->isDisposed());
}

void BoardCopier::copy()
{
    if (!hasOriginal() || m_isCopying) return;
    const QSize size = item()->size().scaled(LargestCopy, Qt::KeepAspectRatio).toSize();
    const double scale = size.width() / item()->width();
    m_copy = item()->grabToImage(size);
    if (!m_copy) return;
    m_isCopying = true;
    connect(m_copy.data(), &QQuickItemGrabResult::ready, this, [this, scale] {
        QImage picture = m_copy->image();
        picture.setDevicePixelRatio(scale);
        // An original that has gone meanwhile has left an empty picture.
        if (hasOriginal()) m_board.displayBitmapData(picture);
        m_isCopying = false;
        follow();
    });
}

}
