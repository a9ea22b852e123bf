/*
 * Plain record of a number and a text, null unless sent.
 */
#pragma once

#include "remote/record.h"

namespace mj {

class AwardDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id)
    FIELD(QString, Descr)
};

}
