/*
 * Checks the store of the logged data of a user and the models of its parts: profile, account,
 * settings, ratings and statistics. The store makes a model for each part on the shared record and
 * keeps it, so an edit through a part reaches the record. Profile and settings are edited on
 * clones that are then compared with the original. A recurring theme is a record or part that is
 * missing, where getters give defaults and setters do nothing. Signals are gathered by a small
 * listener that lives beside the model.
 */
#include "models/user/userinfostoremodel.h"
#include "settings/collections/tilethemescollection.h"
#include "settings/vocabulary/enum.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

/// The names of what a model tells while it lives.
struct Told {
    explicit Told(const Observable& model)
    {
        // Passing context as the receiver ends the connection when the listener is destroyed, so
        // the lambda never runs with a dangling this.
        QObject::connect(&model, &Observable::fieldChanged, &context,
                         [this](const QString& name) { names << name; });
    }
    // A QObject cannot be copied, which also keeps the whole struct from being copied and its
    // captured this from going stale.
    QObject context;
    QStringList names;
};

// The default game type is RCR, which is listed twice on purpose: lookups have to take the entry
// with 1500.5 and not the later one with 1. Awards, golden tiles and statistics are left unset.
std::shared_ptr<UserInfoStoreDTO> user()
{
    auto dto = std::make_shared<UserInfoStoreDTO>();
    dto->Profile = std::make_shared<UserProfileDTO>();
    dto->Account = std::make_shared<UserAccountDTO>();
    dto->Settings = std::make_shared<UserSettingsDTO>();
    dto->Settings->FlashUI = std::make_shared<FlashUIDTO>();
    dto->Settings->RatingId = Enum::GameType::RCR;
    dto->Rating = std::make_shared<UserRatingDTO>();
    dto->Rating->Ratings = {std::make_shared<TypeRatingDTO>(Enum::GameType::HK, 10, 20, 30),
                            std::make_shared<TypeRatingDTO>(Enum::GameType::RCR, 1500.5, 40, 7),
                            std::make_shared<TypeRatingDTO>(Enum::GameType::RCR, 1, 1, 1)};
    return dto;
}

}

TEST(UserInfoStore, IsSafeWithoutARecord)
{
    UserInfoStoreModel store;
    store.setMood("fine");
    store.setUserID(5);
    // Even a complete profile model is dropped, as there is no record to hold it; profile() stays
    // null below.
    store.setProfile(std::make_shared<UserProfileModel>(std::make_shared<UserProfileDTO>()));
    EXPECT_TRUE(store.mood().isNull());
    EXPECT_EQ(store.userID(), 0u);
    EXPECT_FALSE(store.profile() || store.account() || store.rating() || store.settings() ||
                 store.statistics());
    EXPECT_TRUE(store.UsedAir());
    EXPECT_EQ(store.defaultRatingValue(), 0);
}

TEST(UserInfoStore, GivesTheRatingOfTheDefaultGameType)
{
    const auto dto = user();
    const UserInfoStoreModel store(dto);
    // RatingId selects RCR, and its first entry supplies all three numbers: rating 1500.5, belt 40
    // and rank 7.
    EXPECT_EQ(store.defaultRatingValue(), 1500.5);
    EXPECT_EQ(store.defaultBeltValue(), 40);
    EXPECT_EQ(store.defaultRankValue(), 7);

    // The record is changed under a living store to show that the default type is read at each
    // call. TW has no rating, so the value falls to 0, and so does the rank once the settings are
    // gone.
    dto->Settings->RatingId = Enum::GameType::TW;
    EXPECT_EQ(store.defaultRatingValue(), 0);
    dto->Settings = nullptr;
    EXPECT_EQ(store.defaultRankValue(), 0);
}

TEST(UserInfoStore, KeepsOneModelForEachPart)
{
    const auto dto = user();
    UserInfoStoreModel store(dto);
    const auto profile = store.profile();
    EXPECT_EQ(store.profile(), profile);
    // Writes through to the record, which is why the city survives the change of models below.
    profile->setCity("Riga");
    EXPECT_EQ(dto->Profile->City, "Riga");

    // Null discards the kept model but not the profile in the record, so the next call builds
    // another one that still reads "Riga". The local pointer keeps the old model alive, so its
    // address cannot be reused and spoil the comparison.
    store.setProfile(nullptr);
    EXPECT_NE(store.profile(), profile);
    EXPECT_EQ(store.profile()->city(), "Riga");
}

TEST(UserInfoStore, TellsOfALostAccountButKeepsIt)
{
    UserInfoStoreModel store(user());
    const auto account = store.account();
    const Told told(store);
    // Listeners hear of the loss though the store goes on returning the old account.
    store.setAccount(nullptr);
    EXPECT_EQ(store.account(), account);
    const auto fresh = std::make_shared<UserAccountModel>(std::make_shared<UserAccountDTO>());
    store.setAccount(fresh);
    // The same model again is no change. Of the three calls only the first two tell, hence two
    // names.
    store.setAccount(fresh);
    EXPECT_EQ(store.account(), fresh);
    EXPECT_EQ(told.names, QStringList({"account", "account"}));
}

TEST(UserInfoStore, CopiesAwardsAndGoldenTiles)
{
    const auto dto = user();
    dto->Awards = {std::make_shared<AwardDTO>(), std::make_shared<AwardDTO>()};
    dto->Awards[1]->Descr = "Second";
    dto->GoldenTiles = QVariantList{1, "b"};
    const UserInfoStoreModel store(dto);
    // The store took its own lists when it was built, so emptying the record afterwards must not
    // reach them.
    dto->Awards = nullptr;
    dto->GoldenTiles = {};
    ASSERT_EQ(store.awards().size(), 2);
    EXPECT_EQ(store.awards()[1]->descr(), "Second");
    EXPECT_EQ(store.goldenTiles(), QVariantList({1, "b"}));
}

TEST(UserRating, AnswersEveryGameTypeWithARating)
{
    const UserRatingModel ratings(user()->Rating);
    EXPECT_EQ(ratings.getValueByType(Enum::GameType::RCR), ratings.ratings()[1]);
    // A type without a rating gets a blank model instead of null. It is made anew at each call, as
    // the comparison below shows while this one is still held.
    const auto none = ratings.getValueByType(Enum::GameType::CO);
    EXPECT_EQ(none->gameType(), 0);
    EXPECT_NE(none, ratings.getValueByType(Enum::GameType::CO));
    EXPECT_EQ(UserRatingModel().getValueByType(Enum::GameType::HK)->rating(), 0);

    // The record's own lookup follows the same rules: first match, or a blank entry.
    EXPECT_EQ(user()->Rating->getRating(Enum::GameType::RCR)->Rank, 7);
    EXPECT_EQ(user()->Rating->getRating(Enum::GameType::CO)->Rank, 0);
}

TEST(UserStatistics, TellsUnknownMoneyFromNone)
{
    // NaN marks an amount that was never told. It is unequal even to itself, so qIsNaN() is needed
    // in place of EXPECT_EQ.
    EXPECT_TRUE(qIsNaN(UserStatisticsModel(std::make_shared<UserStatisticsDTO>()).todayMoneyEarn()));
    EXPECT_EQ(UserStatisticsModel().todayMoneyEarn(), 0);
}

TEST(UserProfile, SeesWhatWasEditedOnAClone)
{
    const auto dto = user()->Profile;
    dto->Guild = std::make_shared<GuildDTO>();
    const UserProfileModel profile(dto);

    struct Case {
        const char* property;
        QVariant value;
        bool differs;
    };
    // The stored city is null, so an empty text counts as an edit while another null does not.
    // PartnerId and regDate are left out of the comparison, so changing them shows no difference.
    const Case cases[] = {
        {"city", "Riga", true},       {"city", "", true},
        {"isValidEmail", true, true}, {"genderID", 10, true},
        {"PartnerId", 76, false},     {"regDate", QDateTime::currentDateTime(), false},
        {"city", QString(), false},
    };
    for (const Case& c : cases) {
        const auto copy = profile.clone();
        // setProperty() returns false for a name that is not a declared property, so a misspelt
        // case stops the test instead of passing as "no difference".
        ASSERT_TRUE(copy->setProperty(c.property, c.value));
        EXPECT_EQ(profile.compare(*copy), c.differs) << c.property;
    }

    const auto copy = profile.clone();
    // The clone has a guild of its own; were the pointer shared, this edit would show in the
    // original record.
    copy->Guild()->Name = "Other";
    EXPECT_TRUE(dto->Guild->Name.isNull());
}

TEST(UserSettings, SeesWhatWasEditedOnAClone)
{
    const UserSettingsModel settings(user()->Settings);
    struct Case {
        const char* property;
        QVariant value;
        bool differs;
    };
    // Of the invitation flags listed, the one for Hk takes part in the comparison and those for As
    // and Sm do not. A volume of 0 equals the stored one and is no edit.
    const Case cases[] = {
        {"voiceVolume", 40, true},     {"GameBackground", "", true},   {"EnableProfanityFilter", true, true},
        {"isAcceptInvHk", true, true}, {"isAcceptInvAs", true, false}, {"isAcceptInvSm", true, false},
        {"voiceVolume", 0, false},
    };
    for (const Case& c : cases) {
        const auto copy = settings.clone();
        ASSERT_TRUE(copy->setProperty(c.property, c.value));
        EXPECT_EQ(settings.compare(*copy), c.differs) << c.property;
        // The volume set on the clone must not leak back into the settings it came from.
        EXPECT_EQ(settings.voiceVolume(), 0);
    }
}

TEST(UserSettings, HasOneVolume)
{
    UserSettingsModel settings(user()->Settings);
    // Voice and sound are two names for one stored value, SoundVol, so setting either changes
    // both.
    settings.setVoiceVolume(40);
    EXPECT_EQ(settings.soundVolume(), 40);
    settings.setSoundVolume(70);
    EXPECT_EQ(settings.voiceVolume(), 70);
    EXPECT_EQ(settings.dto()->FlashUI->SoundVol, 70);
}

TEST(UserSettings, AcceptsInvitationsByGameType)
{
    // The fields stand in the record in this order.
    const int types[] = {Enum::GameType::HK,  Enum::GameType::CO, Enum::GameType::AM, Enum::GameType::AS,
                         Enum::GameType::RCR, Enum::GameType::EC, Enum::GameType::TW, Enum::GameType::WS,
                         Enum::GameType::JM,  Enum::GameType::SM};
    // Each name belongs to the type at the same index above, so both arrays have to be changed
    // together.
    const char* fields[] = {"AcceptInvHk", "AcceptInvCo", "AcceptInvAm", "AcceptInvAs", "AcceptInvRcr",
                            "AcceptInvEc", "AcceptInvTw", "AcceptInvWs", "AcceptInvJm", "AcceptInvSm"};
    for (int type : types) {
        // A new record for each type, so flags set in an earlier round cannot hide a wrong one.
        UserSettingsModel settings(user()->Settings);
        const Told told(settings);
        settings.setAcceptInvByType(type, true);
        EXPECT_EQ(told.names.size(), 1);
        // Checks all ten flags after setting one: for TW only index 6 may be true, both through
        // the getter and in the record's field. This catches two types mapped to one flag.
        for (size_t i = 0; i < std::size(types); ++i) {
            EXPECT_EQ(settings.getAcceptInvByType(types[i]), types[i] == type);
            EXPECT_EQ(settings.dto()->property(fields[i]).toBool(), types[i] == type) << fields[i];
        }
    }

    UserSettingsModel settings(user()->Settings);
    const Told told(settings);
    // 99 is none of the types above, so the call changes nothing and tells nothing.
    settings.setAcceptInvByType(99, true);
    EXPECT_FALSE(settings.getAcceptInvByType(99));
    EXPECT_TRUE(told.names.isEmpty());
}

TEST(UserSettings, ShowsOnlyThemesOfTheEdition)
{
    // The collection is shared by the whole process, so it is dropped again at the end of the
    // test.
    TileThemesCollection::getInstance().setThemes("0|10|20|30");
    UserSettingsModel settings(user()->Settings);
    // A reference, so each check below sees the record's current value.
    const auto& stored = settings.dto()->FlashUI->TilesTheme;
    // Theme 40 is not in the list: it is stored as given but shown as 0.
    settings.setTileTheme(40);
    EXPECT_EQ(settings.tileTheme(), 0);
    EXPECT_EQ(stored, 40);
    settings.setTileTheme(0); // what it reads already: the player's own theme stays with the server
    EXPECT_EQ(stored, 40);
    settings.setTileTheme(20);
    EXPECT_EQ(settings.tileTheme(), 20);
    EXPECT_EQ(stored, 20);
    TileThemesCollection::forget();
}

TEST(UserSettings, AreSafeWithoutTheirParts)
{
    UserSettingsModel bare(std::make_shared<UserSettingsDTO>());
    // Volume and theme live in FlashUI, which is missing here, so both are dropped. The language
    // belongs to the settings record itself and is kept.
    bare.setSoundVolume(40);
    bare.setTileTheme(10);
    bare.setLanguageID(20);
    EXPECT_EQ(bare.soundVolume(), 0);
    EXPECT_EQ(bare.tileTheme(), 0);
    EXPECT_EQ(bare.clone()->languageID(), 20);

    UserSettingsModel none(nullptr);
    none.setLanguageID(20);
    // Cloning works without a record too and yields a usable model with defaults.
    EXPECT_EQ(none.clone()->languageID(), 0);
}
