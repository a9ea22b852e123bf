/*
 * Holds the one current device and implements what devices share: web pages, a full-screen window
 * and the encrypted store. Reading and writing secrets each start a keychain job, and the caller's
 * answer runs when that job signals its end, whether it succeeded or failed.
 */
#include "settings/device/platform.h"

#include "settings/device/desktopplatform.h"

#include <QUrl>
#include <QWindow>
#include <qt6keychain/keychain.h>

namespace mj {

namespace {
// Being local to the function, the pointer is built at first use, whatever the order in which
// other statics are set up.
std::unique_ptr<Platform>& current()
{
    static std::unique_ptr<Platform> platform;
    return platform;
}

/// Who has a store of his own is another player, who remembers another password.
const QString keychainService = "Mahjong" + qEnvironmentVariable("MAHJONG_STORAGE");

/// A store that cannot be opened is as good as none.
bool isSupported(const QKeychain::Job& job)
{
    // A missing entry still proves that the store works, so removing an unknown key counts as
    // supported.
    return job.error() == QKeychain::NoError || job.error() == QKeychain::EntryNotFound;
}
}

Platform& Platform::instance()
{
    if (!current()) current() = std::make_unique<DesktopPlatform>();
    return *current();
}

// Destroys the former platform, so references kept from instance() become invalid.
void Platform::set(std::unique_ptr<Platform> platform)
{
    current() = std::move(platform);
}

bool Platform::openInBrowser(const QString& address)
{
    const QUrl url(address);
    // The host is required too: "https:" alone is refused before openAddress() sees it.
    const bool isWebPage = (url.scheme() == "http" || url.scheme() == "https") && !url.host().isEmpty();
    return isWebPage && openAddress(url);
}

void Platform::show(QWindow& window) const
{
    window.showFullScreen();
}

void Platform::readSecret(const QString& key, SecretAnswer answer)
{
    auto* job = new QKeychain::ReadPasswordJob(keychainService);
    job->setKey(key);
    QObject::connect(job, &QKeychain::Job::finished, job, [job, answer = std::move(answer)] {
        const QString text = job->textData();
        // Null is kept for "nothing stored" or an error; an entry that exists but reads as null
        // becomes "".
        answer({isSupported(*job), job->error() ? QString() : text.isNull() ? QString("") : text});
    });
    job->start();
}

void Platform::writeSecret(const QString& key, const QString& text, SecretAnswer answer)
{
    QKeychain::Job* job;
    // Only null deletes; an empty text is written as an entry. Either job deletes itself once
    // finished, which is QtKeychain's default.
    if (text.isNull()) {
        job = new QKeychain::DeletePasswordJob(keychainService);
    } else {
        auto* write = new QKeychain::WritePasswordJob(keychainService);
        write->setTextData(text);
        job = write;
    }
    job->setKey(key);
    QObject::connect(job, &QKeychain::Job::finished, job,
                     [job, answer = std::move(answer)] { answer({isSupported(*job), {}}); });
    job->start();
}

}
