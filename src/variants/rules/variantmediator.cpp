/*
 * Plays a table by one row of VariantRules: the hooks adjust a setting or an argument by the row,
 * and many then go on to QelGameMediator. The intro drives itself from createIntro() on, first by
 * the table's own actions and then by timers. Draws share the flag nextConcealedFromEnd, which a
 * kong or a flower sets and the next draw from the wall uses up. Fixed marks are set at the start
 * of a deal, those for winds and seat flowers when the seat, the round or the tile becomes known.
 */
#include "variants/rules/variantmediator.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "models/user/usersettingsmodel.h"
#include "play/controller/gamehelperset.h"
#include "settings/sound/audio.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/tiles.h"
#include "table/space/spacemobileflex.h"

namespace mj {

namespace {

// The steps of the intro, counted from the moment when the new wall stands.
constexpr int BreakWallMs = 500;
constexpr int RollDiceMs = 1500;
constexpr int DeadWallMs = 3000;
constexpr int IntroOverMs = 3300;

}

// The row is kept by reference and not copied, so it has to outlive the controller; the constants
// in Variants do.
VariantMediator::VariantMediator(const VariantRules& rules, QObject* viewComponent)
    : QelGameMediator(viewComponent, rules.controller)
    , rules(rules)
{
}

void VariantMediator::initialize()
{
    Player::setSCALE(rules.tileScale);
    QelGameMediator::initialize();
}

bool VariantMediator::mayChooseAbout(const GameTile& tile) const
{
    return acceptsTap(tile) && moveNowPlayerId() == myUserID && tile.type() == GTile::TYPES::CONCEALED;
}

// The wall

void VariantMediator::setWallLength()
{
    // Hong Kong has 17 stacks a side, or 18 with flowers. A row that doesn't name
    // stacksWithFlowers gets the value of stacks, so American has 19 either way.
    lengthOfWall = stFlowers ? rules.stacksWithFlowers : rules.stacks;
}

void VariantMediator::initTableUI(int wallLength, int sideCount)
{
    table().wall.surplus = rules.surplus;
    QelGameMediator::initTableUI(wallLength, sideCount);
}

void VariantMediator::setWallDiscardsType()
{
    // A player may want all discards in the middle, but Japanese rules go by who has discarded what.
    const bool inRows = rules.separateDiscards && (isJapaneseGame() || !userSettings().isDiscardOnTable());
    table().wallCreateDiscards(inRows ? Discards::TYPES::SEPARATE : Discards::TYPES::COMMON);
}

int VariantMediator::calculateWallStartPoint()
{
    // The dealer is whoever holds east, and location() is his side of the screen. setWallLength()
    // must have run before, since the place depends on lengthOfWall.
    const QString dealerSide = gameProxy().getPlayerByRealside(Enum::Side::EAST)->location();
    return rules.startPoint(lengthOfWall, dealerSide, gameProxy()._dealDices);
}

void VariantMediator::createDeadWall()
{
    // 0 stands for no dead wall, as in the Chinese and American rows.
    if (rules.deadWall) table().wallCreateDeadWall(rules.deadWall);
}

void VariantMediator::createGameHelperTileSet()
{
    GameHelperSet::parseArray(GameHelperSet::commonSet(stFlowers && rules.helperCountsFlowers));
}

// The intro

void VariantMediator::createIntro()
{
    // A second call before the wall stands would otherwise leave two listeners, and
    // continueIntro() would start its timers twice.
    table().unlisten(m_introListener);
    m_introListener = table().listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
        if (event.action() == Space::WALL_MOVED_FROM_TABLE)
            table().wallMoveToTable();
        else if (event.action() == Space::WALL_MOVED_TO_TABLE)
            continueIntro();
    });
    // Without a wall on the table the new one comes in at once. Otherwise the old one leaves
    // first, and WALL_MOVED_FROM_TABLE then brings in the new one.
    if (!table().wallIsShown()) return table().wallMoveToTable();
    table().wallMoveFromTable();
    notify(NotifConst::GAME::COLLECTING_GAME_TILES);
}

void VariantMediator::continueIntro()
{
    using namespace NotifConst::MEDIATOR;
    // Clearing the id along with the listener keeps a later createIntro() from taking off one that
    // is long gone.
    table().unlisten(std::exchange(m_introListener, 0));
    Scheduler::after(this, BreakWallMs, [] { notify(GAME_INTRO_CREATE_WALL); });
    // The dice are read when the timer fires, not when it is set. Of "3512" it rolls 3 and 5; the
    // digits behind them matter to startPoint() alone in the rules with two pairs.
    Scheduler::after(this, RollDiceMs, [this] {
        const QString& dice = gameProxy()._dealDices;
        table().rollDices(dice.mid(0, 1).toInt(), dice.mid(1, 1).toInt());
        playSound(Audio::Sounds::Game::DICES);
    });
    Scheduler::after(this, DeadWallMs, [] { notify(GAME_INTRO_CREATE_DEAD_WALL); });
    Scheduler::after(this, IntroOverMs, [] { notify(INTRO_FINISHED); });
}

// Marks

void VariantMediator::light(const QList<int>& kinds)
{
    QList<TileEffect> effects;
    for (const int kind : kinds)
        effects.append({kind, TileEffect::EffectTypes::EFFECT_1});
    table().addTileEffects(effects);
}

void VariantMediator::newDeal(int dealNumber)
{
    using namespace Tiles;
    // A kong at the very end of the last deal may have left the flag set; without this the first
    // draw of the new deal would come from the wrong end.
    nextConcealedFromEnd = false;
    QelGameMediator::newDeal(dealNumber);
    // Old marks go before the fixed ones are set, or the new ones would be wiped with them. The
    // marks for seat and round wind follow from their own messages.
    table().remTileEffectAll();
    if (rules.lit & VariantRules::Dragons) light({DRAGON_GREEN, DRAGON_RED, DRAGON_WHITE});
    if (rules.lit & VariantRules::AllWinds) light({WIND_EAST, WIND_SOUTH, WIND_WEST, WIND_NORTH});
    if (rules.lit & VariantRules::Joker) light({JOKER});
}

// The message carries the side as its text. Only the player's own seat is marked, and a side that
// yields no wind is logged instead.
void VariantMediator::actionUserSide(const GameMessageModel& message)
{
    QelGameMediator::actionUserSide(message);
    if (!(rules.lit & VariantRules::SeatAndRoundWind) || message.userId() != myUserID) return;
    const int wind = Tiles::getWindIdBySide(message.message());
    if (wind > 0) return light({wind});
    Log::error(name(), "actionUserSide(): side={0} tileId={1}", {message.message(), wind});
}

/// A deal in which he keeps his wind needn't announce it, nor does who comes back hear of it.
void VariantMediator::lightMyWind()
{
    const auto me = rules.lit & VariantRules::SeatAndRoundWind ? seated(myUserID) : nullptr;
    // Without the flag or without a seat for this user the kind is 0, and nothing is lit.
    if (const int kind = me ? Tiles::getWindIdBySide(me->realside()) : 0; kind > 0) light({kind});
}

void VariantMediator::actionStartDeal(const GameMessageModel& message)
{
    QelGameMediator::actionStartDeal(message);
    lightMyWind();
}

void VariantMediator::setGameSnapshot(const GameSnapshotModel& snapshot)
{
    QelGameMediator::setGameSnapshot(snapshot);
    lightMyWind();
}

void VariantMediator::handleRoundWindChanged(const QString& wind)
{
    QelGameMediator::handleRoundWindChanged(wind);
    if (!(rules.lit & VariantRules::SeatAndRoundWind)) return;
    if (const int kind = Tiles::getWindIdBySide(wind); kind > 0) return light({kind});
    Log::error(name(), "handleRoundWindChanged(): body={0}", {wind});
}

// The last digit of the id is compared with that of the owner's seat wind, so a flower ending in 2
// is marked for the player whose wind ends in 2. The last two digits are the kind, and the mark is
// confined to this side, unlike those of light().
void VariantMediator::lightSeatFlower(const QString& side, int tileId)
{
    if (!(rules.lit & VariantRules::SeatFlower) || !GameTile::isFlower(tileId)) return;
    const auto owner = gameProxy().getPlayerBySide(side);
    if (owner && tileId % 10 == Tiles::getWindIdBySide(owner->realside()) % 10)
        table().addTileEffect({tileId % 100, TileEffect::EffectTypes::EFFECT_1}, side);
}

// Melds, flowers and the draws that replace them

void VariantMediator::actionMakeMove(int userId, const QString& move)
{
    using namespace MoveTypes::GAME;
    // The flag is set before the base handles the move, so that a draw which follows finds it.
    if (rules.kongDrawsFromEnd && (move == KONG || move == KONG_SELF_CONCEALED || move == KONG_SELF_PROMOTED))
        nextConcealedFromEnd = true;
    QelGameMediator::actionMakeMove(userId, move);
}

void VariantMediator::fromWallToMelded(const QString& side, int tileId, int group, bool plainMode,
                                       bool asFlower)
{
    // With a flower row the caller's asFlower is overruled by the tile itself. The same assignment
    // sets the flag for the replacement draw, and a tile that is no flower clears it.
    if (rules.flowerRow) nextConcealedFromEnd = asFlower = GameTile::isFlower(tileId);
    QelGameMediator::fromWallToMelded(side, tileId, group, plainMode || rules.plain & VariantRules::FromWall,
                                      asFlower);
    lightSeatFlower(side, tileId);
}

void VariantMediator::fromDeadWallToMelded(int userId, int tileId, int group, bool plainMode, bool asFlower)
{
    // Here the flag stays as it is, and no bit of rules.plain applies: just the caller decides
    // about plainMode.
    if (rules.flowerRow) asFlower = GameTile::isFlower(tileId);
    QelGameMediator::fromDeadWallToMelded(userId, tileId, group, plainMode, asFlower);
    lightSeatFlower(sideOf(userId), tileId);
}

void VariantMediator::fromConcealedToMelded(const QString& side, int tileId, bool plainMode, bool asFlower)
{
    if (rules.flowerRow) asFlower = GameTile::isFlower(tileId);
    QelGameMediator::fromConcealedToMelded(side, tileId, plainMode || rules.plain & VariantRules::FromHand,
                                           asFlower);
    lightSeatFlower(side, tileId);
}

void VariantMediator::fromSlotToMelded(int userId, int tileId, bool plainMode)
{
    QelGameMediator::fromSlotToMelded(userId, tileId, plainMode || rules.plain & VariantRules::FromSlot);
}

void VariantMediator::fromWallToConcealed(const QString& side, int tileId, bool fromEnd, bool isSnapshot)
{
    // The flag overrules the caller's fromEnd and holds for one draw: after a kong the next tile
    // comes from the end, the one after it from the front. In American rules the caller's value
    // stands.
    if (rules.kongDrawsFromEnd) fromEnd = std::exchange(nextConcealedFromEnd, false);
    QelGameMediator::fromWallToConcealed(side, tileId, fromEnd, isSnapshot);
}

void VariantMediator::fromDeadWallToConcealed(int userId, int tileId, bool isSnapshot)
{
    // This is the replacement, so the next draw is an ordinary one.
    nextConcealedFromEnd = false;
    QelGameMediator::fromDeadWallToConcealed(userId, tileId, isSnapshot);
}

}
