/*
 * Checks how values and records are written as AMF and read back, and how an answer from the
 * server is taken apart. Many tests fill a record or a value, send it through trip, and compare
 * what returns, so the rules for text in records show in the result and not in the record that was
 * sent. Others give raw bytes to read, or a whole packet to AmfPacket::decode, and expect a value
 * or a Failure. ServerResponseDTO::of then turns decoded content into an answer. The tests share
 * no state, but two of them depend on the same answer.hex.
 */
#include "remote/amf/amf0reader.h"
#include "remote/amf/amfpacket.h"
#include "remote/amf/amfwriter.h"
#include "remote/messages/acknowledgemessage.h"
#include "remote/records/gamestatedto.h"
#include "remote/records/helptipinfodto.h"
#include "remote/records/onlineuserdto.h"
#include "remote/records/userprofiledto.h"
#include "remote/records/usersettingsdto.h"
#include "remote/records/userstatisticsdto.h"
#include "remote/serverresponsedto.h"
#include "support/sourcepath.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QRandomGenerator>

using namespace mj;

namespace {

// Reads one value and does not look for bytes after it. Each call has a new reader, so a reference
// can only name something earlier in the same bytes.
QVariant read(const QByteArray& bytes)
{
    AmfInput input(bytes);
    return Amf3Reader(input).value();
}

QVariant trip(const QVariant& value)
{
    AmfWriter writer;
    writer.value(value);
    return read(writer.bytes());
}

// The record goes in as a RecordPtr, the pointer to the base, which also makes the inner call pick
// the overload for QVariant. recordOf then finds the type T again.
template <class T>
std::shared_ptr<T> trip(const std::shared_ptr<T>& record)
{
    return recordOf<T>(trip(QVariant::fromValue<RecordPtr>(record)));
}

// fromHex skips whatever is not a hex digit, so spaces and line ends may stay. A function that
// returns a value cannot use ASSERT_TRUE; if the file does not open, the test is marked as failed
// and goes on with no bytes.
QByteArray fixture(const QString& name)
{
    QFile file(sourcePath("tests/remote/") + name);
    EXPECT_TRUE(file.open(QIODevice::ReadOnly));
    QByteArray hex;
    while (!file.atEnd())
        if (const QByteArray line = file.readLine(); !line.startsWith('#')) hex += line;
    return QByteArray::fromHex(hex);
}

}

// Put together by hand from the description of the format.
TEST(Codec, ReadsEveryKindOfValue)
{
    // The date cases carry these 1000 milliseconds as the real 408f400000000000.
    const QDateTime date = QDateTime::fromMSecsSinceEpoch(1000);
    // Integers have seven bits a byte while the high bit is set, and eight in a fourth byte: 81 00
    // is 1 * 128 + 0 = 128. The 29 bits are signed, so c0 80 80 00 is 2^28 - 2^29 = -268435456. In
    // lengths and counts the lowest bit tells new data (1) from a reference (0): 05 is a new text
    // of two bytes, 00 the first text again. Lists and dates share one table: in the case with two
    // dates the list is 0 and the date 1, hence 08 02.
    const struct {
        const char* bytes;
        QVariant value;
    } cases[] = {
        {"00", {}},
        {"01", {}},
        {"02", false},
        {"03", true},
        {"04 7f", 127},
        {"04 81 00", 128},
        {"04 ff ff ff ff", -1},
        {"04 bf ff ff ff", 268435455},
        {"04 c0 80 80 00", -268435456},
        {"05 3ff8000000000000", 1.5},
        {"06 01", ""},
        {"06 05 c3a9", "é"},
        {"07 03 61", "a"},
        {"0b 03 61", "a"},
        {"08 01 408f400000000000", date},
        {"0c 05 0001", QByteArray("\0\1", 2)},
        {"09 01 01", QVariantList{}},
        {"09 07 01 06 03 61 06 00 04 01", QVariantList{"a", "a", 1}},
        {"09 03 03 61 04 02 01 04 03", QVariantMap{{"a", 2}, {"0", 3}}},
        {"09 05 01 08 01 408f400000000000 08 02", QVariantList{date, date}},
        {"0a 0b 01 03 61 04 01 01", QVariantMap{{"a", 1}}},
        {"0a 1b 03 54 03 61 04 01 03 62 04 02 01", QVariantMap{{"a", 1}, {"b", 2}}},
        {"09 05 01 0a 13 03 54 03 61 04 01 0a 01 04 02",
         QVariantList{QVariantMap{{"a", 1}}, QVariantMap{{"a", 2}}}},
        {"0a 07 3b 666c65782e6d6573736167696e672e696f2e4f626a65637450726f7879 0a 0b 01 03 61 04 01 01",
         QVariantMap{{"a", 1}}},
        {"0d 05 00 00000001 ffffffff", QVariantList{1, -1}},
        {"0e 03 00 ffffffff", QVariantList{4294967295.0}},
        {"0f 03 01 3ff8000000000000", QVariantList{1.5}},
        {"10 03 00 01 06 03 61", QVariantList{"a"}},
        {"11 03 00 04 05 06 03 61", QVariantMap{{"5", "a"}}},
    };
    for (const auto& [bytes, value] : cases) {
        // Declared outside the macro, which puts its statement in a block of its own.
        QVariant got;
        ASSERT_NO_THROW(got = read(QByteArray::fromHex(bytes))) << bytes;
        // A wrong value lets the later cases run, while an exception above ends the test.
        EXPECT_TRUE(wire::same(got, value)) << bytes;
    }
}

TEST(Codec, ReadsTheAnswerOfAnotherWriter)
{
    const AmfPacket packet = AmfPacket::decode(fixture("answer.hex"));
    EXPECT_EQ(packet.target, "/1/onResult");
    const auto answer = recordOf<AcknowledgeMessage>(packet.content);
    // The next lines follow the pointer, so a missing record has to end the test here.
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->headers.value("DSId"), "client-1");
    const auto envelope = ServerResponseDTO::of(answer->body);
    ASSERT_TRUE(envelope);
    EXPECT_FALSE(envelope->Error);

    const auto state = recordOf<GameStateDTO>(envelope->Result);
    ASSERT_TRUE(state && state->Settings);
    EXPECT_EQ(state->StateId, 20);
    EXPECT_EQ(state->LastPeak, 1); // 4294967297.9: cut toward zero, wrapped
    EXPECT_EQ(state->GameId, 5000000);
    EXPECT_EQ(state->Settings->EntryFee, 2.5);
    EXPECT_EQ(state->Settings->Name, "Ann");
    ASSERT_EQ(state->GameUsers.size(), 2);
    const auto ann = state->GameUsers[0], other = state->GameUsers[1];
    EXPECT_EQ(ann->Rating, 1500.5);
    EXPECT_EQ(ann->Guild->Name, "Ёлка");
    // Compares the pointers, not the fields: both users must hold one and the same guild.
    EXPECT_EQ(ann->Guild, other->Guild);
    EXPECT_EQ(other->UserId, -12);
    // One more than 268435455, the greatest integer that marker 04 can hold.
    EXPECT_EQ(other->TimeBankSec, 268435456);
    // QString's own == takes a null text and an empty one for equal, so EXPECT_EQ could not show
    // which of them came.
    EXPECT_TRUE(sameText(other->Name, ""));
    EXPECT_TRUE(sameText(other->Side, QString()));
    EXPECT_TRUE(sameText(other->Country, QString()));
}

TEST(Codec, RecordsComeBackAsTheyWere)
{
    const auto table = std::make_shared<OnlineGameDTO>();
    table->GameId = std::numeric_limits<int>::min();
    table->Name = "";
    // NaN is not equal to itself, so the comparison below passes only if Record::equal takes two
    // of them for the same.
    table->EntryFee = qQNaN();
    const auto state = std::make_shared<GameStateDTO>();
    state->GameUsers = RecordList<GameUserInfoDTO>::empty();
    state->Settings = table;
    const auto back = trip(state);
    EXPECT_TRUE(Record::equal(state, back));
    EXPECT_FALSE(back->GameUsers.isNull());
    EXPECT_TRUE(sameText(back->Settings->Name, ""));

    // The earlier result still has an empty list. A null list must differ from it, and must also
    // come back as null.
    state->GameUsers = nullptr;
    EXPECT_FALSE(Record::equal(state, back));
    EXPECT_TRUE(trip(state)->GameUsers.isNull());

    const auto tip = std::make_shared<HelpTipInfoDTO>();
    tip->FilteredGameTypes = {10, 80};
    EXPECT_EQ(trip(tip)->FilteredGameTypes, (ListOf<int>{10, 80}));

    // Not sent is not the same as 0.
    EXPECT_TRUE(std::isnan(std::make_shared<UserStatisticsDTO>()->TodayMoneyEarn));
    // The map names only UserId, so the other fields keep what a new record starts with.
    EXPECT_TRUE(std::isnan(recordOf<UserStatisticsDTO>(QVariantMap{{"UserId", 1}})->TodayMoneyEarn));
}

TEST(Codec, CopiesEveryField)
{
    const auto user = std::make_shared<GameUserInfoDTO>();
    user->Name = "";
    user->TimeBankSec = 3;
    user->Guild = std::make_shared<GuildDTO>();
    const auto copy = std::static_pointer_cast<GameUserInfoDTO>(user->copy());
    EXPECT_TRUE(Record::equal(user, copy));
    EXPECT_TRUE(sameText(copy->Name, ""));
    // A copy shares the records inside it with the original.
    EXPECT_EQ(copy->Guild, user->Guild);
    // Without a guild of its own, the copy would pass the change of Id on to the user, and the two
    // would stay equal.
    copy->Guild = std::static_pointer_cast<GuildDTO>(user->Guild->copy());
    EXPECT_TRUE(Record::equal(user, copy));
    copy->Guild->Id = 5;
    EXPECT_FALSE(Record::equal(user, copy));
}

TEST(Codec, KnowsAnErrorByItsFields)
{
    const auto typed = std::make_shared<ServerResponseDTO>();
    typed->Result = 5;
    // A record that already has the right type is handed back itself, not a copy.
    EXPECT_EQ(ServerResponseDTO::of(QVariant::fromValue<RecordPtr>(typed)), typed);

    // This Id is too large for an int and comes as a real, yet must be printed as a whole number.
    const QVariantMap error{{"Id", 4294967295.0}, {"Message", "no"}};
    const auto untyped = ServerResponseDTO::of(QVariantMap{{"Error", error}, {"Result", "x"}});
    ASSERT_TRUE(untyped && untyped->Error);
    EXPECT_EQ(untyped->Error->toString(), "4294967295|no");
    EXPECT_EQ(untyped->Result, "x");

    EXPECT_FALSE(ServerResponseDTO::of({}));
    EXPECT_FALSE(ServerResponseDTO::of("x"));
    // A map is no answer just for being a map: this one has neither Error nor Result.
    EXPECT_FALSE(ServerResponseDTO::of(QVariantMap{{"Id", 1}}));
}

// An invitation that ended in one of them turned the line with the fee around.
TEST(Codec, LeavesOutMarksThatTurnTheDirectionOfWriting)
{
    const char* marked = "Jane\u202e \u061c\u200e\u200f\u202a\u202b\u202c\u202d\u2066\u2067\u2068\u2069";
    // Hebrew, Arabic, a joined Persian word, and a family of three.
    const QString letters = "אבי سلام می\u200cخواهم 👨\u200d👩\u200d👧";
    const auto sent = std::make_shared<HelpTipInfoDTO>();
    sent->Message = marked + letters;
    EXPECT_EQ(trip(sent)->Message, "Jane " + letters);

    const QByteArray plain = marked + letters.toUtf8();
    // A text in the older format is marker 2, two bytes of length with the high one first, then
    // UTF-8. The high byte is fixed at 0, so the text must stay below 256 bytes. It belongs to no
    // record, and the marks are left out all the same.
    const QByteArray amf0 = QByteArray("\2\0", 2) + char(plain.size()) + plain;
    AmfInput input(amf0);
    EXPECT_EQ(Amf0Reader(input).value(), "Jane " + letters);
}

TEST(Codec, KeepsAccentsWithinTheirLine)
{
    const auto sent = std::make_shared<HelpTipInfoDTO>();
    const QString pile = QString("\u0334\u200e").repeated(50), kept(5, QChar(0x0334));
    // Vietnamese, Thai, Hebrew with all its points, and Burmese.
    const QString words = "Vie\u0323\u0302t ที่นี่ שּׁ\u05b8\u0596 လျှို့";
    sent->Message = 'Z' + pile + 'a' + pile + words;
    EXPECT_EQ(trip(sent)->Message, 'Z' + kept + 'a' + kept + words);

    // Each of these signs takes two QChars and counts as an accent too. The five before them use
    // up the allowance, so neither they nor the five after them stay.
    const QString pairs = QStringLiteral(u"\U000e0100").repeated(50);
    sent->Message = 'Z' + kept + pairs + kept + "👨🏽";
    EXPECT_EQ(trip(sent)->Message, 'Z' + kept + "👨🏽");
}

// One of them stands before the words of the system.
TEST(Codec, LeavesOutTheSignsOfOurIcons)
{
    const auto sent = std::make_shared<HelpTipInfoDTO>();
    const QString accents(5, QChar(0x0334));
    // The sign between the two groups of accents is left out without starting a new count, so five
    // remain and not ten.
    sent->Message = "\uf05aSystem" + accents + "\uf8ff" + accents + "\ue000\U000f0000\U00100000";
    EXPECT_EQ(trip(sent)->Message, "System" + accents);
}

TEST(Codec, ShowsASignForWhatCannotBeSeen)
{
    const auto player = std::make_shared<OnlineUserDTO>();
    // Marks, joiners, spaces, control characters and icons, alone or together: a name with nothing
    // to see in it becomes a question mark.
    for (const QString name : {"\u200f", "\u200d\u200d", "\u3164", " \u00a0", "\uf05a", "   ", "\x01\x7f",
                               "\U000e0041\U000e0041", "\U000e0100", "\U0001d159", "\u2065"}) {
        player->UserName = name;
        EXPECT_EQ(trip(player)->UserName, "?");
    }
    // An empty name stays empty, so the question mark tells that something was sent.
    player->UserName = "";
    EXPECT_EQ(trip(player)->UserName, "");
}

TEST(Codec, GivesNamesOneLine)
{
    const auto table = std::make_shared<OnlineGameDTO>();
    // Each of the four kinds of line break becomes one space in Name. Description gets the same
    // text and keeps its lines.
    table->Name = table->Description = "Free\ntable\rfor\u2028you\u2029all";
    const auto back = trip(table);
    EXPECT_EQ(back->Name, "Free table for you all");
    EXPECT_EQ(back->Description, table->Description);

    // His client tells it to the server, with the table's name.
    const auto player = std::make_shared<OnlineUserDTO>();
    player->State = "P#7#3#Free\ntable";
    EXPECT_EQ(trip(player)->State, "P#7#3#Free table");

    const auto own = std::make_shared<UserProfileDTO>();
    // A profile's names keep both the leading space and the line break.
    own->FirstName = own->LastName = " Ann\nMary";
    EXPECT_EQ(trip(own)->FirstName + trip(own)->LastName, own->FirstName + own->LastName);
}

TEST(Codec, CutsWhatWouldTakeLongToLayOut)
{
    const auto sent = std::make_shared<HelpTipInfoDTO>();
    // Exactly 10000 characters pass whole; 1048576 are cut to 10000.
    for (const auto& [length, kept] : {std::pair(10000, 10000), {1 << 20, 10000}}) {
        sent->Message = QString(length, u'語');
        EXPECT_EQ(trip(sent)->Message, QString(kept, u'語'));
    }
    // The record still holds the long text of the last round, as trip does not change what it
    // sends. Outside a record nothing is cut.
    EXPECT_EQ(trip(QVariant(sent->Message)), sent->Message) << "no text of a record";
}

TEST(Codec, RefusesBadBytes)
{
    const auto repeated = [](int count, const char* hex) {
        return QByteArray::fromHex(QByteArray(hex).repeated(count));
    };
    // An even number is a reference: 02 asks for entry 1, where nothing was put. Four bytes ff
    // give 2^29 - 1, and half of that is the count of 268435455, far more than the bytes that
    // follow could fill.
    const QByteArray cases[] = {
        "",
        "\x12",
        QByteArray::fromHex("06 02"),                   // a text that never came
        QByteArray::fromHex("09 02"),                   // a list that never came
        QByteArray::fromHex("09 03 01 09 00"),          // a list in itself
        QByteArray::fromHex("0a 05"),                   // a class that never came
        QByteArray::fromHex("09 ff ff ff ff 01 04 01"), // 268 million items
        QByteArray::fromHex("0a ff ff ff f3 01 03 61"), // as many members
        QByteArray::fromHex("0c ff ff ff ff 00"),       // as many bytes
        QByteArray::fromHex("0f ff ff ff ff 00 00"),    // as many reals
        QByteArray::fromHex("0a 07 0b 4f74686572 00"),  // an object that only its class can read
        repeated(100000, "09 03 01"),                   // a hundred thousand lists in each other
    };
    // Only a Failure counts; another exception fails the case. The message shows twenty bytes,
    // since the nested lists alone take 300,000.
    for (const QByteArray& bytes : cases)
        EXPECT_THROW(read(bytes), Failure) << bytes.left(20).toHex().constData();

    // Thirty lists of two: each holds the one before it twice.
    QByteArray bomb = QByteArray::fromHex("09 3f 01 09 05 01 04 01 04 01");
    for (int i = 1; i < 30; ++i)
        bomb += QByteArray::fromHex("09 05 01") + '\x09' + char(i << 1) + '\x09' + char(i << 1);
    EXPECT_THROW(read(bomb), Failure);

    // In the older format: a few bytes for each of two hundred thousand records.
    const QByteArray many = QByteArray::fromHex("0003 0000 0001 0000 0000 00000000 0a 00030d40") +
                            QByteArray("\x10\0\x07NewsDTO\0\0\x09", 13).repeated(200000);
    // The count 00030d40 is 200,000, as many as the records that follow at 13 bytes each.
    EXPECT_THROW(AmfPacket::decode(many), Failure);
}

TEST(Codec, ChargesWhatAFewBytesUnfoldTo)
{
    const auto hex = [](const char* bytes) { return QByteArray::fromHex(bytes); };
    // A list of 131,072 values, and a text of 8,192 letters.
    const QByteArray list = hex("09 90 80 01 01"), text = hex("81 80 01") + QByteArray(8192, 'a');
    // The first item is written out and the others refer back to it in two bytes each, which makes
    // up the 131,072 that the list announces. For the text this would unfold to 131,072 * 8,192,
    // over a billion letters.
    const int others = 131071;
    const QByteArray cases[] = {
        list + hex("06") + text + hex("06 00").repeated(others), // the same text again and again
        list + hex("0a 03 01") + hex("0a 01").repeated(others),  // objects without a type
    };
    for (const QByteArray& bytes : cases)
        EXPECT_THROW(read(bytes), Failure) << bytes.left(8).toHex().constData();
    // The same number of references to a text of one letter is accepted, so it is not the count
    // alone that is refused.
    EXPECT_EQ(read(list + hex("06 03 61") + hex("06 00").repeated(others)).toList().size(), others + 1);
}

TEST(Codec, TakesAnErrorOfAnyFormForAFailure)
{
    const QVariant other = QVariant::fromValue<RecordPtr>(std::make_shared<HelpTipInfoDTO>());
    // An empty text, 0 and an empty list are errors as well; only a null value means that there
    // was none.
    for (const QVariant& error : {QVariant("no"), QVariant(""), QVariant(0), QVariant(QVariantList()), other})
        EXPECT_TRUE(ServerResponseDTO::of(trip(QVariantMap{{"Error", error}}))->Error) << error.typeName();
    EXPECT_FALSE(ServerResponseDTO::of(trip(QVariantMap{{"Error", QVariant()}}))->Error);
}

TEST(Codec, AWriteToAPropertyNamesItsField)
{
    ErrorResultDTO record;
    QStringList told;
    QObject::connect(&record, &Observable::fieldChanged,
                     [&](const QString& name, const QVariant& before, const QVariant& now) {
                         told << name + ' ' + before.toString() + '>' + now.toString();
                     });
    record.setProperty("Id", 5u);
    // Writing the value that is already there tells nothing, so Id appears once below.
    record.setProperty("Id", 5u);
    // Both sides of this change print as nothing, but it is told: an empty text differs from what
    // the new record had.
    wire::fill(record, {{"Message", ""}});
    EXPECT_EQ(told.join(", "), "Id 0>5, Message >");
}

TEST(Codec, SurvivesDamagedAnswers)
{
    const QByteArray good = fixture("answer.hex");
    // Only a Failure is caught. Any other exception leaves the lambda and fails the test.
    const auto decode = [](const QByteArray& bytes) {
        try {
            ServerResponseDTO::of(AmfPacket::decode(bytes).content);
            return true;
        } catch (const Failure&) {
            return false;
        }
    };
    // Every shorter beginning of the answer, from no bytes to all but the last, must be refused.
    for (qsizetype size = 0; size < good.size(); ++size)
        EXPECT_FALSE(decode(good.left(size))) << size;
    // The fixed seed makes each run damage the same bytes.
    QRandomGenerator random(1);
    for (int i = 0; i < 5000; ++i) {
        QByteArray bad = good;
        // One to three bytes are overwritten, in a new copy each time so that the damage does not
        // add up.
        for (int hits = random.bounded(1, 4); hits > 0; --hits)
            bad[random.bounded(bad.size())] = char(random.bounded(256));
        // The result is not checked, because a changed byte may still leave a readable answer.
        decode(bad);
    }
}
