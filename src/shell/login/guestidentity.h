#pragma once

#include <QString>

namespace mj {

/// By what the server knows this device's guest: the hardware address, or a random one of the same form that
/// the device keeps. Never log it.
QString guestIdentity();

}
