#pragma once

#include "controls/popups/popupview.h"

#include <QPointF>

#include <optional>

namespace mj {

struct SimpleAlertButton {
    Q_GADGET
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QVariant data MEMBER data)
    Q_PROPERTY(QString icon MEMBER icon)
public:
    SimpleAlertButton() = default;
    /// Without data of its own the label stands for the answer.
    SimpleAlertButton(const QString& label, const QVariant& data = {}, const QString& icon = {})
        : label(label)
        , data(data.isValid() ? data : QVariant(label))
        , icon(icon)
    {
    }
    bool operator==(const SimpleAlertButton&) const = default;

    /// What an alert without buttons of its own shows.
    static SimpleAlertButton OK;

    QString label;
    QVariant data;
    QString icon;
};

/// A light alert that can be dragged about. The callback hears the pressed button one frame after it has
/// closed.
class SimpleAlert : public mj::PopupView
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString title MEMBER title NOTIFY changed)
    Q_PROPERTY(QString message MEMBER message NOTIFY changed)
    Q_PROPERTY(QVariantList buttons READ buttonList NOTIFY changed)
    Q_PROPERTY(bool allowDrag MEMBER allowDrag NOTIFY changed)
    Q_PROPERTY(bool closeOnClickOutside MEMBER closeOnClickOutside NOTIFY changed)
    Q_PROPERTY(double maxWidth READ maxWidth CONSTANT)
public:
    using Callback = std::function<void(const QVariant& result)>;

    static SimpleAlert* create(const QString& message, const QString& title = {}, bool modal = false,
                               QList<SimpleAlertButton> buttons = {}, const Callback& callback = {},
                               std::optional<QPointF> at = {}, const QString& styleName = {});
    static QString LABEL_OK() { return SimpleAlertButton::OK.label; }
    static void setLABEL_OK(const QString& label);

    QString title;
    QString message;
    QList<SimpleAlertButton> buttons;
    bool allowDrag = true;
    bool closeOnClickOutside = false;

    Q_INVOKABLE void buttonPressed(int index);
    Q_INVOKABLE void clickedOutside();

Q_SIGNALS:
    void changed();

private:
    SimpleAlert() = default;
    QVariantList buttonList() const;
    double maxWidth() const;
};

}
