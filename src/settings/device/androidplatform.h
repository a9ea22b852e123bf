/*
 * Adds to QtPlatform what Android offers through its Java services. The wake lock depends on two
 * inputs, the wish stored by runInBackground() and Qt's application state, and a change of either
 * ends in holdProcessor().
 */
#pragma once

#include "settings/device/qtplatform.h"

#ifdef Q_OS_ANDROID

#include <QJniObject>
#include <QObject>

namespace mj {

/// An Android phone or tablet. The rights that it uses are asked for in src/app/android/AndroidManifest.xml.
class AndroidPlatform : public QtPlatform
{
public:
    AndroidPlatform();
    ~AndroidPlatform() override;

    QSize resolution() const override;
    double sideInset() const override;
    QString versionText() const override;
    QString deviceModel() const override;
    QList<NetworkInterface> networkInterfaces() const override;
    QString dataDir() const override { return "assets:/data"; }

    bool canVibrate() const override;
    void vibrate(int ms) override;
    void keepAwake(bool on) override;
    void runInBackground(bool on) override;

private:
    // Takes the lock, for ten minutes at most, while background running is wished for and the
    // application isn't active; otherwise releases it.
    void holdProcessor();

    QJniObject m_vibrator;
    QJniObject m_wakeLock;
    // Cut in the destructor: the lambda captures this, but its context is qGuiApp, which can
    // outlive a replaced platform.
    QMetaObject::Connection m_stateChanges;
    bool m_runsInBackground = false;
};

}

#endif
