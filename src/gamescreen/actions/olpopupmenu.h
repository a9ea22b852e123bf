#pragma once

#include "controls/popups/popupview.h"
#include "play/controller/itableview.h"

#include <QRectF>

namespace mj {

/// A drop-down list at the control that owns it. It closes with the chosen MenuOption.
class OLPopupMenu : public mj::PopupView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QStringList labels READ labels NOTIFY itemsChanged)
public:
    explicit OLPopupMenu(View* parent = nullptr);

    void setDataProvider(const QList<MenuOption>& items);
    QStringList labels() const;
    /// "above" the owner; anything else is below it.
    void setMenuPosition(const QString& position);
    /// The bounds are where the owner's skin stands.
    void openAt(View* owner, const QRectF& bounds);
    Q_INVOKABLE void choose(int index);

Q_SIGNALS:
    void itemsChanged();

protected:
    int closingTime() const override { return 120; }
    void sizeReported() override { follow(); }

private:
    void follow();

    QList<MenuOption> m_items;
    bool m_isAbove = false;
    QRectF m_bounds;
};

}
