/*
 * Guards the English texts from two sides and then the lookup itself. The TextKeys tests scan the
 * source files for literals that look like keys and compare them with the English bundle. The
 * Texts tests go through Res: labels, placeholders and currency names of the packaged bundles,
 * then fallback, substitution and change of language with small bundles written to a temporary
 * folder. Res and the data folder are shared by the whole program, so the fixture sets both again
 * before each test.
 */
#include "settings/datafolder.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enumlabels.h"
#include "support/fixture.h"
#include "support/sourcepath.h"

#include <QDir>
#include <QDirIterator>
#include <QRegularExpression>
#include <QTemporaryDir>

#include <gtest/gtest.h>

using namespace mj;

namespace {

// A file that can't be opened reads as empty text and raises no failure. The tests that build on
// it therefore first check that they found enough files or keys.
QString contents(const QString& path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
}

// Makes the folders on the way as well. The assertion inside needs a function without a result and
// leaves only this helper, so the calling test goes on.
void write(const QString& path, const QByteArray& text)
{
    QDir().mkpath(QFileInfo(path).path());
    QFile file(path);
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write(text);
}

// The key is what stands before the first equals sign. Keys stay in the order of the file and a
// repeated one stays repeated, which the search for duplicates depends on.
QStringList englishKeys()
{
    QStringList keys;
    for (const QString& line : contents(sourcePath("assets/texts/en_US/Resources.properties")).split('\n'))
        if (!line.startsWith('#') && line.contains('=')) keys << line.section('=', 0, 0);
    return keys;
}

/// What source code looks up: whole keys, and the beginnings of keys that it puts together.
struct AskedKeys {
    QSet<QString> whole;
    QSet<QString> beginnings;

    void read(const QString& source)
    {
        // Matches a quoted text that begins with one of the seven groups and a dot, so "Gamey.png"
        // is passed over. The second group catches a plus sign after the closing quote, the mark
        // of a key that is put together.
        static const QRegularExpression literal(
            R"re(["']((?:Chat|Countries|Enum|Error|Game|Lobby|UI)\.[^"'\\]*)["'](\s*\+)?)re");
        for (auto found = literal.globalMatch(source); found.hasNext();) {
            const auto match = found.next();
            const QString text = match.captured(1);
            // Followed by a plus, or ending in a dot or underscore, the text is only the start of
            // a key: "Game.None.r" + id is a beginning, "UI.Basic.OK" is whole.
            const bool isBeginning = match.hasCaptured(2) || text.endsWith('.') || text.endsWith('_');
            (isBeginning ? beginnings : whole) << text;
        }
    }
    // A whole key must be there exactly. For a beginning one key that starts with it is enough, as
    // the values added at run time are unknown here. Beginnings are reported with dots after them
    // to tell them apart.
    QStringList missingIn(const QStringList& keys) const
    {
        QStringList missing;
        for (const QString& key : whole)
            if (!keys.contains(key)) missing << key;
        for (const QString& beginning : beginnings)
            if (std::none_of(keys.begin(), keys.end(),
                             [&](const QString& key) { return key.startsWith(beginning); }))
                missing << beginning + "...";
        return missing;
    }
};

class Texts : public Fixture
{
protected:
    void SetUp() override
    {
        DataFolder::use();
        // Loaded after the folder is set, since the texts are read from the folder in use at that
        // moment.
        Res::getInstance().setLoadedLang("en_US");
    }
};

}

TEST(TextKeys, TheFinderSeesWhatIsMissing)
{
    AskedKeys asked;
    asked.read(R"(Res::getValue("UI.Basic.OK"); texts.value('Lobby.None'); getValue("Game.None.r" + id);
                  getValue("Enum.GameTypes." + id); open("Gamey.png"))");
    QStringList missing = asked.missingIn({"UI.Basic.OK", "Enum.GameTypes.10"});
    // The keys come out of sets, which have no fixed order.
    missing.sort();
    EXPECT_EQ(missing, QStringList({"Game.None.r...", "Lobby.None"}));
}

TEST(TextKeys, TheEnglishTextsHoldAllThatTheCodeAsksFor)
{
    AskedKeys asked;
    int files = 0;
    // The loop counts the files as it reads them, and the count is checked afterwards: with a
    // wrong source path nothing would be asked for and the test would pass without having looked
    // at anything.
    for (QDirIterator sources(sourcePath("src"), {"*.h", "*.cpp", "*.qml"}, QDir::Files,
                              QDirIterator::Subdirectories);
         sources.hasNext(); ++files)
        asked.read(contents(sources.next()));
    ASSERT_GT(files, 20);
    // Combinations without a name show the server's description.
    asked.beginnings.remove("Game.Combinations.r");
    // The one key of this group that the code names in full, exempt for the same reason.
    asked.whole.remove("Game.Combinations.r30_id");
    EXPECT_EQ(asked.missingIn(englishKeys()).join('\n').toStdString(), "");
}

TEST(TextKeys, NoneIsThereTwice)
{
    QStringList keys = englishKeys();
    // Without this, an unreadable bundle would count as free of duplicates.
    ASSERT_GT(keys.size(), 500);
    QSet<QString> seen;
    for (const QString& key : keys) {
        EXPECT_FALSE(seen.contains(key)) << key.toStdString();
        seen << key;
    }
}

TEST_F(Texts, EveryMemberOfAnEnumerationHasALabel)
{
    using namespace EnumLabels;
    // A label is looked up under a key made from the enumeration and the value. A key without a
    // text gives "undef", so a new value in one of these lists fails until the English bundle has
    // a text for it.
    for (const Labels& labels : {GameTypes, GameTypeShort, GameTab, GameUserStatus, Gender, Membership,
                                 MarathonType, GameItems, Crown, TileStyle, TileTheme, TournamentTab,
                                 TournamentState, TournamentOfficialState, Language, LangCode, GameState})
        for (int value : labels.values)
            EXPECT_NE(Res::getValue(labels.key(value)), "undef") << labels.key(value).toStdString();
}

TEST_F(Texts, PlaceholdersAreThoseThatTheClientFills)
{
    // Each key with the marks that its text must hold, spelled as the client replaces them. One
    // has single percent signs, and the two links are event addresses inside the text.
    const struct {
        const char* key;
        QStringList marks;
    } cases[] = {
        {"Chat.Notifications.isPlaying", {"%%userName%%", "%%gameName%%"}},
        {"Chat.Notifications.isWaiting", {"%%userName%%", "%%gameName%%"}},
        {"Chat.YouHaveNewMessagesFrom", {"%%userName%%"}},
        {"Game.Dialog.HighEntryFee", {"%%VodazeZorid%%"}},
        {"Game.Dialog.HighEntryFee0", {"%%DCBalance%%"}},
        {"Game.Dialog.Leave.Confirmation", {"%%gameName%%"}},
        {"Game.Dialog.ReplaceFlowers.Text2", {"%%flowersCount%%"}},
        {"Game.EndGame.YouHaveSec", {"%%seconds%%"}},
        {"Game.Message.Am.ch1Left", {"%%numOfTilesSelected%%", "%%numOfBPTiles%%"}},
        {"Game.Message.Am.ch2Right", {"%%numOfTilesSelected%%", "%%numOfBPTiles%%"}},
        {"Game.Message.Am.ch2Across", {"%%numOfTilesSelected%%"}},
        {"Game.Message.Am.ch3Across", {"%%numOfTiles%%"}},
        {"Game.Message.Am.handCanWin", {"%%playerName%%", "%%combination%%"}},
        {"Game.Message.AutoSaid", {"%%playerName%%", "%%move%%"}},
        {"Game.Message.CoffeeBreak", {"%%playerName%%"}},
        {"Game.Message.Said", {"%%playerName%%", "%%move%%"}},
        {"Game.Message.WrongMove", {"%%playerName%%", "%%move%%"}},
        {"Game.Message.WrongMoveMy", {"%%move%%"}},
        {"Game.View.MP_toolTip", {"%%MP%%"}},
        {"Lobby.Bubbles.GameWinFBn", {"%%playerName%%", "%%gameType%%"}},
        {"Lobby.Bubbles.Notifs.MyGuildUp", {"%%guildName%%", "%%newPlace%%"}},
        {"Lobby.Bubbles.Top100MoveFBn", {"%%playerName%%", "%%place%%", "%%gameType%%"}},
        {"Lobby.Cashier.BuyCoins.Was", {"%%value%%"}},
        {"Lobby.Cashier.SubscriptionPage.vipMessage", {"%%days%%"}},
        {"Lobby.Cashier.TransAndSecurity", {"event:openTermsAndConditions", "event:openPrivacyPolicy"}},
        {"Lobby.Dialog.Invite.HasInvitedYou", {"%%playerName%%"}},
        {"Lobby.Dialog.SubmitTerms.Message", {"event:openTermsAndConditions", "event:openPrivacyPolicy"}},
        {"Lobby.HOverlays.GameRules.reset_msg", {"%%tab_name%%", "%%setting_name%%"}},
        {"Lobby.MainMenu.tourTooltip_gold", {"%%ptsNeed%%"}},
        {"Lobby.MainTabs.Community.Top10PlayerRank", {"%%playerTopRank%%"}},
        {"Lobby.MainTabs.Games.ReturnMsg", {"%%gameName%%"}},
        {"Lobby.MainTabs.JoinTournament.SimpleTourOver", {"%%NewsUrl%%"}},
        {"Lobby.MainTabs.JoinTournament.SimpleTourTip", {"%%NewsUrl%%"}},
        {"Lobby.MainTabs.JoinTournament.SitngoLabel", {"%%numOfPlayers%%"}},
        {"Lobby.MainTabs.Tournaments.regProgress", {"%tourName%"}},
        {"UI.Basic.Time.sec", {"%%secValue%%"}},
    };
    for (const auto& [key, marks] : cases) {
        QString text = Res::getValue(key);
        for (const QString& mark : marks)
            EXPECT_TRUE(text.contains(mark)) << key << ": " << mark.toStdString();
        for (const QString& mark : marks)
            text.remove(mark);
        // With the expected marks taken out, no percent sign may be left. This catches a mark that
        // is misspelled or that nobody fills, which the search for the expected ones would miss.
        EXPECT_FALSE(text.contains('%')) << key << ": " << text.toStdString();
    }
}

TEST_F(Texts, CallTheCurrenciesAsPlayersDo)
{
    for (const auto& [locale, chips, coins] : {std::tuple("en_US", "Chips", "Coins"),
                                               {"es_ES", "Créditos", "Monedas"},
                                               {"fr_FR", "Jetons", "Pièces"},
                                               {"ru_RU", "Жетоны", "Монеты"},
                                               {"ja_JP", "チップ", "コイン"},
                                               {"zh_CN", "筹码", "金币"},
                                               {"zh_TW", "籌碼", "金幣"}}) {
        Res::getInstance().setLoadedLang(locale);
        EXPECT_EQ(Res::getValue("UI.Headers.VodazeZorid"), chips);
        EXPECT_EQ(Res::getValue("UI.Headers.VerariZered"), coins);
    }
}

TEST_F(Texts, LookUp)
{
    QTemporaryDir folder;
    // Each line tries one rule of the format: a Windows line end that must not stay in the value,
    // an escaped line break, a second equals sign that belongs to the value, a key with a blank,
    // and marks that occur twice.
    write(folder.filePath("texts/en_US/Resources.properties"),
          "# comment\n"
          "A.two={0} and {0}, {1}\r\n"
          "A.empty=English\n"
          "A.lines=one\\ntwo = 2\n"
          "A.two words=found\n"
          "A.marks=%s% %s%\n"
          "Enum.GameTypes.30=American %%NMJLCardVersion%%/%%NMJLCardVersion%%\n");
    // The French bundle leaves one value empty and lacks most keys, so both ways of falling back
    // to English can be tried.
    write(folder.filePath("texts/fr_FR/Resources.properties"), "A.empty=\nA.lines=français\n");
    DataFolder::use(folder.path());
    Res& res = Res::getInstance();
    res.setLoadedLang("en_US");

    EXPECT_EQ(Res::getValue("A.two"), "{0} and {0}, {1}");
    // Arguments go in one after the other, each at the first place of its mark only. {0} becomes
    // the text "{1}", giving "{1} and {0}, {1}", and then the 2 replaces the first {1}, the one
    // just put in.
    EXPECT_EQ(Res::getString("A.two", {"{1}", 2}), "2 and {0}, {1}");
    EXPECT_EQ(Res::getStringP("A.marks", {{"%s%", 1}}), "1 %s%");
    EXPECT_EQ(Res::getValue("A.lines"), "one\ntwo = 2");
    EXPECT_EQ(Res::getValue("A.two words"), "found");
    EXPECT_EQ(Res::getValue("A.none"), "undef");
    EXPECT_EQ(Res::getValue("Enum.GameTypes.30"), "American /");
    // Filled in when the text is looked up, so the new value shows without loading the bundle
    // again, and here in both places of the mark.
    Res::NMJLCardVersion = "2024";
    EXPECT_EQ(Res::getValue("Enum.GameTypes.30"), "American 2024/2024");

    int changes = 0;
    QObject listener;
    res.listen(ResourcesEvent::EVENT_LANG_CHANGED_SUCCESS, &listener, [&changes](Event&) { ++changes; });
    res.setLoadedLang("fr_FR");
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(Res::locale(), "fr_FR");
    EXPECT_EQ(Res::getValue("A.lines"), "français");
    EXPECT_EQ(Res::getValue("A.empty"), "English");
    // Works backwards: the English text is sought among the keys that begin with "A.", and the
    // text of the current language for that key is returned. Without a match, as with the
    // beginning "B.", the words come back unchanged.
    EXPECT_EQ(Res::translated("one\ntwo = 2", "A."), "français");
    EXPECT_EQ(Res::translated("one\ntwo = 2", "B."), "one\ntwo = 2");
    EXPECT_EQ(Res::translated("Words of another server", "A."), "Words of another server");

    // The temporary folder has no Russian bundle, so the English texts must serve.
    res.setLoadedLang("ru_RU");
    EXPECT_EQ(Res::getValue("A.empty"), "English") << "a language without texts";
}

TEST_F(Texts, ALanguageCanBeLoadedWhileTheClientRuns)
{
    QTemporaryDir folder;
    write(folder.filePath("la"), "UI.Basic.YES=Ita");
    QObject listener;
    QStringList told;
    // Only the part after the first dot of the event's type is kept. The events are recorded in
    // the order they come, so each outcome must follow its own Loading.
    for (const Name type :
         {ResourcesEvent::LOADING, ResourcesEvent::LOAD_FAILED, ResourcesEvent::LOAD_SUCCESS})
        Res::getInstance().listen(type, &listener,
                                  [&](Event& event) { told << event.type().section('.', 1); });

    // A failed load must leave the current language in place.
    Res::getInstance().loadResource("la_VA", folder.filePath("none"));
    EXPECT_EQ(Res::locale(), "en_US");
    Res::getInstance().loadResource("la_VA", folder.filePath("la"));
    EXPECT_EQ(told, QStringList({"Loading", "LoadFailed", "Loading", "LoadSuccess"}));
    // getAsset() looks only into the loaded language and gives a null text for what it lacks,
    // while getValue() falls back to English.
    EXPECT_EQ(Res::getAsset("UI.Basic.YES"), "Ita");
    EXPECT_EQ(Res::getValue("UI.Basic.OK"), "OK");
    EXPECT_TRUE(Res::getAsset("UI.Basic.OK").isNull());
}
