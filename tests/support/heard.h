#pragma once

#include "base/failure.h"
#include "bus/applicationfacade.h"

namespace mj {

/// Keeps what is sent on the bus, in its order.
///
///     Heard heard({GAME::JOIN_GAME_SUCCESS, ERRORS::EXCEPTION});
///     ...
///     EXPECT_EQ(heard.take(), "Exception JOIN_GAME_SUCCESS");
class Heard
{
public:
    explicit Heard(const QStringList& names)
        : m_ear(std::make_shared<Ear>(names))
    {
        Notifier::facade().addMediator(m_ear);
    }
    ~Heard() { Notifier::facade().dropMediator(m_ear->name()); }
    Q_DISABLE_COPY_MOVE(Heard)

    const QList<Notification>& all() const { return m_ear->heard; }
    /// The last segments of the names so far; what comes next is a new list.
    std::string take()
    {
        QStringList names;
        for (const Notification& notification : std::exchange(m_ear->heard, {}))
            names << notification.name().section('.', -1);
        return names.join(' ').toStdString();
    }
    bool has(const QString& name) const
    {
        return std::any_of(all().begin(), all().end(), [&](const auto& one) { return one.name() == name; });
    }
    /// The body of the last notification of that topic. Throws if there was none.
    template <class B>
    B body(const Topic<B>& topic) const
    {
        for (auto it = all().crbegin(); it != all().crend(); ++it)
            if (it->name() == topic) return it->body(topic);
        throw Failure(topic.str() + " was not sent");
    }

private:
    struct Ear : Mediator {
        explicit Ear(QStringList names)
            : Mediator(QString("heard %1").arg(quintptr(this)))
        {
            names.removeDuplicates();
            for (const QString& name : names)
                onName(name, [this](Notification& notification) { heard.append(notification); });
        }

        QList<Notification> heard;
    };

    std::shared_ptr<Ear> m_ear;
};

}
