#pragma once

#include <QDir>

#include <cstdio>
#include <cstdlib>
#include <exception>

/// For a last picture of what went wrong.
inline QString pictureFolder()
{
    const QString folder = QDir::tempPath() + "/mahjong-bench";
    QDir().mkpath(folder);
    return folder;
}

/// Ends the process after the play, and says why when that ends early.
template <class Play>
[[noreturn]] void playAndEnd(Play play)
{
    int result = 0;
    try {
        play();
    } catch (const std::exception& e) {
        std::printf("The game ended early: %s\n", e.what());
        result = 1;
    }
    std::fflush(stdout);
    std::_Exit(result);
}
