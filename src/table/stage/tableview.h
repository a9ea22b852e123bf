#pragma once

#include "controls/view.h"

namespace mj {

/// The table's place on the application's stage; its skin draws the one table. Needs the tiles' shapes and
/// pictures (GeometryPack, TexturePack).
class TableView : public View
{
    Q_OBJECT
public:
    using View::View;

    /// Makes the skin known; before the first table view is shown.
    static void registerTypes();
};

}
