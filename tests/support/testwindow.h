#pragma once

#include "controls/frame/ui.h"
#include "controls/frame/view.h"
#include "support/fixture.h"
#include "support/windowdriver.h"

#include <QAnimationDriver>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>

namespace mj {

/// A real window of the device's size, for a test with a Fixture. Its animations follow the test's clock.
///
///     TestWindow window(app);
///     ASSERT_TRUE(window.click("btnOk"));
///     EXPECT_TRUE(until([&] { return !window.find("btnOk"); }));
class TestWindow : public WindowDriver
{
public:
    /// An empty one.
    explicit TestWindow(QSize size = Platform::instance().resolution())
        : TestWindow(std::make_unique<QQuickView>(), size)
    {
    }
    /// Filled by the skin of that view, which has to outlive it.
    explicit TestWindow(View& host, QSize size = Platform::instance().resolution())
        : TestWindow(size)
    {
        m_view->setInitialProperties({{"host", QVariant::fromValue<QObject*>(&host)}});
        m_view->setSource(host.skin());
        EXPECT_EQ(m_view->status(), QQuickView::Ready);
    }
    ~TestWindow() { Ui::instance().setKeyboardTop(INFINITY); }

    QQuickView& view() const { return *m_view; }
    /// Puts a piece of QML into the window; null when it has errors.
    QQuickItem* add(const QByteArray& qml)
    {
        QQmlComponent component(m_view->engine());
        component.setData(qml, {});
        auto* item = qobject_cast<QQuickItem*>(component.create());
        EXPECT_TRUE(item) << qPrintable(component.errorString());
        if (item) item->setParentItem(m_view->contentItem());
        m_items.emplace_back(item);
        return item;
    }

private:
    class Animations : public QAnimationDriver
    {
    public:
        Animations()
        {
            install();
            Scheduler::everyFrame(this, [this] {
                if (isRunning()) advance();
            });
        }
        ~Animations() override { uninstall(); }
        qint64 elapsed() const override { return qint64(Scheduler::now() - m_start); }

    private:
        void start() override
        {
            m_start = Scheduler::now();
            QAnimationDriver::start();
        }
        double m_start = 0;
    };

    TestWindow(std::unique_ptr<QQuickView> view, QSize size)
        : WindowDriver(*view)
        , m_view(std::move(view))
    {
        EXPECT_TRUE(Scheduler::isManual());
        Ui::registerTypes();
        m_view->engine()->addImportPath("qrc:/qml");
        m_view->setResizeMode(QQuickView::SizeRootObjectToView);
        m_view->resize(size);
        m_view->show();
    }

    Animations m_animations;
    std::unique_ptr<QQuickView> m_view;
    std::vector<std::unique_ptr<QQuickItem>> m_items;
};

}
