/*
 * Sends error notifications to a running client and checks what the player sees, what the trace
 * and the log keep, and whether the client returns to the login. Most tests sign in at a fake
 * server first, and some of them give it the answers that cause the trouble. Alerts are compared
 * as caption and text with a bar between them, so a leading bar means an alert without a caption.
 */
#include "runningclient.h"

#include "base/clock.h"
#include "models/requests/notenoughvo.h"
#include "models/requests/popuprequests.h"
#include "models/requests/qelerrormessage.h"
#include "remote/records/onlinegamedto.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/popups.h"
#include "settings/vocabulary/states.h"
#include "shell/applicationmediator.h"
#include "shell/errors/mlogmediator.h"
#include "shell/loghistory.h"

using namespace mj;

namespace COMMAND = NotifConst::COMMAND;
namespace ERRORS = NotifConst::ERRORS;

namespace {

QString trace()
{
    return Notifier::facade().getMediator<MLogMediator>()->getDebugInfo();
}

// Place and message are the same for each record, so whatever differs between two outcomes comes
// from the id.
QelErrorMessage record(double id)
{
    return QelErrorMessage("Here.there", id, "the server's words");
}

}

using Errors = RunningClient;

TEST_F(Errors, ThePlayerSeesWhatConcernsHim)
{
    startToLogin();
    const auto text = [](const char* key) { return Res::getValue(key); };
    // The second value is the kind of thing that is lacking, or else the alert. An empty one means
    // that the player is told nothing.
    const std::pair<double, QString> cases[] = {
        {1314, "goldenCoin"},
        {1316, "reradeVuze"},
        {590, text("Lobby.Dialog.Information") + '|' + text("Lobby.Dialog.NoBelt.Text")},
        {565, ""},
        {1300, ""},
        {521, '|' + text("Error.521")},
        {4711, ""},
        {50001, ""},
    };
    // If the text were missing, both sides of the comparison would be UNDEF and would agree for
    // nothing.
    ASSERT_NE(text("Error.521"), Res::UNDEF.str());
    Heard heard({COMMAND::NOT_ENOUGH_SHOW, COMMAND::LOGOUT});
    for (const auto& [id, expected] : cases) {
        // The same record goes out first as ERROR, which must stay unseen, and then as EXCEPTION,
        // which may reach the player.
        Notifier::notify(ERRORS::ERROR, record(id));
        EXPECT_TRUE(alerts().isEmpty() && heard.all().isEmpty()) << "an error of the client's own, " << id;
        Notifier::notify(ERRORS::EXCEPTION, record(id));
        const QString lacking =
            heard.has(COMMAND::NOT_ENOUGH_SHOW) ? heard.body(COMMAND::NOT_ENOUGH_SHOW).type : QString();
        // Both outcomes are joined, so one too many fails as well: 1314 must give "goldenCoin" and
        // no alert, 521 an alert and nothing lacking.
        EXPECT_EQ(lacking + alerts().join(' '), expected) << id;
        // What was heard and shown is cleared, because the next id starts with a check that there
        // is nothing.
        heard.take();
        ZAlert::removeAll();
    }
    // The player hears nothing of 4711, 50001 or 565. In the trace 4711 is noted as unknown, 50001
    // isn't, and 565 is written out in full.
    EXPECT_TRUE(trace().contains("### Unknown Error Code | 4711\n\n"));
    EXPECT_FALSE(trace().contains("Unknown Error Code | 50001"));
    EXPECT_TRUE(
        trace().contains("<font color='#ff0000'><b>EXCEPTION!</b>   ID: 565\n<b>Message:</b> the server's "
                         "words\n<b>Location:</b> Here.there</font>"));
}

TEST_F(Errors, ALostConnectionLeadsBackToTheLoginAndSaysWhy)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    // This alert has to be gone afterwards, since the expected list holds the one about the
    // connection and no other.
    ZAlert::show("something else");
    signOut([] { Notifier::notify(ERRORS::DISCONNECT, "GameProxy"); });
    EXPECT_FALSE(isSignedIn());
    EXPECT_EQ(alerts(), QStringList(Res::getValue("Lobby.Dialog.Disconnect.Caption") + '|' +
                                    Res::getValue("Lobby.Dialog.Disconnect.Text")));
    signOut([] { Notifier::notify(ERRORS::DISCONNECT, "ChatProxy"); });
    EXPECT_EQ(alerts().size(), 1) << "one alert is enough";
}

TEST_F(Errors, AfterALostConnectionTheGameGoesOn)
{
    const auto table = std::make_shared<OnlineGameDTO>();
    table->StateId = States::Game::PLAYING;
    // The list offers a running game, so the first sign-in leads to the question whether to
    // return. After the lost connection the client must ask to join without that question.
    server.on("GameList.GetMyGames", [&](const QVariantList&) { return FakeServer::result(QList{table}); });
    server.on("Game.Join", [](const QVariantList&) { return FakeServer::error(1500); });
    startToLogin();
    signIn();
    const auto isAsked = [] { return Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME); };
    ASSERT_TRUE(until(isAsked));
    signOut([] { Notifier::notify(ERRORS::DISCONNECT, "GameProxy"); });
    signIn();
    // Listening begins before until lets events run; otherwise the notification could pass
    // unheard.
    Heard heard({COMMAND::JOIN_GAME});
    ASSERT_TRUE(until([&] { return heard.has(COMMAND::JOIN_GAME); }));
    EXPECT_FALSE(isAsked());
}

TEST_F(Errors, ACallToAGameIsNotHiddenByAnAlertThatItDisproves)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    // The same complaint arrives in two ways, as the text key of a failed call and as the id of a
    // server's error. Both alerts must be found again later.
    const std::function<void()> complaints[] = {
        [] {
            const FailedCall call{.complaint = "Error.10707"};
            Notifier::notify(ERRORS::ERROR_ESTABLISHING_CONNECTION, {"Here.there", call});
        },
        [] { Notifier::notify(ERRORS::EXCEPTION, record(10707)); },
    };
    ZAlert::show("Something else");
    for (const auto& complain : complaints) {
        Res::getInstance().setLoadedLang("en_US");
        complain();
        EXPECT_EQ(alerts().size(), 2);
        // The language changes while the alert is open, so it can't be recognised by comparing its
        // words with a text looked up now.
        Res::getInstance().setLoadedLang("fr_FR");
        const auto round = QVariant::fromValue(std::make_shared<SendLVO>());
        Notifier::notify(COMMAND::SHOW_POPUP, {.med = PopupMediators::TOUR_NEW_ROUND, .params = round});
        // The unrelated alert stays, which also gives the second complaint the same start: one
        // alert before it, two after it.
        EXPECT_EQ(alerts(), QStringList("|Something else"));
    }
}

TEST_F(Errors, TheScreenSaysThatTheLineIsLost)
{
    startToLogin();
    EXPECT_FALSE(Ui::instance().lineLost());
    Notifier::notify(NotifConst::SYSTEM::LINE_LOST, true);
    EXPECT_TRUE(Ui::instance().lineLost());
    Notifier::notify(NotifConst::SYSTEM::LINE_LOST, false);
    EXPECT_FALSE(Ui::instance().lineLost());
}

TEST_F(Errors, AnEndedSessionLeadsBackToTheLogin)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    signOut([] { Notifier::notify(ERRORS::EXCEPTION, record(1100)); });
    EXPECT_FALSE(isSignedIn());
    // The caption before the first bar is cut off, so the text alone is compared.
    EXPECT_EQ(alerts().join(' ').section('|', 1), Res::getValue("Error.1100"));
}

TEST_F(Errors, TheLogHearsWhatFailsInALogout)
{
    struct Failing : Proxy {
        using Proxy::Proxy;
        void onDropped() override { throw Failure("the last proxy fails"); }
    };
    startToLogin();
    Notifier::facade().addProxy(std::make_shared<Failing>("failing"));
    const auto log = std::make_shared<LogHistory>();
    Log::addTarget(log);
    // The failure is announced before signOut, because it is thrown on the way out of the session.
    expectCaught("the last proxy fails");
    signOut();
    // Log is reached through static calls and isn't bound to this test, so the target is taken out
    // again.
    Log::removeTarget(log);
    EXPECT_TRUE(log->text().contains("the last proxy fails"));
}

TEST_F(Errors, TheLogSaysWhatIsRefusedAndWhyWithoutASecret)
{
    // The server's answer repeats the password that signIn sends below. The log must keep the
    // sentence but show '...' in that place.
    server.on("Authentication.Login",
              [](const QVariantList&) { return FakeServer::error(20, "the password 'hunter2' is too old"); });
    startToLogin();
    signIn("Ann", "hunter2");
    ASSERT_TRUE(until([this] { return login(); }));
    const QString log = Notifier::facade().getMediator<ApplicationMediator>()->getLogHistory();
    EXPECT_TRUE(log.contains("Authentication.Login: 20|the password '...' is too old")) << log.toStdString();
    EXPECT_FALSE(log.contains("hunter2"));
}

TEST_F(Errors, TheTraceIsKeptInOrderAndBounds)
{
    startToLogin();
    // The time stands still so that entries can be compared as a whole. Milliseconds are written
    // without leading zeros: 7 gives .7, not .007.
    Clock::setSource([] { return QDateTime(QDate(2024, 1, 2), QTime(9, 5, 3, 7)); });
    Notifier::notify(ERRORS::CLEAR_TRACE);
    Notifier::notify(ERRORS::TRACE, "a");
    EXPECT_EQ(trace(), "09:05:03.7 | --- trace cleared ---\r\n09:05:03.7 | a");
    // The note about clearing and "a" make two entries, and 8191 more make 8193. That is one above
    // the bound of 8192, so the oldest, the note, falls out and "a" comes first.
    for (int i = 0; i < 8191; ++i)
        Notifier::notify(ERRORS::TRACE, QString::number(i));
    Clock::setSource({});
    // The line break stands between entries and not after the last, hence the one that is added.
    EXPECT_EQ(trace().count("\r\n") + 1, 8192);
    EXPECT_TRUE(trace().startsWith("09:05:03.7 | a\r\n"));
}
