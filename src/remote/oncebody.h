#pragma once

#include <QIODevice>

#include <cstring>

namespace mj {

/// The body of a request that leaves at most once: it can't be wound back after it has been read, so Qt gives
/// up where it would send the request again. (Not a QBuffer: Qt reads those behind their back.)
class OnceBody : public QIODevice
{
public:
    explicit OnceBody(QByteArray bytes)
        : m_bytes(std::move(bytes))
    {
        open(ReadOnly | Unbuffered);
    }

    qint64 size() const override { return m_bytes.size(); }
    bool reset() override { return !m_isRead && QIODevice::reset(); }

protected:
    qint64 readData(char* data, qint64 most) override
    {
        const qint64 count = qBound<qint64>(0, size() - pos(), most);
        if (count > 0) std::memcpy(data, m_bytes.constData() + pos(), size_t(count));
        m_isRead = true;
        return count;
    }
    qint64 writeData(const char*, qint64) override { return -1; }

private:
    const QByteArray m_bytes;
    bool m_isRead = false;
};

}
