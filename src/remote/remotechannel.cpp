/*
 * Turns a method call into an AMF request, hands it to the line, and turns the outcome into an
 * answer or a fault for the caller's handler. send wraps the call in a RemotingMessage and encodes
 * it; the reply goes through decode, which touches no shared state, and then through read, which
 * does. What answers teach, the client id and the wire names, is kept in the Gateway and used by
 * the next request. Long answers off the Play lane are decoded in the background.
 */
#include "remote/remotechannel.h"

#include "base/failure.h"
#include "base/log.h"
#include "remote/amf/amfpacket.h"
#include "remote/background.h"
#include "remote/messages/errormessage.h"
#include "remote/messages/remotingmessage.h"
#include "remote/networktransport.h"
#include "settings/config/coresettings.h"

#include <QCoreApplication>
#include <QRegularExpression>
#include <QUuid>

namespace mj {

namespace {

/// To read a longer answer takes a good part of a frame.
constexpr qsizetype LongAnswer = 50000;

/// Holds an answer, or why it can't be read.
struct Decoded {
    AmfPacket packet;
    std::exception_ptr failure;
};

// Catches everything, so that a failure met on a background thread travels back as a value; send
// throws it again where it can be reported.
Decoded decode(const QByteArray& answer)
{
    try {
        return {AmfPacket::decode(answer), {}};
    } catch (...) {
        return {{}, std::current_exception()};
    }
}

/// Shorter arguments, such as a seat's letter, are part of many a word by chance.
constexpr int ShortestInWords = 4;

// Replaces the text arguments in a server message by "...", whatever their case. With "E" as
// argument, "seat E in Error" becomes "seat ... in Error", as a short one must stand as a whole
// word; one of four characters or more is replaced inside words too.
QString withoutArguments(QString text, const QVariantList& arguments)
{
    for (const QVariant& argument : arguments) {
        QString secret = argument.typeId() == QMetaType::QString ? argument.toString() : QString();
        // A lone "-" becomes empty here and is then skipped: replacing an empty text would put
        // dots between all characters.
        if (secret.startsWith('-')) secret.remove(0, 1);
        if (secret.size() >= ShortestInWords)
            text.replace(secret, "...", Qt::CaseInsensitive);
        else if (!secret.isEmpty())
            text.replace(QRegularExpression("(?<!\\w)" + QRegularExpression::escape(secret) + "(?!\\w)",
                                            QRegularExpression::CaseInsensitiveOption),
                         "...");
    }
    return text;
}

}

void RemoteChannel::Call::logFailure(const QString& why) const
{
    Log::warn("RemoteChannel", "{0}.{1}: {2}",
              {source.section('.', -1), method, withoutArguments(why, arguments)});
}

std::unique_ptr<RemoteChannel>& RemoteChannel::shared()
{
    // Never destroyed, so that late answers of a program that ends still find it.
    static auto* channel = new std::unique_ptr<RemoteChannel>;
    return *channel;
}

RemoteChannel& RemoteChannel::instance()
{
    // Also makes a new channel after setTransport was given null.
    if (!shared()) setTransport(std::make_unique<NetworkTransport>(CoreSettings::Config.amfEndpointSecure));
    return *shared();
}

void RemoteChannel::setTransport(std::unique_ptr<RemoteTransport> transport)
{
    // A new channel starts with a fresh Gateway: the client id is "nil" again and the call count
    // 0.
    shared() = transport ? std::make_unique<RemoteChannel>(std::move(transport)) : nullptr;
}

RemoteChannel::RemoteChannel(std::unique_ptr<RemoteTransport> transport)
    : m_line(std::move(transport))
    , m_gateway(std::make_shared<Gateway>())
{
}

void RemoteChannel::send(const Call& call, const Done& done)
{
    const auto message = std::make_shared<RemotingMessage>();
    message->destination = call.destination;
    message->source = call.source;
    message->operation = call.method;
    message->body = call.arguments;
    message->messageId = QUuid::createUuid().toString(QUuid::WithoutBraces).toUpper();
    // This is "nil" until an answer has brought an id.
    message->headers = {{"DSId", m_gateway->clientId}};

    QByteArray request;
    try {
        // Calls are numbered "/1", "/2" and so on; a number is used up even if encoding fails.
        request = AmfPacket{"null", '/' + QString::number(++m_calls),
                            QVariantList{QVariant::fromValue<RecordPtr>(message)}, m_gateway->names}
                      .encode();
    } catch (const Failure& failure) {
        const QString fault = failure.message();
        // Queued, so that done never runs inside send, and with hasLeft false, as nothing was
        // sent.
        QMetaObject::invokeMethod(
            QCoreApplication::instance(), [=] { done({}, fault, false); }, Qt::QueuedConnection);
        return;
    }
    // The handler holds the Gateway and not the channel, and read is static, so an answer may
    // arrive after the channel was replaced.
    m_line.send(request, call.delivery, [=, gateway = m_gateway](const RemoteTransport::Outcome& outcome) {
        if (!outcome.fault.isNull())
            return done({}, outcome.fault, outcome.line != RemoteTransport::Outcome::Gone);
        const qsizetype bytes = outcome.answer.size();
        const auto take = [=](const Decoded& decoded) {
            QVariant answer;
            QString unread;
            try {
                if (decoded.failure) std::rethrow_exception(decoded.failure);
                answer = read(decoded.packet, call, *gateway);
            } catch (const std::exception& e) {
                unread = QString::fromUtf8(e.what());
            }
            // Set before done, so that the handler can ask answerBytes() about its own answer.
            gateway->answerBytes = bytes;
            done(answer, unread, true);
        };
        // What the game waits for is read in its order.
        if (call.delivery.lane == Delivery::Play || bytes < LongAnswer) return take(decode(outcome.answer));
        // Only the decoding goes to the background. An answer of 50000 bytes comes here, one of
        // 49999 is read at once.
        inBackground(
            QCoreApplication::instance(), [answer = outcome.answer] { return decode(answer); }, take);
    });
}

QVariant RemoteChannel::read(const AmfPacket& packet, const Call& call, Gateway& gateway)
{
    // Comes before the checks that throw, so that names are learned from an error answer too.
    gateway.names.insert(packet.names);
    // Null if the content is no record; both casts below then give null, and the content is
    // returned as it is.
    const auto record = packet.content.value<RecordPtr>();
    if (const auto error = std::dynamic_pointer_cast<ErrorMessage>(record))
        throw Failure(
            QString("%1: %2").arg(error->faultCode, withoutArguments(error->faultString, call.arguments)));
    // Checked after ErrorMessage, which tells more. The refusal of call "/1" is addressed to
    // "/1/onStatus".
    if (packet.target.endsWith("/onStatus")) throw Failure("the gateway refused the call");
    const auto answer = std::dynamic_pointer_cast<AcknowledgeMessage>(record);
    if (!answer) return packet.content;
    // An answer without an id leaves the known one in place.
    if (const QString id = answer->headers.value("DSId").toString(); !id.isEmpty()) gateway.clientId = id;
    return answer->body;
}

}
