/*
 * Decides when the next poll leaves and what it asks for. Notifications start, pause, resume and
 * stop one timer, and its tick calls GameProxy::gam() at a table or ChatProxy for the chat alone.
 * The pause and resume around a request set the pace; GameProxy's gamIsInProgress holds back a
 * tick that comes in spite of them.
 */
#include "session/game/gamcontrollermediator.h"

#include "bus/applicationfacade.h"
#include "session/chat/chatproxy.h"
#include "session/game/gameproxy.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace GAM = NotifConst::GAM;

GamControllerMediator::GamControllerMediator(const QString& name)
    : Mediator(name)
    , m_timer(this, TIMER_GAM_INTERVAL, [this] { tick(); })
{
    on(GAM::START,
       [this](const QString& type) { onStart(type == Enum::GAMtypes::GAM ? Poll::Game : Poll::Chat); });
    on(GAM::STOP, &GamControllerMediator::onStop);
    on(GAM::PAUSE, &GamControllerMediator::onPause);
    on(GAM::RESUME, [this] { onResume(TIMER_GAM_INTERVAL); });
    on(GAM::RESUME_CHAT, [this] {
        // A stop keeps m_poll, so after a game this has no effect until a chat start.
        if (m_poll != Poll::Game) onResume(TIMER_CGAM_INTERVAL);
    });
}

void GamControllerMediator::onDropped()
{
    onStop();
}

void GamControllerMediator::onStart(Poll poll)
{
    m_timer.stop();
    m_poll = poll;
    m_isGamRunning = poll == Poll::Game;
    // While a request is under way its answer starts the timer. A game doesn't wait for the chat's.
    const auto game = facade().getProxy<GameProxy>();
    const auto chat = facade().getProxy<ChatProxy>();
    const bool isChatsPause = game && chat && chat->cgamIsInProgress && !game->gamIsInProgress;
    // If the chat's request caused the pause, a game start runs the timer at once, while a chat
    // start leaves it off until the resume.
    if (m_currentState != State::Paused || (poll == Poll::Game && isChatsPause)) m_timer.start();
    m_currentState = State::Running;
}

void GamControllerMediator::onStop()
{
    m_timer.stop();
    m_currentState = State::Stopped;
    m_isGamRunning = false;
}

void GamControllerMediator::onPause()
{
    m_timer.stop();
    m_currentState = State::Paused;
}

void GamControllerMediator::onResume(int interval)
{
    // Set even when stopped: onStart() chooses no delay, so the next start takes over this one.
    m_timer.setDelay(interval);
    // A late answer mustn't revive polling after a stop.
    if (m_currentState == State::Stopped) return;
    m_timer.start();
    m_currentState = State::Running;
}

void GamControllerMediator::tick()
{
    const auto game = facade().getProxy<GameProxy>();
    const auto chat = facade().getProxy<ChatProxy>();
    // Two starts during one request set the timer going. The game's poll brings the chat, too.
    if (!game || !chat || game->gamIsInProgress) return;
    if (m_poll == Poll::Chat)
        chat->requestChatMessages();
    else if (const auto table = game->_joinedGame; table && m_poll == Poll::Game)
        game->gam(table->roomID(), table->gameID());
}

}
