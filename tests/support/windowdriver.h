#pragma once

#include <QQuickItem>
#include <QQuickWindow>

/// Plays a real window as a person does: finds what is on it, clicks, types, waits, takes pictures.
class WindowDriver
{
public:
    explicit WindowDriver(QQuickWindow& window)
        : m_window(window)
    {
    }

    const QQuickWindow& window() const { return m_window; }

    /// The topmost visible item of that objectName, or (with "=text") the one that shows that text.
    QQuickItem* find(const QString& name) const;
    /// Waits until it is there, still, inside the window and takes a tap; null after the time is up.
    QQuickItem* waitFor(const QString& name, int ms = 20000) const;
    /// Lets that much of the client's time pass, for a gesture or a picture. Before an assertion use until().
    void wait(int ms) const;

    /// A press and a release in the middle of the item; false when it never came.
    bool click(const QString& name, int ms = 20000) const;
    /// Something may happen while the finger rests.
    void clickAt(QPointF point, const std::function<void()>& meanwhile = {}) const;
    /// As a task bar or a second application beside it does.
    void resize(QSize size) const { m_window.resize(size); }
    /// As after a lost context of the driver: all pictures are made anew.
    void renewGraphics() const;
    void drag(QPointF from, QPointF to, int steps = 10) const;
    void type(const QString& text) const;
    void key(Qt::Key key) const;

    QImage picture() const;
    /// Tests name files alone: these go into the folder of MAHJONG_PICTURES, or nowhere without it.
    bool savePicture(const QString& file) const;

private:
    QQuickWindow& m_window;
};
