#pragma once

#include "controls/buttons/buttonbar.h"

namespace mj {

/// One segment of a GSButtonBar.
class GSButtonBarButton : public mj::ButtonBarButton
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// "left" or "right"; anything else hides the separator.
    Q_PROPERTY(QString separatorSide MEMBER separatorSide NOTIFY lookChanged)
    /// The separator's colours from the top down, black for the stops beyond them; unset for the skin's own.
    Q_PROPERTY(QVariant separatorColors MEMBER separatorColors NOTIFY lookChanged)

public:
    using ButtonBarButton::ButtonBarButton;

    QString separatorSide;
    QVariant separatorColors;

Q_SIGNALS:
    void lookChanged();
};

/// A bar of flat segments that can be switched on and off by position. When that takes the selected one, the
/// selection goes to the first that is enabled, or to none.
class GSButtonBar : public mj::ButtonBar
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        QList<int> enableIndecesFull READ enableIndecesFull WRITE setEnableIndecesFull NOTIFY listsChanged)
    Q_PROPERTY(
        QList<int> disableIndecesFull READ disableIndecesFull WRITE setDisableIndecesFull NOTIFY listsChanged)

public:
    explicit GSButtonBar(View* parent = nullptr);

    using View::setEnabled;
    /// Both move the selection when the selected button is switched either way.
    void setEnabled(int index, bool enabled) { setEnabledIndecesOnly({index}, enabled); }
    void setEnabledIndecesOnly(const QList<int>& indices, bool enabled);
    /// The buttons that aren't listed get the opposite. False when there are no buttons.
    bool setEnabledIndecesFull(const QList<int>& indices, bool enabled);

    // The same for a bar whose buttons are still to be made. A list is applied once, in the next frame.
    const QList<int>& enableIndecesFull() const { return m_enable.indices; }
    void setEnableIndecesFull(const QList<int>& indices) { applyLater(m_enable, indices); }
    const QList<int>& disableIndecesFull() const { return m_disable.indices; }
    void setDisableIndecesFull(const QList<int>& indices) { applyLater(m_disable, indices); }

Q_SIGNALS:
    void listsChanged();

protected:
    ButtonBarButton* makeButton(const QVariantMap& item, int index, int count) override;

private:
    struct List {
        QList<int> indices;
        bool isPending = false;
    };

    /// True when that has changed the selected button.
    bool switchButton(int index, bool enabled);
    void selectFirstEnabled();
    void applyLater(List& list, const QList<int>& indices);

    List m_enable;
    List m_disable;
};

}
