#pragma once

#include "controls/frame/view.h"

namespace mj {

class MApplication;

/// The table's place on the application's stage; its skin draws the one table.
class TableView : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
public:
    /// Waits for the tiles' pictures.
    explicit TableView(View* parent = nullptr);

    bool takesTap(const QPointF& at) const override;
    const Arrival& arrivalAt(const QPointF& at) const override;

    /// Puts one on the application's stage, unless that has one.
    static void addTo(MApplication& application);
    /// Makes the skin known; before the first table view is shown.
    static void registerTypes();
};

}
