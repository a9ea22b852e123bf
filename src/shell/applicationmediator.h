#pragma once

#include "bus/mediator.h"

namespace mj {

class LogHistory;
class LogTarget;

/// Sets up the log and has the table of commands bound.
class ApplicationMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.ApplicationMediator"};

    explicit ApplicationMediator(QObject* application);
    /// Only now do the log's targets go: whoever holds on to it past its drop is still heard.
    ~ApplicationMediator() override;
    void onDropped() override;

    QString getLogHistory() const;

private:
    std::shared_ptr<LogHistory> m_history;
    std::vector<std::shared_ptr<LogTarget>> m_targets;
};

}
