/*
 * Answers questions about the device and carries out a few system actions through Qt's own
 * classes. Screen size and density both start from measuredScreen(), so the two describe either
 * the real screen or the same stand-by tablet, not a mixture. Nothing is cached: each call asks Qt
 * again.
 */
#include "settings/device/qtplatform.h"

#include <QClipboard>
#include <QDesktopServices>
#include <QGuiApplication>
#include <QLocale>
#include <QLoggingCategory>
#include <QNetworkInterface>
#include <QScreen>
#include <QStandardPaths>
#include <QUrl>

namespace mj {

/// Null where there is none that knows its size; a tablet's figures hold then.
static const QScreen* measuredScreen()
{
    const QScreen* screen = QGuiApplication::primaryScreen();
    return screen && screen->physicalDotsPerInch() > 0 ? screen : nullptr;
}

QSize QtPlatform::resolution() const
{
    const QScreen* screen = measuredScreen();
    // Qt gives the size in device-independent pixels. The ratio turns it into real ones: 1280 by
    // 800 at a ratio of 2 is 2560 by 1600.
    return screen ? screen->size() * screen->devicePixelRatio() : QSize(2048, 1536);
}

double QtPlatform::dpi() const
{
    const QScreen* screen = measuredScreen();
    // Scaled by the same ratio as resolution(), so that pixels divided by dots still give inches.
    return screen ? screen->physicalDotsPerInch() * screen->devicePixelRatio() : 264;
}

QString QtPlatform::systemLanguage() const
{
    const QLocale locale = QLocale::system();
    // Other languages need only the part before the underscore, "de" from "de_DE"; Chinese is told
    // apart by its script instead.
    if (locale.language() != QLocale::Chinese) return locale.name().section('_', 0, 0);
    return locale.script() == QLocale::TraditionalHanScript ? "zh-TW" : "zh-CN";
}

QString QtPlatform::versionText() const
{
#if defined(Q_OS_IOS)
    const QString system = "IOS ";
#elif defined(Q_OS_WIN)
    const QString system = "WIN ";
#elif defined(Q_OS_MACOS)
    const QString system = "MAC ";
#else
    const QString system = "LNX ";
#endif
    return system + QSysInfo::productVersion();
}

QString QtPlatform::deviceModel() const
{
    return QSysInfo::prettyProductName();
}

QList<Platform::NetworkInterface> QtPlatform::networkInterfaces() const
{
    QList<NetworkInterface> list;
    for (const QNetworkInterface& interface : QNetworkInterface::allInterfaces())
        list.append({interface.name(), interface.hardwareAddress()});
    return list;
}

QString QtPlatform::loadAddress() const
{
    return QUrl::fromLocalFile(QCoreApplication::applicationFilePath()).toString();
}

QString QtPlatform::storageFolder() const
{
    return QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
}

bool QtPlatform::isOutOfSight() const
{
    // The states below ApplicationInactive are suspended and hidden. A window that merely lost the
    // focus may still be visible and does not count.
    return QGuiApplication::applicationState() < Qt::ApplicationInactive;
}

void QtPlatform::copyToClipboard(const QString& text)
{
    QGuiApplication::clipboard()->setText(text);
}

void QtPlatform::exit()
{
    QCoreApplication::quit();
}

bool QtPlatform::openAddress(const QUrl& address)
{
    // Where there is no browser, Qt prints the address, which may hold the session key.
    QLoggingCategory& log = *QLoggingCategory::defaultCategory();
    const bool warns = log.isWarningEnabled();
    // The default category is shared by the whole process, so its former setting is put back right
    // after the call, whether that was on or off.
    log.setEnabled(QtWarningMsg, false);
    const bool isOpened = QDesktopServices::openUrl(address);
    log.setEnabled(QtWarningMsg, warns);
    return isOpened;
}

}
