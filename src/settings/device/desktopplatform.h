#pragma once

#include "settings/device/qtplatform.h"

namespace mj {

/// A computer, or the phone or tablet that it pretends to be.
class DesktopPlatform : public QtPlatform
{
public:
    struct Screen {
        QSize resolution;
        double dpi = 0;
        double sideInset = 0;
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

    /// Reads "phone", "tablet" or "WIDTHxHEIGHT@DPI", which a side inset may follow: "+PIXELS".
    static std::optional<Screen> screenFromText(const QString& text);

    QSize resolution() const override;
    double dpi() const override;
    double sideInset() const override { return m_options.screen ? m_options.screen->sideInset : 0; }
#ifndef Q_OS_IOS
    void show(QWindow& window) const override;
#endif
    LaunchParameters launchParameters() const override { return m_options.launchParameters; }
    /// None where a store of one's own is named: as guests, two players here would be one by their address.
    QList<NetworkInterface> networkInterfaces() const override;
    QString dataDir() const override { return m_dataDir; }
    QString configFile() const override;
    QString storageFolder() const override { return m_options.storageFolder; }

private:
    Options m_options;
    QString m_dataDir;
};

}
