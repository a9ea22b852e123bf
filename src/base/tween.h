#pragma once

#include <QEasingCurve>
#include <QPointer>
#include <QVariant>

#include <functional>
#include <initializer_list>
#include <memory>
#include <vector>

namespace mj {

/// What a tween moves: a Q_PROPERTY of the target by its name, or a plain number by its address.
class TweenValue
{
public:
    TweenValue(const char* property, double to, std::vector<double> controls = {})
        : m_property(property)
        , m_to(to)
        , m_controls(std::move(controls))
    {
    }
    /// With control points the value runs along the Bézier curve from where it is, by them, to its end.
    TweenValue(double* number, double to, std::vector<double> controls = {})
        : m_number(number)
        , m_to(to)
        , m_controls(std::move(controls))
    {
    }

private:
    friend class TweenEngine;
    QByteArray m_property;
    double* m_number = nullptr;
    double m_to;
    std::vector<double> m_controls;
};

/// The object whose values a tween moves. Numbers of a plain object need an owner beside it.
class TweenTarget
{
public:
    TweenTarget(QObject* object)
        : m_owner(object)
        , m_object(object)
    {
    }
    TweenTarget(QObject* owner, const void* object)
        : m_owner(owner)
        , m_object(object)
    {
    }

private:
    friend class TweenEngine;
    QPointer<QObject> m_owner;
    const void* m_object;
};

enum class Overwrite {
    Auto, ///< when it starts, it takes over the values that other tweens of the object move; their others go
          ///< on
    All,  ///< stops every other tween of the object when it is made
};

struct TweenOptions {
    QEasingCurve ease = QEasingCurve::OutQuad;
    double delay = 0; ///< seconds
    Overwrite overwrite = Overwrite::Auto;
    std::function<void()> onStart = {};
    std::function<void()> onUpdate = {};
    std::function<void()> onComplete = {};
};

/// Moves values of an object to their targets. It dies with the object's owner.
class Tween
{
public:
    static void to(const TweenTarget& target, double seconds, std::vector<TweenValue> values,
                   TweenOptions options = {});
    static void killAll(const void* object);
    static bool isRunning(const void* object);

    /// Fast, then slow past the middle, then fast again.
    static QEasingCurve slowMotion();
};

}
