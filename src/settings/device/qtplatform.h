/*
 * Declares a Platform whose queries are const and whose actions are not, each one an override of
 * the base class.
 */
#pragma once

#include "settings/device/platform.h"

namespace mj {

/// What Qt can tell and do on every system alike.
class QtPlatform : public Platform
{
public:
    QSize resolution() const override;
    double dpi() const override;
    QString systemLanguage() const override;
    QString versionText() const override;
    QString deviceModel() const override;
    QList<NetworkInterface> networkInterfaces() const override;
    QString loadAddress() const override;
    QString storageFolder() const override;
    bool isOutOfSight() const override;
    void copyToClipboard(const QString& text) override;
    void exit() override;

protected:
    // Protected here, so code that holds a QtPlatform cannot call it directly. Returns whether Qt
    // could open the address.
    bool openAddress(const QUrl& address) override;
};

}
