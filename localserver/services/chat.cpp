/*
 * Registers the calls for chat in rooms and between two players. Room messages are fetched by the
 * id of the last one seen, and Join gives the id to start from. Private messages first pass a
 * check for unwanted invitations.
 */
#include "localserver/refusal.h"
#include "localserver/services/services.h"
#include "localserver/world.h"
#include "settings/vocabulary/gametypes.h"

namespace mj::server {

/// Whether it invites him to a game of a type that he has switched off in his settings.
static bool isUnwanted(World& world, const User& to, const QString& message)
{
    // The fields of an invitation are parted by this mark, and the third is the number of the
    // table: in "sysInv#$#x#$#12" it is 12. Other messages are never unwanted.
    const QStringList fields = message.split("#$#");
    if (fields.first() != "sysInv") return false;
    const int gameType = world.lobby.table(fields.value(2).toInt()).game().GameTypeId;
    return !to.info->Settings->property(GameTypeInfo::of(gameType).invitations).toBool();
}

void addChatServices(Methods& methods)
{
    methods.add("Chat.Join", [](Caller& me, int room) { return me.world.chats.lastId(room); });
    methods.add("Chat.Cgm", [](Caller& me, int room, int lastId) {
        return me.world.chats.newFor(me.user, room, lastId);
    });
    methods.add("Chat.PostMessage", [](Caller& me, int room, const QString& message) {
        me.world.chats.say(me.user, room, message);
    });
    methods.add("Chat.PostPrivateMessage", [](Caller& me, int userId, const QString& message) {
        const User* to = me.world.users.find(userId);
        // Has to come first, as the check below reads his settings.
        if (!to) throw Refusal(Refusal::Unknown, "There is no such player.");
        // Who has invited him is not left waiting.
        if (isUnwanted(me.world, *to, message)) return me.world.chats.tell(*to, me.user, "sysDec#$#");
        // Reached only by messages that are not declined. The decline above goes the other way,
        // from him to the caller, and he sees nothing of the invitation.
        me.world.chats.tell(me.user, *to, message);
        if (to->isResident()) me.world.regulars.answer(*to, me.user, message);
    });
    methods.addEmpty("Chat.PostVoiceMessage", 2);
}

}
