#pragma once

#include <QString>

namespace mj::server {

/// What is kept of a password: a salt and a hash that is slow to guess.
QString hashOf(const QString& password);
bool isPassword(const QString& password, const QString& hash);

}
