/*
 * Plays two whole games between real clients and a server that lives in the test's own process.
 * Gathering starts this program again for each client and passes name, part and table in an
 * environment variable; the disabled Guest test reads them, plays by what its screen offers and
 * prints lines that begin with "told: ". Gathering collects these lines while time passes, and at
 * the end compares them with each other and with the server's records. The order of the passed
 * values and the wording of the lines are therefore an agreement between the two classes.
 */
#include "runningclient.h"

#include "chat/invitations/invitefriends.h"
#include "controls/popups/popuplayer.h"
#include "controls/screens/gamecontrollers.h"
#include "gamescreen/actions/blmenu.h"
#include "gamescreen/dialogs/chowchooserpopup.h"
#include "gamescreen/dialogs/replaceflowers.h"
#include "gamescreen/results/endgamepopup.h"
#include "gamescreen/waiting/waitinggame.h"
#include "lobby/popups/invitationpopup.h"
#include "lobby/popups/returntogame.h"
#include "localserver/game/match.h"
#include "localserver/users.h"
#include "play/controller/gameviewactions.h"
#include "play/controller/qelgamemediator.h"
#include "session/game/gameproxy.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"
#include "support/gameserver.h"
#include "table/space/spacemobileflex.h"

#include <QPointer>
#include <QProcess>

using namespace mj;

namespace {

namespace Say = MoveTypes::GAME;

/// Long enough for other processes to start on a busy machine, and for whole games.
constexpr int Longest = 120000;
/// For what is asked of the server once: its time for the answer is the server's real one.
constexpr Patience Calm{.ms = Longest};
/// For the game, which asks again.
constexpr Patience Brisk{.ms = Longest, .speed = 8};

/// How a client comes to the table. A process holds one client, so each of them is this program started
/// again.
enum class Part { Hosts, Accepts, Joins, StepsOut, Returns, Watches };

/// A person at a whole client, who knows what the screen shows and nothing else. The test that has started
/// her hears what she sees.
class Guest : public RunningClient
{
protected:
    // The leading line feed puts "told: " at the start of a line even if other output has left one
    // open. Output to a pipe is buffered, so without the flush the test would hear of it late.
    static void tell(const QString& what)
    {
        std::printf("\ntold: %s\n", qPrintable(what));
        std::fflush(stdout);
    }
    void enter(const QString& name)
    {
        ASSERT_TRUE(until([this] { return login(); }, Calm));
        // Each start-up adds the console.
        if (!qEnvironmentVariableIsSet("MAHJONG_LOG")) Log::removeAllTargets();
        // The condition acts as well as asks: whenever it is polled with the login screen there,
        // it signs in again.
        const auto hasEntered = [&] {
            // Whoever isn't let in at first tries again.
            if (!isSignedIn() && login()) signIn(name);
            return isSignedIn();
        };
        ASSERT_TRUE(until(hasEntered, Calm)) << alerts().join('|').toStdString();
    }
    // Looks once and returns null if no such popup is in the layer, so it suits conditions that
    // until repeats. popup waits for it instead. The layer keeps the object; callers get a plain
    // pointer.
    template <class V>
    V* openPopup() const
    {
        for (PopupView* one : application->popupLayer()->all())
            if (auto* wanted = qobject_cast<V*>(one)) return wanted;
        return nullptr;
    }
    /// The open popup of that class, once it is there.
    template <class V>
    V* popup() const
    {
        return until([this] { return openPopup<V>(); }, Calm) ? openPopup<V>() : nullptr;
    }
    static GameProxy& games() { return *Notifier::need<GameProxy>(); }
    // Null while no game is running. The pointer is fetched anew at each use, since the controller
    // goes away with its game.
    static QelGameMediator* controller()
    {
        return qobject_cast<QelGameMediator*>(GameControllers::running().get());
    }

    /// What people do in a waiting room until the game begins. An owner who gives the seats thinks of his
    /// friend before the computers. The last one to sit down may find that it has begun already.
    void wait()
    {
        // After PLAY_AGAIN the joined game can still be the finished one, whose id m_ended holds,
        // and it must not pass for the next. The room has to be closed too, not just the state
        // changed. Until then each poll lets ask take one step.
        const auto hasBegun = [&] {
            const auto table = games()._joinedGame;
            if (!table || table->gameID() == m_ended) return false;
            const bool isPlayed = games().currentGameState() == States::Game::PLAYING;
            auto* room = openPopup<WaitingGame>();
            if (room && !isPlayed) ask(*room);
            return isPlayed && !room;
        };
        ASSERT_TRUE(until(hasBegun, Brisk));
    }
    void host(int friendId)
    {
        auto* room = popup<WaitingGame>();
        ASSERT_TRUE(room);
        room->act(WaitingGame::INVITE);
        // The popup may be deleted while wait runs. QPointer then turns null, which the check at
        // the end counts as closed.
        const QPointer<InviteFriends> friends = popup<InviteFriends>();
        ASSERT_TRUE(friends);
        ASSERT_TRUE(until([&] { return !friends->friends().isEmpty(); }, Calm));
        friends->act(InviteFriends::INVITE, friendId);
        // The friend has to be at the table before wait begins to fill it; otherwise nobody would
        // be there to be preferred to the computers.
        ASSERT_TRUE(until([&] { return bool(games().getUserByID(friendId)); }, Calm));
        ASSERT_NO_FATAL_FAILURE(wait());
        EXPECT_FALSE(friends && friends->isOpen()) << "nothing of the waiting room stays over the game";
    }
    void accept()
    {
        auto* invitation = popup<InvitationPopup>();
        ASSERT_TRUE(invitation);
        EXPECT_EQ(invitation->caption(), "Ann has invited you to a game.");
        invitation->act(InvitationPopup::ACCEPT);
    }
    void comeBack()
    {
        auto* offer = popup<ReturnToGame>();
        ASSERT_TRUE(offer);
        offer->act(ReturnToGame::REJOIN);
    }

    /// One look at the table, and the move that it asks for.
    void play()
    {
        QelGameMediator* game = controller();
        // The controller can exist before its table and its view do. Returning is enough, as the
        // next poll looks again.
        if (!game || !game->gameTable || !game->_qelGameGUI) return;
        if (auto* flowers = dialog<ReplaceFlowers>(*game)) return flowers->choose(flowers->highestChoice());
        // A table counts as shown when no move is queued, paused or under way and the start timer
        // is off. Only then does the screen match the message number; a line told earlier would
        // differ from what other clients tell for that number.
        const bool isShown = game->movesArray().isEmpty() && !game->processMovesPaused() &&
                             !game->makingMove() && !game->isActiveStartGameTimer();
        if (!isShown || game->localDealState() != QelGameMediator::LOCAL_DEAL_ACTIVE) return;
        // After a return the client first asks for older messages, which its table has shown already.
        const bool isNew = std::exchange(m_game, game) != game;
        // Each message number is told once: with 12 seen and 14 arrived, 14 is told now and the
        // next poll is silent. A lower number, as a new game may bring, is stored without a word.
        if (std::exchange(m_seen, games().messageID()) < games().messageID() && !isNew)
            tell(QString("table %1/%2 %3")
                     .arg(games()._joinedGame->gameID())
                     .arg(m_seen)
                     .arg(look(*game->gameTable)));
        if (!game->waitingForNextMove()) move(*game);
    }
    /// Until the end, and reads the results.
    EndGamePopup* finish()
    {
        // Nothing else moves the game on for this client: until polls the condition, and each poll
        // is one call of play.
        const auto hasEnded = [this] {
            play();
            return controller() && controller()->gameIsEnded();
        };
        auto* results = until(hasEnded, Brisk) ? popup<EndGamePopup>() : nullptr;
        // An open popup isn't enough. It must hold results that are marked as the end of the game
        // and offer to close; a null popup simply never satisfies this.
        const auto areShown = [=] {
            return results && results->dto() && results->dto()->gameIsEnded && results->showsClose();
        };
        if (!until(areShown, Brisk)) return nullptr;
        QStringList points;
        for (const auto& line : results->dto()->gameResultsList)
            points << QString("%1:%2").arg(line.name).arg(line.points());
        // Sorted, because followGame builds the same line from the server's own order and the two
        // are compared as text.
        points.sort();
        m_ended = games()._joinedGame->gameID();
        tell(QString("results %1 %2").arg(m_ended).arg(points.join(' ')));
        return results;
    }
    /// He sees his balance as it is then.
    void leave()
    {
        // Asked before the click, while the controller is sure to be there. Leaving a running game
        // needs the confirming action below as well; a finished one doesn't.
        const bool isAsked = !controller()->gameIsEnded();
        // Listening starts before the click, so the account data that follows can't be missed. The
        // balance is told once the data have come and the controller is gone.
        Heard account{{NotifConst::MODEL::USER::USER_DATA_GET_SUCCESS}};
        Notifier::notify(NotifConst::MEDIATOR::LEAVE_GAME_CLICK);
        if (isAsked)
            controller()->_qelGameGUI->dispatch(ActionEvent(ActionEvent::ACTION, GameViewAction::LEAVE_GAME));
        ASSERT_TRUE(until([&] { return !controller() && !account.all().isEmpty(); }, Calm));
        tell(QString("owns %1").arg(Notifier::need<UserProxy>()->playerInfo()->account()->chips()));
    }
    // Discards made in the current game. The third one is the sign to step out or to give up, so
    // it is set back to zero before the second game.
    int thrown = 0;

private:
    // Takes at most one step per call, in this order: ask for a seat, start the full table, seat
    // somebody. The last is for the owner of a table whose host gives the seats; others return
    // before it.
    static void ask(WaitingGame& room)
    {
        const OnlineGameModel& table = *games()._joinedGame;
        if (room.btnRequestEnabled()) return room.act(WaitingGame::REQUEST);
        if (room.startButtonEnabled() && games().playersCount() == table.type().places)
            return room.act(WaitingGame::START);
        if (!table.hostSeat() || table.ownerID() != int(CoreSettings::myUserId)) return;
        QStringList free{"e", "s", "w", "n"};
        int people = 0, asks = -1;
        const auto userAt = [&](int row) {
            return static_cast<PlayerWaitingRenderer*>(room.gridDP()[row])->user();
        };
        const auto isPerson = [&](int row) { return int(userAt(row)->userId()) >= server::User::FirstId; };
        for (int row = 0; row < room.gridDP().size(); ++row) {
            const int status = userAt(row)->stateId();
            // The first who asks is noted, but a person replaces whoever was noted before. With a
            // computer in row 1 and Bob in row 2, asks goes from -1 to 1 and then to 2.
            if (status == Enum::GameUserStatus::REQUESTER && (asks < 0 || isPerson(row))) asks = row;
            if (status != Enum::GameUserStatus::PLAYER) continue;
            free.removeOne(userAt(row)->location());
            people += isPerson(row);
        }
        // A computer gets a seat only when two people are seated. While Ann sits alone, people is
        // 1 and she keeps waiting for her friend.
        if (asks < 0 || free.isEmpty() || (people < 2 && !isPerson(asks))) return;
        // The row is selected first, since the menu call names just the seat and not who gets it.
        room.userSelected(asks);
        room.seatMenu_Click(free.first());
    }
    /// What everybody may see.
    static QString look(Space& table)
    {
        // A seat reads like "e:Ann 13+0+2": concealed, melded and flower tiles. Location finds the
        // player on this screen, while the text names the real side, which has to be the same for
        // every client. Concealed tiles are merely counted, as the others can't know them.
        QStringList seats;
        for (const auto& player : games().players()) {
            const ::mj::Player& seat = *table.getPlayerBySide(player->location());
            seats << QString("%1:%2 %3+%4+%5")
                         .arg(player->realside(), player->userName())
                         .arg(seat.concealedArray().size())
                         .arg(seat.meldedArray().size())
                         .arg(seat.flowersArray().size());
        }
        // Sorting makes the order of the players irrelevant. The discards are added afterwards, so
        // their order does count in the comparison.
        seats.sort();
        for (const int tile : table.getDiscardTileIds())
            seats << QString::number(tile);
        return seats.join(' ');
    }
    template <class Dialog>
    static Dialog* dialog(const QelGameMediator& game)
    {
        for (Dialog* one : game._qelGameGUI->findChildren<Dialog*>(Qt::FindDirectChildrenOnly))
            if (one->isOpen()) return one;
        return nullptr;
    }
    void move(QelGameMediator& game)
    {
        // Choosing a chow can open this dialog, and a later call of play finds it here. It is
        // answered before the menu is looked at.
        if (auto* chows = dialog<ChowChooserPopup>(game)) return chows->choose(chows->chows().first());
        // Kongs and norths of one's own would count as discards at the server.
        const QList<Name> wins{Say::MAHJONG, Say::MAHJONG_SELF},
            claims{Say::MAHJONG, Say::KONG, Say::PUNG, Say::CHOW, Say::PASS};
        // The lists are in order of preference and the first word on offer is sent: with a pung
        // and a pass offered, the pung is taken. A player who must put down a tile considers
        // winning alone and otherwise goes on to the discard.
        const QStringList offered = game.turn().offered();
        for (const Name word : game.meMustPut() ? wins : claims)
            if (game.meMustSay() && offered.contains(word))
                return game.gameTable->dispatch(
                    ActionEvent(ActionEvent::ACTION, ActionMenu::MENU_CLICK, word.str()));
        if (!game.meMustPut()) return;
        TileRow hand = game.gameTable->getPlayerBySide("s")->concealedArray();
        // Locked tiles are taken out first, so that the choice below can't fall on one of them.
        hand.removeIf([](const GameTile* tile) { return tile->state() == GTile::STATES::LOCKED; });
        // Equal tiles count 4 each, and for ids below 40 a tile at most 2 away counts 1. In a hand
        // of 11, 12, 12 and 45 the first has 4+1+1=6, each 12 has 4+4+1=9 and 45 has 4, so 45 is
        // thrown. Each tile also counts itself, which adds the same 4 to all.
        const auto use = [&](const GameTile* tile) {
            int use = 0;
            for (const GameTile* other : hand)
                use +=
                    other->id() == tile->id() ? 4 : tile->id() < 40 && std::abs(other->id() - tile->id()) < 3;
            return use;
        };
        GameTile* spare = *std::min_element(hand.begin(), hand.end(),
                                            [&](auto* one, auto* other) { return use(one) < use(other); });
        game.gameTable->dispatch(EventExt(SpaceMobileFlex::TILE_CLICK, QVariant::fromValue(spare)));
        if (auto* menu = dialog<BLMenu>(game)) menu->choose(0);
        // A click that has started no move is no discard. Counting it would break the balance that
        // compare draws between told and recorded discards.
        if (!game.makingMove()) return;
        ++thrown;
        tell(QString("threw %1").arg(games()._joinedGame->gameID()));
    }

    // Compared by address and never followed, so it does no harm when the controller it pointed to
    // is gone.
    const QelGameMediator* m_game = nullptr;
    int m_seen = 0, m_ended = 0;
};

}

/// Run by the tests below only.
TEST_F(Guest, DISABLED_PlaysTwoGames)
{
    // Six values with spaces between them: address, name, part, table, the friend's id and the
    // name of the one who gives up. Their order is set in Gathering::start, and none of them may
    // contain a space.
    const QStringList given = qEnvironmentVariable("MAHJONG_GUEST").split(' ');
    ASSERT_EQ(given.size(), 6);
    const QString name = given[1];
    const Part part = Part(given[2].toInt());
    const int table = given[3].toInt();
    useServer(given[0]);
    start();
    ASSERT_NO_FATAL_FAILURE(enter(name));
    // Each part has its own way to the table: through the offer to return, through the invitation,
    // or by the table's number. Whoever doesn't wait in the room goes straight to finish, where
    // play does nothing until there is a game.
    if (part == Part::Returns) {
        ASSERT_NO_FATAL_FAILURE(comeBack());
    }
    if (part == Part::Accepts) {
        ASSERT_NO_FATAL_FAILURE(accept());
        ASSERT_NO_FATAL_FAILURE(wait());
    }
    if (part == Part::Watches) games().watch(0, table);
    if (part == Part::Hosts || part == Part::Joins || part == Part::StepsOut) games().join(0, table);
    if (part == Part::Hosts) {
        ASSERT_NO_FATAL_FAILURE(host(given[4].toInt()));
    }
    if (part == Part::StepsOut) {
        // The comma lets play act first and then asks for the count, so the client keeps playing
        // until its third discard. It then signs out in the middle of the game and takes its seat
        // again through the offer.
        ASSERT_TRUE(until([&] { return play(), thrown == 3; }, Brisk));
        signOut();
        ASSERT_NO_FATAL_FAILURE(enter(name));
        ASSERT_NO_FATAL_FAILURE(comeBack());
    }
    EndGamePopup* results = finish();
    ASSERT_TRUE(results);
    if (part == Part::Watches) return leave();

    results->act(EndGamePopup::PLAY_AGAIN);
    // This relies on finish having stored the ended game's id; without it the old table could be
    // taken for the new one.
    ASSERT_NO_FATAL_FAILURE(wait());
    thrown = 0;
    const bool givesUp = name == given[5];
    if (givesUp)
        ASSERT_TRUE(until([&] { return play(), thrown == 3; }, Brisk));
    else
        ASSERT_TRUE(finish());
    leave();
}

namespace {

/// Real clients at one table of a server that lives here.
class Gathering : public Fixture, public testing::WithParamInterface<std::pair<int, int>>
{
protected:
    struct Client {
        server::User* user;
        QProcess process;
        QStringList told;
    };

    Gathering()
    {
        for (const char* name : {"Ann", "Bob", "Cid", "Dee", "Eve"})
            real.signUp(name);
        // Only Ann gets a friend entered, because she is the one who picks Bob from the list of
        // friends.
        userOf("Ann").friends.insert(userOf("Bob").id());
        real.world().orders.take("seed=5&pace=100&intro=0&pause=3000&lobby=still");
        for (const int draws : {32, 32, 24, 24})
            real.world().orders.take(QString("length=%1").arg(draws));
    }
    server::User& userOf(const QString& name) { return *real.world().users.find(name); }
    server::Table& tableOf(int id) { return real.world().lobby.table(id); }
    // Null until the game at that table has begun, which is why the tests wait for it as a
    // condition.
    const server::Match* match(int id) { return tableOf(id).match(); }

    Client& start(const QString& name, Part part, int table)
    {
        // Each client has its own allocation, because QProcess can't be moved and the test holds
        // on to Bob's reference while further clients are added.
        Client& client = *clients.emplace_back(std::make_unique<Client>());
        client.user = &userOf(name);
        // Variables such as GTEST_FILTER or the sharding ones steer GoogleTest and would pass on
        // to the child, which could then skip the one test it is started for.
        auto environment = QProcessEnvironment::systemEnvironment();
        for (const QString& variable : environment.keys())
            if (variable.startsWith("GTEST_")) environment.remove(variable);
        // The friend's id is Bob's for every client, though only the host reads it. The last
        // player is the one who gives up; Eve isn't among the players, so her name never matches.
        const QStringList given{real.address(),
                                name,
                                QString::number(int(part)),
                                QString::number(table),
                                QString::number(userOf("Bob").id()),
                                players.last()};
        environment.insert("MAHJONG_GUEST", given.join(' '));
        client.process.setProcessEnvironment(environment);
        client.process.setProcessChannelMode(QProcess::MergedChannels);
        client.process.start(QCoreApplication::applicationFilePath(),
                             {"--gtest_also_run_disabled_tests", "--gtest_filter=Guest.DISABLED_*"});
        return client;
    }
    /// Lets time pass, and hears what the clients tell.
    template <class Condition>
    bool await(Condition holds)
    {
        const auto listen = [this] {
            // Whole lines only are read, so half a line stays in the process until the rest has
            // come. Told lines are kept without their six leading characters, GoogleTest's own
            // lines in brackets are dropped, and the rest is printed with the client's name.
            for (const auto& client : clients)
                while (client->process.canReadLine()) {
                    const QString line = QString::fromUtf8(client->process.readLine()).trimmed();
                    if (line.startsWith("told: "))
                        client->told << line.mid(6);
                    else if (!line.isEmpty() && !line.startsWith('['))
                        std::printf("%s: %s\n", qPrintable(client->user->name()), qPrintable(line));
                }
        };
        // GoogleTest programs end with 1 when a test has failed.
        const auto hasFailed = [](const auto& client) {
            return client->process.state() == QProcess::NotRunning && client->process.exitCode() == 1;
        };
        bool isSo = false;
        // A failed client also ends the waiting, so that the test doesn't sit out its full time.
        // isSo keeps the two endings apart: the result is true only if the condition itself held.
        return until(
                   [&] {
                       listen();
                       return (isSo = holds()) || std::any_of(clients.begin(), clients.end(), hasFailed);
                   },
                   {.ms = 2 * Longest, .speed = 2}) &&
               isSo;
    }

    // Counts over all messages of the table, since the server's record also covers what happened
    // before a client was started again.
    qsizetype thrownBy(const QString& name, int table)
    {
        const auto news = tableOf(table).messagesAfter(0);
        return std::count_if(news.begin(), news.end(), [&](const auto& message) {
            return message->Type == MoveTypes::ID::FROM_CONCEALED_TO_SLOT &&
                   message->UserId == userOf(name).id();
        });
    }
    /// Whoever plays keeps the seat until the end, and each discard is one that its player has made.
    void followGame(int table, const QStringList& those)
    {
        const auto hasLostSeat = [&](const QString& name) { return !tableOf(table).isSeated(userOf(name)); };
        ASSERT_TRUE(await(
            [&] { return match(table)->isOver() || std::any_of(those.begin(), those.end(), hasLostSeat); }));
        ASSERT_TRUE(match(table)->isOver()) << "somebody has lost a seat";
        // The key has the form that compare builds from a client's name and its line, for instance
        // "Bob threw 12". Each such line takes one off, and zero must be left. Bob's two processes
        // share his name, so their discards are added up.
        for (const QString& name : those)
            discards[QString("%1 threw %2").arg(name).arg(table)] = thrownBy(name, table);
        QStringList points;
        for (const auto& total : match(table)->totalPoints())
            points << QString("%1:%2").arg(total->UserName).arg(total->Points);
        points.sort();
        results << QString("results %1 %2").arg(table).arg(points.join(' '));
    }
    /// What the clients told agrees.
    void compare()
    {
        QMap<QString, QString> seen;
        int comparisons = 0;
        for (const auto& client : clients) {
            const std::string name = client->user->name().toStdString();
            for (const QString& what : client->told) {
                const QString word = what.section(' ', 0, 0);
                const QString thrower = client->user->name() + ' ' + what;
                if (discards.contains(thrower)) --discards[thrower];
                if (word == "results") {
                    EXPECT_TRUE(results.contains(what)) << name << ' ' << what.toStdString();
                }
                // The game that he has given up still costs him something, or brings it.
                if (word == "owns" && client->user->name() != players.last()) {
                    EXPECT_EQ(what.mid(5).toInt(), client->user->account().Chips) << name;
                }
                if (word != "table") continue;
                // The moment is table and message number, such as "12/40". The first client to
                // tell it sets the text, and whoever tells it later must have seen the same.
                const QString moment = what.section(' ', 1, 1);
                comparisons += seen.contains(moment);
                if (!seen.contains(moment)) seen[moment] = what;
                EXPECT_EQ(seen[moment].toStdString(), what.toStdString()) << name;
            }
        }
        // If no two clients had told the same moment, the check of the tables would have passed
        // without comparing anything.
        EXPECT_GT(comparisons, 5);
        for (const auto [thrower, more] : discards.asKeyValueRange())
            EXPECT_EQ(more, 0) << thrower.toStdString();
    }

    const QStringList players = QStringList{"Ann", "Bob", "Cid", "Dee"}.first(GetParam().first);
    // Members are destroyed in reverse order, so the client processes go before the server that
    // they talk to.
    TestServer real;
    std::vector<std::unique_ptr<Client>> clients;
    QStringList results;
    /// Those at the server without those that the clients tell.
    QMap<QString, qsizetype> discards;
};

}

TEST_P(Gathering, PlaysTwoWholeGames)
{
    server::Lobby& lobby = real.world().lobby;
    server::Table& table =
        lobby.add(lobby.tables(Enum::GameMode::Fun, GetParam().second).first()->emptyCopy());
    // The host gives the seats only in the game of two people, so the seating in ask is exercised
    // there and not in the game of four.
    table.change({{"Name", "Ann's table"},
                  {"Spectators", true},
                  {"HostSeat", GetParam().first == 2},
                  {"TimeLimit", 200},
                  {"EntryFee", 100},
                  {"RoundsCount", 1},
                  {"PlayTimeSec", 20}});
    // One more than the players, for Eve, who watches.
    table.expectedPeople = GetParam().first + 1;
    const int first = table.id();
    start("Ann", Part::Hosts, first);
    Client& bob = start("Bob", Part::Accepts, first);
    if (GetParam().first > 2) start("Cid", Part::StepsOut, first);
    if (GetParam().first > 3) start("Dee", Part::Joins, first);
    start("Eve", Part::Watches, first);
    ASSERT_TRUE(await([&] { return match(first); }));

    // Bob's client dies while the others play.
    ASSERT_TRUE(await([&] {
        // Bob's process is stopped when the server isn't waiting for his move. Otherwise a discard
        // might reach the server without being told, and the counts would no longer agree.
        const auto& play = match(first)->play();
        return thrownBy("Bob", first) >= 2 &&
               !play.board().hands[play.teller().seatOf(userOf("Bob").id())].isAwaited;
    }));
    bob.process.kill();
    ASSERT_TRUE(bob.process.waitForFinished());
    // The first process stays in the list, so that its lines still count; this one adds to them
    // under the same user.
    start("Bob", Part::Returns, first);
    ASSERT_NO_FATAL_FAILURE(followGame(first, players));

    // In the second game the last of them gives up.
    ASSERT_TRUE(await([&] { return table.nextId && match(table.nextId); }));
    const int second = table.nextId;
    for (const QString& name : players)
        EXPECT_TRUE(tableOf(second).isSeated(userOf(name))) << name.toStdString();
    // The last player is left out, since giving up costs him the seat and followGame would take
    // that for a failure. With two players it follows Ann alone.
    ASSERT_NO_FATAL_FAILURE(followGame(second, players.first(GetParam().first - 1)));
    ASSERT_TRUE(await([&] {
        return std::all_of(clients.begin(), clients.end(), [](const auto& client) {
            return client->process.state() == QProcess::NotRunning;
        });
    }));
    // Bob's first process was killed, so its exit code says nothing about a test.
    for (const auto& client : clients)
        if (client.get() != &bob) {
            EXPECT_EQ(client->process.exitCode(), 0) << client->user->name().toStdString();
        }
    compare();
}

// The first number is how many people play. With two of them the owner fills the other seats with
// computers; with four, everybody at the table is a client.
INSTANTIATE_TEST_SUITE_P(RealClients, Gathering,
                         testing::Values(std::pair(2, Enum::GameType::HK),
                                         std::pair(4, Enum::GameType::RCR)));
