/*
 * Animates plain numbers and Qt properties from the value they hold at the start to a target
 * value. add() only queues a tween; update() begins it once it is due, reads its start values,
 * then writes eased values and runs the callbacks. Callbacks and setters may call back into the
 * engine, so a tween is merely marked dead where it ends and is erased at the end of update(),
 * which walks a copy of the list. Callers give seconds, but the engine counts in milliseconds.
 */
#include "base/tweenengine.h"

#include "base/held.h"
#include "base/log.h"
#include "base/scheduler.h"

#include <QMetaProperty>

#include <algorithm>
#include <limits>

namespace mj {

namespace {

/// De Casteljau over the start, the control points and the end.
double onCurve(double from, const std::vector<double>& controls, double to, double t)
{
    if (controls.empty()) return from + (to - from) * t;
    std::vector<double> points{from};
    points.insert(points.end(), controls.begin(), controls.end());
    points.push_back(to);
    // Each pass blends neighbours in place and leaves one point fewer. With from 0, one control
    // 10, to 0 and t 0.5, the points go from 0, 10, 0 to 5, 5 and then to 5.
    for (size_t n = points.size() - 1; n > 0; --n)
        for (size_t i = 0; i < n; ++i)
            points[i] += (points[i + 1] - points[i]) * t;
    return points[0];
}

}

struct TweenEngine::Running {
    struct Channel {
        QMetaProperty property;
        double* number;
        double from;
        double to;
        std::vector<double> controls;

        bool operator==(const Channel& other) const
        {
            // Number channels carry an invalid property with index -1 and property channels a null
            // number, so one test serves both kinds. The object is not compared here; takeOver()
            // does that first.
            return number == other.number && property.propertyIndex() == other.property.propertyIndex();
        }
        void write(QObject* object, double value) const
        {
            if (number)
                *number = value;
            else
                property.write(object, value);
        }
    };

    TweenTarget target;
    std::vector<TweenValue> values;
    double duration;
    double startAt;
    TweenOptions options;
    std::vector<Channel> channels;
    bool begun = false;
    bool dead = false;
};

TweenEngine::TweenEngine() = default;
TweenEngine::~TweenEngine() = default;

void TweenEngine::add(const TweenTarget& target, double seconds, std::vector<TweenValue> values,
                      TweenOptions options)
{
    if (options.overwrite == Overwrite::All) killAll(target.m_object);
    // Braces evaluate from left to right, so the delay is read before the options are moved away.
    m_tweens.push_back(std::make_shared<Running>(Running{target,
                                                         std::move(values),
                                                         seconds * 1000,
                                                         Scheduler::now() + options.delay * 1000,
                                                         std::move(options),
                                                         {}}));
}

void TweenEngine::killAll(const void* object)
{
    for (auto& tween : m_tweens)
        if (tween->target.m_object == object) tween->dead = true;
}

bool TweenEngine::isRunning(const void* object) const
{
    return std::any_of(m_tweens.begin(), m_tweens.end(),
                       [&](const auto& t) { return t->target.m_object == object && !t->dead; });
}

double TweenEngine::wakeAt() const
{
    double earliest = std::numeric_limits<double>::infinity();
    for (const auto& tween : m_tweens)
        if (!tween->dead) earliest = std::min(earliest, tween->startAt);
    return earliest;
}

// Can run only once per tween, since it moves the control points out of the values. Start values
// are read here and not in add(), so a delayed tween sets out from where the object is by then. An
// unknown property throws, and update() then ends the tween.
void TweenEngine::begin(Running& tween)
{
    tween.begun = true;
    for (auto& value : tween.values) {
        Running::Channel channel{{}, value.m_number, 0, value.m_to, std::move(value.m_controls)};
        if (value.m_number) {
            channel.from = *value.m_number;
        } else {
            const QMetaObject* meta = tween.target.m_owner->metaObject();
            const int index = meta->indexOfProperty(value.m_property);
            if (index < 0)
                throw Failure(QString("%1 has no property %2")
                                  .arg(meta->className(), QString::fromUtf8(value.m_property)));
            channel.property = meta->property(index);
            channel.from = channel.property.read(tween.target.m_owner).toDouble();
        }
        tween.channels.push_back(std::move(channel));
    }
    // The channels must be complete by now, because takeOver() compares them.
    if (tween.options.overwrite == Overwrite::Auto) takeOver(tween);
    if (tween.options.onStart) tween.options.onStart();
}

void TweenEngine::takeOver(const Running& from)
{
    for (auto& other : m_tweens) {
        // A tween that has not begun has no channels to lose yet, so it is left alone.
        if (other.get() == &from || other->dead || !other->begun ||
            other->target.m_object != from.target.m_object)
            continue;
        std::erase_if(other->channels, [&](const auto& channel) {
            return std::find(from.channels.begin(), from.channels.end(), channel) != from.channels.end();
        });
        if (other->channels.empty()) other->dead = true;
    }
}

void TweenEngine::update(double now)
{
    // Callbacks may add tweens, which could invalidate a loop over m_tweens itself; the new ones
    // wait for the next update.
    const auto tweens = m_tweens;
    for (const auto& tween : tweens) {
        if (tween->dead) continue;
        if (!tween->target.m_owner) {
            tween->dead = true;
            continue;
        }
        if (now < tween->startAt) continue;
        const auto held = Held::owner(tween->target.m_owner);
        const bool fine = guarded(tween->target.m_owner->metaObject()->className(), "tween", [&] {
            if (!tween->begun) begin(*tween);
            // onStart may have killed this very tween.
            if (tween->dead) return;
            // With a start at 1000 and a duration of 400, a now of 1100 gives 0.25. A late frame
            // is capped at 1, and a zero duration jumps straight to the end.
            const double t =
                tween->duration > 0 ? std::min(1.0, (now - tween->startAt) / tween->duration) : 1.0;
            // The last step uses exactly 1, whatever the ease would return, so the tween lands on
            // its target.
            const double eased = t >= 1 ? 1 : tween->options.ease.valueForProgress(t);
            // A setter may take over channels of this very tween, so the list may shrink on the way.
            for (size_t i = 0; i < tween->channels.size() && tween->target.m_owner; ++i) {
                // A copy, because the write may erase this entry from the list.
                const auto channel = tween->channels[i];
                channel.write(tween->target.m_owner,
                              onCurve(channel.from, channel.controls, channel.to, eased));
            }
            if (tween->options.onUpdate && tween->target.m_owner) tween->options.onUpdate();
            if (t < 1 || tween->dead) return;
            // Set before onComplete, so that isRunning() no longer counts this tween inside the
            // callback.
            tween->dead = true;
            if (tween->options.onComplete && tween->target.m_owner) tween->options.onComplete();
        });
        if (!fine) tween->dead = true;
    }
    std::erase_if(m_tweens, [](const auto& tween) { return tween->dead; });
}

}
