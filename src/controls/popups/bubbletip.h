#pragma once

#include "base/scheduler.h"
#include "controls/popups/popupview.h"

namespace mj {

/// A toast: a short message at the right, below the screen's head, beside its buttons and beneath any
/// question. New ones push the older ones down, or hide them where the screen has room for one alone: there
/// one that stands until it is tapped comes last. What stands aside at a table keeps its place above them.
class BubbleTip : public mj::PopupView
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString message MEMBER m_message NOTIFY contentChanged)
    Q_PROPERTY(QString icon MEMBER m_icon NOTIFY contentChanged)
    Q_PROPERTY(QString iconChat MEMBER m_iconChat NOTIFY contentChanged)
    Q_PROPERTY(QVariant data MEMBER m_data NOTIFY contentChanged)
    /// How wide it may be in the place of a single notice; 0 in a stack.
    Q_PROPERTY(double room MEMBER m_room NOTIFY roomChanged)
public:
    static constexpr Name CLOSE_BUBLE{u"closeBuble"};

    /// The message may hold markup of our own texts; inserted names come escaped. The icon names a skin item.
    static BubbleTip* show(const QString& message, int delay = 6000, const QString& icon = {},
                           const QString& skinClass = {}, const QVariant& data = {}, bool playSound = true);
    /// The top right corner of the stack, but for the screen's head and buttons.
    static void setStartPosition(double x, double y);
    /// Newest first.
    static const QList<BubbleTip*>& shown() { return s_shown; }

    ~BubbleTip() override;

    int delay() const { return m_delay; }
    /// Milliseconds in sight until it fades away; 0 keeps it until it is tapped, a negative value means 6000.
    void setDelay(int delay);

    /// Takes the place of those about the same, as an answer does of the notice that announced it. False when
    /// there were none.
    bool setSubject(const QString& subject);
    static void closeAbout(const QString& subject);

    Q_INVOKABLE void tapped();
    void followScreen() override;

Q_SIGNALS:
    void contentChanged();
    void roomChanged();
    /// Tapped, by which it also closes.
    void chosen();

protected:
    void sizeReported() override;
    bool takesKey() const override { return true; }
    bool backKeyHandler() override { return false; }

private:
    BubbleTip();
    /// Ends the oldest of many.
    static void makeRoom();
    bool isStanding() const { return m_delay == 0; }
    void fadeLater();
    void waitForPlace();
    void fade();
    void removeBubble();
    /// Where it stands as the newest.
    QPointF corner() const;
    static void stack();

    static QList<BubbleTip*> s_shown;
    static int s_startX;
    static int s_startY;

    QString m_subject;
    QString m_message;
    QString m_icon;
    QString m_iconChat;
    QVariant m_data;
    double m_room = 0;
    int m_delay = 0;
    Scheduler::Id m_end = 0;
    bool m_placed = false;
};

}
