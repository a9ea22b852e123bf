#pragma once

#include "remote/errorresultdto.h"

namespace mj {

/// The envelope in which every remote method answers.
class ServerResponseDTO : public Record
{
    Q_OBJECT
    FIELD(std::shared_ptr<mj::ErrorResultDTO>, Error)
    FIELD(QVariant, Result)

public:
    /// The envelope that an answer is, also when it came without its type; none when it is something else.
    static std::shared_ptr<ServerResponseDTO> of(const QVariant& answer);
};

}
