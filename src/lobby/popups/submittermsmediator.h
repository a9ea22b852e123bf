#pragma once

#include "bus/mediator.h"
#include "lobby/popups/submitterms.h"
#include "settings/vocabulary/popups.h"

namespace mj {

/// The terms popup: it stays until the user's record no longer asks for his consent.
class SubmitTermsMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::SUBMIT_TERMS;

    explicit SubmitTermsMediator(View* host, const QVariant& params = {});

    QStringList interests() const override;
    void onNotification(Notification& notification) override;
    void onDropped() override;

private:
    void onAction(const QString& action);

    std::shared_ptr<SubmitTerms> m_popup;
};

}
