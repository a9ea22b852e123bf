#pragma once

#include "remote/record.h"

#include <QJsonObject>

namespace mj::server {

/// Records as JSON, field by field, so that a file of them can be read and edited.
QJsonObject toJson(const Record& record);
void fromJson(Record& record, const QJsonObject& json);

}
