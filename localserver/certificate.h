#pragma once

#include <QSslConfiguration>

namespace mj::server {

/// The certificate for this machine, from the files certificate.pem and key.pem of a folder. Made when there
/// is none that still holds.
QSslConfiguration ownCertificate(const QString& folder);

}
