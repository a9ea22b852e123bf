/*
 * Changes language, tiles and country in the settings and checks that the client has followed.
 * Turn fixes the former and the new language before anything is touched; the later scenes use it
 * to look for texts left over from the former one. The tour goes from the settings through lobby,
 * friends and settings again to a table, where the new tiles are checked as well. It holds for a
 * client that starts in Russian as much as for one that starts in another language.
 */
#include "tableplayer.h"

#include "settings/device/platform.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "table/space/spacemobileflex.h"

#include <QFile>

using namespace mj;

namespace {

/// Turns to Russian, and whoever speaks it already to Japanese.
struct Turn {
    // Must stay the first member: the two below are initialised from it, in the order of
    // declaration. From "ru_RU" the turn goes to "ja_JP" with entry 80, from elsewhere to "ru_RU"
    // with entry 70.
    QString from = Res::locale();
    QString to = from == "ru_RU" ? "ja_JP" : "ru_RU";
    int id = from == "ru_RU" ? 80 : 70;
};

QSet<QString> textsOf(Walk& walk, const QString& locale)
{
    QFile bundle(Platform::instance().dataDir() + "/texts/" + locale + "/Resources.properties");
    if (!bundle.open(QIODevice::ReadOnly)) walk.fail("there are no texts for " + locale);
    QSet<QString> texts;
    // Takes everything after the first equals sign, so "a=b=c" gives "b=c". Comments and lines
    // without the sign are skipped, and equal texts fall together in the set.
    for (const QString& line : QString::fromUtf8(bundle.readAll()).split('\n'))
        if (!line.startsWith('#') && line.contains('=')) texts << line.section('=', 1);
    return texts;
}

/// Pictures a screen, and ends the walk if one of our texts has stayed in the former language on it.
void pictureTranslated(Walk& walk, const Turn& turn, const QString& name)
{
    walk.picture(name, 400);
    QStringList left;
    // Texts that read the same in both languages are taken out first, since finding them on the
    // screen would prove nothing. The rest are gathered, so that one failure names them together.
    for (const QString& text : textsOf(walk, turn.from) - textsOf(walk, turn.to))
        if (!text.isEmpty() && walk.driver().find('=' + text)) left << text;
    if (!left.isEmpty()) walk.fail("still " + turn.from + " on " + name + ": " + left.join(", "));
}

// Opens a drop-down, pictures it and picks an entry. Waiting until the entry is gone makes sure
// that the list no longer covers what is tapped next.
void chooseFrom(Walk& walk, const QString& button, const QString& entry, const QString& picture)
{
    walk.click(button);
    walk.expect(entry);
    walk.picture(picture, 200);
    walk.click(entry);
    walk.expectGone(entry);
}

void changeTheSettings(Walk& walk, const Turn& turn)
{
    walk.click("menuSettings");
    walk.expect("cbtnLanguages");
    walk.picture("basic");
    chooseFrom(walk, "cbtnLanguages", "langsList" + QString::number(turn.id), "languages");

    walk.click("tab_game");
    chooseFrom(walk, "cbtnTileStyles", "cmbTileStyles4", "tile-styles");
    chooseFrom(walk, "cbtnTileThemes", "cmbTileThemes1", "tile-themes");
    walk.click("randomDiscardsCommon");
    walk.picture("game", 200);
    // This background isn't simply chosen but answered with a question, which has to be closed
    // before another tab can be reached.
    walk.click("listGameBg3");
    walk.expect("questionText");
    walk.picture("for-vip-members", 400);
    walk.click("btnClose");
    walk.expectGone("questionText");

    walk.click("tab_myinfo");
    chooseFrom(walk, "cbtnCountries", "countriesList3", "countries");
    walk.click("btnBack");
}

void lookAround(Walk& walk, const Turn& turn)
{
    walk.expect("lobbyName");
    // The lobby may be up before the new language is in force, so the locale is awaited before
    // texts are compared.
    TablePlayer(walk).await(turn.to, [&] { return Res::locale() == turn.to; });
    walk.expectGone("tab_basic");
    pictureTranslated(walk, turn, "lobby");
    // This panel has been there since the login.
    walk.click("friendsAndChats");
    walk.expect("publicChat");
    pictureTranslated(walk, turn, "friends");
    walk.click("closeButton");
    walk.expectGone("publicChat");
    walk.click("menuSettings");
    for (const QString page : {"basic", "game", "audio", "notifications", "myinfo"}) {
        walk.click("tab_" + page);
        pictureTranslated(walk, turn, page + "-translated");
    }
    walk.click("btnBack");
    walk.expectGone("tab_basic");
}

void sitDownAtTheNewTiles(Walk& walk, const Turn& turn)
{
    TablePlayer player(walk);
    walk.control("computers=passive&pace=100&company=0&intro=0&seat=e&table=TimeLimit:60"
                 "&east=11 15 19 21 25 29 31 35 39 41 42 51 54&draws=12 13 14 16 17");
    player.join(Enum::GameType::HK);
    walk.click("closeTips");
    walk.expectGone("ruleTips");
    pictureTranslated(walk, turn, "waiting-room");
    player.start();
    player.discard(54);
    player.passUntilMyTurn();
    // Checks that the choices made in the settings, cmbTileStyles4 and cmbTileThemes1, have
    // reached the drawing of the tiles.
    if (TileZ::tileStyle != Enum::TileStyle::JAPANESE || TileZ::tileTheme != Enum::TileTheme::BAMBOO)
        walk.fail("the tiles are the old ones");
    pictureTranslated(walk, turn, "table");
    player.leave();
    pictureTranslated(walk, turn, "games");
}

const Way settingsWay("settings", [](Walk& walk) {
    walk.enterAsGuest();
    walk.control("lobby=still");
    // Reads the current locale when it is created, so it has to stand before the settings are
    // changed.
    const Turn turn;
    changeTheSettings(walk, turn);
    lookAround(walk, turn);
    sitDownAtTheNewTiles(walk, turn);
});

}
