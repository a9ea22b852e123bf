#pragma once

#include <QString>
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
    const QVariant& body() const { return m_body; }
    void setBody(QVariant body) { m_body = std::move(body); }
    template <class T>
    T body() const
    {
        return m_body.value<T>();
    }

private:
    QString m_name;
    QVariant m_body;
    QString m_type;
};

}
