/*
 * Sends the calls that read and change the user's account, profile, settings, address, password
 * and mood, and takes the answers into the held player record. Saves of profile, settings and
 * address go through a wish each: while one is out, the newest change waits and follows it.
 * Account requests are numbered so that a late answer can't replace a newer one, and successful
 * saves are counted so that an older profile is dropped. Work that needs the balance is queued
 * until the last fetch has settled or patience runs out.
 */
#include "base/log.h"
#include "remote/services/userservice.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace USER = NotifConst::MODEL::USER;

}

// Pairs the old and the new value of chips, coins and money. The values are given by position, so
// their order has to match that of the fields in BalanceDifferenceVO.
BalanceDifferenceVO UserProxy::balanceDifference(const UserAccountModel& before, const UserAccountModel& now)
{
    return {before.chips(), now.chips(), before.coins(), now.coins(), before.moneyAmt(), now.moneyAmt()};
}

int UserProxy::chips() const
{
    return m_playerInfo && m_playerInfo->account() ? m_playerInfo->account()->chips() : 0;
}

void UserProxy::getAccount()
{
    showTrace("SEND: getAccount()");
    // Counts the fetch as out before it is sent, so that work given to onceBalanceIsKnown() from
    // now on waits for it.
    const auto settled = awaitBalance();
    // The number is taken when the request is made, not when it is answered. takeAccount() needs
    // it to tell which of two answers is the newer.
    const auto valid = [=, this, asked = ++m_accountsAsked](const SResult& answer) {
        takeAccount(answer, asked);
        settled();
    };
    const auto failed = [=, this](const CallFailure& failure) {
        // Started before settled(), so that isBalanceKnown() is still false for the work that
        // settled() may run. Only a fault is followed by another try after AgainMs.
        if (failure.kind == CallFailure::Fault) m_accountAgain.start();
        settled();
        failure.report();
    };
    UserService(heard("getAccount", valid, failed)).getAccount(m_sessionKey);
}

// Raises the count now and gives the function that lowers it, which has to run once for each call.
// With two fetches out, the first to settle takes the count from 2 to 1 and nothing happens; the
// second takes it to 0 and the waiting work runs.
std::function<void()> UserProxy::awaitBalance()
{
    ++m_balancesOut;
    return [this] {
        if (!--m_balancesOut) useBalance();
    };
}

void UserProxy::useBalance()
{
    Scheduler::cancel(std::exchange(m_balancePatience, 0));
    // The list is emptied before the first work runs. Work that itself calls onceBalanceIsKnown()
    // then adds to a new list and not to the one being walked.
    for (const auto& work : std::exchange(m_afterBalance, {}))
        guarded(NAME, "onceBalanceIsKnown()", work);
}

void UserProxy::onceBalanceIsKnown(const std::function<void()>& work)
{
    constexpr double PatienceMs = 2000;
    m_afterBalance.append(work);
    // With no fetch out, the work runs inside this call, before it returns.
    if (!m_balancesOut) return useBalance();
    // Patience counts from the first work that waits, and later work doesn't extend it. If one
    // comes at 0 ms and another at 1500 ms, both run at 2000 ms with the held balance, unless the
    // fetch settles earlier.
    if (!m_balancePatience) m_balancePatience = Scheduler::after(this, PatienceMs, [this] { useBalance(); });
}

void UserProxy::takeAccount(const SResult& answer, int asked)
{
    const auto account = std::make_shared<UserAccountModel>(required(answer.record<UserAccountDTO>()));
    UserDataDifference difference;
    // If requests 1 and 2 are out and 2 is answered first, m_accountTaken becomes 2. Answer 1 then
    // fails this test and the newer account stays.
    if (m_playerInfo && asked >= m_accountTaken) {
        m_accountTaken = asked;
        if (m_playerInfo->account())
            difference.balance = balanceDifference(*m_playerInfo->account(), *account);
        m_playerInfo->setAccount(account);
    }
    // Both notifications leave for a late answer too. The balance in the difference is filled in
    // only when one held account has replaced another.
    notify(NotifConst::COMMAND::USER_DATA_UPDATED, difference);
    notify(USER::USER_DATA_GET_SUCCESS, nullptr);
}

void UserProxy::getProfile(const QString& sessionKey)
{
    const auto valid = [this, saves = m_saves](const SResult& answer) {
        const auto profile = answer.record<UserProfileDTO>();
        // If m_saves was 4 when the profile was asked for and a save has made it 5, the answer may
        // be from before that save and is dropped. A profile is only replaced here, never put in
        // as the first one.
        if (profile && saves == m_saves && m_playerInfo && m_playerInfo->profile())
            m_playerInfo->setProfile(std::make_shared<UserProfileModel>(profile));
    };
    UserService(heard("getProfile", valid)).getProfile(sessionKey);
}

template <class M>
static QString complaintAbout(const std::shared_ptr<M>& held, const std::shared_ptr<M>& sent)
{
    // Both are sent whenever the settings are left; without changes nothing is lost.
    return held && !Record::equal(held->dto(), sent->dto()) ? "Failed.Settings" : QString();
}

std::shared_ptr<UserProfileModel> UserProxy::editedProfile() const
{
    // The unsaved profile goes first. If there is neither one nor a player record, the same branch
    // gives the null pointer, so m_playerInfo isn't followed.
    return m_unsavedProfile || !m_playerInfo ? m_unsavedProfile : m_playerInfo->profile();
}
std::shared_ptr<UserSettingsModel> UserProxy::editedSettings() const
{
    return m_unsavedSettings || !m_playerInfo ? m_unsavedSettings : m_playerInfo->settings();
}

void UserProxy::updateProfile(const QString& sessionKey, const std::shared_ptr<UserProfileModel>& profile,
                              bool withSettings)
{
    if (!profile) return showTrace("ERROR:  SAVING USER PROFILE 2 ... ");
    // Set before the wish is asked for: even if this change has to wait for a save that is out,
    // editedProfile() already gives it.
    m_unsavedProfile = profile;
    const Wish wish =
        m_wishes.makeNewest("profile", [=, this] { updateProfile(sessionKey, profile, withSettings); });
    if (!wish) return;
    const auto valid = [=, this](const SResult&) {
        // Raised before getProfile() below, which remembers the count. The other way round, its
        // own answer would count as outdated.
        ++m_saves;
        if (m_playerInfo) m_playerInfo->setProfile(profile);
        // With a newer change under way, m_unsavedProfile already points to that one and must
        // stay. Its save brings the success notification.
        if (m_wishes.sendNewer("profile")) return;
        m_unsavedProfile = nullptr;
        notify(USER::PROFILE_SET_SUCCESS);
        getProfile(m_sessionKey);
    };
    const auto failed = [=, this](const CallFailure& failure) {
        failure.isTold = m_wishes.sendNewer("profile");
        if (failure.isTold) return;
        const bool isRefused = failure.kind == CallFailure::Refused;
        if (isRefused) notify(USER::PROFILE_SET_FAILED);
        // After a refusal without settings, PROFILE_SET_FAILED is all that leaves from here; other
        // kinds of failure are reported in either case. The unsaved profile is kept for the
        // editor.
        if (!isRefused || withSettings) failure.report();
    };
    const auto held = m_playerInfo ? m_playerInfo->profile() : nullptr;
    sendRepeatedly(
        this,
        outcome("updateProfile",
                {.valid = valid, .failed = failed, .wish = wish, .complaint = complaintAbout(held, profile)}),
        [=](const Responder& heard, int) { UserService(heard).updateProfile(sessionKey, profile->dto()); });
    showTrace("SAVING USER PROFILE 1 ... ");
}

void UserProxy::updateSettings(const QString& sessionKey, const std::shared_ptr<UserSettingsModel>& settings)
{
    if (!settings) return Log::warn("UserProxy", "updateSettings(): NO Settings");
    Log::debug("UserProxy", "updateSettings(): w/settings");
    // Has to be worked out before the next line overwrites m_unsavedSettings, or it would compare
    // the settings with themselves.
    const bool isRepeated = m_wereSettingsLost && settings == m_unsavedSettings;
    m_unsavedSettings = settings;
    const Wish wish = m_wishes.makeNewest("settings", [=, this] { updateSettings(sessionKey, settings); });
    if (!wish) return;
    m_wereSettingsLost = false;
    const auto valid = [=, this](const SResult&) {
        ++m_saves;
        if (m_playerInfo) m_playerInfo->setSettings(settings);
        if (m_wishes.sendNewer("settings")) return;
        m_unsavedSettings = nullptr;
        notify(USER::SETTINGS_SET_SUCCES);
        getInfo(m_sessionKey);
    };
    const auto failed = [this](const CallFailure& failure) {
        failure.isTold = m_wishes.sendNewer("settings");
        if (failure.isTold) return;
        // Only a fault marks the settings as lost. A refusal is an answer, so sending the same
        // settings again would gain nothing.
        m_wereSettingsLost = failure.kind == CallFailure::Fault;
        sendsIfRefused(USER::SETTINGS_SET_FAILED)(failure);
    };
    const auto held = m_playerInfo ? m_playerInfo->settings() : nullptr;
    // He has been told the first time.
    const QString complaint = isRepeated ? QString() : complaintAbout(held, settings);
    sendRepeatedly(
        this,
        outcome("updateSettings", {.valid = valid, .failed = failed, .wish = wish, .complaint = complaint}),
        [=](const Responder& heard, int) { UserService(heard).updateSettings(sessionKey, settings->dto()); });
}

void UserProxy::ForceUpdateEmail(const QString& sessionKey, const QString& address)
{
    const Wish wish = m_wishes.makeNewest("email", [=, this] { ForceUpdateEmail(sessionKey, address); });
    if (!wish) return;
    const auto valid = [=, this](const SResult&) {
        ++m_saves;
        // Leaving the settings sends the profile back as it is held.
        if (m_playerInfo && m_playerInfo->profile()) m_playerInfo->profile()->setEmail(address);
        if (m_unsavedProfile) {
            // A copy, because a save that is out still holds the old object and will put it into
            // the player record when it succeeds. With no save out, the copy just replaces the
            // unsaved profile and nothing is sent.
            const auto corrected = m_unsavedProfile->clone();
            corrected->setEmail(address);
            // A save that is out carries the old address: this one follows it.
            if (isOut("profile"))
                updateProfile(sessionKey, corrected);
            else
                m_unsavedProfile = corrected;
        }
        if (!m_wishes.sendNewer("email")) notify(USER::FORCE_UPDATE_EMAIL_SUCCESS);
    };
    const auto failed = [this](const CallFailure& failure) {
        failure.isTold = m_wishes.sendNewer("email");
        if (!failure.isTold) sendsIfRefused(USER::FORCE_UPDATE_EMAIL_FAILED)(failure);
    };
    UserService(heard("ForceUpdateEmail",
                      {.valid = valid, .failed = failed, .wish = wish, .complaint = "Failed.Email"}))
        .ForceUpdateEmail(sessionKey, address);
}

void UserProxy::updatePassword(const QString& oldPassword, const QString& newPassword)
{
    UserService(heard("updatePassword", sends(USER::CHANGE_PASSWORD_SUCCESS),
                      sendsIfRefused(USER::CHANGE_PASSWORD_FAILED)))
        .updatePassword(m_sessionKey, oldPassword, newPassword);
}

void UserProxy::UpdateMood(const QString& mood, int requestAttempt)
{
    logCall("UpdateMood", {mood});
    // The request comes back with the answer as its data, which is how `valid` can announce the
    // mood that was sent.
    const auto request = std::make_shared<SendLVO>(requestAttempt);
    request->mood = mood;
    const auto valid = [](const SResult& answer) { notify(USER::UPDATE_MOOD_SUCCESS, answer.data->mood); };
    const auto arrived = [this](const SResult& answer) {
        showTrace("RET: UpdateMood: " + StringUtil::text(answer.result()));
    };
    UserService(heard("UpdateMood", valid, sendsFirst(USER::UPDATE_MOOD_FAILED), " --- ", arrived), request)
        .UpdateMood(m_sessionKey, mood);
}

}
