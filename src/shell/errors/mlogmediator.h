#pragma once

#include "shell/errors/errorslogmediator.h"

namespace mj {

class ZAlert;

/// Tells the player of the failures that concern him.
class MLogMediator : public ErrorsLogMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.system.MLogMediator"};

    explicit MLogMediator(QObject* application);

    /// The open alert that tells of a lost connection, which outlives the restart that follows; or none.
    static ZAlert* disconnectAlert();

protected:
    void onDisconnect() override;
    void onCallFailed(const FailedCall& call, double id) override;
    void processError(double id, const QString& message) override;
};

}
