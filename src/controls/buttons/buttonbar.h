#pragma once

#include "base/scheduler.h"
#include "controls/frame/view.h"

namespace mj {

/// The toggle button of one item of a ButtonBar.
class ButtonBarButton : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString label READ label CONSTANT)
    Q_PROPERTY(bool selected READ isSelected NOTIFY selectedChanged)

public:
    ButtonBarButton(QVariantMap item, View* bar);

    const QVariantMap& item() const { return m_item; }
    QString label() const { return m_item.value("label").toString(); }
    bool isSelected() const { return m_selected; }
    virtual void setSelected(bool selected);

Q_SIGNALS:
    void selectedChanged();

private:
    const QVariantMap m_item;
    bool m_selected = false;
};

/// A row of buttons, one for each item and at most one of them selected. An item is a map with a `label`.
class ButtonBar : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QList<QObject*> buttons READ buttons NOTIFY buttonsChanged)

public:
    /// The selection has changed, whoever changed it. It comes once, in the next frame.
    static constexpr Name VALUE_COMMIT{u"valueCommit"};

    /// Makes all buttons anew: enabled, and none of them selected.
    void setDataProvider(const QVariantList& items);
    int count() const { return int(m_buttons.size()); }
    /// Null for an index without one.
    ButtonBarButton* button(int index) const { return m_buttons.value(index); }

    /// -1 for none.
    int selectedIndex() const { return m_selectedIndex; }
    void setSelectedIndex(int index);
    QVariantMap selectedItem() const;

    Q_INVOKABLE void tapped(int index);

Q_SIGNALS:
    void buttonsChanged();

protected:
    using View::View;
    virtual ButtonBarButton* makeButton(const QVariantMap& item, int index, int count) = 0;

private:
    QList<QObject*> buttons() const { return {m_buttons.begin(), m_buttons.end()}; }

    QList<ButtonBarButton*> m_buttons;
    int m_selectedIndex = -1;
    Scheduler::Id m_commit = 0;
};

}
