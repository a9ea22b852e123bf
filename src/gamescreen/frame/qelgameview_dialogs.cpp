/*
 * Creates the dialogs once, opens and closes them on request, and turns the player's answers into
 * calls of act(). The popups are reused, so a show method sets what may differ from the last time
 * before it calls open(). Answers do not return to the caller of a show method: they arrive later
 * through the CLOSE listeners that setUpDialogs() attaches. Opening or closing a dialog also
 * updates the view's flags, and through them whether the actions on the table are covered.
 */
#include "gamescreen/dialogs/charlestonepopup.h"
#include "gamescreen/dialogs/chowchooserpopup.h"
#include "gamescreen/dialogs/deadhandconfirmationpopup.h"
#include "gamescreen/dialogs/definejokerpopup.h"
#include "gamescreen/dialogs/kongchooserpopup.h"
#include "gamescreen/dialogs/leavegameconfirmationpopup.h"
#include "gamescreen/dialogs/replaceflowers.h"
#include "gamescreen/frame/qelgameview.h"
#include "table/space/space.h"

namespace mj {

namespace {

/// True when it was open.
bool closeDialog(PopupView* dialog)
{
    // Read before close(), because afterwards the dialog could no longer tell whether there was
    // something to close.
    const bool wasOpen = dialog->isOpen();
    dialog->close();
    return wasOpen;
}

}

// Called once by the constructor. The order inside matters: the lists further down copy the
// pointers, so the dialogs must have been created before them.
void QelGameView::setUpDialogs()
{
    using namespace GameViewAction;
    // Passes on a popup's answer when it closes with a commit. Data that is not a map converts to
    // an empty one, has no "action" and therefore counts as an answer, which lets plain values and
    // menu items through as well.
    const auto onAnswer = [this](PopupView* popup, std::function<void(const QVariant&)> handler) {
        popup->listen<PopUpEvent>(PopUpEvent::CLOSE, this, [handler = std::move(handler)](PopUpEvent& event) {
            // A panel's close button commits too, but it answers nothing.
            if (event.commit() && event.data().toMap().value("action") != "close") handler(event.data());
        });
    };
    // For popups with one fixed action, the answer travels as its data. The inner handler copies
    // the action name because it outlives this method; relay itself may capture by reference since
    // it is used only here.
    const auto relay = [&](PopupView* popup, const QString& action) {
        onAnswer(popup, [this, action](const QVariant& answer) { act(action, answer); });
    };

    // The assignment inside the argument sets the member before the listener is attached, so
    // creation and wiring cannot drift apart.
    relay(m_charlestone = new CharlestonePopup(this), CHARLESTONE_CHOOSED);
    relay(m_chowChooser = new ChowChooserPopup(this), CHOW_CHOOSED);
    relay(m_defineJoker = new DefineJokerPopup(this), DEFINE_JOKER_CHOOSED);
    relay(m_replaceFlowers = new ReplaceFlowers(this), REPLACE_FLOWERS);
    relay(m_deadHandConfirmation = new DeadHandConfirmationPopup(this), DEAD_HAND_CHOOSED);
    relay(m_mahjongQuestion = new MPanel(this), MAHJONG_CONFIRMED);
    m_mahjongQuestion->setStyleName("mahjong");
    relay(m_actMenu, ACT_MENU_SELECTED);
    // The action's name is put together from the answer: a type "x" is sent as "xChoosed", with
    // the tile's id as data. A new type in the chooser therefore needs a matching action name
    // among the listeners.
    onAnswer(m_kongChooser = new KongChooserPopup(this), [this](const QVariant& answer) {
        const QVariantMap kong = answer.toMap();
        act(kong["type"].toString() + "Choosed", kong["tileId"]);
    });
    // Here the answer is itself the name of the action, and no data goes with it.
    onAnswer(m_leaveGameConfirmation = new LeaveGameConfirmationPopup(this),
             [this](const QVariant& action) { act(action.toString()); });
    // The chosen item carries its action in its data field, as setUpMenus() filled it in.
    onAnswer(m_optionsMenu, [this](const QVariant& item) { act(item.value<MenuOption>().data.toString()); });

    // These three loops give the dialogs their Until. The act menu is missing from them because
    // displayActMenu() sets it anew at each opening.
    for (PopupView* choice :
         std::initializer_list<PopupView*>{m_chowChooser, m_kongChooser, m_mahjongQuestion})
        choice->setUntil(Until::Move);
    for (PopupView* aside : std::initializer_list<PopupView*>{m_defineJoker, m_deadHandConfirmation})
        aside->setUntil(Until::Question);
    for (PopupView* question : std::initializer_list<PopupView*>{m_charlestone, m_replaceFlowers})
        question->setUntil(Until::Deal);
    // The joker dialog has a flag of its own and is not among the choices below, so opening it
    // does not cover the table.
    connect(m_defineJoker, &PopupView::openChanged, this,
            [this] { setIsNamingJoker(m_defineJoker->isOpen()); });
    // Copied into each handler, since this local list is gone when they run.
    const QList<PopupView*> choices{m_charlestone,     m_chowChooser,    m_kongChooser,
                                    m_mahjongQuestion, m_replaceFlowers, m_actMenu};
    for (PopupView* choice : choices)
        connect(choice, &PopupView::openChanged, this, [this, choices] {
            // All choices are asked again rather than just the one that changed. If the chow
            // chooser closes while the act menu is open, the flag has to stay true.
            setHasChoiceOpen(std::ranges::any_of(choices, &PopupView::isOpen));
            setHasCommonQuestion(m_charlestone->isOpen() || m_replaceFlowers->isOpen());
            // The action bar shows its moves again when a dialog closes, and they take no tap that came too
            // early.
            m_bbMove->arrival.begin();
            // A table that is added later misses this signal; addGameTable() hands it the current
            // flag instead.
            if (m_table) m_table->gameActions.setIsCovered(hasChoiceOpen());
        });
}

void QelGameView::showCharlestone(int type, const QString& text, bool hasPutButton)
{
    m_charlestone->setType(type);
    m_charlestone->setText(text);
    m_charlestone->setHasPutButton(hasPutButton);
    m_charlestone->open(this);
}

bool QelGameView::closeCharlestone()
{
    return closeDialog(m_charlestone);
}

// The tile style is taken from the view at each opening, so a change made since the last one is
// picked up.
void QelGameView::showChowChooser(int tileId, bool chow1, bool chow2, bool chow3)
{
    m_chowChooser->showChows(tileId, chow1, chow2, chow3);
    m_chowChooser->setTileStyle(tileStyle());
    m_chowChooser->open(this);
}

bool QelGameView::closeChowChooser()
{
    return closeDialog(m_chowChooser);
}

// Shares its popup with showKongCustomChooser(). The later call replaces the rows, and
// closeKongChooser() closes whichever kind is showing.
void QelGameView::showKongSelfChooser(const QList<int>& tileIds)
{
    m_kongChooser->showSelfKongs(tileIds);
    m_kongChooser->setTileStyle(tileStyle());
    m_kongChooser->open(this);
}

void QelGameView::showKongCustomChooser(const QList<KongOption>& rows)
{
    // Only the id and tset of an option reach the popup, in the order given. An empty list still
    // opens it, with no rows.
    QList<KongChooserPopup::Row> kongs;
    for (const KongOption& row : rows)
        kongs.append({row.id, row.tset});
    m_kongChooser->showCustomKongs(kongs);
    m_kongChooser->setTileStyle(tileStyle());
    m_kongChooser->open(this);
}

bool QelGameView::closeKongChooser()
{
    return closeDialog(m_kongChooser);
}

void QelGameView::showLeaveConfirmation(const QString& gameName, bool isTourGame, const QString& loss)
{
    m_leaveGameConfirmation->setLoss(loss);
    m_leaveGameConfirmation->setIsTourGame(isTourGame);
    m_leaveGameConfirmation->setGameName(gameName);
    m_leaveGameConfirmation->open(this, true);
}

void QelGameView::closeLeaveConfirmation()
{
    m_leaveGameConfirmation->close();
}

// The parameter hides the view's own tileStyle(), so the caller's style is the one that is shown.
void QelGameView::showDefineJoker(int tileStyle)
{
    m_defineJoker->setTileStyle(tileStyle);
    m_defineJoker->open(this);
}

bool QelGameView::closeDefineJoker()
{
    return closeDialog(m_defineJoker);
}

void QelGameView::showDeadHandConfirmation(int playerId, const QString& name, const QString& side)
{
    m_deadHandConfirmation->setPlayerId(playerId);
    m_deadHandConfirmation->setPlayerName(name);
    // A dialog that is already open takes the new player's id and name but stays where it is.
    // Placing it again would move it under the player's finger.
    if (m_deadHandConfirmation->isOpen()) return;
    // m_pointer is the last press on the screen, so the dialog opens near the spot that was
    // touched.
    m_deadHandConfirmation->placeBeside(side, m_pointer);
    m_deadHandConfirmation->open(this, true);
}

bool QelGameView::closeDeadHandConfirmation()
{
    return closeDialog(m_deadHandConfirmation);
}

void QelGameView::showMahjongQuestion()
{
    m_mahjongQuestion->open(this);
}

bool QelGameView::closeMahjongQuestion()
{
    return closeDialog(m_mahjongQuestion);
}

void QelGameView::showReplaceFlowers(int count)
{
    m_replaceFlowers->setFlowersCount(count);
    m_replaceFlowers->open(this);
}

void QelGameView::closeReplaceFlowers()
{
    m_replaceFlowers->close();
}

}
