/*
 * Times the frames of a window and reads the memory of the process from Linux's /proc. Film counts
 * the window's swapped frames, and take() makes a change, processes events until that count rises
 * and stores three durations.
 */
#pragma once

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QEventLoop>
#include <QQuickWindow>
#include <QTimer>

#include <algorithm>
#include <ctime>
#include <fstream>
#include <unistd.h>

// Sorts its own copy. The list must not be empty; of an even number the upper middle counts, so 1,
// 2, 3, 4 give 3.
inline double median(std::vector<double> values)
{
    std::sort(values.begin(), values.end());
    return values[values.size() / 2];
}

inline double clockMs(clockid_t clock)
{
    timespec time{};
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
}

inline double threadMs()
{
    return clockMs(CLOCK_THREAD_CPUTIME_ID);
}
inline double processMs()
{
    return clockMs(CLOCK_PROCESS_CPUTIME_ID);
}

/// Of this process.
inline double residentMb()
{
    long pages = 0;
    // The second number, the resident pages, overwrites the first.
    std::ifstream("/proc/self/statm") >> pages >> pages;
    return double(pages * sysconf(_SC_PAGESIZE)) / (1 << 20);
}

/// Draws frame after frame of a window and times them.
class Film
{
public:
    explicit Film(QQuickWindow& window)
        : m_window(window)
    {
        // With m_context as receiver the count changes on the film's own thread, and the
        // connection ends with the film.
        QObject::connect(&window, &QQuickWindow::frameSwapped, &m_context, [this] { ++m_shown; });
    }

    int shown() const { return m_shown; }
    /// One frame after a change; milliseconds.
    template <class Change>
    void take(Change change)
    {
        const int before = m_shown;
        const double ui = threadMs();
        const double cpu = processMs();
        QElapsedTimer timer;
        timer.start();
        change();
        m_window.update();
        // The window must be shown: without a new frame this never ends.
        while (m_shown == before)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        frames.push_back(double(timer.nsecsElapsed()) / 1e6);
        uiTimes.push_back(threadMs() - ui);
        cpuTimes.push_back(processMs() - cpu);
    }

    std::vector<double> frames;
    std::vector<double> uiTimes;
    std::vector<double> cpuTimes;

private:
    QQuickWindow& m_window;
    QObject m_context;
    int m_shown = 0;
};

inline void wait(int ms)
{
    QEventLoop loop;
    QTimer::singleShot(ms, &loop, &QEventLoop::quit);
    loop.exec();
}
