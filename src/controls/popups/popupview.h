#pragma once

#include "controls/frame/view.h"

#include <QRectF>
#include <QVariant>

namespace mj {

/// What a popup says when it has closed.
class PopUpEvent : public Event
{
public:
    static constexpr Name OPEN{u"open"};
    static constexpr Name CLOSE{u"close"};

    PopUpEvent(QString type, bool commit = false, QVariant data = {})
        : Event(std::move(type))
        , m_commit(commit)
        , m_data(std::move(data))
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<PopUpEvent>(type(), m_commit, m_data);
    }
    bool commit() const { return m_commit; }
    const QVariant& data() const { return m_data; }

private:
    bool m_commit;
    QVariant m_data;
};

/// What a popup is to the player.
enum class PopupKind {
    /// He has to answer before he goes on.
    Asks,
    /// It can wait: at a table it is not modal, but stands aside and leaves the game open to touch.
    Tells,
    /// It can wait, and would take the place of the game: while that waits for his move, it is only seen when
    /// he asks for it.
    StepsAside,
    /// It is for the lobby: at a table it is not seen.
    WaitsForLobby,
    /// Questions cover it, also those that are open already.
    Passes,
    /// It belongs to the screen: all else covers it, also what is open already.
    Underlies
};

/// What a popup belongs to. It closes when that ends, or something that lasts longer.
enum class Until {
    /// A claim or a turn: then somebody else has to act, or the same player anew.
    Move,
    /// What he opened aside gives way when the game asks him for something.
    Question,
    Deal,
    Screen,
    /// Only the player or whoever opened it closes it.
    Answered
};

/// A view that opens over an owner and closes once with a commit flag and a result; then it may open again.
class PopupView : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::View* owner READ owner NOTIFY openChanged)
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY openChanged)
    Q_PROPERTY(bool modal READ isModal NOTIFY modalChanged)
    Q_PROPERTY(bool isAside READ isAside NOTIFY modalChanged)
    /// Where it stands aside; empty where it doesn't, or where the screen has no room for it.
    Q_PROPERTY(QRectF asidePlace READ asidePlace NOTIFY modalChanged)
    Q_PROPERTY(bool isHeldBack READ isHeldBack NOTIFY modalChanged)
    /// How many steps it stands beside the middle, so that it covers no other question.
    Q_PROPERTY(int step MEMBER m_step NOTIFY openChanged)
    Q_PROPERTY(bool centered READ isCentered WRITE setCentered NOTIFY placeChanged)
    Q_PROPERTY(double x READ x WRITE setX NOTIFY placeChanged)
    Q_PROPERTY(double y READ y WRITE setY NOTIFY placeChanged)
    Q_PROPERTY(double width READ width NOTIFY sizeChanged)
    Q_PROPERTY(double height READ height NOTIFY sizeChanged)
public:
    explicit PopupView(View* parent = nullptr);
    ~PopupView() override;

    PopupLayer* popupLayer() const override;

    /// A modal one dims what lies beneath and keeps every touch from it.
    void open(View* owner, bool modal = false);
    Q_INVOKABLE void close(bool commit = false, const QVariant& result = {});
    /// The view over which it was opened last.
    View* owner() const { return m_owner; }
    bool isOpen() const { return m_open; }
    bool isModal() const;
    void setKind(PopupKind kind);
    bool isAside() const { return m_modal && !isModal(); }
    QRectF asidePlace() const;
    /// How far down it reaches there while it is in sight, so that notices stand below it.
    double asideReach() const;
    bool isHeldBack() const;
    /// He has asked for what steps aside: in this move he sees it all the same.
    void bringBack();
    /// The screen or its turn is another one.
    virtual void followScreen();
    Until until() const { return m_until; }
    void setUntil(Until end) { m_until = end; }
    /// The device's back key, while nothing lies above. False leaves it to what lies beneath.
    bool backKey() { return !isHeldBack() && (backKeyHandler() || isModal()); }

    /// Centred over its owner, or at its own place.
    bool isCentered() const { return m_centered; }
    void setCentered(bool centered);
    double x() const { return m_x; }
    double y() const { return m_y; }
    void setX(double x) { place(x, m_y); }
    void setY(double y) { place(m_x, y); }
    void place(double x, double y);

    /// The size of the skin, which reports every change of it.
    double width() const { return m_width; }
    double height() const { return m_height; }
    Q_INVOKABLE void resized(double width, double height);
    /// It comes into sight.
    Q_INVOKABLE void arrive() { arrival.begin(); }

Q_SIGNALS:
    void openChanged();
    void modalChanged();
    void placeChanged();
    void sizeChanged();
    /// Enter was pressed while it kept the keys from what lies beneath.
    void entered();

protected:
    /// How long the skin fades out, in milliseconds: the layer keeps it that much longer.
    virtual int closingTime() const { return 0; }
    virtual void sizeReported() {}
    /// One that the player can't refuse returns false.
    virtual bool backKeyHandler();
    /// Where bubbling events go while it is open.
    EventDispatcher* eventParent() const override;

private:
    friend class PopupLayer;
    static int freeStep();
    /// They stand below what stands aside.
    void tellNotices() const;

    QPointer<View> m_owner;
    QPointer<PopupLayer> m_layer;
    bool m_open = false;
    bool m_modal = false;
    PopupKind m_kind = PopupKind::Asks;
    bool m_isAskedFor = false;
    Until m_until = Until::Screen;
    int m_step = 0;
    bool m_centered = true;
    double m_x = 0;
    double m_y = 0;
    double m_width = 0;
    double m_height = 0;
};

}
