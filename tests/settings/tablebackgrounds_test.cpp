/*
 * Checks the list of table backgrounds against the packaged files, and then the loading of
 * pictures from a temporary folder. Loading works in the background and answers through a
 * callback, so the second test asks, lets everything settle and looks at what has arrived. Its
 * steps build on each other, since the loader is a single shared instance that remembers earlier
 * requests.
 */
#include "settings/pictures/tablebackgroundsset.h"

#include "settings/datafolder.h"

#include <QCoreApplication>
#include <QDir>
#include <QTemporaryDir>
#include <QThreadPool>

#include <gtest/gtest.h>

namespace mj {

namespace {

/// Lets everything arrive that is under way.
void settle()
{
    // The order matters: the workers must finish first, so that their answers are already queued
    // when the events of this thread are processed.
    QThreadPool::globalInstance()->waitForDone();
    QCoreApplication::processEvents();
}

}

TEST(TableBackgroundsSet, ListsSevenWithTheFirstForUnknownIds)
{
    const auto& set = TableBackgroundsSet::bgSet();
    ASSERT_EQ(set.size(), 7);
    EXPECT_EQ(set[0].thumbPath, set[0].path);
    EXPECT_EQ(set[4].id, TableBackgroundsSet::BG_TYPE::BG_4.str());
    EXPECT_EQ(set[4].thumbPath, "assets/gameBgs/1/bg4-thumb.png");
    EXPECT_EQ(TableBackgroundsSet::getBgById("gameBgs/bg9.png").id, "gameBgs/bg0.png");
    for (const TableBackground& background : set)
        for (const QString& path : {background.path, background.thumbPath})
            EXPECT_TRUE(QFile::exists(qEnvironmentVariable("MAHJONG_DATA") + '/' + path)) << qPrintable(path);
}

TEST(TableBackgroundsSet, LoadsEachRequestOnceAndAFailedOneAgain)
{
    QTemporaryDir folder;
    QDir(folder.path()).mkpath("assets/gameBgs/1");
    DataFolder::use(folder.path());
    // The width of the picture is its number, so the widths that arrive tell which backgrounds
    // were delivered and in what order.
    auto provide = [&](int number) {
        QImage(number, 1, QImage::Format_RGB32)
            .save(folder.filePath("assets/gameBgs/1/bg" + QString::number(number) + ".png"));
    };
    QList<int> arrived;
    auto ask = [&](const QString& id) {
        TableBackgroundsSet::instance().loadBg(id,
                                               [&](const QImage& picture) { arrived << picture.width(); });
    };
    provide(2);
    provide(3);

    ask({});
    settle();
    EXPECT_EQ(arrived, QList<int>()) << "no id, nothing asked for before";

    ask("gameBgs/bg2.png");
    EXPECT_EQ(arrived, QList<int>()) << "never within the call";
    settle();
    // Asking again for the background delivered last brings no second callback, hence a single 2
    // below.
    ask("gameBgs/bg2.png");
    settle();
    EXPECT_EQ(arrived, QList<int>({2}));

    ask("gameBgs/bg5.png");
    settle();
    // The file appears only after the first attempt has failed, so the 5 can come only from a new
    // attempt.
    provide(5);
    ask("gameBgs/bg5.png");
    settle();
    EXPECT_EQ(arrived, QList<int>({2, 5})) << "a failed one is tried again";

    // Both are asked for before either can arrive. The answer for 2 is dropped as outdated,
    // although its file exists.
    ask("gameBgs/bg2.png");
    ask("gameBgs/bg3.png");
    settle();
    EXPECT_EQ(arrived, QList<int>({2, 5, 3})) << "the later request wins";
}

}
