#pragma once

#include "controls/buttons/buttonbar.h"

namespace mj {

/// Shows the picture that its item names as `iconNormal`, and never looks selected.
class GameActionButtonBarButton : public mj::ButtonBarButton
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString iconElement READ iconElement CONSTANT)

public:
    GameActionButtonBarButton(const QVariantMap& item, View* bar)
        : ButtonBarButton(item, bar)
    {
        setStyleName("gameActionButton");
    }

    QString iconElement() const { return item().value("iconNormal").toString(); }
    void setSelected(bool) override {}
};

/// A row of picture buttons. Only the bar knows which one was chosen.
class GameActionButtonBar : public mj::ButtonBar
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit GameActionButtonBar(View* parent = nullptr)
        : ButtonBar(parent)
    {
    }

protected:
    ButtonBarButton* makeButton(const QVariantMap& item, int, int) override
    {
        return new GameActionButtonBarButton(item, this);
    }
};

}
