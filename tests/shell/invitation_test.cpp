/*
 * Plays one invitation through two complete clients that share one server: Ann invites Bob from
 * the waiting room, he accepts, and both end up throwing tiles in the same game. The first test
 * holds the server and Ann's client, and starts its own executable again with a filter for the
 * disabled test, which is Bob's client. The server's address and Ann's id reach him through an
 * environment variable. From then on the two sides meet at the server alone, so each waits for
 * what the other brings about, and Bob's verdict comes back as the exit code of his process.
 */
#include "runningclient.h"

#include "chat/invitations/invitefriends.h"
#include "controls/popups/popuplayer.h"
#include "gamescreen/waiting/waitinggame.h"
#include "lobby/popups/invitationpopup.h"
#include "session/game/gameproxy.h"
#include "session/social/friendsmanager.h"
#include "settings/vocabulary/movetypes.h"
#include "support/gameserver.h"

#include <QPointer>
#include <QProcess>

using namespace mj;

namespace {

/// Long enough for another process to start on a busy machine.
constexpr Patience Brisk{.ms = 90000, .speed = 4};

/// Two whole clients. A process holds one, so the second one is this program started again.
class Invitations : public RunningClient
{
protected:
    // A failed ASSERT in here merely returns to the caller, so the tests wrap the call in
    // ASSERT_NO_FATAL_FAILURE to stop as well.
    void enter(const QString& address, const QString& name)
    {
        useServer(address);
        start();
        ASSERT_TRUE(until([this] { return login(); }, Brisk));
        signIn(name);
        ASSERT_TRUE(until(isSignedIn, Brisk)) << alerts().join('|').toStdString();
    }
    /// The open popup of that class, once it is there.
    template <class V>
    V* popup() const
    {
        // With several open popups of the class the last one in the layer's list wins. When the
        // patience runs out the result is nullptr, so the callers assert on it first.
        V* found = nullptr;
        const auto isThere = [&] {
            for (PopupView* one : application->popupLayer()->all())
                if (auto* wanted = qobject_cast<V*>(one)) found = wanted;
            return found;
        };
        return until(isThere, Brisk) ? found : nullptr;
    }
    static GameProxy& games() { return *Notifier::need<GameProxy>(); }
};

}

TEST_F(Invitations, BringAFriendToTheTableWhereBothPlay)
{
    TestServer real;
    real.signUp("Ann");
    real.signUp("Bob");
    server::User& ann = *real.world().users.find(QString("Ann"));
    server::User& bob = *real.world().users.find(QString("Bob"));
    ann.friends.insert(bob.id());
    real.world().orders.take("pace=100&intro=0&computers=passive&lobby=still");
    server::Lobby& lobby = real.world().lobby;
    server::Table& table =
        lobby.add(lobby.tables(Enum::GameMode::Fun, Enum::GameType::HK).first()->emptyCopy());
    table.change({{"TimeLimit", 2}, {"Name", "Ann's table"}});
    table.expectedPeople = 2;

    QProcess peer;
    auto environment = QProcessEnvironment::systemEnvironment();
    // GoogleTest also takes its options from variables that start with GTEST_. Inherited, they
    // would apply this run's settings, such as its report file, to the child.
    for (const QString& name : environment.keys())
        if (name.startsWith("GTEST_")) environment.remove(name);
    environment.insert("MAHJONG_PEER", QString("%1 %2").arg(real.address()).arg(ann.id()));
    peer.setProcessEnvironment(environment);
    peer.setProcessChannelMode(QProcess::ForwardedChannels);
    peer.start(QCoreApplication::applicationFilePath(),
               {"--gtest_also_run_disabled_tests", "--gtest_filter=Invitations.DISABLED_BobsSide"});

    ASSERT_NO_FATAL_FAILURE(enter(real.address(), "Ann"));
    games().join(Enum::GameType::HK, table.id());
    auto* room = popup<WaitingGame>();
    ASSERT_TRUE(room);
    room->act(WaitingGame::INVITE);
    // The popup may be deleted once the game opens. The QPointer then turns null, which the check
    // after the start counts as closed.
    const QPointer<InviteFriends> friends = popup<InviteFriends>();
    ASSERT_TRUE(friends);
    ASSERT_TRUE(until([&] { return !friends->friends().isEmpty(); }, Brisk));
    Heard told{{NotifConst::SYSTEM::SHOW_BUBBLE_TIP}};
    friends->act(InviteFriends::INVITE, bob.id());
    ASSERT_TRUE(until([&] { return !told.all().isEmpty(); }, Brisk));
    EXPECT_EQ(told.body(NotifConst::SYSTEM::SHOW_BUBBLE_TIP), "Bob is coming to your table.");

    // The match may begin without Ann's press, so either sign ends the wait and the button is
    // pressed only while there is no match.
    ASSERT_TRUE(until([&] { return room->startButtonEnabled() || table.match(); }, Brisk));
    if (!table.match()) room->act(WaitingGame::START);
    ASSERT_TRUE(until([] { return games().isStarted(); }, Brisk));
    EXPECT_TRUE(table.isSeated(bob));
    EXPECT_FALSE(friends && friends->isOpen()) << "nothing of the waiting room stays over the game";
    ASSERT_TRUE(until([&] { return peer.state() == QProcess::NotRunning; }, Brisk));
    EXPECT_EQ(peer.exitCode(), 0);
}

/// Run by the test above only.
TEST_F(Invitations, DISABLED_BobsSide)
{
    // Without the variable, split yields one empty string, so the size is 1 and the test ends
    // before it uses an address.
    const QStringList given = qEnvironmentVariable("MAHJONG_PEER").split(' ');
    ASSERT_EQ(given.size(), 2);
    ASSERT_NO_FATAL_FAILURE(enter(given[0], "Bob"));
    auto* invitation = popup<InvitationPopup>();
    ASSERT_TRUE(invitation);
    EXPECT_EQ(invitation->caption(), "Ann has invited you to a game.");
    Heard heard{{NotifConst::COMMAND::GAMES::HISTORY_UPDATED}};
    invitation->act(InvitationPopup::ACCEPT);
    // Searches the histories heard so far, not just the latest, so a throw that came early still
    // counts. That is why the listening starts before the invitation is accepted.
    const auto hasThrown = [&](int player) {
        for (const Notification& news : heard.all())
            for (const auto& message : news.body(NotifConst::COMMAND::GAMES::HISTORY_UPDATED))
                if (message->type() == MoveTypes::ID::FROM_SLOT_TO_DISCARDS && message->userId() == player)
                    return true;
        return false;
    };
    EXPECT_TRUE(
        until([&] { return hasThrown(given[1].toInt()) && hasThrown(int(CoreSettings::myUserId)); }, Brisk));
}
