/*
 * Turns one word into action: it starts the registered tournaments, or writes to the online users
 * who are not residents, with either an email notice or an invitation.
 */
#include "localserver/world.h"

#include "base/failure.h"
#include "settings/vocabulary/states.h"

namespace mj::server {

void World::announce(const QString& what)
{
    if (what == "round") return tournaments.beginRegistered();
    if (what != "invitation" && what != "email") throw Failure("Nothing can be announced as " + what);

    const QList<const Table*> tables = lobby.tables(Enum::GameMode::Fun, Enum::GameType::HK);
    // A resident is required as well as a seat, since the first resident sends the invitation
    // below. Without such a table, "invitation" sends nothing.
    const auto open = std::find_if(tables.begin(), tables.end(), [](const Table* table) {
        return table->game().StateId == States::Game::WAITING && table->freeSeats() > 0 &&
               !table->residents().isEmpty();
    });
    for (const User* user : users.online()) {
        if (user->isResident()) continue;
        if (what == "email") {
            chats.tell(users.system(), *user, "sysnotify#$#EMAIL.UNVERIFIED");
        } else if (open != tables.end() && user->info->Settings->AcceptInvHk) {
            // The name goes in last, so that a "%1" inside it is not taken for a placeholder.
            const OnlineGameDTO& game = (*open)->game();
            chats.tell(*(*open)->residents().first(), *user,
                       QString("sysInv#$#%1#$#%2#$#%3#$#We have kept a seat for you.")
                           .arg(game.RoomId)
                           .arg(game.GameId)
                           .arg(game.Name));
        }
    }
}

}
