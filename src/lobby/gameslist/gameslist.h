#pragma once

#include "controls/screens/helpoverlay.h"
#include "controls/screens/viewext.h"
#include "lobby/gameslist/gamerows.h"
#include "settings/vocabulary/enum.h"

#include <QRectF>

#include <optional>

namespace mj {

/// The list of tables of one game mode and game type. It decides when the list is asked for; the controller
/// hears it as ActionEvents, with those of the rows.
class GamesList : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    /// One model for all lists: a ListView that is given another one still shows rows of the old one in the
    /// delegates that it uses again.
    Q_PROPERTY(mj::GameRows* gamesGoup READ rows CONSTANT)
    /// "loading", "failed", "empty" or "full".
    Q_PROPERTY(QString listState READ listState NOTIFY gamesListUpdated)
    Q_PROPERTY(QString statusMessage READ statusMessage NOTIFY gamesListUpdated)
    /// The player has asked for the list again and waits for it.
    Q_PROPERTY(bool isRefreshing MEMBER m_isRefreshing NOTIFY gamesListUpdated)
    Q_PROPERTY(QVariantList gameTypes READ gameTypes NOTIFY choiceChanged)
    Q_PROPERTY(bool hasMultipleGameTypes READ hasMultipleGameTypes NOTIFY choiceChanged)
    Q_PROPERTY(int selectedType READ selectedType NOTIFY choiceChanged)
    Q_PROPERTY(QString selectedGameTypeLabel READ selectedGameTypeLabel NOTIFY choiceChanged)
    Q_PROPERTY(int selectedMode READ selectedMode NOTIFY choiceChanged)
    Q_PROPERTY(QString selectedGameModeLabel READ selectedGameModeLabel NOTIFY choiceChanged)
    Q_PROPERTY(QString title READ title NOTIFY choiceChanged)
    Q_PROPERTY(bool hasReturnGame READ hasReturnGame NOTIFY gameToReturnUpdated)
    Q_PROPERTY(bool hasCreateGame READ hasCreateGame NOTIFY gameToReturnUpdated)
    Q_PROPERTY(QString gameToReturnMessage READ gameToReturnMessage NOTIFY gameToReturnUpdated)
    Q_PROPERTY(bool rejoinGameDeclined READ rejoinGameDeclined NOTIFY rejoinGameDeclinedUpdated)
    Q_PROPERTY(bool showRejoinPopup READ showRejoinPopup NOTIFY showRejoinPopupChanged)
    /// Whether the choice of game types is open, and where on the screen the skin shows it.
    Q_PROPERTY(bool typesOpen READ typesOpen WRITE setTypesOpen NOTIFY typesOpenChanged)
    Q_PROPERTY(QRectF typesPlace MEMBER m_typesPlace NOTIFY typesPlaceChanged)
public:
    static constexpr int LIST_INTERVAL = 30000;
    static constexpr int MY_GAMES_INTERVAL = 20000;
    static constexpr int HELP_DELAY = 600;

    VIEW_ACTION(BACK, "back")
    VIEW_ACTION(BACK_BUTTON, "btnBack")
    VIEW_ACTION(REFRESH, "refresh")
    VIEW_ACTION(GET_LIST, "getList")
    VIEW_ACTION(UPDATE_MY_GAMES, "updateMyGames")
    VIEW_ACTION(CASHIER_BUTTON, "cashier")
    VIEW_ACTION(SHOW_CASHIER, "showCashier")
    VIEW_ACTION(SETTINGS, "settingsClick")
    VIEW_ACTION(PLAY_GAME, "playGame")
    VIEW_ACTION(REJOIN_GAME, "rejoinGame")
    VIEW_ACTION(RETURN_GAME, "returnGame")
    /// With whether the rows stay until the answer comes.
    VIEW_ACTION(UPDATE_LIST, "updateList")

    explicit GamesList(View* parent = nullptr);

    // What the controller writes

    void setGameTypes(const QVariantList& tabs);
    void setSelectedMode(int mode);
    void setSelectedType(int type);
    /// A null list is still awaited.
    void setGamesList(const ModelList<OnlineGameModel>& tables);
    /// The awaited list will not come. Rows that are shown stay.
    void listFailed();
    void setGameToReturn(const TablePtr& table);

    const QVariantList& gameTypes() const { return m_gameTypes; }
    /// The player's own games are few, and are shown together.
    bool hasMultipleGameTypes() const { return m_gameTypes.size() > 1 && !showsMyGames(); }
    int selectedType() const { return m_type.value_or(0); }
    QString selectedGameTypeLabel() const;
    int selectedMode() const { return m_mode.value_or(0); }
    QString selectedGameModeLabel() const;
    QString title() const { return selectedGameModeLabel(); }
    GameRows* rows() { return &m_rows; }
    QString listState() const;
    QString statusMessage() const;
    const TablePtr& gameToReturn() const { return m_gameToReturn; }
    bool hasReturnGame() const { return m_gameToReturn != nullptr; }
    bool hasCreateGame() const { return !hasReturnGame(); }
    QString gameToReturnMessage() const;
    bool rejoinGameDeclined() const { return m_rejoinGameDeclined; }
    bool showRejoinPopup() const { return hasReturnGame() && !m_rejoinGameDeclined; }
    bool typesOpen() const { return m_typesOpen; }
    void setTypesOpen(bool open);

    // What the player does

    /// The buttons for the way back and for the cashier are told as BACK and SHOW_CASHIER.
    void act(const QString& action, const QVariant& data = {}) override;
    Q_INVOKABLE void typeSelected(const QVariantMap& tab);
    Q_INVOKABLE void switchMode(int mode) { setSelectedMode(mode); }
    Q_INVOKABLE void declineRejoinGame();

Q_SIGNALS:
    void gamesListUpdated();
    void choiceChanged();
    void gameToReturnUpdated();
    void rejoinGameDeclinedUpdated();
    void showRejoinPopupChanged();
    void typesOpenChanged();
    void typesPlaceChanged();

protected:
    void backKeyHandler() override { act(BACK); }
    void destroy() override;

private:
    bool showsMyGames() const { return selectedMode() == Enum::GameMode::MyGames; }
    void choose(std::optional<int>& chosen, int value);
    void updateList(bool keep);
    void updateMyGames();
    void startHelp();
    void showHelp();
    void endHelp();

    QVariantList m_gameTypes;
    std::optional<int> m_mode;
    std::optional<int> m_type;
    GameRows m_rows;
    bool m_isLoading = true;
    bool m_hasFailed = false;
    bool m_isRefreshing = false;
    TablePtr m_gameToReturn;
    bool m_rejoinGameDeclined = false;
    bool m_typesOpen = false;
    QRectF m_typesPlace;
    bool m_helpStarted = false;
    QPointer<HelpOverlay> m_help;
    quint64 m_listPoll = 0;
    quint64 m_myGamesPoll = 0;
};

}
