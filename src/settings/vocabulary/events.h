/*
 * Defines the events that carry a payload through the program's dispatchers, as a type text plus a
 * QVariant or an action. The payload is set in the constructor and stays constant, so listeners
 * cannot change it for one another. Each class overrides clone to rebuild itself with the same
 * type, payload and flags, which keeps the payload when an event is copied through its base class.
 * The Name constants are the type texts on which sender and listener must agree.
 */
#pragma once

#include "base/event.h"
#include "base/name.h"

#include <QVariant>

namespace mj {

/// What the events of views and of skins have in common: an action and what belongs to it.
template <class Self>
class ActionPayload : public Event
{
public:
    // The texts and the data are taken by value and moved on, so a temporary is not copied a
    // second time.
    explicit ActionPayload(QString type, QString action = {}, QVariant data = {}, bool bubbles = false,
                           bool cancelable = false)
        : Event(std::move(type), bubbles, cancelable)
        , m_action(std::move(action))
        , m_data(std::move(data))
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        // Makes a Self and not an ActionPayload, so the copy keeps its final class. Self therefore
        // needs this five-argument constructor, which the subclasses inherit by their using lines.
        // A subclass with fields of its own would lose them here.
        return std::make_unique<Self>(type(), m_action, m_data, bubbles(), cancelable());
    }

    // Refers into the event: copy it if it is needed after the event is gone.
    const QString& action() const { return m_action; }
    const QVariant& data() const { return m_data; }

private:
    // Const members also rule out assignment, so a stored event is replaced by a clone and not
    // overwritten.
    const QString m_action;
    const QVariant m_data;
};

/// From a view to its controller.
class ActionEvent final : public ActionPayload<ActionEvent>
{
public:
    // A single type serves many actions; the listener tells them apart by action().
    static constexpr Name ACTION{u"ActionEvent.Action"};
    using ActionPayload::ActionPayload;
};

/// From a skin to the view that it draws.
class SkinEvent final : public ActionPayload<SkinEvent>
{
public:
    static constexpr Name SKIN_EVENT{u"SkinEvent.SkinEvent"};
    using ActionPayload::ActionPayload;
};

/// A value under one of these names, or under a name of the sender's own.
class EventExt final : public Event
{
public:
    static constexpr Name CLICK{u"EventExt_CLICK_event"};
    /// The same as CLICK: who listens for one hears the other.
    static constexpr Name ITEM_SELECTED = CLICK;
    static constexpr Name LEAVE{u"EventExt_Leave_event"};
    static constexpr Name LINK_CLICK{u"EventExt_LINK_CLICK_event"};
    static constexpr Name CHANGED{u"EventExt_CHANGED_event"};
    static constexpr Name FILTER{u"EventExt_FILTER_event"};
    static constexpr Name SYS_CLICK{u"EventExt_SYS_CLICK_event"};
    static constexpr Name SORT{u"EventExt_SORT_event"};
    static constexpr Name RESIZE{u"EventExt_RESIZE_event"};
    // Member name and text are not spelled alike here, nor for SUBMIT and MOUSE_OVER. Listen
    // through the constant and do not retype the text.
    static constexpr Name STATE_CHANGED{u"EventExt_SATE_CHANGED_event"};
    static constexpr Name CLOSE{u"EventExt_CLOSE_event"};
    static constexpr Name ITEM_CLICK{u"EventExt_ITEM_CLICK_event"};
    static constexpr Name SAVE_CLICK{u"EventExt_SAVE_CLICK_event"};
    static constexpr Name SUBMIT{u"EventExt_SUBMIT_CLICK_event"};
    static constexpr Name UPLOAD_USER_AVATAR{u"EventExt_UPLOAD_USER_AVATAR_event"};
    static constexpr Name ICON_CLICK{u"EventExt_ICON_CLICK_event"};
    static constexpr Name FOCUS_IN{u"EventExt_FocusIn"};
    static constexpr Name FOCUS_OUT{u"EventExt_FocusOut"};
    static constexpr Name MOUSE_OVER{u"EventExt_MOUSE_IN"};
    static constexpr Name MOUSE_OUT{u"EventExt_MOUSE_OUT"};
    static constexpr Name ERROR{u"EventExt_ERROR_event"};

    // The type may come from another group: Res sends ResourcesEvent::LOADING with the locale as
    // data. Without data the QVariant is invalid, which a listener can test with isValid().
    explicit EventExt(QString type, QVariant data = {}, bool bubbles = false, bool cancelable = false)
        : Event(std::move(type), bubbles, cancelable)
        , m_data(std::move(data))
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        // A field added to this class must be passed on here too, or clones would lack it.
        return std::make_unique<EventExt>(type(), m_data, bubbles(), cancelable());
    }

    const QVariant& data() const { return m_data; }

private:
    const QVariant m_data;
};

/// An item chosen in the list of games or at a table.
class GameEvent final : public Event
{
public:
    // The long beginning is part of the type text and keeps short names such as START or PASS
    // apart from those of other events.
    static constexpr Name CREATE{u"net.kelstrom.game.mahjong.events.GameEvent.CREATE"};
    static constexpr Name CANCEL_GAME_CREATION{
        u"net.kelstrom.game.mahjong.events.GameEvent.CANCEL_GAME_CREATION"};
    static constexpr Name GETLIST{u"net.kelstrom.game.mahjong.events.GameEvent.GETLIST"};
    static constexpr Name JOIN{u"net.kelstrom.game.mahjong.events.GameEvent.JOIN"};
    static constexpr Name WATCH{u"net.kelstrom.game.mahjong.events.GameEvent.WATCH"};
    // The three bot types are separate texts, so a listener for them has to register for each.
    static constexpr Name JOIN_BOT1{u"net.kelstrom.game.mahjong.events.GameEvent.JOIN_BOT1"};
    static constexpr Name JOIN_BOT2{u"net.kelstrom.game.mahjong.events.GameEvent.JOIN_BOT2"};
    static constexpr Name JOIN_BOT3{u"net.kelstrom.game.mahjong.events.GameEvent.JOIN_BOT3"};
    static constexpr Name START{u"net.kelstrom.game.mahjong.events.GameEvent.START"};
    static constexpr Name PASS{u"net.kelstrom.game.mahjong.events.GameEvent.PASS"};
    static constexpr Name TAKEPLACE{u"net.kelstrom.game.mahjong.events.GameEvent.TAKEPLACE"};
    static constexpr Name MOVE_TIMER_STOP{u"net.kelstrom.game.mahjong.events.GameEvent.MOVE_TIMER_STOP"};
    static constexpr Name ENTER_AS_SPECTATOR{
        u"net.kelstrom.game.mahjong.events.GameEvent.ENTER_AS_SPECTATOR"};
    static constexpr Name CANCEL_ENTER_AS_SP{
        u"net.kelstrom.game.mahjong.events.GameEvent.CANCEL_ENTER_AS_SP"};
    static constexpr Name CLOSE_GAME_STATISTICS{
        u"net.kelstrom.game.mahjong.events.GameEvent.CLOSE_GAME_STATISTICS"};
    static constexpr Name PLAY_AGAIN{u"net.kelstrom.game.mahjong.events.GameEvent.PLAY_AGAIN"};
    static constexpr Name ARCHIVE_LINK{u"net.kelstrom.game.mahjong.events.GameEvent.ARCHIVE_LINK"};

    // The item may be left out, as for a type that concerns no particular game; selectedItem() is
    // then an invalid QVariant.
    explicit GameEvent(QString type, QVariant selectedItem = {}, bool bubbles = false,
                       bool cancelable = false)
        : Event(std::move(type), bubbles, cancelable)
        , m_selectedItem(std::move(selectedItem))
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<GameEvent>(type(), m_selectedItem, bubbles(), cancelable());
    }

    // The QVariant does not say which type it holds; sender and listener have to agree on that for
    // each event type.
    const QVariant& selectedItem() const { return m_selectedItem; }

private:
    const QVariant m_selectedItem;
};

}
