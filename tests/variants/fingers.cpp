/*
 * Plays one seat through the client's own table and dialogs, and compares what the client shows
 * with the state of the server's board. The two fault checks touch nothing: they return a text for
 * the first mismatch, or an empty one. A move goes from choose, which picks it from the server's
 * rules and offers, to make, which turns it into words, taps and dialog choices. The flowers and
 * the Charleston have dialogs of their own and skip that path. The board and the hand are
 * references into the running play, so each call reads the state of the moment. A gesture that
 * can't be carried out throws Failure.
 */
#include "fingers.h"

#include "controls/popups/mpanel.h"
#include "gamescreen/actions/blmenu.h"
#include "gamescreen/dialogs/charlestonepopup.h"
#include "gamescreen/dialogs/chowchooserpopup.h"
#include "gamescreen/dialogs/kongchooserpopup.h"
#include "gamescreen/dialogs/replaceflowers.h"
#include "localserver/play/offers.h"
#include "play/controller/gameviewactions.h"
#include "play/controller/qelgamemediator.h"
#include "session/game/gameproxy.h"
#include "settings/vocabulary/events.h"
#include "table/space/spacemobileflex.h"

#include <QRandomGenerator>

namespace mj {

namespace {

namespace Say = MoveTypes::GAME;
using Phase = server::Board::Phase;

/// The places of the items in the menu of a flower, a north or a joker.
enum MenuItem { DiscardAside = 0, ReplaceAside = 1, ChangeJoker = 0, DiscardJoker = 1 };

}

// A closed dialog can still be a child of the GUI, so finding one is not enough and isOpen
// decides.
template <class Dialog>
Dialog* Fingers::open() const
{
    for (Dialog* dialog : m_controller._qelGameGUI->findChildren<Dialog*>(Qt::FindDirectChildrenOnly))
        if (dialog->isOpen()) return dialog;
    return nullptr;
}

// Turns a missing dialog into a Failure that names its class, so callers may use the reference
// without a test of their own.
template <class Dialog>
Dialog& Fingers::need() const
{
    if (!open<Dialog>()) throw Failure(QString(Dialog::staticMetaObject.className()) + " is not open");
    return *open<Dialog>();
}

// Translates the server's offers into the words on the buttons, sorted so that promptFault can
// compare whole lists. The offers pass, chow1, chow3 and pung become chow, pass, pung.
QStringList Fingers::expectedWords() const
{
    // In the other phases a dialog asks him, or nobody does, so no words are expected there.
    QStringList words = m_hand.isAwaited && (m_board.phase == Phase::Turn || m_board.phase == Phase::Window)
                            ? m_hand.offers
                            : QStringList();
    for (QString& word : words) {
        if (word.startsWith(Say::CHOW.str())) word = Say::CHOW;
        if (word == Say::KONG_SELF) word = Say::KONG;
        // Japanese tables have a separate word for a win by one's own draw; elsewhere one button
        // serves both wins. make has the same condition and must change together with this one.
        if (word == Say::MAHJONG_SELF && !m_board.variant.isJapanese()) word = Say::MAHJONG;
    }
    // Several chows, or a kong of each sort, have by now become the same word, but there is one
    // button for it.
    words.removeDuplicates();
    words.sort();
    return words;
}

// Goes from the words to the dialogs and then to the right to discard, and returns at the first
// fault. The order matters: the later checks take for granted that he is awaited.
QString Fingers::promptFault() const
{
    QStringList words;
    for (const Name word : {Say::PASS, Say::CHOW, Say::PUNG, Say::KONG, Say::QIUNT, Say::SEXTET, Say::MAHJONG,
                            Say::MAHJONG_SELF, Say::READY, Say::USER_DECLARE_DRAW})
        if (const auto* button = m_controller.gameTable->gameActions.button(word);
            button && m_controller.gameTable->gameActions.visible && button->active())
            words << word;
    words.sort();
    const ShownTurn& shown = m_controller._qelGameGUI->turn();
    // Who has come back to a claim, and so sees no clock, isn't told that he has answered it already. When
    // his time is over the words stay until the others have answered.
    const bool isAnswered =
        !m_hand.isAwaited && words.contains(Say::PASS) && (!shown.time.isKnown() || shown.time.isOver());
    QStringList expected = expectedWords();
    // A win and a declared draw are excused here, as he may come back without being told of them.
    if (m_hand.isAwaited && !shown.tries.isEmpty()) {
        // He has come back, and nobody has told him what is on offer: he may pass, and try the rest by the
        // keys.
        for (const QString& word : std::as_const(expected))
            if (!(shown.offered + shown.tries).contains(word) && !word.startsWith(Say::MAHJONG.str()) &&
                word != Say::USER_DECLARE_DRAW)
                return word + " can't be tried";
        // What he must find out by trying has no active button, so the server's list is replaced
        // by what can be shown: a pass in a window, nothing in a turn.
        expected = m_board.phase == Phase::Window ? QStringList{Say::PASS} : QStringList();
    }
    if (words != expected && !isAnswered)
        return QString("the words are [%1] and should be [%2]").arg(words.join(' '), expected.join(' '));
    // Who is not awaited has no dialog or discard to be asked for, so the rest would report false
    // faults.
    if (!m_hand.isAwaited) return {};

    if (m_board.phase == Phase::Flowers)
        return open<ReplaceFlowers>() ? "" : "he is not asked for his flowers";
    if (m_board.phase == Phase::Charleston) {
        const CharlestonePopup* popup = open<CharlestonePopup>();
        // The second and third states have popups of their own type; every other state of this
        // phase counts as type 1.
        const int type = m_board.state == Enum::DealState::WAIT_FOR_CHARLESTONE_2   ? 2
                         : m_board.state == Enum::DealState::WAIT_FOR_CHARLESTONE_3 ? 3
                                                                                    : 1;
        return popup && popup->type() == type ? "" : "the Charleston does not ask him";
    }
    if (m_controller.isActiveStartGameTimer()) return "he may not move yet";
    // The server's turn alone is not enough: the client must also be neither waiting for the next
    // move nor still in the Charleston. A claim window needs no discard, so the result counts in a
    // turn only.
    const bool mayDiscard =
        m_controller.meMustPut() && !m_controller.waitingForNextMove() && !m_controller.charlestoneIsActive();
    return m_board.phase == Phase::Turn && !mayDiscard ? "he is not asked to discard" : "";
}

// When all is over, nobody may be waited for. In a turn the client must wait for exactly the
// player whom the server has as mover. The phases between are not judged.
QString Fingers::turnFault(bool seesClock) const
{
    using Waits = ShownTurn::Waits;
    const ShownTurn& shown = m_controller._qelGameGUI->turn();
    const bool waitsForMove =
        shown.waits == Waits::ForPlayer || shown.waits == Waits::ForClaims || shown.waits == Waits::ForAll;
    if (m_board.phase == Phase::Over) return waitsForMove ? "somebody is to move when all is over" : "";
    if (m_board.phase != Phase::Turn) return {};
    // The board knows seats and the client knows sides, so the seat goes through the user's id to
    // the place where this client shows him.
    const int mover = m_play.teller().userAt(m_board.mover);
    const QString side = Notifier::need<GameProxy>()->getPlayerByID(mover)->location();
    if (shown.waits != Waits::ForPlayer || shown.side != side)
        return QString("the game waits for [%1] and should for [%2]").arg(shown.side, side);
    return shown.isMine && seesClock && !shown.time.isKnown() ? "he sees no clock" : "";
}

void Fingers::move()
{
    if (m_board.phase == Phase::Charleston) return passInCharleston();
    if (m_board.phase != Phase::Flowers) return make(choose());
    ReplaceFlowers& dialog = need<ReplaceFlowers>();
    // The comparison counts as 1 when true, so one time in three he takes one less than the
    // highest choice.
    dialog.choose(dialog.highestChoice() - (m_chance.bounded(3) == 0));
}

// Makes no promise that a move comes of it, so unlike make it doesn't check that one was sent.
void Fingers::fumble()
{
    const TileRow held = m_controller.gameTable->getPlayerBySide("s")->concealedArray();
    // An empty hand has no index to draw, so the tap is left out.
    if (!held.isEmpty()) touch(held[m_chance.bounded(int(held.size()))]);
    m_controller._qelGameGUI->removeActMenu();
    const Name words[] = {Say::PASS, Say::CHOW, Say::PUNG, Say::KONG, Say::MAHJONG};
    const Name word = words[m_chance.bounded(int(std::size(words)))];
    const ActionMenu& menu = m_controller.gameTable->gameActions;
    if (menu.visible && menu.button(word) && menu.button(word)->active()) say(word);
}

// Follows the computer three times in four, as bounded(4) gives 0 to 3. Otherwise it draws from
// the offers and, outside a window, from what can be done with one random tile.
server::Move Fingers::choose() const
{
    const server::Move advice = server::Computer(m_play, m_seat).choose();
    if (m_chance.bounded(4) > 0) return advice;

    QList<server::Move> moves;
    // Offers carry no tile, so 0 stands in for it; a kong from the hand must name its kind, and
    // the last possible one is taken.
    for (const QString& offer : m_hand.offers)
        moves.append(
            {offer, offer == Say::KONG_SELF ? server::Offers::kongKinds(m_board, m_seat).last() : 0});
    // A pass is the first offer of a window, and the dullest.
    if (m_board.phase == Phase::Window)
        return moves.size() > 1 ? moves[m_chance.bounded(1, int(moves.size()))] : moves.first();

    const int index = m_chance.bounded(int(m_hand.tiles.size()));
    const int tile = m_hand.asItLies(index);
    if (server::Offers::mayDiscard(m_board, m_seat, index)) moves.append({Say::PUT_TILE, tile});
    if (server::markOf(tile) == server::tile::Defined) moves.append({Say::UNDEFINE_JOKER, tile});
    // The face is 11 to 19: index 10, for example, gives 10 % 9 = 1 and so 12.
    if (m_hand.tiles.contains(int(server::tile::Joker))) moves.append({Say::DEFINE_JOKER, 11 + index % 9});
    return moves.isEmpty() ? advice : moves[m_chance.bounded(int(moves.size()))];
}

// Each kind of move has its own gestures, but all end at the same check: the client must be making
// a move, or the gestures came to nothing and Failure is thrown.
void Fingers::make(const server::Move& move)
{
    const QString& name = move.name;
    const auto raise = [this](const QString& action, int data) {
        m_controller._qelGameGUI->dispatch(ActionEvent(ActionEvent::ACTION, action, data));
    };
    // Who comes back isn't told that he may end the deal, and plays on.
    const bool isUntold =
        name == Say::USER_DECLARE_DRAW && !m_controller._qelGameGUI->turn().offered.contains(name);
    // The draw he can't know of is replaced by a discard of the last tile in his hand.
    if (name == Say::PUT_TILE || isUntold) {
        discard(isUntold ? m_hand.asItLies(int(m_hand.tiles.size()) - 1) : move.tile);
    } else if (name == Say::REPLACE_FLOWER || name == Say::REPLACE_WIND || name == Say::UNDEFINE_JOKER) {
        touchHeld(move.tile);
        need<BLMenu>().choose(name == Say::UNDEFINE_JOKER ? ChangeJoker : ReplaceAside);
    } else if (name == Say::DEFINE_JOKER || name == Say::DEAD_HAND) {
        raise(name == Say::DEAD_HAND ? GameViewAction::DEAD_HAND_CHOOSED
                                     : GameViewAction::DEFINE_JOKER_CHOOSED,
              move.tile);
    } else if (name == Say::REDEEM_JOKER) {
        // The joker may lie in anybody's melds, so all four sides are searched. If none has it,
        // touch throws on the null.
        GameTile* joker = nullptr;
        for (const char* side : {"s", "e", "n", "w"})
            if (!joker)
                joker = m_controller.gameTable->getPlayerBySide(side)->getMeldedTileByFullID(move.tile);
        touch(joker);
    } else if (name.startsWith(Say::CHOW.str())) {
        say(Say::CHOW);
        // The chooser need not open. When it does, the last digit of the offer picks the chow:
        // chow2 gives 2.
        if (auto* chooser = open<ChowChooserPopup>()) chooser->choose(name.back().digitValue());
        // Japanese tables refuse a chow that would leave nothing to discard.
        if (!m_controller.makingMove() && m_board.variant.isJapanese()) say(Say::PASS);
    } else if (name == Say::KONG_SELF) {
        // The button says kong for both sorts. If the chooser opens, it wants the place of the
        // tile in the client's own list, not its number.
        say(Say::KONG);
        if (open<KongChooserPopup>())
            need<KongChooserPopup>().choose(
                int(m_controller.gameTable->getPlayersKongSelfList("s").indexOf(move.tile)));
    } else {
        say(name == Say::MAHJONG_SELF && !m_board.variant.isJapanese() ? Say::MAHJONG.str() : name);
        // A claimed word may also bring up the chooser with the kongs, and either of its first two
        // entries will do.
        if (auto* chooser = open<KongChooserPopup>()) chooser->choose(m_chance.bounded(2));
        // Nobody has told him that he may.
        if (auto* question = open<MPanel>()) question->close(true);
    }
    if (!m_controller.makingMove()) throw Failure(QString("%1 %2 was not sent").arg(name).arg(move.tile));
}

// Doesn't look whether the button is shown or active; fumble does that beforehand, and make sees
// afterwards whether a move came of it.
void Fingers::say(const QString& word)
{
    m_controller.gameTable->dispatch(ActionEvent(ActionEvent::ACTION, ActionMenu::MENU_CLICK, word));
}

// Accepts null so that callers can hand over the result of a search directly; a tile that was not
// found ends in Failure.
void Fingers::touch(GameTile* tile)
{
    if (!tile) throw Failure("the tile to touch is not on the table");
    using Table = SpaceMobileFlex;
    // A double tap, as the table tells it.
    for (const Name how : {Table::TILE_CLICK, Table::TILE_CLICK, Table::TILE_DOUBLE_CLICK})
        m_controller.gameTable->dispatch(EventExt(how, QVariant::fromValue(tile)));
}

void Fingers::touchHeld(int fullId)
{
    touch(m_controller.gameTable->getPlayerBySide("s")->getConcealedTileByFullID(fullId));
}

// Without a drawn tile, the tile wanted may be one that the client doesn't show under that number
// because it is locked. Then the last unlocked tile in the hand goes instead.
void Fingers::discard(int fullId)
{
    const Player& me = *m_controller.gameTable->getPlayerBySide("s");
    const bool isLockedByClient = !me.getConcealedTileByFullID(fullId) && !m_hand.hasDrawn;
    if (isLockedByClient)
        for (const GameTile* other : me.concealedArray())
            if (other->state() != GTile::STATES::LOCKED) fullId = other->fullId();
    touchHeld(fullId);
    // A double tap may put a plain tile at once, while special tiles open a menu. Discarding comes
    // second in the menu of a joker and first in the others.
    if (auto* menu = open<BLMenu>()) menu->choose(server::isJoker(fullId) ? DiscardJoker : DiscardAside);
}

// The second state asks for a yes or no, and he agrees two times in three. The third asks for a
// number, from 0 to 3. In the others he must pick tiles and put them.
void Fingers::passInCharleston()
{
    CharlestonePopup& popup = need<CharlestonePopup>();
    if (m_board.state == Enum::DealState::WAIT_FOR_CHARLESTONE_2)
        return popup.confirm(m_chance.bounded(3) > 0);
    if (m_board.state == Enum::DealState::WAIT_FOR_CHARLESTONE_3)
        return popup.passAcross(m_chance.bounded(4));

    TileRow spare = m_controller.gameTable->getPlayerBySide("s")->concealedArray();
    // Jokers are taken out before the draw, so none is picked for the pass.
    spare.removeIf([](const GameTile* tile) { return server::isJoker(tile->fullId()); });
    // Who comes back during the last pass isn't told how many it takes; the others' clients know.
    const int wanted = server::Charleston::allowsBlindTiles(m_board.state)
                           ? m_chance.bounded(4)
                           : m_play.charleston().countFor(m_seat);
    // takeAt removes the tile it returns, so none is tapped twice, and the size is read anew for
    // each draw.
    for (int i = 0; i < wanted; ++i)
        touch(spare.takeAt(m_chance.bounded(int(spare.size()))));
    if (!popup.hasPutButton()) throw Failure("the tiles of the pass cannot be put");
    popup.put();
}

}
