/*
 * Fetches jackpot data from the server under the user's session key and announces a good answer by
 * a notification. Each request makes its own JackpotService and hands it what is to happen with
 * the answer. Where lists are kept, they are replaced before the notice goes out, so whoever hears
 * it can read them from the proxy at once. The basic-info requests leave those lists alone, and
 * two of the requests also write to the diagnostics.
 */
#include "session/game/jackpotproxy.h"

#include "remote/services/jackpotservice.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace JACKPOT = NotifConst::MODEL::JACKPOT;

/// A good answer that fills one of the kept lists.
template <class M>
OnAnswer keeps(ModelList<M>& list, const Topic<>& topic)
{
    // The list is held by reference, so it has to be a member that lives for as long as an answer
    // may come; the topic is copied.
    return [&list, topic](const SResult& answer) {
        list = modelsOf<M>(answer);
        Notifier::notify(topic);
    };
}

void trace(const QString& text)
{
    Notifier::notify(NotifConst::ERRORS::TRACE, "JackPotProxy: " + text);
}

/// A call whose answers and faults also show in the diagnostics.
CallOutcome traced(const QString& operation, OnAnswer valid)
{
    // Turns getJackpotInfo into onGetJackpotInfo, so that its good answer is traced as
    // onGetJackpotInfoResultHandler.
    const QString handler = "on" + operation.left(1).toUpper() + operation.mid(1);
    return {CallSite::of(JackpotProxy::NAME, operation), std::move(valid),
            [=](const CallFailure& failure) {
                // Only a Fault leaves a trace, while every failure is reported.
                if (failure.kind == CallFailure::Fault) trace(handler + "FaultHandler -- FAULT");
                failure.report();
            },
            [=](const SResult&) { trace(handler + "ResultHandler"); }};
}

}

JackpotProxy::JackpotProxy(const QString& name)
    : BaseProxy(name)
{
}

UserProxy& JackpotProxy::userProxy() const
{
    return found(m_userProxy);
}

void JackpotProxy::onDropped()
{
    m_recentWinners = nullptr;
    m_participants = nullptr;
    m_jackPotInfo = nullptr;
    m_userProxy = nullptr;
}

void JackpotProxy::getRecentWinners()
{
    JackpotService(heardBy(this, {CallSite::of(NAME, "getRecentWinners"),
                                  keeps(m_recentWinners, JACKPOT::RECENT_WINNERS_GET_SUCCESS)}))
        .getRecentWinners(userProxy().sessionKey());
}

void JackpotProxy::getParticipants(int gameTypeId, int tierId)
{
    JackpotService(heardBy(this, {CallSite::of(NAME, "getParticipants"),
                                  keeps(m_participants, JACKPOT::PARTICIPANTS_GET_SUCCESS)}))
        .getParticipants(userProxy().sessionKey(), gameTypeId, tierId);
}

void JackpotProxy::getJackpotInfo()
{
    trace("getJackpotInfo()");
    JackpotService(
        heardBy(this, traced("getJackpotInfo", keeps(m_jackPotInfo, JACKPOT::JACKPOT_INFO_GET_SUCCESS))))
        .getJackpotInfo(userProxy().sessionKey());
}

void JackpotProxy::getJackpotInfoFull(int gameTypeId, int tierId)
{
    const auto valid = [this](const SResult& answer) {
        // One answer fills all three lists, and a single notification follows once they are all
        // set; the topics of the separate requests aren't sent.
        const JackpotInfoStoreModel store(required(answer.record<JackpotInfoStoreDTO>()));
        m_recentWinners = store.recentWinners();
        m_participants = store.participants();
        m_jackPotInfo = store.jackPotInfo();
        notify(JACKPOT::JACKPOT_INFO_FULL_GET_SUCCESS);
    };
    // The call site bears the name getJackpotFullInfo, so a search for the method's own name won't
    // lead here.
    JackpotService(heardBy(this, {CallSite::of(NAME, "getJackpotFullInfo"), valid}))
        .getJackpotInfoFull(userProxy().sessionKey(), gameTypeId, tierId);
}

void JackpotProxy::getJackpotBasicInfo(int gameTypeId, int tierId)
{
    const auto valid = [](const SResult& answer) {
        notify(JACKPOT::JACKPOT_BASIC_INFO_SUCCESS,
               std::make_shared<JackpotInfoModel>(required(answer.record<JackpotInfoDTO>())));
    };
    JackpotService(heardBy(this, traced("getJackpotBasicInfo", valid)))
        .getJackpotBasicInfo(userProxy().sessionKey(), gameTypeId, tierId);
}

void JackpotProxy::getJackpotBasicInfoFull(int gameTypeId, int tierId)
{
    const auto valid = [](const SResult& answer) {
        notify(JACKPOT::JACKPOT_BASIC_INFO_FULL_SUCCESS,
               std::make_shared<JackpotInfoStoreModel>(required(answer.record<JackpotInfoStoreDTO>())));
    };
    JackpotService(heardBy(this, {CallSite::of(NAME, "getJackpotBasicInfoFull", "_Result", "_Fault"), valid}))
        .getJackpotBasicInfoFull(userProxy().sessionKey(), gameTypeId, tierId);
}

}
