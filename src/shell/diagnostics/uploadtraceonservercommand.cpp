/*
 * Posts the player's debug info to the upload page as a zipped text file inside a form. The name
 * comes from the joined table or, without one, from the player; once cleaned, it serves for both
 * the archive and the text in it. A missing proxy ends the command with a warning, while missing
 * user data throws.
 */
#include "shell/diagnostics/uploadtraceonservercommand.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "bus/applicationfacade.h"
#include "models/requests/uploadtracerequest.h"
#include "remote/network.h"
#include "session/chat/chatproxy.h"
#include "session/game/gameproxy.h"
#include "session/user/userproxy.h"
#include "settings/config/configenum.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/diagnostics/tracearchive.h"

namespace mj {

namespace {

const QString category = "net.kelstrom.game.mahjong.controller.UploadTraceOnServerCommand";

QString baseName(const UploadTraceRequest& request, const GameProxy& game, const UserProxy& user)
{
    const auto& player = user.playerInfo();
    if (!player) throw Failure("there are no user data");
    const QString id = QString::number(player->userID());
    // A null param leaves the suffix out altogether, along with its underscore.
    const QString reason = request.param.isNull() ? QString() : '_' + request.param;
    // Game 77, deal 3, table Fun, user 5 and param x give 77_3_Fun_5_x. The table's name is
    // appended after arg() has run, so a %1 within it stays as it is.
    if (const auto table = game._joinedGame)
        return QString("%1_%2_").arg(table->gameID()).arg(request.dealNumber) + table->name() + '_' + id +
               reason;
    const QString name = player->profile() ? player->profile()->userName() : QString();
    // With no game id to tell uploads apart, the current time ends the name.
    return "NG_" + id + '_' + name + reason + '_' + QString::number(qint64(Scheduler::now()));
}

}

void UploadTraceOnServerCommand::execute(Notification& notification)
{
    // It tells the player's name and address.
    const QString address = CoreSettings::getConfigPageUrl(ConfigEnum::pages::UploadTrace, true);
    Log::debug(category, "execute(): {0}", {address});
    const auto game = facade().getProxy<GameProxy>();
    const auto user = facade().getProxy<UserProxy>();
    if (!game || !user || !facade().hasProxy(ChatProxy::NAME))
        return Log::warn(category, "execute(): cannot resolve User, Chat or GameProxy. Exit.");

    const auto request = notification.body(NotifConst::COMMAND::UPLOAD_TRACE_INFO);
    Log::debug(category, "execute(): dealNumber={0}, param={1}", {request.dealNumber, request.param});
    // Cleaned as a whole, since table name, user name and param all flow into it.
    const QString name = TraceArchive::cleaned(baseName(request, *game, *user));
    notify(NotifConst::COMMAND::COPY_DEBUG_INFO, false);
    const auto form =
        TraceArchive::form(name + ".zip", TraceArchive::pack(name + ".txt", user->getDebugInfo().toUtf8()));

    QNetworkRequest page{QUrl(address)};
    page.setHeader(QNetworkRequest::ContentTypeHeader, form.contentType);
    page.setRawHeader("Cache-Control", "no-cache");
    // The answer is dropped: neither success nor failure of the upload is reported from here.
    Network::sendSecure("POST", page, form.body, [](const Network::Answer&) {});
}

}
