/*
 * Plays at a table through its window: it asks the table where a tile, word or board is, waits
 * until that place stands still, and clicks there. The lookups of places run through `restingAt`,
 * and the waits through `await`, which fails the walk when its time is up. The state of the game
 * is read anew from the table and its mediator at each poll, so the class keeps nothing but the
 * walk. `join` comes first, then `start`, and after that the moves.
 */
#include "tableplayer.h"

#include "play/controller/qelgamemediator.h"
#include "session/game/jointable.h"
#include "settings/config/partnersettings.h"
#include "settings/vocabulary/notifconst.h"
#include "support/heard.h"
#include "support/until.h"
#include "table/space/spacemobileflex.h"

using namespace mj;

namespace {

/// An intro with its sweep, or a round of the other players, on a busy machine.
constexpr int tablePatienceMs = 90000;
/// What hasn't moved for so long stands still.
constexpr int restMs = 150;

}

SpaceMobileFlex& TablePlayer::table()
{
    return SpaceMobileFlex::getInstance();
}

QelGameMediator* TablePlayer::controller()
{
    // Each set of rules has a mediator name of its own, so the names are tried in turn and the
    // first one registered tells that a table is open.
    for (const char* rules : {"AM", "CO", "EC", "HK", "JM", "RCR", "SM", "TW", "WS"})
        if (const auto game = Notifier::facade().getMediator(
                QString("net.kelstrom.game.mahjong.view.mediators.MobileGameMediator_") + rules))
            return qobject_cast<QelGameMediator*>(game.get());
    return nullptr;
}

bool TablePlayer::isMyTurn()
{
    const QelGameMediator* game = controller();
    const GameTile* drawn = table().caretTile();
    // A drawn tile still on its way delays the turn, while no drawn tile at all doesn't. The start
    // timer must have run out and no move may be left in the queue.
    return game && (!drawn || drawn->tile3D.arrival.isOver()) && game->meMustPut() && game->meMustSay() &&
           !game->isActiveStartGameTimer() && game->movesArray().isEmpty();
}

QList<int> TablePlayer::hand(const QString& side)
{
    return table().getPlayerTileConcealedIds(side);
}

void TablePlayer::join(int gameType)
{
    using NotifConst::MODEL::GAME::GET_LIST_SUCCESS;
    if (!m_walk.driver().find("tableRow0")) {
        m_walk.click("GamesFun");
        m_walk.expect("tableRow0");
        // The hint may or may not come up, so its absence after this wait is no failure.
        if (m_walk.driver().waitFor("gotIt", 2000)) m_walk.click("gotIt");
        m_walk.expectGone("gotIt");
    }
    // Set up ahead of `getGames`, so that the answer can't come before anyone listens.
    const Heard lists({GET_LIST_SUCCESS});
    // A list with even one table of another game type counts as empty. Otherwise a late answer for
    // the tab shown before would end the wait, and the wrong table would be joined.
    const auto listed = [&] {
        const auto tables =
            lists.all().isEmpty() ? ModelList<OnlineGameModel>() : lists.body(GET_LIST_SUCCESS);
        return std::any_of(tables.begin(), tables.end(),
                           [&](const auto& one) { return one->gameTypeId() != gameType; })
                   ? ModelList<OnlineGameModel>()
                   : tables;
    };
    const int tab = PartnerSettings::getInstance().gameTypeTabs()->getIndex(gameType);
    if (tab >= 0) chooseTab(tab, gameType);
    // The screen asks for nothing when it shows that tab already.
    Notifier::need<GameProxy>()->getGames(Enum::GameMode::Fun, gameType, 0);
    await("the tables", [&] { return !listed().isEmpty(); });
    tab >= 0 ? m_walk.click("joinTable0") : joinTable(*listed().first());
    // Both are asked for, as the mediator can be there while its `gameTable` is still unset.
    await("the table", [] { return controller() && controller()->gameTable; });
}

void TablePlayer::chooseTab(int index, int gameType)
{
    if (!m_walk.driver().find("typesList")) m_walk.click("cbtnGameTypes");
    m_walk.expect("typesList");
    const int centred = 1;
    // An item view creates its entries only around the part it shows, so a distant one has to be
    // scrolled in before it can be found and clicked.
    QMetaObject::invokeMethod(m_walk.driver().find("typesList"), "positionViewAtIndex", Q_ARG(int, index),
                              Q_ARG(int, centred));
    m_walk.click(QString("gameType%1").arg(gameType));
}

void TablePlayer::start()
{
    await("company", [this] {
        // The button is looked up afresh at each poll, which also covers the time before it
        // exists.
        const QQuickItem* button = m_walk.driver().find("btnStartGame");
        return button && button->isEnabled();
    });
    m_walk.click("btnStartGame");
}

void TablePlayer::practise(int gameType)
{
    m_walk.control("table=PracticeLevel:1");
    join(gameType);
    m_walk.click("closeTips");
    passUntilMyTurn();
}

void TablePlayer::leave()
{
    m_walk.click("rightMenu");
    m_walk.click("rlm_leave");
    m_walk.expect("warnMessage");
    m_walk.click("btnYes");
    // The table has to be gone before the list is looked for.
    await("the lobby", [] { return !controller(); });
    m_walk.expect("tableRow0");
}

void TablePlayer::await(const QString& what, const std::function<bool()>& holds)
{
    if (!until(holds, {.ms = tablePatienceMs})) m_walk.fail("waited in vain for " + what);
}

void TablePlayer::awaitTurn()
{
    await("my turn", isMyTurn);
}

void TablePlayer::passUntilMyTurn()
{
    const auto mayPass = [] { return !table().wordArea("pass").isEmpty(); };
    while (true) {
        // The turn is tested before the claim: when both hold, the method returns without passing.
        await("my turn or a claim", [&] { return isMyTurn() || mayPass(); });
        if (isMyTurn()) return;
        say("pass");
        // Without this wait the next round of the loop could still see the old word and pass a
        // second time.
        await("the end of the claim", std::not_fn(mayPass));
    }
}

void TablePlayer::awaitResults()
{
    // The boxes are awaited one after another, and each must have rested for `restMs` of its own.
    for (const auto& player : Notifier::need<GameProxy>()->playersShown())
        areaAt("the results",
               [&] { return table().areaOf(table().gameResults.playerBox(player->location())); });
}

void TablePlayer::awaitPlayAgain()
{
    areaAt("the offer to play again", [] { return table().areaOf(&table().gameResults.playAgain); });
}

void TablePlayer::awaitWord(const QString& move)
{
    areaAt("the word " + move, [&] { return table().wordArea(move); });
}

// Polls `find` and returns the place in window coordinates once it has kept still for longer than
// `restMs` and the table takes a tap there. A place that vanishes meanwhile starts the wait over.
QPointF TablePlayer::restingAt(const QString& what, const std::function<std::optional<QPointF>()>& find)
{
    std::optional<QPointF> last;
    double since = 0;
    await(what, [&] {
        const auto now = find();
        // `last` stays where the rest began, so a slow drift adds up and is noticed. From (100,
        // 50) to (101, 51) the distance is 2 and the clock runs on; at (102, 51) it is 3 and the
        // clock starts again.
        if (!now || !last || (*now - *last).manhattanLength() > 2) {
            last = now;
            since = Scheduler::now();
        }
        // The client loses taps on what has only just appeared.
        return last && Scheduler::now() - since > restMs && table().takesTap(*last);
    });
    // The table reckons from the corner of its own view, the driver from that of the window.
    return table().viewRect().topLeft() + *last;
}

QPointF TablePlayer::areaAt(const QString& what, const std::function<QRectF()>& area)
{
    return restingAt(what, [&] {
        const QRectF seen = area();
        // An empty rectangle means that the thing isn't shown yet, and the wait goes on.
        return seen.isEmpty() ? std::nullopt : std::optional(seen.center());
    });
}

QPointF TablePlayer::tileAt(const QString& side, const std::function<bool(const GameTile&)>& isIt)
{
    return restingAt("a tile to touch", [&]() -> std::optional<QPointF> {
        const Player& seat = *table().getPlayerBySide(side);
        // Takes the first match whose projected middle also leads back to the same tile. One
        // hidden behind another is skipped, since a click there would hit its neighbour.
        for (const GameTile* tile : seat.concealedArray() + seat.meldedArray()) {
            const TilePosition& at = tile->tile3D.position();
            const QPointF pixel = table().project(Point3D{at.x, at.y, at.z} + table().container.position);
            if (isIt(*tile) && table().tileAt(pixel) == tile) return pixel;
        }
        return {};
    });
}

QPointF TablePlayer::tileAt(int kind)
{
    return tileAt("s", [kind](const GameTile& tile) {
        // The search covers melds too, so the type keeps a melded tile of the same kind out.
        return tile.id() == kind && tile.type() == GTile::TYPES::CONCEALED;
    });
}

void TablePlayer::tapMelded(const QString& side, int fullId, int times)
{
    const QPointF at = tileAt(side, [fullId](const GameTile& tile) {
        return tile.fullId() == fullId && tile.type() == GTile::TYPES::MELDED;
    });
    // A slow frame between two clicks would make two single ones of them.
    for (int i = 1; i < times; ++i) {
        table().pointerPressed(at - table().viewRect().topLeft());
        table().pointerReleased(at - table().viewRect().topLeft());
    }
    m_walk.driver().clickAt(at);
}

void TablePlayer::tap(int kind)
{
    m_walk.driver().clickAt(tileAt(kind));
}

void TablePlayer::discard(int kind)
{
    awaitTurn();
    // Counted before the tap, because the hand may hold several of a kind: with two of them, the
    // discard is done when one is left.
    const auto held = hand().count(kind);
    tap(kind);
    await(QString("the discard of %1").arg(kind), [&] { return hand().count(kind) < held; });
}

void TablePlayer::drag(int kind, int toKind)
{
    const QPointF from = tileAt(kind);
    m_walk.driver().drag(from, tileAt(toKind));
}

void TablePlayer::say(const QString& move)
{
    m_walk.driver().clickAt(areaAt("the word " + move, [&] { return table().wordArea(move); }));
}

void TablePlayer::touch(const Touchable& board)
{
    m_walk.driver().clickAt(areaAt("a board", [&] { return table().areaOf(&board); }));
}
