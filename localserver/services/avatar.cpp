/*
 * Registers the calls for avatars: the table of elements, the avatar of a given user, and the
 * upload of a new one. Lookups go through the users of the world, and an upload goes to its
 * avatars and is then saved. The remaining names are registered without a handler of their own.
 */
#include "localserver/avatarparts.h"
#include "localserver/services/services.h"
#include "localserver/world.h"

namespace mj::server {

void addAvatarServices(Methods& methods)
{
    methods.add("Avatar.GetPropertiesOfElements", [](World&) { return AvatarParts::elementTable(); });

    const auto avatarsOf = [](World& world, int id) {
        const User* user = world.users.find(id);
        // An unknown id is no error: the answer carries the id with an empty text.
        return QVariantMap{{"UserId", id}, {"Xml", user ? user->avatar : ""}};
    };
    // The same name is added for a World and for a Caller, with one function behind both so that
    // the answers cannot differ.
    methods.add("Avatar.GetUserCharacters", avatarsOf);
    // Copies the function, because the handler outlives this scope.
    methods.add("Avatar.GetUserCharacters", [=](Caller& me, int id) { return avatarsOf(me.world, id); });
    methods.add("Avatar.UploadUserAvatar", [](Caller& me, int slot, const QString& avatars, const QString&,
                                              const QByteArray& picture, bool) {
        // Comes before the save, which is to include what the upload changes.
        me.world.avatars.upload(me.user, slot, avatars, picture);
        me.world.users.save();
    });
    methods.addEmpty("Avatar.InsertUserAvatars", 2);
    methods.addEmpty("Avatar.GetElementsFree", 0);
    methods.addEmpty("Avatar.GetCategories", 1);
    methods.addEmpty("Avatar.CreateDefaultCharacter", 3);
    methods.addEmpty("Avatar.GetDefaultCharacters", 1);
    methods.addEmpty("Avatar.GetComposedXml", 1);
    methods.addEmpty("Avatar.GetElementsWithAttributes", 1);
    methods.addEmpty("Avatar.DeleteDefaultCharacter", 1);
    methods.addEmpty("Avatar.GetParentPathCategory", 1);
    methods.addEmpty("Avatar.DeleteUserAvatarImage", 1);
}

}
