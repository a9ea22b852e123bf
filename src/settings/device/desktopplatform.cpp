#include "settings/device/desktopplatform.h"

#include <QClipboard>
#include <QDesktopServices>
#include <QGuiApplication>
#include <QLocale>
#include <QNetworkInterface>
#include <QRegularExpression>
#include <QScreen>
#include <QStandardPaths>
#include <QUrl>

namespace mj {

namespace {
const DesktopPlatform::Screen phone{{1136, 640}, 326};
const DesktopPlatform::Screen tablet{{2048, 1536}, 264};

DesktopPlatform::Screen ownScreen()
{
    const QScreen* screen = QGuiApplication::primaryScreen();
    if (!screen || screen->physicalDotsPerInch() <= 0) return tablet;
    return {screen->size() * screen->devicePixelRatio(),
            screen->physicalDotsPerInch() * screen->devicePixelRatio()};
}
}

DesktopPlatform::DesktopPlatform(Options options)
    : m_options(std::move(options))
    , m_dataDir(qEnvironmentVariable("MAHJONG_DATA"))
{
    if (m_dataDir.isEmpty()) m_dataDir = QCoreApplication::applicationDirPath() + "/data";
    QString& storage = m_options.storageFolder;
    if (storage.isEmpty()) storage = qEnvironmentVariable("MAHJONG_STORAGE");
    if (storage.isEmpty()) storage = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
}

std::optional<DesktopPlatform::Screen> DesktopPlatform::screenFromText(const QString& text)
{
    if (text == "phone") return phone;
    if (text == "tablet") return tablet;
    static const QRegularExpression form("^([1-9]\\d{0,4})x([1-9]\\d{0,4})@([1-9]\\d{0,3})$");
    const auto match = form.match(text);
    if (!match.hasMatch()) return {};
    return Screen{{match.captured(1).toInt(), match.captured(2).toInt()}, match.captured(3).toDouble()};
}

QSize DesktopPlatform::resolution() const
{
    return m_options.screen.value_or(ownScreen()).resolution;
}

double DesktopPlatform::dpi() const
{
    return m_options.screen.value_or(ownScreen()).dpi;
}

QString DesktopPlatform::systemLanguage() const
{
    const QLocale locale = QLocale::system();
    if (locale.language() != QLocale::Chinese) return locale.name().section('_', 0, 0);
    return locale.script() == QLocale::TraditionalHanScript ? "zh-TW" : "zh-CN";
}

QString DesktopPlatform::versionText() const
{
#if defined(Q_OS_ANDROID)
    const QString system = "AND ";
#elif defined(Q_OS_IOS)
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

QString DesktopPlatform::deviceModel() const
{
    return QSysInfo::prettyProductName();
}

QList<Platform::NetworkInterface> DesktopPlatform::networkInterfaces() const
{
    QList<NetworkInterface> list;
    for (const QNetworkInterface& interface : QNetworkInterface::allInterfaces())
        list.append({interface.name(), interface.hardwareAddress()});
    return list;
}

QString DesktopPlatform::loadAddress() const
{
    return QUrl::fromLocalFile(QCoreApplication::applicationFilePath()).toString();
}

QString DesktopPlatform::configFile() const
{
    if (m_options.config.isEmpty()) return Platform::configFile();
    if (m_options.config.endsWith(".xml")) return m_options.config;
    return m_dataDir + "/config/" + m_options.config + ".xml";
}

void DesktopPlatform::copyToClipboard(const QString& text)
{
    QGuiApplication::clipboard()->setText(text);
}

void DesktopPlatform::exit()
{
    QCoreApplication::quit();
}

bool DesktopPlatform::openAddress(const QUrl& address)
{
    return QDesktopServices::openUrl(address);
}

}
