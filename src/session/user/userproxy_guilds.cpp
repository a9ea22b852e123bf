/*
 * Sends the guild calls and turns their answers into notifications. Each call has a request record
 * with the ids it is about, and the handlers read the ids from there because the answer itself
 * need not name the guild. heardOfGuild() gives the shared tracing and failure handling, and
 * heardOfPicture() adds the checks for images. The guild list and the user's own membership build
 * their responders themselves, as they treat failures differently. No guild data are held here:
 * whoever shows them goes by the notifications.
 */
#include "base/log.h"
#include "models/requests/answers.h"
#include "models/social/guilddata.h"
#include "models/social/guildinfomodel.h"
#include "models/social/onlineusermodel.h"
#include "remote/services/guildservice.h"
#include "session/user/logcategory.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace GUILD = NotifConst::MODEL::GUILD;

// Fills the record that stays with the call for traces and handlers. The arguments for the server
// are given to the service method separately, so a change here doesn't alter what is asked.
SendLVOPtr about(int guildId, int requestAttempt, int userId = 0)
{
    const auto request = std::make_shared<SendLVO>(requestAttempt);
    request->guildId = guildId;
    request->userId = userId;
    return request;
}

// Reads one guild from the untyped map of the list answer. The place is not among the fields read:
// the caller gives it from the position in the list.
GuildData guildAt(int place, const QVariant& record)
{
    const QVariantMap fields = record.toMap();
    GuildData guild;
    guild.Place = uint(place);
    guild.GameTypeId = wire::toWhole(fields.value("GameTypeId"));
    guild.Id = wire::toWhole(fields.value("Id"));
    guild.Name = wire::toText(fields.value("Name"));
    guild.Score = wire::toWhole(fields.value("Score"));
    guild.MembersCount = wire::toWhole(fields.value("MembersCount"));
    // An answer may leave out the rating. The guild then keeps the value it was constructed with,
    // and a missing rating isn't converted as if it had been sent.
    if (fields.contains("Rating")) guild.Rating = wire::toReal(fields.value("Rating"));
    return guild;
}

}

// For failures that need no more than a notification without a body. sendsFirst() makes the
// handler, and the other overload does the rest.
Responder UserProxy::heardOfGuild(const QString& operation, const Topic<>& failure, OnAnswer valid,
                                  const QString& resultSuffix, const QString& faultSuffix)
{
    return heardOfGuild(operation, sendsFirst(failure), std::move(valid), resultSuffix, faultSuffix);
}

Responder UserProxy::heardOfGuild(const QString& operation, OnFailure failed, OnAnswer valid,
                                  const QString& resultSuffix, const QString& faultSuffix)
{
    // The suffixes only shape the handler names of the call site. They have no influence on what
    // is sent or notified.
    CallSite site = CallSite::of(NAME, operation, resultSuffix, faultSuffix);
    site.beforeFault = " --- ";
    site.beforeMessage = " -- ";
    // The operation is copied into the handler, which runs long after the caller's string may be
    // gone. The traced id is that of the request, so it is 0 for a call made with about(0, ...).
    const auto arrived = [this, operation](const SResult& answer) {
        showTrace(QString("RET: %1 : requestVO.guildId = %2").arg(operation).arg(answer.data->guildId));
    };
    return heardBy(this, {site, std::move(valid), std::move(failed), arrived});
}

Responder UserProxy::heardOfPicture(const QString& operation, const Topic<int>& failure,
                                    const Topic<GuildPicture>& success)
{
    // Handles an image answer in three steps: null means that the guild has none, another type is
    // traced as an error, and bytes are passed on. Only the last sends a notification, so whoever
    // waits for a picture has to manage without one.
    const auto valid = [this, success, handler = "on" + operation + "ResultHandler"](const SResult& answer) {
        const int guildId = answer.data->guildId;
        const QVariant picture = answer.result();
        if (picture.isNull())
            return showTrace(QString("RET: %1 : there is no image for guild = %2").arg(handler).arg(guildId));
        // The type is tested before the conversion because QVariant would also turn text into a
        // byte array, and an error text would then pass for an image.
        if (picture.typeId() != QMetaType::QByteArray)
            return showTrace(
                QString("ERROR: %1:  id=%2 --- the answer is no picture").arg(handler).arg(guildId));
        const QByteArray bytes = picture.toByteArray();
        // An empty array is dropped without a trace, so a success notification has at least one
        // byte in `ba`.
        if (bytes.isEmpty()) return;
        showTrace(QString("%1: bytes=%2").arg(handler).arg(bytes.size()));
        notify(success, {.id = guildId, .ba = bytes});
    };
    // The notification carries the guild's id, as pictures of several guilds may be out at once
    // and the listener has to know which one failed. It leaves before the failure is reported.
    const auto failed = [failure](const CallFailure& call) {
        notify(failure, call.request->guildId);
        call.report();
    };
    return heardOfGuild(operation, failed, valid);
}

void UserProxy::GetGuildInfo(int guildId, int requestAttempt)
{
    logCall("GetGuildInfo", {guildId});
    // required() insists on a record, so listeners of GUILD_INFO_SUCCESS don't get a model built
    // on nothing.
    const auto valid = [](const SResult& answer) {
        notify(GUILD::GUILD_INFO_SUCCESS,
               std::make_shared<GuildInfoModel>(required(answer.record<GuildInfoDTO>())));
    };
    GuildService(heardOfGuild("GetGuildInfo", GUILD::GUILD_INFO_FAILED, valid),
                 about(guildId, requestAttempt))
        .GetGuildInfo(m_sessionKey, guildId);
}

void UserProxy::GuildInvite(int guildId, int userId, int requestAttempt)
{
    logCall("GuildInvite", {guildId, userId});
    GuildService(heardOfGuild("GuildInvite", GUILD::GUILD_INVITE_FAILED, sends(GUILD::GUILD_INVITE_SUCCESS)),
                 about(guildId, requestAttempt, userId))
        .Invite(m_sessionKey, guildId, userId);
}

// Accepting and declining end in the same success notification. A listener that treats them
// differently has to know which answer was given.
void UserProxy::ConfirmInvite(int guildId, bool answer, int requestAttempt)
{
    logCall("ConfirmInvite", {guildId, answer});
    GuildService(heardOfGuild("ConfirmInvite", GUILD::GUILD_CONFIRM_INVITE_FAILED,
                              sends(GUILD::GUILD_CONFIRM_INVITE_SUCCESS)),
                 about(guildId, requestAttempt))
        .ConfirmInvite(m_sessionKey, guildId, answer);
}

// The answer changes nothing that is held here. Whoever shows the membership has to react to
// GUILD_LEAVE_SUCCESS.
void UserProxy::LeaveGuild(int guildId, int requestAttempt)
{
    logCall("LeaveGuild", {guildId});
    GuildService(heardOfGuild("LeaveGuild", GUILD::GUILD_LEAVE_FAILED, sends(GUILD::GUILD_LEAVE_SUCCESS)),
                 about(guildId, requestAttempt))
        .LeaveGuild(m_sessionKey, guildId);
}

void UserProxy::DropGuildMember(int guildId, int userId, int requestAttempt)
{
    logCall("DropGuildMember", {guildId, userId});
    GuildService(heardOfGuild("DropGuildMember", GUILD::GUILD_DROP_FAILED, sends(GUILD::GUILD_DROP_SUCCESS)),
                 about(guildId, requestAttempt, userId))
        .DropGuildMember(m_sessionKey, guildId, userId);
}

void UserProxy::GetInviteList(int requestAttempt)
{
    logCall("GetInviteList", {});
    // The question is about the user and no single guild, hence the 0 in the request.
    GuildService(heardOfGuild("GetInviteList", GUILD::GET_INVITE_LIST_FAILED,
                              sendsModels(GUILD::GET_INVITE_LIST_SUCCESS)),
                 about(0, requestAttempt))
        .GetInviteList(m_sessionKey);
}

void UserProxy::UpdateIcon(int guildId, const QByteArray& icon, const QByteArray& logo)
{
    GuildService(
        heardOfGuild("UpdateIcon", GUILD::GUILD_ICON_UPDATE_FAILED, sends(GUILD::GUILD_ICON_UPDATE_SUCCESS)),
        about(0, 0))
        .UpdateIcon(m_sessionKey, guildId, icon, logo);
}

void UserProxy::GetIcon16X16(int guildId, int requestAttempt)
{
    logCall("GetIcon16X16", {guildId});
    // For an id of 0 or less nothing is sent and no notification follows, neither success nor
    // failure. The call is logged all the same.
    if (guildId <= 0) return;
    GuildService(heardOfPicture("GetIcon16X16", GUILD::GET_ICON16_FAILED, GUILD::GET_ICON16_SUCCESS),
                 about(guildId, requestAttempt))
        .GetIcon16X16(guildId);
}

void UserProxy::GetIcon100X100(int guildId, int requestAttempt)
{
    logCall("GetIcon100X100", {guildId});
    GuildService(heardOfPicture("GetIcon100X100", GUILD::GET_ICON100_FAILED, GUILD::GET_ICON100_SUCCESS),
                 about(guildId, requestAttempt))
        .GetIcon100X100(guildId);
}

void UserProxy::GetGuildList(int gameTypeId, int requestAttempt)
{
    logCall("GetGuildList", {gameTypeId});
    // Built here and not with about(), since this request is known by its game type. Success and
    // failure both hand that back, so a listener can match them to the list it asked for.
    const auto request = std::make_shared<SendLVO>(requestAttempt);
    request->gameTypeId = gameTypeId;
    const auto valid = [](const SResult& answer) {
        Log::debug(Category, "onGetGuildListResultHandler(): ");
        // Anything but a list counts as a failure. toList() would make an empty list of most other
        // values, and the player would see that there are no guilds. A list that really is empty
        // goes out as a success.
        if (answer.result().typeId() != QMetaType::QVariantList) {
            notify(GUILD::GET_GUILDS_LIST_FAILED, answer.data->gameTypeId);
            return Log::warn(Category, "onGetGuildListResultHandler(): guild list is null");
        }
        ModelList<GuildData> guilds = ModelList<GuildData>::empty();
        // The place is the size before the guild is added, plus one: the first record gets 1, the
        // third gets 3. The order of the answer is thus the ranking and must not be changed on the
        // way.
        for (const QVariant& record : answer.result().toList())
            guilds.append(std::make_shared<GuildData>(guildAt(int(guilds.size()) + 1, record)));
        notify(GUILD::GET_GUILDS_LIST_SUCCESS, {.gameTypeId = answer.data->gameTypeId, .guilds = guilds});
    };
    const auto failed = [](const CallFailure& call) {
        notify(GUILD::GET_GUILDS_LIST_FAILED, call.request->gameTypeId);
        call.report();
    };
    CallSite site = CallSite::of(NAME, "GetGuildList");
    site.beforeFault = "  --- ";
    reporting(NAME + QString(".GetGuildList"), [&] {
        GuildService(heardBy(this, {site, valid, failed}), request).GetGuildList(m_sessionKey, gameTypeId);
    });
}

void UserProxy::GetUserGuildInfo(int requestAttempt)
{
    Log::debug(Category, "GetUserGuildInfo(): ");
    // The record is passed on without required(), so it may be null here too. Listeners have to
    // take null as "in no guild".
    const auto valid = [](const SResult& answer) {
        notify(GUILD::USER_GUILD_INFO_SUCCESS, answer.record<GuildMemberDTO>());
    };
    // The server refuses a player who is in no guild, which is no error.
    const auto failed = [](const CallFailure& failure) {
        // A refusal becomes a success without a record. Other failures are reported but send no
        // notification, so a listener keeps what it had.
        if (failure.kind == CallFailure::Refused)
            notify(GUILD::USER_GUILD_INFO_SUCCESS, nullptr);
        else
            failure.report();
    };
    CallSite site = CallSite::of(NAME, "GetUserGuildInfo");
    site.beforeFault = "  --- ";
    reporting(NAME + QString(".GetUserGuildInfo"), [&] {
        GuildService(heardBy(this, {site, valid, failed}), std::make_shared<SendLVO>(requestAttempt))
            .GetUserGuildInfo(m_sessionKey);
    });
}

void UserProxy::createGuild(const QString& name, int gameTypeId, const QByteArray& icon,
                            const QByteArray& logo, int requestAttempt)
{
    const auto valid = [this](const SResult&) {
        // The success is announced first, and only then is the profile asked for. Listeners
        // therefore still find the old profile in the player record; the new one comes with the
        // answer to getProfile(), if no save succeeds in between.
        notify(GUILD::CREATE_SUCCESS);
        getProfile(m_sessionKey);
    };
    GuildService(heardOfGuild("createGuild", GUILD::CREATE_FAILED, valid, "Result", "Failed"),
                 about(0, requestAttempt))
        .Create(m_sessionKey, name, gameTypeId, icon, logo);
}

void UserProxy::sendJoinRequest(int guildId, int requestAttempt)
{
    // "Result" and "Failed" take the place of the usual handler suffixes, as in the calls before
    // and after this one.
    GuildService(heardOfGuild("sendJoinRequest", GUILD::JOIN_REQUEST_FAILED,
                              sends(GUILD::JOIN_REQUEST_SUCCESS), "Result", "Failed"),
                 about(0, requestAttempt))
        .SendJoinRequest(m_sessionKey, guildId);
}

void UserProxy::confirmJoinRequest(int guildId, int userId, bool answer, int requestAttempt)
{
    GuildService(heardOfGuild("confirmJoinRequest", GUILD::CONFIRM_JOIN_REQUEST_FAILED,
                              sends(GUILD::CONFIRM_JOIN_REQUEST_SUCCESS), "Result", "Failed"),
                 about(0, requestAttempt))
        .ConfirmJoinRequest(m_sessionKey, guildId, userId, answer);
}

}
