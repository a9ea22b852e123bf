/*
 * Provides the TLS configuration for localhost from two PEM files in a folder. It reads them first
 * and, when the certificate is missing or about to expire or the key is unreadable, has the
 * openssl program write new ones and reads again.
 */
#include "localserver/certificate.h"

#include "base/failure.h"

#include <QDateTime>
#include <QFile>
#include <QProcess>
#include <QSslCertificate>
#include <QSslKey>

namespace mj::server {

static void make(const QString& certificate, const QString& key)
{
    // The key file is there before the key, so that it never lies open to others.
    QFile::remove(key);
    QFile file(key);
    // NewOnly refuses a file that has appeared since the removal, and openssl then writes into
    // this one, which only the owner can read.
    if (!file.open(QIODevice::NewOnly | QIODevice::WriteOnly, QFile::ReadOwner | QFile::WriteOwner))
        throw Failure("cannot write " + key);
    file.close();

    QProcess openssl;
    openssl.setProcessChannelMode(QProcess::MergedChannels);
    // With -nodes the key has no passphrase, so it can be read back without asking. The
    // certificate holds for ten years and just for localhost and 127.0.0.1.
    openssl.start("openssl",
                  {"req", "-x509", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:P-256", "-nodes", "-days",
                   "3650", "-subj", "/CN=localhost", "-addext", "subjectAltName=DNS:localhost,IP:127.0.0.1",
                   "-keyout", key, "-out", certificate});
    // If openssl did not start there is no output to quote, hence the two sources of the message.
    if (!openssl.waitForFinished() || openssl.exitCode() != 0)
        throw Failure("cannot make a certificate: " + (openssl.error() == QProcess::FailedToStart
                                                           ? openssl.errorString()
                                                           : QString::fromUtf8(openssl.readAll())));
}

QSslConfiguration ownCertificate(const QString& folder)
{
    const QString certificateFile = folder + "/certificate.pem", keyFile = folder + "/key.pem";
    const auto read = [&] {
        QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
        tls.setLocalCertificateChain(QSslCertificate::fromPath(certificateFile));
        // The type must match the "ec" that make() asks for; otherwise the key stays null and the
        // pair is made anew.
        if (QFile key(keyFile); key.open(QIODevice::ReadOnly)) tls.setPrivateKey(QSslKey(&key, QSsl::Ec));
        return tls;
    };
    QSslConfiguration tls = read();
    // A missing certificate has no valid expiry date, which compares as earlier. The day's margin
    // avoids starting with one that is about to run out.
    if (tls.localCertificate().expiryDate() < QDateTime::currentDateTime().addDays(1) ||
        tls.privateKey().isNull()) {
        make(certificateFile, keyFile);
        tls = read();
    }
    return tls;
}

}
