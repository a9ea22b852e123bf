#pragma once

#include "avatars/picture/avatarpic.h"
#include "base/scheduler.h"
#include "models/game/gameuserinfomodel.h"
#include "models/game/playergameresultslvo.h"
#include "play/controller/viewfields.h"

#include <QUrl>

namespace mj {

/// A player's card of the results, and its part of the reveal. It asks to be drawn anew at every change.
class PlayerResults : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    Q_PROPERTY(mj::AvatarPicture* avPic READ avPic CONSTANT)
    Q_PROPERTY(QString placeString READ placeString NOTIFY changed)
    Q_PROPERTY(QString pointsText READ pointsText NOTIFY changed)
    Q_PROPERTY(QString winningsText READ winningsText NOTIFY changed)
    /// What the deal has brought, or the game, with its sign.
    Q_PROPERTY(QString amountText READ amountText NOTIFY changed)
    Q_PROPERTY(QString winningsIcon READ winningsIcon NOTIFY changed)
    Q_PROPERTY(bool isDealWinner READ isDealWinner NOTIFY changed)
    Q_PROPERTY(int sPtsGet READ sPtsGet NOTIFY changed)
    Q_PROPERTY(int placeNumber READ placeNumber NOTIFY changed)
    Q_PROPERTY(QString sRating MEMBER m_rating NOTIFY changed)
    Q_PROPERTY(bool isRated READ isRated NOTIFY changed)
    /// The whole winnings with the sign of their currency.
    Q_PROPERTY(QString sWinning MEMBER m_winning NOTIFY changed)
    Q_PROPERTY(bool sWinningVisible MEMBER m_winningVisible NOTIFY changed)
    HOLDS(uint, color, setColor, 0x0080C0)
    HOLDS(QString, location, setLocation)
    HOLDS(QString, playerName, setPlayerName)
    HOLDS(QString, seatWind, setSeatWind)
    /// He has left, and a computer has played for him.
    HOLDS(bool, isAway, setIsAway)
    HOLDS(int, belt, setBelt)
    HOLDS(QUrl, countryIcon, setCountryIcon)
    /// For a GuildIcon and its tip; 0 without a guild.
    HOLDS(int, guildId, setGuildId)
    HOLDS(QString, guildName, setGuildName)
    /// The total as it is counted from the old one to the new.
    HOLDS(int, pointsCnt, setPointsCnt)
    HOLDS(double, winningsCnt, setWinningsCnt)
    HOLDS(bool, showsGain, setShowsGain)
    HOLDS(bool, showsViewHand, setShowsViewHand)
    HOLDS(double, placeAlpha, setPlaceAlpha)
    /// The amount rises to its row: how much of its way it has come, from 0 to 1.
    HOLDS(double, risen, setRisen, 1)

public:
    static constexpr Name POINTS{u"POINTS"};
    static constexpr Name WINNINGS{u"WINNINGS"};
    static constexpr Name PLACE{u"PLACE"};
    static constexpr Name VIEWHAND{u"VIEWHAND"};

    explicit PlayerResults(View* parent = nullptr);

    void setPlayer(const GameUserInfoModel& player);
    /// The card stands as before the reveal again.
    void setResult(const PlayerGameResultsLVO& result);
    /// The card stays as far as it has been revealed.
    void correct(const PlayerGameResultsLVO& result);
    /// Plays a step, unless it was the last one played.
    void setAnimate(const QString& step);

    AvatarPicture* avPic() const { return m_avPic; }
    int sPts() const { return int(m_result.points()); }
    int sPtsGet() const { return int(m_result.getPoints()); }
    bool isDealWinner() const { return m_result.isDealWinner; }
    int placeNumber() const { return m_result.gamePlace; }
    bool isRated() const { return m_result.rating() > 0; }
    QString placeString() const;
    QString pointsText() const;
    QString winningsText() const { return inCurrency(m_winningsCnt); }
    QString amountText() const;
    /// A picture's name; none where the text has the currency's sign.
    QString winningsIcon() const;

    Q_INVOKABLE void viewHand();

Q_SIGNALS:
    void changed();

private:
    QString inCurrency(double amount) const;
    void showTotal();
    void countPoints();
    void countWinnings();
    void count(double amount, double step, const std::function<void(double)>& show);
    void raiseAmount();
    void askToBeDrawn();

    AvatarPic* m_avPic;
    PlayerGameResultsLVO m_result;
    QString m_rating;
    QString m_winning;
    bool m_winningVisible = true;
    QString m_animate;
};

}
