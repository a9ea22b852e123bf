#pragma once

#include "controls/popups/popupview.h"

namespace mj {

/// Covers the whole application and explains one part of the screen beneath. Its skin, chosen by the style
/// name, raises what the player does as ActionEvents: TAP and CLOSE (enough for now), GOT_IT (for good).
/// Whoever made it listens and calls remove(), with which it ends.
class HelpOverlay : public mj::PopupView
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QVariant element READ element NOTIFY tipChanged)
    Q_PROPERTY(QVariantMap tipData READ tipData NOTIFY tipChanged)
public:
    static constexpr Name UPDATE_REQUEST{u"updateRequest"};

    VIEW_ACTION(TAP, "tap")
    VIEW_ACTION(CLOSE, "close")
    VIEW_ACTION(GOT_IT, "gotIt")

    explicit HelpOverlay(const QString& styleName);

    /// Points at the first of the places on the screen, a QRectF.
    void show(const QVariantList& elements);
    /// Shows what the skin makes of the data.
    void show2(const QVariantMap& data);
    /// Fades away and deletes itself.
    void remove();

    const QVariant& element() const { return m_element; }
    const QVariantMap& tipData() const { return m_tipData; }

    void act(const QString& action, const QVariant& data = {}) override { actUp(action, data); }

Q_SIGNALS:
    void tipChanged();

protected:
    bool backKeyHandler() override
    {
        if (m_isLeaving) return false;
        act(CLOSE);
        return true;
    }

private:
    void show();

    QVariant m_element;
    QVariantMap m_tipData;
    bool m_isLeaving = false;
};

}
