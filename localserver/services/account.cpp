/*
 * Registers the calls for signing in and for a player's own data. Each is a name with a lambda:
 * those that take the World work without a user, those that take a Caller act on the record of the
 * user who calls. The getters hand out the parts of that record, and the update calls replace or
 * change the same parts, so a later getter shows the new state. Changes that are to last end with
 * a save of the users. Messages and advertisements are made anew for each call.
 */
#include "base/clock.h"
#include "localserver/refusal.h"
#include "localserver/services/services.h"
#include "localserver/world.h"
#include "remote/records/advertisedto.h"
#include "remote/records/loginmodeldto.h"
#include "remote/records/usermessagedto.h"
#include "settings/config/coresettings.h"

namespace mj::server {

static void addSession(Methods& methods)
{
    // Takes the World, as there is no user before this call. The key that it opens here is what
    // Logout needs to close the session again.
    methods.add("Authentication.Login", [](World& world, const QString& name, const QString& password, int) {
        const User& user = world.users.signIn(name, password);
        const auto login = std::make_shared<LoginModelDTO>();
        login->UserId = uint(user.id());
        login->SessionKey = world.users.openSession(user);
        return login;
    });
    methods.add("Authentication.Logout",
                [](World& world, const QString& key) { world.users.closeSession(key); });

    // The version of the client for which this server is made.
    methods.add("Echo.ClientVersion", [](World&) { return QString("2.4.7"); });
    methods.add("Echo.EchoDate", [](World&, const QDateTime& date) { return date; });
    methods.add("Echo.ServerTime", [](World&) { return Clock::dateTime(); });
}

static void addSettings(Methods& methods)
{
    methods.add("User.UpdateSettings", [](Caller& me, const std::shared_ptr<UserSettingsDTO>& settings) {
        // Checked before anything is replaced, so a refused call leaves the old settings in place.
        // Other code reads the settings of a user without a test for null.
        if (!settings || !settings->FlashUI) throw Refusal(Refusal::Unknown, "The settings are missing.");
        // The id comes from the caller, whatever the client has sent.
        settings->UserId = me.user.id();
        me.user.info->Settings = settings;
        me.world.users.save();
    });
    methods.add("User.UpdateProfile", [](Caller& me, const std::shared_ptr<UserProfileDTO>& profile) {
        if (!profile) throw Refusal(Refusal::Unknown, "The profile is missing.");
        // A reference into the record: all that is kept has to be copied before the new profile
        // takes its place below, since that can destroy the old one.
        const UserProfileDTO& old = *me.user.info->Profile;
        // What a player cannot choose stays.
        profile->UserId = old.UserId;
        profile->UserName = old.UserName;
        profile->PartnerId = old.PartnerId;
        profile->RegDate = old.RegDate;
        profile->Guild = old.Guild;
        // A new address loses the mark of a valid one; an unchanged address keeps the mark that it
        // had.
        profile->IsValidEmail = old.IsValidEmail && profile->Email == old.Email;
        me.user.info->Profile = profile;
        me.world.users.save();
    });
    // Unlike a change through the profile, this one leaves the new address marked as valid.
    methods.add("User.ForceUpdateEmail", [](Caller& me, const QString& address) {
        me.user.info->Profile->Email = address;
        me.user.info->Profile->IsValidEmail = true;
        me.world.users.save();
    });
    methods.add("User.AcceptAgreement", [](Caller& me, int) {
        me.user.info->ShowAgreement = false;
        me.world.users.save();
    });
    // Sets the mood in the record without a save of its own, unlike the calls above.
    methods.add("User.UpdateMood", [](Caller& me, const QString& mood) { me.user.info->Mood = mood; });
}

static std::shared_ptr<UserMessageDTO> note(int id, int icon, const QString& text, const QString& action = {})
{
    const auto message = std::make_shared<UserMessageDTO>();
    message->Id = id;
    message->Icon = icon;
    message->Message = text;
    message->ActionUrl = action;
    // The id is also the age in days: message 1 is from yesterday and message 4 four days old, at
    // whatever time they are asked for.
    message->CreatedAt = Clock::dateTime().addDays(-id);
    return message;
}

static std::shared_ptr<AdvertiseDTO> advertisement(const QString& text)
{
    const auto line = std::make_shared<AdvertiseDTO>();
    line->Text = text;
    line->ShowTimeSec = 10;
    return line;
}

/// Signing in, and a player's own data.
void addAccountServices(Methods& methods)
{
    addSession(methods);
    addSettings(methods);

    methods.add("User.GetInfo", [](Caller& me) { return me.user.info; });
    methods.add("User.GetProfile", [](Caller& me) { return me.user.info->Profile; });
    methods.add("User.GetAccount", [](Caller& me) { return me.user.info->Account; });
    methods.add("User.GetRating", [](Caller& me) { return me.user.info->Rating; });
    methods.add("User.GetSettings", [](Caller& me) { return me.user.info->Settings; });
    methods.add("User.GetStatistics", [](Caller& me) { return me.user.info->Statistics; });
    methods.add("User.GetAdvertise", [](Caller&, int) {
        return RecordList<AdvertiseDTO>{
            advertisement("The Lantern Cup begins today. Register in the tournaments."),
            advertisement("Practice tables are free and always have company.")};
    });
    methods.add("User.GetUserMessages", [](Caller&) {
        // Read at each call, so a changed root takes effect at once. It is joined to the names
        // without a separator and has to end with one itself.
        const QString root = CoreSettings::Config.RootS;
        const auto poster =
            note(4, 20, "The Lantern Cup is open for registration.", "url:" + root + "TimeTable.aspx");
        poster->ImageUrl = root + "poster.png";
        return RecordList<UserMessageDTO>{
            note(1, 1, "Welcome! This server runs on your own machine."),
            note(2, 2, "New to a rule set? Its practice tables explain themselves."),
            note(3, 20, "Your settings are kept between visits."), poster};
    });
    methods.add("User.StatConnectionSpeed",
                [](Caller& me, const QString& kind, int least, int average, int most, int failed) {
                    // Replaces the last measurement. The values go by position, so their order has
                    // to match the fields of speed.
                    me.user.speed = {kind, least, average, most, failed};
                });
    // These names get no handler here, so no user's record changes through them.
    methods.addEmpty("User.UpdateSystemInfo", 1);
    methods.addEmpty("User.Update", 2);
    methods.addEmpty("User.UpdatePassword", 2);
    methods.addEmpty("User.CreditRewardPointBonus", 2);
}

}
