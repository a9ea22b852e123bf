/*
 * Wraps one value in the AMF envelope and unwraps it again. encode() writes the value with a
 * writer of its own first, because its length must stand in front of it. decode() passes one
 * AmfInput through all its reads, so their order is the format itself, and even headers nobody
 * wants are read to get past them.
 */
#include "remote/amf/amfpacket.h"

#include "remote/amf/amf0.h"
#include "remote/amf/amf0reader.h"
#include "remote/amf/amfwriter.h"

namespace mj {

QByteArray AmfPacket::encode() const
{
    AmfWriter body(names);
    if (content.typeId() == QMetaType::QVariantList) {
        const QVariantList messages = content.toList();
        body.byte(amf0::List);
        body.number(quint32(messages.size()));
        for (const QVariant& message : messages) {
            // The list around the messages is AMF0, so each of them needs this marker to change
            // over to AMF3.
            body.byte(amf0::Amf3);
            body.value(message);
        }
    } else {
        body.byte(amf0::Amf3);
        body.value(content);
    }

    AmfWriter packet;
    packet.number(quint16(3)); // the version
    packet.number(quint16(0)); // how many headers
    packet.number(quint16(1)); // how many bodies
    packet.plainText(target);
    packet.plainText(response);
    packet.number(quint32(body.bytes().size()));
    return packet.bytes() + body.bytes();
}

AmfPacket AmfPacket::decode(QByteArrayView bytes)
{
    AmfInput input(bytes);
    input.number<quint16>();
    for (int headers = input.number<quint16>(); headers > 0; --headers) {
        Amf0Reader::text(input);
        input.byte(); // whether it must be understood
        input.number<quint32>();
        Amf0Reader(input).value();
    }
    // One body for each call, and there is only one call in a request.
    if (input.number<quint16>() == 0) throw Failure("the answer is empty");
    AmfPacket packet;
    packet.target = Amf0Reader::text(input);
    packet.response = Amf0Reader::text(input);
    // The length is dropped, as the value tells by itself where it ends.
    input.number<quint32>();
    packet.content = Amf0Reader(input).value();
    packet.names = input.names;
    return packet;
}

}
