/*
 * Checks what the chat's view models work out, without drawing anything. The scroll tests feed a
 * ChatDGS with sizes through measured, which takes the height of the content, that of the view
 * and, where given, that of the newest message, and compare the resulting position. The others
 * look at how ChatRow::of turns a message and its neighbour into a row, and at which changes a
 * contact's row reports.
 */
#include "chat/contacts/friendsandchatevent.h"
#include "chat/signedin.h"
#include "chat/views/chatdgs.h"
#include "remote/records/frienddto.h"

using namespace mj;

namespace {

class ChatViews : public SignedIn
{
protected:
    // The date is fixed, so that a tooltip with the time can be compared. The minute tells
    // messages apart.
    static ChatMessagePtr secret(int from, const QString& name, int minute = 0)
    {
        const auto record = std::make_shared<PrivateChatMessageDTO>();
        record->FromUserId = from;
        record->FromName = name;
        record->PostTime = QDateTime(QDate(2024, 5, 1), QTime(18, minute));
        return std::make_shared<PrivateChatMessageModel>(record);
    }
    static ChatMessagePtr open(int from, uint rank)
    {
        const auto record = std::make_shared<ChatMessageDTO>();
        record->UserId = from;
        const auto message = std::make_shared<ChatMessageModel>(record);
        message->playerRank = rank;
        return message;
    }
};

}

// The bottom is content less view: 1000 - 400 = 600. At the bottom the view follows new messages,
// above it the position is kept. Content of 300 in a view of 400 leaves nothing to scroll.
TEST_F(ChatViews, StayAtTheBottomUnlessThePlayerScrolledUp)
{
    ChatDGS view;
    view.setChat(ChatManager::getChat(5));
    view.measured(300, 400);
    view.wheelTurned(1);
    EXPECT_EQ(view.scrollValue(), 0);

    view.measured(1000, 400);
    EXPECT_EQ(view.scrollValue(), 600);
    view.wheelTurned(-1);
    EXPECT_EQ(view.scrollValue(), 600);
    view.wheelTurned(1);
    view.measured(1100, 400); // a new message
    // One turn of the wheel is 25, so 600 became 575. The view stays there, although the bottom is
    // now at 700.
    EXPECT_EQ(view.scrollValue(), 575);
    view.dragStarted();
    // 700 is the bottom of 1100 - 400, so he follows again and the next message takes him to 800.
    view.dragEnded(700);
    view.measured(1200, 400);
    EXPECT_EQ(view.scrollValue(), 800);
    view.dragStarted();
    view.measured(1300, 400);
    // While he holds the list it doesn't move under his finger, though the bottom is at 900.
    EXPECT_EQ(view.scrollValue(), 800);
}

// A newest message higher than the view is shown from its beginning: 1000 - 500 = 500, not the
// bottom at 800. Having read on to 750, he keeps his place when the view shrinks by 10. The next
// message starts at 1300 - 300 = 1000 and is led to in the same way.
TEST_F(ChatViews, LetALongMessageBeReadToItsEnd)
{
    ChatDGS view;
    view.setChat(ChatManager::getChat(5));
    view.measured(1000, 200, 500);
    EXPECT_EQ(view.scrollValue(), 500);
    view.dragStarted();
    view.dragEnded(750);
    view.measured(1000, 190, 500);
    EXPECT_EQ(view.scrollValue(), 750);
    view.measured(1300, 190, 300);
    EXPECT_EQ(view.scrollValue(), 1000) << "the next one";
}

TEST_F(ChatViews, FollowWhatIsSaidUntilThePlayerScrollsUp)
{
    ChatDGS view;
    view.setChat(ChatManager::getChat(5));
    view.measured(1000, 50, 100);
    // The first layout led to 1000 - 100 = 900. Since he hasn't scrolled himself, the new sizes
    // are followed to 1000 - 300 = 700.
    view.measured(1000, 200, 300);
    EXPECT_EQ(view.scrollValue(), 700) << "the first layout had not its full size";
    view.dragStarted();
    view.dragEnded(600);
    view.measured(1050, 200, 50);
    EXPECT_EQ(view.scrollValue(), 600);
    // A view of 500 has its bottom at 550, above his 600. That puts him at the end again, so the
    // next message is followed to 1150 - 500 = 650.
    view.measured(1050, 500, 50);
    view.measured(1150, 500, 100);
    EXPECT_EQ(view.scrollValue(), 650) << "the list has grown down to its end";
}

// Eight turns of the wheel lead up from 800 to 600, and a drag is still going on. Sending
// overrides both: the late end of the drag at 500 is ignored, and the next message is followed to
// 1050 - 200 = 850. The text is sent without its blank at the end.
TEST_F(ChatViews, LeadWhoWritesBackToWhatIsSaidNow)
{
    ChatDGS view;
    view.setChat(ChatManager::getChat(5));
    view.measured(1000, 200, 50);
    view.wheelTurned(8);
    view.dragStarted();
    view.messageInput().setText("You too ");
    view.send();
    view.dragEnded(500); // it rolls on until it is led elsewhere
    EXPECT_EQ(posted(), "@5: You too");
    view.measured(1050, 200, 50);
    EXPECT_EQ(view.scrollValue(), 850);

    view.messageInput().setText("  ");
    view.send();
    EXPECT_EQ(posted(), "") << "blanks say nothing";
    EXPECT_EQ(view.messageInput().text(), "");
}

// A row is judged together with the one before it, so the first has a changed author by itself.
// The third comes from another id but bears the same name, and it is the name that is shown.
TEST_F(ChatViews, SayHowAMessageIsShown)
{
    const QList<ChatMessagePtr> talk{secret(7, "ann"), secret(7, "ann"), secret(8, "ann"),
                                     secret(Me, "Me", 5)};
    const auto row = [&](int index) { return ChatRow::of(talk, index, Me); };
    EXPECT_TRUE(row(0).authorChanged);
    EXPECT_FALSE(row(1).authorChanged);
    EXPECT_FALSE(row(2).authorChanged); // goes by the name
    EXPECT_TRUE(row(3).authorChanged);
    EXPECT_EQ(row(0).nameLetter, "A");
    EXPECT_EQ(row(0).bgColor, QColor(0xc4e8d2));
    EXPECT_FALSE(row(0).isMine);
    EXPECT_EQ(row(3).bgColor, QColor(0xc5d6e7));
    EXPECT_TRUE(row(3).isMine);
    EXPECT_EQ(row(3).tooltip, "Me @18:05");

    // Rank 1 has an icon with a tooltip and rank 51 has none. User 1 is shown as the system.
    const QList<ChatMessagePtr> group{open(7, 1), open(7, 51), open(1, 0)};
    EXPECT_FALSE(ChatRow::of(group, 0, Me).playerRankIconTooltip.isEmpty());
    EXPECT_TRUE(ChatRow::of(group, 1, Me).playerRankIconTooltip.isEmpty());
    EXPECT_EQ(ChatRow::of(group, 2, Me).kind, "system");
}

// Runs of blanks and line breaks shrink to one blank and those at the ends go. A single no-break
// space within the text stays, as before the French question mark.
TEST_F(ChatViews, ShowNoMoreOfAMessageThanCanBeLaidOutAtOnce)
{
    const auto record = std::make_shared<PrivateChatMessageDTO>();
    record->FromName = QStringLiteral(u"🀄ann");
    const auto row = [&](const QString& text) {
        record->Message = text;
        return ChatRow::of({std::make_shared<PrivateChatMessageModel>(record)}, 0, Me);
    };
    EXPECT_EQ(row("Good\n\n\n luck ").text, "Good luck");
    EXPECT_EQ(row(QStringLiteral(u"Prêt\u2028\u00a0et toi\u00a0?\u00a0")).text,
              QStringLiteral(u"Prêt et toi\u00a0?"));
    // The tile takes two UTF-16 units, so the letter must not be just the first unit of the name.
    EXPECT_EQ(row("Good luck").nameLetter, QStringLiteral(u"🀄"));
    const QString longest(ChatRow::LongestText, 'a');
    EXPECT_EQ(row(longest).text, longest);
    EXPECT_EQ(row(longest + "bc").text, longest + QStringLiteral(u"…"));
    // One letter before the pairs makes the cut fall in the middle of a tile. That half is dropped
    // too, and the ellipsis brings the length back to LongestText, where the text above came to
    // one more.
    EXPECT_EQ(row("a" + QStringLiteral(u"🀄").repeated(5000)).text.size(), ChatRow::LongestText)
        << "no half characters";
}

TEST_F(ChatViews, TellWhatChangedInAContactRow)
{
    FriendAndChatModel row(7, "Ann");
    QStringList told;
    QObject::connect(&row, &Observable::fieldChanged, &row, [&](const QString& name) { told << name; });
    row.setChat(ChatManager::getChat(7));
    row.setChat(ChatManager::getChat(7));
    row.setChat(ChatManager::getChat(Chat::Public));
    EXPECT_TRUE(row.isPublicChat());
    row.setChat(nullptr);
    EXPECT_FALSE(row.isPublicChat());
    // The first chat tells of "chat", the same one again of nothing. Going to the public chat and
    // away from it tell of two fields each, isPublicChat first.
    EXPECT_EQ(told, (QStringList{"chat", "isPublicChat", "chat", "isPublicChat", "chat"}));

    EXPECT_TRUE(row.status().isNull());
    const auto record = std::make_shared<FriendDTO>();
    record->Status = "Online";
    row.setFriendModel(std::make_shared<FriendModel>(record));
    EXPECT_EQ(row.status(), "Online");
}
