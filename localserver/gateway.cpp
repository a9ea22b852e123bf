/*
 * Decodes a remote call, performs it and packs what comes of it. read() keeps the message id and
 * the response target, and each kind of answer sends them back so that the client can find its
 * call. A result and a refusal both travel as /onResult in the same envelope, with either Result
 * or Error filled; other exceptions become an /onStatus.
 */
#include "localserver/gateway.h"

#include "base/log.h"
#include "localserver/refusal.h"
#include "localserver/world.h"
#include "remote/amf/amfpacket.h"
#include "remote/messages/errormessage.h"
#include "remote/messages/remotingmessage.h"
#include "remote/serverresponsedto.h"

namespace mj::server {

RemoteCall RemoteCall::read(const QByteArray& request)
{
    const AmfPacket packet = AmfPacket::decode(request);
    const QVariantList messages = packet.content.toList();
    // Only the first message of a packet is read, and value(0) of an empty list gives an invalid
    // QVariant.
    const auto message = recordOf<GatewayMessage>(messages.value(0));
    if (!message) throw Failure("This is no message");
    RemoteCall call{{}, message->body.toList(), message->messageId, packet.response};
    // Other kinds of message leave the name empty, and answer() gives them an empty result without
    // calling a method.
    if (const auto remoting = std::dynamic_pointer_cast<RemotingMessage>(message)) {
        QString service = remoting->source.section('.', -1);
        // The avatars' service has two names.
        if (service == "Ivaduv") service = "Avatar";
        call.name = service + '.' + remoting->operation;
    }
    return call;
}

QByteArray RemoteCall::packet(const QString& kind, const RecordPtr& message) const
{
    // A response target of /1 with the kind /onResult makes /1/onResult, by which an AMF client
    // finds the waiting call.
    return AmfPacket{response + kind, "null", QVariant::fromValue(message), names}.encode();
}

static std::shared_ptr<AcknowledgeMessage> acknowledge(const QString& messageId)
{
    const auto message = std::make_shared<AcknowledgeMessage>();
    message->correlationId = messageId;
    message->headers = {{"DSId", "local"}};
    return message;
}

QByteArray RemoteCall::answer(const QVariant& result) const
{
    const auto envelope = std::make_shared<ServerResponseDTO>();
    envelope->Result = result;
    const auto message = acknowledge(messageId);
    message->body = QVariant::fromValue<RecordPtr>(envelope);
    return packet("/onResult", message);
}

QByteArray RemoteCall::refusal(int errorId, const QString& text) const
{
    const auto envelope = std::make_shared<ServerResponseDTO>();
    envelope->Error = std::make_shared<ErrorResultDTO>();
    envelope->Error->Id = uint(errorId);
    envelope->Error->Message = text;
    const auto message = acknowledge(messageId);
    message->body = QVariant::fromValue<RecordPtr>(envelope);
    return packet("/onResult", message);
}

QByteArray RemoteCall::failure(const QString& text) const
{
    const auto message = std::make_shared<ErrorMessage>();
    message->correlationId = messageId;
    message->faultCode = "Server.Processing";
    message->faultString = text;
    return packet("/onStatus", message);
}

QVariant perform(RemoteCall& call, const Methods& methods, World& world)
{
    // Holding the pointer keeps the habits alive, even if an order replaces them during the call.
    const std::shared_ptr<Strange> strange = world.orders.strange;
    if (!strange) return methods.call(world, call.name, call.arguments);
    // Set before the call, so that a refusal thrown by it is packed with the same names. This is
    // why the call comes by reference.
    call.names = strange->names();
    return strange->call(methods, world, call.name, call.arguments);
}

QByteArray answer(RemoteCall call, const Methods& methods, World& world)
{
    try {
        // A client that only asks whether the gateway is there.
        if (call.name.isEmpty()) return call.answer({});
        const std::shared_ptr<Strange> strange = world.orders.strange;
        // A lost call is performed all the same, and only its result is replaced by an empty one.
        const bool isLost = strange && strange->loses(call.name);
        const QVariant result = perform(call, methods, world);
        return call.answer(isLost ? QVariant() : result);
    } catch (const Refusal& refusal) {
        return call.refusal(refusal.id, refusal.message());
    } catch (const std::exception& e) {
        Log::warn("Gateway", "{0}: {1}", {call.name, QString::fromUtf8(e.what())});
        return call.failure(QString::fromUtf8(e.what()));
    }
}

}
