/*
 * Turns records into JSON and back by way of the wire's QVariant form. The two directions mirror
 * each other through toJson() and toWire(), which descend into lists and nested records. Dates
 * come back as plain strings, so wire::fill() has to make sense of them.
 */
#include "localserver/recordjson.h"

#include "remote/recordregistry.h"

#include <QJsonArray>

namespace mj::server {

static QJsonValue toJson(const QVariant& wire)
{
    if (const auto record = wire.value<RecordPtr>()) return toJson(*record);
    // UTC with milliseconds, so the text does not depend on the machine's time zone.
    if (wire.typeId() == QMetaType::QDateTime) return wire.toDateTime().toUTC().toString(Qt::ISODateWithMs);
    if (wire.typeId() != QMetaType::QVariantList) return QJsonValue::fromVariant(wire);
    QJsonArray list;
    for (const QVariant& item : wire.toList())
        list.append(toJson(item));
    return list;
}

static QVariant toWire(const QJsonValue& json)
{
    switch (json.type()) {
    // Every number becomes a double; toVariant() could turn a whole one into an integer type.
    case QJsonValue::Double:
        return json.toDouble();
    case QJsonValue::Array: {
        QVariantList list;
        for (const auto& item : json.toArray())
            list.append(toWire(item));
        return list;
    }
    case QJsonValue::Object: {
        QVariantMap fields;
        const QJsonObject object = json.toObject();
        for (auto field = object.begin(); field != object.end(); ++field)
            fields.insert(field.key(), toWire(*field));
        return fields;
    }
    default:
        return json.toVariant();
    }
}

QJsonObject toJson(const Record& record)
{
    QJsonObject json;
    // A field without a valid value is left out instead of being written as null.
    for (const RecordField& field : RecordRegistry::instance().of(record).fields)
        if (const QVariant value = field.read(record); value.isValid())
            json.insert(QString::fromLatin1(field.name), toJson(value));
    return json;
}

void fromJson(Record& record, const QJsonObject& json)
{
    wire::fill(record, toWire(json).toMap());
}

}
