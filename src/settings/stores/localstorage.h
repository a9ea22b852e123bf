#pragma once

#include <QObject>
#include <QString>

#include <functional>

namespace mj {

/// The device's encrypted store. It answers later and never holds up the client. Where a device has none,
/// nothing is remembered.
class LocalStorage
{
public:
    LocalStorage() = delete;

    /// Whether the device offers one; known for sure once the first answer has come.
    static bool isSupported() { return s_supported; }

    /// Null when nothing is stored under the key. No answer comes once the owner is gone.
    using Answer = std::function<void(const QString& text)>;
    static void getString(const QString& key, QObject* owner, Answer answer);
    static void setString(const QString& key, const QString& text);
    static void removeValue(const QString& key);

private:
    static inline bool s_supported = true;
};

}
