/*
 * Writes the picture, model and font files into one data folder and then builds sheets for looking
 * at them. The arguments set the data folder and the glyph folder first, then the work is gathered
 * as a list of jobs that run in parallel. Jobs finish in no fixed order, so none may read
 * another's output or write the same file. The sheets read the finished files back and therefore
 * come last. A file that can't be written to the data folder ends the program.
 */
#include "backgrounds.h"
#include "badges.h"
#include "contactsheet.h"
#include "flags.h"
#include "glyph.h"
#include "icons.h"
#include "portraits.h"
#include "tabletextures.h"
#include "tileatlas.h"
#include "tileback.h"
#include "tileface.h"
#include "tilemodel.h"

#include <QDir>
#include <QFile>
#include <QGuiApplication>
#include <QtConcurrent>

using namespace mj;

namespace {

// Set once in main before the jobs start; after that many threads read it without a lock, so it
// must not change again.
QString dataFolder;

// The format is passed on explicitly and doesn't follow from the file's ending: the .atf files are
// written as PNG. The quality is 92 for JPEG; for PNG, which loses nothing, 60 only affects the
// compression.
void save(const QString& file, const QImage& image, const char* format = "png")
{
    const QString path = dataFolder + "/" + file;
    if (!QDir().mkpath(QFileInfo(path).path()) ||
        !image.save(path, format, format == QByteArray("jpg") ? 92 : 60))
        qFatal("cannot write %s", qPrintable(path));
}

void save(const QString& file, const QByteArray& text)
{
    QFile out(dataFolder + "/" + file);
    // A short write counts as a failure too, hence the comparison with the full size.
    if (!QDir().mkpath(QFileInfo(out).path()) || !out.open(QIODevice::WriteOnly) ||
        out.write(text) != text.size())
        qFatal("cannot write %s", qPrintable(out.fileName()));
}

// Screens of 240 and 320 dots an inch have pictures of their own; every other density scales the plain one
// down.
void saveSkin(const QString& name, const std::function<QImage(qreal scale)>& make)
{
    // The scale multiplies the plain size: a tile face of 48 by 60 becomes 192 by 240, 72 by 90
    // and 96 by 120.
    const std::pair<const char*, qreal> densities[] = {{"", 4}, {"_240", 1.5}, {"_320", 2}};
    for (const auto& [suffix, scale] : densities)
        save("skins/" + name + suffix + ".png", make(scale));
}

void saveTileSkins()
{
    const QSizeF face(48, 60);
    QList<TileFace> faces;
    // These five numbers are cast to FaceStyle and match the order of the sheet names in
    // saveSheets; a new style has to be added in both places.
    for (int style = 0; style < 5; ++style)
        faces += TileFace::all(FaceStyle(style));
    // blockingMap returns only when every face is done, so the lambdas may refer to local
    // variables.
    QtConcurrent::blockingMap(faces, [&](const TileFace& tile) {
        saveSkin(tile.name(), [&](qreal scale) { return tile.picture((face * scale).toSize()); });
    });
    saveSkin("bcsNA", [&](qreal scale) { return unknownFace((face * scale).toSize()); });
    for (int theme : TileBack::themes())
        saveSkin("tileBack_" + QString::number(theme),
                 [=](qreal scale) { return TileBack{theme}.picture(qRound(128 * scale)); });
}

void saveAtlas()
{
    const TileAtlas atlas;
    const QImage picture = atlas.picture();
    save("assets/atf/TileAtlas.atf", picture);
    save("assets/atf/TileAtlas_n.atf", atlas.normalMap());
    save("assets/atf/TileAtlas.xml", atlas.regions());
    save("models/tiles.obj", tileModel());
}

void saveFlags(const QString& folder)
{
    const QSizeF size(32, 24);
    QtConcurrent::blockingMap(flagCodes(folder), [&](const QString& code) {
        // The flag is rendered once at 128 by 96 and the skins are made from that image. Their
        // largest size is 96 by 72, so they are only ever scaled down.
        const QImage large = flag(folder, code, (size * 4).toSize());
        save("named/dpi640/flags/" + code + ".png", large);
        saveSkin("country" + code, [&](qreal scale) {
            return large.scaled((size * 0.75 * scale).toSize(), Qt::IgnoreAspectRatio,
                                Qt::SmoothTransformation);
        });
    });
}

void saveGrounds()
{
    QList<int> numbers;
    for (int i = 0; i < backgroundCount; ++i)
        numbers << i;
    QtConcurrent::blockingMap(numbers, [](int number) {
        const QImage ground = tableGround(number, {1600, 1000});
        const QString file = "assets/gameBgs/1/bg" + QString::number(number);
        save(file + ".png", ground);
        // Ground 0 gets no thumbnail. The others shrink from 1600 by 1000 to 320 by 200, which is
        // the same shape, so ignoring the aspect ratio doesn't distort them.
        if (number > 0)
            save(file + "-thumb.png",
                 ground.scaled(320, 200, Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
    });
}

void saveTableTextures()
{
    QByteArray regions;
    // centreBlock fills in the regions while it makes the picture, so this has to come before they
    // are saved.
    save("assets/table/middle.png", centreBlock(regions));
    save("assets/table/middle.xml", regions);
    save("assets/table/board.png", board());
    save("assets/table/dice.png", diceFaces());
    save("assets/table/dice_s.png", diceShine());
}

void saveFonts(const QString& folder)
{
    QDir().mkpath(dataFolder + "/fonts");
    for (const QString& name : QDir(folder).entryList({"*.ttf"})) {
        const QString target = dataFolder + "/fonts/" + name;
        // QFile::copy refuses to overwrite, so a font from an earlier run must go first. If it
        // can't be removed, the copy fails and is reported.
        QFile::remove(target);
        if (!QFile::copy(folder + "/" + name, target)) qFatal("cannot write %s", qPrintable(target));
    }
}

// What a person looks at to judge the pictures: the same files that the client reads.
void saveSheets(const QString& folder)
{
    QDir().mkpath(folder);
    static const QString styles[] = {"classic", "tournament", "bignumbers", "japanese", "american"};
    // 0 to 4 are the tile styles, 5 is the general sheet and 6 the flags.
    QList<int> sheets{0, 1, 2, 3, 4, 5, 6};
    QtConcurrent::blockingMap(sheets, [&](int sheet) {
        if (sheet < 5) {
            tileSheet(sheet).save(folder + "/tiles-" + styles[sheet] + ".png");
            return;
        }
        QList<std::pair<QString, QImage>> pictures;
        auto add = [&](const QString& path, const QStringList& filters) {
            for (const QFileInfo& file :
                 QDir(dataFolder + "/" + path).entryInfoList(filters, QDir::Files, QDir::Name)) {
                // Pictures for other densities would only repeat the plain one.
                const bool variant = file.fileName().contains("_240.") || file.fileName().contains("_320.");
                // Tile faces are known by the first three letters of their file names. They have
                // sheets of their own, so only bcsNA is let through below.
                const bool face = !variant && QStringList{"bcs", "bts", "bbn", "bjm", "bam"}.contains(
                                                  file.fileName().left(3));
                // Flags are kept off the general sheet in the same way and appear on sheet 6
                // alone.
                if (!variant && (!face || file.baseName() == "bcsNA") &&
                    (sheet == 6 || !file.fileName().startsWith("country")))
                    pictures << std::pair(file.completeBaseName(), QImage(file.filePath()));
            }
        };
        if (sheet == 5) {
            for (const char* path :
                 {"skins", "named", "named/dpi640", "assets/gameBgs/1", "assets/av_mobile", "assets/table"})
                add(path, {"*.png", "*.jpg"});
            contactSheet(pictures, {120, 100}, 12).save(folder + "/pictures.png");
        } else {
            add("skins", {"country??.png"});
            contactSheet(pictures, {72, 54}, 18).save(folder + "/flags.png");
        }
    });
}

}

// pictures DATA_FOLDER NODE_MODULES SHEETS_FOLDER
int main(int argc, char** argv)
{
    // A few flags use gradients that Qt leaves out, which does not show at their size: only failures are
    // told.
    qInstallMessageHandler([](QtMsgType type, const QMessageLogContext&, const QString& text) {
        // Installed before the application object exists, so messages from its start are filtered
        // as well. A fatal message still ends the program after it has been printed here.
        if (type == QtFatalMsg || type == QtCriticalMsg) fprintf(stderr, "%s\n", qPrintable(text));
    });
    QGuiApplication app(argc, argv);
    const QStringList arguments = app.arguments();
    // The program's own name counts as the first of the four.
    if (arguments.size() != 4) qFatal("usage: pictures DATA_FOLDER NODE_MODULES SHEETS_FOLDER");
    dataFolder = arguments[1];
    const QString icon = arguments[2] + "/@fortawesome/fontawesome-free";
    setGlyphFolder(icon + "/svgs/solid");

    // The lambdas that capture by reference use arguments and icon, which outlive the blocking run
    // below.
    QList<std::function<void()>> jobs{saveAtlas,
                                      saveGrounds,
                                      saveTileSkins,
                                      [&] { saveFlags(arguments[2] + "/flag-icons/flags/4x3"); },
                                      saveTableTextures,
                                      [&] { saveFonts(icon + "/webfonts"); },
                                      [] { save("named/AppBg.jpg", appGround({2048, 1280}), "jpg"); },
                                      [] { save("named/splash.jpg", splash({2048, 1280}), "jpg"); }};
    // The joined list is gone after the loop, so each job keeps its own copy of the drawing. These
    // are saved at three densities, the icons below only at 4 and the portraits at 1.
    for (const Drawing& drawing : badges() + lobbyArt())
        jobs << [drawing] { saveSkin(drawing.name, [&](qreal scale) { return drawing.at(scale); }); };
    for (const Drawing& drawing : icons())
        jobs << [drawing] { save("named/dpi640/" + drawing.name + ".png", drawing.at(4)); };
    for (const Drawing& drawing : portraits())
        jobs << [drawing] { save("assets/av_mobile/" + drawing.name + ".png", drawing.at(1)); };
    // The name stays unset because the path is given to save directly.
    jobs << [] { save("named/noImage.png", Drawing{{}, {64, 64}, paintNoImage}.at(4)); };
    jobs << [] {
        save(
            "named/tour.png",
            Drawing{{}, {64, 64}, [](QPainter& p) { paintGlyph(p, "trophy", {12, 12, 76, 76}, gold.middle); }}
                .at(4));
    };
    QtConcurrent::blockingMap(jobs, [](const std::function<void()>& job) { job(); });

    saveSheets(arguments[3]);
    return 0;
}
