/*
 * Shows the chat in a test window and works it with clicks, keys and drags. A test calls open for
 * the style and size, puts lines into the chat with write, which goes past the server, and then
 * waits with until or drawAfter for the rows to be laid out. It reads positions and texts from the
 * Qt Quick items or the state from the view. Much of it is about the list holding still for a
 * reader and following for everybody else.
 */
#include "chat/contacts/playeractions.h"
#include "chat/registration.h"
#include "chat/signedin.h"
#include "chat/views/chatdgs.h"
#include "controls/frame/mapplication.h"
#include "settings/config/coresettings.h"
#include "support/testwindow.h"

using namespace mj;

namespace {

/// The chat on a panel of the size that it has in the client.
class ChatWindow : public SignedIn
{
protected:
    // The window comes last, since it shows the application with the view already on its stage.
    // The style is given before that as well.
    void open(QSize size, const QString& style, int chatId)
    {
        registerChat();
        view.setStyleName(style);
        view.setChat(ChatManager::getChat(chatId));
        application.setStage(&view);
        application.setBgVisible(false);
        window.emplace(application, size);
        window->view().setColor(style.isEmpty() ? "#f3ead6" : "#0b2e25");
    }
    /// Rows are made and let go when the window is drawn.
    void drawAfter(double ms)
    {
        pass(ms);
        // The picture itself isn't needed: taking it makes the window draw. The events come after
        // it, as drawing causes some of them.
        window->picture();
        deliverEvents();
    }
    bool isAtBottom() const
    {
        const QQuickItem* list = window->find("scroller");
        // A list whose content fits into the view counts as not at the bottom, as does a missing
        // one. Tests that wait for the bottom must therefore write enough lines. Less than one
        // pixel off is accepted.
        const double hidden = list ? list->property("contentHeight").toDouble() - list->height() : 0;
        return hidden > 0 && std::abs(list->property("contentY").toDouble() - hidden) < 1;
    }
    /// Where that text stands on the screen.
    double place(const QString& text) const
    {
        const QQuickItem* item = window->find("=" + text);
        // Gives -1 for a text without a row, so a place is worth comparing only after it was found
        // to be positive.
        return item ? item->mapToScene({0, 0}).y() : -1;
    }
    // A line is the author's id, a blank and the text: "2 Good evening" is said by Ann, and 42
    // falls back to Me. The room matters for the public chat alone. All the lines are added in one
    // go.
    static void write(int chatId, const QStringList& lines, int room = 0)
    {
        QList<ChatMessagePtr> messages;
        for (const QString& line : lines) {
            const int author = line.section(' ', 0, 0).toInt();
            const QString name =
                QStringList{"", "System", "Ann", "Bartholomew the Magnificent"}.value(author, "Me");
            if (chatId == Chat::Public) {
                const auto record = std::make_shared<ChatMessageDTO>();
                record->UserId = author;
                record->UserName = name;
                record->ChatId = room;
                record->Message = line.section(' ', 1);
                record->PostTime = QDateTime::currentDateTime();
                messages.append(std::make_shared<ChatMessageModel>(record));
                messages.last()->playerRank = uint(author == 2 ? 1 : 0);
            } else {
                const auto record = std::make_shared<PrivateChatMessageDTO>();
                record->FromUserId = author;
                record->FromName = name;
                record->Message = line.section(' ', 1);
                record->PostTime = QDateTime::currentDateTime();
                messages.append(std::make_shared<PrivateChatMessageModel>(record));
            }
        }
        ChatManager::getChat(chatId)->addMessages(messages);
    }

    // Members die in reverse order: the window goes before the view that it shows, and the view
    // before the application.
    MApplication application;
    ChatDGS view;
    std::optional<TestWindow> window;
};

// The place in this list is the number in btnAuthor: 2 is the player's own line, 3 the system's, 4
// and 5 are Ann's.
const QStringList Talk{
    "2 Good evening, everybody!",
    "3 <b>Hello</b> Ann. Shall we play a round of four winds before the tournament starts?",
    "42 Count me in",
    "1 Paul has invited you to a game.",
    "2 Table East, room 3. I have reserved a seat for each of you, so just come along",
    "2 :-)"};

}

// Goes through the menu that opens on an author's name: writing to him, ignoring him, or neither.
// Own lines and those of the system open none.
TEST_F(ChatWindow, TakesAMessageToItsAuthor)
{
    open({1136, 640}, "inGame", Chat::Public);
    write(Chat::Public, Talk);
    QList<QString> actions;
    ChatManager::instance().listen<ChatEvent>(ChatEvent::USER_ACTION, &view, [&](ChatEvent& event) {
        const auto action = event.data().value<ChatUserAction>();
        actions << action.action + ' ' + action.chatMessage->userName();
    });

    ASSERT_TRUE(window->click("btnAuthor2"));
    EXPECT_TRUE(application.popupLayer()->all().isEmpty()) << "nobody talks to himself";
    ASSERT_TRUE(window->click("btnAuthor4"));
    ASSERT_TRUE(window->waitFor("menuItem1"));
    window->savePicture("chat-ingame.png");
    EXPECT_TRUE(window->click("menuItem1"));
    EXPECT_TRUE(until([&] { return !actions.isEmpty(); }));
    EXPECT_EQ(actions, QList{PlayerActions::WRITE_MESSAGE + QString(" Ann")});

    // Writing to Ann has put "Ann, " into the field and the focus with it, so the typed words
    // follow her name.
    window->type("I come");
    window->key(Qt::Key_Return);
    EXPECT_EQ(view.messageInput().text(), "");
    EXPECT_TRUE(until([this] { return server.count("Chat.PostMessage") > 0; }));
    EXPECT_EQ(posted(), "1: Ann, I come");

    // Whoever is insulted need not write to him first.
    ASSERT_TRUE(window->click("btnAuthor4"));
    ASSERT_TRUE(window->waitFor("menuItem2"));
    EXPECT_TRUE(window->click("menuItem2"));
    EXPECT_TRUE(until([&] { return actions.size() == 2; }));
    // Taken out of the list, so that the size of 1 at the end shows that the press beside the menu
    // chose nothing.
    EXPECT_EQ(actions.takeLast(), PlayerActions::ADD_IGNORE + QString(" Ann"));
    ASSERT_TRUE(window->click("=Paul has invited you to a game."));
    EXPECT_TRUE(application.popupLayer()->all().isEmpty()) << "the system is no player";

    // A press beside the menu only closes it.
    ASSERT_TRUE(window->click("btnAuthor4"));
    ASSERT_TRUE(window->waitFor("menuItem0"));
    window->clickAt({700, 20});
    EXPECT_TRUE(until([this] { return !window->find("menuItem0"); }));
    EXPECT_EQ(actions.size(), 1);
}

// A new message pushes the rows up, so that another author's button comes to lie under a finger
// already on its way. A row that has just arrived there must not answer the tap until EyeMs have
// passed.
TEST_F(ChatWindow, OpensNoMenuOfWhoHasJustComeUnderTheFinger)
{
    open({1136, 640}, "inGame", Chat::Public);
    write(Chat::Public, Talk);
    const QQuickItem* ann = window->waitFor("btnAuthor5");
    ASSERT_TRUE(ann);
    // The spot is noted on the screen, not in the row, because the row is about to move away from
    // it.
    const QPointF finger = ann->mapToScene({10, 10});
    const auto menus = [this] { return application.popupLayer()->all().size(); };
    write(Chat::Public, {"3 I come too"});
    drawAfter(50);
    // The rest proves something only if the new button lies exactly where Ann's was.
    ASSERT_EQ(window->find("btnAuthor6")->mapToScene({10, 10}), finger);
    window->clickAt(finger);
    EXPECT_EQ(menus(), 0) << "the tap was meant for Ann";
    drawAfter(Arrival::EyeMs);
    window->clickAt(finger);
    EXPECT_EQ(menus(), 1);

    MApplication::closeWith(Until::Question);
    EXPECT_TRUE(until([&] { return menus() == 0; })) << "the game waits for him";
}

// Of the typed "bc" only the b fits: LongestText - 1 and one more. A returned message is put
// before the draft regardless of the limit, with one sign between: LongestText + 1 + LongestText.
// The second round shows that the limit for typing still holds afterwards.
TEST_F(ChatWindow, LimitsWhatIsTypedButNotWhatComesBackUnsent)
{
    open({560, 640}, "", 3);
    const FormField& draft = view.messageInput();
    ASSERT_TRUE(window->click("messageInput"));
    for (int i = 0; i < 2; ++i) {
        view.chat()->draft.setText(QString(ChatRow::LongestText - 1, 'a'));
        window->type("bc");
        EXPECT_EQ(draft.text().size(), ChatRow::LongestText);
        view.chat()->returnMessage(QString(ChatRow::LongestText, 'd'));
        EXPECT_EQ(draft.text().size(), 2 * ChatRow::LongestText + 1);
        EXPECT_TRUE(draft.text().endsWith("ab"));
        view.send();
        EXPECT_EQ(draft.text(), "");
    }
}

// A drag away from the bottom stops the following, a drag back to it starts it again.
TEST_F(ChatWindow, AtTheTableFollowsAgainAfterADrag)
{
    open({560, 400}, "inGame", Chat::Public);
    write(Chat::Public, Talk);
    QQuickItem* list = window->waitFor("scroller");
    ASSERT_TRUE(list);
    const auto contentHeight = [&] { return list->property("contentHeight").toDouble(); };
    ASSERT_TRUE(until([this] { return isAtBottom(); }));
    // Pulling the content down by 200 shows earlier lines. The list may roll on, so its place is
    // judged when it has stopped moving.
    window->drag({400, 60}, {400, 260});
    ASSERT_TRUE(until([&] { return !list->property("moving").toBool(); }));
    EXPECT_FALSE(isAtBottom()) << "he reads what was said before";
    double before = contentHeight();
    write(Chat::Public, {"3 One more"});
    // Waits until the new row is part of the content. Before that, not being at the bottom would
    // say nothing about it.
    ASSERT_TRUE(until([&] { return contentHeight() > before; }));
    EXPECT_FALSE(isAtBottom());
    // How far one drag leads depends on the rolling, so it is repeated until the end is reached. A
    // failure recorded earlier ends the loop too.
    while (!isAtBottom() && !HasFailure()) {
        window->drag({400, 260}, {400, 60});
        ASSERT_TRUE(until([&] { return !list->property("moving").toBool(); }));
    }
    before = contentHeight();
    write(Chat::Public, {"3 And another"});
    EXPECT_TRUE(until([&] { return contentHeight() > before && isAtBottom(); }));
}

TEST_F(ChatWindow, StaysAtTheNewestMessage)
{
    open({560, 640}, "", 3);
    write(3, Talk);
    QQuickItem* list = window->waitFor("scroller");
    ASSERT_TRUE(list);
    EXPECT_TRUE(until([this] { return isAtBottom(); }));
    window->savePicture("chat-private.png");
    write(3, {"3 One more", "3 And another"});
    // The six lines of Talk and these two make 8.
    EXPECT_TRUE(until([&] { return view.messages()->count() == 8 && isAtBottom(); }));

    const QPointF middle = list->mapToScene({list->width() / 2, list->height() / 2});
    window->drag(middle, middle + QPointF(0, 200));
    ASSERT_TRUE(until([&] { return !list->property("moving").toBool(); }));
    const double place = list->property("contentY").toDouble();
    const double height = list->property("contentHeight").toDouble();
    write(3, {"3 He is reading above"});
    // The content must have grown first, and drawAfter leaves time for a late movement. Then the
    // position has to be the very same number.
    ASSERT_TRUE(until([&] { return list->property("contentHeight").toDouble() != height; }));
    drawAfter(300);
    EXPECT_EQ(list->property("contentY").toDouble(), place);
    EXPECT_FALSE(isAtBottom());
}

// A list that is built anew or shown again starts at the newest message, even if he had scrolled
// up before.
TEST_F(ChatWindow, OpensAnewAtTheNewestMessage)
{
    open({560, 400}, "inGame", Chat::Public);
    write(Chat::Public, Talk);
    ASSERT_TRUE(until([this] { return isAtBottom(); }));
    window->drag({400, 60}, {400, 260});
    // The window is 400 high, so beyond 400 the newest line is out of sight below its edge.
    ASSERT_TRUE(until([this] { return place(":-)") > 400; }));
    application.setStage(nullptr);
    // Drawing lets the old list go. The assertion makes sure that the one found afterwards is a
    // new one and not the old one still in place.
    drawAfter(50);
    ASSERT_FALSE(window->find("scroller"));
    application.setStage(&view);
    EXPECT_TRUE(until([this] { return isAtBottom(); }));

    // At the table it is only hidden when nobody writes.
    window->drag({400, 60}, {400, 260});
    ASSERT_TRUE(until([this] { return place(":-)") > 400; }));
    QQuickItem* list = window->find("scroller");
    // Here the list lives on and keeps its position, unlike above. The line arrives while nobody
    // can see it.
    list->setVisible(false);
    write(Chat::Public, {"3 One more"});
    drawAfter(50);
    list->setVisible(true);
    EXPECT_TRUE(until([this] { return isAtBottom(); }));
}

// The chat holds lines of both rooms and shows those of the current one. A change of room swaps
// the rows in either direction.
TEST_F(ChatWindow, ShowsOnlyWhatWasSaidInTheRoomWhereHeIs)
{
    open({560, 640}, "", Chat::Public);
    write(Chat::Public, {"2 Good evening, everybody!"}, 1);
    view.chat()->changeRoom(500);
    write(Chat::Public, {"2 She waits for a dragon"}, 500);
    EXPECT_TRUE(window->waitFor("=She waits for a dragon"));
    EXPECT_FALSE(window->find("=Good evening, everybody!"));
    // He leaves right after this line has come. Left behind in room 500, it must not keep the chat
    // unread once the lobby's line has been looked at.
    write(Chat::Public, {"2 It was a dragon"}, 500);
    view.chat()->changeRoom(1);
    EXPECT_TRUE(window->waitFor("=Good evening, everybody!"));
    EXPECT_FALSE(window->find("=She waits for a dragon"));
    drawAfter(50);
    drawAfter(1000);
    EXPECT_FALSE(view.chat()->hasUnreadMessages()) << "there is nothing more to read";
}

// A reader's line must stay where it is on the screen while rows vanish above it and arrive below
// it. Rows of different heights make an estimated position show as a jump. Both styles are tried.
TEST_F(ChatWindow, HoldsStillUnderWhoReadsWhatWasSaidBefore)
{
    for (const QString style : {"", "inGame"}) {
        open({560, 400}, style, Chat::Public);
        view.chat()->changeRoom(7);
        const QString longer = QString(" so many words that they need more than one line").repeated(3);
        QStringList lines;
        for (int i = 0; i < Chat::MAX_MESSAGES_COUNT; ++i)
            lines << QString(i < 80 && i % 2 ? "2 line%1" : "3 line%1").arg(i) + (i % 4 ? QString() : longer);
        // Those of another room aren't shown.
        write(Chat::Public, lines.mid(0, 5), 1);
        // With the five of room 1 the chat is full, so each further line costs an old one. It also
        // means that the rows in view don't begin with the chat's first message.
        write(Chat::Public, lines.mid(5), 7);
        ASSERT_TRUE(until([this] { return window->find("=line95") && isAtBottom(); }));
        view.wheelTurned(10);
        drawAfter(300);
        const double before = place("line93");
        ASSERT_TRUE(before > 0 && before < 400) << style.toStdString() << ' ' << before;
        for (int i = 0; i < 8; ++i) {
            write(Chat::Public, {"2 More" + longer}, 7);
            drawAfter(50);
            EXPECT_NEAR(place("line93"), before, 1) << style.toStdString() << ' ' << i;
        }
        // Ann is ignored: she has spoken above and below.
        view.chat()->removeIf([](const IChatMsgModel& message) {
            return dynamic_cast<const ChatMessageModel&>(message).userId() == 2;
        });
        drawAfter(50);
        EXPECT_NEAR(place("line93"), before, 1) << style.toStdString();
        // The window must be gone before the next round opens another one. The public chat is the
        // same object in both rounds, so its lines are removed as well.
        window.reset();
        application.setStage(nullptr);
        ChatManager::getChat(Chat::Public)->removeIf([](const IChatMsgModel&) { return true; });
    }
}

// The chat is filled to its limit, so one more line drops the oldest while its row may still be
// there. Drawing before and after that line lets the view make its rows and then let go of the one
// whose message has left the chat. The count stays at the limit.
TEST_F(ChatWindow, LetsItsOldestRowsGo)
{
    open({560, 640}, "", 3);
    write(3, QStringList(Chat::MAX_MESSAGES_COUNT, "3 Hello"));
    // Until then the chat itself holds them.
    ASSERT_TRUE(until([this] { return view.messages()->all().first()->read(); }));
    drawAfter(50);
    write(3, {"3 One more"});
    drawAfter(50);
    EXPECT_EQ(view.messages()->count(), Chat::MAX_MESSAGES_COUNT);
}
