#include "tableplayer.h"

#include "settings/device/platform.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "table/space/spacemobileflex.h"

#include <QFile>

using namespace mj;

namespace {

/// Pictures a screen, and ends the walk if one of our texts has stayed English on it.
void pictureInRussian(Walk& walk, const QString& name)
{
    walk.picture(name, 400);
    QFile bundle(Platform::instance().dataDir() + "/texts/en_US/Resources.properties");
    if (!bundle.open(QIODevice::ReadOnly)) walk.fail("there are no English texts");
    QSet<QString> english;
    // The action bar and the navigation bar have these in every language.
    QSet<QString> russian{"Pass", "Chow", "Pung", "Kong", "Mahjong", "Community", "Tournaments"};
    for (const QString& line : QString::fromUtf8(bundle.readAll()).split('\n')) {
        if (line.startsWith('#') || !line.contains('=')) continue;
        english << line.section('=', 1);
        russian << Res::getValue(line.section('=', 0, 0));
    }
    QStringList left;
    for (const QString& text : english - russian)
        if (!text.isEmpty() && walk.driver().find('=' + text)) left << text;
    if (!left.isEmpty()) walk.fail("still English on " + name + ": " + left.join(", "));
}

void chooseFrom(Walk& walk, const QString& button, const QString& entry, const QString& picture)
{
    walk.click(button);
    walk.expect(entry);
    walk.picture(picture, 200);
    walk.click(entry);
    walk.expectGone(entry);
}

void changeTheSettings(Walk& walk)
{
    walk.click("menuSettings");
    walk.expect("cbtnLanguages");
    walk.picture("basic");
    chooseFrom(walk, "cbtnLanguages", "langsList4", "languages");

    walk.click("tab_game");
    chooseFrom(walk, "cbtnTileStyles", "cmbTileStyles4", "tile-styles");
    chooseFrom(walk, "cbtnTileThemes", "cmbTileThemes1", "tile-themes");
    walk.click("randomDiscardsCommon");
    walk.picture("game", 200);
    walk.click("listGameBg3");
    walk.expect("questionText");
    walk.picture("for-vip-members", 400);
    walk.click("btnClose");
    walk.expectGone("questionText");

    walk.click("tab_myinfo");
    chooseFrom(walk, "cbtnCountries", "countriesList3", "countries");
    walk.click("btnBack");
}

void lookAroundInRussian(Walk& walk)
{
    walk.expect("lobbyName");
    TablePlayer(walk).await("Russian", [] { return Res::locale() == "ru_RU"; });
    walk.expectGone("tab_basic");
    pictureInRussian(walk, "lobby");
    // This panel has been there since the login.
    walk.click("friendsAndChats");
    walk.expect("publicChat");
    pictureInRussian(walk, "friends");
    walk.click("closeButton");
    walk.expectGone("publicChat");
    walk.click("menuSettings");
    for (const QString page : {"basic", "game", "audio", "notifications", "myinfo"}) {
        walk.click("tab_" + page);
        pictureInRussian(walk, page + "-in-russian");
    }
    walk.click("btnBack");
    walk.expectGone("tab_basic");
}

void sitDownAtTheNewTiles(Walk& walk)
{
    TablePlayer player(walk);
    walk.control("computers=passive&pace=100&company=0&intro=0&seat=e&table=TimeLimit:60"
                 "&east=11 15 19 21 25 29 31 35 39 41 42 51 54&draws=12 13 14 16 17");
    player.join(Enum::GameType::HK);
    walk.click("closeTips");
    walk.expectGone("ruleTips");
    pictureInRussian(walk, "waiting-room");
    player.start();
    player.discard(54);
    player.passUntilMyTurn();
    if (TileZ::tileStyle != Enum::TileStyle::JAPANESE || TileZ::tileTheme != Enum::TileTheme::BAMBOO)
        walk.fail("the tiles are the old ones");
    pictureInRussian(walk, "table");
    player.leave();
    pictureInRussian(walk, "games");
}

const Way settingsWay("settings", [](Walk& walk) {
    walk.enterAsGuest();
    walk.control("lobby=still");
    changeTheSettings(walk);
    lookAroundInRussian(walk);
    sitDownAtTheNewTiles(walk);
});

}
