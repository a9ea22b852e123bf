#include "localserver/refusal.h"
#include "localserver/services/services.h"
#include "localserver/world.h"

namespace mj::server {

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
        if (!to) throw Refusal(Refusal::Unknown, "There is no such player.");
        me.world.chats.tell(me.user, *to, message);
        if (to->isResident()) me.world.regulars.answer(*to, me.user, message);
    });
    methods.addEmpty("Chat.PostVoiceMessage", 2);
}

}
