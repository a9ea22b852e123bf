#pragma once

#include <QString>

namespace mj {

/// The id of this device's guest on the server: the one under which he is known there, and before that the
/// hardware address of the moment or a random one of the same form. Never log it.
QString guestIdentity();

}
