/*
 * Creates the server's own players from a fixed list of people and a list of name endings. A
 * running number determines name, person and avatar, while a seeded generator supplies the rest,
 * so equal seeds and an equal order of draws give equal residents. Inserting a draw in settleIn()
 * changes everybody who comes after it.
 */
#include "localserver/residents.h"

#include "localserver/avatars.h"
#include "localserver/guilds.h"
#include "localserver/users.h"
#include "settings/vocabulary/enum.h"

#include <QRandomGenerator>

namespace mj::server {

namespace {

struct Person {
    const char* name;
    int gender;
    const char* country;
};
constexpr int Male = Enum::Gender::Male, Female = Enum::Gender::Female;
constexpr Person people[] = {
    {"Mei", Female, "TW"}, {"Otto", Male, "DE"},      {"Chloe", Female, "FR"}, {"Kenji", Male, "JP"},
    {"Ravi", Male, "IN"},  {"Olga", Female, "RU"},    {"Tomas", Male, "CZ"},   {"Ines", Female, "ES"},
    {"Bao", Male, "CN"},   {"Harriet", Female, "UK"}, {"Walt", Male, "US"},    {"Lena", Female, "SE"},
    {"Jun", Male, "HK"},   {"Marta", Female, "PL"},   {"Diego", Male, "MX"},   {"Aiko", Female, "JP"},
    {"Piet", Male, "NL"},  {"Rosa", Female, "IT"},    {"Emil", Male, "DK"},    {"Suri", Female, "ID"},
    {"Noah", Male, "CA"},  {"Hana", Female, "KR"},    {"Finn", Male, "IE"},    {"Vera", Female, "BG"},
};
/// Everybody has a few namesakes.
constexpr const char* endings[] = {"", "_88", ".K", "-san", "_the_east", "7", ".tiles"};

constexpr size_t Namesakes = std::size(endings);

// The list of people is run through once per ending, then numbers follow: with 24 people and 7
// endings, 25 gives "Otto_88" and 168 gives "Mei17".
QString nameOf(size_t number)
{
    const size_t round = number / std::size(people);
    return people[number % std::size(people)].name +
           (round < Namesakes ? endings[round] : QString::number(10 + round));
}

User& settleIn(Users& users, size_t number, QRandomGenerator& chance)
{
    const Person& person = people[number % std::size(people)];
    User& user = users.resident(nameOf(number));
    UserInfoStoreDTO& info = *user.info;
    info.Profile->GenderId = person.gender;
    info.Profile->Country = person.country;
    // About one in three belongs to a guild.
    if (chance.bounded(3) == 0)
        info.Profile->Guild = guilds[size_t(chance.bounded(int(guilds.size())))].reference();
    // Ratings run from 1200 to 2499, and each 130 points raise the belt by 10: 1850 gives belt 60,
    // and 2499 gives 100, the highest.
    for (const auto& rating : info.Rating->Ratings) {
        rating->Rating = 1200 + chance.bounded(1300);
        rating->Belt = 10 + 10 * int((rating->Rating - 1200) / 130);
    }
    info.Account->Chips = 1000 + chance.bounded(90000);
    user.avatar = Avatars::ofResident(int(number));
    return user;
}

}

void addResidents(Users& users)
{
    // The same people at every start.
    QRandomGenerator chance(7);
    for (size_t number = 0; number < Namesakes * std::size(people); ++number)
        settleIn(users, number, chance);
}

User& addResident(Users& users)
{
    // Starts at the number of residents and skips names already taken, so a player who bears such
    // a name is not mistaken for a new resident.
    size_t number = size_t(users.residents().size());
    while (users.find(nameOf(number)))
        ++number;
    // Seeded by the number, so the newcomer does not depend on earlier draws.
    QRandomGenerator chance{quint32(number)};
    return settleIn(users, number, chance);
}

}
