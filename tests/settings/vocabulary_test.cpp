/*
 * Pins down the fixed words and numbers that the client is built on: notification texts, message
 * codes, languages, label keys, winds, loose id comparison and the copying of events. The tests
 * call the lookups directly and share no state, so they can run in whatever order. Most expected
 * values are written out here instead of being derived, so a changed table has to be changed here
 * too. The uniqueness check is different: it reads a header from the source tree and so needs that
 * file when the test runs.
 */
#include "base/ids.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/enumlabels.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/tiles.h"
#include "support/sourcepath.h"

#include <QFile>
#include <QMap>
#include <QRegularExpression>

#include <gtest/gtest.h>

using namespace mj;

/// C++ can't list the members of a namespace, so this reads the header that declares the names.
TEST(NotificationNames, DoNotShareATextWithEachOther)
{
    // The path leads into the source tree, so a moved or renamed header ends the test here instead
    // of leaving it with nothing to compare.
    QFile header(sourcePath("src/settings/vocabulary/notifconst.h"));
    ASSERT_TRUE(header.open(QIODevice::ReadOnly));
    // A declaration has to begin in the first column, but its text may stand on the line after the
    // brace, because \s* also matches line feeds. For `inline constexpr Name FOO{u"bar"};` the
    // captures are FOO and bar.
    static const QRegularExpression declaration(
        R"re(^inline constexpr (?:Name|Topic<.*>)\s+(\w+)\{\s*u"([^"]*)"\};)re",
        QRegularExpression::MultilineOption);

    // The key is the text and the value is the constant that had it first.
    QMap<QString, QString> owners;
    for (auto found = declaration.globalMatch(QString::fromUtf8(header.readAll())); found.hasNext();) {
        const auto match = found.next();
        // The index operator inserts an empty name for a text that is new, so an empty owner means
        // no repetition. On a repeated text the failure shows the earlier constant as the value
        // and the later one in the message.
        QString& owner = owners[match.captured(2)];
        EXPECT_EQ(owner, "") << qPrintable(match.captured(1) + " repeats the text");
        owner = match.captured(1);
    }
    // With a pattern that matches nothing the loop would pass without one comparison.
    EXPECT_FALSE(owners.isEmpty());
}

TEST(NotificationNames, KeepTextsThatDifferFromTheirConstants)
{
    // These texts don't follow from the names of their constants: GUILDS is spelled GUIULDS, and
    // OPEN_PRIVATE_CHAT has Model in its text though it belongs to VIEW. They are compared letter
    // for letter, so tidying one up fails here.
    const QList<QPair<Name, QString>> cases{
        {NotifConst::COMMAND::GAMES::PLAY_AGAIN, "Mahjong.NotifConst.Command.GAME.PLAY_AGAIN"},
        {NotifConst::COMMAND::REGISTER_COMMON_COMMANDS, "Mahjong.NotifConst.Command.REGISTER_COMMANDS_BASIC"},
        {NotifConst::COMMAND::INVITE_PLAYER_REMOVE,
         "Mahjong.NotifConst.Command.RemoveINVITE_PLAYER_REMOVECommand"},
        {NotifConst::COMMAND::ARCHIVE::REGISTER_COMMANDS, "Mahjong.NotifConst.Model.REGISTER_COMMANDS"},
        {NotifConst::MODEL::ARCHIVE::DEAL_MOVES_RECIEVED,
         "Mahjong.NotifConst.Model.archive_DEAL_MOVES_RECIEVED"},
        {NotifConst::TOURNAMENT::TOUR_LEAVE_SUCCESS, "Mahjong.NotifConst.Tournament.TOUR_GAMES_SUCCESS"},
        {NotifConst::VIEW::OPEN_PRIVATE_CHAT, "Mahjong.NotifConst.Model.openPrivateChat"},
        {NotifConst::MEDIATOR::INVITE_ACC_SEND, "Mahjong.NotifConst.Mediator.SEND_ACC_INVITE_2_PLAYER"},
        {NotifConst::NAVSYSTEM::GUILDS, "Mahjong.NotifConst.NavSystem.GUIULDS"},
        {NotifConst::ERRORS::CLEAR_TRACE, "Mahjong.NotifConst.ERROR.clearTrace"},
        {NotifConst::SYSTEM::LANGUAGE_CHANGED, "AppLanguageChangedSuccessfully"},
        {NotifConst::SYSTEM::SHOW_BUBBLE_TIP, "Mahjong.NotifConst.SysNotif.SHOW_BUBBLE_TIP"},
        {NotifConst::SYSTEM::SHOW_HELP_TIP, "Mahjong.NotifConst.SHOW_HELP_TIP"},
    };
    for (const auto& [name, text] : cases)
        EXPECT_EQ(name.str(), text);
}

TEST(MessageTypes, AreLoggedByTheNameOfTheirCode)
{
    // The code -1 has a name of its own, while 53, 62 and 700 give no text. Qt treats a null and
    // an empty string as equal, so either would pass.
    const QMap<int, QString> cases{{-1, "UNKNOWN_MESSAGE_TYPE"},
                                   {0, "SAID"},
                                   {8, "FROM_CONCEALED_TO_SLOT"},
                                   {53, {}},
                                   {62, {}},
                                   {71, "FLOWERS_COUNT"},
                                   {93, "FROM_HAND_TO_HAND"},
                                   {700, {}}};
    for (auto [code, name] : cases.asKeyValueRange())
        EXPECT_EQ(MoveTypes::getLabelByID(code), name) << code;
}

TEST(Enumerations, LanguagesAndLocalesLeadToEachOther)
{
    for (int language : EnumLabels::Language.values) {
        const QString locale = Enum::LangCode::ofLanguage(language);
        // A language without a locale can't make the round trip and is left out. If that were so
        // for all of them the loop would check nothing, but the fixed pair for 80 below would
        // fail.
        if (locale.isNull()) continue;
        EXPECT_EQ(Enum::Locale2Id::ofLocale(locale), language);
    }
    EXPECT_EQ(Enum::LangCode::ofLanguage(80), "ja_JP");
    EXPECT_EQ(Enum::LangCode::ofLanguage(Enum::Language::KOREAN), QString());
    // The way back from an unlisted locale gives 0, not an error.
    EXPECT_EQ(Enum::Locale2Id::ofLocale("ko_KR"), 0);
}

TEST(Enumerations, LabelsHaveKeysOfWordAndValue)
{
    EXPECT_EQ(EnumLabels::GameTypes.key(Enum::GameType::HK), "Enum.GameTypes.10");
    EXPECT_EQ(EnumLabels::Sides.key(Enum::Side::SOUTH), "Enum.Sides.s");
}

TEST(Tiles, OnlySideLettersHaveAWind)
{
    // The lookup minds the case: "e" gives 51, but "E" gives -1, as do an empty and a null side.
    const QList<QPair<QString, int>> cases{{"e", 51}, {"s", 52}, {"w", 53}, {"n", 54},
                                           {"E", -1}, {"", -1},  {{}, -1}};
    for (const auto& [side, wind] : cases)
        EXPECT_EQ(Tiles::getWindIdBySide(side), wind) << qPrintable(side);
}

TEST(Ids, CompareByValueAcrossTextAndNumber)
{
    // Text and number are equal when their values are, so "10" matches 10. Text that is no number
    // isn't read as zero: "GB", an empty text and an invalid variant all differ from 0.
    const struct {
        QVariant a, b;
        bool same;
    } cases[] = {
        {"10", 10, true},   {10, 10.0, true}, {"10", "10", true}, {"10", 20, false},
        {"GB", "GB", true}, {"GB", 0, false}, {"", 0, false},     {QVariant(), 0, false},
    };
    for (const auto& [a, b, same] : cases) {
        EXPECT_EQ(sameId(a, b), same) << qPrintable(a.toString() + " and " + b.toString());
        EXPECT_EQ(sameId(b, a), same) << qPrintable(b.toString() + " and " + a.toString());
    }
}

TEST(Events, CopiesCarryContentAndFlags)
{
    const GameEvent chosen(GameEvent::START, 7, true, true);
    const auto copy = chosen.clone();
    // The cast succeeds only if the copy has kept its derived class; a copy cut down to the base
    // would give null.
    const auto* game = dynamic_cast<const GameEvent*>(copy.get());
    ASSERT_TRUE(game);
    EXPECT_EQ(game->type(), GameEvent::START.str());
    EXPECT_EQ(game->selectedItem(), 7);
    EXPECT_TRUE(game->bubbles() && game->cancelable());

    // The event is a temporary that is gone after this statement, so the copy must hold the action
    // and data itself. The two flags differ here, which would reveal an exchange of them.
    const auto skin = SkinEvent(SkinEvent::SKIN_EVENT, "close", "panel", false, true).clone();
    const auto* closed = dynamic_cast<const SkinEvent*>(skin.get());
    ASSERT_TRUE(closed);
    EXPECT_EQ(closed->action(), "close");
    EXPECT_EQ(closed->data(), "panel");
    EXPECT_TRUE(!closed->bubbles() && closed->cancelable());

    EXPECT_EQ(EventExt::STATE_CHANGED.str(), "EventExt_SATE_CHANGED_event");
    EXPECT_EQ(EventExt::ITEM_SELECTED.str(), EventExt::CLICK.str());
}
