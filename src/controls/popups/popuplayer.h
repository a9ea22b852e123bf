/*
 * Declares the layer that stacks popups: PopupView adds and removes them, while QML reads them
 * through a model.
 */
#pragma once

#include "controls/popups/popupview.h"

#include <QAbstractListModel>

namespace mj {

/// The layer above the screens in which popups stand, the newest uppermost.
class PopupLayer : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QAbstractItemModel* popups READ popups CONSTANT)
public:
    explicit PopupLayer(View* parent = nullptr);

    PopupLayer* popupLayer() const override { return const_cast<PopupLayer*>(this); }
    QAbstractItemModel* popups();
    QList<PopupView*> all() const { return m_popups; }

private:
    friend class PopupView;
    class Model;
    void add(PopupView* popup);
    void remove(PopupView* popup);

    // Change it through Model only, or attached views lose step with the rows.
    QList<PopupView*> m_popups;
    Model* m_model;
};

}
