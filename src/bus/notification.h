#pragma once

#include "bus/topic.h"

#include <QVariant>

namespace mj {

/// What travels on the bus. Every receiver gets the same object in turn and may replace its body for the
/// next. Bodies are never logged: some hold passwords.
class Notification
{
public:
    Notification(QString name, QVariant body = {}, QString type = {})
        : m_name(std::move(name))
        , m_body(std::move(body))
        , m_type(std::move(type))
    {
    }

    const QString& name() const { return m_name; }
    const QString& type() const { return m_type; }

    /// The body as the topic declares it. Throws when it was sent by name with a body of another type.
    template <class B>
    B body(const Topic<B>&) const
    {
        if constexpr (!std::is_same_v<B, QVariant>) expect(QMetaType::fromType<B>());
        return m_body.value<B>();
    }
    template <class B>
    void setBody(const Topic<B>&, const std::type_identity_t<B>& body)
    {
        m_body = QVariant::fromValue(body);
    }
    /// For those who pass a body on, whatever it is.
    const QVariant& anyBody() const { return m_body; }

private:
    void expect(QMetaType type) const;

    QString m_name;
    QVariant m_body;
    QString m_type;
};

}
