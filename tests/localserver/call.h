#pragma once

#include "remote/network.h"
#include "remote/remotechannel.h"
#include "remote/sresult.h"
#include "support/until.h"

#include <gtest/gtest.h>

namespace mj {

/// What came of a call: one answer or one fault.
struct Outcome {
    QString fault;
    SResult answer;

    int error() const { return answer.error() ? int(answer.error()->id()) : 0; }
    template <class T>
    std::shared_ptr<T> as() const
    {
        return answer.record<T>();
    }
};

/// Calls "Service.Method" over the client's channel and waits for the outcome.
inline Outcome call(const QString& name, const QVariantList& arguments = {})
{
    Outcome outcome;
    bool hasEnded = false;
    RemoteChannel::instance().send({"fluorine",
                                    "Mahjong.GameServer.Web.FluorineService." + name.section('.', 0, 0),
                                    name.section('.', 1), arguments},
                                   [&](const QVariant& answer, const QString& fault, bool) {
                                       outcome = {fault, SResult(ServerResponseDTO::of(answer))};
                                       hasEnded = true;
                                   });
    EXPECT_TRUE(until([&] { return hasEnded; }, {.ms = 2 * int(Network::TimeoutMs)}));
    return outcome;
}

/// Asks for a page and waits for its body; null when that fails.
inline QByteArray ask(const QByteArray& method, const QString& address)
{
    QByteArray body;
    bool hasEnded = false;
    Network::send(method, QNetworkRequest(QUrl(address)), {}, [&](const Network::Answer& answer) {
        if (answer.error.isNull()) body = answer.body.isNull() ? "" : answer.body;
        hasEnded = true;
    });
    EXPECT_TRUE(until([&] { return hasEnded; }, {.ms = 2 * int(Network::TimeoutMs)}));
    return body;
}

}
