#include "avatars/picture/avatarloader.h"
#include "controls/frame/mapplication.h"
#include "support/until.h"
#include "tableplayer.h"

using namespace mj;

namespace {

/// Waits until so many pictures show the same as this one.
void expectPictures(Walk& walk, const QImage& canvas, int count)
{
    const auto shows = [&](const AvatarLoader* loader) { return loader->canvas() == canvas; };
    const auto areThere = [&] {
        return std::ranges::count_if(MApplication::instance()->findChildren<AvatarLoader*>(), shows) >= count;
    };
    if (!until(areThere)) walk.fail("the chosen picture is not shown");
}

QImage ownPicture(Walk& walk)
{
    walk.expect("avatarClick");
    walk.expect("avatarPicture");
    return MApplication::instance()->navigator()->activeView()->findChild<AvatarLoader*>()->canvas();
}

void chooseAnAvatar(Walk& walk)
{
    walk.enterAsGuest();
    const QImage before = ownPicture(walk);
    walk.picture("without-avatar");
    walk.click("avatarClick");
    walk.expect("avatar5");
    walk.picture("men");
    walk.click("tab_female");
    walk.order("Avatar.UploadUserAvatar", "delay", 2500);
    walk.click("avatar4");
    walk.picture("saving");
    const QImage chosen = ownPicture(walk);
    if (chosen == before) walk.fail("the picture is the old one");
    walk.picture("with-avatar");

    walk.control("lobby=still&company=100&pace=100&seat=e");
    walk.click("playClicked");
    walk.expect("waitingUser3", 30000);
    walk.picture("in-the-waiting-room");
    TablePlayer player(walk);
    player.start();
    player.awaitTurn();
    expectPictures(walk, chosen, 1);
    walk.picture("at-the-seat");
}

const Way way("avatars", chooseAnAvatar, {.config = "home-screen"});

}
