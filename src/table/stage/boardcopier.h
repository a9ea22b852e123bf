#pragma once

#include "controls/frame/view.h"
#include "table/effects/bdmesh.h"

#include <QQuickItem>
#include <QQuickItemGrabResult>

namespace mj {

/// Takes the pictures for a board of the results. A view is drawn for that by a skin out of sight.
class BoardCopier : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(mj::View* view READ view NOTIFY viewChanged)
public:
    BoardCopier(BdMesh& board, QObject* parent);

    /// Starts on the copy that the board waits for.
    void follow();

    View* view() const { return qobject_cast<View*>(m_original); }
    /// What draws the view.
    Q_INVOKABLE void setSkin(QQuickItem* skin) { m_skin = skin; }

Q_SIGNALS:
    void viewChanged();

private:
    QQuickItem* item() const { return view() ? m_skin.data() : qobject_cast<QQuickItem*>(m_original); }
    bool hasOriginal() const;
    void copy();

    BdMesh& m_board;
    QPointer<QObject> m_original;
    QPointer<QQuickItem> m_skin;
    QSharedPointer<QQuickItemGrabResult> m_copy;
    bool m_isCopying = false;
};

}
