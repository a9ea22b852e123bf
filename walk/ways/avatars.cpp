/*
 * Chooses an avatar as a guest and follows it to the seat at the table. The address of the shown
 * picture is the evidence: it has to differ from the first one after saving, and the same address
 * has to turn up in the game.
 */
#include "tableplayer.h"

namespace {

/// The address of the topmost player's picture, which holds the picture itself.
QUrl shownPicture(Walk& walk, const QString& beside)
{
    // Both items are awaited first, so the find() below has something to return.
    walk.expect(beside);
    walk.expect("avatarPicture");
    return walk.driver().find("avatarPicture")->property("source").toUrl();
}

void chooseAnAvatar(Walk& walk)
{
    walk.enterAsGuest();
    const QUrl before = shownPicture(walk, "avatarClick");
    walk.picture("without-avatar");
    walk.click("avatarClick");
    walk.expect("avatar5");
    walk.picture("men");
    walk.click("tab_female");
    // The answer is held back for 2500 ms, so the picture taken about 700 ms after the click still
    // shows the saving.
    walk.order("Avatar.UploadUserAvatar", "delay", 2500);
    walk.click("avatar4");
    walk.picture("saving");
    const QUrl chosen = shownPicture(walk, "avatarClick");
    if (chosen == before) walk.fail("the picture is the old one");
    walk.picture("with-avatar");

    walk.control("lobby=still&company=100&pace=100&seat=e");
    walk.click("playClicked");
    walk.expect("waitingUser3", 30000);
    walk.picture("in-the-waiting-room");
    TablePlayer player(walk);
    player.start();
    player.awaitTurn();
    player.await("the chosen picture at the seat",
                 [&] { return shownPicture(walk, "avatarPicture") == chosen; });
    walk.picture("at-the-seat");
}

const Way way("avatars", chooseAnAvatar, {.config = "home-screen"});

}
