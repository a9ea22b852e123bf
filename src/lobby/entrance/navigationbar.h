#pragma once

#include "controls/frame/view.h"

#include <QVariantList>

namespace mj {

/// The way from any screen of the lobby to the others. It shows in the state "lobby" only: not before the
/// login, and not at a table.
class NavigationBar : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList menu READ menu CONSTANT)
public:
    explicit NavigationBar(View* parent = nullptr);

    /// The edition's screens in their order: {label, data}.
    const QVariantList& menu() const { return m_menu; }
    /// "default", "lobby" or "game".
    void changeGuiState(const QString& state) { setState(state); }

    /// An entry of the menu was chosen.
    Q_INVOKABLE void pass_click(const QVariantMap& entry);

private:
    QVariantList m_menu;
};

}
