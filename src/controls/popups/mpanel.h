#pragma once

#include "controls/popups/popupview.h"

#include <QVariant>

namespace mj {

/// The framed panel of every dialog.
class MPanel : public mj::PopupView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ title WRITE setTitle NOTIFY titleChanged)
    Q_PROPERTY(bool showTitle READ showTitle NOTIFY titleChanged)
    Q_PROPERTY(
        bool showCloseButton READ showCloseButton WRITE setShowCloseButton NOTIFY showCloseButtonChanged)
public:
    using PopupView::PopupView;

    static constexpr Name CLOSE_CLICKED{u"closeClicked"};
    static constexpr Name TITLE_UPDATED{u"titleUpdated"};

    const QString& title() const { return m_title; }
    void setTitle(const QString& title);
    /// Only a null title is hidden; an empty one is shown.
    bool showTitle() const { return !m_title.isNull(); }
    bool showCloseButton() const { return m_showCloseButton; }
    void setShowCloseButton(bool show);

    /// Centres the panel over its owner one frame later.
    void centerPopup();

    /// The close button was pressed.
    Q_INVOKABLE void closeButtonClicked();

Q_SIGNALS:
    void titleChanged();
    void showCloseButtonChanged();

private:
    QString m_title;
    bool m_showCloseButton = false;
};

}
