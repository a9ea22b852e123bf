#include "shell/login/guestidentity.h"

#include "settings/config/coresettings.h"
#include "settings/device/mobilecore.h"

#include <QRandomGenerator>

namespace mj {

static QString randomAddress()
{
    QByteArray bytes(6, Qt::Uninitialized);
    for (char& byte : bytes)
        byte = char(QRandomGenerator::system()->bounded(256));
    // Marked as locally administered, so it cannot equal the address of a real device.
    bytes[0] = char((bytes[0] & ~1) | 2);
    return QString::fromLatin1(bytes.toHex(':').toUpper());
}

QString guestIdentity()
{
    if (const QString known = CoreSettings::GAME.guestIdentity; !known.isEmpty()) return known;
    const QString address = MobileCore::hwAddress();
    return address.isEmpty() ? randomAddress() : address;
}

}
