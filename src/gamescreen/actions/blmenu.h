#pragma once

#include "controls/popups/popupview.h"
#include "play/controller/itableview.h"

namespace mj {

/// The choices for a tapped tile. It closes with the data of the chosen item.
class BLMenu : public mj::PopupView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList items READ items NOTIFY itemsChanged)
public:
    explicit BLMenu(View* parent = nullptr);

    void setDataProvider(const QList<ActMenuItem>& items);
    Q_INVOKABLE void choose(int index);

Q_SIGNALS:
    void itemsChanged();

private:
    QVariantList items() const { return m_items; }

    QVariantList m_items;
};

}
