#pragma once

#include "remote/amf/amfreferences.h"
#include "remote/recordregistry.h"

namespace mj {

/// Reads AMF3 values; wire values as FieldType describes them.
class Amf3Reader
{
public:
    explicit Amf3Reader(AmfInput& input)
        : m_input(input)
        , m_references(input)
    {
    }
    QVariant value();

private:
    /// How the objects of one class come: which members, and in which fields of a record they end.
    struct Traits {
        const RecordClass* record = nullptr;
        QByteArray className;
        bool isDynamic = false;
        bool isExternalizable = false;
        std::vector<QString> names;
        std::vector<const RecordField*> fields;
    };

    quint32 whole();
    int integer();
    QString text();
    qsizetype lengthOf(quint32 header, int itemSize) const;
    /// Reads a value that others may refer to; make gets what follows its header.
    template <class Make>
    QVariant shared(Make make);
    QVariant array(quint32 header);
    QVariant object(quint32 header);
    QVariant externalizable(const Traits& traits);
    QVariant vector(quint32 header, unsigned char marker);
    QVariant dictionary(quint32 header);
    const Traits& traits(quint32 header);
    void field(Record& record, const RecordField* field);

    AmfInput& m_input;
    std::vector<QString> m_texts;
    AmfReferences m_references;
    std::deque<Traits> m_traits;
};

}
