/*
 * Stores in public fields what the play code shows through ITableView, so that a test can compare
 * it as text. The open dialog is one string whose first word is its kind: opening a dialog
 * overwrites the one before, and closing a certain kind leaves any other alone. In the other
 * direction, raise() and press() dispatch the events that a player's actions and keys would cause.
 * No time runs in here, so bubbles and timers keep what they were last given until another call
 * changes them.
 */
#pragma once

#include "play/controller/itableview.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/tiles.h"

#include <QMap>

namespace mj {

/// A game screen without a window: it keeps what a player would see, and raises what he would do.
class RecordingTableView : public ITableView
{
public:
    /// The dialog that is open with what it offers, as in "chow 15 110", "kong 11 22" or "leave Garden".
    QString dialog;
    // The loss named by the last leave confirmation; it stays when that dialog closes.
    QString costOfLeaving;
    /// What the Charleston's panel says.
    QString charleston;
    // Counts openings, not the calls that only change an open panel.
    int charlestonsOpened = 0;
    /// Set it to false, as a field that takes the keys does.
    bool hasKeys = true;
    // How long the menu last shown may stay; closeWith() compares it with what has ended.
    Until menuEnd = Until::Move;
    /// By side.
    QMap<QString, QString> names, hints;
    /// The sides whose players have left.
    QStringList away;
    QMap<QString, int> points;
    QStringList bubbles;
    /// For how long the last one stands; 0 for one that doesn't go by itself.
    int bubbleMs = 0;
    // gameSecondsLeft is -1 until startGameTimer() is called. secondsToStart is 0 before a
    // countdown is set and again after it is destroyed.
    int secondsToStart = 0, gameSecondsLeft = -1;
    // Only pointed at and never deleted here; null while no table is shown.
    Space* table = nullptr;

    /// What the turn panel tells, as in "move s mine 20", "claim 12" or "break e 180"; empty for nobody's
    /// turn.
    std::string story() const
    {
        // Indexed by the value of shown.waits, so the words have to keep the order of that enum,
        // and a new value there needs a word here.
        static const char* const waits[] = {"", "move", "claim", "pass", "return", "break"};
        const ShownTurn& shown = turn();
        QStringList words{waits[int(shown.waits)], shown.side, shown.isMine ? "mine" : ""};
        if (shown.time.isKnown()) words << QString::number(shown.time.secondsLeft());
        // Without the empty parts there are no double spaces: another player's turn with no known
        // time is just "move e".
        words.removeAll("");
        return words.join(' ').toStdString();
    }

    void raise(const QString& action, const QVariant& data = {})
    {
        dispatch(ActionEvent(ActionEvent::ACTION, action, data));
    }
    void press(Qt::Key key)
    {
        dispatch(KeyboardEvent(KeyboardEvent::KEY_DOWN, key));
        dispatch(KeyboardEvent(KeyboardEvent::KEY_UP, key));
    }

    void addGameTable(Space* added) override { table = added; }
    void removeGameTable() override { table = nullptr; }
    QSizeF gameContainer() const override { return {1136, 640}; }

    // The flags become digits in the order low, middle, high: tile 15 with low and middle possible
    // gives "chow 15 110".
    void showChowChooser(int tileId, bool low, bool middle, bool high) override
    {
        dialog = QString("chow %1 %2%3%4").arg(tileId).arg(low).arg(middle).arg(high);
    }
    bool closeChowChooser() override { return closeDialog("chow"); }
    void showKongSelfChooser(const QList<int>& tileIds) override
    {
        dialog = "kong";
        for (const int id : tileIds)
            dialog += ' ' + QString::number(id);
    }
    bool closeKongChooser() override { return closeDialog("kong"); }
    void showLeaveConfirmation(const QString& gameName, bool isTourGame, const QString& loss) override
    {
        dialog = "leave " + gameName + (isTourGame ? " tournament" : "");
        costOfLeaving = loss;
    }
    void closeLeaveConfirmation() override { closeDialog("leave"); }
    // Clears the dialog if its kind lasts no longer than what has ended, so it relies on the order
    // of Until's values. A menu has no fixed end and uses menuEnd from displayActMenu(). A kind
    // that isn't in the table, such as "leave", counts as Until::Screen.
    void closeWith(Until ended) override
    {
        static const QMap<QString, Until> ends{{"chow", Until::Move},      {"kong", Until::Move},
                                               {"mahjong", Until::Move},   {"joker", Until::Question},
                                               {"dead", Until::Question},  {"flowers", Until::Deal},
                                               {"charleston", Until::Deal}};
        const QString kind = dialog.section(' ', 0, 0);
        if ((kind == "menu" ? menuEnd : ends.value(kind, Until::Screen)) <= ended) dialog.clear();
    }

    // Each row is its id and its number of jokers, so a row with id 11 and one joker adds " 11:1".
    // The dialog is called "kong" as in showKongSelfChooser(), so closeKongChooser() closes
    // either.
    void showKongCustomChooser(const QList<KongOption>& rows) override
    {
        dialog = "kong";
        for (const KongOption& row : rows)
            dialog += QString(" %1:%2").arg(row.id).arg(row.tset.count(Tiles::JOKER));
    }
    void setFocus() override { hasKeys = true; }
    void showCharlestone(int type, const QString& text, bool hasPutButton) override
    {
        // Has to look at the old dialog before it is overwritten below: a call while the panel is
        // open changes its text but isn't counted.
        if (!dialog.startsWith("charleston")) ++charlestonsOpened;
        charleston = text;
        dialog = QString("charleston %1").arg(type) + (hasPutButton ? " put" : "");
    }
    bool closeCharlestone() override { return closeDialog("charleston"); }
    void showDefineJoker(int) override { dialog = "joker"; }
    bool closeDefineJoker() override { return closeDialog("joker"); }
    void showDeadHandConfirmation(int, const QString& name, const QString&) override
    {
        dialog = "dead " + name;
    }
    bool closeDeadHandConfirmation() override { return closeDialog("dead"); }
    void showMahjongQuestion() override { dialog = "mahjong"; }
    bool closeMahjongQuestion() override { return closeDialog("mahjong"); }
    void showReplaceFlowers(int count) override { dialog = QString("flowers %1").arg(count); }
    void closeReplaceFlowers() override { closeDialog("flowers"); }
    void displayActMenu(const QList<ActMenuItem>& items, std::optional<QPointF>, Until end) override
    {
        dialog = "menu";
        menuEnd = end;
        for (const ActMenuItem& item : items)
            dialog += ' ' + item.data;
    }
    void removeActMenu() override { closeDialog("menu"); }

    void showHint(const QString& side, const QString& text) override { hints[side] = text; }
    // An empty side takes away the hints of all sides. The cast gives both branches the type void.
    void hideHint(const QString& side) override { side.isEmpty() ? hints.clear() : void(hints.remove(side)); }
    void showBubble(const QString& text, const QString&, int ms) override
    {
        bubbles << text;
        bubbleMs = ms;
    }
    // Takes away every bubble with this text, also when it was shown twice; bubbleMs stays as it
    // was.
    void removeBubble(const QString& text) override { bubbles.removeAll(text); }

    void startGameTimer(int secondsLeft, int) override { gameSecondsLeft = secondsLeft; }
    void setStartGameTimer(int seconds) override { secondsToStart = seconds; }
    void destroyStartGameTimer() override { secondsToStart = 0; }

    // Without a player the side loses its name. The side is taken out of "away" first, so a
    // repeated call doesn't list it twice and a player who is back in the game is no longer in it.
    void setPlayerInfo(const QString& side, const Player& player) override
    {
        player ? void(names[side] = player->userName()) : void(names.remove(side));
        away.removeAll(side);
        if (player && !player->isInGame()) away << side;
    }
    void setPlayerInfoPoints(const QString& side, int total) override { points[side] = total; }

private:
    // Tells whether a dialog of that kind was open, judged by how its text begins. With "kong 11
    // 22" open, closeDialog("chow") changes nothing and gives false.
    bool closeDialog(const char* kind)
    {
        const bool isOpen = dialog.startsWith(kind);
        if (isOpen) dialog.clear();
        return isOpen;
    }
};

}
