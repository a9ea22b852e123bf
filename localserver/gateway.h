#pragma once

#include "localserver/methods.h"
#include "remote/recordregistry.h"

namespace mj::server {

/// One remote call as it came.
struct RemoteCall {
    /// Throws a Failure for what is no call.
    static RemoteCall read(const QByteArray& request);

    /// "Service.Method"
    QString name;
    QVariantList arguments;
    QString messageId;
    /// Where the answer belongs in the client's list of calls.
    QString response;
    /// How the answer calls its records.
    WireNames names = {};

    QByteArray answer(const QVariant& result) const;
    QByteArray refusal(int errorId, const QString& message) const;
    /// The gateway itself failed.
    QByteArray failure(const QString& text) const;

private:
    QByteArray packet(const QString& kind, const RecordPtr& message) const;
};

/// Does the call. Throws a Refusal when the server says no, another Failure when there is no such method.
QVariant perform(RemoteCall& call, const Methods& methods, World& world);
/// Does the call and gives the bytes of its answer.
QByteArray answer(RemoteCall call, const Methods& methods, World& world);

}
