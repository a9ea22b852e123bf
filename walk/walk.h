#pragma once

#include "support/windowdriver.h"

#include <QMap>

#include <future>
#include <stdexcept>

/// One way through the client. A step that finds nothing to click ends the walk with a message and a last
/// picture.
class Walk
{
public:
    Walk(QQuickWindow& window, QString folder)
        : m_driver(window)
        , m_root(*window.contentItem())
        , m_folder(std::move(folder))
    {
    }

    const WindowDriver& driver() const { return m_driver; }

    /// Saves what the window shows as the next picture of the folder, when fades and toasts are over. The
    /// blemishes in it are reported.
    void picture(const QString& name, int afterMs = 700);
    void expect(const QString& item, int ms = 15000);
    void expectGone(const QString& item, int ms = 15000);
    void click(const QString& item, int ms = 15000);
    /// Clicks into a field, empties it and types.
    void fill(const QString& field, const QString& text);
    void wait(int ms) { m_driver.wait(ms); }
    [[noreturn]] void fail(const QString& why);

    /// From the splash screen past the login.
    void enterAsGuest();
    /// Tells the local server something and waits until it has heard; see server::Web for the queries.
    void control(const QString& query);
    /// The server's next answer to a call goes wrong: see server::Faults.
    void order(const QString& call, const QString& fault, int value = 0);

private:
    WindowDriver m_driver;
    const QQuickItem& m_root;
    QString m_folder;
    int m_count = 0;
    std::vector<std::future<void>> m_measuring;
};

struct WayOptions {
    /// A name from assets/config.
    const char* config = "default";
    /// Where it is walked; "long" is a phone of 2400 x 1080. None: only where it is asked for by its name and
    /// a device.
    const char* devices = "phone tablet";
    /// One of those that tools/walk.sh knows.
    const char* language = "en";
};

/// The steps through one subject: a constant in a file of walk/ways. Each way begins as a new player does,
/// with a server of its own.
struct Way {
    Way(const char* name, void (*steps)(Walk&), WayOptions options = {});
    static QMap<QString, const Way*>& all();

    const char* name;
    void (*steps)(Walk&);
    WayOptions options;
};
