/*
 * Runs a tape against the real client with a fake server and a clock that is stepped by hand. The
 * constructor prepares the server's answers and seats the players; play then moves the limit
 * m_lastLine forward from stop to stop. The client's own polls end in answerPoll, which gives out
 * messages up to that limit, and playUpTo steps the clock until the client has worked them off.
 * Only then is the table compared with the expectation. Mismatches and logged errors gather in
 * m_failures, and the tape goes on after them; only a queue that stands still ends it.
 */
#include "tapes/tapeplayer.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/screens/gamecontrollers.h"
#include "gamescreen/frame/qelgameview.h"
#include "models/requests/gamerequests.h"
#include "remote/records/gamemessagesdto.h"
#include "remote/records/userinfostoredto.h"
#include "session/chat/chatproxy.h"
#include "session/game/gamcontrollermediator.h"
#include "session/game/jackpotproxy.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "table/space/spacemobileflex.h"

#include <QCoreApplication>

namespace mj {

namespace {

constexpr double StepMs = 50;
/// Longer than any one message keeps the queue, the sweep between two deals included.
constexpr double StuckMs = 120000;

/// Tells of all that the client logs as an error; the table says in this way that a tile was not there.
class Errors : public LogTarget
{
public:
    explicit Errors(std::function<void(const QString&)> tell)
        : m_tell(std::move(tell))
    {
    }
    void write(const LogLine& line) override
    {
        // A line of a lower level counts as well when its text contains ERROR. Only its first line
        // is passed on, so that a failure stays on one line.
        if (line.level >= LogLevel::Error || line.message.contains("ERROR"))
            m_tell(line.message.section('\n', 0, 0));
    }

private:
    std::function<void(const QString&)> m_tell;
};

// A closed tile becomes 0. From other full ids the hundreds digit is taken away: 425 gives 25, and
// 1225 would give 1025.
QList<int> numbersOf(const TileRow& row)
{
    QList<int> numbers;
    for (const GameTile* tile : row)
        numbers << (tile->id() == GTile::CLOSED ? 0 : tile->fullId() - 100 * (tile->fullId() / 100 % 10));
    return numbers;
}

QString textOf(const QList<int>& numbers)
{
    QStringList texts;
    for (const int number : numbers)
        texts << QString::number(number);
    return '[' + texts.join(' ') + ']';
}

}

TapePlayer::TapePlayer(Tape tape, quint32 seed)
    : m_tape(std::move(tape))
    , m_cuts(seed)
{
    // The order matters: sitDown already asks the server for the user, and the log target uses
    // m_controller, which sitDown sets.
    answerCalls();
    sitDown();
    Log::addTarget(std::make_shared<Errors>([this](const QString& error) {
        fail(m_controller->processMovePeek(), "could not be played: " + error);
    }));
}

TapePlayer::~TapePlayer()
{
    // The target's callback holds this player, so it goes before the mediators and proxies, whose
    // end might still log something. The facade is shared and would otherwise keep them beyond
    // this player.
    Log::removeAllTargets();
    Notifier::facade().dropAllMediators();
    Notifier::facade().dropAllProxies();
}

void TapePlayer::answerCalls()
{
    const auto me = std::make_shared<UserInfoStoreDTO>();
    me->UserId = m_tape.me;
    me->Account = std::make_shared<UserAccountDTO>();
    me->Settings = std::make_shared<UserSettingsDTO>();
    me->Settings->FlashUI = std::make_shared<FlashUIDTO>();
    m_server.on("User.GetInfo", [me](const QVariantList&) { return FakeServer::result(RecordPtr(me)); });
    m_server.on("Game.GetTotalPoints",
                [](const QVariantList&) { return FakeServer::result(QVariantList()); });
    m_server.on("Game.Gam",
                [this](const QVariantList& arguments) { return answerPoll(arguments[3].toInt()); });
}

/// As the waiting room leaves it when the game starts.
void TapePlayer::sitDown()
{
    auto& facade = Notifier::facade();
    const auto user = std::make_shared<UserProxy>();
    user->setSessionKey("key");
    facade.addProxy(user);
    facade.addProxy(m_game);
    facade.addProxy(std::make_shared<ChatProxy>());
    facade.addProxy(std::make_shared<JackpotProxy>());
    facade.addMediator(std::make_shared<GamControllerMediator>());
    user->getInfo("key");
    // Lets what is due at once run, without moving the clock, before the table is built.
    Scheduler::advance(0);

    const auto table = std::make_shared<OnlineGameDTO>();
    table->RoomId = table->GameId = 1;
    table->GameTypeId = m_tape.gameType;
    table->Flowers = m_tape.gameType == Enum::GameType::CO;
    table->TimeLimit = 10;
    m_game->_joinedGame = std::make_shared<OnlineGameModel>(table);
    m_game->whereabouts.become(Enum::GameUserStatus::PLAYER);
    for (const auto& [wind, id] : m_tape.seats.toStdMap()) {
        const auto player = std::make_shared<GameUserInfoModel>();
        player->setUserId(id);
        player->setUserName(QString("Player %1").arg(id));
        player->setStateId(Enum::GameUserStatus::PLAYER);
        player->setRealside(wind);
        player->setLocation(wind);
        m_game->addUser(player);
        m_game->addPlayer(player);
    }

    GameControllers::start(m_tape.gameType, nullptr);
    m_controller = std::dynamic_pointer_cast<QelGameMediator>(GameControllers::running());
    Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, new QelGameView(&m_application));
    m_game->setIsStarted(true);
    Notifier::notify(NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED, {});
}

// Gives the messages after lastId up to m_lastLine, so the client learns nothing from beyond the
// current stop. On average three polls in four are limited to between 1 and 11 messages, and the
// fourth has no limit. The numbers come from the seed, so a run can be repeated with the same
// cuts.
QVariant TapePlayer::answerPoll(int lastId)
{
    const auto news = std::make_shared<GameMessagesDTO>();
    // Mostly a few messages, now and then all that there are.
    const int most = m_cuts.bounded(4) ? m_cuts.bounded(1, 12) : std::numeric_limits<int>::max();
    for (const Tape::Item& item : m_tape.items) {
        // Items are in the order of their lines, so the first one beyond the limit ends the
        // search.
        if (item.line > m_lastLine || news->Game.size() == most) break;
        if (item.line <= lastId || !item.isMessage()) continue;
        const auto message = std::make_shared<GameMessageDTO>();
        message->Id = item.line;
        message->UserId = item.user;
        message->Type = item.code;
        message->Message = item.text;
        news->Game << message;
    }
    return FakeServer::result(RecordPtr(news));
}

// Stops at each expectation and at each discard of the viewer. All messages before the discard
// have been played by then, but not the discard itself, so the client has to be waiting for the
// viewer's tile.
QStringList TapePlayer::play()
{
    for (qsizetype i = 0; i < m_tape.items.size(); ++i) {
        const Tape::Item& item = m_tape.items[i];
        const bool isMyDiscard = item.code == MoveTypes::ID::FROM_CONCEALED_TO_SLOT && item.user == m_tape.me;
        if (item.isMessage() && !isMyDiscard) continue;
        if (!playUpTo(i)) return m_failures;
        if (!item.isMessage())
            check(item);
        else if (!m_controller->meMustPut() || m_controller->userIdMoveNow() != m_tape.me)
            fail(item.line, "the viewer is not prompted for this discard");
    }
    // Plays what follows the last stop, where errors can still be logged.
    playUpTo(m_tape.items.size());
    return m_failures;
}

bool TapePlayer::playUpTo(qsizetype item)
{
    while (item > 0 && !m_tape.items[item - 1].isMessage())
        --item;
    m_lastLine = item ? m_tape.items[item - 1].line : 0;
    int played = m_controller->processMovePeek();
    double idleMs = 0;
    // Both conditions are needed: the last message has to be fetched, and the queue of moves has
    // to be empty.
    while (m_game->messageID() < m_lastLine || !m_controller->movesArray().isEmpty()) {
        Scheduler::advance(StepMs);
        const int now = m_controller->processMovePeek();
        // Each change of the played message sets the idle time back to 0. At 50 ms a step, 2400
        // steps without a change make the queue count as stuck.
        idleMs = std::exchange(played, now) == now ? idleMs + StepMs : 0;
        if (idleMs < StuckMs) continue;
        fail(played, "the queue stands still after this message");
        return false;
    }
    m_server.forgetCalls();
    // No event loop runs here, so objects given to deleteLater would pile up over the tape unless
    // their events are sent by hand.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    return true;
}

// A Failure from shown, such as that for an unknown zone, is noted for this line and does not end
// the tape.
void TapePlayer::check(const Tape::Item& expectation)
{
    try {
        const QString is = textOf(shown(expectation)), expected = textOf(expectation.numbers);
        if (is != expected) fail(expectation.line, expectation.zone + " is " + is + ", expected " + expected);
    } catch (const Failure& failure) {
        fail(expectation.line, failure.message());
    }
}

QList<int> TapePlayer::shown(const Tape::Item& expectation) const
{
    const SpaceMobileFlex& table = SpaceMobileFlex::getInstance();
    if (expectation.zone == "wall") return {10 * table.tilesCounter.tens() + table.tilesCounter.units()};
    // Read anew for each expectation, because the tape names a user, not the side where he sits.
    const QString side = m_game->getPlayerByID(expectation.user)->location();
    if (expectation.zone == "discards") return numbersOf(table.discardsOf(side));
    if (expectation.zone != "hand" && expectation.zone != "melds") throw Failure("no zone of the table");
    const Player& seat = *table.getPlayerBySide(side);
    QList<int> tiles = numbersOf(expectation.zone == "hand" ? seat.concealedArray()
                                                            : seat.meldedArray() + seat.flowersArray());
    // Hand and melds are compared in ascending order, closed tiles first as 0, so a tape has to
    // list them in this way. Discards returned above keep the order of the table.
    std::sort(tiles.begin(), tiles.end());
    return tiles;
}

void TapePlayer::fail(int line, const QString& what)
{
    m_failures << QString("%1: %2").arg(line).arg(what);
}

}
