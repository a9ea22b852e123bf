/*
 * Covers guild queries, membership changes and icons through one table of calls. The queries keep
 * the default manner, the edits are marked Changes, and the two icon calls are marked Adorns and
 * need no session key. Several arguments share a plain type, so their order is all that tells them
 * apart.
 */
#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// Guilds, their members and their icons.
class GuildService : public FluorineService
{
public:
    explicit GuildService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "Guild", std::move(responder), std::move(context))
    {
    }

    Operation<Key, GuildId> GetGuildInfo{this, "GetGuildInfo"}; // GuildInfoDTO
    Operation<Key, GuildId, UserId> Invite{this, "Invite", Changes};
    // The guild comes before the user, both as int; swapped ids would compile and name another
    // guild and member.
    Operation<Key, GuildId, UserId> DropGuildMember{this, "DropGuildMember", Changes};
    // Both byte arrays have the same type, here and in Create, so only their position tells the
    // server which is which.
    Operation<Key, int, Bytes, Bytes> UpdateIcon{this, "UpdateIcon", Changes};
    Operation<Key, GuildId, bool> ConfirmInvite{this, "ConfirmInvite", Changes};
    // Takes no user id, unlike DropGuildMember: the key and the guild are all that is sent.
    Operation<Key, GuildId> LeaveGuild{this, "LeaveGuild", Changes};
    Operation<Key> GetInviteList{this, "GetInviteList"};           // [OnlineUserDTO]
    Operation<GuildId> GetIcon16X16{this, "GetIcon16X16", Adorns}; // bytes; null or empty when there is none
    Operation<GuildId> GetIcon100X100{this, "GetIcon100X100",
                                      Adorns};                     // bytes; null or empty when there is none
    Operation<Key, GameTypeId> GetGuildList{this, "GetGuildList"}; // [{}]
    Operation<Key> GetUserGuildInfo{this, "GetUserGuildInfo"};     // GuildMemberDTO
    Operation<Key, Text, int, Bytes, Bytes> Create{this, "Create", Changes};
    Operation<Key, int> SendJoinRequest{this, "SendJoinRequest", Changes};
    Operation<Key, int, int, bool> ConfirmJoinRequest{this, "ConfirmJoinRequest", Changes};
};

}
