#pragma once

#include <QString>

namespace mj {

/// The id of this device's guest on the server: the hardware address, or a random one of the same form that
/// the device keeps. Never log it.
QString guestIdentity();

}
