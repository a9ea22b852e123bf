#include "remote/amf/amfpacket.h"
#include "remote/fieldtype.h"
#include "remote/messages/acknowledgemessage.h"
#include "remote/records/gamestatedto.h"
#include "remote/serverresponsedto.h"

#include "base/failure.h"

/// Whatever comes from the network is read, or refused with a Failure.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size)
{
    using namespace mj;
    try {
        const AmfPacket packet = AmfPacket::decode(QByteArrayView(data, qsizetype(size)));
        const auto answer = recordOf<AcknowledgeMessage>(packet.content);
        const auto envelope = ServerResponseDTO::of(answer ? answer->body : packet.content);
        if (!envelope) return 0;
        recordsOf<OnlineGameDTO>(envelope->Result);
        recordOf<GameStateDTO>(envelope->Result);
        packet.encode();
    } catch (const Failure&) {
    }
    return 0;
}
