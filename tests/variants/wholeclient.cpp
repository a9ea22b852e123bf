#include "wholeclient.h"

#include "nonsense.h"

#include "account/login/login.h"
#include "base/mathutil.h"
#include "bus/applicationfacade.h"
#include "play/controller/gameviewactions.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/events.h"
#include "shell/rooms.h"
#include "shell/startupcommand.h"
#include "table/tiles/texturepack.h"
#include "variants/leaves.h"

namespace mj {

const QList<const VariantRules*>& WholeClient::variants()
{
    using namespace Variants;
    static const QList<const VariantRules*> nine{&HK, &TW, &EC, &WS, &CO, &AM, &RCR, &JM, &SM};
    return nine;
}

void WholeClient::seedAll(quint32 seed)
{
    chance.seed(seed);
    MathUtil::chance().seed(seed);
}

void WholeClient::launch()
{
    witness->secrets = {Password};
    registerRooms();
    m_application = std::make_unique<MobileApp>();
    Notifier::facade().bindCommand<StartupCommand>(ApplicationFacade::STARTUP);
    m_application->start();
    awaitStartUp();
}

void WholeClient::awaitStartUp()
{
    // Each start-up adds the console.
    if (!qEnvironmentVariableIsSet("MAHJONG_LOG")) Log::removeAllTargets();
    Log::removeTarget(witness);
    Log::addTarget(witness);
    if (!until([] { return Notifier::facade().hasProxy(UserProxy::NAME); }, {.ms = 120000, .speed = 0}))
        throw Failure("the client does not start up");
    TexturePack::loading().waitForFinished();
    if (!until([this] { return m_application->stage(); }, {.speed = 0}))
        throw Failure("no table is prepared");
}

void WholeClient::submitLogin()
{
    auto* login = qobject_cast<Login*>(m_application->navigator()->activeView());
    if (!login || !login->isPanelOpen() || login->isProcessing()) return;
    login->tiName()->setText(ann.name());
    login->tiPassword()->setText(Password);
    login->submitLogin();
}

bool WholeClient::isSignedIn()
{
    return Notifier::facade().hasProxy(GameProxy::NAME);
}

void WholeClient::openTable(const VariantRules& rules, int game, int seconds)
{
    m_rules = &rules;
    const int seed = chance.bounded(1 << 30), pace = chance.bounded(3) * 300;
    server.order(
        QString("seed=%1&pace=%2&pause=%3&silent=").arg(seed).arg(pace).arg(game % 2 ? 15000 : 3000));
    if (!isSpectator) server.order("seat=" + server::windLetter(chance.bounded(3)));
    tableId = server.openTable(rules.gameType, {{"RoundsCount", 1},
                                                {"PlayTimeSec", seconds},
                                                {"TimeLimit", 20},
                                                {"EnableAutoPass", game % 4 != 3},
                                                {"ShowWinHandOnly", game % 3 == 2},
                                                {"DeclarePoints", game % 5 == 4 ? 2 : 0}});
    if (game % 6 == 5) table().change({{"Flowers", false}});
}

GameProxy& WholeClient::games()
{
    return *Notifier::need<GameProxy>();
}

QelGameMediator* WholeClient::controller() const
{
    return m_rules ? Notifier::facade().getMediator<QelGameMediator>(m_rules->controller).get() : nullptr;
}

void WholeClient::enter()
{
    isSpectator ? games().watch(0, tableId) : games().join(0, tableId);
}

void WholeClient::confirmLeaving()
{
    controller()->_qelGameGUI->dispatch(ActionEvent(ActionEvent::ACTION, GameViewAction::LEAVE_GAME));
}

bool WholeClient::hasHeardAll()
{
    return controller() && controller()->currentDealNumber() == match().dealNumber() &&
           !controller()->makingMove() && table().messagesAfter(games().messageID(), ann.id()).isEmpty();
}

bool WholeClient::hasShownAll()
{
    return hasHeardAll() && controller()->movesArray().isEmpty() && !controller()->processMovesPaused() &&
           !controller()->isActiveStartGameTimer();
}

bool WholeClient::isPrompted()
{
    if (!isAwaited() || !hasHeardAll()) return false;
    // An American turn goes on while a redeemed joker is still on its way.
    const bool isShown = match().board().state == Enum::DealState::PLAYING && m_rules != &Variants::AM
                             ? controller()->processMovePeek() >= controller()->moveNowPeek()
                             : hasShownAll();
    return isShown && fingers().promptFault().isEmpty();
}

bool WholeClient::showsThePoints()
{
    const auto shown = [&](const auto& total) {
        return std::any_of(games().points().begin(), games().points().end(), [&](const auto& entry) {
            return entry->UserId == total->UserId && entry->Points == total->Points;
        });
    };
    const auto totals = match().totalPoints();
    return std::all_of(totals.begin(), totals.end(), [&](const auto& total) {
        return shown(total) || (games().points().isEmpty() && total->Points == 0);
    });
}

void WholeClient::tellNonsense()
{
    const int users[] = {0, ann.id(), ann.id(), server.userAt(tableId, chance.bounded(3)), -ann.id(), 4711};
    const int type = chance.bounded(MessageTypes), user = users[chance.bounded(int(std::size(users)))];
    table().stream().postTo(ann.id(), type, user, nonsenseText(chance));
}

void WholeClient::failOn(QStringList faults)
{
    faults << witness->betrayals;
    faults.removeAll(QString());
    if (faults.isEmpty()) return;
    const server::Match* game = tableId ? table().match() : nullptr;
    const QString where =
        game ? QString("deal %1, state %2: ").arg(game->dealNumber()).arg(game->board().state) : QString();
    throw Failure(where + faults.mid(0, 12).join("\n  "));
}

}
