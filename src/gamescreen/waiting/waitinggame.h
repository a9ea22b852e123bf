#pragma once

#include "base/scheduler.h"
#include "controls/popups/popupview.h"
#include "controls/text/startcountdown.h"
#include "gamescreen/waiting/playerwaitingrenderer.h"
#include "gamescreen/waiting/ruletips.h"
#include "models/game/onlinegamemodel.h"
#include "models/model.h"
#include "play/controller/viewfields.h"
#include "settings/config/partnersettings.h"
#include "settings/vocabulary/states.h"

namespace mj {

class TGamesInfoStoreDTO;
class TournamentModel;

/// The waiting room of a table: its rules, who is there, and the buttons to sit down and to start. The owner
/// of a table with host seats seats and drops the others through a menu.
class WaitingGame : public mj::PopupView
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    HOLDS(int, myUserID, setMyUserID)
    HOLDS(bool, btnRequestEnabled, setBtnRequestEnabled)
    HOLDS(bool, startButtonEnabled, setStartButtonEnabled)
    HOLDS(bool, takePlaceButtonEnabled, setTakePlaceButtonEnabled)
    HOLDS(bool, showJoinAsSpectatorConfirmation, setShowJoinAsSpectatorConfirmation)
    HOLDS(QString, tourStartCountdown, setTourStartCountdown)
    Q_PROPERTY(bool canInvite READ canInvite NOTIFY infoChanged)
    Q_PROPERTY(mj::OnlineGameModel* gameModel READ gameModel NOTIFY infoChanged)
    /// "normal", "SitNGo", "Marathon" or "Official".
    Q_PROPERTY(QString kind READ kind NOTIFY infoChanged)
    /// A countdown to the tournament's start would be wrong for such a table.
    Q_PROPERTY(bool startsWhenFull READ startsWhenFull NOTIFY infoChanged)
    /// The table's or the tournament's settings: {label, value}, and for an amount the inputs of a FeeField.
    Q_PROPERTY(QVariantList facts READ facts NOTIFY infoChanged)
    Q_PROPERTY(QString heading READ heading NOTIFY infoChanged)
    /// When a sit-and-go begins or how far an official round is, and the minimum points; may be empty.
    Q_PROPERTY(QString notice READ notice NOTIFY infoChanged)
    Q_PROPERTY(QList<QObject*> gridDP READ gridDP NOTIFY usersChanged)
    /// -1 until the users are known.
    Q_PROPERTY(int freeSeats READ freeSeats NOTIFY usersChanged)
    /// The open menu's {label, data}; empty while it is closed.
    Q_PROPERTY(QVariantList actMenu READ actMenu NOTIFY menuChanged)
    /// What the winds of the menu are for; empty when it has none.
    Q_PROPERTY(QString menuHeading READ menuHeading NOTIFY menuChanged)

public:
    VIEW_ACTION(START, "start")
    VIEW_ACTION(TAKE_PLACE, "takePlace")
    VIEW_ACTION(REQUEST, "request")
    VIEW_ACTION(INVITE, "invite")
    VIEW_ACTION(JAS_JOIN, "jasJoin")
    VIEW_ACTION(JAS_CANCEL, "jasCancel")
    /// {name}
    static constexpr Name JOIN_BOT{u"joinBot"};
    /// The seat's letter.
    static constexpr Name DROP_PLAYER{u"dropPlayer"};
    /// Both carry the user's id; a seat's letter follows the second.
    static constexpr Name PLAYER_INFO{u"playerInfo"};
    static constexpr Name SEAT_AT{u"seat_"};

    explicit WaitingGame(View* parent = nullptr);

    OnlineGameModel* gameModel() const { return m_game.get(); }
    void setGameModel(const std::shared_ptr<OnlineGameModel>& game);
    void setTourModel(const std::shared_ptr<TournamentModel>& tour);
    void setTourGamesInfo(const std::shared_ptr<TGamesInfoStoreDTO>& info);
    /// "7(2/4/1)": all tables of the round, and those that wait, play and have finished.
    const QString& tablesCountOfficial() const { return m_tablesCountOfficial; }
    QString kind() const;
    bool startsWhenFull() const;
    /// An official tournament seats its players itself, and so does every later round.
    bool canInvite() const
    {
        const bool isLaterRound = m_game && m_game->TourRound() > 1;
        return PartnerSettings::SETTINGS.inviteEnabled && kind() != "Official" && !isLaterRound && hasRoom();
    }
    QVariantList facts() const;
    QString heading() const;
    QString notice() const;

    /// A hidden bot takes a seat but isn't listed.
    void displayJoinedUsers(const QList<std::shared_ptr<GameUserInfoModel>>& users);
    const QList<QObject*>& gridDP() const { return m_rows; }
    int freeSeats() const { return m_freeSeats; }
    bool hasTipsToRead() const { return m_tips.areAwaited(); }

    Q_INVOKABLE void userSelected(int row);
    const QVariantList& actMenu() const { return m_menu; }
    const QString& menuHeading() const { return m_menuHeading; }
    Q_INVOKABLE void seatMenu_Click(const QString& choice);

Q_SIGNALS:
    void changed();
    void infoChanged();
    void usersChanged();
    void menuChanged();

protected:
    /// It fills the game screen, whose way back is that of the waiting room.
    bool backKeyHandler() override { return false; }

private:
    /// At a table that still waits, others make room for a friend.
    bool hasRoom() const
    {
        const int state = m_game ? m_game->stateID() : States::Game::EMPTY;
        return state < States::Game::READYTOSTART ||
               (state == States::Game::READYTOSTART && m_freeSeats != 0);
    }
    bool isHost() const { return m_game && m_game->hostSeat() && m_game->ownerID() == myUserID(); }
    /// What the owner can do with him now; empty for nothing.
    QVariantList menuOf(const GameUserInfoModel& user) const;
    bool hasTourBegun() const;
    void setTourStartSecLeft(int seconds) { m_countdown.setSecondsLeft(seconds); }

    std::shared_ptr<OnlineGameModel> m_game;
    std::shared_ptr<TournamentModel> m_tour;
    QString m_tablesCountOfficial = "-";
    /// The same in words.
    QString m_tableCounts;
    StartCountdown m_countdown{this, [this](const QString& time) { setTourStartCountdown(time); }};
    QList<QObject*> m_rows;
    int m_freeSeats = -1;
    QStringList m_takenSeats;
    std::shared_ptr<GameUserInfoModel> m_selected;
    QVariantList m_menu;
    QString m_menuHeading;
    RuleTips m_tips{*this};
};

}
