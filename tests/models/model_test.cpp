/*
 * Builds a small record and model from the field macros and checks what these generate: reading
 * with a default, setting with a signal, and a value held by the model itself. The classes with
 * signals are declared in this source file, so its generated moc file has to be included at the
 * end.
 */
#include "models/model.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

class CupDTO : public Record
{
    Q_OBJECT
    FIELD(int, Size)
    FIELD(QString, Label)
};

class CupModel : public Model<CupDTO>
{
    Q_OBJECT
    READS(int, size, Size, -1)
    EDITS(QString, label, setLabel, Label, "none")
    HOLDS(bool, isFull, setIsFull, true)
public:
    using Model::Model;
};

}

TEST(Model, ReadsItsRecordOrTheDefault)
{
    const auto dto = std::make_shared<CupDTO>();
    dto->Size = 3;
    EXPECT_EQ(CupModel(dto).size(), 3);
    EXPECT_TRUE(CupModel(dto).label().isNull());
    EXPECT_EQ(CupModel().size(), -1);
    EXPECT_EQ(CupModel().label(), "none");
    EXPECT_TRUE(CupModel().isFull());
}

TEST(Model, TellsWhatChanged)
{
    CupModel cup(std::make_shared<CupDTO>());
    QStringList told;
    QObject::connect(&cup, &Observable::fieldChanged,
                     [&](const QString& name, const QVariant& before, const QVariant& now) {
                         told << name + ":" + before.toString() + ">" + now.toString();
                     });
    cup.setLabel("tea");
    cup.setLabel("tea");
    cup.setIsFull(true);
    cup.setProperty("isFull", false);
    // Setting an equal value tells nothing, so four assignments give two messages. The unset label
    // appears as empty text, and a change through setProperty() is told as well.
    EXPECT_EQ(told, QStringList({"label:>tea", "isFull:true>false"}));
    EXPECT_EQ(cup.dto()->Label, "tea");

    CupModel empty;
    empty.setLabel("tea");
    // Without a record there is nowhere to store the label, so the edit is dropped and the default
    // remains.
    EXPECT_EQ(empty.label(), "none");
}

#include "model_test.moc"
