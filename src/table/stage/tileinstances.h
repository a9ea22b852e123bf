#pragma once

#include <QQuick3DInstancing>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// Many things of one shape, drawn at once.
class TileInstances : public QQuick3DInstancing
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY isEmptyChanged)
public:
    using Entries = QList<InstanceTableEntry>;

    bool isEmpty() const { return m_data.isEmpty(); }
    /// Draws anew only when something has changed.
    void setEntries(const Entries& entries);

Q_SIGNALS:
    void isEmptyChanged();

protected:
    QByteArray getInstanceBuffer(int* instanceCount) override;

private:
    QByteArray m_data;
};

}
