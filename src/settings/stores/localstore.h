#pragma once

#include <QJsonObject>
#include <QString>

namespace mj {

/// A named store of small values that outlives the run. Reads see every earlier write at once; the file is
/// written in the background, at most once a frame.
class LocalStore
{
public:
    /// The same name always gives the same store.
    explicit LocalStore(QString name)
        : m_name(std::move(name))
    {
    }

    /// Undefined when nothing is stored.
    QJsonValue value(const QString& key) const;
    void setValue(const QString& key, const QJsonValue& value);
    void clear();

    /// Returns when everything written has reached the device.
    static void flush();

private:
    QString m_name;
};

}
