#pragma once

#include "play/controller/viewfields.h"

namespace mj {

/// Offers to share a won game: first a word of praise, then the button. It takes taps only while it is shown.
class FbShare : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    HOLDS(double, lblAlpha, setLblAlpha)
    HOLDS(double, btnAlpha, setBtnAlpha)

public:
    explicit FbShare(View* parent = nullptr);

    void onshow();
    void onhide();
    Q_INVOKABLE void tapped();

Q_SIGNALS:
    void changed();
    void shareWanted();
};

}
