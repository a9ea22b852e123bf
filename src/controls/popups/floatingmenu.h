#pragma once

#include "controls/popups/popupview.h"

#include <limits>

namespace mj {

struct FMItem {
    Q_GADGET
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString iconChar MEMBER iconChar)
    Q_PROPERTY(QString tooltip MEMBER tooltip)
    Q_PROPERTY(QVariant enabled MEMBER enabled)
public:
    /// What the item stands for.
    QVariant data;
    QString label;
    /// The name of a picture, for the pie menu.
    QString icon = {};
    /// A glyph of Chars.
    QString iconChar = {};
    QString tooltip = {};
    /// A flag or nothing; only the pie menu heeds it.
    QVariant enabled = {};
};

/// A small menu over everything, where the player pressed. A press outside dismisses it and does its own work
/// as well.
class FloatingMenu : public mj::PopupView
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QVariantList dataProvider READ dataProvider CONSTANT)
public:
    FloatingMenu() = default;

    static constexpr double Anywhere = std::numeric_limits<double>::quiet_NaN();

    /// Hears the choice, null after a dismissal, one frame after the menu has closed.
    using Callback = std::function<void(const FMItem* chosen, FloatingMenu& menu)>;

    /// Opens at the point given, moved as far as it takes to show all of it.
    static FloatingMenu* create(const QList<FMItem>& items, const Callback& callback, double x = Anywhere,
                                double y = Anywhere, const QString& styleName = {});

    /// A menu opens once, and ends after its callback.
    void openIt(const QList<FMItem>& items, const Callback& callback, double x = Anywhere,
                double y = Anywhere, const QString& styleName = {});

    /// Free for the caller's use; the menu doesn't read it.
    QVariant data;

    const QList<FMItem>& items() const { return m_items; }
    Q_INVOKABLE void choose(int index);
    Q_INVOKABLE void pressedOutside() { close(); }

protected:
    void sizeReported() override;

private:
    QVariantList dataProvider() const;

    QList<FMItem> m_items;
    double m_pressedX = 0;
    double m_pressedY = 0;
};

}
