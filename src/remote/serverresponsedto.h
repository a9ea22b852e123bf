#pragma once

#include "remote/errorresultdto.h"

namespace mj {

/// The envelope in which every remote method answers.
class ServerResponseDTO : public Record
{
    Q_OBJECT
    FIELD(std::shared_ptr<ErrorResultDTO>, Error)
    FIELD(QVariant, Result)
};

}
