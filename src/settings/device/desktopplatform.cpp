/*
 * Runs the client on a computer, which may pretend to be a phone or tablet: a screen named in the
 * options replaces the size and DPI that QtPlatform reports. The constructor settles the data and
 * storage folders once. Later calls return these or build paths upon them.
 */
#include "settings/device/desktopplatform.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QRegularExpression>
#include <QResource>
#include <QScreen>
#include <QWindow>

namespace mj {

namespace {
const DesktopPlatform::Screen phone{{1136, 640}, 326};
const DesktopPlatform::Screen tablet{{2048, 1536}, 264};

/// The build's folder while the client is worked on; installed, it has one package beside it.
QString findData()
{
    // MAHJONG_DATA comes first, then the folder "data" beside the program, then "data.rcc". A
    // package has to be registered before its files can be read under ":/data"; if that fails, its
    // own path is returned.
    QString data = qEnvironmentVariable("MAHJONG_DATA");
    if (data.isEmpty()) {
        data = QCoreApplication::applicationDirPath() + "/data";
        if (!QFileInfo(data).isDir()) data += ".rcc";
    }
    return data.endsWith(".rcc") && QResource::registerResource(data) ? ":/data" : data;
}
}

DesktopPlatform::DesktopPlatform(Options options)
    : m_options(std::move(options))
    , m_dataDir(findData())
{
    // The option wins over the environment variable, and that over the user's folder.
    QString& storage = m_options.storageFolder;
    if (storage.isEmpty()) storage = qEnvironmentVariable("MAHJONG_STORAGE");
    if (storage.isEmpty()) storage = QtPlatform::storageFolder();
}

std::optional<DesktopPlatform::Screen> DesktopPlatform::screenFromText(const QString& text)
{
    if (text == "phone") return phone;
    if (text == "tablet") return tablet;
    // "2048x1536@264+40" gives 2048 by 1536 pixels, 264 DPI and an inset of 40. Without the "+"
    // part the fourth capture is empty and converts to 0. No size or DPI can be zero, as each must
    // begin with 1 to 9.
    static const QRegularExpression form(
        "^([1-9]\\d{0,4})x([1-9]\\d{0,4})@([1-9]\\d{0,3})(?:\\+(\\d{1,3}))?$");
    const auto match = form.match(text);
    if (!match.hasMatch()) return {};
    return Screen{{match.captured(1).toInt(), match.captured(2).toInt()},
                  match.captured(3).toDouble(),
                  match.captured(4).toDouble()};
}

QSize DesktopPlatform::resolution() const
{
    return m_options.screen ? m_options.screen->resolution : QtPlatform::resolution();
}

double DesktopPlatform::dpi() const
{
    return m_options.screen ? m_options.screen->dpi : QtPlatform::dpi();
}

#ifndef Q_OS_IOS
void DesktopPlatform::show(QWindow& window) const
{
    // A pretended screen must keep its own size, so the window isn't maximized.
    if (m_options.screen) return window.show();
    // Who makes it smaller again finds all of it on the screen, too.
    window.resize(window.screen()->availableSize() * 0.9);
    window.showMaximized();
}
#endif

QList<Platform::NetworkInterface> DesktopPlatform::networkInterfaces() const
{
    if (qEnvironmentVariableIsSet("MAHJONG_STORAGE")) return {};
    return QtPlatform::networkInterfaces();
}

QString DesktopPlatform::configFile() const
{
    // A plain name such as "test" leads to config/test.xml in the data folder; a relative .xml
    // path counts from the working directory.
    if (m_options.config.isEmpty()) return Platform::configFile();
    if (m_options.config.endsWith(".xml")) return QFileInfo(m_options.config).absoluteFilePath();
    return m_dataDir + "/config/" + m_options.config + ".xml";
}

}
