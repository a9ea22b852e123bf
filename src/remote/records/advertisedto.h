/*
 * Plain record of a text and a number, 0 unless sent.
 */
#pragma once

#include "remote/record.h"

namespace mj {

class AdvertiseDTO : public Record
{
    Q_OBJECT
    FIELD(QString, Text)
    FIELD(int, ShowTimeSec)
};

}
