/*
 * Checks how the XML text of a points description becomes a record of totals, seat points and
 * combinations, and how a deal snapshot made of such rows finds winners, draws and players. One
 * helper parses a text and the other builds a bare row, and both feed tables of cases that each
 * test walks through. Files on disk cover whole descriptions of the rule variants, while short
 * inline texts cover odd numbers, gaps and broken XML. The snapshot tests fill a record first and
 * then build the model on it, since the rows are parsed during construction.
 */
#include "models/game/dealsnapshotmodel.h"

#include "base/failure.h"
#include "support/sourcepath.h"

#include <QFile>
#include <gtest/gtest.h>

using namespace mj;

namespace {

// The model dies on return, so the shared pointer alone keeps the parsed record alive for the
// caller. Broken XML leaves through the Failure that setDescr() throws.
std::shared_ptr<PointsDescriptionDetialesDTO> parse(const QString& xml)
{
    PointsDescriptionModel model;
    model.setDescr(xml);
    return model.Descr();
}

// Leaves Descr unset, which counts as a row without points and not as a broken description.
std::shared_ptr<PointsDescriptionDTO> row(int userId, const QString& side, bool isWinner)
{
    const auto dto = std::make_shared<PointsDescriptionDTO>();
    dto->UserId = userId;
    dto->Side = side;
    dto->IsWinner = isWinner;
    return dto;
}

}

TEST(Points, ReadsTheDescriptionOfEveryRuleVariant)
{
    // Seats run East, South, West, North; counts are the sizes of BfrTblCmns, Additional and
    // Descriptive. For "hk" that reads as 16 to South, -16 each to West and North, with three, no
    // and one entries.
    struct {
        const char* file;
        int total, beforeFans, additional;
        QList<int> seats;
        QList<int> counts;
    } const cases[] = {
        {"hk", 32, 5, 0, {0, 16, -16, -16}, {3, 0, 1}},
        {"co", 33, 11, 1, {0, 33, 0, 0}, {3, 1, 0}},
        {"am", 50, 25, 25, {25, 0, 25, 0}, {1, 1, 1}},
        {"as", -25, 0, -25, {0, 0, 0, 0}, {0, 1, 0}},
        {"rcr", 7700, 2, 2, {0, 3900, 1900, 1900}, {2, 1, 1}},
        {"ec", 64, 10, 1, {32, 0, 16, 16}, {2, 1, 0}},
        {"ws", 12000, 3, 3, {0, 4000, 4000, 4000}, {3, 2, 1}},
        {"tw", 9, 3, 0, {3, 0, 3, 3}, {3, 0, 0}},
        {"jm", 3900, 3, 0, {0, 0, 3900, 0}, {2, 0, 1}},
        {"sm", 8000, 3, 2, {0, 4000, 4000, 0}, {2, 1, 1}},
    };
    for (const auto& c : cases) {
        QFile file(sourcePath("tests/models/fixtures/points/") + c.file + ".xml");
        // ASSERT_TRUE leaves the whole test here, so an unreadable fixture also keeps the variants
        // after it from being checked.
        ASSERT_TRUE(file.open(QFile::ReadOnly)) << c.file;
        const auto points = parse(QString::fromUtf8(file.readAll()));
        EXPECT_EQ(points->Total, c.total) << c.file;
        EXPECT_EQ(points->beforeFans(), c.beforeFans) << c.file;
        EXPECT_EQ(points->BfrTblTotal, c.beforeFans) << c.file;
        EXPECT_EQ(points->wrongMahjongPointsFromAdditional(), c.additional) << c.file;
        EXPECT_EQ(QList<int>({points->ToEast, points->ToSouth, points->ToWest, points->ToNorth}), c.seats)
            << c.file;
        // A braced list refuses narrowing, so the casts are needed wherever size() returns a type
        // wider than int.
        EXPECT_EQ(QList<int>({int(points->BfrTblCmns.size()), int(points->Additional.size()),
                              int(points->Descriptive.size())}),
                  c.counts)
            << c.file;
    }
}

TEST(Points, ReadsWholeNumbersLeniently)
{
    // Fractions are cut toward zero, so 12.9 gives 12 and -3.5 gives -3. 4294967297 is 2^32 + 1
    // and wraps to 1. A word, a doubled Total, a lower-case name or a Total nested deeper gives 0.
    // Text on both sides of a comment is joined, 1 and 3 making 13, and a declaration that follows
    // a space and claims utf-16 does no harm.
    struct {
        const char* xml;
        int total;
    } const cases[] = {
        {"<a><Total> 12.9 </Total></a>", 12},
        {"<a><Total>-3.5</Total></a>", -3},
        {"<a><Total>4294967297</Total></a>", 1},
        {"<a><Total>many</Total></a>", 0},
        {"<a><Total>1</Total><Total>2</Total></a>", 0},
        {"<a><total>5</total><b><Total>5</Total></b></a>", 0},
        {"<!-- x --><a><Total>1<!-- 2 -->3</Total></a>\n", 13},
        {" <?xml version=\"1.0\" encoding=\"utf-16\"?><a><Total>7</Total></a>", 7},
        {"abc", 0},
    };
    for (const auto& c : cases)
        EXPECT_EQ(parse(c.xml)->Total, c.total) << c.xml;
}

TEST(Points, ReadsCombinationsInOrderWithTheirGaps)
{
    // Both BfrTblCmns blocks add to one list in document order, while the unknown x element and
    // the Cmns outside a block are passed over. A missing Pnt reads as 0 and a missing Descr as
    // empty text. Descr is trimmed after its entity is resolved, and Id and Pnt may come in either
    // order.
    const auto points =
        parse("<a><BfrTblCmns><Cmns><Id>1</Id><Pnt>2</Pnt><Descr> A &amp; B </Descr></Cmns><x/>"
              "<Cmns><Id>2</Id></Cmns></BfrTblCmns><Cmns><Id>9</Id></Cmns>"
              "<BfrTblCmns><Cmns><Pnt>3</Pnt><Id>3</Id></Cmns></BfrTblCmns></a>");
    const QList<PointCombination> expected = {{1, 2, "A & B"}, {2, 0, ""}, {3, 3, ""}};
    EXPECT_EQ(points->BfrTblCmns, expected);
}

TEST(Points, BrokenDescriptionsAreRefused)
{
    // The first four are not well formed: a second root, text after the root, and elements left
    // open. The last two are well formed and still refused, so a description can neither define
    // entities nor name an outside document.
    const char* const cases[] = {
        "<a/><b/>",
        "<a/>words",
        "<a><Total>1</a>",
        "<a>",
        "<!DOCTYPE a [<!ENTITY e '5'>]><a><Total>&e;</Total></a>",
        "<!DOCTYPE a SYSTEM 'file:///etc/hostname'><a/>",
    };
    for (const char* xml : cases) {
        PointsDescriptionModel model;
        // A good description goes in first, so the 0 below proves that a failed call drops the old
        // 5 and leaves an empty, non-null record.
        model.setDescr("<a><Total>5</Total></a>");
        EXPECT_THROW(model.setDescr(xml), Failure) << xml;
        EXPECT_EQ(model.Descr()->Total, 0) << xml;
    }

    const auto deal = std::make_shared<DealSnapshotDTO>();
    deal->PtsDescr = {row(1, "e", true)};
    deal->PtsDescr[0]->Descr = "<a>";
    // The braces matter: with parentheses the statement would declare a new variable called deal
    // instead of building a model from the record. One broken row is enough to stop the whole
    // snapshot.
    EXPECT_THROW(DealSnapshotModel{deal}, Failure);
}

TEST(Points, RowWithoutDescriptionHasNoPoints)
{
    const PointsDescriptionModel model(row(1, "e", true));
    ASSERT_NE(model.Descr(), nullptr);
    EXPECT_EQ(model.Descr()->Total, 0);
    EXPECT_TRUE(model.Descr()->BfrTblCmns.isEmpty());

    // With no record behind it the setter has nowhere to write, so the flag stays false.
    PointsDescriptionModel empty;
    empty.setIsWinner(true);
    EXPECT_FALSE(empty.IsWinner());
    EXPECT_EQ(empty.UserId(), -1);
}

TEST(DealSnapshot, FindsWinnersAndDraws)
{
    // A null list means that nothing is known and is no draw, whereas an empty one is a draw. Two
    // winners also make a draw, three do not, and a lone loser does not either. The winner side is
    // that of the first winning row, so in the fourth case "e" is passed over and "s" is taken.
    struct {
        RecordList<PointsDescriptionDTO> rows;
        bool isDraw;
        QString winnerSide;
    } const cases[] = {
        {nullptr, false, {}},
        {RecordList<PointsDescriptionDTO>::empty(), true, {}},
        {{row(1, "e", true), row(2, "s", true)}, true, "e"},
        {{row(1, "e", false), row(2, "s", true), row(3, "w", true), row(4, "n", true)}, false, "s"},
        {{row(1, "e", false)}, false, {}},
    };
    for (const auto& c : cases) {
        const auto dto = std::make_shared<DealSnapshotDTO>();
        dto->PtsDescr = c.rows;
        const DealSnapshotModel deal(dto);
        EXPECT_EQ(deal.isDrawDeal(), c.isDraw) << c.rows.size();
        EXPECT_TRUE(sameText(deal.getDealWinnerSide(), c.winnerSide)) << c.rows.size();
        EXPECT_EQ(deal.PtsDescr().isNull(), c.rows.isNull());
        // No total points were set, and without them the game is not drawn.
        EXPECT_FALSE(deal.isDrawGame());
    }
}

TEST(DealSnapshot, LooksUpPlayers)
{
    const auto dto = std::make_shared<DealSnapshotDTO>();
    dto->PtsDescr = {row(1, "e", false), row(2, "s", true)};
    DealSnapshotModel deal(dto);
    EXPECT_EQ(deal.getPtsDescrBySide("s")->UserId(), 2);
    EXPECT_EQ(deal.getPtsDescrById(1)->Side(), "e");
    EXPECT_EQ(deal.getPtsDescrById(3), nullptr);
    EXPECT_TRUE(deal.isDealWinner(2));
    EXPECT_FALSE(deal.isDealWinner(1));

    EXPECT_EQ(deal.getTotalPointsByPlayerId(2), nullptr);
    const auto total = std::make_shared<GameUserPointsDTO>();
    total->UserId = 2;
    total->IsWinner = true;
    // The null entry must be skipped by the lookup, and the null list that follows must not wipe
    // the totals already set.
    deal.setTotalPoints({nullptr, total});
    deal.setTotalPoints(nullptr);
    EXPECT_EQ(deal.getTotalPointsByPlayerId(2), total);
    EXPECT_TRUE(deal.isGameWinner(2));
    EXPECT_TRUE(deal.isDrawGame());
    EXPECT_EQ(DealSnapshotModel().Slot(), -1);
}
