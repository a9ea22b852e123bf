/*
 * Registers the tournament and jackpot calls. The tournament handlers keep nothing themselves:
 * they pass ids and the caller to world.tournaments, where an official tournament goes by an id of
 * its own, apart from that of a tournament. Jackpot answers are computed from the arguments and
 * the order of the resident players, so the same question brings the same figures as long as the
 * residents stay the same.
 */
#include "localserver/refusal.h"
#include "localserver/services/services.h"
#include "localserver/world.h"
#include "remote/records/jackpotinfostoredto.h"
#include "remote/records/tournamenttakeseatinfodto.h"

namespace mj::server {

namespace {

std::shared_ptr<JackpotInfoDTO> jackpot(int gameType, int tier)
{
    const auto info = std::make_shared<JackpotInfoDTO>();
    info->GameTypeId = gameType;
    info->TierId = tier;
    // At tier 2 the prize is 80 plus the number of the game type, so types differ within one tier.
    info->Prize = 40.0 * tier + gameType;
    info->SecLeft = 7200;
    info->TopScore = 88;
    info->UserScore = -1;
    return info;
}

void addTournaments(Methods& methods)
{
    methods.add("TournamentList.GetPlaying",
                [](Caller& me, int tab) { return me.world.tournaments.ofTab(tab, me.user); });
    methods.add("TournamentList.MyTournaments", [](Caller& me) {
        return me.world.tournaments.ofTab(Enum::Tournament::Tab::MyTournaments, me.user);
    });
    methods.add("TournamentList.GetOfficialTourRounds",
                [](Caller& me, int officialId) { return me.world.tournaments.rounds(officialId, me.user); });
    methods.addEmpty("TournamentList.GetOfficialRegisteredPlayers", 1);

    methods.add("Tournament.GetSettings",
                [](Caller& me, int, int id) { return me.world.tournaments.tournament(id, me.user); });
    methods.add("Tournament.GetOfficialSettings", [](Caller& me, int officialId) {
        return me.world.tournaments.official(officialId, me.user);
    });
    methods.add("Tournament.GetGames", [](Caller& me, int, int id, int round) {
        return me.world.tournaments.tables(id, round, me.user);
    });
    // Registering and unregistering are one operation whose last argument tells which.
    methods.add("Tournament.OfficialRegister",
                [](Caller& me, int officialId) { me.world.tournaments.join(officialId, me.user, true); });
    methods.add("Tournament.OfficialUnregister",
                [](Caller& me, int officialId) { me.world.tournaments.join(officialId, me.user, false); });
    methods.add("Tournament.TakeSeat", [](Caller& me, int, int id, int gameId) {
        const auto info = std::make_shared<TournamentTakeSeatInfoDTO>();
        // The seat is taken first, so the tournament record below is read after that change; a
        // refusal here ends the call before anything is filled in.
        info->Game = me.world.tournaments.takeSeat(id, gameId, me.user).gameFor(me.user);
        info->Tournament = me.world.tournaments.tournament(id, me.user);
        // A zero id means there is no official tournament behind this one, and Official then stays
        // as the record was made.
        if (const int officialId = info->Tournament->RefOfficialTourId)
            info->Official = me.world.tournaments.official(officialId, me.user);
        return info;
    });
    // The table's id is enough to leave; the other two numbers play no part.
    methods.add("Tournament.Leave",
                [](Caller& me, int, int, int gameId) { me.world.tournaments.leave(gameId, me.user); });
}

void addJackpots(Methods& methods)
{
    methods.add("Jackpot.GetJackpotInfo", [](Caller&) {
        RecordList<JackpotInfoDTO> list;
        for (const int gameType : {Enum::GameType::HK, Enum::GameType::RCR, Enum::GameType::TW})
            list.append(jackpot(gameType, 2));
        return list;
    });
    methods.add("Jackpot.GetJackpotBasicInfo",
                [](Caller&, int gameType, int tier) { return jackpot(gameType, tier); });
    methods.add("Jackpot.GetJackpotBasicInfoFull", [](Caller& me, int gameType, int tier) {
        const auto info = std::make_shared<JackpotInfoStoreDTO>();
        info->JackpotInfo = {jackpot(gameType, tier)};
        // Residents come in the order the world gives them, not sorted by rating. At most twelve
        // are taken.
        for (const User* user : me.world.users.residents().mid(0, 12)) {
            const auto participant = std::make_shared<ParticipantDTO>();
            participant->UserId = user->id();
            participant->UserName = user->name();
            // The size before the append is the place, so scores run 88, 82 and on to 22 for the
            // twelfth. The first equals TopScore in jackpot, so the two belong together when
            // either changes.
            participant->Score = 88 - 6 * int(info->Participants.size());
            participant->Guild = user->info->Profile->Guild;
            info->Participants.append(participant);
            // The first three also become winners, with 30, 40 and 50; the loop goes on for the
            // participants, so their append stays above this line.
            if (info->RecentWinner.size() == 3) continue;
            const auto winner = std::make_shared<RecentWinnerDTO>();
            winner->UserId = user->id();
            winner->Name = user->name();
            winner->GameTypeId = gameType;
            winner->Amount = 30 + 10 * int(info->RecentWinner.size());
            info->RecentWinner.append(winner);
        }
        return info;
    });
    methods.addEmpty("Jackpot.GetRecentWinners", 0);
    methods.addEmpty("Jackpot.GetParticipants", 2);
    methods.addEmpty("Jackpot.GetJackpotInfoFull", 2);
}

}

void addTournamentServices(Methods& methods)
{
    addTournaments(methods);
    addJackpots(methods);
}

}
