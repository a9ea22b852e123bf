/*
 * Answers the guild calls by registering lambdas on the given Methods table. Both icon sizes go
 * through one lookup, the guild list works out its figures from the resident players anew at each
 * call, and the remaining names are registered in one loop as empty calls. Nothing here changes a
 * guild or a user.
 */
#include "localserver/guilds.h"
#include "localserver/services/services.h"
#include "localserver/world.h"

namespace mj::server {

void addGuildServices(Methods& methods)
{
    // An unknown id gives an empty byte array instead of a refusal. The handlers below copy this
    // lambda, since they run after this function has returned.
    const auto icon = [](int id, int size) {
        const Guild* guild = Guild::find(id);
        return guild ? guild->icon(size) : QByteArray();
    };
    methods.add("Guild.GetIcon16X16", [=](World&, int id) { return icon(id, 16); });
    methods.add("Guild.GetIcon100X100", [=](World&, int id) { return icon(id, 100); });
    methods.add("Guild.GetGuildList", [](Caller& me, int gameType) {
        QVariantList list;
        for (const Guild& guild : guilds) {
            double rating = 0;
            int members = 0;
            for (const User* user : me.world.users.residents()) {
                const auto& its = user->info->Profile->Guild;
                // Guild is null for a player who belongs to none, so it is tested before its Id is
                // read.
                if (!its || its->Id != guild.id) continue;
                rating += user->info->Rating->getRating(gameType)->Rating;
                ++members;
            }
            // A guild without residents is listed too, and the test on members keeps its average
            // from dividing by zero. Two members rated 1500 and 1700 give a Rating of 1600 and a
            // Score of 20.
            list.append(QVariantMap{{"Id", guild.id},
                                    {"GameTypeId", gameType},
                                    {"MembersCount", members},
                                    {"Name", guild.name},
                                    {"Rating", members ? rating / members : 0},
                                    {"Score", members * 10}});
        }
        return list;
    });
    for (const auto& [name, count] :
         std::initializer_list<std::pair<const char*, int>>{{"GetUserGuildInfo", 0},
                                                            {"GetGuildInfo", 1},
                                                            {"Invite", 2},
                                                            {"DropGuildMember", 2},
                                                            {"UpdateIcon", 3},
                                                            {"ConfirmInvite", 2},
                                                            {"LeaveGuild", 1},
                                                            {"GetInviteList", 0},
                                                            {"Create", 4},
                                                            {"SendJoinRequest", 1},
                                                            {"ConfirmJoinRequest", 3}})
        methods.addEmpty((QByteArray("Guild.") + name).constData(), count);
}

}
