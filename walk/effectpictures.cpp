/*
 * Plays scripted deals on a real table window and saves pictures of its effects at chosen moments.
 * All the work happens while an EffectPictures object is constructed: a deal runs up to a named
 * step, then a method triggers effects, moves the clock on and grabs the window. The table, the
 * settings and the clock are shared by all sections, so each one has to clear away what would show
 * in the next.
 */
#include "effectpictures.h"

#include "controls/badges/playerbelt.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/movetypes.h"
#include "table/demo/scripteddeal.h"
#include "table/demo/tablewindow.h"

#include <QCoreApplication>
#include <QDir>
#include <QPainter>

#include <cstdio>

using namespace mj;

namespace {

namespace GAME = MoveTypes::GAME;
namespace COLOR = MoveTypes::COLOR;

/// Stands in for a part of the results panel.
QImage card(const QSize& size, const QString& text)
{
    // Stays transparent outside the rounded corners, so that the table shows through there.
    QImage picture(size, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setBrush(QColor(0x12332A));
    painter.setPen(QPen(QColor(0xF5EBD2), 3));
    // The pen is 3 wide and reaches 1.5 beyond the outline; the inset keeps it inside the picture.
    painter.drawRoundedRect(picture.rect().adjusted(2, 2, -2, -2), 18, 18);
    QFont font("Noto Sans");
    font.setPixelSize(46);
    painter.setFont(font);
    painter.drawText(picture.rect(), Qt::AlignCenter, text);
    // Finishes painting before the picture is handed out.
    painter.end();
    return picture;
}

class EffectPictures
{
public:
    explicit EffectPictures(const QString& folder)
        : m_folder(folder)
    {
        // Comes before the window is shown, so that its texts are in English from the start.
        Res::getInstance().setLoadedLang("en_US");
        m_window.show();
        // The window must be on screen before it can be grabbed; the loop sleeps until new events
        // arrive.
        while (!m_window.isExposed())
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        // From here on the code moves the time itself with advance(), so that a picture shows a
        // chosen moment however long the drawing takes.
        Scheduler::useManualClock();
        dealUpTo("hands", [this] {
            charleston();
            claims();
        });
        dealUpTo("pung", [this] { declarations(); });
        dealUpTo("reveal", [this] { results(); });
    }
    ~EffectPictures() { Scheduler::useRealClock(); }

private:
    // Plays whole steps with their time, the named one included, and leaves out the rest of the
    // deal. If no step has the name, the deal runs to its end and `then` is not called.
    static void dealUpTo(const QString& lastStep, const std::function<void()>& then)
    {
        const ScriptedDeal deal({});
        for (const ScriptedDeal::Step& step : deal.steps()) {
            step.play();
            Scheduler::advance(step.seconds * 1000);
            if (lastStep == step.name) return then();
        }
    }

    // The time counts from wherever the clock stands, so consecutive pictures add up: 1.5 and then
    // 5.5 seconds show the seventh second.
    void take(const QString& name, double afterSeconds)
    {
        Scheduler::advance(afterSeconds * 1000);
        const QString file = QString("%1/effect-%2.png").arg(m_folder, name);
        if (!m_window.grabWindow().save(file)) throw std::runtime_error("cannot write " + file.toStdString());
        std::printf("  %s\n", qPrintable(file));
    }

    void offer(bool flexible, const QList<ActionMenu::ActionType>& types, const QStringList& moves)
    {
        // The three switches have to agree and are set before the buttons are shown.
        ActionMenu::flexible = ActionButton::flexible = ActionTimer::flexible = flexible;
        m_table.gameActions.setActionTypes(types);
        m_table.gameActions.showActionButtons(moves);
        m_table.runTimer(10);
    }

    void charleston()
    {
        for (const QString direction : {"right", "opposite", "left"}) {
            m_table.showArrows(direction);
            take("arrows-" + direction, 1);
        }
        Scheduler::advance(2000);
    }

    /// Until a discard lies where the words may hide it.
    void discardNearTheMenu()
    {
        // Lets "w" draw and discard in turn, for at most 70 rounds, and stops with the fitting
        // tile still in the discard slot.
        for (int i = 0; i < 70; ++i) {
            if (const GameTile* slot = m_table.retrieveDiscardSlotTile(true)) {
                // Asks where the tile is heading, as it may still be moving.
                if (slot->tile3D.target().z < -170 && slot->tile3D.target().x > -80) return;
                m_table.from_slot_to_discards(slot->fullId());
            }
            m_table.from_wall_to_concealed("w", GTile::CLOSED);
            // Goes through the tiles 21 to 29 again and again.
            m_table.from_concealed_to_slot("w", 21 + i % 9);
            Scheduler::advance(100);
        }
    }

    void claims()
    {
        const QList<ActionMenu::ActionType> words{{GAME::PASS, "Pass", COLOR::PASS},
                                                  {GAME::CHOW, "Chow", COLOR::CHOW},
                                                  {GAME::PUNG, "Pung", COLOR::PUNG},
                                                  {GAME::KONG, "Kong", COLOR::KONG},
                                                  {GAME::MAHJONG, "Mahjong", COLOR::MAHJONG}};
        discardNearTheMenu();
        m_table.setMoveTimer(10);
        m_table.showMoveTimer();
        offer(true, words, {GAME::CHOW, GAME::PUNG, GAME::MAHJONG, GAME::PASS});
        take("claim", 1.5);
        m_table.showMovePointer();
        // Presses a word and holds it, so that the next picture shows the pressed state late in
        // the ten seconds.
        m_table.pointerPressed(m_table.wordArea(GAME::PUNG).center());
        take("claim-late", 5.5);
        // Ends the press before the buttons are set up anew.
        m_table.pointerCancelled();
        m_table.hideTileTimerEffect();

        // The setting and the table's own flag are switched together, here and when they are
        // restored below.
        CoreSettings::GAME.effTileTimer = false;
        m_table.setTileTimerIsEffectTimer(false);
        m_table.setMoveTimer(9);
        m_table.showMoveTimer();
        // Labels in Japanese, Cyrillic and Chinese show how the plain buttons cope with other
        // scripts.
        offer(false,
              {{GAME::PASS, "パス", COLOR::PASS},
               {GAME::CHOW, "チー", COLOR::CHOW},
               {GAME::PUNG, "ポン", COLOR::PUNG},
               {GAME::KONG, "Конг", COLOR::KONG},
               {GAME::READY, "立直", COLOR::READY},
               {GAME::USER_DECLARE_DRAW, "九種九牌", COLOR::USER_DECLARE_DRAW},
               {GAME::MAHJONG, "ロン", COLOR::MAHJONG}},
              {GAME::CHOW, GAME::KONG, GAME::READY, GAME::PASS});
        take("claim-plain", 3.1);
        CoreSettings::GAME.effTileTimer = true;
        m_table.setTileTimerIsEffectTimer(true);
        // Puts the flexible style back and offers no moves. offer() also starts the timer, so it
        // has to be stopped afterwards.
        offer(true, words, {});
        m_table.stopTimer();
    }

    void declarations()
    {
        m_table.hideTileTimerEffect();
        m_table.displayPlayerMoveEffect("e", GAME::PUNG);
        take("declaration-splash", 0.18);
        // Shows the same effect as the picture before, 0.68 seconds after its start.
        take("declaration-echo", 0.5);
        Scheduler::advance(1000);

        m_table.addTileEffects(
            {{31, TileEffect::EffectTypes::EFFECT_1}, {42, TileEffect::EffectTypes::EFFECT_1}});
        // The marks don't appear at once, so time moves on until the table reports them; the 1.3
        // seconds count from there.
        while (m_table.effects().isEmpty())
            Scheduler::advance(100);
        take("marked-tiles", 1.3);
        m_table.remTileEffectAll();

        // Needs a tile in the discard slot, which the deal up to "pung" has to leave there.
        const GameTile* slot = m_table.retrieveDiscardSlotTile(true);
        const TilePosition& at = slot->tile3D.position();
        m_table.displayTileFaceHint({at.x, at.y, at.z}, slot);
        take("face-hint", 1);
        Scheduler::advance(2000);

        // State and tile share one number: the state counts in hundreds and the last two digits
        // are the tile, here 19.
        m_table.from_wall_to_concealed("s", GTile::STATES::HILIGHTED * 100 + 19);
        Scheduler::advance(1000);
        m_table.displayMjSelfTileEffect("s");
        m_table.displayPlayerMoveEffect("s", GAME::MAHJONG_SELF);
        take("winning-tile", 0.65);
        // Takes the highlight away again, as the results are shown on the same table.
        m_table.removeHilight("s");
    }

    void results()
    {
        GameResults& boards = m_table.gameResults;
        m_table.hideTileTimerEffect();
        for (const QString side : {"s", "w", "n", "e"}) {
            boards.showPlayerBox(side);
            // The amounts balance: 24 for one seat and three times -8 for the others.
            boards.updatePlayerBox(side, card({340, 212}, "Seat " + side + (side == "s" ? "\n+24" : "\n-8")));
        }
        boards.updateHandDetails(card({320, 260}, "All pungs 6\nDragon 2"));
        boards.showHandDetails();
        // A view, copied through its skin and gone before the picture is taken.
        auto belt = makeView<PlayerBelt>();
        belt->setBeltValue(Enum::BeltTypes::Green);
        boards.updateHandValue(belt.get());
        // The copy is made through the event loop and not by the manual clock, so events are
        // processed until it is there. The belt has to live that long.
        while (boards.handValue.picture().isNull())
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        belt.reset();
        boards.showPlayAgain(card({320, 156}, "Play again"));
        Scheduler::advance(1200);
        boards.showTransfer({"w", "n", "e"}, {"s"});
        take("points", 0.4);
        boards.showTransfer({"w", "n", "e"}, {"s"}, "coin");
        take("coins", 1);
        boards.placeHandDetails("e");
        m_table.rotateTable(270);
        // Gives the table time to finish turning before the chips start to move.
        Scheduler::advance(3000);
        boards.showTransfer({"s", "w", "n"}, {"e"}, "chip", 3);
        take("chips", 1.1);
        // Turns the shared table back to where it was.
        m_table.rotateTable(0);
    }

    // Members are set up in this order, so the window exists before the table is fetched, and both
    // before the constructor's body uses them.
    const QString m_folder;
    TableWindow m_window;
    SpaceMobileFlex& m_table = SpaceMobileFlex::getInstance();
};

}

void takeEffectPictures(const QString& folder)
{
    // mkpath also succeeds when the folder is already there.
    if (!QDir().mkpath(folder)) throw std::runtime_error("cannot make " + folder.toStdString());
    // Constructing the object takes all the pictures; its destructor then returns to the real
    // clock.
    const EffectPictures pictures(folder);
}
