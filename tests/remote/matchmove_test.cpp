/*
 * Tests the MatchMove calls against one local server that plays both the signing service and the
 * interface itself. A call first posts its bare text to /sign, then posts a form with the same
 * fields and the signature that came back, and at last hands a result or a fault to its responder.
 * The tests set signature and answer before a call, wait until heard has grown, and then look at
 * result, fault and the requests. The addresses and the key are static, so the fixture sets them
 * for each test and clears them afterwards.
 */
#include "remote/matchmove/matchmove.h"
#include "remote/webserver.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

#include <QUrlQuery>

using namespace mj;

namespace {

class MatchMoveTest : public Fixture
{
protected:
    MatchMoveTest()
        : server([this](const WebServer::Request& request) {
            // Both members are read when a request comes in, so a test may change them between
            // calls.
            return WebServer::ok(request.line.startsWith("POST /sign ") ? signature : answer);
        })
    {
        server.beTrusted();
        MatchMove::apiKey = "app";
        MatchMove::apiUrl = server.address("rest");
        MatchMove::requestSigUrl = server.address("sign");
    }
    ~MatchMoveTest() override
    {
        MatchMove::apiKey = MatchMove::apiUrl = MatchMove::requestSigUrl = QString();
    }

    HTTPResponder responder()
    {
        // Either outcome raises heard, so a test that expects a result doesn't hang on a fault but
        // sees it.
        return {&receiver, [this](const HTTPResultLVO& outcome) { result = outcome.result, ++heard; },
                [this](const HTTPFaultLVO& outcome) { fault = outcome.faultMessage, ++heard; }};
    }
    /// The form that was posted, field by field.
    QMap<QString, QString> form() const
    {
        QMap<QString, QString> fields;
        // QUrlQuery leaves a plus sign as it is, so a space must have been posted as %20 and an &
        // as %26 for texts like "n & m" to come back whole.
        for (const auto& [name, value] :
             QUrlQuery(QString::fromUtf8(server.requests.last().body)).queryItems(QUrl::FullyDecoded))
            fields[name] = value;
        return fields;
    }

    QByteArray signature = "5ec2e7";
    QByteArray answer = "{}";
    WebServer server;
    QObject receiver;
    QVariant result;
    QString fault;
    int heard = 0;
};

}

TEST_F(MatchMoveTest, SignsWhatItPosts)
{
    // The text to sign is the fields in the order of their names, each as name=value with nothing
    // in between: api_key=app and call_id=1 give "api_key=appcall_id=1". Lists are joined by
    // commas, and members that were not set appear as null in the JSON.
    const struct {
        std::function<void()> call;
        QByteArray toSign;
    } cases[] = {
        {[&] { MatchMove::GetGameFriends(7, responder()); },
         "api_key=appcall_id=1method=Friends.getGameFriendsmmuid=7"},
        {[&] { MatchMove::GetFriends(7, responder()); },
         "api_key=appcall_id=1count=20method=Friends.getFriendsmmuid=7page=1"},
        {[&] { MatchMove::UserGetInfo(7, responder()); }, "api_key=appcall_id=1method=User.getInfommuid=7"},
        {[&] { MatchMove::StreamPublish(7, {8, 9}, {"n & m", "h"}, responder()); },
         "api_key=appcall_id=1content={\"description\":null,\"href\":\"h\",\"invite\":false,\"media\":null,"
         "\"message\":null,\"name\":\"n & m\"}method=Stream.publishmmuid=7target_id=8,9"},
        {[&] { MatchMove::NotificationSend(7, {8, 9}, "one+one=2 ü", responder()); },
         "api_key=appcall_id=1content=one+one=2 ümethod=Notification.sendmmuid=7target_id=8,9"},
        {[&] { MatchMove::RequestSend(7, {8}, {"t", "h", "d"}, responder()); },
         "api_key=appcall_id=1content={\"description\":\"d\",\"href\":\"h\",\"title\":\"t\"}"
         "method=Request.sendmmuid=7to_ids=8"},
        {[&] { MatchMove::PaymentBalance(7, responder()); },
         "api_key=appcall_id=1method=Payment.balancemmuid=7"},
    };
    for (const auto& [call, toSign] : cases) {
        SCOPED_TRACE(toSign.toStdString());
        heard = 0;
        server.requests.clear();
        call();
        ASSERT_TRUE(until([&] { return heard == 1; }));
        // Signing comes first and the call second, so requests[0] is the text and form() reads the
        // last one.
        ASSERT_EQ(server.requests.size(), 2);
        EXPECT_EQ(server.requests[0].body, toSign);
        // The form holds just what was signed, and the signature.
        QMap<QString, QString> fields = form();
        // Taken out, so that what remains can be compared with the signed text. The map sorts by
        // name, which is the order of signing.
        EXPECT_EQ(fields.take("sig"), "5ec2e7");
        QString posted;
        for (auto field = fields.begin(); field != fields.end(); ++field)
            posted += field.key() + '=' + *field;
        EXPECT_EQ(posted.toUtf8(), toSign);
    }
}

TEST_F(MatchMoveTest, ReadsUsers)
{
    const auto ids = [&] {
        QString text;
        for (const MMUserInfoDTO& user : result.value<QList<MMUserInfoDTO>>())
            text += QString("%1 %2 %3 %4;").arg(user.id).arg(user.displayname, user.imgurl).arg(user.gender);
        return text;
    };
    // An id may come as a string or as a number. What is missing becomes empty, and the gender 0,
    // which leaves three spaces in "6   0;".
    answer = R"([{"id":"5","displayname":"Li","imgurl":"u","gender":1},{"id":6}])";
    MatchMove::GetFriends(7, responder());
    ASSERT_TRUE(until([&] { return heard == 1; }));
    EXPECT_EQ(ids(), "5 Li u 1;6   0;");

    // Users may also come as the members of an object. The error code among them is no user, and 0
    // is no fault.
    answer = R"({"a":{"id":5},"b":{"id":6},"error_code":0})";
    MatchMove::GetGameFriends(7, responder());
    // This test never resets heard, so it counts on to 2 and 3.
    ASSERT_TRUE(until([&] { return heard == 2; }));
    EXPECT_EQ(ids(), "5   0;6   0;");

    // An empty error code is no fault either.
    answer = R"({"id":5,"displayname":"Li","error_code":""})";
    MatchMove::UserGetInfo(7, responder());
    ASSERT_TRUE(until([&] { return heard == 3; }));
    EXPECT_EQ(result.value<MMUserInfoDTO>().displayname, "Li");
    EXPECT_TRUE(fault.isNull());
}

TEST_F(MatchMoveTest, TellsAnswersFromFaults)
{
    const struct {
        QByteArray signature, answer;
        QString result, fault;
    } cases[] = {
        {"s", "{ \"left\": 5 }", "{ \"left\": 5 }", {}},
        {"s", "120", "120", {}},
        {"s", R"({"error_code":105,"error_msg":"no such user"})", {}, "Error #105: no such user"},
        {"s", "<html>Sorry</html>", {}, "The answer cannot be read."},
        {"s", "", {}, "The answer cannot be read."},
        {"<html>Sorry</html>", "{}", {}, "The call was not signed."},
    };
    for (const auto& [sign, body, expected, expectedFault] : cases) {
        signature = sign, answer = body;
        // Cleared for each case, or a result from the one before could pass for this one's.
        heard = 0, result = {}, fault = QString();
        MatchMove::PaymentBalance(7, responder());
        ASSERT_TRUE(until([&] { return heard == 1; }));
        EXPECT_EQ(result.toString(), expected);
        EXPECT_EQ(fault, expectedFault);
    }
}

TEST_F(MatchMoveTest, PostsAlsoWhenNobodyWaits)
{
    MatchMove::NotificationSend(7, {8}, "hello", {});
    // With an empty responder heard stays 0, so the two requests themselves are what the test
    // waits for.
    EXPECT_TRUE(until([&] { return server.requests.size() == 2; }));
    EXPECT_EQ(form()["content"], "hello");
}
