/*
 * Sets off player actions against a fake server and checks what the player then reads, how many
 * calls leave the client and which edits survive. The list in taps() is shared by several tests:
 * an entry ties a remote method to the closure that calls it and to the resource keys of the
 * expected texts. SetUp() signs in and clears the alerts, so what a test finds afterwards comes
 * from its own taps. Answers arrive only as time goes on, so whatever is checked between a tap and
 * the next pass() is seen while the call is still out.
 */
#include "runningclient.h"

#include "models/requests/gamerequests.h"
#include "session/chat/chatproxy.h"
#include "session/game/gameproxy.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"

using namespace mj;

namespace {

// An entry with only three values gets its complaint as its doubt too, because the default
// initializer of doubt reads complaint, which is declared and initialized before it.
struct Tap {
    const char* method;
    /// The resource key of what the player reads when it fails.
    const char* complaint;
    std::function<void()> tap;
    /// The same when no answer comes, if it differs.
    const char* doubt = complaint;
};

template <class P>
P& proxy()
{
    // Looked up anew on each call: the list in taps() is static and outlives the proxies, which
    // are dropped after each test.
    return *Notifier::need<P>();
}

/// Everything that a player sets off with a tap and that changes something, but for the moves and the
/// purchases: the table and the cashier tell of those themselves.
const QList<Tap>& taps()
{
    using namespace NotifConst::COMMAND::TOURNAMENTS;
    // Wraps a call that needs the user proxy and its session key. Both are fetched when the tap
    // runs, not when the list is built, so the key is that of the session signed in by then.
    static const auto change = [](auto call) {
        return [=] {
            auto& user = proxy<UserProxy>();
            call(user, user.sessionKey());
        };
    };
    // Built at the first call and kept for the whole process, so a closure must not hold on to
    // anything of one test. A method may stand here twice: Game.Join has another complaint when
    // join() gets true as its third argument.
    static const QList<Tap> all{
        {"Game.Join", "Error.10706", [] { proxy<GameProxy>().join(7, 5); }, "Error.10707"},
        {"Game.Join", "Failed.Return", [] { proxy<GameProxy>().join(7, 5, true); }, "Error.10707"},
        {"Game.Replay", "Error.10706", [] { proxy<GameProxy>().playAgain(7, 5); }, "Error.10707"},
        {"Game.Watch", "Failed.Watch", [] { proxy<GameProxy>().watch(7, 5); }, "Error.10707"},
        {"Game.TakeSeat", "Error.10706", [] { proxy<GameProxy>().takeSeat(7, 5); }, "Error.10707"},
        {"Game.RequestSeat", "Failed.SeatRequest", [] { proxy<GameProxy>().requestSeat(7, 5); },
         "Error.10707"},
        {"Game.Start", "Failed.Start", [] { proxy<GameProxy>().start(7, 5); }, "Failed.StartUnknown"},
        {"Game.OwnerSeat", "Failed.Seats", [] { proxy<GameProxy>().ownerSeat(7, 5, 3, "e"); }, "Error.10707"},
        {"Game.OwnerDrop", "Failed.Seats", [] { proxy<GameProxy>().ownerDrop(7, 5, "e"); }, "Error.10707"},
        {"Game.JoinUser", "Failed.Seats", [] { proxy<GameProxy>().joinUser(7, 5, "Bot"); }, "Error.10707"},
        {"GameItem.ApplyItem", "Failed.Item",
         [] { proxy<UserProxy>().ApplyItem(7, 5, Enum::GameItem::COFFEE_BREAK); }, "Failed.ItemUnknown"},
        {"Tournament.TakeSeat", "Error.10706", [] { proxy<TournamentProxy>().TakeSeat(7, 3, 5); },
         "Error.10707"},
        {"Tournament.OfficialRegister", "Failed.Register",
         [] { Notifier::notify(REGISTER_FOR_TOUR, {58, "Cup"}); }, "Failed.Registration"},
        {"Tournament.OfficialUnregister", "Failed.Unregister",
         [] { Notifier::notify(UNREGISTER_FOR_TOUR, {58, "Cup"}); }, "Failed.Registration"},
        {"FriendList.AddFriend", "Failed.Friends", [] { proxy<UserProxy>().addFriend(42); }},
        {"FriendList.RemoveFriend", "Failed.Friends", [] { proxy<UserProxy>().removeFriend(42); }},
        {"IgnoreList.AddIgnored", "Failed.Ignored", [] { proxy<UserProxy>().addIgnoredUser(42); }},
        {"IgnoreList.RemoveIgnored", "Failed.Ignored", [] { proxy<UserProxy>().removeIgnoredUser(42); }},
        {"User.ForceUpdateEmail", "Failed.Email",
         change([](auto& user, auto& key) { user.ForceUpdateEmail(key, "a@b.c"); })},
        {"User.AcceptAgreement", "Failed.Agreement", [] { proxy<UserProxy>().acceptAgreement(); }},
        {"User.UpdateSettings", "Failed.Settings", change([](auto& user, auto& key) {
             // The edit goes into a clone, and the flag is flipped rather than set, so the result
             // differs from what playerInfo() holds whichever value that was.
             const auto edited = user.playerInfo()->settings()->clone();
             edited->setIsAcceptInvSm(!edited->isAcceptInvSm());
             user.updateSettings(key, edited);
         })},
        {"User.UpdateProfile", "Failed.Settings", change([](auto& user, auto& key) {
             const auto edited = user.playerInfo()->profile()->clone();
             edited->setCity("Kyoto");
             user.updateProfile(key, edited);
         })},
    };
    return all;
}

}

class Taps : public RunningClient
{
protected:
    // If the sign-in fails, the fatal assertion makes GoogleTest skip the body of the test, which
    // would otherwise run without a session.
    void SetUp() override
    {
        startToLogin();
        signIn();
        ASSERT_TRUE(until(isSignedIn));
        pass(0);
        ZAlert::removeAll();
    }
    /// What the player reads after it.
    std::string toldAfter(const Tap& tap)
    {
        tap.tap();
        pass(0);
        pass(0);
        // Joined so that a second alert for the same failure shows up as "... and ..." and breaks
        // the comparison with the single expected text.
        const QString told = alerts().join(" and ");
        ZAlert::removeAll();
        return told.toStdString();
    }
};

// Takes each tap through three failures: no answer gives the doubt, an error without a text of its
// own gives the complaint, and error 521 gives its own text from the resources instead of the
// complaint.
TEST_F(Taps, AreToldOnceWhenTheyFail)
{
    for (const Tap& tap : taps()) {
        SCOPED_TRACE(tap.method);
        const auto text = [](const char* key) { return '|' + Res::getValue(key).toStdString(); };
        const std::string complaint = text(tap.complaint);
        // A key without a text would yield the same placeholder in the alert and in the
        // expectation, and the comparisons below would pass for nothing.
        ASSERT_NE(complaint, '|' + Res::UNDEF.str().toStdString());
        server.breakOff(tap.method, 3);
        EXPECT_EQ(toldAfter(tap), text(tap.doubt)) << "no answer";
        // Clears what is left of the three faults. A method that was called only once has two
        // left, and they would come before the handler set next.
        server.breakOff(tap.method, 0);
        server.on(tap.method, [](const QVariantList&) { return FakeServer::error(4711, "no"); });
        EXPECT_EQ(toldAfter(tap), complaint) << "a refusal without words of its own";
        server.on(tap.method, [](const QVariantList&) { return FakeServer::error(521, "late"); });
        EXPECT_EQ(toldAfter(tap), '|' + Res::getValue("Error.521").toStdString());
    }
}

// A refused start is told before the game runs; closing with Until::Deal takes that alert away,
// and once the player sits in a started game the same refusal is not told at all.
TEST_F(Taps, ForAStartAreForgottenWhenTheGameHasStarted)
{
    server.on("Game.Start", [](const QVariantList&) { return FakeServer::error(4711, "no"); });
    // Leaves the alerts standing, so the one from the first refusal is still there for closeWith()
    // to remove.
    const auto refuseStart = [&] {
        proxy<GameProxy>().start(7, 5);
        pass(0);
        pass(0);
        return alerts();
    };
    EXPECT_EQ(refuseStart(), QStringList('|' + Res::getValue("Failed.Start")));
    MApplication::closeWith(Until::Deal);
    pass(500);
    EXPECT_EQ(alerts(), QStringList());

    auto& whereabouts = proxy<GameProxy>().whereabouts;
    whereabouts.join(std::make_shared<OnlineGameModel>(std::make_shared<OnlineGameDTO>()));
    whereabouts.become(Enum::GameUserStatus::PLAYER);
    proxy<GameProxy>().setIsStarted(true);
    EXPECT_EQ(refuseStart(), QStringList());
    whereabouts.goAway();
}

// The counterpart of the test above: the same closeWith(Until::Deal) and the same wait leave this
// alert open, since the player still has to learn that the fate of his item is unknown.
TEST_F(Taps, ForAnItemLeaveTheirDoubtUntilItIsRead)
{
    server.breakOff("GameItem.ApplyItem", 3);
    proxy<UserProxy>().ApplyItem(7, 5, Enum::GameItem::COFFEE_BREAK);
    pass(0);
    pass(0);
    MApplication::closeWith(Until::Deal);
    pass(500);
    EXPECT_EQ(alerts(), QStringList('|' + Res::getValue("Failed.ItemUnknown")));
}

// One fault is made good by a repeated call that the player hears nothing of: the first call
// breaks off, the second gets the empty default result, hence a count of 2.
TEST_F(Taps, OfTheSettingsAreSavedAlthoughAnAnswerIsLost)
{
    for (const Tap& tap : taps()) {
        if (tap.complaint != QString("Failed.Settings")) continue;
        server.breakOff(tap.method);
        server.forgetCalls();
        EXPECT_EQ(toldAfter(tap), "") << tap.method;
        EXPECT_EQ(server.count(tap.method), 2);
    }
}

TEST_F(Taps, OfTheSettingsAreKeptUntilTheyAreSaved)
{
    const auto isInvited = [] { return proxy<UserProxy>().editedSettings()->isAcceptInvSm(); };
    const auto city = [] { return proxy<UserProxy>().editedProfile()->city(); };
    // Taken before any tap, since the settings tap flips the flag and the later checks only ask
    // whether it differs from this.
    const bool before = isInvited();
    const auto leaveSettings = [&] {
        for (const Tap& tap : taps())
            if (QStringList{"User.UpdateSettings", "User.UpdateProfile"}.contains(tap.method)) tap.tap();
    };
    server.breakOff("User.UpdateSettings", 3);
    server.breakOff("User.UpdateProfile", 3);
    leaveSettings();
    // A second visit finds them while they are on their way, and after they were lost.
    EXPECT_NE(isInvited(), before);
    pass(0);
    pass(0);
    EXPECT_NE(isInvited(), before);
    EXPECT_EQ(city(), "Kyoto");
    EXPECT_EQ(alerts(), QStringList('|' + Res::getValue("Failed.Settings"))) << "one for both";

    // Of two saves the newest stands, however late the first is answered.
    server.forgetCalls();
    leaveSettings();
    const auto newer = proxy<UserProxy>().editedProfile()->clone();
    newer->setCity("Nara");
    proxy<UserProxy>().updateProfile("key", newer);
    // The save of "Nara" waits while that of "Kyoto" is unanswered, so only one call is out. The
    // second leaves during the passes below, and the late first answer must not bring "Kyoto"
    // back.
    EXPECT_EQ(server.count("User.UpdateProfile"), 1);
    for (int i = 0; i < 4; ++i)
        pass(0);
    ASSERT_EQ(server.count("User.UpdateProfile"), 2);
    EXPECT_EQ(proxy<UserProxy>().editedProfile()->city(), "Nara");
}

// Two taps without time between them make one call, as the first is still unanswered. Once the
// refusal has arrived, the same tap must get through again, or one failure would block the action
// for good.
TEST_F(Taps, LeaveOnceHoweverOftenTheyAreMade)
{
    for (const Tap& tap : taps()) {
        // Two equal words to a friend are two.
        if (QString(tap.method).startsWith("Chat.")) continue;
        SCOPED_TRACE(tap.method);
        server.on(tap.method, [](const QVariantList&) { return FakeServer::error(4711, "no"); });
        server.forgetCalls();
        tap.tap();
        tap.tap();
        EXPECT_EQ(server.count(tap.method), 1);
        pass(0);
        pass(0);
        server.forgetCalls();
        tap.tap();
        EXPECT_EQ(server.count(tap.method), 1) << "after the answer the next one may leave";
        pass(0);
        pass(0);
        ZAlert::removeAll();
    }
}

TEST_F(Taps, TheWayToATableIsShown)
{
    for (const auto& way : std::initializer_list<std::function<void()>>{
             [] { proxy<GameProxy>().join(7, 5); }, [] { proxy<TournamentProxy>().TakeSeat(7, 3, 5); }}) {
        // Both methods are set although each way uses one. breakOff() sets the number of faults
        // and does not add to it, so the unused one does not pile up.
        server.breakOff("Game.Join");
        server.breakOff("Tournament.TakeSeat");
        way();
        EXPECT_TRUE(Ui::instance().tableAwaited());
        pass(0);
        pass(0);
        EXPECT_FALSE(Ui::instance().tableAwaited());
    }
}
