/*
 * Hands reads and writes of secrets to the platform and notes from each reply whether the device
 * supports them.
 */
#include "settings/stores/localstorage.h"

#include "base/log.h"
#include "settings/device/platform.h"

#include <QPointer>

namespace mj {

void LocalStorage::getString(const QString& key, QObject* owner, Answer answer)
{
    const auto receive = [owner = QPointer(owner),
                          answer = std::move(answer)](const Platform::Secret& secret) {
        s_supported = secret.supported;
        // The support flag above is updated even when the owner is gone; just the answer is
        // dropped.
        if (owner) guarded("LocalStorage", "getString()", [&] { answer(secret.text); });
    };
    Platform::instance().readSecret(key, receive);
}

void LocalStorage::setString(const QString& key, const QString& text)
{
    // removeValue() passes {}, so turning null into an empty text keeps this write apart from a
    // removal.
    const QString stored = text.isNull() ? QString("") : text;
    Platform::instance().writeSecret(key, stored, [](const auto& secret) { s_supported = secret.supported; });
}

void LocalStorage::removeValue(const QString& key)
{
    Platform::instance().writeSecret(key, {}, [](const auto& secret) { s_supported = secret.supported; });
}

}
