#pragma once

#include <QObject>
#include <QString>

#include <functional>

namespace mj {

/// The device's encrypted store. It may ask the player to unlock it, so it answers later and never holds up
/// the client; the answer is dropped when its owner is gone. Where a device has none, nothing is remembered.
class LocalStorage
{
public:
    LocalStorage() = delete;

    /// Whether the device offers one. Turns false when it proves to be missing.
    static bool isSupported();

    /// Null when nothing is stored under the key; "" when the empty text is.
    using Answer = std::function<void(const QString& text)>;
    static void getString(const QString& key, QObject* owner, Answer answer);

    using Done = std::function<void(bool stored)>;
    static void setString(const QString& key, const QString& text, QObject* owner = nullptr, Done done = {});
    static void removeValue(const QString& key);
};

}
