/*
 * Compares reading an AMF answer into typed records with Qt's parsing of the same tables as JSON.
 * Both texts are encoded once, outside the timing, and best() then runs each decoder. The result
 * is a quotient, in which the speed of the machine largely cancels out.
 */
#include "remote/amf/amfpacket.h"
#include "remote/fieldtype.h"
#include "remote/messages/acknowledgemessage.h"
#include "remote/records/onlinegamedto.h"
#include "remote/serverresponsedto.h"

#include <QElapsedTimer>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QMetaProperty>

#include <cstdio>

using namespace mj;

namespace {

/// The best of many runs, in nanoseconds.
template <class Work>
qint64 best(Work work)
{
    // Other work on the machine can only make a run longer, so the shortest one is nearest to the
    // true cost.
    qint64 best = std::numeric_limits<qint64>::max();
    for (int i = 0; i < 200; ++i) {
        QElapsedTimer timer;
        timer.start();
        work();
        best = qMin(best, timer.nsecsElapsed());
    }
    return best;
}

// The values vary with the number, so that the answer holds both repeated and unique strings.
// Table 4 belongs to "Anna", has "Бор4" in the south and costs 100; table 3 costs 2.5.
std::shared_ptr<OnlineGameDTO> table(int number)
{
    const QString names[] = {"Anna", "Бор", "Chen", "Dieter"};
    auto game = std::make_shared<OnlineGameDTO>();
    game->RoomId = 1;
    game->GameId = 5000000 + number;
    game->Name = QString("Table %1").arg(number);
    game->StateId = 20;
    game->OwnerName = game->EastName = names[number % 4];
    game->OwnerId = game->EastId = 1000 + number;
    game->SouthName = names[(number + 1) % 4] + QString::number(number);
    game->Description = "Fast game, friendly people";
    game->EntryFee = number % 3 ? 100 : 2.5;
    game->GameTypeId = 80;
    game->TimeLimit = 20;
    return game;
}

}

/// The time to read an answer with 500 tables into records, over that of parsing the same tables as JSON.
void benchDecode()
{
    QVariantList tables;
    QJsonArray objects;
    for (int i = 0; i < 500; ++i) {
        const RecordPtr game = table(i);
        tables.append(QVariant::fromValue(game));
        QJsonObject object;
        // Inherited properties come first in Qt's numbering, so starting at Record's count leaves
        // out those of the base class.
        for (int p = Record::staticMetaObject.propertyCount(); p < game->metaObject()->propertyCount(); ++p) {
            const QMetaProperty property = game->metaObject()->property(p);
            object[QString(property.name())] = QJsonValue::fromVariant(property.read(game.get()));
        }
        objects.append(object);
    }
    const auto response = std::make_shared<ServerResponseDTO>();
    response->Result = tables;
    const auto message = std::make_shared<AcknowledgeMessage>();
    // A QVariant keeps the static type, so the pointer goes in as RecordPtr, just like the tables.
    message->body = QVariant::fromValue<RecordPtr>(response);
    const QByteArray amf = AmfPacket{"/1/onResult", "null", QVariant::fromValue<RecordPtr>(message)}.encode();
    const QByteArray json =
        QJsonDocument(QJsonObject{{"Error", {}}, {"Result", objects}}).toJson(QJsonDocument::Compact);

    const qint64 records = best([&] {
        const auto answer = recordOf<AcknowledgeMessage>(AmfPacket::decode(amf).content);
        const auto games = recordsOf<OnlineGameDTO>(ServerResponseDTO::of(answer->body)->Result);
        // A decoder that fails early would look fast, so a wrong count ends the process.
        if (games.size() != 500) std::abort();
    });
    // This side stops at the parsed document, while the other one goes on to finished records.
    const qint64 document = best([&] {
        if (QJsonDocument::fromJson(json).isNull()) std::abort();
    });
    // Below 1 the records are quicker; 3 ms against 2 ms print 1.500.
    std::printf("decode_ratio %.3f ratio\n", double(records) / double(document));
    if (qEnvironmentVariableIsSet("VERBOSE"))
        printf("%lld %lld us; %lld %lld bytes\n", records / 1000, document / 1000, amf.size(), json.size());
}
