/*
 * Declares the question about an invitation: it holds the record, offers its texts to the skin and
 * sends the answers as actions.
 */
#pragma once

#include "controls/popups/mpanel.h"
#include "models/requests/invitationpopupinfolvo.h"

namespace mj {

/// Another player's invitation to a table. Its texts are empty until it has its record.
class InvitationPopup : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString caption READ caption NOTIFY infoChanged)
    Q_PROPERTY(QString text READ text NOTIFY infoChanged)
public:
    VIEW_ACTION(ACCEPT, "accept")
    VIEW_ACTION(DECLINE, "decline")
    VIEW_ACTION(CLOSE, "close")

    using MPanel::MPanel;

    const std::shared_ptr<InvitationPopupInfoLVO>& info() const { return m_info; }
    // A change made inside the record later is not noticed; hand it over again to refresh the
    // texts.
    void setInfo(const std::shared_ptr<InvitationPopupInfoLVO>& info);
    QString caption() const;
    QString text() const;

Q_SIGNALS:
    void infoChanged();

protected:
    bool backKeyHandler() override;

private:
    // Shared with the mediator, which completes the record before it hands it over.
    std::shared_ptr<InvitationPopupInfoLVO> m_info;
};

}
