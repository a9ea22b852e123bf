#pragma once

#include <QString>

namespace mj {

/// Where a list that comes from the server stands, as ListStatus.qml shows it.
class ListState
{
public:
    void await() { m_name = "loading"; }
    void show(qsizetype rows) { m_name = rows > 0 ? "full" : "empty"; }
    /// What is shown already stays.
    void fail()
    {
        if (isLoading()) m_name = "failed";
    }
    /// After a failure it is awaited again.
    void retry()
    {
        if (m_name == "failed") await();
    }

    bool isLoading() const { return m_name == "loading"; }
    const QString& name() const { return m_name; }

private:
    QString m_name = "loading";
};

}
