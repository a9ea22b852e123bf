/*
 * Plays a player who is invited to tables by private lines and checks what he is asked and what
 * his friends are told. The fixture stands in for the popups: a request to show one adds a
 * Question, and dropping that Question emits its answer, which leads to the sysAcc or sysDec lines
 * read with posted(). One table is asked about at a time while others wait, so tests send several
 * invitations, choose() an answer, let pass(0) bring up the next and look at question().
 */
#include "chat/signedin.h"
#include "models/requests/invitationlvo.h"
#include "models/requests/popuprequests.h"
#include "session/social/friendsmanager.h"
#include "settings/vocabulary/popups.h"
#include "settings/vocabulary/states.h"

#include <gmock/gmock.h>

using namespace mj;

namespace {

/// The player's question is a mediator without a popup.
class Invitations : public SignedIn
{
protected:
    struct Question : Mediator {
        explicit Question(const std::shared_ptr<InvitationLVO>& invitation)
            : Mediator(PopupMediators::INVITATION)
            , invitation(invitation)
        {
        }
        // A drop by REMOVE_POPUP answers too, and with Declined unless choose() has set something
        // else before.
        void onDropped() override { Q_EMIT invitation->answered(answer); }
        const std::shared_ptr<InvitationLVO> invitation;
        InvitationLVO::Answer answer = InvitationLVO::Declined;
    };
    struct Shell : Mediator {
        Shell()
            : Mediator("shell")
        {
            // Expects invitations alone: with other parameters value() would give an empty
            // pointer, which question() would then read through.
            on(NotifConst::COMMAND::SHOW_POPUP, [](const PopupRequest& request) {
                const auto invitation = request.params.value<std::shared_ptr<InvitationLVO>>();
                facade().addMediator(std::make_shared<Question>(invitation));
            });
            on(NotifConst::COMMAND::REMOVE_POPUP,
               [](const PopupRequest& request) { facade().dropMediator(request.med); });
        }
    };

    Invitations() { Notifier::facade().addMediator(std::make_shared<Shell>()); }

    static void invites(int friendId, int gameId)
    {
        tells(friendId, Me, QString("sysInv#$#7#$#%1#$#East#$#Come!").arg(gameId));
    }
    /// The table that the player is asked to; 0 without a question.
    static int question()
    {
        const auto open = Notifier::facade().getMediator<Question>(PopupMediators::INVITATION);
        return open ? int(open->invitation->gameID) : 0;
    }
    // Needs an open question. The answer is set before the drop, because the drop is what sends
    // it.
    static void choose(InvitationLVO::Answer answer)
    {
        Notifier::facade().getMediator<Question>(PopupMediators::INVITATION)->answer = answer;
        Notifier::facade().dropMediator(PopupMediators::INVITATION);
    }
    // joined() comes first, as the whereabouts take the table from _joinedGame; the status then
    // applies to that table.
    void comeTo(int gameId, int status)
    {
        joined(gameId);
        game->whereabouts.join(game->_joinedGame);
        game->whereabouts.become(status);
    }
};

}

// Accepting is not yet an answer: sysAcc goes out once he has a seat, and a mere REQUESTER has
// none. 9, who asks to the same table meanwhile, is answered along with 7.
TEST_F(Invitations, AreAcceptedOnceHeSitsThere)
{
    invites(7, 5);
    choose(InvitationLVO::Accepted);
    comeTo(5, Enum::GameUserStatus::REQUESTER);
    step(3000);
    EXPECT_EQ(posted(), "") << "he has no seat yet";
    invites(8, 6);
    EXPECT_EQ(question(), 6) << "others may ask him meanwhile";
    choose(InvitationLVO::Declined);
    EXPECT_EQ(posted(), "@8: sysDec#$#");
    invites(9, 5);
    EXPECT_EQ(question(), 0) << "he is there already";
    game->whereabouts.become(Enum::GameUserStatus::PLAYER);
    step(1000);
    EXPECT_THAT(posted(),
                testing::AllOf(testing::HasSubstr("@7: sysAcc#$#"), testing::HasSubstr("@9: sysAcc#$#")));

    // He has come to that table by himself while it was asked about.
    game->endVisit();
    // His no comes too late, as he already plays at 5, so 7 is told that he accepts. 8 gets a
    // reason instead of a plain refusal.
    invites(7, 5);
    invites(8, 6);
    comeTo(5, Enum::GameUserStatus::PLAYER);
    choose(InvitationLVO::Declined);
    EXPECT_EQ(posted(), "@8: sysDec#$#I could not sit down.") << "he has never seen that one";
    step(1000);
    EXPECT_EQ(posted(), "@7: sysAcc#$#");

    // The game has begun without him, or he finds its fee too high.
    game->endVisit();
    // He accepts but does not get to table 6, so the acceptance ends as a refusal with the reason.
    invites(7, 6);
    choose(InvitationLVO::Accepted);
    step(1000);
    EXPECT_EQ(posted(), "@7: sysDec#$#I could not sit down.");
}

// The open question keeps its table 5 while 7 asks to 6, 5 and 8 in turn; the latest, 8, is asked
// next. A no to 8 also settles the invitation to 6 that waits from the same friend.
TEST_F(Invitations, StayAsHeReadsThemWhenTheSameFriendAsksToAnotherTable)
{
    invites(7, 5);
    for (const int table : {6, 5, 8}) {
        invites(7, table);
        EXPECT_EQ(question(), 5);
    }
    EXPECT_EQ(posted(), "") << "he hasn't said anything yet";
    choose(InvitationLVO::NotAsked);
    pass(0);
    EXPECT_EQ(question(), 8) << "the friend has gone there";
    invites(7, 6);
    posted();
    choose(InvitationLVO::Declined);
    pass(0);
    EXPECT_EQ(question(), 0) << "he has said no to him";
    EXPECT_EQ(posted(), "@7: sysDec#$#");
}

// 9 changes to table 6 after asking to 5, so the answer for 5 goes to 7 and 8, and his new table
// is asked about next. If 5 is accepted instead, the waiting 6 is refused.
TEST_F(Invitations, ToOneTableAreOneQuestionWithOneAnswer)
{
    const auto ask = [this] {
        for (const int inviter : {7, 8, 9})
            invites(inviter, 5);
        EXPECT_EQ(question(), 5);
        EXPECT_EQ(posted(), "") << "he still thinks about it";
        // This one changes tables.
        invites(9, 6);
    };
    ask();
    choose(InvitationLVO::Declined);
    EXPECT_EQ(posted(), "@8: sysDec#$#, @7: sysDec#$#");
    pass(0);
    EXPECT_EQ(question(), 6);
    choose(InvitationLVO::Declined);
    posted();
    ask();
    choose(InvitationLVO::Accepted);
    EXPECT_EQ(posted(), "@9: sysDec#$#I could not sit down.");
    comeTo(5, Enum::GameUserStatus::PLAYER);
    step(1000);
    EXPECT_THAT(posted(), testing::AnyOf("@7: sysAcc#$#, @8: sysAcc#$#", "@8: sysAcc#$#, @7: sysAcc#$#"));
}

// With 7 a stranger and 8 a friend, the first answer closes the question for 7 alone, and the
// friend's invitation to the same table is asked about again.
TEST_F(Invitations, OfAFriendAreNotAnsweredByANoToAStranger)
{
    const auto bob = std::make_shared<FriendDTO>();
    bob->Id = 8;
    FriendsManager::instance().setFriendsList({std::make_shared<FriendModel>(bob)});
    for (const auto answer : {InvitationLVO::Declined, InvitationLVO::NotAsked}) {
        invites(7, 5);
        invites(8, 5);
        choose(answer);
        EXPECT_THAT(posted(),
                    testing::AllOf(testing::StartsWith("@7: "), testing::Not(testing::HasSubstr("@8"))));
        pass(0);
        EXPECT_EQ(question(), 5);
        choose(InvitationLVO::Declined);
        EXPECT_EQ(posted(), "@8: sysDec#$#");
    }
    FriendsManager::instance().setFriendsList({});
}

// NotAsked sends a reason and no plain refusal. Closed ends one table and keeps the friend's
// others: 5 from 8 is still asked after his 6 has closed, which after Declined it would not be.
TEST_F(Invitations, ThatHeHasNeverSeenAreNotCalledDeclined)
{
    invites(7, 5);
    invites(8, 6);
    EXPECT_EQ(question(), 5) << "he is asked one thing at a time";
    choose(InvitationLVO::NotAsked);
    EXPECT_EQ(posted(), "@7: sysDec#$#I could not sit down.");
    pass(0);
    EXPECT_EQ(question(), 6);
    invites(8, 5);
    choose(InvitationLVO::Closed);
    pass(0);
    EXPECT_EQ(question(), 5) << "only that table has closed";
    choose(InvitationLVO::NotAsked);
    posted();

    // At table 9 he is an onlooker, so the reason given is not that he plays, even though the game
    // has started.
    joined(9);
    game->whereabouts.watch(game->_joinedGame);
    Notifier::notify(NotifConst::GAM::START, QString("GAM"));
    invites(7, 5);
    EXPECT_EQ(posted(), "@7: sysDec#$#I could not sit down.") << "he doesn't play, he watches";
}

// Three rounds, because two real refusals would already keep a third question away. An
// interruption by the game must not count towards that.
TEST_F(Invitations, ThatHisGameHasInterruptedAreNoRefusals)
{
    for (const int table : {5, 6, 8}) {
        invites(7, table);
        ASSERT_EQ(question(), table) << "he has never said no";
        comeTo(9, Enum::GameUserStatus::PLAYER);
        game->setIsStarted(true);
        choose(InvitationLVO::Unanswered);
        EXPECT_EQ(posted(), "@7: sysDec#$#I am playing now.");
        game->endVisit();
    }
}

// A started game refuses both the open invitation and the waiting one. A COMPLETED game still
// counts as his until seeEnd(), after which he is asked again.
TEST_F(Invitations, ThatWaitAreNotAskedAboutOverAGame)
{
    invites(7, 5);
    invites(8, 6);
    comeTo(9, Enum::GameUserStatus::PLAYER);
    game->setIsStarted(true);
    choose(InvitationLVO::NotAsked);
    pass(0);
    EXPECT_EQ(question(), 0);
    EXPECT_EQ(posted(), "@8: sysDec#$#I am playing now., @7: sysDec#$#I am playing now.");

    game->setCurrentGameState(States::Game::COMPLETED);
    invites(7, 5);
    EXPECT_EQ(question(), 0) << "he has still to see who has won";
    EXPECT_EQ(posted(), "@7: sysDec#$#I am playing now.");
    game->whereabouts.seeEnd();
    invites(7, 5);
    invites(8, 6);
    choose(InvitationLVO::Declined);
    pass(0);
    EXPECT_EQ(question(), 6) << "that one is over";
    posted();
    choose(InvitationLVO::NotAsked);
    EXPECT_EQ(posted(), "@8: sysDec#$#I could not sit down.");
    invites(7, 5);
    game->whereabouts.watch(game->_joinedGame);
    Notifier::notify(NotifConst::GAM::START, QString("GAM"));
    choose(InvitationLVO::NotAsked);
    pass(0);
    EXPECT_EQ(question(), 0) << "he watches the next one";
}

// 500 senders ask to one table in a single notification; that makes one question and fewer than 10
// calls to the server, not 500 answers.
TEST_F(Invitations, OfACrowdAreNotAllAnswered)
{
    ModelList<PrivateChatMessageModel> crowd;
    for (int sender = 100; sender < 600; ++sender)
        crowd << told(sender, Me, "sysInv#$#7#$#5#$#East#$#Come!");
    Notifier::notify(NotifConst::MODEL::CHAT::PRIVATE_MESSAGES_UPDATED, crowd);
    EXPECT_EQ(question(), 5);
    EXPECT_THAT(server.calls(), testing::SizeIs(testing::Lt(10)));
}

// Two refusals of the same stranger, for 5 and 6, are enough: his third invitation is declined
// without a question. A friend is exempt, and for a stranger the rule has lapsed once step(300000)
// has passed.
TEST_F(Invitations, AreDeclinedUnseenFromWhoDoesNotTakeANo)
{
    const Heard lines{{NotifConst::MODEL::CHAT::PUBLIC_MESSAGE_ADD}};
    for (const int table : {5, 6}) {
        invites(7, table);
        ASSERT_EQ(question(), table);
        choose(InvitationLVO::Declined);
    }
    EXPECT_EQ(lines.body(NotifConst::MODEL::CHAT::PUBLIC_MESSAGE_ADD)->userId(), 7)
        << "his name leads to the menu in which he can be ignored";
    posted();
    invites(7, 8);
    EXPECT_EQ(question(), 0);
    EXPECT_EQ(posted(), "@7: sysDec#$#I could not sit down.");
    const auto bob = std::make_shared<FriendDTO>();
    bob->Id = 7;
    FriendsManager::instance().setFriendsList({std::make_shared<FriendModel>(bob)});
    invites(7, 8);
    EXPECT_EQ(question(), 8) << "a friend may ask again";
    choose(InvitationLVO::Declined);
    FriendsManager::instance().setFriendsList({});
    invites(7, 8);
    EXPECT_EQ(question(), 0);
    step(300000);
    invites(7, 8);
    EXPECT_EQ(question(), 8);
}
