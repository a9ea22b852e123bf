/*
 * Tests the loaders at two levels. The Queue fixture fills a QLoader with children that finish or
 * fail only when the test says so, and compares the exact order of the events it writes into told.
 * The other tests let DataLoader and ResourceLoader fetch real files and pages from a local server
 * and wait for their end. Together they pin down that one child's failure never stops a queue, and
 * that a failed load leaves earlier texts alone.
 */
#include "base/failure.h"
#include "remote/loading/dataloader.h"
#include "remote/loading/qloader.h"
#include "remote/loading/resourceloader.h"
#include "remote/webserver.h"
#include "settings/texts/res.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

using namespace mj;

namespace {

/// A child in the hands of the test.
class Child : public LoaderCore
{
public:
    explicit Child(const QString& name)
        : LoaderCore({.name = name})
    {
    }
    void load() override
    {
        // The base class goes first, so the child has opened by the time it throws. The queue
        // therefore tells "childOpen A" before "childFail A".
        LoaderCore::load();
        if (isBroken) throw Failure("cannot start");
    }
    void complete() { completeHandler(); }

    bool isBroken = false;
};

/// A queue that writes down what it tells: "childOpen A", "progress 33/100" ...
class Queue : public Fixture
{
protected:
    Queue()
    {
        // The listeners are in place before a test adds children, so nothing that the queue tells
        // is missed.
        for (const Name type : {QLoaderEvent::OPEN, QLoaderEvent::PROGRESS, QLoaderEvent::COMPLETE,
                                QLoaderEvent::FAIL, QLoaderEvent::CHILD_OPEN, QLoaderEvent::CHILD_PROGRESS,
                                QLoaderEvent::CHILD_COMPLETE, QLoaderEvent::CHILD_FAIL})
            queue->listen<QLoaderEvent>(type, queue.get(), [this](QLoaderEvent& event) {
                QString line = event.type();
                // Only events about a child carry a name. The queue's own are written without one.
                if (event.loader != m_queue) line += ' ' + event.loader->name;
                if (event.type() == QLoaderEvent::PROGRESS)
                    line += QString(" %1/%2").arg(event.loader->bytesLoaded).arg(event.loader->bytesTotal);
                told += line;
            });
    }
    std::shared_ptr<Child> add(const QString& name)
    {
        auto child = std::make_shared<Child>(name);
        queue->add(child);
        return child;
    }

    std::shared_ptr<QLoader> queue = std::make_shared<QLoader>();
    QStringList told;

private:
    // Stays the same when a test resets queue, and doesn't keep the queue alive. It serves for
    // comparison only and must not be followed. It has to be declared after queue.
    const LoaderCore* m_queue = queue.get();
};

}

TEST_F(Queue, LoadsOneAfterAnother)
{
    const auto a = add("A"), b = add("B"), c = add("C");
    queue->load();
    // Taking told out each time leaves only what the next step causes.
    EXPECT_EQ(std::exchange(told, {}), (QStringList{"open", "childOpen A"}));
    a->complete();
    EXPECT_EQ(std::exchange(told, {}),
              (QStringList{"childProgress A", "progress 0/100", "childComplete A", "childOpen B"}));
    // A failed child gives way to the next just like a finished one, and the queue still ends with
    // "complete".
    b->failHandler({"ioError", "gone"});
    EXPECT_EQ(std::exchange(told, {}), (QStringList{"childFail B", "childOpen C"}));
    c->complete();
    EXPECT_EQ(told, (QStringList{"childProgress C", "progress 33/100", "childComplete C", "progress 33/100",
                                 "complete"}));
}

TEST_F(Queue, GoesOnWhenAChildCannotStart)
{
    const auto a = add("A"), b = add("B");
    a->isBroken = b->isBroken = true;
    QString reason;
    queue->listen<QLoaderEvent>(QLoaderEvent::CHILD_FAIL, nullptr, [&](QLoaderEvent& event) {
        reason = event.data.value<LoaderFailure>().text;
    });
    queue->load();
    // What a child throws in load() doesn't reach the caller of queue->load(); it becomes a
    // childFail with the text in its data. With both children broken nothing was loaded, hence
    // 0/0, but the queue completes all the same.
    EXPECT_EQ(told, (QStringList{"open", "childOpen A", "childFail A", "childOpen B", "childFail B",
                                 "progress 0/0", "complete"}));
    EXPECT_EQ(reason, "cannot start");
}

TEST_F(Queue, PassesOnTheEventsOfItsChildren)
{
    QStringList passed;
    for (const Name type : {QLoaderEvent::CHILD_OPEN, QLoaderEvent::SCRIPT_ACCESS_DENIED})
        queue->listen<QLoaderEvent>(type, nullptr, [&](QLoaderEvent& event) {
            // The data holds the child's own event. So a childOpen of the queue yields "open",
            // while scriptAccessDenied keeps its name on both levels.
            passed << event.data.value<std::shared_ptr<Event>>()->type();
        });
    const auto a = add("A");
    queue->load();
    a->dispatch(QLoaderEvent(QLoaderEvent::SCRIPT_ACCESS_DENIED, a.get()));
    EXPECT_EQ(passed, (QStringList{"open", "scriptAccessDenied"}));
}

TEST_F(Queue, MayBeDroppedByWhoHearsIt)
{
    const auto a = add("A");
    add("B");
    // Drops the test's only owning pointer in the middle of a dispatch. The queue must get through
    // the rest of complete() without touching what is gone.
    queue->listen<QLoaderEvent>(QLoaderEvent::CHILD_PROGRESS, nullptr, [&](QLoaderEvent&) { queue.reset(); });
    queue->load();
    a->complete();
    EXPECT_FALSE(queue);
}

TEST(DataLoader, LoadsFilesAndAddresses)
{
    QTemporaryDir folder;
    QFile file(folder.filePath("é.bin"));
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    // The two bytes are é in UTF-8. Read as text they give one character, read as Binary they come
    // back unchanged.
    file.write("\xc3\xa9");
    file.close();
    WebServer server([](const WebServer::Request&) { return WebServer::ok("\xc3\xa9"); });
    server.beTrusted();

    const auto load = [](const QString& path, const QString& format) {
        // The handlers write to these locals, so the loader must have ended before the lambda
        // returns; the wait below sees to that.
        bool hasEnded = false;
        QVariant failure;
        const auto loader = std::make_shared<DataLoader>(
            path, LoaderVars{.dataFormat = format,
                             .onComplete = [&](QLoaderEvent&) { hasEnded = true; },
                             .onFail =
                                 [&](QLoaderEvent& event) {
                                     hasEnded = true;
                                     failure = event.data;
                                 }});
        loader->load();
        EXPECT_TRUE(until([&] { return hasEnded; }));
        EXPECT_EQ(loader->status, failure.isValid() ? LoaderStatus::FAILED : LoaderStatus::COMPLETED);
        return loader->content;
    };
    EXPECT_EQ(load(file.fileName(), {}), "é");
    EXPECT_EQ(load(file.fileName(), DataLoader::Binary), QByteArray("\xc3\xa9"));
    EXPECT_EQ(load(server.address("x"), {}), "é");
    // A missing file ends in onFail, and the content stays invalid.
    EXPECT_FALSE(load(folder.filePath("none"), {}).isValid());
}

TEST(ResourceLoader, BringsTheTextsOfALanguage)
{
    QByteArray texts;
    WebServer server([&](const WebServer::Request&) { return WebServer::ok(texts); });
    server.beTrusted();
    const auto load = [&](const QByteArray& served, bool update) {
        // The server reads texts when the request comes, so each load is served its own page.
        texts = served;
        const auto loader = std::make_shared<ResourceLoader>(server.address("la"),
                                                             LoaderVars{.locale = "la_VA", .update = update});
        loader->load();
        // Relies on load() setting the status to LOADING before it returns; otherwise the wait
        // would be over at once.
        EXPECT_TRUE(until([&] { return loader->status != LoaderStatus::LOADING; }));
        return loader->status;
    };
    Res::getInstance().setLoadedLang("la_VA");
    EXPECT_EQ(load("UI.Basic.YES=Ita", true), LoaderStatus::COMPLETED);
    EXPECT_EQ(load("UI.Basic.YES=Sic", false), LoaderStatus::COMPLETED);
    EXPECT_EQ(load("<html>", true), LoaderStatus::FAILED);
    // Without update, "Sic" was loaded but is not in use yet, and the page that was no text file
    // changed nothing.
    EXPECT_EQ(Res::getValue("UI.Basic.YES"), "Ita");
    Res::getInstance().setLoadedLang("la_VA");
    // Choosing the language again brings in the texts that were loaded last and passed, so the
    // failed page hasn't replaced them either.
    EXPECT_EQ(Res::getValue("UI.Basic.YES"), "Sic");
}
