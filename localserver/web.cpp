/*
 * Answers the HTTP requests of the clients and of whoever steers the server through "control".
 * answer compares the path from top to bottom and hands over to a method here, to the Till or to
 * the avatars. Order matters: the test that swallows other posts has to follow the paths that use
 * a post. quickLogin turns refusals into JSON, and the Till into a page.
 */
#include "localserver/web.h"

#include "localserver/avatarparts.h"
#include "localserver/faults.h"
#include "localserver/refusal.h"
#include "localserver/till.h"
#include "localserver/world.h"
#include "settings/vocabulary/enum.h"

#include <QBuffer>
#include <QCryptographicHash>
#include <QHttpServerRequest>
#include <QJsonDocument>
#include <QJsonObject>
#include <QPainter>
#include <QUrlQuery>

namespace mj::server {

static WebAnswer json(const QJsonObject& object)
{
    return {QJsonDocument(object).toJson(QJsonDocument::Compact), "application/json"};
}

/// The picture of a tip: lanterns on a string.
static QByteArray poster()
{
    QImage image(960, 420, QImage::Format_RGB32);
    image.fill(QColor("#1b1f3b"));
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    for (int i = 0; i < 5; ++i) {
        // The lanterns hang in a curve: the heights are 152, 218, 240, 218 and 152, so the middle
        // one is lowest.
        const QPointF centre(120 + 180 * i, 240 - 22 * (i - 2) * (i - 2));
        painter.setPen(QPen(QColor("#e9a23b"), 4));
        // Drawn before the lantern, whose body then covers it; 54 pixels stick out below as a
        // tassel.
        painter.drawLine(QPointF(centre.x(), 0), centre + QPointF(0, 120));
        painter.setBrush(QColor("#c8402d"));
        // From wide to narrow, as each ellipse is filled and would hide a smaller one drawn before
        // it. The outlines look like ribs.
        for (const int width : {72, 46, 16})
            painter.drawEllipse(centre, width, 66);
    }
    QBuffer png;
    // The buffer need not be opened first, as save does that.
    image.save(&png, "PNG");
    return png.data();
}

WebAnswer Web::answer(const QString& path, const QHttpServerRequest& request)
{
    const bool isPost = request.method() == QHttpServerRequest::Method::Post;
    // The query is passed on still encoded, because the signature is computed over the text as it
    // was sent.
    if (path == "QuickLogin/Mobile.aspx") return quickLogin(request.url().query(QUrl::FullyEncoded));
    if (path == "control" && isPost) return control(request.query());
    if (path == "Handler/UserAvatarImageHandler.ashx" || path == "GetAvatar.axd")
        return avatar(request.query());
    if (path == "Handler/AttributesZipDataHandler.ashx")
        return {AvatarParts::archive(request.query().queryItemValue("ids").split(',')), "application/zip"};
    if (path == "poster.png") return {poster(), "image/png"};
    // The session key comes in the JSON body here, not in the query. A Refusal for an ended
    // session is not caught in this method.
    if (path.endsWith("/GetChipsDiscountPc")) {
        const QString session = QJsonDocument::fromJson(request.body())["sessionKey"].toString();
        return json({{"d", Till::offers(m_world.users.ofSession(session))}});
    }
    // A get shows the question and a post to the same address confirms the purchase.
    if (path == "Mahjong-Buy.aspx" || path == "Mahjong-Subscription.aspx")
        return {Till(m_world).page(request.query(), isPost), "text/html"};
    // Traces and error reports are taken and forgotten.
    if (isPost) return {};
    return {"The local server has no such page.", "text/plain", 404};
}

WebAnswer Web::quickLogin(const QString& query)
{
    // The last "&sig=" counts, so everything before it belongs to the signed text.
    const qsizetype end = query.lastIndexOf("&sig=");
    const QString text = query.left(end);
    // Text and salt are joined, put in upper case and hashed. The hex digits are lower case, and
    // the signature has to match them exactly.
    const QByteArray signature =
        QCryptographicHash::hash((text + m_salt).toUpper().toUtf8(), QCryptographicHash::Md5).toHex();
    // Fields are read from the signed part only; whatever follows the signature is ignored.
    const QUrlQuery fields(text);
    const auto field = [&](const char* name) { return fields.queryItemValue(name, QUrl::FullyDecoded); };
    // Any value but "female", even a missing one, counts as male.
    const int gender = field("gender") == "female" ? Enum::Gender::Female : Enum::Gender::Male;
    try {
        // The 5 skips "&sig=" itself. Without a salt every login is refused, as the signature
        // would prove nothing.
        if (end < 0 || m_salt.isEmpty() || query.mid(end + 5) != signature)
            throw Refusal(Refusal::WrongPassword, "The signature is wrong.");
        // A "uid" names a device and brings back its guest or makes one. Otherwise a new account
        // is registered, so a name that is already in use is refused here, even with the right
        // password.
        User& user = fields.hasQueryItem("uid")
                         ? m_world.users.guest(field("uid"), gender)
                         : m_world.users.add(field("username"), field("password"), gender, field("email"));
        return json({{"sessionId", m_world.users.openSession(user)}, {"isError", false}, {"error", ""}});
    } catch (const Refusal& refusal) {
        return json({{"sessionId", ""}, {"isError", true}, {"error", refusal.message()}});
    }
}

/// The picture of the user's avatar of that id.
WebAnswer Web::avatar(const QUrlQuery& query)
{
    // The user is null for an unknown or missing id and is passed on like that.
    const User* user = m_world.users.find(query.queryItemValue("userID").toInt());
    return {m_world.avatars.picture(user, query.queryItemValue("id").toInt()), "image/png"};
}

// One of three things, tested in this order: "talk" with a number, a fault for a named call, or
// else the whole decoded query as orders.
WebAnswer Web::control(const QUrlQuery& query)
{
    if (query.hasQueryItem("talk")) {
        m_world.regulars.talk(query.queryItemValue("talk").toInt());
        return {};
    }
    if (!query.hasQueryItem("call")) {
        m_world.orders.take(query.toString(QUrl::FullyDecoded));
        return {};
    }
    // Without "times" the fault is ordered once; a missing "value" becomes 0.
    const QString times = query.queryItemValue("times");
    m_faults.order(query.queryItemValue("call"), query.queryItemValue("fault"),
                   times.isEmpty() ? 1 : times.toInt(), query.queryItemValue("value").toInt());
    return {};
}

}
