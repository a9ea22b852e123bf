/*
 * Carries out the commands with which a way drives the window, and keeps the register of ways. A
 * command whose wait runs out ends in fail(), which saves a last picture and throws, so the rest
 * of the way is skipped. Blemishes are searched on other threads while the walk goes on.
 */
#include "walk.h"

#include "blemishes.h"
#include "remote/network.h"
#include "settings/config/coresettings.h"
#include "support/until.h"

#include <cstdio>

using namespace mj;

void Walk::picture(const QString& name, int afterMs)
{
    m_driver.wait(afterMs);
    // The count is raised first and padded to two digits: the third picture, named "quit", becomes
    // 03-quit.png.
    const QString file = QString("%1/%2-%3.png").arg(m_folder).arg(++m_count, 2, 10, QChar('0')).arg(name);
    const QImage picture = m_driver.picture();
    // The Blemishes object is built here, on the calling thread, and only find() runs on the other
    // one. The future has to be kept: the destructor of one from std::async waits for its task, so
    // dropping it would make each picture wait for its search.
    m_measuring.push_back(std::async(std::launch::async, [name, blemishes = Blemishes(m_root, picture)] {
        for (const QString& blemish : blemishes.find())
            std::fprintf(stderr, "Blemish: %s (in %s)\n", qUtf8Printable(blemish), qPrintable(name));
    }));
    if (!picture.save(file)) throw std::runtime_error("cannot write " + file.toStdString());
    std::printf("  %s\n", qPrintable(file));
    std::fflush(stdout);
}

void Walk::fail(const QString& why)
{
    picture("failed");
    throw std::runtime_error(why.toStdString());
}

void Walk::expect(const QString& item, int ms)
{
    if (!m_driver.waitFor(item, ms)) fail("there is no " + item);
}

void Walk::expectGone(const QString& item, int ms)
{
    if (!mj::until([&] { return !m_driver.find(item); }, {.ms = ms})) fail(item + " stays");
}

void Walk::click(const QString& item, int ms)
{
    if (!m_driver.click(item, ms)) fail("there is no " + item + " to click");
}

void Walk::fill(const QString& field, const QString& text)
{
    click(field);
    if (QQuickItem* item = m_driver.find(field); item && item->property("text").isValid())
        item->setProperty("text", "");
    m_driver.type(text);
}

void Walk::enterAsGuest()
{
    // The guest button can be found while the splash still covers it, so the click waits until the
    // splash is gone.
    expect("submitGuest");
    expectGone("splash");
    click("submitGuest");
    click("alertButton2");
    expectGone("submitGuest");
}

void Walk::control(const QString& query)
{
    // The callback writes to this local variable, so the function may not return before it has
    // run.
    bool isHeard = false;
    Network::send("POST", QNetworkRequest(QUrl(CoreSettings::Config.Root + "control?" + query)), {},
                  [&](const Network::Answer&) { isHeard = true; });
    while (!isHeard)
        wait(10);
}

void Walk::order(const QString& call, const QString& fault, int value)
{
    control(QString("call=%1&fault=%2&value=%3").arg(call, fault).arg(value));
}

Way::Way(const char* name, void (*steps)(Walk&), WayOptions options)
    : name(name)
    , steps(steps)
    , options(options)
{
    all().insert(name, this);
}

QMap<QString, const Way*>& Way::all()
{
    // The map is made on first use. Ways are constants in several files, and the order in which
    // those are constructed is not fixed.
    static QMap<QString, const Way*> ways;
    return ways;
}
