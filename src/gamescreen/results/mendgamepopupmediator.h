#pragma once

#include "play/results/endgamepopupbasicmediator.h"
#include "settings/vocabulary/popups.h"

namespace mj {

/// The results on a phone or a tablet. The parameters are an EndGamePopupRequest.
class MEndGamePopupMediator final : public EndGamePopupBasicMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::END_GAME;

    MEndGamePopupMediator(View* host, const QVariant& params)
        : EndGamePopupBasicMediator(host, params.value<EndGamePopupRequest>(), NAME)
    {
    }

protected:
    std::shared_ptr<IEndGamePopup> createGui(View& host) override;
    void showTrace(const QString& text) override;
};

}
