#pragma once

#include "table/furniture/meshdata.h"
#include "table/space/repaint.h"

#include <QPointer>

namespace mj {

/// The name plate of a seat: shows a view of the game screen.
class PlayerInfo : public TableObject
{
public:
    explicit PlayerInfo(const QString& side);

    void display(QObject* view)
    {
        // A bar that counts down reports every second, and its skin draws what has changed by itself.
        if (m_view == view) return;
        m_view = view;
        Repaint::request();
    }
    void clear() { display(nullptr); }
    QObject* view() const { return m_view; }

    MeshData mesh() const;

private:
    QPointer<QObject> m_view;
};

}
