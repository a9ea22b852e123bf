#pragma once

#include "controls/popups/mpanel.h"
#include "models/game/onlinegamemodel.h"

namespace mj {

/// One table, or that it is being fetched. It closes committed with {action, table} for JOIN and WATCH, else
/// without.
class TableInfoPopup : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ text NOTIFY tableInfoChanged)
    Q_PROPERTY(bool isJoin READ isJoin NOTIFY tableInfoChanged)
    Q_PROPERTY(bool isWatch READ isWatch NOTIFY tableInfoChanged)
public:
    VIEW_ACTION(JOIN, "join")
    VIEW_ACTION(WATCH, "watch")

    using MPanel::MPanel;

    /// The fee is a line about what a seat costs.
    void setTableInfo(const std::shared_ptr<OnlineGameModel>& table, const QString& fee = {});
    /// Its rules, who sits there, and what a seat costs.
    QString text() const;
    bool isJoin() const { return m_table && m_table->isJoin(); }
    bool isWatch() const { return m_table && m_table->isWatch(); }

    Q_INVOKABLE void choose(const QString& action);

Q_SIGNALS:
    void tableInfoChanged();

private:
    std::shared_ptr<OnlineGameModel> m_table;
    QString m_fee;
};

}
