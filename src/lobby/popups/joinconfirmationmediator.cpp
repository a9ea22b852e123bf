#include "lobby/popups/joinconfirmationmediator.h"

#include "bus/applicationfacade.h"
#include "session/game/gameproxy.h"
#include "session/user/userproxy.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"

namespace mj {

namespace {

template <class P>
std::shared_ptr<P> need()
{
    const auto proxy = Notifier::facade().getProxy<P>();
    if (!proxy) throw Failure(QString("there is no ") + P::NAME);
    return proxy;
}

QString line(const QString& key, const QString& placeholder, double chips)
{
    return StringUtil::replace2(Res::getValue(key),
                                {{placeholder, FormattersLib::chipsFormatter().format(chips)}});
}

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
    const auto account = need<UserProxy>()->playerInfo()->account();
    popup().setLines(line("Game.Dialog.HighEntryFee0", "%%DCBalance%%", account ? account->chips() : 0),
                     line("Game.Dialog.HighEntryFee", "%%VodazeZorid%%", m_request->entryFee));
    popup().listen<EventExt>(EventExt::CLICK, this, [this](EventExt& event) {
        const QString action = event.data().toMap()["action"].toString();
        if (action == "join") join();
        if (action == "join" || action == "close") closePopup();
    });
}

void JoinConfirmationMediator::join()
{
    const QVariantMap table{{"gameId", m_request->gameId}, {"roomId", m_request->roomId}};
    if (m_request->playAgaing)
        notify(NotifConst::COMMAND::GAMES::PLAY_AGAIN, QVariantMap{{"playAgain", table}});
    else
        need<GameProxy>()->join(m_request->roomId, m_request->gameId);
}

}
