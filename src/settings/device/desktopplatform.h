#pragma once

#include "settings/device/platform.h"

namespace mj {

/// A computer, or the phone or tablet that it pretends to be.
class DesktopPlatform : public Platform
{
public:
    struct Screen {
        QSize resolution;
        double dpi = 0;
    };
    struct Options {
        /// Unset: the computer's own screen.
        std::optional<Screen> screen;
        LaunchParameters launchParameters;
        /// One of the configurations beside the packaged one, or an .xml file; empty: the packaged one.
        QString config;
        /// Empty: the user's folder for application data.
        QString storageFolder;
    };

    DesktopPlatform()
        : DesktopPlatform(Options())
    {
    }
    explicit DesktopPlatform(Options options);

    /// Reads "phone", "tablet" or "WIDTHxHEIGHT@DPI".
    static std::optional<Screen> screenFromText(const QString& text);

    QSize resolution() const override;
    double dpi() const override;
    QString systemLanguage() const override;
    QString versionText() const override;
    QString deviceModel() const override;
    QList<NetworkInterface> networkInterfaces() const override;
    LaunchParameters launchParameters() const override { return m_options.launchParameters; }
    QString loadAddress() const override;
    QString dataDir() const override { return m_dataDir; }
    QString configFile() const override;
    QString storageFolder() const override { return m_options.storageFolder; }
    void copyToClipboard(const QString& text) override;
    void exit() override;

protected:
    bool openAddress(const QUrl& address) override;

private:
    Options m_options;
    QString m_dataDir;
};

}
