/*
 * Sends the tournament and marathon calls to the remote services and turns their answers into
 * notifications. A call is built from a service, a responder with the handlers for success and
 * failure, and the session key of the user proxy. The handlers run later, so what they need
 * travels in the SendLVO request or in their captures. Where an answer changes the held list,
 * names or tournaments, that happens before the notification, because listeners read this state
 * through the getters. Seats are taken and left through the game proxy, which is handed the call
 * as a function.
 */
#include "session/tournament/tournamentproxy.h"

#include "models/tournament/registeredplayermodel.h"
#include "models/tournament/tourscoreresultsmodel.h"
#include "remote/records/tgamesinfostoredto.h"
#include "remote/records/tournamenttakeseatinfodto.h"
#include "remote/services/communityservice.h"
#include "remote/services/tournamentlistservice.h"
#include "remote/services/tournamentservice.h"
#include "session/game/gameproxy.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace TOUR = NotifConst::MODEL::TOURNAMENT;
namespace TOURS = NotifConst::COMMAND::TOURNAMENTS;
namespace COMMUNITY = NotifConst::MODEL::COMMUNITY;

const QString Category = "TournamentProxy";

void trace(const QString& operation, const QVariantList& arguments)
{
    QStringList texts;
    for (const QVariant& argument : arguments)
        texts += StringUtil::text(argument);
    Notifier::notify(NotifConst::ERRORS::TRACE, "TournamentProxy: " + operation + ": " + texts.join('|'));
}

OnAnswer tracesAnswer(const QString& handler)
{
    return [=](const SResult& answer) { trace(handler, {answer.toString()}); };
}

CallSite site(const QString& operation)
{
    CallSite site = CallSite::of(TournamentProxy::NAME, operation);
    site.beforeMessage = " -- ";
    return site;
}

/// The marathon calls name their handlers in their own way.
CallSite marathonSite(const QString& operation, const QString& handler)
{
    // The handler names are built from the second argument, not from the operation:
    // "TourScoreResults" gives "TourScoreResultsResult" and "TourScoreResultsFault", though the
    // operation is GetTourScoreResults.
    CallSite site = CallSite::in({TournamentProxy::NAME, operation}, handler + "Result", handler + "Fault");
    site.beforeMessage = " -- ";
    return site;
}

// The handlers read the request back, as answer.data or failure.request, so an id left out here is
// missing there. tourId holds whatever the call is about: a tournament, an official tournament or,
// for the marathon calls, the marathon type.
SendLVOPtr aboutTour(int tourId, int requestAttempt, int roomId = 0)
{
    const auto request = std::make_shared<SendLVO>(requestAttempt);
    request->tourId = tourId;
    request->roomId = roomId;
    return request;
}

void log(const CallFailure& failure)
{
    // Just the part after the last dot is logged: "a.b.onX" becomes "onX".
    const QString handler = failure.location.section('.', -1);
    switch (failure.kind) {
    case CallFailure::Refused:
        return Log::warn(Category, "{0}():  Exception({1}): {2}", {handler, failure.id, failure.message});
    case CallFailure::Caught:
        // No message is passed: the exception is still in flight here. For this kind, log()
        // therefore has to be called while the exception is being handled, not from something that
        // runs later.
        return logCaught(Category, handler + "()");
    case CallFailure::Fault:
        return Log::warn(Category, "{0}(): {1}", {handler, failure.message});
    }
}

/// Only a fault has its own notification.
OnFailure sendsIfLost(const Topic<>& topic)
{
    return [=](const CallFailure& failure) {
        log(failure);
        if (failure.kind == CallFailure::Fault) Notifier::notify(topic);
        failure.report();
    };
}

/// The notification names the tournament only when the server refused: the screen that shows it leaves.
OnFailure sendsSettingsFailed(const Topic<std::optional<int>>& topic)
{
    return [=](const CallFailure& failure) {
        log(failure);
        const bool isRefused = failure.kind == CallFailure::Refused;
        Notifier::notify(topic, isRefused ? std::optional(failure.request->tourId) : std::nullopt);
        failure.report();
    };
}

/// A list is asked for again while the screen already hears of the fault.
OnFailure resendsList(const std::function<void(const SendLVO&)>& resend)
{
    return [=](const CallFailure& failure) {
        // The failed request carries its attempt number, and the callbacks add one: a list that
        // failed at attempt 0 is asked for again with attempt 1 and the same category.
        if (failure.mayResend()) resend(*failure.request);
        if (failure.kind == CallFailure::Fault) Notifier::notify(TOUR::TOUR_LIST_RETRIEVE_FAILED);
        failure.report();
    };
}

TournamentProxy::TournamentPtr settingsIn(const SResult& answer)
{
    return std::make_shared<TournamentModel>(answer.record<TournamentDTO>());
}

}

TournamentProxy::TournamentProxy(const QString& name)
    : BaseProxy(name)
{
}

// The null m_list is also a signal: list answers that arrive after this test it and do nothing.
// The names and the last answered round are kept.
void TournamentProxy::onDropped()
{
    m_userProxy = nullptr;
    m_gameProxy = nullptr;
    m_list = nullptr;
    m_joined = m_joinedOfficial = m_opened = m_infoTab = nullptr;
}

const QString& TournamentProxy::sessionKey() const
{
    // Asked for at each call instead of being held here, since a login replaces the key in the
    // user proxy.
    return found(m_userProxy).sessionKey();
}

void TournamentProxy::getPlaying(int categoryId, int requestAttempt)
{
    Log::info(Category, "getPlaying(): categoryId={0}, attempt={1}", {categoryId, requestAttempt});
    const auto request = std::make_shared<SendLVO>(requestAttempt);
    request->categoryId = categoryId;

    const auto valid = [this](const SResult& answer) {
        if (!m_list) return; // dropped since
        auto list = modelsOf<TournamentModel>(answer);
        // With ONLY_FUN, tournaments whose entry fee is in USD are removed before the list is
        // stored, so those who read tournamentList() after this answer don't meet them either.
        if (found(m_userProxy).partnerSettings().useCash() == Enum::CashSettings::ONLY_FUN)
            list.removeIf([](const auto& tournament) {
                return tournament->EntryFeeCurrencyId() == Enum::CurrencyTypes::Usd;
            });
        // The list has to be in place before the notification, which carries just the category:
        // the tournaments themselves are read from tournamentList(). MyTournaments() fills the
        // same model, so the later answer of the two replaces the earlier one.
        m_list->setList(list);
        notify(TOUR::TOUR_LIST_RETRIEVE_SUCCESS, answer.data->categoryId);
    };
    const auto resend = [this](const SendLVO& last) { getPlaying(last.categoryId, last.requestAttempt + 1); };
    // The call is tied to the object that m_listsUntil holds now. dropAwaitedLists() puts a new
    // object there, and the calls tied to the old one are no longer heard.
    TournamentListService(heardBy(this, {.site = site("getPlaying"),
                                         .valid = valid,
                                         .failed = resendsList(resend),
                                         .visit = m_listsUntil}),
                          request)
        .GetPlaying(sessionKey(), categoryId);
}

void TournamentProxy::MyTournaments(int requestAttempt)
{
    Log::info(Category, "MyTournaments(): attempt={0}", {requestAttempt});
    const auto valid = [this](const SResult& answer) {
        if (!m_list) return;
        m_list->setList(modelsOf<TournamentModel>(answer));
        // This request was given no category, so the tab is named outright instead of being read
        // from answer.data as in getPlaying().
        notify(TOUR::TOUR_LIST_RETRIEVE_SUCCESS, Enum::Tournament::Tab::MyTournaments);
    };
    const auto resend = [this](const SendLVO& last) { MyTournaments(last.requestAttempt + 1); };
    // Wraps the common list handler to add a trace. The trace comes first, so that it stands
    // before whatever a resend writes, and it shows the attempt that failed, not the next one.
    const auto failed = [settle = resendsList(resend)](const CallFailure& failure) {
        if (failure.kind == CallFailure::Fault)
            trace("onMyTournamentsFaultHandler", {failure.request->requestAttempt});
        settle(failure);
    };
    TournamentListService(
        heardBy(this,
                {.site = site("MyTournaments"), .valid = valid, .failed = failed, .visit = m_listsUntil}),
        std::make_shared<SendLVO>(requestAttempt))
        .MyTournaments(sessionKey());
}

void TournamentProxy::GetOfficialTourRounds(int officialTourId)
{
    Log::info(Category, "GetOfficialTourRounds(): officialTourId={0}", {officialTourId});
    TournamentListService(heardBy(this, {site("GetOfficialTourRounds"),
                                         sendsModels(TOUR::OFFICIAL_TOUR_ROUNDS_RETRIEVE_SUCCESS),
                                         sendsIfLost(TOUR::OFFICIAL_TOUR_ROUNDS_RETRIEVE_FAILED)}))
        .GetOfficialTourRounds(sessionKey(), officialTourId);
}

void TournamentProxy::GetOfficialRegisteredPlayers(int officialTourId, int requestAttempt)
{
    trace("GetOfficialRegisteredPlayers", {officialTourId});
    TournamentListService(
        heardBy(this, {site("GetOfficialRegisteredPlayers"), sendsModels(TOURS::GET_REG_PLAYERS_SUCCESS),
                       sendsFirst(TOURS::GET_REG_PLAYERS_FAILED)}),
        aboutTour(officialTourId, requestAttempt))
        .GetOfficialRegisteredPlayers(sessionKey(), officialTourId);
}

void TournamentProxy::getGames(int roomId, int tourId, int tourRound)
{
    Log::info(Category, "getGames(): roomId={0}, tourId={1}, tourRound={2}", {roomId, tourId, tourRound});
    // The round is captured with the call, because several may be out at once. If rounds 1 and 2
    // are asked for and the answer for 1 comes last, answeredRound() ends at number 1. It is set
    // before the notification, so a listener can compare it with the round it shows.
    const auto valid = [this, round = Round{roomId, tourId, tourRound}](const SResult& answer) {
        m_answeredRound = round;
        notify(TOUR::TOUR_GAMES_RETRIEVE_SUCCESS, answer.record<TGamesInfoStoreDTO>());
    };
    TournamentService(heardBy(this, {site("getGames"), valid, sendsIfLost(TOUR::TOUR_GAMES_RETRIEVE_FAILED)}))
        .GetGames(sessionKey(), roomId, tourId, tourRound);
}

void TournamentProxy::GetSettings(int roomId, int tourId)
{
    Log::info(Category, "GetSettings(): roomId={0}, tourId={1}", {roomId, tourId});
    const auto valid = [this](const SResult& answer) {
        const TournamentPtr tournament = settingsIn(answer);
        // Entered for whichever tournament was asked about, joined or not. This is what ends the
        // wait after askForName(): nameOf() is empty until then, and once the id is here
        // askForName() sends nothing more.
        m_names[tournament->TourId()] = tournament->Name();
        // The joined tournament is replaced by the fresher model when the ids agree. With 17
        // joined, an answer about 18 adds a name and leaves m_joined alone. The null test covers a
        // player who sits nowhere.
        if (m_joined && m_joined->TourId() == tournament->TourId()) m_joined = tournament;
        notify(TOUR::TOUR_SETTINGS_RETRIEVE_SUCCESS, tournament);
    };
    // The function builds the service anew for each attempt. The request then holds the current
    // attempt number, and the tourId that sendsSettingsFailed() names after a refusal.
    sendRepeatedly(this,
                   {site("GetSettings"), valid, sendsSettingsFailed(TOUR::TOUR_SETTINGS_RETRIEVE_FAILED)},
                   [=, this](const Responder& heard, int attempt) {
                       TournamentService(heard, aboutTour(tourId, attempt, roomId))
                           .GetSettings(sessionKey(), roomId, tourId);
                   });
}

void TournamentProxy::GetOfficialSettings(int officialTourId)
{
    Log::info(Category, "GetOfficialSettings(): officialTourId={0}", {officialTourId});
    const auto valid = [this](const SResult& answer) {
        const TournamentPtr tournament = settingsIn(answer);
        // Both ids must agree here, the tournament's own and that of the official tournament it
        // refers to. If just one does, the held model stays and the answer goes out in the
        // notification alone.
        if (m_joinedOfficial && m_joinedOfficial->TourId() == tournament->TourId() &&
            m_joinedOfficial->RefOfficialTourId() == tournament->RefOfficialTourId())
            m_joinedOfficial = tournament;
        notify(TOUR::TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS, tournament);
    };
    sendRepeatedly(this,
                   {site("GetOfficialSettings"), valid,
                    sendsSettingsFailed(TOUR::TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED)},
                   [=, this](const Responder& heard, int attempt) {
                       TournamentService(heard, aboutTour(officialTourId, attempt))
                           .GetOfficialSettings(sessionKey(), officialTourId);
                   });
}

void TournamentProxy::TakeSeat(int roomId, int tourId, int gameId)
{
    Log::info(Category, "TakeSeat(): roomId={0}, tourId={1}, gameId={2}", {roomId, tourId, gameId});
    const auto failed = [](const CallFailure& failure) {
        // What was caught could be logged only while it was in flight.
        if (failure.kind != CallFailure::Caught) log(failure);
        if (failure.kind == CallFailure::Fault) notify(TOUR::TOUR_TAKE_SEAT_FAILED);
        failure.report();
    };
    // The game proxy calls this and says through hasSeat whether the player is to return to a seat
    // or take a new one. The two service calls take the same arguments, so nothing else depends on
    // the choice.
    const auto send = [=, this](const Responder& heard, int attempt, bool hasSeat) {
        const TournamentService service(heard, aboutTour(tourId, attempt, roomId));
        (hasSeat ? service.returnToSeat : service.TakeSeat)(sessionKey(), roomId, tourId, gameId);
    };
    const CallOutcome outcome{.site = site("TakeSeat"),
                              .valid = [this](const SResult& answer) { takeSeat(answer); },
                              .failed = failed};
    found(m_gameProxy).askForSeat({roomId, gameId, true, outcome, send});
}

// Handles the answer to both taking a seat and returning to one. The game proxy sits down first,
// then the tournaments are set, and the notification comes last, so its listeners find the table
// and the tournaments in place.
void TournamentProxy::takeSeat(const SResult& answer)
{
    const auto seat = required(answer.record<TournamentTakeSeatInfoDTO>());
    GameProxy& game = found(m_gameProxy);
    game.sitDown(std::make_shared<OnlineGameModel>(seat->Game));
    m_joined = std::make_shared<TournamentModel>(seat->Tournament);
    m_names[m_joined->TourId()] = m_joined->Name();
    // A second model from the same record, not a shared pointer to the first: what is later set on
    // the joined tournament doesn't show in the opened one, and the reverse.
    m_opened = std::make_shared<TournamentModel>(seat->Tournament);
    // Set to null when the seat belongs to no official tournament; otherwise one from an earlier
    // seat would still count as joined.
    m_joinedOfficial = seat->Official ? std::make_shared<TournamentModel>(seat->Official) : nullptr;
    notify(TOUR::TOUR_TAKE_SEAT_SUCCESS);
}

void TournamentProxy::Leave(int roomId, int tourId, int gameId)
{
    trace("Leave", {roomId, tourId, gameId});
    GameProxy& game = found(m_gameProxy);
    // A failure is settled with the game proxy's seats before it is reported.
    const auto failed = [=, &game](const CallFailure& failure) {
        game.seats.stay(gameId);
        failure.report();
    };
    // The outcome has no handler for success: the topic is handed to leaveSeat() instead, and the
    // game proxy takes care of it.
    game.leaveSeat(gameId, TOUR::TOUR_LEAVE_SUCCESS, {.site = site("Leave"), .failed = failed},
                   [=, this](const Responder& heard, int attempt) {
                       TournamentService(heard, aboutTour(tourId, attempt, roomId))
                           .Leave(sessionKey(), roomId, tourId, gameId);
                   });
}

/// The held list knows it at once: until the next one comes, its button would register him again.
OnAnswer TournamentProxy::changesRegistration(bool isJoined, const Topic<SendLVOPtr>& topic)
{
    // The request's tourId is an official id here, as both callers fill it that way, and so it is
    // compared with RefOfficialTourId() and not with TourId(). The loop doesn't stop at the first
    // match, since several entries may refer to the same official tournament. Without a list,
    // after a drop, the notification still goes out.
    return [=, this](const SResult& answer) {
        if (m_list)
            for (const auto& tournament : m_list->list())
                if (tournament->RefOfficialTourId() == answer.data->tourId) tournament->setIsJoined(isJoined);
        notify(topic, answer.data);
    };
}

void TournamentProxy::OfficialRegister(int officialTourId, int requestAttempt)
{
    // Registering and unregistering share one key for a tournament, such as "registration 42", so
    // the two can't overtake each other. While either is out for 42, another request for 42 ends
    // here without a notification; one for 43 goes ahead. isRegistering() looks at the same key,
    // so a change to it must reach all three.
    const Wish wish = m_wishes.make(registrationFor(officialTourId));
    if (!wish) return;
    trace("OfficialRegister", {officialTourId});
    TournamentService(heardBy(this, {.site = site("OfficialRegister"),
                                     .valid = changesRegistration(true, TOURS::REGISTER_FOR_TOUR_SUCCESS),
                                     .failed = sendsFirst(TOURS::REGISTER_FOR_TOUR_FAILED),
                                     .arrived = tracesAnswer("onOfficialRegisterResultHandler"),
                                     .wish = wish,
                                     .complaint = "Failed.Register",
                                     .doubt = "Failed.Registration"}),
                      aboutTour(officialTourId, requestAttempt))
        .OfficialRegister(sessionKey(), officialTourId);
}

void TournamentProxy::OfficialUnregister(int officialTourId, int requestAttempt)
{
    // The same key as in OfficialRegister(): unregistering has to wait until a registration for
    // this tournament is settled.
    const Wish wish = m_wishes.make(registrationFor(officialTourId));
    if (!wish) return;
    trace("OfficialUnregister", {officialTourId});
    TournamentService(heardBy(this, {.site = site("OfficialUnregister"),
                                     .valid = changesRegistration(false, TOURS::UNREGISTER_FOR_TOUR_SUCCESS),
                                     .failed = sendsFirst(TOURS::UNREGISTER_FOR_TOUR_FAILED),
                                     .arrived = tracesAnswer("onOfficialUnregisterResultHandler"),
                                     .wish = wish,
                                     .complaint = "Failed.Unregister",
                                     .doubt = "Failed.Registration"}),
                      aboutTour(officialTourId, requestAttempt))
        .OfficialUnregister(sessionKey(), officialTourId);
}

void TournamentProxy::GetTourScoreResults(int tourMarathonType, int requestAttempt)
{
    trace("GetTourScoreResults", {tourMarathonType});
    // Shared by the answer and the refusal, so that both reach the screen as the same kind of
    // model.
    const auto show = [](const QVariantList& scores) {
        notify(COMMUNITY::TOUR_SCORE_RESULTS_SUCCESS, std::make_shared<TourScoreResultsModel>(scores));
    };
    const auto valid = [=](const SResult& answer) { show(answer.result().toList()); };
    const auto failed = [=](const CallFailure& failure) {
        // The screen shows an empty list rather than wait for ever.
        if (failure.kind == CallFailure::Refused)
            show({});
        else
            notify(COMMUNITY::TOUR_SCORE_RESULTS_FAILED);
        failure.report();
    };
    // Must come before the responder is built, which ties the call to this new object. Asking for
    // type 1 and then type 2 replaces the object of the first call, so the scores of type 1 can't
    // appear over those of type 2. It is the object that counts; the number in it isn't read.
    m_marathon = std::make_shared<int>(tourMarathonType);
    CommunityService(heardBy(this, {.site = marathonSite("GetTourScoreResults", "TourScoreResults"),
                                    .valid = valid,
                                    .failed = failed,
                                    .visit = m_marathon}),
                     aboutTour(tourMarathonType, requestAttempt))
        .GetCurrentMarathonScores(sessionKey(), tourMarathonType);
}

void TournamentProxy::GetMarathonScoreDetails(int tourMarathonType, int userId, int requestAttempt)
{
    trace("GetMarathonScoreDetails", {tourMarathonType, userId});
    const auto valid = [](const SResult& answer) {
        notify(COMMUNITY::MARATHON_SCORE_DETAILS_SUCCESS, answer.result().toList());
    };
    // A refusal is passed on as a success with an empty list. A fault or a caught exception sends
    // MARATHON_SCORE_DETAILS_FAILED instead. The report follows in either case.
    const auto failed = [](const CallFailure& failure) {
        if (failure.kind == CallFailure::Refused)
            notify(COMMUNITY::MARATHON_SCORE_DETAILS_SUCCESS, {});
        else
            notify(COMMUNITY::MARATHON_SCORE_DETAILS_FAILED);
        failure.report();
    };
    CommunityService(
        heardBy(this, {marathonSite("GetMarathonScoreDetails", "GetMarathonScoreDetails"), valid, failed}),
        aboutTour(tourMarathonType, requestAttempt))
        .GetMarathonScoreDetails(sessionKey(), tourMarathonType, userId);
}

}
