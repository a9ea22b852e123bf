/*
 * Makes the WAV files and two pictures of them for looking over. The effects and the spoken lines
 * become one list of jobs, which a thread pool makes and writes; the main thread then reports the
 * failures and draws the contact sheets, effects and voices apart.
 */
#include "effects.h"
#include "sheet.h"
#include "speech.h"

#include <QDir>
#include <QGuiApplication>
#include <QThreadPool>

#include <cstdio>
#include <functional>

using namespace mj;

namespace {

struct Job {
    QString name;
    std::function<Sound()> make;
    Sound sound;
    bool written = false;
};

QString pathOf(QString name, const QString& folder)
{
    return folder + "/" + name.replace(".", "/") + ".wav";
}

} // namespace

// Returns 2 for a wrong number of arguments, 1 if a sound or a sheet failed, else 0.
int main(int argc, char** argv)
{
    QGuiApplication app(argc, argv);
    const QStringList arguments = app.arguments();
    if (arguments.size() != 4) {
        std::fputs("usage: make-sounds SPEECH-PROGRAM FOLDER SHEETS-FOLDER\n", stderr);
        return 2;
    }
    const QString program = arguments[1], folder = arguments[2], sheets = arguments[3];

    std::vector<Job> jobs;
    for (const Effect& effect : effects())
        jobs.push_back({effect.name, [&effect] { return finished(effect); }, {}});
    for (const Line& line : lines())
        jobs.push_back({line.name, [line, program] { return spoken(line, program); }, {}});

    QThreadPool pool;
    // The list must be complete by now: the tasks hold references to its elements, and another
    // push_back could move them.
    for (Job& job : jobs)
        pool.start([&job, &folder] {
            job.sound = job.make();
            job.written = !job.sound.samples.empty() && writeWav(job.sound, pathOf(job.name, folder));
        });
    pool.waitForDone();

    int failures = 0;
    std::vector<std::pair<QString, Sound>> played, said;
    for (const Job& job : jobs) {
        // A failed job still goes on its sheet; without samples it shows only its label.
        if (!job.written) {
            std::fprintf(stderr, "no sound made for %s\n", qPrintable(job.name));
            ++failures;
        }
        (job.name.startsWith("voice") ? said : played).emplace_back(job.name, job.sound);
    }
    QDir().mkpath(sheets);
    if (!contactSheet(played).save(sheets + "/sounds.png") ||
        !contactSheet(said).save(sheets + "/voices.png")) {
        std::fprintf(stderr, "cannot write the contact sheets to %s\n", qPrintable(sheets));
        ++failures;
    }
    return failures ? 1 : 0;
}
