#include "session/game/jointable.h"
#include "walk.h"

namespace {

/// The editions with a home screen.
void fromTheHomeScreen(Walk& walk)
{
    walk.enterAsGuest();
    walk.expect("playClicked");
    walk.picture("home");
    // What "Play" asks when every table has a fee.
    const auto request = std::make_shared<mj::SendLVO>();
    request->entryFee = 200;
    mj::askToJoin(request);
    walk.expect("btnOk");
    walk.picture("fee");
    walk.click("btnClose");
    walk.click("communityClicked");
    walk.expect("top100Row0");
    walk.expect("marathonRow0");
    walk.picture("community");
    walk.click("btnBack");
    walk.click("playClicked");
    walk.expect("waitingUser0", 30000);
    walk.picture("home-after-play");
}

const Way way("home", fromTheHomeScreen, {.config = "home-screen"});

}
