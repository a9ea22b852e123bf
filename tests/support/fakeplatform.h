/*
 * Replaces the device with plain fields: the client's questions are answered from some of them,
 * and its actions, such as vibrating or opening an address, are noted in others for the test to
 * read. install() makes an instance the current platform. Reading a secret is the one answer that
 * can be held back: while isLocked is set the reads queue up, and unlock() carries them out.
 */
#pragma once

#include "settings/device/desktopplatform.h"

#include <QTemporaryDir>
#include <QUrl>

namespace mj {

/// A device in the hands of a test. It starts with empty stores; a Fixture has one as its `device`.
class FakePlatform : public Platform
{
    // Must stay ahead of storage, whose initializer asks for its path: members are initialized in
    // the order of their declaration. The folder is deleted together with this object.
    QTemporaryDir m_folder;

public:
    /// The current platform until the next call or Platform::set(nullptr).
    static FakePlatform& install(const QString& device = "tablet")
    {
        // Platform takes over the ownership, so the returned reference is good only until another
        // platform is set. The screen is set beforehand, as size and dots start out empty.
        auto platform = std::make_unique<FakePlatform>();
        FakePlatform& self = *platform;
        self.setScreen(device);
        Platform::set(std::move(platform));
        return self;
    }

    /// "phone", "tablet" or "WIDTHxHEIGHT@DPI".
    void setScreen(const QString& name)
    {
        const auto screen = DesktopPlatform::screenFromText(name).value();
        size = screen.resolution;
        dots = screen.dpi;
        inset = screen.sideInset;
    }

    QSize size;
    double dots = 0;
    double inset = 0;
    QString language = "en";
    QString version = "AND 13";
    QString model = "Fake";
    QList<NetworkInterface> interfaces{{"wlan0", "0A:1B:2C:3D:4E:5F"}};
    LaunchParameters launch;
    QString address = "app:/client";
    QString storage = m_folder.path();
    // The qualified call gets the base class's answer; the override would return this very field
    // before it has a value.
    QString config = Platform::configFile();
    bool hasVibration = true;
    bool hasKeystore = true;
    bool hasBrowser = true;

    QStringList opened;
    QString clipboard;
    QList<int> vibrations;
    QHash<QString, QString> secrets;
    /// Reading them waits for unlock().
    bool isLocked = false;
    bool isAwake = false;
    bool isInBackground = false;
    bool isHidden = false;
    bool hasExited = false;

    QSize resolution() const override { return size; }
    double dpi() const override { return dots; }
    double sideInset() const override { return inset; }
    QString systemLanguage() const override { return language; }
    QString versionText() const override { return version; }
    QString deviceModel() const override { return model; }
    QList<NetworkInterface> networkInterfaces() const override { return interfaces; }
    LaunchParameters launchParameters() const override { return launch; }
    QString loadAddress() const override { return address; }
    // Read from the environment at each call, and a null string if the variable is not set.
    QString dataDir() const override { return qEnvironmentVariable("MAHJONG_DATA"); }
    QString storageFolder() const override { return storage; }
    QString configFile() const override { return config; }
    bool canVibrate() const override { return hasVibration; }
    void vibrate(int ms) override { vibrations.append(ms); }
    void keepAwake(bool on) override { isAwake = on; }
    void runInBackground(bool on) override { isInBackground = on; }
    bool isOutOfSight() const override { return isHidden; }
    void copyToClipboard(const QString& text) override { clipboard = text; }
    void exit() override { hasExited = true; }

    void readSecret(const QString& key, SecretAnswer answer) override
    {
        // Key and answer are captured as copies, since the caller's references may be gone by the
        // time unlock() runs the read.
        if (isLocked) return m_unlocked.append([=, this] { readSecret(key, answer); });
        answer({hasKeystore, secrets.value(key)});
    }
    void unlock()
    {
        // Cleared first, or the reads run below would only queue up again. The queue is emptied by
        // the exchange before the loop, so a read added meanwhile does not disturb it.
        isLocked = false;
        for (const auto& read : std::exchange(m_unlocked, {}))
            read();
    }
    void writeSecret(const QString& key, const QString& text, SecretAnswer answer) override
    {
        // A null text deletes the secret, while an empty one that is not null is stored. Writing
        // does not wait for unlock().
        if (hasKeystore && !text.isNull())
            secrets.insert(key, text);
        else
            secrets.remove(key);
        answer({hasKeystore, {}});
    }

protected:
    bool openAddress(const QUrl& url) override
    {
        if (hasBrowser) opened.append(url.toString());
        return hasBrowser;
    }

private:
    QList<std::function<void()>> m_unlocked;
};

}
