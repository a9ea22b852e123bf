#include <QGuiApplication>

#include <algorithm>
#include <cstdio>
#include <exception>

#define BENCH(function) void function();
#include "benches.inc"
#undef BENCH

// All figures, or those whose function has one of the arguments in its name. Fails when one can't be taken.
int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    const QStringList wanted = application.arguments().mid(1);
    int failed = 0;
    const auto run = [&](const QString& name, void (*function)()) {
        const auto isMeant = [&](const QString& word) { return name.contains(word, Qt::CaseInsensitive); };
        if (!wanted.isEmpty() && std::ranges::none_of(wanted, isMeant)) return;
        try {
            function();
        } catch (const std::exception& e) {
            std::printf("%s: %s\n", qPrintable(name), e.what());
            ++failed;
        }
        std::fflush(stdout);
    };
#define BENCH(function) run(#function, function);
#include "benches.inc"
    return failed;
}
