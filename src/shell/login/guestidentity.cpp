#include "shell/login/guestidentity.h"

#include "settings/device/mobilecore.h"
#include "settings/stores/localstore.h"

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
    if (const QString address = MobileCore::hwAddress(); !address.isEmpty()) return address;
    LocalStore store("qf.settings");
    if (store.value("guestIdentity").toString().isEmpty()) store.setValue("guestIdentity", randomAddress());
    return store.value("guestIdentity").toString();
}

}
