#pragma once

#include "base/failure.h"
#include "remote/recordregistry.h"

#include <QByteArrayView>
#include <QtEndian>

#include <cstring>

namespace mj {

/// The bytes of an answer, read with every length checked. Bad bytes throw a Failure.
class AmfInput
{
public:
    explicit AmfInput(QByteArrayView bytes)
        : m_at(bytes.data())
        , m_end(bytes.data() + bytes.size())
    {
    }

    /// What the classes of the answer are called.
    WireNames names;

    qsizetype left() const { return m_end - m_at; }
    quint8 peek() const { return left() ? quint8(*m_at) : 0xff; }
    quint8 byte()
    {
        need(1);
        return quint8(*m_at++);
    }
    template <class T>
    T number()
    {
        need(sizeof(T));
        const T value = qFromBigEndian<T>(m_at);
        m_at += sizeof(T);
        return value;
    }
    QByteArrayView take(qsizetype size)
    {
        need(size);
        return {std::exchange(m_at, m_at + size), size};
    }

    /// About what a record takes in memory.
    static constexpr qsizetype RecordWeight = 1000;
    /// Counts the memory that a value will take against the limit: a few bytes can declare a huge value.
    void charge(qsizetype bytes)
    {
        m_charged += bytes;
        if (m_charged > MemoryLimit) throw Failure("the answer is too large");
    }
    qsizetype charged() const { return m_charged; }

    /// One level of a value inside a value.
    class Level
    {
    public:
        explicit Level(AmfInput& input)
            : m_input(input)
        {
            if (++m_input.m_depth > DepthLimit) throw Failure("the answer is nested too deeply");
        }
        ~Level() { --m_input.m_depth; }
        Q_DISABLE_COPY_MOVE(Level)

    private:
        AmfInput& m_input;
    };

private:
    /// A hundred times the longest answer that the server gives, and ten times its deepest.
    static constexpr qsizetype MemoryLimit = 64 << 20;
    static constexpr int DepthLimit = 64;

    void need(qsizetype size) const
    {
        if (size < 0 || size > left()) throw Failure("the answer ends too early");
    }

    const char* m_at;
    const char* m_end;
    qsizetype m_charged = 0;
    int m_depth = 0;
};

}
