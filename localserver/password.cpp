/*
 * Turns a password into the text salt:hash, both parts in hex, and later checks a password against
 * such a text. Both directions go through one scrypt call, so its cost numbers and the 32 bytes of
 * output belong to the stored form: after a change, hashes kept earlier no longer match.
 */
#include "localserver/password.h"

#include "base/failure.h"

#include <QRandomGenerator>

#include <array>
#include <openssl/crypto.h>
#include <openssl/evp.h>

namespace mj::server {

static QByteArray derive(const QString& password, const QByteArray& salt)
{
    const QByteArray text = password.toUtf8();
    QByteArray hash(32, 0);
    const auto bytes = [](const QByteArray& data) {
        return reinterpret_cast<const unsigned char*>(data.data());
    };
    // 16 MB and some 50 ms for each guess.
    if (EVP_PBE_scrypt(text.data(), size_t(text.size()), bytes(salt), size_t(salt.size()), 1 << 14, 8, 1,
                       32 << 20, reinterpret_cast<unsigned char*>(hash.data()), size_t(hash.size())) != 1)
        throw Failure("cannot hash a password");
    return hash;
}

QString hashOf(const QString& password)
{
    std::array<quint32, 4> random;
    QRandomGenerator::system()->fillRange(random.data(), random.size());
    const QByteArray salt(reinterpret_cast<const char*>(random.data()), sizeof(random));
    return salt.toHex() + ':' + derive(password, salt).toHex();
}

bool isPassword(const QString& password, const QString& hash)
{
    const QByteArray salt = QByteArray::fromHex(hash.section(':', 0, 0).toLatin1());
    const QByteArray kept = QByteArray::fromHex(hash.section(':', 1).toLatin1());
    const QByteArray given = derive(password, salt);
    // A damaged text that decodes to another length than 32 bytes fails on the size, which also
    // keeps the comparison within both arrays.
    return kept.size() == given.size() && CRYPTO_memcmp(kept.data(), given.data(), size_t(kept.size())) == 0;
}

}
