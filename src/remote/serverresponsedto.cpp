/*
 * Turns an answer into its envelope, but refuses a map that has neither of the envelope's fields.
 */
#include "remote/serverresponsedto.h"

#include "remote/fieldtype.h"

namespace mj {

std::shared_ptr<ServerResponseDTO> ServerResponseDTO::of(const QVariant& answer)
{
    const QVariantMap fields = answer.toMap();
    // An answer that is no map gives an empty one here and is left for recordOf to judge.
    if (!fields.isEmpty() && !fields.contains("Error") && !fields.contains("Result")) return {};
    return recordOf<ServerResponseDTO>(answer);
}

}
