/*
 * Tests the settings screen together with its mediator against a fake server. The fixture keeps
 * the records that the server hands out in stored, open() brings up the screen with them, tap()
 * works its controls by name, and leave() drops the mediator and compares what was sent with
 * stored. Edits to the player's records have to wait until the screen is left, while options of
 * the device are stored at once. A test that changes stored on an open screen has to call
 * userDataArrive() before the screen can know of it.
 */
#include "account/settings/settingsmediator.h"

#include "account/registration.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "models/requests/changescreenlvo.h"
#include "models/requests/notenoughvo.h"
#include "remote/records/userinfostoredto.h"
#include "session/atserver.h"
#include "settings/collections/countrycollection.h"
#include "settings/datafolder.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/mconst.h"
#include "support/testwindow.h"

using namespace mj;

namespace {

class OnTheSettingsScreen : public AtServer
{
protected:
    OnTheSettingsScreen()
    {
        registerAccount();
        stored->Account = std::make_shared<UserAccountDTO>();
        stored->Account->MemId = Enum::Membership::VipMonthly;
        stored->Profile = std::make_shared<UserProfileDTO>();
        stored->Settings = std::make_shared<UserSettingsDTO>();
        stored->Settings->FlashUI = std::make_shared<FlashUIDTO>();
        // The answer is made from stored at the time of each call, so a test can change the
        // records and fetch them again.
        server.on("User.GetInfo",
                  [this](const QVariantList&) { return FakeServer::result(RecordPtr(stored)); });
    }

    // Both arguments are lists of ids parted by "|", and a test passes shorter ones to get an
    // edition with fewer choices. Changes to stored that the screen should start with have to be
    // made before this call, because it fetches the user data.
    void open(const QString& languages = "10|50|70", const QString& invitations = "10|20|80")
    {
        CoreSettings::setConfig(
            QString("<config><pid>1</pid><channels><channel id='amf' endpoint='x'/></channels><pcfg>"
                    "<GameTypes>10|20|70</GameTypes><GameTypesMax>10|20|70</GameTypesMax>"
                    "<MarathonTypes>10</MarathonTypes><TileThemes>0|10|30</TileThemes>"
                    "<LangTypes>%1</LangTypes><InviteMeTo>%2</InviteMeTo></pcfg></config>")
                .arg(languages, invitations)
                .toUtf8());
        // Comes after setConfig(), so that the partner settings are set up from the configuration
        // given above.
        user->partnerSettings().init();
        userDataArrive();
        // The mediator has to be registered before VIEW_ADDED is sent, or nobody would take up the
        // new screen.
        Notifier::facade().addMediator(std::make_shared<SettingsMediator>());
        screen = new Settings(&app);
        Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, screen);
        window.emplace(*screen);
    }
    void userDataArrive()
    {
        // The request is only started here; step() gives the answer the chance to come in.
        user->getInfo("key");
        step();
    }
    void tap(const QString& names)
    {
        // A failed ASSERT leaves only this function. The names after it are skipped, but the
        // calling test goes on.
        for (const QString& name : names.split(' '))
            ASSERT_TRUE(window->click(name)) << qPrintable(name);
    }
    bool isTicked(const QString& name) { return window->waitFor(name)->property("checked").toBool(); }

    /// Leaves the screen, and tells in what the records that were sent differ from the stored ones.
    std::string leave()
    {
        // Calls made earlier, such as fetching the user data, must not count as part of leaving.
        server.forgetCalls();
        Notifier::facade().dropMediator(SettingsMediator::NAME);
        const auto calls = server.calls();
        // Leaving has to send exactly these two calls, settings first and the profile second.
        // Anything else is reported by its number, so "0 calls" means that nothing was sent, while
        // an empty string means that both records went out unchanged.
        if (calls.size() != 2 || calls[0].name != "User.UpdateSettings" ||
            calls[1].name != "User.UpdateProfile")
            return std::to_string(calls.size()) + " calls";
        const auto sent = [&](int call) { return calls[call].arguments.value(1).value<RecordPtr>(); };
        const auto settings = std::dynamic_pointer_cast<UserSettingsDTO>(sent(0));
        // FlashUI is a record inside the settings and is compared on its own, so that its changed
        // fields are listed by name. The result follows this order of records, not the order of
        // the taps.
        return (differences(*stored->Settings, *settings) +
                differences(*stored->Settings->FlashUI, *settings->FlashUI) +
                differences(*stored->Profile, *sent(1)))
            .join(' ')
            .toStdString();
    }
    // Both records have to be of the same class, since the fields of now are also read from
    // before. Values are compared as text: a field that was emptied appears as "Name=", and one
    // without a text form is never listed.
    static QStringList differences(const Record& before, const Record& now)
    {
        QStringList fields;
        for (int i = 0; i < now.metaObject()->propertyCount(); ++i) {
            const QMetaProperty field = now.metaObject()->property(i);
            if (const QString value = field.read(&now).toString(); value != field.read(&before).toString())
                fields << QString(field.name()) + '=' + value;
        }
        return fields;
    }

    const std::shared_ptr<UserInfoStoreDTO> stored = std::make_shared<UserInfoStoreDTO>();
    MApplication app;
    Settings* screen = nullptr;
    // Optional because a window needs a screen, which exists only after open(). As the last member
    // it is destroyed first, before the application that the screen belongs to.
    std::optional<TestWindow> window;
};

struct SettingsEdit {
    const char* taps;
    const char* saved;
};

class EditingASetting : public OnTheSettingsScreen, public testing::WithParamInterface<SettingsEdit>
{
};

TEST_P(EditingASetting, SavesItAndNothingElseWhenTheScreenIsLeft)
{
    open();
    server.forgetCalls();
    tap(GetParam().taps);
    EXPECT_TRUE(server.calls().isEmpty());
    // Until the screen is left, edits stay out of the player's own models. The row below that
    // edits nothing expects false as well, so false is the answer for models that agree.
    EXPECT_FALSE(user->playerInfo()->settings()->compare(UserSettingsModel(stored->Settings)));
    EXPECT_FALSE(user->playerInfo()->profile()->compare(UserProfileModel(stored->Profile)));
    EXPECT_EQ(leave(), GetParam().saved);
}

// Each row names the controls to tap and the fields that may then differ. Numbers in the lists for
// game types and tile themes are positions: typesList1 is the second of 10|20|70, so 20 is saved,
// whereas langsList70 carries the id itself. A control tapped twice is back where it was, so
// isSound and invite20 leave no trace in their rows. IsShowEmail appears twice because two of the
// compared records have it.
const SettingsEdit settingsEdits[] = {
    {"tab_game tab_audio tab_notifications tab_myinfo tab_basic", ""},
    {"cbtnLanguages langsList70", "LanguageId=70"},
    {"cbtnGameTypes typesList1", "RatingId=20"},
    {"tab_game cbtnTileStyles cmbTileStyles3", "TileStyle=50"},
    {"tab_game cbtnTileThemes cmbTileThemes2", "TilesTheme=30"},
    {"tab_game listGameBg6", "GameBackground=gameBgs/bg6.png"},
    {"tab_game tileAutoSort", "TileAutoSort=true"},
    {"tab_game isDiscardOnTable", "DiscardOnTable=true"},
    {"tab_audio isSound", "Sound=true"},
    {"tab_audio isVoiceChat", "VoiceChat=true"},
    {"tab_audio isTileName", "TileName=true"},
    {"tab_audio isTileComb isSound isSound", "TileComb=true"},
    {"tab_notifications invite20 invite10 invite20", "AcceptInvHk=true"},
    {"tab_myinfo cbtnCountries countriesList2", "Country=AL"},
    {"tab_myinfo cbtnGenders gendersList1", "GenderId=20"},
    {"tab_myinfo isShowEmail", "IsShowEmail=true IsShowEmail=true"},
};
INSTANTIATE_TEST_SUITE_P(Controls, EditingASetting, testing::ValuesIn(settingsEdits));

TEST_F(OnTheSettingsScreen, OptionsOfTheDeviceAreStoredAtOnce)
{
    open();
    const std::pair<QString, const Setting<bool>*> options[] = {
        {"tab_game hasSupports", &CoreSettings::GAME.hasSupports},
        {"tab_game randomDiscardsCommon", &CoreSettings::GAME.randomDiscardsCommon},
        {"tab_notifications friendOnlineStatus", &CoreSettings::Notifications.friendOnlineStatus},
        {"tab_notifications friendGameStatus", &CoreSettings::Notifications.friendGameStatus},
        {"tab_notifications guildStatus", &CoreSettings::Notifications.guildStatus},
        {"tab_notifications myGuildStatus", &CoreSettings::Notifications.myGuildStatus},
    };
    for (const auto& [taps, option] : options) {
        SCOPED_TRACE(qPrintable(taps));
        // These options start out as true, so a single tap has to turn them off, both in the store
        // and on the screen.
        EXPECT_TRUE(option->value());
        tap(taps);
        EXPECT_FALSE(option->value());
        // The section after the first space is the control's own name, without the tab.
        EXPECT_FALSE(isTicked(taps.section(' ', 1)));
    }
    // This one is set on the screen directly and then read through a separate LocalStore, which
    // shows that the value really reached the store.
    screen->setTilePlacement(true);
    EXPECT_EQ(LocalStore("qf.game").value("tilePlacementTop"), QJsonValue(true));

    tap("tab_game");
    // The page has only just been opened, so it has to refuse a tap that follows at once.
    const auto* page = window->find("settingsPage")->property("host").value<View*>();
    EXPECT_FALSE(page->takesTap({})) << "it was meant for the page before";

    CoreSettings::HELP_OVERLAYS.gamesList = false;
    CoreSettings::HELP_OVERLAYS.gameType10 = false;
    tap("tab_basic btnResetHelpOverlays");
    EXPECT_TRUE(CoreSettings::HELP_OVERLAYS.gamesList && CoreSettings::HELP_OVERLAYS.gameType10);
    EXPECT_EQ(BubbleTip::shown().size(), 1);
    tap("tab_basic btnResetHelpOverlays");
    EXPECT_EQ(BubbleTip::shown().size(), 1) << "the same words would stand over the choices twice";
    // The page was left and opened again since the tap, and the screen still gives the new value.
    // These options aren't part of the player's records, so leaving sends both without a
    // difference.
    EXPECT_FALSE(screen->hasSupports());
    EXPECT_EQ(leave(), "");
}

TEST_F(OnTheSettingsScreen, ANewLanguageIsSavedAndShownAtOnce)
{
    open();
    Heard heard({MConst::NAVIGATION::CHANGE_SCREEN});
    tap("cbtnLanguages langsList70");
    // The settings screen asks for itself again, which is how it comes back in the new language.
    EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, MEnum::Screen::SETTINGS.str());
    // Empties the list, so that the second choice of the same language is judged alone.
    heard.take();
    tap("cbtnLanguages langsList70");
    EXPECT_EQ(heard.take(), "") << "it was spoken already";
}

TEST_F(OnTheSettingsScreen, CountriesStandInTheOrderOfThePlayersAlphabet)
{
    DataFolder::use();
    const std::pair<const char*, const char*> cases[] = {
        {"ru_RU", "Не указана, Австралия, Австрия, Азербайджан … Япония"},
        {"es_ES", "Sin especificar, Afganistán, Albania, Alemania … Zimbabue"},
        {"en_US", "Not specified, Afghanistan, Albania, Algeria … Zimbabwe"}};
    for (const auto& [locale, expected] : cases) {
        // The language has to be loaded before the collection is refreshed, and the countries are
        // read only after both.
        Res::getInstance().setLoadedLang(locale);
        CountryCollection::getInstance().refreshData();
        QStringList names;
        for (const QVariant& country : Settings::countries())
            names << country.toMap()["label"].toString();
        // The entry for no country stands first whatever its spelling: "Sin especificar" comes
        // before "Afganistán". Only the first four names and the last are compared, while the
        // check for duplicates covers the whole list.
        EXPECT_EQ(names.mid(0, 4).join(", ") + " … " + names.last(), expected);
        EXPECT_EQ(names.removeDuplicates(), 0) << locale;
    }
}

TEST_F(OnTheSettingsScreen, OnlyVipMembersChooseABackground)
{
    using namespace Enum::Membership;
    open();
    Heard heard({NotifConst::COMMAND::NOT_ENOUGH_SHOW});
    const auto selected = [&] { return window->find("listGameBg")->property("selectedIndex").toInt(); };
    // The screen is open all the time, so a change of membership has to take effect when new user
    // data arrive.
    for (const int membership : {Free, PremiumMonthly, PremiumYearly}) {
        stored->Account->MemId = membership;
        userDataArrive();
        tap("tab_game listGameBg3");
        EXPECT_EQ(selected(), 0);
        // The body is read before take(), which clears what was heard.
        EXPECT_EQ(heard.body(NotifConst::COMMAND::NOT_ENOUGH_SHOW).type, "vipMembership");
        EXPECT_NE(heard.take(), "");
    }
    stored->Account->MemId = VipYearly;
    userDataArrive();
    // The game tab is still open from the last round. The refused taps on the third background
    // must leave nothing behind, so only the second one is saved.
    tap("listGameBg2");
    EXPECT_EQ(selected(), 2);
    EXPECT_EQ(heard.take(), "");
    EXPECT_EQ(leave(), "GameBackground=gameBgs/bg2.png");
}

TEST_F(OnTheSettingsScreen, UserDataThatArriveChangeOnlyWhatThePlayerHasNotTouched)
{
    open();
    tap("tab_audio isSound tab_myinfo cbtnGenders gendersList1 tab_notifications invite20");
    // The server now changes fields that the player hasn't touched, while his own edits to sound,
    // gender and one invitation are still unsent.
    stored->Settings->AcceptInvHk = stored->Settings->FlashUI->VoiceChat = true;
    stored->Profile->Country = "FR";
    userDataArrive();
    // Arriving a second time must not wipe out the edits either.
    userDataArrive();
    EXPECT_TRUE(isTicked("invite10") && isTicked("invite20"));
    tap("tab_audio isTileName");
    EXPECT_TRUE(isTicked("isSound") && isTicked("isVoiceChat"));
    // The comparison is made with the changed records. AcceptInvHk, VoiceChat and Country are
    // missing from the list because they were sent with their new values; had the screen sent its
    // older copy, they would be named here.
    EXPECT_EQ(leave(), "AcceptInvCo=true TileName=true Sound=true GenderId=20");
}

TEST_F(OnTheSettingsScreen, AnEditionWithoutAChoiceOffersNone)
{
    open("10", "30");
    // Waits until the page has been built; before that, the missing language control would prove
    // nothing.
    ASSERT_TRUE(window->waitFor("cbtnGameTypes"));
    EXPECT_FALSE(window->find("cbtnLanguages"));
    EXPECT_EQ(screen->dpGameTypes().size(), 1);
    EXPECT_FALSE(screen->multipleInviteTypes());
}

TEST_F(OnTheSettingsScreen, WithoutRecordsNothingIsSentAndThereIsAWayBack)
{
    // Has to happen before open(), which fetches the records.
    stored->Settings = nullptr;
    stored->Profile = nullptr;
    open();
    Heard heard({MConst::NAVIGATION::CHANGE_SCREEN});
    tap("tab_game tab_audio tab_myinfo tab_notifications guildStatus btnBack");
    // The button tapped above and the back key each ask for the lobby, so CHANGE_SCREEN is heard
    // twice.
    screen->backKey();
    EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, MEnum::Screen::LOBBY.str());
    EXPECT_EQ(heard.take(), "CHANGE_SCREEN CHANGE_SCREEN");
    // With no records to start from there is nothing to send back, so even the two usual calls are
    // left out.
    EXPECT_EQ(leave(), "0 calls");
}

}
