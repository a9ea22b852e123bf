/*
 * Puts together the whole record of a new player from an id, a name and a gender. newPlayer()
 * fills in the profile, ratings and statistics itself and takes account and settings from the two
 * helpers. The same id goes into each part that names its user. Nothing is stored here; the caller
 * gets the only reference.
 */
#include "localserver/newplayer.h"

#include "base/clock.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/gametypes.h"

namespace mj::server {

static std::shared_ptr<UserSettingsDTO> newSettings(int id)
{
    const auto settings = std::make_shared<UserSettingsDTO>();
    settings->UserId = id;
    settings->LanguageId = Enum::Language::ENGLISH;
    settings->RatingId = Enum::GameType::HK;
    // Each game type brings the name of its own property for invitations, so a type added to the
    // list is switched on here without further change.
    for (const GameTypeInfo& type : Enum::GameType::All)
        settings->setProperty(type.invitations, true);
    settings->ChatColour = 0x204060;
    settings->GameBackground = "gameBgs/bg1.png";

    const auto screen = std::make_shared<FlashUIDTO>();
    screen->TileStyle = Enum::TileStyle::CLASSIC;
    screen->TilesTheme = Enum::TileTheme::WOOD;
    screen->TileAutoSort = screen->TileComb = screen->VoiceChat = screen->Sound = true;
    screen->SoundVol = 70;
    screen->EnableAnimation = screen->EnableProfanityFilter = screen->ShowBeginnerTips = true;
    settings->FlashUI = screen;
    return settings;
}

static std::shared_ptr<UserAccountDTO> newAccount(int id)
{
    const auto account = std::make_shared<UserAccountDTO>();
    account->UserId = id;
    account->MemId = Enum::Membership::Free;
    account->MoneyAmt = 25;
    account->Coins = 500;
    // Lobby::join() compares these with a table's entry fee, so a new player can pay for any table
    // of the lobby's plan, where the highest fee is 1000.
    account->Chips = 10000;
    account->Maw = 0;
    account->RewardPts = std::make_shared<RewardPointsDTO>();
    account->RewardPts->NextCrownPts = 1000;
    account->TournamentSeats = std::make_shared<TournamentSeatsDTO>();
    return account;
}

std::shared_ptr<UserInfoStoreDTO> newPlayer(int id, const QString& name, int gender)
{
    const auto info = std::make_shared<UserInfoStoreDTO>();
    info->UserId = uint(id);
    // The card version is a year, that of the server's clock when the player is made.
    info->NMJLCardVersion = Clock::dateTime().date().year();

    info->Profile = std::make_shared<UserProfileDTO>();
    info->Profile->UserId = id;
    info->Profile->UserName = name;
    info->Profile->GenderId = gender;
    info->Profile->PartnerId = CoreSettings::partnerId();
    info->Profile->Country = "";
    info->Profile->RegDate = Clock::dateTime();

    info->Rating = std::make_shared<UserRatingDTO>();
    info->Rating->UserId = id;
    info->Rating->Ratings = RecordList<TypeRatingDTO>::empty();
    // Every type needs its rating, even if it was never played: Lobby::join() reads the belt for
    // the table's type straight from it. All begin at 1500 with a white belt.
    for (const GameTypeInfo& type : Enum::GameType::All)
        info->Rating->Ratings.append(
            std::make_shared<TypeRatingDTO>(type.id, 1500, Enum::BeltTypes::White, 0));

    info->Account = newAccount(id);
    info->Settings = newSettings(id);
    info->Statistics = std::make_shared<UserStatisticsDTO>();
    info->Statistics->UserId = id;
    info->Statistics->TodayMoneyEarn = info->Statistics->Last7dMoneyEarn = 0;
    info->Awards = RecordList<AwardDTO>::empty();
    return info;
}

}
