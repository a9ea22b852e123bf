#include <QGuiApplication>

#define BENCH(function) void function();
#include "benches.inc"
#undef BENCH

// All figures, or those whose function has one of the arguments in its name.
int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    const QStringList wanted = application.arguments().mid(1);
    const auto run = [&](const QString& name, void (*function)()) {
        for (const QString& word : wanted)
            if (name.contains(word, Qt::CaseInsensitive)) return function();
        if (wanted.isEmpty()) function();
    };
#define BENCH(function) run(#function, function);
#include "benches.inc"
}
