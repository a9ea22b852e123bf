#include "localserver/web.h"

#include "localserver/avatarparts.h"
#include "localserver/faults.h"
#include "localserver/refusal.h"
#include "localserver/world.h"
#include "settings/vocabulary/enum.h"

#include <QCryptographicHash>
#include <QHttpServerRequest>
#include <QJsonDocument>
#include <QJsonObject>
#include <QUrlQuery>

namespace mj::server {

static WebAnswer json(const QJsonObject& object)
{
    return {QJsonDocument(object).toJson(QJsonDocument::Compact), "application/json"};
}

WebAnswer Web::answer(const QString& path, const QHttpServerRequest& request)
{
    const bool isPost = request.method() == QHttpServerRequest::Method::Post;
    if (path == "QuickLogin/Mobile.aspx") return quickLogin(request.url().query(QUrl::FullyEncoded));
    if (path == "control" && isPost) return control(request.query());
    if (path == "Handler/UserAvatarImageHandler.ashx" || path == "GetAvatar.axd")
        return avatar(request.query());
    if (path == "Handler/AttributesZipDataHandler.ashx")
        return {AvatarParts::archive(request.query().queryItemValue("ids").split(',')), "application/zip"};
    if (path.endsWith("/GetChipsDiscountPc"))
        return json({{"d", QJsonObject{{"Offers", QJsonArray()}, {"IsFirstTimeBuyer", false}}}});
    // Traces and error reports are taken and forgotten.
    if (isPost) return {};
    return {"The local server has no such page.", "text/plain", 404};
}

WebAnswer Web::quickLogin(const QString& query)
{
    const qsizetype end = query.lastIndexOf("&sig=");
    const QString text = query.left(end);
    const QByteArray signature =
        QCryptographicHash::hash((text + m_salt).toUpper().toUtf8(), QCryptographicHash::Md5).toHex();
    const QUrlQuery fields(text);
    const auto field = [&](const char* name) { return fields.queryItemValue(name, QUrl::FullyDecoded); };
    const int gender = field("gender") == "female" ? Enum::Gender::Female : Enum::Gender::Male;
    try {
        if (end < 0 || m_salt.isEmpty() || query.mid(end + 5) != signature)
            throw Refusal(Refusal::WrongPassword, "The signature is wrong.");
        User& user = fields.hasQueryItem("uid")
                         ? m_world.users.guest(field("uid"), gender)
                         : m_world.users.add(field("username"), field("password"), gender, field("email"));
        return json({{"sessionId", m_world.users.openSession(user)}, {"isError", false}, {"error", ""}});
    } catch (const Refusal& refusal) {
        return json({{"sessionId", ""}, {"isError", true}, {"error", refusal.message()}});
    }
}

/// With an id the picture of that avatar of the user, else that of somebody without one.
WebAnswer Web::avatar(const QUrlQuery& query)
{
    const User* user =
        query.hasQueryItem("id") ? m_world.users.find(query.queryItemValue("userID").toInt()) : nullptr;
    return {m_world.avatars.picture(user, query.queryItemValue("id").toInt()), "image/png"};
}

WebAnswer Web::control(const QUrlQuery& query)
{
    if (!query.hasQueryItem("call")) {
        m_world.orders.take(query.toString(QUrl::FullyDecoded));
        return {};
    }
    const QString times = query.queryItemValue("times");
    m_faults.order(query.queryItemValue("call"), query.queryItemValue("fault"),
                   times.isEmpty() ? 1 : times.toInt(), query.queryItemValue("value").toInt());
    return {};
}

}
