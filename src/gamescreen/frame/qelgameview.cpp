/*
 * Builds the screen around the table, hands the view's fields to the parts that show them, and
 * passes sizes, keys and focus on as events. The constructor sets up menus, seats and dialogs
 * first, then docks the bar and feeds the parts once by hand, since the signals for both tell only
 * of later changes. A table that is added stays hidden until a size is known: resized() and
 * addGameTable() both lead to reportSize(), which shows it and dispatches RESIZE. m_table is null
 * while there is no table, and the methods that use it allow for that.
 */
#include "gamescreen/frame/qelgameview.h"

#include "controls/frame/ui.h"
#include "settings/config/coresettings.h"
#include "settings/device/platform.h"
#include "settings/device/screencore.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "table/space/space.h"

namespace mj {

namespace {

// The rows must stay in falling order, because the first bound that is exceeded wins. The bounds
// themselves are excluded: 9 points give "4,5,6", but 8 fail the test against 8, pass the one
// against 4 and give "3".
QString fanRange(int minPoints)
{
    static constexpr std::pair<int, const char*> ranges[] = {{32, "10+"}, {16, "7,8,9"}, {8, "4,5,6"},
                                                             {4, "3"},    {2, "2"},      {1, "1"}};
    for (const auto& [above, fans] : ranges)
        if (minPoints > above) return fans;
    // Reached with 1 point or less, negative values included.
    return "0";
}

// Does nothing without a table or when the table has no view yet, so callers need not check
// either.
void showTable(const Space* table, bool visible)
{
    if (View* view = table ? table->getView() : nullptr) view->setVisible(visible);
}

}

QelGameView::QelGameView(View* parent)
    : ITableView(parent)
{
    setStyleName("GameView");
    setUpMenus();
    setUpSeats();
    setUpDialogs();
    const auto dockTheBar = [this] {
        // Only a wide window has room beside the table.
        const QSize window = Platform::instance().windowSize();
        // A window of 800 by 1200 is not wide and gets the bar at the bottom whatever the setting
        // says. The setting itself is left alone here, so the chosen side returns with the next
        // wide window.
        const bool isWide = !ScreenCore::isSquareScreen() && window.width() > window.height();
        setMenuPosition(isWide ? CoreSettings::GAME.moveBarPosition.value() : QString("bottom"));
    };
    connect(&Ui::instance(), &Ui::metricsChanged, this, dockTheBar);
    dockTheBar();
    connect(this, &ITableView::changed, this, &QelGameView::feedParts);
    feedParts();
}

QelGameView::~QelGameView() = default;

// After this the view has no bars: bar() returns null for each side, and late calls of
// setPlayerInfo() or setPlayerInfoPoints() do nothing. The hints are just hidden and stay in their
// map.
void QelGameView::destroy()
{
    m_iginfo->stop();
    m_turnTimer.stop();
    m_startCountdown.stop();
    m_barDrag->cancel();
    hideHint();
    for (PlayerBar* bar : std::as_const(m_bars))
        bar->dispose();
    m_bars.clear();
    for (PopupView* popup : findChildren<PopupView*>(Qt::FindDirectChildrenOnly))
        popup->close();
}

// Runs at every change, so the end of a deal has to be told from other changes. The exchange
// stores the new state and yields the old one, which makes the condition true once, on the step
// from active to inactive, and the delayed hideHint() is scheduled once per deal.
void QelGameView::feedParts()
{
    m_leftMenu->setDataProvider(autoPassOptions());
    m_leftMenu->setAlwaysOpened(leftMenu_openMode());
    m_leftMenu->setGrayedOut(leftMenu_grayedOut());
    m_rightMenu->setAlwaysOpened(rightMenu_openMode());
    m_rightMenu->setGrayedOut(rightMenu_grayedOut());
    // The last words of a deal are read by the time that the results fill the table.
    if (std::exchange(m_wasActive, gameIsActive()) && !gameIsActive())
        Scheduler::after(this, 2500, [this] { hideHint(); });
    m_chat->setIsShown(gameChatOn());
    m_chat->setIsGameActive(gameIsActive());
    m_chat->setMainViewState(mainViewState());
}

void QelGameView::setMinPts(int points, bool showFans)
{
    setMinPtsValue(points);
    setLblMinPts(QString("%1 %2").arg(Res::getValue("Game.View.MinPoints")).arg(points));
    // Without showFans the fan text keeps its former value. With it, 16 points give "4,5,6" and 17
    // give "7,8,9".
    if (showFans) setMinPtsFans(fanRange(points));
}

void QelGameView::addGameTable(Space* table)
{
    m_table = table;
    // A dialog of the last game may still be open.
    table->gameActions.setIsCovered(hasChoiceOpen());
    showTable(m_table, false);
    // The skin reports only changes of its size, and the one that it has may be the last.
    Scheduler::nextFrame(this, [this] {
        // Without a size the table stays hidden, and the first valid call of resized() shows it
        // instead.
        if (!m_size.isEmpty()) reportSize();
    });
}

void QelGameView::removeGameTable()
{
    // The member is cleared before the table is hidden. A second call finds null and does nothing.
    showTable(std::exchange(m_table, nullptr), false);
}

QSizeF QelGameView::gameContainer() const
{
    // Until the skin has reported a size, the full screen stands in for it, so that callers can
    // already place things.
    return m_size.isEmpty() ? QSizeF(ScreenCore::fullScreenWidth(), ScreenCore::fullScreenHeight()) : m_size;
}

void QelGameView::resized(double width, double height, double bottomBar)
{
    const QSizeF size(width, height);
    // A width or height of 0 or less is ignored and the last good size stays in force. A change of
    // the bottom bar alone still counts.
    if (size.isEmpty() || (size == m_size && bottomBar == m_bottomBar)) return;
    m_size = size;
    m_bottomBar = bottomBar;
    reportSize();
}

void QelGameView::reportSize()
{
    // The table is made visible and told of the bottom bar before RESIZE goes out, so listeners
    // meet it in its new state.
    showTable(m_table, true);
    if (m_table) m_table->keepClearBelow(m_bottomBar);
    const double w = m_size.width(), h = m_size.height();
    dispatch(EventExt(EventExt::RESIZE, QVariantMap{{"w", w}, {"h", h}, {"gcw", w}, {"gch", h}}));
}

bool QelGameView::takesKey() const
{
    return !m_table || m_table->isChoiceSeen();
}

void QelGameView::keyChanged(int key, bool isDown)
{
    // The Enter key of the number pad is reported as Return, so listeners need to handle one key
    // code.
    dispatch(KeyboardEvent(isDown ? KeyboardEvent::KEY_DOWN : KeyboardEvent::KEY_UP,
                           key == Qt::Key_Enter ? Qt::Key_Return : key));
}

void QelGameView::focusChanged(bool hasFocus)
{
    dispatch(Event(hasFocus ? FocusEvent::FOCUS_IN : FocusEvent::FOCUS_OUT));
}

void QelGameView::look(int direction)
{
    using namespace GameViewAction;
    actUp(direction < 0 ? LOOK_LEFT : direction > 0 ? LOOK_RIGHT : LOOK_RELEASE);
}

void QelGameView::showBubble(const QString& text, const QString& icon, int ms)
{
    BubbleGameTip::show(text, ms, icon);
}

void QelGameView::removeBubble(const QString& text)
{
    BubbleGameTip::remove(text);
}

// The count is raised to at least 0 before the extra second is added: 5 starts the countdown with
// 6, and -3 starts it with 1.
void QelGameView::setStartGameTimer(int seconds)
{
    setIsActiveStartGameTimer(true);
    // The first second passes before it is shown.
    m_startCountdown.start(std::max(seconds, 0) + 1);
}

void QelGameView::showStart(int seconds)
{
    setStartGameTimer_SecondsRemain(StringUtil::replace2(Res::getValue("Game.Message.StartsIn"),
                                                         {{"%%seconds%%", QString::number(seconds)}}));
}

// The countdown is stopped before the flag falls. Stopping it is what keeps showStart() from
// writing further texts.
void QelGameView::destroyStartGameTimer()
{
    m_startCountdown.stop();
    setIsActiveStartGameTimer(false);
}

}
