/*
 * Builds the keys under which the text bundles keep the labels of enumeration members, and lists
 * the members that a screen can offer. The arrays in Values fix which members are offered and in
 * which order; each Labels constant joins a key word to one of them, or to none. A caller walks
 * `values`, passes each number to `key` and looks the result up, for instance with Res::getValue.
 * The whole is built at compile time, except for the key texts, which are put together on each
 * call.
 */
#pragma once

#include "settings/vocabulary/gametypes.h"
#include "settings/vocabulary/states.h"

#include <algorithm>
#include <array>

/// Where the localised texts keep the labels of enumeration members.
namespace mj::EnumLabels {

// Holds a view of the values and does not own them. The arrays below live as long as the program;
// a Labels made over a local array would dangle once that array is gone.
struct Labels {
    // The middle part of the key. It has to match the bundles, and renaming the C++ constant does
    // not change it.
    Name word;
    /// The labelled members in the order in which lists offer them; empty where they are no numbers.
    std::span<const int> values = {};

    /// The key of a member's label, such as "Enum.GameTypes.10".
    QString key(const QString& value) const { return "Enum." + word.str() + '.' + value; }
    // Turns 10 into "10" and hands it to the text overload, so both forms give the same key.
    QString key(int value) const { return key(QString::number(value)); }
};

namespace Values {
// The lambda runs at compile time and takes its size and order from GameType::All, so a variant
// added there appears here without an edit.
inline constexpr auto gameTypes = [] {
    std::array<int, std::size(Enum::GameType::All)> ids{};
    // Taken through a member pointer, which turns each entry into its id.
    std::ranges::transform(Enum::GameType::All, ids.begin(), &GameTypeInfo::id);
    return ids;
}();
inline constexpr int gameModes[] = {Enum::GameMode::School, Enum::GameMode::Fun, Enum::GameMode::Cash,
                                    Enum::GameMode::MyGames};
inline constexpr int gameUserStatuses[] = {Enum::GameUserStatus::SPECTATOR, Enum::GameUserStatus::REQUESTER,
                                           Enum::GameUserStatus::PLAYER, Enum::GameUserStatus::PARTICIPANT};
// Undefined is left out, so a list built from this does not offer it, though `key` would still
// build a key for it.
inline constexpr int genders[] = {Enum::Gender::Male, Enum::Gender::Female};
inline constexpr int memberships[] = {Enum::Membership::Free, Enum::Membership::PremiumMonthly,
                                      Enum::Membership::PremiumYearly, Enum::Membership::VipMonthly,
                                      Enum::Membership::VipYearly};
inline constexpr int marathonTypes[] = {Enum::MarathonType::NOT_MARATHON, Enum::MarathonType::RU,
                                        Enum::MarathonType::RCR, Enum::MarathonType::AM,
                                        Enum::MarathonType::WASHIZU};
inline constexpr int gameItems[] = {Enum::GameItem::COFFEE_BREAK, Enum::GameItem::TIME_BANK,
                                    Enum::GameItem::VOICE_CHAT, Enum::GameItem::OPEN_WALL};
inline constexpr int crowns[] = {Enum::Crown::COPPER, Enum::Crown::BRONZE, Enum::Crown::SILVER,
                                 Enum::Crown::GOLD, Enum::Crown::DIAMAND};
// Not in the order of the numbers: AMERICAN, 50, comes before JAPANESE, 40. Sorting would change
// what the user sees.
inline constexpr int tileStyles[] = {Enum::TileStyle::CLASSIC, Enum::TileStyle::TOURNAMENT,
                                     Enum::TileStyle::BIG_NUMBERS, Enum::TileStyle::AMERICAN,
                                     Enum::TileStyle::JAPANESE};
inline constexpr int tileThemes[] = {Enum::TileTheme::WOOD, Enum::TileTheme::BAMBOO,
                                     Enum::TileTheme::DARKWOOD, Enum::TileTheme::MARBLE,
                                     Enum::TileTheme::PELLIS};
inline constexpr int tournamentTabs[] = {Enum::Tournament::Tab::SitnGo, Enum::Tournament::Tab::Scheduled,
                                         Enum::Tournament::Tab::InPlay, Enum::Tournament::Tab::Completed,
                                         Enum::Tournament::Tab::MyTournaments};
inline constexpr int tournamentStates[] = {
    Enum::Tournament::State::EMPTY,          Enum::Tournament::State::PREPARING,
    Enum::Tournament::State::READY_TO_START, Enum::Tournament::State::PLAYING,
    Enum::Tournament::State::PAUSED,         Enum::Tournament::State::STOPPED,
    Enum::Tournament::State::COMPLETED,      Enum::Tournament::State::STORED};
// Includes ROMAN and KOREAN, for which LangCode::ofLanguage returns a null text; check for that
// before using a chosen language as a locale.
inline constexpr int languages[] = {
    Enum::Language::ENGLISH,  Enum::Language::CHINESE_TRAD, Enum::Language::CHINESE_SIMPLE,
    Enum::Language::SPANISH,  Enum::Language::FRENCH,       Enum::Language::RUSSIAN,
    Enum::Language::JAPANESE, Enum::Language::ROMAN,        Enum::Language::KOREAN};
// Taken from States::Game and not from Tournament::State, although the member names are nearly the
// same.
inline constexpr int gameStates[] = {
    States::Game::EMPTY,  States::Game::WAITING, States::Game::READYTOSTART, States::Game::PLAYING,
    States::Game::PAUSED, States::Game::STOPPED, States::Game::COMPLETED,    States::Game::STORED};
}

// Res::getValue tests for the beginning "Enum.GameTypes." as a literal of its own, so a change of
// this word must be made there as well.
inline constexpr Labels GameTypes{u"GameTypes", Values::gameTypes};
// Shares its ids with GameTypes and differs in the word: 10 gives "Enum.GameTypeShort.10".
inline constexpr Labels GameTypeShort{u"GameTypeShort", Values::gameTypes};
// The word is GameTab, but the members are those of GameMode.
inline constexpr Labels GameTab{u"GameTab", Values::gameModes};
inline constexpr Labels GameUserStatus{u"GameUserStatus", Values::gameUserStatuses};
// Without values a loop over them runs zero times; the caller has to supply the members itself.
// The same holds for Rounds, GameMove and GameMoveWrong.
inline constexpr Labels Sides{u"Sides"};
inline constexpr Labels Gender{u"Gender", Values::genders};
inline constexpr Labels Membership{u"Membership", Values::memberships};
inline constexpr Labels MarathonType{u"MarathonType", Values::marathonTypes};
inline constexpr Labels GameItems{u"GameItems", Values::gameItems};
inline constexpr Labels Crown{u"Crown", Values::crowns};
inline constexpr Labels TileStyle{u"TileStyle", Values::tileStyles};
inline constexpr Labels TileTheme{u"TileTheme", Values::tileThemes};
inline constexpr Labels TournamentTab{u"TournamentTab", Values::tournamentTabs};
inline constexpr Labels TournamentState{u"TournamentState", Values::tournamentStates};
/// The states of a tournament that belongs to an official one.
inline constexpr Labels TournamentOfficialState{u"TournamentOfficialState", Values::tournamentStates};
inline constexpr Labels Language{u"Language", Values::languages};
// Keyed by language id, as in "Enum.LangCode.10", and not by a locale code such as "en_US".
inline constexpr Labels LangCode{u"LangCode", Values::languages};
inline constexpr Labels GameState{u"GameState", Values::gameStates};
inline constexpr Labels Rounds{u"Rounds"};
inline constexpr Labels GameMove{u"GameMove"};
inline constexpr Labels GameMoveWrong{u"GameMoveWrong"};

/// The names of all tiles in one text.
inline constexpr Name tileNames{u"Enum.tileNames"};

}
