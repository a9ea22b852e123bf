#pragma once

#include "controls/frame/rowview.h"
#include "models/game/onlinegamemodel.h"

namespace mj {

using TablePtr = std::shared_ptr<OnlineGameModel>;

/// One table in the list of games. In the state "expanded" it shows more of the table, "clicked" is the one
/// that the player has chosen.
class GameDataRenderer : public mj::RowView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::OnlineGameModel* model READ modelObject NOTIFY modelUpdated)
    Q_PROPERTY(QString tableName READ tableName NOTIFY modelUpdated)
    /// The full name of its rules; empty in a list of one game type.
    Q_PROPERTY(QString rulesName READ rulesName NOTIFY modelUpdated)
    Q_PROPERTY(QString gameTimer READ gameTimer NOTIFY modelUpdated)
    Q_PROPERTY(QString moveTime READ moveTime NOTIFY modelUpdated)
    Q_PROPERTY(QString roundsLabel READ roundsLabel NOTIFY modelUpdated)
    Q_PROPERTY(int currencyId READ currencyId NOTIFY modelUpdated)
    /// How many player icons the row shows.
    Q_PROPERTY(int playerIcons READ playerIcons NOTIFY modelUpdated)
    /// Who sits there, hidden bots aside.
    Q_PROPERTY(QString playerNames READ playerNames NOTIFY modelUpdated)
public:
    /// With the table, a TablePtr.
    VIEW_ACTION(GAME_SELECTED, "gameSelected")

    explicit GameDataRenderer(View* parent = nullptr);

    const TablePtr& data() const { return m_model; }
    void setData(const TablePtr& table);
    /// The same table again, as a new list has it: what is drawn is touched only if something has changed.
    void refresh(const TablePtr& table);

    virtual QString tableName() const { return m_model ? m_model->name() : QString(); }
    virtual QString rulesName() const { return {}; }
    // Without a table these stay as they were.
    QString gameTimer() const;
    QString moveTime() const;
    QString roundsLabel() const;
    /// One of Enum::CurrencyTypes.
    int currencyId() const;
    int playerIcons() const;
    QString playerNames() const;

    /// A tap on the row, and one on its button.
    Q_INVOKABLE void toggle();
    Q_INVOKABLE void choose();

Q_SIGNALS:
    void modelUpdated();

private:
    OnlineGameModel* modelObject() const { return m_model.get(); }

    TablePtr m_model;
    TablePtr m_lastModel;
};

/// A row of the list of all game types, whose name also tells the table's type.
class GameAllDataRenderer : public mj::GameDataRenderer
{
    Q_OBJECT
    QML_ELEMENT
public:
    using GameDataRenderer::GameDataRenderer;

    QString tableName() const override;
    QString rulesName() const override;
};

}
