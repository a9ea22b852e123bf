/*
 * Checks how three value types treat their input: points with fractions and NaN become whole
 * numbers, options are told apart as hands, and a changed field announces its name to listeners.
 */
#include "models/game/chooseroptionsset.h"
#include "models/game/endgamedto.h"
#include "models/requests/sendinvitationlvo.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace mj;

TEST(Values, ResultsLineHoldsWholePoints)
{
    PlayerGameResultsLVO line;
    line.setRating(NAN);
    line.setPoints(12.7);
    line.setGetPoints(-3.2);
    EXPECT_EQ(line.rating(), 0);
    EXPECT_EQ(line.points(), 12);
    EXPECT_EQ(line.getPoints(), -3);
    EXPECT_TRUE(EndGameDTO().gameResultsList.isNull());
}

TEST(Values, ChooserTellsHandsApart)
{
    ChooserOptionsSet set{17, "pung", {}};
    EXPECT_FALSE(set.multipleHands());
    set.addOption({{1, 2}, 17, "s"});
    set.addOption({{3, 4}, 17, "s"});
    // The two options differ in their tiles alone, so they still count as one hand; the empty
    // option added next makes a second.
    EXPECT_FALSE(set.multipleHands());
    set.addOption({});
    EXPECT_TRUE(set.multipleHands());
}

TEST(Values, InvitationTellsItsListeners)
{
    SendInvitationLVO invitation;
    QStringList told;
    QObject::connect(&invitation, &Observable::fieldChanged, [&](const QString& name) { told << name; });
    // -1 wraps round in the unsigned field to 4294967295, which is 2^32 - 1.
    invitation.setProperty("roomID", -1);
    invitation.set(invitation.gameName, "Tea", "gameName");
    EXPECT_EQ(invitation.roomID, 4294967295u);
    EXPECT_EQ(told, QStringList({"roomID", "gameName"}));
}
