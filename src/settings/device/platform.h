#pragma once

#include <QHash>
#include <QList>
#include <QSize>
#include <QString>

#include <functional>
#include <memory>
#include <optional>

class QUrl;
class QWindow;

namespace mj {

/// The device that the client runs on. All the client wants of it goes through here, so that tests and the
/// option --device can put another one in its place. What a device cannot do does nothing.
class Platform
{
public:
    struct NetworkInterface {
        QString name;
        /// Empty where the device tells none.
        QString hwAddress;
    };
    /// What the encrypted store answers; a null text when it holds none.
    struct Secret {
        bool supported = true;
        QString text;
    };
    using SecretAnswer = std::function<void(const Secret&)>;
    /// Named texts; unset when nothing handed any over.
    using LaunchParameters = std::optional<QHash<QString, QString>>;

    virtual ~Platform() = default;

    /// The current one; a DesktopPlatform until another is set.
    static Platform& instance();
    /// Null restores the default DesktopPlatform.
    static void set(std::unique_ptr<Platform> platform);

    /// Pixels, as the device is held.
    virtual QSize resolution() const = 0;
    virtual double dpi() const = 0;
    /// How far round corners or a camera reach into the picture from its left or right edge, in pixels.
    virtual double sideInset() const { return 0; }
    /// What the application has of it: the rest may belong to a task bar, or to another one beside it.
    QSize windowSize() const { return m_windowSize.isEmpty() ? resolution() : m_windowSize; }
    void setWindowSize(const QSize& size) { m_windowSize = size; }
    /// Opens the application's one window, as large as applications are here.
    virtual void show(QWindow& window) const;

    /// "fr", "zh-CN" ...: a region only for Chinese.
    virtual QString systemLanguage() const = 0;
    /// Begins with a short code of the system: "AND", "IOS", "WIN", "MAC" or "LNX".
    virtual QString versionText() const = 0;
    virtual QString deviceModel() const = 0;
    /// In the device's order.
    virtual QList<NetworkInterface> networkInterfaces() const = 0;

    virtual LaunchParameters launchParameters() const { return {}; }
    /// Where the application was loaded from.
    virtual QString loadAddress() const = 0;
    /// The folder of the pictures, sounds, fonts and texts that come with the application. It may lie in a
    /// package (":/data", "assets:/data"): read it with QFile, and make its addresses with addressOfFile().
    virtual QString dataDir() const = 0;
    /// The packaged configuration file.
    virtual QString configFile() const { return dataDir() + "/fconfig-default.xml"; }
    /// The folder for what the client keeps on the device.
    virtual QString storageFolder() const = 0;

    virtual bool canVibrate() const { return false; }
    virtual void vibrate(int ms) { Q_UNUSED(ms) }
    virtual void keepAwake(bool on) { Q_UNUSED(on) }
    virtual void runInBackground(bool on) { Q_UNUSED(on) }
    /// The player sees nothing of the client: another application has the whole screen, maybe a phone call.
    virtual bool isOutOfSight() const { return false; }

    /// Opens a web page in the device's browser; false for anything but an http or https address.
    bool openInBrowser(const QString& address);
    virtual void copyToClipboard(const QString& text) = 0;
    virtual void exit() = 0;
    /// Calls a script function of the page that hosts the application. On a phone or tablet there is none.
    virtual void callPage(const QString& function, const QString& argument)
    {
        Q_UNUSED(function)
        Q_UNUSED(argument)
    }

    /// The device's encrypted store answers later: it may have to ask the player. A null text removes the
    /// key.
    virtual void readSecret(const QString& key, SecretAnswer answer);
    virtual void writeSecret(const QString& key, const QString& text, SecretAnswer answer);

protected:
    virtual bool openAddress(const QUrl& address) = 0;

private:
    QSize m_windowSize;
};

}
