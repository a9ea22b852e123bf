#pragma once

#include "bus/mediator.h"

namespace mj {

class LogHistory;

/// Sets up the log and has the table of commands bound.
class ApplicationMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.ApplicationMediator"};

    explicit ApplicationMediator(QObject* application);
    void onDropped() override;

    QString getLogHistory() const;

private:
    std::shared_ptr<LogHistory> m_history;
};

}
