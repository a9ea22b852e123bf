/*
 * Checks the report that a signed-in client gives about itself, once through the clipboard and
 * once as an uploaded archive. Both tests start a client, sign in, send a notification and compare
 * the outcome with what UserProxy::getDebugInfo returns at that moment. The upload goes to a local
 * web server, and the archive is cut out of the raw request and opened with libzip.
 */
#include "runningclient.h"

#include "models/requests/uploadtracerequest.h"
#include "remote/webserver.h"
#include "session/game/gameproxy.h"
#include "shell/diagnostics/tracearchive.h"

#include <QRegularExpression>
#include <zip.h>

using namespace mj;

namespace COMMAND = NotifConst::COMMAND;

namespace {

/// The archive's one file: its name, a line feed and its text.
QString unpacked(const QByteArray& archive)
{
    // The last-but-one argument, 0, tells libzip not to free the bytes. They still belong to the
    // caller's array, which has to outlive the source.
    zip_source_t* source =
        zip_source_buffer_create(archive.constData(), zip_uint64_t(archive.size()), 0, nullptr);
    zip_t* zip = zip_open_from_source(source, ZIP_RDONLY, nullptr);
    // These words can't equal the expected report, so a bad archive shows up in the caller's
    // comparison.
    if (!zip || zip_get_num_entries(zip, 0) != 1) return "no archive with one file";
    zip_stat_t entry;
    zip_stat_index(zip, 0, 0, &entry);
    QByteArray text(qsizetype(entry.size), Qt::Uninitialized);
    zip_file_t* file = zip_fopen_index(zip, 0, 0);
    zip_fread(file, text.data(), entry.size);
    zip_fclose(file);
    // The name in entry belongs to the open archive, so it is copied before zip_discard closes
    // that without writing anything.
    const QString result = QString::fromUtf8(entry.name) + '\n' + QString::fromUtf8(text);
    zip_discard(zip);
    return result;
}

}

using Diagnostics = RunningClient;

TEST_F(Diagnostics, TellHowTheClientStandsWithoutItsSecrets)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    // With false as its body the notification must leave the clipboard alone.
    Notifier::notify(COMMAND::COPY_DEBUG_INFO, false);
    EXPECT_EQ(device.clipboard, "");
    Notifier::notify(COMMAND::COPY_DEBUG_INFO, true);
    const QString text = device.clipboard;
    EXPECT_EQ(text, Notifier::facade().getProxy<UserProxy>()->getDebugInfo());
    EXPECT_TRUE(text.startsWith(
        "Mahjong: 2.4.7 b20171115 r5292\nisDesktop=false isMobile=true isSocial=false (, true)"
        "\n\nMy Id=789 Name=Ann\n"))
        << text.left(200).toStdString();
    // The dot also matches line feeds here, so a section may run over many lines. The game proxy's
    // part may be empty, the game's part must be, and the trace needs at least one character.
    const QRegularExpression sections("\n\n######  Game Proxy Info  #{62}\n.*\n\n######  Game Info  #{62}\n"
                                      "\n\n######  Trace Info  #{61}\n.+\n\n#{81}\n$",
                                      QRegularExpression::DotMatchesEverythingOption);
    EXPECT_TRUE(text.contains(sections));
    for (const char* secret : {"secret", "key of Ann"})
        EXPECT_FALSE(text.contains(secret)) << secret;
}

TEST_F(Diagnostics, AreUploadedAsAnArchiveOverASecureConnection)
{
    WebServer page([](const WebServer::Request&) { return WebServer::ok({}); });
    page.beTrusted();
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    // The root is given in capitals and without the s, yet the request has to reach the page, so
    // the scheme must be replaced whatever its case.
    CoreSettings::Config.Root = page.address().replace("https:", "HTTP:");
    const auto table = std::make_shared<OnlineGameDTO>();
    table->GameId = 5501;
    // A slash, a quote and a line break would spoil a file name or a header. Each such character
    // becomes one underscore, so this turns into "..__Euro__pean".
    table->Name = "../\"Euro\r\npean";
    Notifier::facade().getProxy<GameProxy>()->_joinedGame = std::make_shared<OnlineGameModel>(table);

    Notifier::notify(COMMAND::UPLOAD_TRACE_INFO, {.param = "endDeal"});
    ASSERT_TRUE(until([&] { return !page.requests.isEmpty(); }));
    const QByteArray got = page.requests[0].headers + page.requests[0].body;
    const QString name = "5501_888_..__Euro__pean_789_endDeal";
    const QByteArray boundary = got.mid(got.indexOf("boundary=") + 9, 32);
    EXPECT_TRUE(QRegularExpression("^[a-y]{32}$").match(boundary).hasMatch());
    EXPECT_TRUE(got.toLower().contains("cache-control: no-cache\r\n"));
    const QByteArray before =
        "filename=\"" + name.toUtf8() + ".zip\"\r\nContent-Type: application/octet-stream\r\n\r\n";
    const qsizetype begin = got.indexOf(before) + before.size();
    // A missing header makes indexOf return -1 and begin one less than the header's size, which
    // ends the test before anything is cut out.
    ASSERT_GT(begin, before.size());
    const qsizetype end =
        got.indexOf("\r\n\r\n--" + boundary + "\r\nContent-Disposition: form-data; name=\"Upload\"");
    EXPECT_EQ(unpacked(got.mid(begin, end - begin)),
              name + ".txt\n" + Notifier::facade().getProxy<UserProxy>()->getDebugInfo());
}
