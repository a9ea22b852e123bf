#pragma once

#include "remote/amf/amfinput.h"

#include <QVariant>

#include <vector>

namespace mj {

/// The values that later ones may refer to. A reference costs as much as the value itself, or else a few
/// bytes could unfold without end.
class AmfReferences
{
public:
    explicit AmfReferences(AmfInput& input)
        : m_input(input)
    {
    }

    /// Reads a value that has a place in the list before what it holds.
    template <class Read>
    QVariant add(Read read)
    {
        const size_t index = m_known.size();
        const qsizetype before = m_input.charged();
        m_known.emplace_back();
        QVariant value = read();
        m_known[index] = {value, m_input.charged() - before};
        return value;
    }
    QVariant at(size_t index) const
    {
        // A value that refers to itself would be endless too.
        if (index >= m_known.size() || m_known[index].weight < 0)
            throw Failure("the answer refers to an unknown value");
        m_input.charge(m_known[index].weight);
        return m_known[index].value;
    }

private:
    struct Known {
        QVariant value;
        qsizetype weight = -1;
    };

    AmfInput& m_input;
    std::vector<Known> m_known;
};

}
