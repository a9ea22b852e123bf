/*
 * Makes calls to a web API in two steps. Each public method packs its arguments into form fields;
 * call() first has these signed at one address, then sends them with the signature to another. The
 * answer is decoded as JSON, checked for an error code and turned into a result by the method's
 * shape. The callbacks carry copies of what they need, so the service itself may be gone before an
 * answer comes.
 */
#include "remote/matchmove/mmoveservice.h"

#include "remote/fieldtype.h"

#include <QCoreApplication>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

namespace mj {

namespace {

// Goes through QVariant because that also reads numbers sent as texts: "12" gives 12, where
// QJsonValue::toInt() would give 0. A missing field becomes 0 or a null text.
MMUserInfoDTO userOf(const QJsonValue& value)
{
    const QVariantMap user = value.toObject().toVariantMap();
    return {user["id"].toInt(), user["displayname"].toString(), user["imgurl"].toString(),
            user["gender"].toInt()};
}

QVariant oneUser(const QJsonValue& answer)
{
    return QVariant::fromValue(userOf(answer));
}

/// The users stand in a list or under keys of any name.
QVariant allUsers(const QJsonValue& answer)
{
    QList<MMUserInfoDTO> users;
    const auto add = [&](const auto& values) {
        for (const auto& value : values)
            if (value.isObject()) users += userOf(value);
    };
    // A value that is neither list nor object is read as an empty object and gives an empty list.
    answer.isArray() ? add(answer.toArray()) : add(answer.toObject());
    return QVariant::fromValue(users);
}

/// Undefined when the text is no JSON. A bare number or text is an answer too, but QJsonDocument reads only
/// lists and objects.
QJsonValue decoded(const QString& text)
{
    // The brackets turn any single value into a list of one: 5 is read as [5]. Broken JSON and an
    // empty text give no value, and "1,2" gives two, so all of these end as undefined.
    const QJsonArray values = QJsonDocument::fromJson('[' + text.toUtf8() + ']').array();
    return values.size() == 1 ? values.first() : QJsonValue(QJsonValue::Undefined);
}

// The ids 3 and 7 give "3,7"; no ids give an empty text.
QString joined(const QList<int>& ids)
{
    QStringList texts;
    for (const int id : ids)
        texts += QString::number(id);
    return texts.join(',');
}

QString json(const QVariantMap& fields)
{
    return QString::fromUtf8(QJsonDocument::fromVariant(fields).toJson(QJsonDocument::Compact));
}

/// An unset text is null in JSON.
QVariant text(const QString& value)
{
    return wire::Convert<QString>::to(value);
}

}

void MMoveService::FriendsGetGameFriends(int userId) const
{
    call("Friends.getGameFriends", userId, {}, allUsers);
}

void MMoveService::FriendsGetFriends(int userId, int page, int count) const
{
    call("Friends.getFriends", userId, {{"page", page}, {"count", count}}, allUsers);
}

void MMoveService::UserGetInfo(int userId) const
{
    call("User.getInfo", userId, {}, oneUser);
}

void MMoveService::StreamPublish(int userId, const QList<int>& targets, const StreamContentLVO& content) const
{
    // Stays invalid without media, which is written as null in the JSON.
    QVariant media;
    if (content.media)
        media = QVariantMap{{"type", text(content.media->type)},
                            {"src", text(content.media->src)},
                            {"href", text(content.media->href)}};
    const QVariantMap fields{{"name", text(content.name)},       {"href", text(content.href)},
                             {"message", text(content.message)}, {"description", text(content.description)},
                             {"invite", content.invite},         {"media", media}};
    // The content goes as one JSON text, so that a nested map fits into a single form field and is
    // signed as such.
    call("Stream.publish", userId, {{"target_id", joined(targets)}, {"content", json(fields)}});
}

void MMoveService::NotificationSend(int userId, const QList<int>& targets, const QString& content) const
{
    call("Notification.send", userId, {{"target_id", joined(targets)}, {"content", content}});
}

void MMoveService::RequestSend(int userId, const QList<int>& targets, const RequestContentLVO& content) const
{
    const QVariantMap fields{{"title", text(content.title)},
                             {"href", text(content.href)},
                             {"description", text(content.description)}};
    call("Request.send", userId, {{"to_ids", joined(targets)}, {"content", json(fields)}});
}

void MMoveService::PaymentBalance(int userId) const
{
    call("Payment.balance", userId);
}

void MMoveService::call(const QString& method, int userId, QVariantMap form, Shape shape) const
{
    // Inserted last, these replace any field of the same name that a method has passed.
    form.insert({{"api_key", m_apiKey}, {"call_id", 1}, {"method", method}, {"mmuid", userId}});
    // What is signed: the fields in the order of their names, which is the map's own.
    QString toSign;
    // Nothing stands between the fields: User.getInfo for player 7 with the key K gives
    // "api_key=Kcall_id=1method=User.getInfommuid=7".
    for (auto field = form.cbegin(); field != form.cend(); ++field)
        toSign += field.key() + '=' + field->toString();

    // The call goes on when nobody waits for its answer any more.
    QObject* const always = QCoreApplication::instance();
    const auto fail = [responder = m_responder](const HTTPFaultLVO& fault) { responder.fault(fault); };

    const auto onAnswer = [responder = m_responder, shape, fail](const HTTPResultLVO& answer) {
        const QJsonValue value = decoded(answer.result.toString());
        if (value.isUndefined()) return fail({"The answer cannot be read.", {}});
        const QVariantMap fields = value.toObject().toVariantMap();
        // A code may come as a number or a text; none, or 0, means success. A code of 5 with the
        // message "no" gives "Error #5: no". A list has no fields and so passes.
        if (const QString code = fields["error_code"].toString(); !code.isEmpty() && code != "0")
            return fail({"Error #" + code + ": " + fields["error_msg"].toString(), {}});
        responder.result({shape ? shape(value) : answer.result, {}});
    };
    // The address is copied by name so that the callback doesn't hold this, which may be gone by
    // then.
    const auto onSignature = [=, url = m_apiUrl](const HTTPResultLVO& signature) {
        const QString text = signature.result.toString();
        // A web page in its place tells of an error.
        if (text.isEmpty() || text.contains('<')) return fail({"The call was not signed.", {}});
        // These are the very fields that were signed, with the signature added beside them. A
        // field changed or added here would not be covered by it.
        QVariantMap signedForm = form;
        signedForm["sig"] = text;
        HTTPService request({always, onAnswer, fail});
        request.url = url;
        request.data = signedForm;
        request.load();
    };
    HTTPService signing({always, onSignature, fail});
    signing.url = m_requestSigUrl;
    signing.data = toSign;
    signing.load();
}

}
