#pragma once

#include "remote/amf/amf3reader.h"

namespace mj {

/// Reads AMF0 values, in which the envelope of every answer and some of the gateway's faults are written.
class Amf0Reader
{
public:
    explicit Amf0Reader(AmfInput& input)
        : m_input(input)
        , m_amf3(input)
        , m_references(input)
    {
    }
    QVariant value();
    static QString text(AmfInput& input) { return text(input, input.number<quint16>()); }

private:
    static QString text(AmfInput& input, qsizetype size);
    QVariant members(const QString& className);

    AmfInput& m_input;
    Amf3Reader m_amf3;
    AmfReferences m_references;
};

}
