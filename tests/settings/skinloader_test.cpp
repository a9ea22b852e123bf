/*
 * Looks pictures up by name, tile id, style and screen density, and checks which file or image
 * comes back. Most tests read the data folder that the environment names; the first one switches
 * to a folder it fills itself. A lookup that finds nothing still returns, so the fixture also
 * collects what the log receives, and several tests judge by those lines. The last test goes
 * beyond file names and compares pixels of a composed tile.
 */
#include "settings/pictures/skinloader.h"

#include "base/log.h"
#include "settings/datafolder.h"
#include "settings/pictures/picturecatalogue.h"
#include "settings/pictures/skinitems.h"
#include "settings/vocabulary/enum.h"
#include "support/fixture.h"

#include <QDir>
#include <QImage>
#include <QTemporaryDir>

#include <gmock/gmock.h>

namespace mj {

namespace {

// Keeps the message of each log line that is not Debug. A failed lookup writes such a line, so a
// test can prove that a long run of lookups succeeded by finding this list empty.
struct Warnings : LogTarget {
    void write(const LogLine& line) override
    {
        if (line.level != LogLevel::Debug) lines += line.message;
    }
    QStringList lines;
};

class SkinLoaderTest : public Fixture
{
protected:
    void SetUp() override
    {
        // Set anew before each test, because the density test below points the data folder at a
        // temporary one that is gone when it ends.
        DataFolder::use(qEnvironmentVariable("MAHJONG_DATA"));
        Log::addTarget(warnings);
    }
    /// A picture's name without folder, density and ending.
    static QString name(const QUrl& picture)
    {
        // The cuts run in order: first everything from the first dot, then a density that begins
        // with 2 or 3. So bcs15red_320.png becomes bcs15red, and the expected names hold whichever
        // of those densities the lookup chose.
        return picture.fileName().section('.', 0, 0).section("_2", 0, 0).section("_3", 0, 0);
    }

    // Shared with the log, which is handed the same object in SetUp, so a test reads here what the
    // lookups have just written.
    std::shared_ptr<Warnings> warnings = std::make_shared<Warnings>();
};

}

TEST_F(SkinLoaderTest, TakesTheVariantOfTheDensityBeforeThePlainPicture)
{
    QTemporaryDir folder;
    QDir(folder.path()).mkpath("skins");
    // The pictures are a single pixel because only file names are compared. "both" exists plain
    // and for 320 and 160, "plain" has no variant at all, and nothing is there for 240 or 480.
    for (const char* file : {"both.png", "both_320.png", "both_160.png", "plain.png"})
        QImage(1, 1, QImage::Format_RGB32).save(folder.filePath(QString("skins/") + file));
    DataFolder::use(folder.path());
    struct Case {
        QString name;
        double dpi;
        QString file;
    };
    // An exact variant wins (320 and 160), and 240, which has none, gets the plain file. At 480
    // the 160 variant is expected although a plain file exists, so the fallback is not simply "no
    // exact match, take plain". The last name would lead to an existing file if it were joined to
    // the folder, yet it must give nothing: a name may not walk through folders.
    for (const Case& c : {Case{"both", 320, "both_320.png"},
                          {"both", 240, "both.png"},
                          {"both", 160, "both_160.png"},
                          {"both", 480, "both_160.png"},
                          {"plain", 320, "plain.png"},
                          {"none", 320, ""},
                          {"../skins/plain", 320, ""}})
        EXPECT_EQ(pictureFile(c.name, c.dpi).fileName(), c.file) << qPrintable(c.name) << c.dpi;
}

TEST_F(SkinLoaderTest, PicksTheFaceByStyleAndRedMark)
{
    using namespace Enum::TileStyle;
    struct Case {
        int fullId, style;
        QString face;
    };
    // The last two digits choose the face: 1235 ends in 35, 227 in 27 and 574 in 74. The same id
    // 1015 is red in the American style and in style 0 but not in the classic one. Under the
    // American style 41 and 74 have faces of their own, while 43 and 61 come from the bcs set. Ids
    // without a face give bcsNA: 101 ends in 01, 90 is no kind, and 10015 is refused although it
    // ends in 15.
    for (const Case& c : {Case{1015, AMERICAN, "bcs15red"},
                          {1015, CLASSIC, "bcs15"},
                          {1015, 0, "bbn15red"},
                          {1235, JAPANESE, "bjm35"},
                          {41, AMERICAN, "bam41"},
                          {43, AMERICAN, "bcs43"},
                          {61, AMERICAN, "bcs61"},
                          {574, AMERICAN, "bam74"},
                          {227, TOURNAMENT, "bts27"},
                          {101, BIG_NUMBERS, "bcsNA"},
                          {10015, CLASSIC, "bcsNA"},
                          {90, CLASSIC, "bcsNA"}})
        EXPECT_EQ(name(SkinLoader::getTileBitmapData(c.fullId, c.style)), c.face)
            << c.fullId << ' ' << c.style;
}

// The results of the calls are dropped on purpose. Each lookup that fails leaves a line in the
// log, and the single check at the end covers them all.
TEST_F(SkinLoaderTest, EveryPictureThatIsAskedForByNameIsPackaged)
{
    // Six styles times 43 kinds. The ranges leave out the numbers between the groups, such as 20
    // or 44 to 50, since asking for those would bring warnings of its own.
    for (int style : {0, 10, 20, 30, 40, 50})
        for (const auto& [first, last] :
             {std::pair(11, 19), {21, 29}, {31, 39}, {41, 43}, {51, 54}, {61, 64}, {71, 74}, {81, 81}})
            for (int kind = first; kind <= last; ++kind)
                SkinLoader::getTileBitmapData(kind, style);
    using Belts = SkinItems::Belts;
    // Belt names are put together from a base and an ending, so each of the ten belts needs three
    // pictures: the bare name, Icon and IconNew.
    for (const QString& belt :
         {Belts::beltWhite.str(), Belts::beltWhiteOneGreenStripe.str(), Belts::beltWhiteTwoGreenStripes.str(),
          Belts::beltGreen.str(), Belts::beltGreenOneBrownStripe.str(), Belts::beltGreenTwoBrownStripes.str(),
          Belts::beltBrown.str(), Belts::beltBrownOneBlackStripe.str(), Belts::beltBrownTwoBlackStripes.str(),
          Belts::beltBlack.str()})
        for (const char* form : {"", "Icon", "IconNew"})
            SkinLoader::getSkinItem(belt + form);
    // Plain strings, which the compiler can't check: a renamed or lost picture shows up only when
    // the lookup runs. Add a name here when code begins to ask for it.
    for (const char* item :
         {"beltHilight",     "CrownCopper",        "CrownBronze",  "CrownSilver",      "CrownGold",
          "CrownDiamand",    "laurel_1",           "laurel_2",     "laurel_3",         "guild_gold",
          "guild_silver",    "guild_bronze",       "roundWind_e",  "roundWind_s",      "roundWind_w",
          "roundWind_n",     "reradeVuze",         "goldenCoin",   "iconDollar",       "TileBackground",
          "VodazeZoridBig",  "VerariZeredPNG.png", "moneyBig.png", "GameItemsAllIcon", "lobbyMenuM",
          "lobbyMenuBL0",    "lobbyMenuBL1",       "lobbyMenuBR0", "lobbyMenuBR1",     "LobbyButton_up",
          "LobbyButton_down"})
        SkinLoader::getSkinItem(item);
    for (int number = 1; number <= 6; ++number)
        SkinLoader::getDice(number);
    for (int logo : {7001, 7024, 8001, 8024})
        SkinLoader::getTableLogo(logo);
    // The ten languages have the ids 10 to 100 in steps of ten. The next one, 110, has no icon,
    // which the flag test below relies on.
    for (int language = 10; language <= 100; language += 10)
        SkinLoader::getLangIconById(language);
    for (const char* icon : {"arrowDown",
                             "arrowR",
                             "arrowUp",
                             "arrowleft",
                             "cashierIcon",
                             "convertCoins",
                             "dcLot",
                             "reradeVuze",
                             "falseMahjong",
                             "flower",
                             "furiten",
                             "gameItem3_1",
                             "gameItem3_2",
                             "gameItem3_3",
                             "gameItem3_4",
                             "gcLot",
                             "goldenCoin",
                             "helpIcon",
                             "ho_DeadHand",
                             "ho_Hide",
                             "ho_Joker",
                             "ho_StealJoker",
                             "ho_dots",
                             "ho_settings",
                             "ic_menu_close_clear_cancel",
                             "ic_menu_preferences",
                             "ic_menu_refresh",
                             "iconTipA",
                             "iconTipC",
                             "iconTipT",
                             "icon_inboxmessage",
                             "joker",
                             "keyb",
                             "kubok",
                             "optionsList",
                             "page",
                             "person_orange",
                             "points",
                             "rlm_default",
                             "rlm_ichow",
                             "rlm_ijoker",
                             "rlm_ikong",
                             "rlm_ipung",
                             "rlm_iquint",
                             "rlm_isixtet",
                             "rlm_leave",
                             "rlm_passall",
                             "rlm_right",
                             "rlm_sort",
                             "rlm_voice",
                             "rotHandL",
                             "rotHandR",
                             "noImage",
                             "flags.EU",
                             "flags.IC",
                             "flags.AN"})
        SkinLoader::getAssetBdDpi(icon);
    SkinLoader::getAssetBd("noImage");
    SkinLoader::getAssetBd("tour");
    // Joined into one text, so that a failure prints all the names that were not found and not
    // just the first.
    EXPECT_EQ(warnings->lines.join('\n'), "");
}

TEST_F(SkinLoaderTest, ShowsUkAsGbAndTellsOfMissingFlags)
{
    // Both ways to a flag must turn UK into GB, as the pictures are named by the country code GB.
    EXPECT_EQ(name(SkinLoader::getFlag("UK")), "countryGB");
    EXPECT_EQ(SkinLoader::getAssetBdDpiFlag("UK").source.fileName(), "GB.png");
    EXPECT_TRUE(SkinLoader::getLangIconById(110).isEmpty());
    EXPECT_TRUE(SkinLoader::getFlag("Q0").isEmpty());
    // Exactly these two lines in this order: the flag is first sought as the skin item countryQ0,
    // and only then does getFlag() report the code. It also proves that neither the UK lookups nor
    // the unknown language 110 log a warning.
    EXPECT_THAT(warnings->lines, testing::ElementsAre("getSkinItem(): Mobile: img: countryQ0 not found",
                                                      "getFlag(): no flag for country code: Q0"));
}

TEST_F(SkinLoaderTest, ScalesDensePicturesToTheScreen)
{
    FakePlatform& device = FakePlatform::install();
    device.size = {800, 480};
    // The side grows with the density, 32 pixels at 160 dots: 240 gives 32 * 240 / 160 = 48, and
    // 640 gives 128. The density is changed on the installed device between the calls, so a size
    // remembered from an earlier round would fail here.
    for (const auto& [dpi, side] : {std::pair(240, 48), {160, 32}, {640, 128}}) {
        device.dots = dpi;
        EXPECT_EQ(SkinLoader::getAssetBdDpi("rlm_sort").size, QSize(side, side)) << dpi;
    }
    EXPECT_EQ(SkinLoader::getAssetBdDpi("nothing").source.fileName(), "noImage.png");
    EXPECT_TRUE(SkinLoader::getAssetBdDpi("").source.isEmpty());
}

TEST_F(SkinLoaderTest, LaysTheFaceOnTheBack)
{
    const QImage back(SkinLoader::getSkinItem("tileBack_20").toLocalFile());
    const QImage texture = SkinLoader::getTileTexture(42, Enum::TileStyle::CLASSIC, 20);
    // An assertion that ends the test, because the pixels below are read at the same coordinates
    // from both images.
    ASSERT_EQ(texture.size(), back.size());
    // The middle stroke of the red dragon, and beside the front the untouched back.
    const double unit = back.width() / 128.0;
    // Positions are given for a back 128 wide and scaled to the real one: with a width of 256 the
    // unit is 2 and the pixel is (54, 66). Red is only compared with green, so smoothing at the
    // edge of the stroke does not matter.
    const QColor stroke = texture.pixelColor(int(27 * unit), int(33 * unit));
    EXPECT_GT(stroke.red(), 2 * stroke.green());
    EXPECT_EQ(texture.pixel(int(80 * unit), int(33 * unit)), back.pixel(int(80 * unit), int(33 * unit)));

    // There is no back 99. The caller gets a null image and the reason goes to the log. The last
    // line is taken because the lookup of the back may have logged before it, and only its
    // beginning is fixed.
    EXPECT_TRUE(SkinLoader::getTileTexture(42, 10, 99).isNull());
    EXPECT_THAT(warnings->lines.last(), testing::Truly([](const QString& line) {
                    return line.startsWith("Catch getTileTexture(): ");
                }));
}

}
