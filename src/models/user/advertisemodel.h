/*
 * Exposes the text and the showing time of an advertisement record for reading.
 */
#pragma once

#include "models/model.h"
#include "remote/records/advertisedto.h"

namespace mj {

class AdvertiseModel : public Model<AdvertiseDTO>
{
    Q_OBJECT
    READS(QString, text, Text)
    READS(int, showTimeSec, ShowTimeSec, 1000)

public:
    using Model::Model;
};

}
