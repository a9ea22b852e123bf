/*
 * Shows what joining costs beside what the player has, and passes the held request on only when he
 * agrees. The lines are made anew when his account data arrive or another request takes the place
 * of the held one.
 */
#include "lobby/popups/joinconfirmationmediator.h"

#include "base/failure.h"
#include "models/requests/popuprequests.h"
#include "session/game/jointable.h"
#include "session/user/userproxy.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

QString line(const QString& key, const QString& placeholder, double chips)
{
    return StringUtil::replace2(Res::getValue(key),
                                {{placeholder, FormattersLib::chipsFormatter().format(chips)}});
}

// Runs while the base class's arguments are evaluated, so a missing request throws before any
// popup is made.
View* hostFor(View* host, const QVariant& request)
{
    if (!request.value<SendLVOPtr>()) throw Failure("there is no request to join");
    return host;
}

}

JoinConfirmationMediator::JoinConfirmationMediator(View* host, const QVariant& params)
    : PopupMediator(NAME, hostFor(host, params))
    , m_request(params.value<SendLVOPtr>())
{
    showBalance();
    on(NotifConst::MODEL::USER::USER_DATA_GET_SUCCESS, &JoinConfirmationMediator::showBalance);
    onAction(JoinConfirmation::JOIN, [this] {
        join();
        closePopup();
    });
    onAction(JoinConfirmation::CLOSE, [this] { closePopup(); });
    // By an invitation he has chosen another table, while this one was still to be confirmed.
    on(NotifConst::COMMAND::SHOW_POPUP, [this](const PopupRequest& request) {
        const auto other = request.params.value<SendLVOPtr>();
        // Requests for other popups are not its concern, and one without a request to join must
        // not replace the held one.
        if (request.med != NAME || !other) return;
        // The former request is dropped: JOIN now means the new table, so the lines are redone at
        // once.
        m_request = other;
        showBalance();
        popup().arrive();
    });
}

// Needs a request; hostFor() and the check in the SHOW_POPUP handler see to it that there is one.
void JoinConfirmationMediator::showBalance()
{
    popup().setLines(line("Game.Dialog.HighEntryFee0", "%%DCBalance%%", need<UserProxy>()->chips()),
                     line("Game.Dialog.HighEntryFee", "%%VodazeZorid%%", m_request->entryFee),
                     isHighFee(m_request->entryFee));
}

void JoinConfirmationMediator::join()
{
    joinOrPlayAgain(*m_request);
}

}
