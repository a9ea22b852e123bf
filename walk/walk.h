#pragma once

#include "support/windowdriver.h"

#include <stdexcept>

/// One way through the client. A step that finds nothing to click ends the walk with a message and a last
/// picture.
class Walk
{
public:
    Walk(QQuickWindow& window, QString folder)
        : m_driver(window)
        , m_folder(std::move(folder))
    {
    }

    const WindowDriver& driver() const { return m_driver; }

    /// Saves what the window shows as the next picture of the folder.
    void picture(const QString& name);
    void expect(const QString& item, int ms = 15000);
    void expectGone(const QString& item, int ms = 15000);
    void click(const QString& item, int ms = 15000);
    /// Clicks into a field, empties it and types.
    void fill(const QString& field, const QString& text);
    void wait(int ms) { m_driver.wait(ms); }
    [[noreturn]] void fail(const QString& why);

private:
    WindowDriver m_driver;
    QString m_folder;
    int m_count = 0;
};
